// How fast each group rides, and what it owes to those who pull.

#include "bunch.h"
#include "chase.h"
#include "road_field.h"
#include "stamina.h"

#include <algorithm>

namespace {

/// The effort of a rider who sets the pace. Those who chase ride as hard as their legs will last to the
/// finish; the player's riders pull as he tells them, but who has lost his leader wants to get back.
float paceOf(const RoadField& race, const RoadRiderItem& rider, const RoadGroupItem& group) {
    if (!group.Chasing || rider.currentOrder >= RoadOrder::exhausted) return rider.orderedEffort;
    const float km = static_cast<float>(std::max(500, race.length() - rider.lastVirtualPos)) / 1000;
    const float lasting =
        easyEffort + rider.Condition / km / (staminaPerKm(rider.Slope) * rider.Tirednessmult);
    const float effort = std::clamp(lasting, exhaustedEffort, rider.maxEffort);
    if (!isPulling(rider)) return effort;
    return rider.isPlayer && !rider.targeting ? rider.orderedEffort : std::max(rider.orderedEffort, effort);
}

/// A group is pulled if its first rider pulls; others take turns with him behind a rider who does.
void findPullers(const RoadField& race, std::span<RoadRiderItem* const> riders, RoadGroupItem& group) {
    const bool sprintsAtHead = group.Group == 1 && riders.front()->sprinting;
    group.PullingGroup = isPulling(*riders.front()) && !sprintsAtHead;
    const RoadRiderItem* ahead = riders.front();
    for (RoadRiderItem* rider : riders) {
        rider->ActivePulling = group.PullingGroup && isPulling(*rider) && isPulling(*ahead);
        ahead = rider;
        if (!rider->ActivePulling) continue;
        ++group.Pullers;
        group.PullingAverageSpeed += rider->SpeedsMS[group.ZoneMult] * paceOf(race, *rider, group);
    }
    if (group.PullingGroup) group.PullingAverageSpeed /= static_cast<float>(group.Pullers);
}

/// The first rider who is neither attacking, falling back nor sprinting sets the pace.
void setPace(const RoadField& race, std::span<RoadRiderItem* const> riders, RoadGroupItem& group) {
    for (const RoadRiderItem* rider : riders) {
        const bool isHead = rider->PosInGroup == 1;
        if (rider->currentOrder == RoadOrder::attack || rider->currentOrder == RoadOrder::fallBack ||
            rider->sprinting ||
            (isHead && (rider->ActivePulling || rider->currentOrder >= RoadOrder::exhausted))) {
            continue;
        }
        group.BaseSpeed = rider->SpeedsMS[group.ZoneMult] * paceOf(race, *rider, group);
        return;
    }
    const RoadRiderItem& last = *riders.back();
    group.BaseSpeed = last.SpeedsMS[group.ZoneMult] * std::clamp(last.orderedEffort, exhaustedEffort, 1.F);
}

/// What each of the pullers saves by taking turns, as a share of his effort.
float relaySaving(int pullers, int slopeClass) {
    const int shelter = WearReduction[slopeClass];
    const int percent = pullers < 2    ? 0
                        : pullers == 2 ? shelter / 2
                        : pullers <= 6 ? (shelter * pullers - 1) / pullers
                                       : shelter * 5 / 6;
    return static_cast<float>(percent) / 100;
}

void takeTurns(RoadGroupItem& group) {
    const auto& bonus = group.Pullers <= 2 ? BonusRelayPair : BonusRelayGroup;
    group.PullerEffortReduction = relaySaving(group.Pullers, group.ZoneMult);
    group.ExtraSpeed = group.BaseSpeed * static_cast<float>(bonus[group.ZoneMult]) / 100;
    group.BaseSpeed = group.PullingAverageSpeed;
}

/// What a chasing group gains on the others, as a share of its speed. The main group gains it twice on the
/// flat, where many take turns, and riders whom it has dropped do everywhere; they are to reach the finish in
/// time. A breakaway at the head has nobody to catch.
float catchingUp(const RoadField& race, const RoadGroupItem& group) {
    constexpr int farBehind = 1201;  // s
    const float part = group.MainGroup ? (race.stage.isFlat() ? 2 : 1) : group.Group == 1 ? 0 : 2;
    if (group.TimeFromFirst < farBehind) return part * chaseShare(group.TimeFromFirst, group.ZoneMult);
    constexpr int climbing = 3;  // slope classes from there on
    return part * (group.ZoneMult >= climbing ? 0.4F : 0.2F);
}

}  // namespace

void setGroupSpeeds(RoadField& race) {
    for (RoadGroupItem& group : race.groups) {
        if (group.Finished) continue;
        const auto riders = race.ridersOf(group);
        findPullers(race, riders, group);
        setPace(race, riders, group);
        if (group.PullingGroup) takeTurns(group);
        if (group.Chasing) group.ExtraSpeed += group.BaseSpeed * catchingUp(race, group);
    }
}
