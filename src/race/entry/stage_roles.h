#pragma once

#include "rider_records.h"
#include "stage_plan.h"

/// A role for each of the riders, in their order.
QList<RiderOrders> proposeRoles(const QList<RiderItem>& lineUp);

/// The same, but riders who would mind helping a leader or sprinter ride free, and others who don't mind help
/// in their place. `stages` are those of the race.
QList<RiderOrders> suggestRoles(const QList<RiderItem>& lineUp, int stages);

/// Why a rider can't have a role.
struct RoleLock {
    bool isLocked = false;
    int holder = 0;  ///< who has it; 0 if there are enough of them
};
RoleLock lockOf(StageRole role, int riderCode, const QList<RiderOrders>& orders);

/// How the role changes a rider's satisfaction, by the role in his contract: 0 for none, else 1 to 6.
float satisfactionWith(StageRole role, int contractRole, int stages);
