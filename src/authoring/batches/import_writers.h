#pragma once

#include "database.h"

struct StatItem;

/// What the importer stores in the database `defaultDBPath`. Each tells whether it could; a failure is in the
/// log.
class ImportWriters : public virtual Database {
public:
    /// The kilometre of a point that the race's route has already; other points are left out.
    bool InsertPoint(const RaceItem& point, int raceCode);
    bool InsertTeam(const TeamItem& team);
    bool InsertRiderPersonal(const RiderItem& rider);
    bool InsertRiderStats(int riderCode, const StatItem& stats);
};
