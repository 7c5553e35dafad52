#include "trial_stage.h"
#include "quick_stage.h"
#include "random.h"
#include "skills.h"
#include "trial_race.h"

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

/// The places of the club's riders in a result, added up.
int placesOf(const FinishedStage& result) {
    int places = 0;
    for (int place = 0; place < result.finishers.size(); ++place)
        if (result.finishers[place].teamCode == club) places += place + 1;
    return places;
}

/// Computer teams give their riders roles for the road; against the clock these are no orders to go easy.
TEST(TrialStages, WhoHasATrialSimulatedComesInWhereHisRidersWouldHaveRidden) {
    constexpr int flatOut = 1, helper = 3, ridersOfClub = 8, starters = 128;
    SeededRandom chance(3);
    const RandomScope scope(chance);
    StageMorning morning = morningOfTrial();
    for (int point = 0; point <= 50; ++point)
        morning.stageData.append(RaceItem{.Km = static_cast<float>(point) / 2});
    morning.stageBasic.Length = 25;
    morning.riderList.clear();
    for (int code = 1; code <= starters; ++code) {
        RiderItem rider;
        rider.RiderCode = code;
        rider.TeamCode = code % (starters / ridersOfClub) == 0 ? club : rivals;
        for (const Skill& skill : skills) rider.Stats.*skill.value = 70 + static_cast<float>(code) / 5;
        rider.Status.Condition = rider.Status.Morale = 100;
        rider.Status.FormArray.fill(90);
        morning.riderList.append(rider);
        morning.strategy.append({.RiderCode = code, .Role = rider.TeamCode == club ? flatOut : helper});
    }
    const QuickStage quick = quickStage(morning);
    TrialRace ridden(trialStage(morning));
    ridden.rideRest();
    EXPECT_NEAR(placesOf(resultOf(quick, rideTimeTrial(quick))), placesOf(ridden.result()), 8 * ridersOfClub);
}

}  // namespace
