/*
 * Checks the life of components in the engine: the order of their hooks, switching, destruction,
 * failures, changes of scene and the clock. Witnesses write each hook into a diary, and the tests
 * compare it after single frames. A frame lasts 50 ms and a physics step 20 ms, so frames hold two
 * or three steps.
 */
#include "diary.h"
#include "panel.h"
#include "preferences.h"

#include <QPointer>

#include <gtest/gtest.h>

namespace {

class Components : public testing::Test {
protected:
    Witness* make(const QString& name) { return makeWitness(engine, diary, name); }

    // Reading it also empties it, so each expectation covers only what happened since the last
    // reading. Some tests read it just for that.
    Diary diary;
    Engine engine;
};

TEST_F(Components, AFrameRunsItsHooksInTheirOrderOldestFirst) {
    make("a");
    make("b");
    EXPECT_EQ(diary.read(), "a.wake a.enabled b.wake b.enabled");
    engine.runFrame();
    EXPECT_EQ(diary.read(),
              "a.start b.start a.physics b.physics a.physics b.physics a.frame b.frame a.late b.late");
    engine.runFrame();  // 100 ms: the third, fourth and fifth step of 20 ms
    EXPECT_EQ(diary.read(),
              "a.physics b.physics a.physics b.physics a.physics b.physics a.frame b.frame a.late b.late");
}

// Disabling twice is told once. The start is neither run nor lost while the witness is off: it
// comes with the first frame after it is on again.
TEST_F(Components, SwitchingIsToldAtOnceAndAStartWaitsForIt) {
    Witness* witness = make("a");
    witness->setEnabled(false);
    witness->setEnabled(false);
    EXPECT_EQ(diary.read(), "a.wake a.enabled a.disabled");
    engine.runFrame();
    EXPECT_EQ(diary.read(), "");
    witness->setEnabled(true);
    witness->setEnabled(false);
    witness->setEnabled(true);
    EXPECT_EQ(diary.read(), "a.enabled a.disabled a.enabled");
    engine.runFrame();
    EXPECT_EQ(diary.read(), "a.start a.physics a.physics a.physics a.frame a.late");
}

// Look-up forgets the old one at once, which frees its key for the new one, but the object itself
// lives until the frame has ended. The QPointer turns null when it is deleted.
TEST_F(Components, ADestroyedOneIsGoneFromLookUpAtOnceAndDeletedWithTheFrame) {
    QPointer<Witness> older = make("old");
    older->keep("Loading");
    older->destroy();
    EXPECT_FALSE(engine.find<Witness>("Loading"));
    Witness* newer = make("new");
    newer->keep("Loading");
    EXPECT_EQ(engine.find<Witness>("Loading"), newer);
    // The key is taken, but by another type.
    EXPECT_FALSE(engine.find<Panel>("Loading"));
    EXPECT_TRUE(older);
    diary.read();
    engine.runFrame();
    EXPECT_FALSE(older);
    EXPECT_EQ(engine.find<Witness>("Loading"), newer);
    EXPECT_EQ(diary.read(), "new.start new.physics new.physics new.frame new.late");
}

class Clerk : public Witness {
    Q_OBJECT
public:
    ~Clerk() override {
        // Uses the engine from the destructor, which works only if the preferences outlast the
        // components.
        engine().preferences().set("Left", true);
        note("deleted");
    }
};

TEST_F(Components, EndWithTheGameTheNewestFirstAndMayUseItToTheLast) {
    {
        Engine game;
        for (const char* name : {"a", "b"}) {
            game.create<Clerk>([&](Clerk& made) {
                made.diary = &diary;
                made.name = name;
            });
        }
        diary.read();
    }
    // All are disabled first, the oldest first, and only then deleted, the newest first.
    EXPECT_EQ(diary.read(), "a.disabled b.disabled b.deleted a.deleted");
}

TEST_F(Components, AFailedSetUpLeavesNone) {
    const auto fail = [this](Witness& made) {
        // Set before the throw, so that any hook that ran in spite of it would show in the diary.
        made.diary = &diary;
        throw Failure("no team");
    };
    EXPECT_THROW(engine.create<Witness>(fail), Failure);
    engine.runFrame();
    EXPECT_EQ(diary.read(), "");
}

class Watch : public Component {
    Q_OBJECT
public:
    Diary* diary = nullptr;

    void start() override { note("start"); }
    void physicsStep() override {
        note("step");
        if (engine().now() == 60) run(waits());
    }
    void frame() override { note("frame"); }
    Task waits() {
        note("task");
        co_await nextFrame();
        note("task");
    }
    void note(const QString& event) { diary->add(event + QString::number(engine().now())); }
};

// The first frame ends at 50 but its steps see 20 and 40, while start already sees 50. The task
// begun in the step at 60 waits past the frame at 100 and goes on after the one at 150, since that
// is the next frame after the one it began in.
TEST_F(Components, EachPhysicsStepHasItsOwnTime) {
    engine.create<Watch>([this](Watch& made) { made.diary = &diary; });
    engine.advance(0.1);
    EXPECT_EQ(diary.read(), "start50 step20 step40 frame50 step60 task60 step80 step100 frame100");
    engine.advance(0.05);
    EXPECT_EQ(diary.read(), "step120 step140 frame150 task150");
}

class Faulty : public Witness {
    Q_OBJECT
public:
    void start() override { throw Failure("no road"); }
    void frame() override { throw std::out_of_range("rider 9"); }
};

TEST_F(Components, AnErrorEndsItsHookOnlyAndIsLoggedWithItsPlace) {
    const LogCapture log;
    engine.create<Faulty>([&](Faulty& made) { made.diary = &diary; });
    diary.read();
    engine.runFrame();
    // The witness has no name, hence the bare dots. The failed start doesn't keep the physics
    // steps away, nor the failed frame the late hook.
    EXPECT_EQ(diary.read(), ".physics .physics .late");
    EXPECT_EQ(log.errors(), QStringList({"Faulty, start: no road", "Faulty, frame: rider 9"}));
}

// A scene asked for is loaded only at the end of the frame, after the late hooks: the old one is
// disabled before the new one wakes. Asking for the present scene builds it anew.
TEST_F(Components, AChangeOfSceneEndsAllButTheKeptOnes) {
    engine.defineScene(1, [&](Engine&) { make("one"); });
    engine.defineScene(2, [&](Engine&) { make("two"); });
    make("kept")->keep("Kept");
    engine.loadScene(1);
    EXPECT_EQ(engine.scene(), -1);  // until the frame ends
    engine.runFrame();
    EXPECT_EQ(engine.scene(), 1);
    diary.read();
    engine.loadScene(2);
    engine.runFrame();
    EXPECT_TRUE(diary.read().ends_with("kept.late one.late one.disabled two.wake two.enabled"));
    engine.loadScene(2);  // again
    engine.runFrame();
    EXPECT_TRUE(diary.read().ends_with("two.disabled two.wake two.enabled"));
    EXPECT_TRUE(engine.find<Witness>("Kept"));
}

TEST_F(Components, AMissingSceneLeavesThePresentOne) {
    const LogCapture log;
    make("a");
    engine.loadScene(12);
    engine.runFrame();
    EXPECT_TRUE(log.contains("There is no scene 12"));
    diary.read();
    engine.runFrame();
    // The witness still runs its hooks, so the scene wasn't cleared for one that doesn't exist.
    EXPECT_NE(diary.read(), "");
}

TEST(Clock, TheWindowMakesUpFiveFramesAtMost) {
    Engine engine;
    engine.follow(49);
    EXPECT_EQ(engine.now(), 0);
    engine.follow(1);
    EXPECT_EQ(engine.now(), 50);
    // This is 200 frames of 50 ms and 20 ms over. Only five are made up, from 50 to 300, and the
    // other 195 are dropped.
    engine.follow(10'020);
    EXPECT_EQ(engine.now(), 300);
    engine.follow(30);  // the 20 ms over count on
    EXPECT_EQ(engine.now(), 350);
}

}  // namespace

#include "component_test.moc"
