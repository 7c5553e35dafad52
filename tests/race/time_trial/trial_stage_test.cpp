#include "trial_stage.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

constexpr int club = 1, rivals = 2;

/// Three riders who are all alike, before the second stage of a race.
StageMorning morningOfTrial() {
    StageMorning morning;
    morning.stage = 2;
    morning.type = StageType::timeTrial;
    morning.playerTeam = club;
    morning.support.bike = {.Code = 3, .Montana = 100, .Llano = 95, .Contra = 95, .Paves = 85, .Sprint = 85};
    for (const int code : {11, 12, 13}) {
        RiderItem rider;
        rider.RiderCode = code;
        rider.TeamCode = code == 13 ? rivals : club;
        rider.Stats.Contra = rider.Stats.Llano = 70;
        morning.riderList.append(rider);
    }
    return morning;
}

TEST(TrialStages, TheRacesLeaderStartsLast) {
    StageMorning morning = morningOfTrial();
    for (const int code : {12, 13, 11})
        morning.globalClas.append(
            {.riderCode = code, .pos = static_cast<int>(morning.globalClas.size()) + 1});
    std::vector<int> starts;
    for (const TrialRider& rider : trialStage(morning).riders) starts.push_back(rider.RiderCode);
    EXPECT_EQ(starts, (std::vector{11, 13, 12}));
}

TEST(TrialStages, TheClubsBikeHelpsItsOwnRidersAlone) {
    const auto level = [](int team, int timeTrialBike) {
        SeededRandom same(3);
        const RandomScope scope(same);
        StageMorning morning = morningOfTrial();
        morning.support.bike.Contra = timeTrialBike;
        const TrialStage stage = trialStage(morning);
        return std::ranges::find(stage.riders, team, &TrialRider::TeamCode)->Multipliers[2];
    };
    EXPECT_GT(level(club, 105), level(club, 95));
    EXPECT_EQ(level(rivals, 105), level(rivals, 95));
}

}  // namespace
