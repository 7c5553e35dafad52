// Sprints, climbs and the finish: who fights for them, who gets what, and how the race ends.

#include "random.h"
#include "road_field.h"
#include "stage_points.h"

#include <algorithm>

namespace {

/// Who fights for a point, by his place in the group. The others may if they are fresh and lucky.
struct Fighters {
    int sure;      ///< up to this place always
    int likely;    ///< one in three with an explosiveness above 70
    int unlikely;  ///< one in four above 80
};
constexpr Fighters forPoints = {19, 39, 69};
constexpr Fighters forMountain = {14, 29, 69};

bool wantsToSprint(const RoadRiderItem& rider, int kind, Random& chance) {
    const int place = rider.PosInGroup;
    const float fresh = rider.Explosiveness;
    if (!(PointType::isForSprinters(kind) ? rider.forPoints : rider.forMountain)) {
        return place <= (PointType::isForSprinters(kind) ? 14 : 9) && fresh > 70 && chance.below(3) <= 1;
    }
    const Fighters& fighters = PointType::isForSprinters(kind) ? forPoints : forMountain;
    if (place <= fighters.sure) return true;
    if (place <= fighters.likely && fresh > 70) return chance.below(3) == 0;
    return place <= fighters.unlikely && fresh > 80 && chance.below(4) == 0;
}

void enterSprintZone(RoadField& race, RoadRiderItem& rider, const CourseGate& gate,
                     const RoadPointItem& point) {
    if (gate.finish) {
        rider.lastKM = true;
        rider.ordersAllowed = false;
    }
    if (isTaken(point)) return;
    rider.inSprintZone = true;
    rider.sprintType = point.type;
    if (wantsToSprint(rider, point.type, race.chance)) rider.sprinting = true;
}

}  // namespace

void enterZones(RoadField& race, RoadRiderItem& rider) {
    const std::vector<CourseGate>& gates = race.course.gates();
    while (rider.nextApproach < std::ssize(gates) &&
           rider.road.waypoint > gates[rider.nextApproach].approach) {
        enterSprintZone(race, rider, gates[rider.nextApproach], race.points[rider.nextApproach]);
        ++rider.nextApproach;
    }
}

void crossLine(RoadField& race, RoadRiderItem& rider) {
    const int gate = rider.nextGate++;
    rider.inSprintZone = rider.sprinting = false;
    rider.sprintType = 0;
    award(race, rider, race.points[gate]);
    if (!race.course.gates()[gate].finish) return;
    const int place = static_cast<int>(race.finished.size()) + 1;
    KillAsshole(race, rider, place <= 3 ? RoadOrder::rollingIn + place : RoadOrder::acrossLater);
}
