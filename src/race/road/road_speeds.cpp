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

/// Whether the group's pace is his: not if he rides for himself, and at its head not if he takes turns or has
/// nothing left.
bool maySetPace(const RoadRiderItem& rider) {
    if (rider.currentOrder == RoadOrder::attack || rider.currentOrder == RoadOrder::fallBack ||
        rider.sprinting)
        return false;
    return rider.PosInGroup != 1 || (!rider.ActivePulling && rider.currentOrder < RoadOrder::exhausted);
}

/// The first rider who may sets the pace. On a steep climb it is the fastest of the first few: nobody waits
/// there for a sprinter who happens to be in front.
void setPace(const RoadField& race, std::span<RoadRiderItem* const> riders, RoadGroupItem& group) {
    constexpr int steep = 5;  // slope class
    constexpr int firstFew = 5;
    int left = group.ZoneMult >= steep ? firstFew : 1;
    for (const RoadRiderItem* rider : riders) {
        if (!maySetPace(*rider)) continue;
        const float pace = rider->SpeedsMS[group.ZoneMult] * paceOf(race, *rider, group);
        group.BaseSpeed = std::max(group.BaseSpeed, pace);
        if (--left == 0) return;
    }
    if (group.BaseSpeed > 0) return;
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
/// time.
float catchingUp(const RoadField& race, const RoadGroupItem& group) {
    const bool isBreakaway = group.Group == 1 && !group.MainGroup;
    if (isBreakaway) return 0;
    constexpr int farBehind = 1200;  // s
    constexpr int climbing = 3;      // slope classes from there on
    const float share = group.TimeFromFirst <= farBehind ? chaseShare(group.TimeFromFirst, group.ZoneMult)
                        : group.ZoneMult >= climbing     ? 0.4F
                                                         : 0.2F;
    return group.MainGroup && !race.stage.isFlat() ? share : 2 * share;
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
