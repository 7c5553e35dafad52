/*
 * Checks how long the objects live that carry data from one scene to another. The user's data
 * outlast changes of scene until they are destroyed, while a race ends when management is built.
 * Each step loads a scene and runs one frame, so that the scene stands before the test looks.
 */
#include "hand_over.h"
#include "engine.h"

#include <gtest/gtest.h>

namespace {

constexpr int choice = 1, management = 2, road = 3;

/// Three scenes that hand over to each other as the game's own do.
class HandOver : public testing::Test {
protected:
    HandOver() {
        engine.defineScene(choice, [](Engine& game) { game.create<TempUserData>(); });
        engine.defineScene(management, [](Engine& game) {
            // The first visit comes before any race was made, so finding none is normal.
            if (auto* race = game.find<RunRace>(RunRace::objectName)) race->destroy();
        });
        engine.defineScene(road, [](Engine&) {});
    }

    void goTo(int scene) {
        engine.loadScene(scene);
        engine.runFrame();
    }
    TempUserData* user() const { return engine.find<TempUserData>(TempUserData::objectName); }
    RunRace* race() const { return engine.find<RunRace>(RunRace::objectName); }

    Engine engine;
};

TEST_F(HandOver, TheUserReachesEverySceneAndTheNextChoiceBeginsEmpty) {
    goTo(choice);
    user()->gameID = 4;
    user()->teamName = "Sierra Norte";
    goTo(management);
    goTo(road);
    ASSERT_TRUE(user());
    EXPECT_EQ(user()->gameID, 4);
    EXPECT_EQ(user()->teamName, "Sierra Norte");

    // The choice creates a new object without removing an old one, so the old one has to go first.
    user()->destroy();
    EXPECT_FALSE(user());
    goTo(choice);
    EXPECT_EQ(user()->gameID, 0);
    EXPECT_EQ(user()->teamName, "");
}

TEST_F(HandOver, ARaceIsThereFromItsCreationUntilManagementStartsAgain) {
    goTo(management);
    for (int stage : {1, 2}) {
        // Made in the very call that asks for the race scene, so before it could start.
        engine.create<RunRace>([&](RunRace& made) {
            made.race = 7;
            made.stage = stage;
        });
        goTo(road);
        ASSERT_TRUE(race());
        EXPECT_EQ(race()->race, 7);
        EXPECT_EQ(race()->stage, stage);
        goTo(management);
        EXPECT_FALSE(race());
    }
}

}  // namespace
