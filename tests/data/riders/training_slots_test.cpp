/*
 * Checks the two training slots, 1 for the seniors and 2 for the youths. Starting a training fills
 * the slot and flags the rider in the table of his squad, and a change of status moves both on.
 * The fixture replaces the clock, so the stored start can be compared exactly.
 */
#include "training_slots.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class TrainingSlotsTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<TrainingSlots> timed{world};

    TrainingSlotsTest() {
        // The six parts all differ, so two swapped columns would be noticed.
        timed.deviceTime = [] { return QDateTime({2026, 12, 31}, {23, 59, 7}); };
        world.addRider({.code = 8});
        // The youth has the senior's code on purpose: only the slot number tells which table is
        // meant.
        world.add("Juvenil", {{"RiderCode", 8}});
    }
    int flagOf(const QString& squad) const {
        return world.value("SELECT Training FROM " + squad + " WHERE RiderCode = 8");
    }
};

TEST_F(TrainingSlotsTest, EachSquadHasItsOwnSlot) {
    EXPECT_TRUE(timed.StartTraining(world.db, 2, 5, 8, 14));
    EXPECT_EQ(flagOf("Juvenil"), 1);
    EXPECT_EQ(flagOf("Rider"), 0);
    EXPECT_EQ(timed.GetCurrentTraining(world.db, 1).RiderCode, 0);

    const TrainItem running = timed.GetCurrentTraining(world.db, 2);
    EXPECT_EQ(running.Code, 2);
    EXPECT_EQ(running.RiderCode, 8);
    EXPECT_EQ(running.Type, 5);
    EXPECT_EQ(running.DbDay, 14);
    EXPECT_EQ(running.Status, 1);
    EXPECT_EQ(QDateTime({running.StartYear, running.StartMonth, running.StartDay},
                        {running.StartHour, running.StartMinute, running.StartSecond}),
              timed.deviceTime());

    EXPECT_TRUE(timed.ChangeTrainingStatus(world.db, 2, 2, 8));
    EXPECT_EQ(timed.GetCurrentTraining(world.db, 2).Status, 2);
    EXPECT_EQ(flagOf("Juvenil"), 2);

    Connection connection(world.db);
    // Works on an open connection, so it can be part of a larger change. Slot 2 itself stays, with
    // 0 in each of the columns added up below.
    clearTrainingSlot(connection, 2);
    EXPECT_EQ(world.value("SELECT RiderCode + Type + StartYear + StartMonth + StartDay + StartHour +"
                          " StartMinute + StartSecond + DbDay + Status FROM Training WHERE Code = 2"),
              0);
}

TEST_F(TrainingSlotsTest, AnotherRiderLeavesTheSlotAlone) {
    world.addRider({.code = 9});
    timed.StartTraining(world.db, 1, 5, 8, 14);
    // The slot belongs to rider 8. Rider 9 gets his flag, but the slot may not follow.
    EXPECT_TRUE(timed.ChangeTrainingStatus(world.db, 1, 3, 9));
    EXPECT_EQ(world.value("SELECT Training FROM Rider WHERE RiderCode = 9"), 3);
    EXPECT_EQ(timed.GetCurrentTraining(world.db, 1).Status, 1);
}

TEST_F(TrainingSlotsTest, AFailureChangesNothingAndNamesTheStatements) {
    world.run("DROP TABLE Training");
    const LogCapture log;
    EXPECT_FALSE(timed.StartTraining(world.db, 1, 5, 8, 14));
    // The flag is set before the slot is filled, as the logged statements show, so a 0 here means
    // that the first step was undone.
    EXPECT_EQ(flagOf("Rider"), 0);
    // Reading fails too and gives an empty item. This is the second error in the log.
    EXPECT_EQ(timed.GetCurrentTraining(world.db, 1).Code, 0);
    ASSERT_EQ(log.errors().size(), 2);
    EXPECT_TRUE(log.errors().first().startsWith("UPDATE Rider SET Training = 1 WHERE RiderCode = 8;"));
    EXPECT_TRUE(log.errors().first().endsWith(" no such table: Training"));
}

}  // namespace
