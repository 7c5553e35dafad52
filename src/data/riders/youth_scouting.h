#pragma once

#include "club_records.h"
#include "database.h"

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
