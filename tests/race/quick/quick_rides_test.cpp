/*
 * Checks the quick calculation of a stage: points, times, the condition it costs and what bike and
 * bonus add. Most tests take plainQuickStage(), where the riders are all alike, change the one
 * thing they are about and ride it with rideRoadStage() or rideTimeTrial(), or ask resultOf() for
 * the condition left. Chance comes from a seeded generator that a RandomScope puts in force, and
 * tests that compare two rides seed their own, so that both draw the same numbers.
 */
#include "point_type.h"
#include "quick_stage.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

/// 20 km of flat road, on which riders who are all alike stand at the start.
QuickStage plainQuickStage(int type) {
    QuickStage stage;
    stage.fullRace = {.RaceCode = 1, .Stages = 1};
    stage.stage = 1;
    stage.type = type;
    stage.stageBasic.Length = 20;
    // The loop includes 40, so 41 points half a kilometre apart cover 0 to 20 km.
    for (int point = 0; point <= 40; ++point)
        stage.stageData.append(RaceItem{.Km = static_cast<float>(point) / 2});
    stage.specialPoints = {{.Km = 0, .Type = PointType::start}, {.Km = 20, .Type = PointType::finish}};
    for (int number = 1; number <= 20; ++number) {
        RaceRiderItem rider{
            .RiderCode = number, .TT = 0.8F, .MountMult = 80, .SprintMult = 80, .Condition = 100};
        rider.Multipliers.fill(0.8F);
        stage.raceRiders.append(rider);
    }
    return stage;
}

class QuickRides : public testing::Test {
protected:
    // Must stand before scope, which is built from it: members are created in this order and
    // destroyed in the reverse one.
    SeededRandom chance{7};
    RandomScope scope{chance};
};

TEST_F(QuickRides, ASummitFinishCountsForPointsAndMountain) {
    QuickStage stage = plainQuickStage(StageType::highMountains);
    stage.specialPoints.last().Type = PointType::atSummit + PointType::firstCategory;
    const QList<RaceRiderItem> finished = rideRoadStage(stage);
    EXPECT_EQ(finished[0].Points, 30);
    EXPECT_EQ(finished[0].MountainPoints, 10);
    EXPECT_EQ(finished[1].MountainPoints, 8);
    EXPECT_EQ(finished[6].MountainPoints, 0) << "a climb of the first category has points for six";
}

TEST_F(QuickRides, AgainstTheClockWhoGivesAllIsFaster) {
    QuickStage stage = plainQuickStage(StageType::timeTrial);
    constexpr int fullEffort = 1;
    for (RaceRiderItem& rider : stage.raceRiders) {
        rider.isPlayer = true;
        // In a time trial Role carries the effort. Riders 11 to 20 stand last in the list and yet
        // have to fill places 0 to 9.
        rider.Role = rider.RiderCode > 10 ? fullEffort : 0;
    }
    const QList<RaceRiderItem> finished = rideTimeTrial(stage);
    for (int place = 0; place < 20; ++place)
        EXPECT_EQ(finished[place].Role == fullEffort, place < 10) << place;
}

TEST_F(QuickRides, EachKilometreCostsThePlayersRidersCondition) {
    const auto conditionAfter = [](float km) {
        // The same seed for both lengths leaves the distance as the only difference: 150 km more
        // at a fifth each make 30.
        SeededRandom same(3);
        const RandomScope scope(same);
        QuickStage stage = plainQuickStage(StageType::flat);
        stage.stageBasic.Length = km;
        stage.raceRiders.front().isPlayer = true;
        return resultOf(stage, stage.raceRiders).finishers.front().condition;
    };
    EXPECT_EQ(conditionAfter(50) - conditionAfter(200), 30) << "a fifth for each";
}

TEST_F(QuickRides, ATimeTrialRiddenFlatOutCostsAQuarterMore) {
    const auto cost = [](int role) {
        double cost = 0;
        SeededRandom same(3);
        const RandomScope scope(same);
        // The generator is seeded once for each role and not for each ride, so 200 rides go on
        // through one series and even out chance. The two sums must then stand at 1.24 to 1.26.
        for (int ride = 0; ride < 200; ++ride) {
            QuickStage stage = plainQuickStage(StageType::timeTrial);
            stage.raceRiders.front().isPlayer = true;
            stage.raceRiders.front().Role = role;
            cost += 100 - resultOf(stage, stage.raceRiders).finishers.front().condition;
        }
        return cost;
    };
    EXPECT_NEAR(cost(1) / cost(0), 1.25, 0.01);
}

TEST_F(QuickRides, ClimbersWinClimbsAndSprintersSprints) {
    QuickStage stage = plainQuickStage(StageType::flat);
    // Inserted at 1 and 2, the points stay sorted by kilometre between start and finish.
    stage.specialPoints.insert(1, {.Km = 5, .Type = PointType::sprint});
    stage.specialPoints.insert(2, {.Km = 9, .Type = PointType::firstCategory});
    RaceRiderItem& sprinter = stage.raceRiders[4];
    RaceRiderItem& climber = stage.raceRiders[9];
    sprinter.isPlayer = climber.isPlayer = true;
    sprinter.SprintMult = climber.MountMult = 99;
    const int best = climber.RiderCode;
    const QList<RaceRiderItem> finished = rideRoadStage(stage);
    EXPECT_EQ(std::ranges::find(finished, best, &RaceRiderItem::RiderCode)->MountainPoints, 10);
    // Sprinter and climber both belong to the player, so counting the climb as well would give 2.
    EXPECT_EQ(stage.sprintsWon, 1) << "a climb is no sprint";
}

TEST_F(QuickRides, InHighMountainsFewStayInFront) {
    for (int ride = 0; ride < 40; ++ride) {
        QuickStage stage = plainQuickStage(StageType::highMountains);
        while (stage.raceRiders.size() < 160) stage.raceRiders.append(stage.raceRiders.mid(0, 20));
        const QList<RaceRiderItem> finished = rideRoadStage(stage);
        // The first twenty riders are copied until there are 160, and of these at most 7 may share
        // the winner's time.
        EXPECT_LE(std::ranges::count(finished, finished.first().TotalTime, &RaceRiderItem::TotalTime), 7);
    }
}

TEST_F(QuickRides, TheClubsBikeAndBonusHelpItsOwnRiders) {
    constexpr int club = 1, rivals = 2, forSprints = 6;
    const SelectedBike plain = {
        .Code = 1, .Montana = 95, .Llano = 95, .Contra = 95, .Paves = 95, .Sprint = 95};
    const auto sprintOf = [](int team, const SelectedBike& bike, int bonus) {
        SeededRandom same(3);
        const RandomScope scope(same);
        StageMorning morning;
        morning.playerTeam = club;
        morning.support = {.bike = bike, .bonuses = {bonus, 0}};
        RiderItem rider;
        rider.TeamCode = team;
        rider.Stats.Sprint = 70;
        morning.riderList = {rider};
        return quickStage(morning).raceRiders.first().SprintMult;
    };
    SelectedBike fast = plain;
    fast.Sprint += 5;
    EXPECT_GT(sprintOf(club, fast, 0), sprintOf(club, plain, 0));
    EXPECT_GT(sprintOf(club, plain, forSprints), sprintOf(club, plain, 0));
    // The rival gets the faster bike and the bonus at once, and as the seed is the same, even a
    // small effect of either would break the equality.
    EXPECT_EQ(sprintOf(rivals, fast, forSprints), sprintOf(rivals, plain, 0));
}

}  // namespace
