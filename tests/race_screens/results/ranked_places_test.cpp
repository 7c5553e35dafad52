#include "finished_stages.h"
#include "log.h"
#include "result_lines.h"
#include "small_world.h"

namespace {

/// What the screens promise is what the riders get, in every kind of race.
TEST(RankedPlaces, AreThoseThatBringPoints) {
    constexpr int race = 14;
    const LogCapture log;
    SmallWorld world;
    InWorld<FinishedStages> stages{world};
    world.addTeam({.code = 3, .isPlayer = true});
    FinishedStage finished{.raceCode = race};
    for (int rider = 1; rider <= 15; ++rider) {
        world.addRider({.code = rider, .team = 3, .age = 28});
        finished.finishers.append({.riderCode = rider, .teamCode = 3, .seconds = 100 + rider});
    }
    for (const int category : {1, 2, 3}) {
        for (const int length : {1, 5, 12}) {
            SCOPED_TRACE(testing::Message() << "category " << category << ", " << length << " stages");
            world.run("DELETE FROM Races; DELETE FROM RaceStageResults; UPDATE Rider SET Points = 0");
            world.addRace({.code = race, .category = category, .stages = length});
            const FullRaceItem shown{.Stages = length, .Category = category};
            for (finished.stage = 1; finished.stage <= length; ++finished.stage) {
                ASSERT_EQ(stages.StoreFinishedStage(world.db, 1, finished), StageStorage::stored);
                EXPECT_EQ(rankedPlaces(listAfter(finished.stage, length), shown),
                          world.value("SELECT count(*) FROM Rider WHERE Points > 0"));
            }
        }
    }
}

}  // namespace
