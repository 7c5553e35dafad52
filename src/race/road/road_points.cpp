// Sprints, climbs and the finish: who fights for them, who gets what, and how the race ends.

#include "random.h"
#include "road_field.h"
#include "slopes.h"
#include "stage_points.h"

#include <algorithm>

namespace {

bool isSprint(int kind) { return kind == flatFinish || kind == intermediateSprint; }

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
    if (!(isSprint(kind) ? rider.stratPoints : rider.stratMountain)) {
        return place <= (isSprint(kind) ? 14 : 9) && fresh > 70 && chance.below(3) <= 1;
    }
    const Fighters& fighters = isSprint(kind) ? forPoints : forMountain;
    if (place <= fighters.sure) return true;
    if (place <= fighters.likely && fresh > 70) return chance.below(3) == 0;
    return place <= fighters.unlikely && fresh > 80 && chance.below(4) == 0;
}

bool isTaken(const RoadPointItem& point) { return point.passedPeople.size() >= std::ssize(point.points); }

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

int messageAbout(int kind) {
    switch (kind) {
        case intermediateSprint:
            return 4;
        case highestClimb:
            return 5;
        case climbOfCategory1:
        case climbOfCategory2:
        case climbOfCategory3:
        case climbOfCategory4:
            return kind + 2;
        default:
            return 0;
    }
}

void award(const RoadField& race, RoadRiderItem& rider, RoadPointItem& point) {
    if (isTaken(point)) return;
    const auto place = point.passedPeople.size();
    if (place == 0 && point.type > flatFinish) race.tell(messageAbout(point.type), rider);
    point.passedPeople.append(rider.riderID);
    const bool isSummitFinish = point.type > summitFinish;
    (isSprint(point.type) || isSummitFinish ? rider.Points : rider.MountainPoints) += point.points[place];
    if (!isSummitFinish) return;
    const std::span<const int> climb = pointsAt(point.type - summitFinish);
    if (place < std::ssize(climb)) rider.MountainPoints += climb[place];
}

/// The first rider's time counts for his whole group, which rolls in now.
void KillGroup(RoadField& race, int number) {
    RoadGroupItem& group = race.groups[number - 1];
    group.Finished = true;
    group.finishingTime = race.time;
    if (!race.finishedGroups.empty())
        group.TimeFromFirst = race.time - race.finishedGroups.front().finishingTime;
    race.finishedGroups.push_back(group);
    race.finishedGroups.back().Group = static_cast<int>(race.finishedGroups.size());
    for (RoadRiderItem* rider : race.order) {
        if (rider->currentGroup != number || !isRacing(*rider)) continue;
        rider->currentOrder = RoadOrder::rollingIn;
        rider->ordersAllowed = false;
        rider->lastKM = true;
        rider->TotalTime = race.time;
    }
}

void KillAsshole(RoadField& race, RoadRiderItem& rider, int order) {
    rider.currentOrder = order;
    rider.orderedEffort = rider.currentEffort = rider.nextSpeed = 0;
    rider.finishing = true;
    std::erase(race.order, &rider);
    race.finished.push_back(&rider);
    race.onArrival(rider);
}

void arrive(RoadField& race, RoadRiderItem& rider) {
    if (static_cast<int>(race.finishedGroups.size()) < rider.currentGroup)
        KillGroup(race, rider.currentGroup);
    rider.TotalTime = race.finishedGroups.back().finishingTime;
    const int place = static_cast<int>(race.finished.size()) + 1;
    KillAsshole(race, rider, place <= 3 ? RoadOrder::rollingIn + place : RoadOrder::acrossLater);
}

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
    if (race.course.gates()[gate].finish) arrive(race, rider);
}

void ForceFinish(RoadField& race) {
    constexpr int sameTimeAsFinished = 120, sameTimeAsAhead = 60;  // s

    const std::vector<RoadRiderItem*> onRoad = race.order;
    for (RoadRiderItem* rider : onRoad) {
        rider->road.speed = 0;
        if (!isRacing(*rider)) KillAsshole(race, *rider, RoadOrder::acrossLater);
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
