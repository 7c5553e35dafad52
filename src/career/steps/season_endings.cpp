/*
 * Collects the names of what the change of season will take away, reading only and changing
 * nothing. `endingsOf` asks first which front end the career uses, because headquarters and the
 * manager keep scouting marks, shortlists and staff contracts differently. The helpers build the
 * queries that differ, and `textsOf` turns the first column of any result into a list.
 */
#include "season_endings.h"

#include "save_slots.h"
#include "staff_readers.h"
#include "youth_squad.h"

namespace {

QStringList textsOf(Statement rows) {
    QStringList texts;
    while (rows.next()) texts.append(rows.text(0));
    return texts;
}

/// Contracts of the manager's staff count days, and the change of season takes two; those at headquarters
/// count seasons.
QString leavingStaffSql(bool inSeasons) {
    // The lower bound of 1 leaves out staff whose count is at 0 already. At headquarters only a 1
    // matches, elsewhere a 1 or a 2.
    const QString named = "SELECT %1 || ' ' || %2 FROM %3 WHERE Jugador = 1 AND Seasons BETWEEN 1 AND %4";
    QStringList kinds;
    for (const StaffTable& staff : staffTables) {
        kinds += named.arg(staff.firstName, staff.surname, staff.table, inSeasons ? "1" : "2");
    }
    // Keeps namesakes from different tables, which a plain UNION would merge.
    return kinds.join(" UNION ALL ");
}

/// Riders with these marks of the player's scouts, the best first. Who joins the team stays known.
QStringList markedRiders(Connection& connection, const QString& marks) {
    // The marks become part of the SQL text, so they must be a list of numbers written in the
    // code, such as "1, 2, 3".
    return textsOf(connection.query("SELECT Name || ' ' || Surname FROM Rider WHERE Scouted IN (" + marks +
                                    ") AND TeamCode NOT IN (SELECT TeamCode FROM Team WHERE Player = 1)"
                                    " AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract"
                                    "  WHERE NewTeam IN (SELECT TeamCode FROM Team WHERE Player = 1))"
                                    " ORDER BY Average DESC"));
}

}  // namespace

SeasonEndings endingsOf(Connection& connection) {
    const bool isHub = frontEnd(connection) == FrontEnd::hub;
    // At headquarters all three marks count as scouted and the shortlist has its own table,
    // `Cartera`. Elsewhere mark 1 means scouted and mark 2 the shortlist, and there are no found
    // youths.
    return {
        .youths = textsOf(connection.query(
            "SELECT Name || ' ' || Surname FROM Juvenil WHERE Contratado = 1 AND Age >= ?", lastYouthAge)),
        .found =
            isHub
                ? textsOf(connection.query("SELECT Name || ' ' || Surname FROM Juvenil WHERE Contratado = 0"))
                : QStringList(),
        .scouted = markedRiders(connection, isHub ? "1, 2, 3" : "1"),
        .shortlist = isHub ? textsOf(connection.query("SELECT Nombre FROM Cartera ORDER BY Media DESC"))
                           : markedRiders(connection, "2"),
        .staff = textsOf(connection.query(leavingStaffSql(isHub))),
        .sponsors = textsOf(
            connection.query("SELECT Nombre FROM Sponsors WHERE Seleccionado = 1 AND DiaFinContrato <= 0"))};
}
