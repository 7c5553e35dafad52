/*
 * Keeps the scouting of one youth at a time in row 1 of the Scouting table. Starting it stores the
 * youth, the level he will reach and the start time; finishing copies that level into his
 * Contratado column and empties the row. That column also holds 1 for a signed youth, so any other
 * value counts as unsigned here.
 */
#include "youth_scouting.h"

#include "milestone_counters.h"
#include "rider_readers.h"
#include "timed_slots.h"

namespace {

constexpr auto currentSlot = "SELECT * FROM Scouting WHERE Code = 1";
const QString freeSlot = "UPDATE Scouting SET Status = 0, RiderCode = 0 WHERE Code = 1;";

}  // namespace

ScoutingItem YouthScouting::GetCurrentScouting(const QString& db) {
    ScoutingItem scouting;
    readTimedSlot(db, currentSlot, scouting);
    return scouting;
}

// The level stored is the one reached at the end: a youth at 0 gets 2, one at 2 gets 3.
bool YouthScouting::StartScouting(const QString& db, int status, int riderCode, int day) {
    // There is no level 1: in the same column it means that the youth has been signed.
    const int nextLevel = status == 0 ? 2 : status + 1;
    const QString sql =
        "UPDATE Scouting SET RiderCode = %1, Status = %2, Type = 0, DbDay = %3, %4 WHERE Code = 1;";
    return runLogged(db, sql.arg(riderCode).arg(nextLevel).arg(day).arg(startColumns(deviceTime())));
}

// If the youth is gone, nothing is counted as a milestone, but the slot is still freed.
void finishScouting(Connection& connection, int status, int riderCode) {
    const int found =
        connection.run("UPDATE Juvenil SET Contratado = ? WHERE RiderCode = ?", status, riderCode);
    if (found) countMilestone(connection, Milestone::scoutingFinished, 1);
    connection.run(freeSlot);
}

void finishScoutingIfOver(Connection& connection, const QDateTime& now) {
    ScoutingItem slot;
    readTimedSlot(connection, currentSlot, slot);
    // Rider code 0 marks an empty slot, which has nothing to finish.
    if (slot.RiderCode == 0 || secondsLeft(slot, scoutingTime, now) > 0) return;
    finishScouting(connection, slot.Status, slot.RiderCode);
}

bool YouthScouting::ChangeScoutingStatus(const QString& db, int status, int riderCode) {
    return attempt([&] {
        inTransaction(db, [&](Connection& connection) { finishScouting(connection, status, riderCode); });
    });
}

// The skills must go first: their subquery finds the unsigned youths through the Juvenil rows that
// the second statement deletes.
void clearOldScouts(Connection& connection) {
    connection.run(
        "DELETE FROM JuvenilStats WHERE RiderCode IN (SELECT RiderCode FROM Juvenil WHERE Contratado <> 1);"
        "DELETE FROM Juvenil WHERE Contratado <> 1; " +
        freeSlot);
}

bool YouthScouting::ClearOldScouts(const QString& db) {
    return attempt([&] { inTransaction(db, clearOldScouts); });
}

QList<RiderItem> YouthScouting::GetScoutList(const QString& db) {
    QList<RiderItem> finds;
    // After a failure the list still holds the youths read before it.
    const auto failure = failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query("SELECT * FROM Juvenil WHERE Contratado <> 1");
        while (rows.next()) {
            RiderItem youth;
            readIdentity(rows, youth);
            youth.AvatarIndex = static_cast<int>(finds.size());
            finds.append(youth);
        }
    });
    succeeded(failure, "Error ");
    return finds;
}
