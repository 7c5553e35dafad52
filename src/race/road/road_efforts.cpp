// What the last tick has cost each rider, and how hard and how fast he rides in the next one.

#include "bunch.h"
#include "road_field.h"
#include "slopes.h"
#include "stage_plan.h"
#include "stage_points.h"

#include <algorithm>

namespace {

constexpr float attackEffort = 1.2F;  // as a sprint

/// Change of explosiveness per km.
float recovery(const RoadRiderItem& rider) {
    if (rider.currentEffort <= 1) return recoveryAt(rider.currentEffort);
    const float weakness = (100 - rider.ExploStat) * 0.5F;
    const float sprint = rider.sprinting ? 40 + weakness : 0;
    switch (rider.currentOrder) {
        case RoadOrder::attack:
            return -sprint - 40 - weakness;
        case RoadOrder::answerAttack:
            return -sprint - 35 - weakness;
        default:
            return -sprint - 5;
    }
}

void spendExplosiveness(RoadRiderItem& rider, float km) {
    constexpr float forAttack = 10;
    rider.Explosiveness = std::clamp(rider.Explosiveness + km * recovery(rider), 0.F, 100.F);
    if (rider.Explosiveness <= 0) rider.sprinting = false;
    if (rider.currentOrder == RoadOrder::attack && rider.Explosiveness < forAttack) {
        rider.orderedEffort = 0.9F;
        rider.incomingOrder = RoadOrder::pull;
        rider.ordersAllowed = rider.pullsOn = true;
    }
}

/// The share of his effort that a rider saves at his place behind others.
float shelter(int place, int slopeClass) {
    constexpr int ridersInFront = 6;
    const int percent = place == 1               ? 0
                        : place <= ridersInFront ? WearReduction[slopeClass]
                                                 : WearReductionGroup[slopeClass];
    return static_cast<float>(percent) / 100;
}

void drop(RoadRiderItem& rider, float ownSpeed) {
    rider.drop = true;
    rider.currentEffort = rider.maxEffort;
    rider.nextSpeed = ownSpeed * rider.maxEffort;
}

/// Makes his way through the group, the faster the more riders are before him.
void passOthers(RoadRiderItem& rider) {
    rider.nextSpeed *= (1.01F + static_cast<float>(rider.PosInGroup / 10) * 0.02F) * 1.03F;
}

/// A rider who is to pull but isn't in front yet goes there.
void moveUp(RoadRiderItem& rider, const RoadGroupItem& group, float ownSpeed, float needed) {
    rider.currentEffort = std::max(needed, rider.orderedEffort);
    if (!group.PullingGroup) rider.nextSpeed = std::max(rider.nextSpeed, ownSpeed * rider.orderedEffort);
    if (needed > 1) return;
    if (rider.PosInGroup > group.Pullers) {
        passOthers(rider);
    } else {
        rider.nextSpeed *= 1.01F;
    }
}

/// Rides at the group's pace, if that is what he can and may give.
void followGroup(RoadRiderItem& rider, const RoadGroupItem& group) {
    constexpr int mostPullers = 6;
    const float ownSpeed = rider.SpeedsMS[group.ZoneMult];
    const bool takesTurns = group.PullingGroup && rider.PosInGroup <= std::min(group.Pullers, mostPullers);
    const int place = group.PullingGroup ? std::max(rider.PosInGroup, 2) : rider.PosInGroup;
    const float saved = takesTurns ? group.PullerEffortReduction : shelter(place, group.ZoneMult);
    const float needed = group.BaseSpeed / ownSpeed - saved;

    constexpr float unnoticed = 0.001F;  // of effort
    const bool isTooFast = needed > rider.maxEffort + unnoticed;
    rider.overEffort = takesTurns && isTooFast && rider.maxEffort == 1;
    if (isTooFast && !rider.overEffort && (group.PullingGroup || group.Chasing || isPulling(rider))) {
        drop(rider, ownSpeed);
        return;
    }
    rider.currentEffort = needed;
    rider.nextSpeed = group.BaseSpeed + group.ExtraSpeed;
    if (isPulling(rider) && !takesTurns) moveUp(rider, group, ownSpeed, needed);
    if (rider.currentOrder == RoadOrder::exhausted && needed > exhaustedEffort + unnoticed) {
        rider.currentEffort = exhaustedEffort;
        rider.nextSpeed = ownSpeed * exhaustedEffort;
    }
}

void endAnswer(RoadRiderItem& rider) {
    rideOn(rider);
    forgetAttack(rider);
}

/// Who answers late has to reach the attacker first, and does, also if the attack is over meanwhile. Then he
/// goes along as long as both can.
void answer(RoadRiderItem& rider, float ownSpeed) {
    constexpr float forFollowing = 10;   // explosiveness
    constexpr int besides = 1, far = 4;  // waypoints
    const RoadRiderItem* attacker = rider.target;
    const int gap = attacker && isRacing(*attacker) ? attacker->road.waypoint - rider.road.waypoint : 0;
    const bool goesOn = attacker && attacker->currentOrder == RoadOrder::attack;
    if (gap <= besides && (!goesOn || rider.Explosiveness < forFollowing)) {
        endAnswer(rider);
        return;
    }
    const float fastest = ownSpeed * attackEffort;
    rider.nextOffset = attacker->nextOffset;
    if (gap > besides) {
        rider.nextSpeed = std::max(attacker->nextSpeed, fastest) * (gap > far ? 1.5F : 1.25F);
        rider.currentEffort = attackEffort;
    } else if (attacker->nextSpeed <= fastest) {
        rider.nextSpeed = std::max(attacker->road.speed, 1.F);
        rider.currentEffort = rider.nextSpeed / ownSpeed;
    } else {
        rider.nextSpeed = fastest;
        rider.currentEffort = attackEffort;
    }
}

/// At sprints and flat finishes sprinters are far ahead of the others, at the finish of a hilly stage those
/// who climb with punch. On climbs a sprint is worth little, unless a hilly or a cobbled stage ends there.
float sprintSpeed(const RoadField& race, const RoadRiderItem& rider, const RoadGroupItem& group) {
    const float ownSpeed = rider.SpeedsMS[group.ZoneMult];
    if (rider.Explosiveness <= 0) return ownSpeed;
    const bool isHillyFinish = race.stage.isHilly() && rider.lastKM;
    const float strength = (isHillyFinish ? rider.MountMult : rider.SprintMult) / 100;
    const bool isCobbledFinish = race.stage.isPAVOS() && rider.lastKM;
    if (PointType::climbOf(rider.sprintType) != 0 && !isHillyFinish && !isCobbledFinish) {
        constexpr float mostGained = 0.2F;  // m/s
        return ownSpeed + mostGained * strength;
    }
    // At the end of a flat stage nothing but the sprint counts, or strong cobbles riders would win.
    const float ownShare = race.stage.isFlat() && rider.lastKM ? 0 : 0.3F;
    return ownShare * ownSpeed + (attackEffort - ownShare) * classSpeed(strength, group.ZoneMult);
}

/// Orders that set a speed of their own.
void followOrders(const RoadField& race, RoadRiderItem& rider, const RoadGroupItem& group) {
    const float ownSpeed = rider.SpeedsMS[group.ZoneMult];
    if (rider.inSprintZone && isAttacking(rider)) {
        endAnswer(rider);
        rider.sprinting = true;
        rider.ordersAllowed = true;
    }
    if (rider.sprinting) {
        rider.currentEffort = attackEffort;
        rider.nextSpeed = std::max({rider.nextSpeed, ownSpeed, sprintSpeed(race, rider, group)});
    } else if (rider.currentOrder == RoadOrder::attack && rider.incomingOrder == RoadOrder::noOrderWaiting) {
        rider.currentEffort = rider.orderedEffort = attackEffort;
        rider.nextSpeed = ownSpeed * attackEffort;
    } else if (rider.currentOrder == RoadOrder::answerAttack) {
        answer(rider, ownSpeed);
    } else if (rider.currentOrder == RoadOrder::fallBack) {
        rider.orderedEffort = exhaustedEffort;
        if (group.Riders > 1) rider.nextSpeed = group.BaseSpeed * 0.9F;
        const bool isBehind = group.Group > race.MainGroupID + 1;
        if (isBehind && rider.inMainGroup) rideOn(rider);
    }
}

/// Whether he looks for a place in front before a hilly finish: only the best of those who fight for it, or
/// they would stand in each other's way.
bool isAmongBestClimbers(const RoadField& race, const RoadRiderItem& rider, const RoadGroupItem& group) {
    constexpr int most = 15;  // of a group
    return rider.forMountain && std::ranges::count_if(race.ridersOf(group), [&](const auto* other) {
                                    return other->forMountain && other->MountMult > rider.MountMult;
                                }) < most;
}

/// Whether he will sprint for the stage before another finish: a flat one, or any after cobbles.
bool isForSprint(const RoadField& race, const RoadRiderItem& rider) {
    const bool isSprinter = rider.Role == static_cast<int>(StageRole::sprinter);
    return (race.points.last().type == PointType::finish || race.stage.isPAVOS()) &&
           (rider.forPoints || isSprinter);
}

/// Before the finish, those who will sprint look for a place in front; in the hills they need longer for it.
bool wantsToFront(const RoadField& race, const RoadRiderItem& rider, const RoadGroupItem& group) {
    constexpr int frontPlaces = 5;
    const bool isHilly = race.stage.isHilly();
    const int fromFinish = isHilly ? 10'000 : 5000;  // m
    return race.length() - rider.lastVirtualPos <= fromFinish && rider.PosInGroup > frontPlaces &&
           !rider.drop && rider.currentOrder == RoadOrder::rideInGroup &&
           (isHilly ? isAmongBestClimbers(race, rider, group) : isForSprint(race, rider));
}

/// Closes the holes in a group: each ten riders may fill one waypoint's stretch of road.
void closeUp(RoadRiderItem& rider, const RoadGroupItem& group) {
    const int tooFar = group.currenWP - rider.road.waypoint - (rider.PosInGroup / 10 + 1);
    if (!rider.drop && tooFar > 0) rider.nextSpeed *= 1 + 0.03F * static_cast<float>(tooFar);
}

/// Keeps the gap to the head of the race as it was when the order was given.
void holdGap(RoadRiderItem& rider, const RoadGroupItem& group) {
    if (group.Group == 1) {
        rideOn(rider);
        return;
    }
    if (!rider.ActivePulling || !rider.kmChanged) return;
    const int gained = rider.TimeToMantain - group.TimeFromFirst;  // s
    const auto [size, sign] = gained > 0 ? std::pair(gained, -1.F) : std::pair(-gained, 1.F);
    const float change = size > 60 ? 0.03F : size > 30 ? 0.015F : size > 15 ? 0.01F : 0;
    rider.orderedEffort = std::clamp(rider.orderedEffort + sign * change, groupEffort, 1.F);
}

}  // namespace

void setEfforts(RoadField& race) {
    for (RoadRiderItem* rider : race.order) {
        if (!isRacing(*rider)) continue;
        const RoadGroupItem& group = race.groupOf(*rider);
        const float km = static_cast<float>(rider->lastVirtualPos - rider->prevVirtualPos) / 1000;
        rider->overEffort = rider->drop = false;
        spendCondition(*rider, km, rider->isPlayer ? race.stage.support.fatigueBonus() : 1, rider->sprinting);
        spendExplosiveness(*rider, km);
        followGroup(*rider, group);
        if (wantsToFront(race, *rider, group)) passOthers(*rider);
        followOrders(race, *rider, group);
        closeUp(*rider, group);
        if (rider->currentOrder == RoadOrder::holdGap) holdGap(*rider, group);
        if (rider->currentOrder == RoadOrder::exhausted && rider->currentEffort < 0.1F) {
            rider->currentEffort = exhaustedEffort;
            rider->nextSpeed = rider->SpeedsMS[group.ZoneMult] * exhaustedEffort;
        }
        rider->inMainGroup = group.MainGroup;
        rider->prevVirtualPos = rider->lastVirtualPos;
    }
}
