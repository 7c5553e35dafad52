#pragma once

#include "database.h"
#include "rider_records.h"

struct RaceItem;
struct TeamItem;

/// What the importer stores in the database `defaultDBPath`. Each tells whether it could; a failure is in the
/// log.
class ImportWriters : public virtual Database {
public:
    /// The kilometre of a point that the race's route has already; other points are left out.
    bool InsertPoint(const RaceItem& point, int raceCode);
    /// What the team lacks of a kit, a region and a manager is drawn.
    bool InsertTeam(TeamItem team);
    /// Gives a rider what the old service doesn't tell, as one from a sheet gets it.
    bool CompleteRider(RiderItem& rider);
    bool InsertRiderPersonal(const RiderItem& rider);  ///< with a contract
    bool InsertRiderStats(int riderCode, const StatItem& stats);
};
