// How fast each group rides, and what it owes to those who pull.

#include "bunch.h"
#include "road_field.h"
#include "stamina.h"

#include <algorithm>

namespace {

/// Behind the main group, riders go as hard as their legs will last to the finish.
float lastingEffort(const RoadField& race, const RoadRiderItem& rider) {
    const float km = static_cast<float>(std::max(500, race.length() - rider.lastVirtualPos)) / 1000;
    const float effort =
        easyEffort + rider.Condition / km / (staminaPerKm(rider.Slope) * rider.Tirednessmult);
    return std::clamp(effort, exhaustedEffort, rider.maxEffort);
}

void findPullers(std::span<RoadRiderItem* const> riders, RoadGroupItem& group) {
    bool isFront = true;  // only riders behind each other take turns
    for (RoadRiderItem* rider : riders) {
        const bool sprintsAtHead = group.Group == 1 && rider->PosInGroup == 1 && rider->sprinting;
        isFront = isFront && isPulling(*rider) && !sprintsAtHead;
        rider->ActivePulling = isFront;
        if (!isFront) continue;
        ++group.Pullers;
        group.PullingAverageSpeed += rider->SpeedsMS[group.ZoneMult] * rider->orderedEffort;
    }
    group.PullingGroup = group.Pullers > 0;
    if (group.PullingGroup) group.PullingAverageSpeed /= static_cast<float>(group.Pullers);
}

/// The first rider who is neither attacking, falling back nor sprinting sets the pace.
void setPace(const RoadField& race, std::span<RoadRiderItem* const> riders, RoadGroupItem& group) {
    const bool isBehind = group.Group > race.MainGroupID + 1;
    for (const RoadRiderItem* rider : riders) {
        const bool isHead = rider->PosInGroup == 1;
        if (rider->currentOrder == RoadOrder::attack || rider->currentOrder == RoadOrder::fallBack ||
            rider->sprinting ||
            (isHead && (rider->ActivePulling || rider->currentOrder >= RoadOrder::exhausted))) {
            continue;
        }
        const bool isFree = isBehind && rider->currentOrder == RoadOrder::rideInGroup;
        group.BaseSpeed =
            rider->SpeedsMS[group.ZoneMult] * (isFree ? lastingEffort(race, *rider) : rider->orderedEffort);
        group.SpeedAssigned = true;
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

/// Groups that are far behind help each other to reach the finish in time.
float shareForCatchingUp(int gap) { return gap > 3600 ? 0.22F : gap > 1800 ? 0.15F : 0; }

}  // namespace

void setGroupSpeeds(RoadField& race) {
    for (RoadGroupItem& group : race.groups) {
        if (group.Finished) continue;
        const auto riders = race.ridersOf(group);
        findPullers(riders, group);
        setPace(race, riders, group);
        if (group.PullingGroup) takeTurns(group);
        if (group.Group > race.MainGroupID + 1) {
            group.ExtraSpeed += group.BaseSpeed * shareForCatchingUp(group.TimeFromFirst);
        }
    }
}
