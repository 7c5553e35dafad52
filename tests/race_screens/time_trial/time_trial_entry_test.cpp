#include "entry_case.h"
#include "ridden_stage.h"
#include "time_trial_controller.h"

namespace {

TEST_F(EntryCase, TheWayToTheStartLeadsOntoTheRamp) {
    TimeTrialController* trial = nullptr;
    engine.defineScene(timeTrialScene, [&](Engine& game) { trial = game.create<TimeTrialController>(); });
    send(8);
    open(3);
    for (int page = 0; page < 3; ++page) next();
    on<StageBonusScreen>().StartRace();
    engine.advance(4);
    ASSERT_TRUE(trial);
    EXPECT_EQ(trial->property("preparation").toInt(), LiveRace::Ready);
    EXPECT_EQ(std::ranges::count(trial->race()->stage().riders, true, &TrialRider::isPlayer), 8);
    trial->CloseRaceInfoPanel();
    EXPECT_TRUE(trial->race()->waitsForPlayer());
    EXPECT_EQ(log.errors(), QStringList());
}

}  // namespace
