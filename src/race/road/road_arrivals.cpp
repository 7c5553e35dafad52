// What points give, and how riders come in.

#include "road_state.h"
#include "stage_points.h"

#include <algorithm>

void award(const RoadState& race, RoadRiderItem& rider, RoadPointItem& point) {
    if (isTaken(point)) return;
    const auto place = point.passedPeople.size();
    if (place == 0 && !PointType::isFinish(point.type)) race.tell(RoadMessage::point, rider, point.type);
    point.passedPeople.append(rider.riderID);
    (PointType::isClimb(point.type) ? rider.MountainPoints : rider.Points) += point.points[place];
    if (place < std::ssize(point.climbPoints)) rider.MountainPoints += point.climbPoints[place];
}

void KillGroup(RoadState& race, int number) {
    RoadGroupItem& group = race.groups[number - 1];
    group.Finished = true;
    group.finishingTime = race.time;
    if (!race.finishedGroups.empty())
        group.TimeFromFirst = race.time - race.finishedGroups.front().finishingTime;
    race.finishedGroups.push_back(group);
    RoadGroupItem& finished = race.finishedGroups.back();
    finished.Group = static_cast<int>(race.finishedGroups.size());
    for (RoadRiderItem* rider : race.order) {
        if (rider->currentGroup > number || !isRacing(*rider)) continue;
        if (rider->currentGroup < number) join(finished, *rider);  // it has caught him on the line
        rider->currentGroup = finished.Group;
        rider->currentOrder = RoadOrder::rollingIn;
        rider->ordersAllowed = false;
        rider->lastKM = true;
        rider->TotalTime = race.time;
    }
}

void KillAsshole(RoadState& race, RoadRiderItem& rider, int order) {
    if (isRacing(rider)) KillGroup(race, rider.currentGroup);
    rider.TotalTime = race.finishedGroups.back().finishingTime;
    rider.currentOrder = order;
    rider.orderedEffort = rider.currentEffort = rider.nextSpeed = 0;
    rider.finishing = true;
    std::erase(race.order, &rider);
    race.finished.push_back(&rider);
    race.onArrival(rider);
}
