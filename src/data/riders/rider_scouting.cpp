/*
 * Keeps the mark on each rider that tells what the player knows of him, in the column `Scouted`.
 * It is set to 1 at once, or goes from 2 to 3 as `Ojear` begins and ends a scouting. `knownRiders`
 * turns the marks into a set, and adds the player's own and future riders.
 */
#include "rider_scouting.h"

#include "milestone_counters.h"
#include "rider_readers.h"

void scoutRider(Connection& connection, int riderCode, int mark) {
    connection.run("UPDATE Rider SET Scouted = ? WHERE RiderCode = ?", mark, riderCode);
}

bool isScouted(int mark, FrontEnd frontEnd) {
    constexpr int underWay = 2;  // at headquarters
    // Mark 2 is the one that differs: at headquarters it isn't enough, elsewhere it is. Mark 3
    // counts in both.
    return mark != 0 && (frontEnd != FrontEnd::hub || mark != underWay);
}

QSet<int> knownRiders(Connection& connection, int playerTeam) {
    QSet<int> known;
    const FrontEnd lead = frontEnd(connection);
    Statement riders = connection.query(
        "SELECT RiderCode, Scouted, TeamCode = ?1 OR RiderCode IN"
        " (SELECT RiderCode FROM RiderFutureContract WHERE NewTeam = ?1) FROM Rider",
        playerTeam);
    while (riders.next()) {
        if (isScouted(riders.integer(1), lead) || riders.integer(2)) known.insert(riders.integer(0));
    }
    return known;
}

bool RiderScouting::ScoutRider(const QString& db, int riderCode) {
    return attempt([&] {
        Connection connection(db);
        scoutRider(connection, riderCode);
    });
}

bool RiderScouting::AddRiderToPortfolio(const QString& db, int riderCode) {
    return attempt([&] {
        // One transaction, so the mark and the count are stored together or not at all.
        inTransaction(db, [&](Connection& connection) {
            connection.run("UPDATE Rider SET Scouted = 2 WHERE RiderCode = ?", riderCode);
            countMilestone(connection, Milestone::riderShortlisted, 1);
        });
    });
}

int RiderScouting::Ojear(const QString& db, int riderCode, bool inProgress) {
    if (inProgress) {
        EjecutarNonQueryParametrizado(db, "UPDATE Rider SET Scouted = 2 WHERE RiderCode = @param0",
                                      {QString::number(riderCode)});
        return riderCode;
    }
    int scouted = riderCode;
    // The code must be read before the update below, after which no rider has mark 2. If the
    // reading fails, the code that was passed in is returned.
    attempt([&] { scouted = Connection(db).value("SELECT RiderCode FROM Rider WHERE Scouted = 2").toInt(); });
    EjecutarNonQueryParametrizado(db, "UPDATE Rider SET Scouted = 3 WHERE Scouted = 2", {});
    return scouted;
}

RiderItem RiderScouting::ObtenerOjeoCiclista(const QString& db, int mark) {
    RiderItem rider;
    attempt([&] {
        Connection connection(db);
        // With several such riders, each overwrites the one before, and the last one read remains.
        Statement rows = connection.query("SELECT * FROM Rider WHERE Scouted = ?", mark);
        while (rows.next()) readIdentity(rows, rider);
    });
    return rider;
}

QList<RiderItem> RiderScouting::ObtenerOjeos(const QString& db, int scoutCode) {
    QList<RiderItem> riders;
    attempt([&] {
        Connection connection(db);
        Statement rows =
            connection.query("SELECT ScoutCode FROM ScoutedRiders WHERE ScoutCode = ?", scoutCode);
        while (rows.next()) riders.append(RiderItem{});
    });
    return riders;
}
