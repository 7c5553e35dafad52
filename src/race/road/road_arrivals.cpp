// What points give, and how riders come in.

#include "road_state.h"
#include "slopes.h"
#include "stage_points.h"

#include <algorithm>

namespace {

/// The mean slope from each point of the route to its end, in percent.
std::vector<int> slopesToFinish(const QList<RaceItem>& route) {
    std::vector<int> means(route.size());
    int mean = 0;
    int points = 0;  // behind this one
    for (auto i = route.size() - 1; i >= 0; --i, ++points) {
        mean = (route[i].Slope + points * mean) / (points + 1);
        means[i] = mean;
    }
    return means;
}

}  // namespace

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

void arrive(RoadState& race, RoadRiderItem& rider, int order) {
    if (isRacing(rider)) KillGroup(race, rider.currentGroup);
    rider.TotalTime = race.finishedGroups.back().finishingTime;
    KillAsshole(race, rider, order);
}

void KillAsshole(RoadState& race, RoadRiderItem& rider, int order) {
    rider.currentOrder = order;
    rider.orderedEffort = rider.currentEffort = rider.nextSpeed = 0;
    rider.finishing = true;
    std::erase(race.order, &rider);
    race.finished.push_back(&rider);
    race.onArrival(rider);
}

void ForceFinish(RoadState& race) {
    constexpr int sameTimeAsFinished = 120, sameTimeAsAhead = 60;  // s

    const std::vector<RoadRiderItem*> onRoad = race.order;
    for (RoadRiderItem* rider : onRoad) {
        rider->road.speed = 0;
        if (!isRacing(*rider)) arrive(race, *rider, RoadOrder::acrossLater);
    }
    const std::vector<int> slopes = slopesToFinish(race.stage.stageData);
    const bool isFirstIn = race.finished.empty();
    int ahead = race.time;
    int sameTime = isFirstIn ? 0 : sameTimeAsFinished;
    for (RoadRiderItem* rider : onRoad) {
        if (rider->finishing) continue;
        const int slope = slopeClass(slopes[race.pointAt(rider->lastVirtualPos)]);
        const auto metres = static_cast<float>(race.length() - rider->lastVirtualPos);
        const int time =
            race.time + static_cast<int>(metres / (rider->orderedEffort * rider->SpeedsMS[slope]));
        ahead = rider->TotalTime = time <= ahead + sameTime ? ahead : time;
        sameTime = sameTimeAsAhead;
        KillAsshole(race, *rider, RoadOrder::acrossLater);
    }
}
