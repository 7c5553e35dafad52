#include "road_deeds.h"

#include "road_state.h"

#include <algorithm>
#include <array>
#include <cmath>

const RoadDeed& roadDeed(RoadDeed::Kind kind) {
    static constexpr RoadDeed deeds[] = {
        {RoadDeed::rides, "", "txtDeedRides"},
        {RoadDeed::arrives, "", "txtLastKm"},
        {RoadDeed::finished, "sports_score", "txtDeedFinished"},
        {RoadDeed::spent, "battery_alert", "txtDeedSpent"},
        {RoadDeed::attacks, "local_fire_department", "txtDeedAttacks"},
        {RoadDeed::answers, "redo", "txtDeedAnswers"},
        {RoadDeed::pulls, "air", "txtDeedPulls"},
        {RoadDeed::holdsGap, "timer", "txtDeedHolds"},
        {RoadDeed::fallsBack, "south", "txtDeedFallsBack"},
        {RoadDeed::covers, "shield", "txtDeedCovers"},
        {RoadDeed::sprints, "bolt", "txtDeedSprints"},
        {RoadDeed::echelons, "call_split", "txtEchelon"},
        {RoadDeed::escapes, "directions_run", "txtDeedEscapes"},
        {RoadDeed::leadsOut, "double_arrow", "txtDeedLeadsOut"},
    };
    return *std::ranges::find(deeds, kind, &RoadDeed::kind);
}

const RoadDeed& deedOf(const RoadRiderItem& rider) {
    static constexpr std::pair<int, RoadDeed::Kind> byOrder[] = {
        {RoadOrder::announceAttack, RoadDeed::attacks},
        {RoadOrder::attack, RoadDeed::attacks},
        {RoadOrder::answerAttack, RoadDeed::answers},
        {RoadOrder::willAnswer, RoadDeed::answers},
        {RoadOrder::pull, RoadDeed::pulls},
        {RoadOrder::echelon, RoadDeed::echelons},
        {RoadOrder::holdGap, RoadDeed::holdsGap},
        {RoadOrder::fallBack, RoadDeed::fallsBack},
        {RoadOrder::escapes, RoadDeed::escapes},
        {RoadOrder::escaping, RoadDeed::answers},
        {RoadOrder::exhausted, RoadDeed::spent},
    };
    if (rider.finishing) return roadDeed(RoadDeed::finished);
    if (rider.sprinting) return roadDeed(RoadDeed::sprints);
    if (!isRacing(rider)) return roadDeed(RoadDeed::arrives);
    if (rider.targeting && !isAttacking(rider)) return roadDeed(RoadDeed::covers);
    const auto* found =
        std::ranges::find(byOrder, rider.currentOrder, &std::pair<int, RoadDeed::Kind>::first);
    return roadDeed(found == std::end(byOrder) ? RoadDeed::rides : found->second);
}

QString lockOf(const RoadRiderItem& rider) {
    if (!isRacing(rider)) return deedOf(rider).word;
    if (rider.currentOrder == RoadOrder::exhausted) return "txtDeedSpent";
    return rider.ordersAllowed ? QString() : "txtNoOrdersNow";
}

QString attackLockOf(const RoadRiderItem& rider) {
    const QString lock = lockOf(rider);
    return lock.isEmpty() && isAttacking(rider) ? "txtNoOrdersNow" : lock;
}

int effortStep(float effort) {
    constexpr std::array steps = {70, 80, 90};
    const auto found = std::ranges::find(steps, static_cast<int>(std::lround(effort * 100)));
    return static_cast<int>(found - steps.begin());
}

#include "moc_road_deeds.cpp"
