/*
 * Checks whether a rider may be told something and writes the order into his fields. Attacking,
 * answering, holding a gap and falling back wait in incomingOrder until takeOrders makes them
 * current for the whole field; a new pull starts at once, and sprinting and covering are flags
 * beside the current order. ordersAllowed is the common lock: an attack order or exhaustion closes
 * it, and the order functions then refuse through listens, apart from sprints and answers, which
 * have conditions of their own.
 */
#include "road_orders.h"

#include "road_field.h"

#include <algorithm>

namespace {

constexpr std::array sliderEfforts = {0.7F, 0.8F, 0.9F, 1.F};

/// The most that a rider may give stays a step above what he is told.
float stepAbove(int step) { return sliderEfforts[std::clamp(step + 1, 1, 3)]; }

/// What the slider for the greatest effort shows.
float shownMaximum(const RoadRiderItem& rider) {
    // Comparing floats exactly works because the sliders copy their values from this table. Any
    // other maximum, such as 0.85, is shown as 1.
    const bool isStep = std::ranges::find(sliderEfforts, rider.maxEffort) != sliderEfforts.end();
    return isStep ? rider.maxEffort : 1;
}

// A rider who covers somebody still listens, which is what lets CoverTeamMate end it; the other
// orders ask isFree.
bool listens(const RoadRiderItem& rider) {
    return rider.ordersAllowed && rider.currentOrder < RoadOrder::exhausted && !isAttacking(rider);
}
/// Who guards a team mate does nothing else.
bool isFree(const RoadRiderItem& rider) { return listens(rider) && !rider.targeting; }

void rideAtEnd(RoadRiderItem& rider) {
    rider.ordersAllowed = false;
    rider.orderedEffort = rider.maxEffort = exhaustedEffort;
    rider.sprinting = rider.targeting = false;
}

/// The attack that he has noticed goes on, and he hasn't thought about it for too long.
bool canStillAnswer(const RoadField& race, const RoadRiderItem& rider) {
    const auto attacker = std::ranges::find(race.stage.riders, rider.ChanceID, &RoadRiderItem::riderID);
    return race.time < rider.chanceUntil && attacker->currentOrder == RoadOrder::attack;
}

void takeOrder(const RoadField& race, RoadRiderItem& rider) {
    // A negative value means that nothing waits. An order equal to the current one is dropped, so
    // an attack isn't announced twice.
    if (rider.incomingOrder >= 0 && rider.incomingOrder != rider.currentOrder) {
        rider.currentOrder = rider.incomingOrder;
        rider.pullsOn = rider.pullsOn && rider.currentOrder == RoadOrder::pull;
        if (rider.currentOrder == RoadOrder::attack) {
            rider.attackOf = &rider;
            race.tell(RoadMessage::attack, rider);
        }
        // The attacker was stored as target by TryFastAnswer, so both riders now point to the one
        // who began.
        if (rider.currentOrder == RoadOrder::answerAttack) rider.attackOf = rider.target;
    }
    rider.incomingOrder = RoadOrder::noOrderWaiting;
    if (rider.currentOrder == RoadOrder::exhausted || rider.Condition == 0) rideAtEnd(rider);
}

}  // namespace

void takeOrders(RoadField& race) {
    for (RoadRiderItem* rider : race.order) {
        if (!isRacing(*rider)) continue;
        rider->TotalTime = race.time;
        rider->kmChanged = rider->prevVirtualPos / 500 < rider->lastVirtualPos / 500;
        takeOrder(race, *rider);
    }
    // This needs a second pass: an attacker may stand later in the order than the rider who
    // noticed him, and his order is certain only after everybody has taken theirs.
    for (RoadRiderItem* rider : race.order) {
        if (rider->ActionChance && !canStillAnswer(race, *rider)) forgetAttack(*rider);
    }
}

bool canSprint(const RoadRiderItem& rider) {
    // Nearing the finish clears ordersAllowed and sets lastKM, so the closed lock is overlooked
    // there but nowhere else.
    return rider.inSprintZone && isRacing(rider) && rider.currentOrder != RoadOrder::exhausted &&
           !isAttacking(rider) && !rider.sprinting && (rider.ordersAllowed ? !rider.targeting : rider.lastKM);
}

bool AttackOrder(RoadRiderItem& rider) {
    // ordersAllowed isn't asked in a sprint zone, since it is already closed before the finish.
    if (rider.inSprintZone) {
        if (rider.currentOrder >= RoadOrder::exhausted) return false;
        rider.sprinting = true;
        return true;
    }
    if (!isFree(rider) || rider.Condition <= 0) return false;
    // Closed at once, so that no other order can replace the attack before the next takeOrders.
    // Only an answer can, and it opens the lock again.
    rider.ordersAllowed = false;
    rider.incomingOrder = RoadOrder::attack;
    return true;
}

bool TryFastAnswer(RoadRace& race, RoadRiderItem& rider) {
    if (!race.canAnswer(rider) || isAttacking(rider)) return false;
    RoadRiderItem* attacker = race.rider(rider.ChanceID);
    if (!attacker || attacker->currentOrder != RoadOrder::attack) return false;
    rider.target = attacker;
    if (rider.incomingOrder == RoadOrder::attack) rider.ordersAllowed = true;  // he hasn't set off yet
    rider.incomingOrder = RoadOrder::answerAttack;
    return true;
}

bool PullOrder(RoadRiderItem& rider) {
    if (!isFree(rider)) return false;
    if (rider.currentOrder == RoadOrder::pull) {
        rideOn(rider);
        return true;
    }
    rider.currentOrder = RoadOrder::pull;
    // Pulling is current already; an older waiting order would end it at the next takeOrders.
    rider.incomingOrder = RoadOrder::noOrderWaiting;
    rider.pullsOn = false;
    rider.orderedEffort = sliderEfforts[0];
    // The maximum is raised to at least 0.8, a step above the effort; a shown 0.9 stays.
    rider.maxEffort = std::max(shownMaximum(rider), sliderEfforts[1]);
    return true;
}

bool PullAndMantainOrder(const RoadRace& race, RoadRiderItem& rider) {
    if (!isFree(rider)) return false;
    if (rider.currentOrder == RoadOrder::holdGap) {
        rider.TimeToMantain = 0;
        rideOn(rider);
        return true;
    }
    if (rider.currentGroup < 2) return false;
    // Keeps the gap of this moment as the one to hold. Groups count from 1, so group 2 is at index
    // 1.
    rider.TimeToMantain = race.groups()[rider.currentGroup - 1].TimeFromFirst;
    rider.incomingOrder = RoadOrder::holdGap;
    rider.orderedEffort = 0.85F;
    return true;
}

bool FallBack(RoadRiderItem& rider) {
    if (!isFree(rider)) return false;
    if (rider.currentOrder == RoadOrder::fallBack) {
        rideOn(rider);
        return true;
    }
    rider.incomingOrder = RoadOrder::fallBack;
    rider.orderedEffort = 0.6F;
    return true;
}

bool CoverTeamMate(RoadRiderItem& rider) {
    if (!listens(rider)) return false;
    rider.targeting = !rider.targeting;
    rideOn(rider);
    rider.maxEffort = 1;
    return true;
}

void ChangeSliderEffort(RoadRiderItem& rider, int step) {
    if (!isFree(rider)) return;
    rider.pullsOn = false;  // now he has been told
    rider.orderedEffort = sliderEfforts[std::clamp(step, 0, 3)];
    // A step of 1 orders 0.8 and lifts a maximum of 0.7 to 0.9; a higher maximum is never lowered
    // here.
    rider.maxEffort = std::max(shownMaximum(rider), stepAbove(step));
}

void ChangeMaxEffort(RoadRiderItem& rider, int step) {
    if (!isFree(rider) || step < 0 || step > 3) return;
    rider.maxEffort = sliderEfforts[step];
    if (rider.currentOrder != RoadOrder::pull) return;
    // The lowest maximum leaves no room for pulling, so he goes back into the group. Otherwise the
    // effort is cut to fit: from 0.9 to 0.8 at step 1.
    if (step == 0) {
        rider.incomingOrder = RoadOrder::rideInGroup;
    } else {
        rider.orderedEffort = std::min(rider.orderedEffort, rider.maxEffort);
    }
}

bool isStrategyLocked(const RoadRiderItem& rider) { return !listens(rider); }
