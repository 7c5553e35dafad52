// What today's riders do, and what the player can tell them.

#include "road_field.h"
#include "road_orders.h"

#include <algorithm>

namespace {

constexpr std::array<std::pair<int, RoadDeed::Kind>, 6> byOrder = {{
    {RoadOrder::attack, RoadDeed::attacks},
    {RoadOrder::answerAttack, RoadDeed::answers},
    {RoadOrder::pull, RoadDeed::pulls},
    {RoadOrder::holdGap, RoadDeed::holdsGap},
    {RoadOrder::fallBack, RoadDeed::fallsBack},
    {RoadOrder::exhausted, RoadDeed::spent},
}};

/// Why a rider takes no orders at all; empty if he does.
QString lockOf(const RoadRiderItem& rider) {
    if (!isRacing(rider)) return "txtDeedFinished";
    if (rider.currentOrder == RoadOrder::exhausted) return "txtDeedSpent";
    return rider.ordersAllowed ? QString() : "txtNoOrdersNow";
}

}  // namespace

const RoadDeed& deedOf(const RoadRiderItem& rider) {
    if (!isRacing(rider)) return roadDeed(RoadDeed::finished);
    if (rider.sprinting) return roadDeed(RoadDeed::sprints);
    if (rider.targeting && !isAttacking(rider)) return roadDeed(RoadDeed::covers);
    const auto found = std::ranges::find(byOrder, rider.currentOrder, &std::pair<int, RoadDeed::Kind>::first);
    return roadDeed(found == byOrder.end() ? RoadDeed::rides : found->second);
}

QList<RoadOffer> offersTo(const RoadRiderItem& rider) {
    const QString deaf = lockOf(rider);
    const QString busy = !deaf.isEmpty() ? deaf : rider.targeting ? "txtCoversNow" : "";
    const auto busyOr = [&](bool isFree, const char* reason) {
        return !busy.isEmpty() ? busy : isFree ? QString() : QString(reason);
    };
    const auto isTold = [&](int order) { return rider.currentOrder == order; };

    QList<RoadOffer> offers = {
        {"Pull", "air", "txtPull", isTold(RoadOrder::pull), false, busy},
        {"PullAndMantain", "timer", "txtHoldGap", isTold(RoadOrder::holdGap), false,
         busyOr(rider.currentGroup > 1 || isTold(RoadOrder::holdGap), "txtAtHeadOfRace")},
    };
    if (rider.inSprintZone) {
        // In the last kilometre, this is the one order that a rider still takes.
        const bool hasChance = isRacing(rider) && !isTold(RoadOrder::exhausted) && !isAttacking(rider) &&
                               !rider.sprinting && (rider.ordersAllowed ? !rider.targeting : rider.lastKM);
        offers.append({"AttackOrder", "bolt", "txtSprint", rider.sprinting, hasChance,
                       hasChance ? QString() : busyOr(!rider.sprinting, "txtDeedSprints")});
    } else {
        offers.append({"AttackOrder", "local_fire_department", "txtAttack", isTold(RoadOrder::attack), false,
                       busyOr(rider.Condition > 0, "txtNoStaminaLeft")});
    }
    const QString noAnswer = busyOr(rider.ActionChance && !isAttacking(rider), "txtNobodyAttacks");
    offers.append({"TryFastAnswer", "redo", "txtAnswer", false, noAnswer.isEmpty(), noAnswer});
    offers.append({"FallBack", "south", "txtFallBack", isTold(RoadOrder::fallBack), false, busy});
    constexpr int domestique = 3, leadOut = 5;
    if (rider.Role == domestique && rider.roleTarget)
        offers.append({"CoverLeader", "shield", "txtCoverLeader", rider.targeting, false, deaf});
    if (rider.Role == leadOut && rider.roleTarget)
        offers.append({"CoverSprinter", "shield", "txtCoverSprinter", rider.targeting, false, deaf});
    return offers;
}
