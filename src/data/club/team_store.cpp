/*
 * Reads and changes the rows of the table Team: names, kits, levels and results. The reading
 * methods fill their items by the order of the selected columns, and give an empty or default
 * result if nothing is found. The changing functions that take a connection belong to a larger
 * change of the caller. The class methods open the save on their own, or go through changeCareer
 * where a slot is given.
 */
#include "team_store.h"

#include "milestone_counters.h"
#include "name_lookups.h"

namespace {

// Each call counts as a change of kit, even with the same colours. The result of countMilestone is
// left aside, so a save without that milestone still gets its kit. Both writes need the caller's
// transaction to stay together.
void dressPlayer(Connection& career, int maillot, int culotte, const QString& m1, const QString& m2,
                 const QString& c1, const QString& c2) {
    career.run("UPDATE Team SET Maillot = ?, Culotte = ?, M1 = ?, M2 = ?, C1 = ?, C2 = ? WHERE Player = 1",
               maillot, culotte, m1, m2, c1, c2);
    countMilestone(career, Milestone::kitChanged, 1);
}

}  // namespace

QList<int> teamCodes(Connection& connection) {
    QList<int> codes;
    Statement teams = connection.query("SELECT TeamCode FROM Team WHERE TeamCode < 1000 ORDER BY TeamCode");
    while (teams.next()) codes.append(teams.integer(0));
    return codes;
}

// Rates the player's team by its riders, then gives the level to the chosen sponsors that have
// none yet. An unrated team gets the squad's average. A rated one changes only with six riders or
// fewer: with `areFirst` it takes the average, else it can only sink, so 70 falls to an average of
// 69 but 65 stays. True if the team has six riders at most and its level is 0 or within one of the
// average.
bool rateFirstRiders(Connection& connection, bool areFirst) {
    constexpr int fullTeam = 6;
    // Empty places up to six count with the lowest level above 0 among the other teams. Four
    // riders with 292 together and a lowest level of 60 give (292 + 2 * 60) / 6, rounded to 69.
    // From six riders on it is their plain average. total() gives a real number, so the division
    // keeps its fraction until it is rounded.
    const QString squad =
        "(SELECT count(*) AS Riders, CAST(round((total(Average) + max(0, ?1 - count(*)) *"
        "  (SELECT coalesce(min(Level), 0) FROM Team WHERE TeamCode < 1000 AND Player = 0 AND Level > 0))"
        "  / max(?1, count(*))) AS INTEGER) AS Average FROM Rider"
        "  WHERE TeamCode = (SELECT TeamCode FROM Team WHERE Player = 1)) AS Squad";
    // The sponsors must come second, as they take the level that the first statement has just set.
    // Without riders that one changes nothing.
    connection.run(
        "UPDATE Team SET Level = iif(Level = 0 OR ?2, Squad.Average, min(Level, Squad.Average))"
        " FROM " +
            squad +
            " WHERE Player = 1 AND Riders > 0 AND (Level = 0 OR Riders <= ?1);"
            "UPDATE Sponsors SET Nivel = coalesce((SELECT Level FROM Team WHERE Player = 1), 0)"
            " WHERE Seleccionado = 1 AND Nivel = 0",
        fullTeam, areFirst);
    // A night of training may have moved the riders by one.
    return connection
        .value("SELECT count(*) FROM Team, " + squad +
                   " WHERE Player = 1 AND Riders <= ?1 AND (Level = 0 OR abs(Level - Squad.Average) <= 1)",
               fullTeam)
        .toInt();
}

// Stores both texts as they come, also empty ones, and for whichever team has the code.
void renameTeam(Connection& career, int teamCode, const QString& name, const QString& abb) {
    career.run("UPDATE Team SET Name = ?, Abb = ? WHERE TeamCode = ?", name, abb, teamCode);
}

// The kit is kept in two tables, Team and GameData, and both must change in the same transaction
// to agree. The two statements list style and colours in a different order.
void changeKit(Connection& career, const TeamData& kit) {
    dressPlayer(career, kit.mStyle, kit.cStyle, kit.mColor1, kit.mColor2, kit.cColor1, kit.cColor2);
    career.run(
        "UPDATE GameData SET MaillotType = ?, MaillotC1 = ?, MaillotC2 = ?, CulotteType = ?, CulotteC1 = ?,"
        " CulotteC2 = ?",
        kit.mStyle, kit.mColor1, kit.mColor2, kit.cStyle, kit.cColor1, kit.cColor2);
}

QList<TeamDataItem> TeamStore::GetTeamData(const QString& db) {
    QList<TeamDataItem> teams;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT TeamCode, Name, Category, Level, Maillot, M1, M2, Country, Abb FROM Team"
            " ORDER BY Level DESC");
        while (rows.next()) {
            TeamDataItem team;
            rows.into(team.Code, team.Name, team.Category, team.Level, team.Maillot, team.M1, team.M2,
                      team.Country, team.Abb);
            teams.append(team);
        }
    });
    return teams;
}

TeamItem TeamStore::GetClubData(const QString& db, int teamCode) {
    TeamItem team;
    ResultsItem& results = team.Results;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query(
            "SELECT TeamCode, Name, Abb, Category, Level, Country, Region, Maillot, M1, M2, Culotte, C1, C2,"
            " Points, Races, Stages, RaceWins, StageWins, MountainWins, PointWins, YoungWins, Tour, Giro,"
            " Vuelta FROM Team WHERE TeamCode = ?",
            teamCode);
        if (!row.next()) return;
        // Read as a real number and then cut, not rounded: 74.6 becomes 74.
        double level = 0;
        row.into(team.TeamCode, team.Name, team.Abb, team.Category, level, team.Country, team.Region,
                 team.Maillot, team.M1, team.M2, team.Culotte, team.C1, team.C2, results.Points,
                 results.Races, results.Stages, results.RaceWins, results.StageWins, results.MountainWins,
                 results.PointWins, results.YoungWins, results.Tour, results.Giro, results.Vuelta);
        team.Level = static_cast<int>(level);
    });
    return team;
}

QList<RaceTeamItem> TeamStore::GetRaceTeamData(const QString& db, int raceCode) {
    QList<RaceTeamItem> teams;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT RaceRegister.TeamCode, Fleet, TrainerCode, MechanicCode, PhysioCode, Exterminated, "
            "Player,"
            " Name, Abb, Team.Category, Level, Country, Maillot, M1, M2, Culotte, C1, C2 FROM RaceRegister"
            " INNER JOIN Team ON Team.TeamCode = RaceRegister.TeamCode WHERE RaceCode = ?"
            " ORDER BY RegisterCode",
            raceCode);
        while (rows.next()) {
            RaceTeamItem team;
            // The places 0 to 4, then 5 and 6 as flags, then from 7 on follow the query. A column
            // added in front shifts the numbers below. A registration whose team isn't in Team
            // gives no item, because of the inner join.
            rows.into(team.TeamCode, team.Fleet, team.Trainer, team.Mechanic, team.Physio);
            team.Exterminated = rows.integer(5) == 1;
            team.isPlayer = rows.integer(6) == 1;
            rows.intoFrom(7, team.Name, team.Abb, team.Category, team.Level, team.Country, team.Maillot,
                          team.M1, team.M2, team.Culotte, team.C1, team.C2);
            teams.append(team);
        }
    });
    return teams;
}

QList<Historical> TeamStore::ObtenerHistorico(const QString& db, int teamCode) {
    QList<Historical> seasons;
    attempt([&] {
        Connection connection(db);
        // The query asks for no order, so sort the seasons where their order matters.
        Statement rows = connection.query(
            "SELECT Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos FROM TeamHistorico"
            " WHERE TeamCode = ?",
            teamCode);
        while (rows.next()) {
            Historical season;
            rows.into(season.Season, season.CarrerasDisputadas, season.VictoriasEtapa,
                      season.VictoriasCarrera, season.Puntos);
            seasons.append(season);
        }
    });
    return seasons;
}

bool TeamStore::UpdateOutfit(const QString& db, int maillot, int culotte, const QString& m1,
                             const QString& m2, const QString& c1, const QString& c2) {
    return attempt([&] {
        // The kit and its milestone share one transaction, so neither is stored without the other.
        inTransaction(db, [&](Connection& career) { dressPlayer(career, maillot, culotte, m1, m2, c1, c2); });
    });
}

bool TeamStore::CambiarDatosEquipo(const QString& db, const TeamItem& team) {
    return succeeded(failureOf([&] {
        Connection connection(db);
        // A region outside the team's country is replaced by regionIn, so the two agree, or it
        // becomes 0 if the country has none. This works for any team code and doesn't count as a
        // change of kit.
        connection.run(
            "UPDATE Team SET Name = ?, Abb = ?, Country = ?, Region = ?, Maillot = ?, Culotte = ?, M1 = ?,"
            " M2 = ?, C1 = ?, C2 = ? WHERE TeamCode = ?",
            team.Name, team.Abb, team.Country, regionIn(connection, team.Country, team.Region), team.Maillot,
            team.Culotte, team.M1, team.M2, team.C1, team.C2, team.TeamCode);
    }));
}

bool TeamStore::ActualizarDatosManager(const QString& db, const QString& teamName, const QString& teamAbb,
                                       const QString& managerName, const QString& managerSurname, int slot) {
    return attempt([&] {
        // An empty text becomes NULL through nullif, and coalesce then keeps the stored value:
        // with only an abbreviation given, the three other names stay. The numbered parameters let
        // both statements share the manager's name.
        changeCareer(db, slot, [&](Connection& career) {
            // The manager's name stands twice in a save: the messages are signed with the one in UserData.
            career.run(
                "UPDATE Team SET Name = coalesce(nullif(?1, ''), Name), Abb = coalesce(nullif(?2, ''), Abb),"
                " ManagerName = coalesce(nullif(?3, ''), ManagerName),"
                " ManagerSurname = coalesce(nullif(?4, ''), ManagerSurname) WHERE Player = 1;"
                "UPDATE UserData SET Name = coalesce(nullif(?3, ''), Name),"
                " Surname = coalesce(nullif(?4, ''), Surname)",
                teamName, teamAbb, managerName, managerSurname);
        });
    });
}

bool TeamStore::SaveTeamData(const QString& db, const QString& teamName, const QString& teamAbb, int slot,
                             int teamCode) {
    return attempt([&] {
        // Unlike ActualizarDatosManager, this picks the team by its code and lets an empty text
        // replace the stored name.
        changeCareer(db, slot, [&](Connection& career) { renameTeam(career, teamCode, teamName, teamAbb); });
    });
}
