#include "trial_stage.h"

#include "random.h"
#include "slope_skills.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int fullEffort = 1;  // as the role in a time trial

BikeShares trialBikeOf(const SelectedBike& bike) {
    const auto share = [](int quality, float usual) { return static_cast<float>(quality) / usual; };
    return {.mountain = share(bike.Montana, 100),
            .hills = share(bike.Contra, 100),
            .flat = share(bike.Llano, 95),
            .cobbles = share(bike.Llano, 100),
            .timeTrial = share(bike.Contra, 95)};
}

/// What a rider can do against the clock: half of it is the road, half the time trialist in him.
std::array<float, 7> multipliersOf(const StatItem& skills, const BikeShares& bike, float mechanic,
                                   float shape) {
    const SlopeSkills own{skills, bike};
    const std::array road = {own.steeplyDown(), own.down(), own.level(),
                             own.slightlyUp(),  own.up(),   own.steeplyUp()};
    std::array<float, 7> multipliers;
    for (size_t slope = 0; slope < road.size(); ++slope) {
        multipliers[slope] =
            (0.5F * skills.Contra * bike.timeTrial + 0.5F * road[slope] * mechanic) / 100 * shape;
    }
    // On the steepest climbs the day's shape counts twice.
    multipliers[6] = multipliers[5] * shape;
    return multipliers;
}

TrialRider starterOf(const RiderItem& rider, const StageMorning& morning) {
    TrialRider starter;
    starter.RiderCode = rider.RiderCode;
    starter.TeamCode = rider.TeamCode;
    starter.introduce(rider, morning);
    starter.Endurance = rider.Stats.Resistencia / 100;
    starter.Recovery = rider.Stats.Recuperacion / 100;
    return starter;
}

}  // namespace

float timeAt(const TrialRider& rider, float metres) {
    const float points = metres / 500;
    const size_t point = std::min(static_cast<size_t>(points), rider.splits.size() - 1);
    const size_t next = std::min(point + 1, rider.splits.size() - 1);
    return std::lerp(rider.splits[point], rider.splits[next], points - static_cast<float>(point));
}

TrialStage trialStage(const StageMorning& morning) {
    TrialStage stage{morning};
    const BikeShares ownBike = trialBikeOf(stage.support.bike);
    for (RiderItem& rider : stage.riderList) {
        const bool isPlayer = rider.TeamCode == stage.playerTeam;
        startDay(rider, isPlayer, stage.support);
        TrialRider starter = starterOf(rider, stage);
        starter.isPlayer = isPlayer;
        if (isPlayer) starter.fullEffort = stage.ordersOf(rider.RiderCode).Role == fullEffort;
        starter.Multipliers =
            multipliersOf(rider.Stats, isPlayer ? ownBike : BikeShares(),
                          isPlayer ? stage.support.mechanic : 1, shapeOf(rider.Status, stage.block));
        starter.Position = static_cast<float>(Random::source().real(0, 4));
        stage.riders.push_back(starter);
    }
    if (stage.stage == 1) {
        std::ranges::stable_sort(stage.riders, std::greater(), &TrialRider::Position);
    } else {
        std::ranges::stable_sort(stage.riders, std::greater(), &TrialRider::General);
    }
    return stage;
}
