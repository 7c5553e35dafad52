/*
 * Keeps the state of a road race that its rules share. The constructor lists the riders in grid
 * order; groups are then opened from the head of the race backwards and filled by joining riders,
 * so that each group is a stretch of that one list.
 */
#include "road_state.h"

#include "course.h"
#include "slopes.h"
#include "stage_points.h"

#include <algorithm>

namespace {

QList<RoadPointItem> pointsOf(const RoadStage& stage, const Course& course) {
    QList<RoadPointItem> points;
    for (const CourseGate& gate : course.gates()) {
        int type = stage.stageData[gate.point].Type;
        // A finish gate always counts as a finish, whatever type the route gives its point.
        if (gate.finish && !PointType::isFinish(type)) type = PointType::finish;
        points.append(
            {.pointInDB = gate.point,
             .type = type,
             .points = gate.finish ? pointsAtFinish() : pointsAt(type),
             .climbPoints = gate.finish ? pointsAt(type - PointType::atSummit) : std::span<const int>()});
    }
    return points;
}

}  // namespace

// The points and head times read the member `stage`, which is declared before them and thus
// already filled; the parameter has been moved from. The order points into this state's own
// riders.
RoadState::RoadState(RoadStage stageToRide, const Course& road, Random& random)
    : stage(std::move(stageToRide)),
      course(road),
      chance(random),
      points(pointsOf(stage, road)),
      headTimes(static_cast<int>(stage.stageData.size())) {
    for (RoadRiderItem& rider : stage.riders) {
        rider.gridPlace = static_cast<int>(order.size());
        order.push_back(&rider);
    }
}

int RoadState::pointAt(int metres) const {
    // At 1740 m this is point 3; places before the start or past the end get the first or last
    // point.
    return std::clamp(metres / 500, 0, static_cast<int>(stage.stageData.size()) - 1);
}

// The number starts at 1, as `groupOf` expects. The first group must be opened first: its passing
// is recorded before others measure their gap. Opening another group may invalidate the reference.
RoadGroupItem& RoadState::openGroup(int metres, int place) {
    RoadGroupItem& group = groups.emplace_back();
    group.Group = static_cast<int>(groups.size());
    group.firstInOrder = place;
    group.LeaderPos = metres;
    group.Slope = stage.stageData[pointAt(metres)].Slope;
    group.ZoneMult = slopeClass(group.Slope);
    if (group.Group == 1) headTimes.pass(metres, time);
    group.TimeFromFirst = group.Group == 1 ? 0 : headTimes.gap(metres, time);
    return group;
}

void join(RoadGroupItem& group, RoadRiderItem& rider) {
    // Riders must join in road order, because `ridersOf` takes this count as the length of the
    // group's stretch.
    rider.PosInGroup = ++group.Riders;
    rider.currentGroup = group.Group;
    rider.ZoneMult = group.ZoneMult;
    rider.Slope = group.Slope;
    group.YourRiders += rider.isPlayer;
    group.hasLeader |= rider.isLeader;
    group.hasMountain |= rider.isMountain;
    group.hasPoints |= rider.isPoints;
    group.hasYoung |= rider.isYoung;
}

void endSpentAttacks(RoadState& race) {
    for (RoadRiderItem* rider : race.order) {
        if (!rider->isPlayer || !rider->pullsOn || rider->currentOrder != RoadOrder::pull) continue;
        const auto others = race.ridersOf(race.groupOf(*rider));
        // Anyone in the group from another attack, or from none, means he is caught.
        const bool isCaught = std::ranges::any_of(
            others, [&](const RoadRiderItem* other) { return other->attackOf != rider->attackOf; });
        if (!isCaught || rider->incomingOrder != RoadOrder::noOrderWaiting) continue;
        rideOn(*rider);
        // Must follow `rideOn`, which sets this order to riding in the group.
        rider->incomingOrder = rider->afterAttack;
    }
}

void RoadState::tell(RoadMessage::Event event, const RoadRiderItem& rider, int pointType) const {
    onMessage({.event = event,
               .pointType = pointType,
               .riderCode = rider.riderID,
               .teamCode = rider.teamID,
               .km = (rider.lastVirtualPos + 500) / 1000,
               .group = rider.currentGroup});
}
