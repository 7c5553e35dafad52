/*
 * Keeps the start of something timed as separate date and time columns. readTimedSlot loads them,
 * secondsLeft joins them into one moment and measures from there, and startColumns writes them
 * again.
 */
#include "timed_slots.h"

double secondsLeft(const TimedSlot& slot, double duration, const QDateTime& now) {
    const QDateTime start({slot.StartYear, slot.StartMonth, slot.StartDay},
                          {slot.StartHour, slot.StartMinute, slot.StartSecond});
    // An emptied slot has month 0, so no valid date, and gives -1 like a start in the future. With
    // a duration of 600, a start 90.5 seconds ago leaves 509.5.
    const double since = start.isValid() ? static_cast<double>(start.msecsTo(now)) / 1000 : -1;
    return since < 0 ? -1 : duration - since;
}

void readTimedSlot(Connection& connection, const QString& query, TimedSlot& slot) {
    Statement row = connection.query(query);
    // Without a row the slot keeps what the caller had in it.
    if (!row.next()) return;
    row.into(slot.Code, slot.RiderCode, slot.Type, slot.StartYear, slot.StartMonth, slot.StartDay,
             slot.StartHour, slot.StartMinute, slot.StartSecond, slot.DbDay, slot.Status);
}

void readTimedSlot(const QString& db, const QString& query, TimedSlot& slot) {
    const auto failure = failureOf([&] {
        Connection connection(db);
        readTimedSlot(connection, query, slot);
    });
    succeeded(failure, query + ' ');
}

QString startColumns(const QDateTime& now) {
    return now.toString(
        "'StartYear = 'yyyy', StartMonth = 'M', StartDay = 'd', StartHour = 'H', StartMinute = 'm"
        "', StartSecond = 's");
}

bool runLogged(const QString& db, const QString& sql) { return succeeded(store(db, sql), sql + ' '); }
