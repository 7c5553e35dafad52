/*
 * Sets up a career straight in the database, with contracts signed and no screen involved, and
 * fills a race's register with teams and riders. The constructor does its steps in order, from
 * opening the base to signing the bike maker; each race entered afterwards replaces whatever was
 * registered before it.
 */
#include "plain_career.h"

#include "engine.h"
#include "failure.h"
#include "league_setup.h"
#include "sqlite_control.h"

PlainCareer::PlainCareer(Engine& engine, int team)
    : sqLite(engine.create<SQLiteControl>()), UserData{.TeamCode = team, .gameID = 1} {
    const int slot = UserData.gameID;
    sqLite->openBase(0);
    AsgnarRolesYFormas(db());
    if (!sqLite->DuplicateDBforPlaying(slot, 0, {})) throw Failure("The career could not begin");
    SeleccionarEquipo(*sqLite, team);
    sqLite->completeCareer(slot, "ana", "ibarra", FrontEnd::manager);
    constexpr int anyMaker = 1;
    sqLite->SignBikeProvider(db(), anyMaker);
}

const QString& PlainCareer::db() const { return sqLite->paths[0]; }
int PlainCareer::season() const { return sqLite->GetSeason(UserData.gameID); }
void PlainCareer::enter(int race) { enterRace(*sqLite, UserData.TeamCode, season(), race); }

void enterRace(SQLiteControl& sqLite, int playerTeam, int season, int race) {
    const QString& db = sqLite.paths[0];
    Connection(db).run("DELETE FROM RaceRegister; UPDATE Rider SET Status = 0");
    QList<int> teams = {playerTeam};
    // The player's team is passed over when the count reaches it, so none enters twice: with team
    // 3 the list is 3, 1, 2, 4 and so on to 16, with team 40 it ends at 15.
    for (int team = 1; teams.size() < 16; ++team) {
        if (!teams.contains(team)) teams.append(team);
    }
    for (const int team : teams) {
        RaceEntry entry{.teamCode = team, .season = season, .raceCode = race};
        for (const RiderItem& rider : sqLite.GetRiderData(db, team, true).mid(0, 8)) {
            entry.riders.append(rider.RiderCode);
        }
        sqLite.PreRegisterInRace(db, team, 1, season, race);
        sqLite.RegisterInRace(db, entry);
    }
}
