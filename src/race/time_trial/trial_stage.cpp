#include "trial_stage.h"

#include "random.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int fullEffort = 1;  // as the role in a time trial

/// What the bike makes of its rider's skills. Other teams' bikes change nothing.
struct TrialBike {
    float mountain = 1, flat = 1, cobbles = 1, handling = 1, timeTrial = 1;
};

TrialBike trialBikeOf(const SelectedBike& bike) {
    const auto share = [](int quality, float usual) { return static_cast<float>(quality) / usual; };
    return {.mountain = share(bike.Montana, 100),
            .flat = share(bike.Llano, 95),
            .cobbles = share(bike.Llano, 100),
            .handling = share(bike.Contra, 100),
            .timeTrial = share(bike.Contra, 95)};
}

/// What a rider can do against the clock: half of it is the road, half the time trialist in him.
std::array<float, 7> multipliersOf(const StatItem& skills, const TrialBike& bike, float mechanic,
                                   float shape) {
    const float mountain = skills.AltaMontana * bike.mountain;
    const float hills = skills.MediaMontana * bike.handling;
    const float flat = skills.Llano * bike.flat;
    const float descent = skills.Descenso * bike.handling;
    const float endurance = 0.1F * skills.Recuperacion + 0.1F * skills.Resistencia;
    const std::array road = {
        // by slope class, in percent
        30 + 0.6F * descent + 0.1F * skills.Explosividad,
        30 + 0.5F * descent + 0.2F * flat,
        20 + 0.5F * flat + 0.1F * skills.Paves * bike.cobbles + 0.2F * skills.Resistencia,
        20 + 0.5F * flat + 0.2F * mountain + 0.1F * skills.Resistencia,
        endurance + 0.2F * hills + 10 + 0.5F * mountain,
        endurance + 0.1F * hills + 10 + 0.6F * mountain,
    };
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
    const TrialBike ownBike = trialBikeOf(stage.support.bike);
    for (RiderItem& rider : stage.riderList) {
        const bool isPlayer = rider.TeamCode == stage.playerTeam;
        startDay(rider, isPlayer, stage.support);
        TrialRider starter = starterOf(rider, stage);
        starter.isPlayer = isPlayer;
        if (isPlayer) starter.fullEffort = stage.ordersOf(rider.RiderCode).Role == fullEffort;
        starter.Multipliers =
            multipliersOf(rider.Stats, isPlayer ? ownBike : TrialBike(),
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
