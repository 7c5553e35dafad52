#pragma once

#include "club_records.h"
#include "database.h"

// What `Training` and `Scouting` have in common: slots for something that goes on in real time.

/// Empties a slot, in an UPDATE of its table.
constexpr auto emptySlot =
    "RiderCode = 0, Type = 0, StartYear = 0, StartMonth = 0, StartDay = 0, StartHour = 0, StartMinute = 0,"
    " StartSecond = 0, DbDay = 0, Status = 0";

/// Until something ends that takes so many seconds; below 0 it is over. It is over too if the device's clock
/// was set back behind its start: nobody has to wait longer for that.
double secondsLeft(const TimedSlot& slot, double duration, const QDateTime& now);
/// Fills in the slot from the row that the query finds.
void readTimedSlot(Connection& connection, const QString& query, TimedSlot& slot);
/// The same by itself. A failure is logged behind the query.
void readTimedSlot(const QString& db, const QString& query, TimedSlot& slot);
/// The columns that say when something begins, for an UPDATE: "StartYear = 2026, StartMonth = 5, …".
QString startColumns(const QDateTime& now);
/// Runs the statements as one transaction and tells whether that worked. A failure is logged behind them.
bool runLogged(const QString& db, const QString& sql);
