// What the player can tell riders in the live race.

#include "road_field.h"
#include "road_orders.h"
#include "stage_plan.h"

#include <algorithm>

// The last text of an offer is the reason why it can't be taken now; an empty one means that it
// can.
QList<RoadOffer> offersTo(const RoadRiderItem& rider) {
    const QString deaf = attackLockOf(rider);
    const QString busy = !deaf.isEmpty() ? deaf : rider.targeting ? "txtCoversNow" : "";
    // What keeps him from all orders goes before the reason of the single order, so the player
    // reads the more general one.
    const auto busyOr = [&](bool isFree, const char* reason) {
        return !busy.isEmpty() ? busy : isFree ? QString() : QString(reason);
    };
    const auto isTold = [&](int order) { return rider.currentOrder == order && !rider.sprinting; };

    QList<RoadOffer> offers = {
        {"Pull", "air", "txtPull", isTold(RoadOrder::pull), false, busy},
        {"PullAndMantain", "timer", "txtHoldGap", isTold(RoadOrder::holdGap), false,
         busyOr(rider.currentGroup > 1 || isTold(RoadOrder::holdGap), "txtAtHeadOfRace")},
    };
    if (rider.inSprintZone) {
        const bool hasChance = canSprint(rider);
        offers.append({"AttackOrder", "bolt", "txtSprint", rider.sprinting, hasChance,
                       hasChance ? QString() : busyOr(!rider.sprinting, "txtDeedSprints")});
    } else {
        offers.append({"AttackOrder", "local_fire_department", "txtAttack", isTold(RoadOrder::attack), false,
                       busyOr(rider.Condition > 0, "txtNoStaminaLeft")});
    }
    // Three cases: nobody to answer, too little explosiveness, or an empty reason, which also
    // marks the offer as a chance. With an explosiveness of exactly 15 he can't answer.
    const bool isCalled = rider.ActionChance && !isAttacking(rider);
    const QString noAnswer = busyOr(isCalled && rider.Explosiveness > explosivenessToFollow,
                                    isCalled ? "txtNoExplosiveness" : "txtNobodyAttacks");
    offers.append({"TryFastAnswer", "redo", "txtAnswer", false, noAnswer.isEmpty(), noAnswer});
    offers.append({"FallBack", "south", "txtFallBack", isTold(RoadOrder::fallBack), false, busy});
    const auto role = static_cast<StageRole>(rider.Role);
    // Covering is held back only by deaf and not by busy: a rider who covers already must still be
    // able to take this order, because giving it again ends the covering.
    if (role == StageRole::domestique && rider.roleTarget)
        offers.append({"CoverLeader", "shield", "txtCoverLeader", rider.targeting, false, deaf});
    if (role == StageRole::launcher && rider.roleTarget)
        offers.append({"CoverSprinter", "shield", "txtCoverSprinter", rider.targeting, false, deaf});
    return offers;
}
