// Who rides with whom, and who may answer an attack.

#include "bunch.h"
#include "random.h"
#include "road_field.h"
#include "road_orders.h"
#include "stage_plan.h"

#include <algorithm>
#include <tuple>

namespace {

constexpr int waypointsBetweenGroups = 3;
constexpr int waypointsToAttacker = 3;  // from there on nobody notices an attack any more

void sortByPlace(std::vector<RoadRiderItem*>& riders) {
    const auto key = [](const RoadRiderItem* rider) {
        return std::tuple(isRacing(*rider), -rider->road.waypoint, -rider->lastVirtualPos,
                          rider->road.toWaypoint);
    };
    std::stable_sort(riders.begin(), riders.end(),
                     [&](const auto* first, const auto* second) { return key(first) < key(second); });
}

/// On the last climb of a mountain stage nobody waits for anybody.
bool isOnLastClimb(const RoadField& race, const RoadGroupItem& group) {
    constexpr int fromFinish = 20'000;  // m
    constexpr int climbing = 4;         // slope class
    return race.stage.isHM() && group.ZoneMult >= climbing && race.length() - group.LeaderPos <= fromFinish;
}

/// Before a flat finish the bunch brings its sprinters to the line.
bool bringsSprinters(const RoadField& race, const RoadGroupItem& group) {
    constexpr int fromFinish = 5000;  // m
    return race.stage.isFlat() && group.MainGroup && race.length() - group.LeaderPos <= fromFinish;
}

/// On the flat, riders who are well ahead shortly before the finish believe in it and give all they have.
bool triesToStayAway(const RoadField& race, const RoadGroupItem& group) {
    constexpr int fromFinish = 20'000;  // m
    constexpr int lead = 60;            // s
    return race.stage.isFlat() && group.Group == 1 && !group.MainGroup &&
           race.length() - group.LeaderPos <= fromFinish &&
           race.groups[race.MainGroupID].TimeFromFirst >= lead;
}

/// On the flat, the bunch gives a few riders room, but never more than it can close before the finish.
bool letsThemGo(const RoadField& race, const RoadGroupItem& group) {
    constexpr int mostRiders = 10;   // ahead of it
    constexpr int caughtBefore = 9;  // km to the finish
    constexpr int wonBack = 6;       // s a km, by a bunch that chases
    const int km = (race.length() - group.LeaderPos) / 1000;
    return race.stage.isFlat() && group.MainGroup && group.firstInOrder <= mostRiders &&
           group.TimeFromFirst < wonBack * (km - caughtBefore);
}

void findMainGroup(RoadField& race) {
    const auto main = std::ranges::max_element(race.groups, {}, &RoadGroupItem::Riders);
    race.MainGroupID = static_cast<int>(main - race.groups.begin());
    for (RoadGroupItem& group : race.groups) {
        group.MainGroup = group.Group == race.MainGroupID + 1;
        const bool isBehind = group.Group > 1 && group.Group > race.MainGroupID;
        group.Chasing = (isBehind && !letsThemGo(race, group)) || isOnLastClimb(race, group) ||
                        bringsSprinters(race, group) || triesToStayAway(race, group);
    }
}

/// Some riders go along with an attack by themselves: those who want to escape, and a sprinter's last helper.
bool answersAlone(const RoadRiderItem& rider, const RoadRiderItem& attacker) {
    if (rider.Explosiveness <= explosivenessToFollow || rider.currentOrder >= RoadOrder::exhausted ||
        isAttacking(rider))
        return false;
    const bool guards = rider.targeting && rider.roleTarget == &attacker && rider.currentGroup >= 2 &&
                        rider.Role == static_cast<int>(StageRole::launcher);
    return rider.stratEscape || guards;
}

/// Those close behind an attacker may answer.
void spotAttacks(const RoadField& race, const RoadGroupItem& group) {
    constexpr int timeToAnswer = 90;  // s: three of the player's at the highest speed
    RoadRiderItem* attacker = nullptr;
    for (RoadRiderItem* rider : race.ridersOf(group)) {
        if (rider->currentOrder == RoadOrder::attack) {
            attacker = rider;
            continue;
        }
        if (!attacker) continue;
        if (rider->currentOrder == RoadOrder::answerAttack ||
            attacker->road.waypoint - rider->road.waypoint >= waypointsToAttacker) {
            attacker = nullptr;
            continue;
        }
        rider->ActionChance = true;
        rider->ChanceID = attacker->riderID;
        rider->chanceUntil = race.time + timeToAnswer;
        if (answersAlone(*rider, *attacker)) {
            rider->target = attacker;
            rider->incomingOrder = RoadOrder::answerAttack;
        }
    }
}

}  // namespace

void formGroups(RoadField& race) {
    sortByPlace(race.order);
    race.groups = race.finishedGroups;
    const RoadRiderItem* ahead = nullptr;
    int place = 0;
    for (RoadRiderItem* rider : race.order) {
        if (isRacing(*rider)) {
            if (!ahead || ahead->road.waypoint - rider->road.waypoint > waypointsBetweenGroups) {
                RoadGroupItem& group = race.openGroup(rider->lastVirtualPos, place);
                group.currenWP = rider->road.waypoint;
                group.GroupLeadOffset = std::clamp(rider->nextOffset, -3.F, 3.F);
            }
            join(race.groups.back(), *rider);
            ahead = rider;
        }
        ++place;
    }
    findMainGroup(race);
    endSpentAttacks(race);
    for (const RoadGroupItem& group : race.groups) {
        if (!group.Finished) spotAttacks(race, group);
    }
}

void chooseLanes(RoadField& race) {
    constexpr std::array right = {-4.F, -3.F, -2.F, -1.F, 0.F};  // units to the left of the middle
    constexpr std::array left = {4.F, 3.F, 2.F, 1.F, 0.F};
    constexpr int ridersInLine = 15;  // behind those who pull

    for (const RoadGroupItem& group : race.groups) {
        if (group.Finished) continue;
        const RoadRiderItem* ahead = nullptr;
        for (RoadRiderItem* rider : race.ridersOf(group)) {
            if (ahead && ahead->road.waypoint == rider->road.waypoint &&
                std::abs(ahead->road.lane - rider->road.lane) < 0.5F) {
                const auto aside = static_cast<float>(race.chance.real(-0.4, 0.4));
                rider->nextOffset += rider->nextOffset > 4 ? -0.4F : rider->nextOffset < -4 ? 0.4F : aside;
            }
            if (ahead && group.PullingGroup && rider->PosInGroup <= ridersInLine &&
                std::abs(rider->nextOffset - group.GroupLeadOffset) > 3) {
                rider->nextOffset = race.chance.oneOf(group.GroupLeadOffset < 0 ? left : right);
            }
            ahead = rider;
        }
    }
}
