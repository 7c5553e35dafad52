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
    for (RaceRiderItem& rider : stage.raceRiders) rider.Role = rider.RiderCode > 10 ? fullEffort : 0;
    const QList<RaceRiderItem> finished = rideTimeTrial(stage);
    for (int place = 0; place < 20; ++place)
        EXPECT_EQ(finished[place].Role == fullEffort, place < 10) << place;
}

TEST_F(QuickRides, EachKilometreCostsThePlayersRidersCondition) {
    const auto conditionAfter = [](float km) {
        SeededRandom same(3);
        const RandomScope scope(same);
        QuickStage stage = plainQuickStage(StageType::flat);
        stage.stageBasic.Length = km;
        stage.raceRiders.front().isPlayer = true;
        return resultOf(stage, stage.raceRiders).finishers.front().condition;
    };
    EXPECT_EQ(conditionAfter(50) - conditionAfter(200), 30) << "a fifth for each";
}

}  // namespace
