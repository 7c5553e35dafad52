#pragma once

#include "club_records.h"
#include "database.h"

constexpr int scoutingTime = 240;  ///< seconds, for one more thing about a youth

// The work of the operations below, on an open database. Errors throw.

/// Tells what the scouting was about: the youth now has the level `status`.
void finishScouting(Connection& connection, int status, int riderCode);
/// The same if its time is over, before something else empties its slot. `now` is the device's time.
void finishScoutingIfOver(Connection& connection, const QDateTime& now);
/// Takes away all youths who aren't signed, and ends the scouting.
void clearOldScouts(Connection& connection);

/// Finds young riders and what they are worth, one at a time, in real time. Writers tell whether they did.
class YouthScouting : public virtual Database {
public:
    ScoutingItem GetCurrentScouting(const QString& db);
    /// `status` is the level that the youth has.
    bool StartScouting(const QString& db, int status, int riderCode, int day);
    bool ChangeScoutingStatus(const QString& db, int status, int riderCode);
    bool ClearOldScouts(const QString& db);
    QList<RiderItem> GetScoutList(const QString& db);  ///< `Scouted` is the level
};
