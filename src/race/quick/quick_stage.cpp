/*
 * Prepares the field for a quickly simulated stage and turns the finished ride into a result.
 * Before the ride, bonuses, morale and form are settled for each rider, and his abilities are
 * worked out from them. The ride then adds times and points, and the result reads these in
 * finishing order. Bonuses, bike, mechanic and the loss of condition concern the player's team;
 * other teams ride with default values and some chance.
 */
#include "quick_stage.h"

#include "numbers.h"
#include "random.h"
#include "slope_skills.h"
#include "stage_bonus.h"

#include <algorithm>

namespace {

BikeShares sharesOf(const SelectedBike& bike, bool isTimeTrial) {
    // A quality equal to the usual one gives 1; a 76 against 95 gives 0.8. In time trials 90 is
    // enough for a full sprint share.
    const auto share = [](int quality, float usual) { return static_cast<float>(quality) / usual; };
    const float mountain = share(bike.Montana, 95);
    return {.mountain = mountain,
            .hills = mountain,
            .flat = share(bike.Llano, 95),
            .cobbles = share(bike.Paves, 95),
            .sprint = share(bike.Sprint, isTimeTrial ? 90 : 95),
            .timeTrial = share(bike.Contra, 95)};
}

/// Fills in what a rider can do today.
void setAbilities(RaceRiderItem& rider, const StatItem& skills, const BikeShares& bike, float mechanic,
                  float shape) {
    const SlopeSkills own{skills, bike};
    // Condition moves this by a tenth at most: 100 gives a factor of 1, 50 gives 0.95 and 0 gives
    // 0.9.
    const float today = mechanic * shape * (rider.Condition / 1000 + 0.9F);
    rider.Multipliers = {
        30.000002F + 0.6F * own.descent + 0.1F * skills.Explosividad,
        30.000002F + 0.5F * own.descent + 0.2F * own.flat,
        10 + 0.5F * own.flat + 0.1F * skills.Paves * bike.cobbles + 0.2F * skills.Resistencia + 10,
        10 + 0.5F * own.flat + 0.2F * own.mountain + 0.1F * skills.Resistencia + 10,
        own.up(),
        own.steeplyUp(),
    };
    for (float& ability : rider.Multipliers) ability = ability / 100 * today;
    // On the steepest climbs the day's shape counts twice.
    rider.Multipliers[6] = rider.Multipliers[5] * shape * (rider.Condition / 1000 + 0.9F);

    // This and `SprintMult` stay on a scale of 100, unlike the abilities above, and leave out
    // condition.
    rider.MountMult =
        (0.2F * own.mountain + 0.3F * own.hills + 0.2F * own.sprint + 0.3F * skills.Explosividad) * mechanic *
        shape;
    rider.SprintMult = (0.8F * own.sprint + 0.1F * own.flat + 0.1F * skills.Explosividad) * mechanic * shape;
    rider.Pavos = skills.Paves / 100 * bike.cobbles;
    rider.TT = skills.Contra / 100 * bike.timeTrial * mechanic;
}

/// What a time trial costs a rider, against one who rides it easily.
float costOfEffort(const RaceRiderItem& rider) {
    constexpr float restful = 0.5F;  // from this effort on it costs condition
    // An effort of 0.9 costs the full amount, 0.7 half of it. Below 0.5 the result is negative, so
    // an easy ride gives condition back.
    return (trialEffort(rider) - restful) / (0.9F - restful);
}

}  // namespace

QuickStage quickStage(const StageMorning& morning) {
    Random& random = Random::source();
    QuickStage quick{morning};
    const TeamSupport& support = quick.support;
    const BikeShares ownBike = sharesOf(support.bike, quick.isTimeTrial());

    for (RiderItem& rider : quick.riderList) {
        const bool isPlayer = rider.TeamCode == quick.playerTeam;
        StatusItem& status = rider.Status;
        if (isPlayer) {
            // Bonuses change the rider himself, so they must be applied before his abilities are
            // worked out. They may push morale over 100, hence the limit after them.
            for (const int bonus : support.bonuses) applyBonus(bonus, rider);
            status.Morale = std::min(100.0F, status.Morale);
        } else {
            status.Morale = static_cast<float>(random.real(95, 102));
            // `status` refers to the rider in the stage's own list, so the form drawn here is what
            // his shape is read from below.
            if (quick.isTimeTrial()) status.FormArray[quick.block] = random.below(80, 100);
        }
        RaceRiderItem starter{.RiderCode = rider.RiderCode,
                              .TeamCode = rider.TeamCode,
                              .Spec = rider.Spec,
                              .Role = quick.ordersOf(rider.RiderCode).Role,
                              .isPlayer = isPlayer,
                              .Condition = status.Condition,
                              .Position = static_cast<float>(random.real(0, 4))};
        setAbilities(starter, rider.Stats, isPlayer ? ownBike : BikeShares(), isPlayer ? support.mechanic : 1,
                     shapeOf(status, quick.block));
        quick.raceRiders.append(starter);
    }
    // Whoever starts furthest forward comes first.
    std::stable_sort(quick.raceRiders.begin(), quick.raceRiders.end(),
                     [](const auto& first, const auto& second) { return first.Position > second.Position; });
    return quick;
}

FinishedStage resultOf(const QuickStage& stage, const QList<RaceRiderItem>& finishedRiders) {
    constexpr std::array costs = {0.25F, 0.3F, 0.2F, 0.2F, 0.3F};  // of a kilometre, by the stage's type
    // Types count from 1, the array from 0. On a road stage of type 2, 150 km cost 0.3 * 150 = 45,
    // and a rider among the first thirty loses another 13 to 20.
    const float perKm = costs[stage.type - 1] * (stage.isTimeTrial() ? stage.support.fatigueBonus() : 1);

    FinishedStage result{
        .raceCode = stage.fullRace.RaceCode, .stage = stage.stage, .sprintsWon = stage.sprintsWon};
    int place = 0;
    for (const RaceRiderItem& rider : finishedRiders) {
        const std::pair<double, double> effort = place < 30   ? std::pair(13.0, 20.0)
                                                 : place < 60 ? std::pair(7.0, 13.0)
                                                              : std::pair(5.0, 9.0);
        ++place;
        StageFinisher finisher{.riderCode = rider.RiderCode,
                               .teamCode = rider.TeamCode,
                               .seconds = rider.TotalTime,
                               .mountainPoints = rider.MountainPoints,
                               .points = rider.Points};
        // The condition of other teams' riders isn't worked out; their finishers keep the default.
        if (rider.isPlayer) {
            const auto fight = static_cast<float>(Random::source().real(effort.first, effort.second));
            const float cost =
                (perKm * stage.stageBasic.Length + fight) * (stage.isTimeTrial() ? costOfEffort(rider) : 1);
            // Both limits matter: a hard stage can cost more than he has left, and an easy time
            // trial can lift him past 100.
            const float left = std::clamp(rider.Condition - cost, 0.0F, 100.0F);
            finisher.condition = static_cast<float>(Numbers::roundHalfEven(left));
        }
        result.finishers.append(finisher);
    }
    return result;
}
