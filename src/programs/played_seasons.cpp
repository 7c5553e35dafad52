/*
 * Moves a saved career on by whole days in the database and measures the world that results. A day
 * does the club's own part first and then works through a CareerChange to its end; a season is
 * such days until the season number changes. Slot, day and team are looked up afresh each time.
 */
#include "played_seasons.h"

#include "career_change.h"
#include "computer_transfers.h"

namespace {

int playerTeamIn(const QString& db) {
    Connection connection(db);
    return playerTeam(connection);
}

/// What the player does in a day: he sends his best riders to each race that begins, asks to enter the next
/// ones, and once a season renews contracts and signs riders.
void playOwnPart(SQLiteControl& database, int slot) {
    const QString& db = database.paths[0];
    const auto [day, phase, season] = database.GetDay(slot);
    const int team = playerTeamIn(db);
    for (const FullRaceItem& race : database.ObtenerCarrerasInscritasEnProgreso(db, day)) {
        // Only a race that starts today gets a line-up; one that began earlier keeps what it has.
        if (race.StartDate != day) continue;
        RaceEntry entry{.teamCode = team, .season = season, .raceCode = race.RaceCode};
        for (const auto& rider : database.GetRidersToRace(db, team, race.RaceCode)) {
            entry.riders.append(rider[0]);
        }
        database.RegisterInRace(db, entry);
    }
    for (const FullRaceItem& race : database.obtenerCarrerasParaInscribir(db, day)) {
        database.solicitarCarrera(db, race.RaceCode);
    }
    // Each team code has its own day: team 1 deals on firstTransferDay, team 5 four days later.
    if (day != firstTransferDay + team - 1) return;
    inTransaction(db, [&](Connection& connection) {
        OtherRenewAndTransfers(connection, {database, day, season, team}, team);
    });
}

}  // namespace

void playDay(SQLiteControl& database, int slot) {
    playOwnPart(database, slot);
    CareerChange change(database, slot, true);
    while (!change.isReady()) change.doNextStep();
    change.finish();
}

void playSeason(SQLiteControl& database, int slot) {
    const int season = database.GetSeason(slot);
    while (database.GetSeason(slot) == season) playDay(database, slot);
}

WorldSummary summaryOf(SQLiteControl& database) {
    WorldSummary world;
    Connection connection(database.paths[0]);
    // count() passes over NULL, so a rider who doesn't match the iif adds nothing. The free riders
    // are counted by a query of their own, which the join doesn't narrow.
    Statement riders = connection.query(
        "SELECT avg(Age), count(iif(Age > 35, 1, NULL)), count(iif(Average < 45, 1, NULL)), max(Average),"
        " (SELECT count(*) FROM Rider WHERE TeamCode = 1000) FROM Rider INNER JOIN Team USING (TeamCode)");
    riders.next();
    riders.into(world.averageAge, world.over35, world.under45, world.bestRating, world.freeRiders);

    // A team without riders counts too.
    Statement teams = connection.query(
        "SELECT Level, count(RiderCode) FROM Team LEFT JOIN Rider USING (TeamCode) GROUP BY TeamCode"
        " ORDER BY Level DESC");
    QList<int> levels;
    QList<int> squads;
    while (teams.next()) {
        levels.append(teams.integer(0));
        squads.append(teams.integer(1));
    }
    world.bestTeam = levels.first();
    // The levels come in falling order, so the middle one is the median: the third of five teams,
    // and also of four. It takes at least one team.
    world.middleTeam = levels[levels.size() / 2];
    world.weakestTeam = levels.last();
    const auto [smallest, largest] = std::minmax_element(squads.begin(), squads.end());
    world.smallestSquad = *smallest;
    world.largestSquad = *largest;
    return world;
}
