/*
 * Exercises the calls that write riders, against a small database built anew in each test. A test
 * adds riders, calls a writer through InWorld and then reads the tables back with SQL or
 * RiderReaders, so that a wrong column or a missing condition shows up as a wrong value. The
 * writers answer with a bool. When a table is gone the answer is false, the reason goes to the log
 * and the rider stays as he was.
 */
#include "rider_writers.h"

#include "log.h"
#include "rider_readers.h"
#include "small_world.h"

#include <gtest/gtest.h>

TEST(RiderWriters, StoreAnEditedRiderWithNewRatings) {
    struct Case {
        int speciality;
        double skill;
        float average;
    };
    // The stored average depends on the speciality: a skill of 38 gives 37 for speciality 9 but 38
    // for speciality 5. Speciality 0 gets no new rating, so the 12 the rider was added with stays.
    for (const auto& [speciality, skill, average] :
         {Case{9, 38, 37}, Case{5, 38, 38}, Case{8, 66, 65}, Case{1, 70, 70}, Case{0, 38, 12}}) {
        SmallWorld world;
        const int code = world.addRider({.average = 12, .skill = skill});
        RiderItem rider = InWorld<RiderReaders>(world).GetOneRiderData(world.db, code, false);
        // The quote would end an SQL literal if the name were pasted into the statement, so name
        // and surname must come back unchanged.
        rider.Name = "Ana'; DROP TABLE Rider; --";
        rider.Surname = "O'Hara";
        rider.Age = 31;
        rider.Spec = speciality;
        ASSERT_TRUE(InWorld<RiderWriters>(world).UpdateRiderData(world.db, rider));

        const RiderItem stored = InWorld<RiderReaders>(world).GetOneRiderData(world.db, code, false);
        EXPECT_EQ(stored.Average, average) << speciality << ' ' << skill;
        EXPECT_EQ(stored.AveragePot, average);
        // The update also puts the new rating into the caller's object, which was read while the
        // average was still 12.
        EXPECT_EQ(rider.Average, average);
        EXPECT_EQ(stored.Name, rider.Name);
        EXPECT_EQ(stored.Surname, "O'Hara");
        EXPECT_EQ(stored.Age, 31);
    }
}

TEST(RiderWriters, StoreEverySkillInItsColumn) {
    SmallWorld world;
    const int first = world.addRider({});
    const int second = world.addRider({});
    // cid counts the columns from 0, so this leaves out the first one and keeps the rest.
    const QString ofSkills = " FROM pragma_table_info('RiderStats') WHERE cid > 0";
    // Builds "a = 1,b = 2" and so on. With a different number in each column, two columns swapped
    // by the writer or the reader cannot go unnoticed.
    world.run("UPDATE RiderStats SET " + world.text("SELECT group_concat(name || ' = ' || cid)" + ofSkills) +
              " WHERE RiderCode = " + QString::number(first));

    RiderItem rider = InWorld<RiderReaders>(world).GetOneRiderData(world.db, first, false);
    // The code decides which row is written, so the first rider's skills now go to the second.
    rider.RiderCode = second;
    ASSERT_TRUE(InWorld<RiderWriters>(world).UpdateRiderData(world.db, rider));
    // DISTINCT folds the two riders into one row if they agree in each listed column. A single
    // mismatch leaves two rows.
    EXPECT_EQ(world.value("SELECT count(*) FROM (SELECT DISTINCT " +
                          world.text("SELECT group_concat(name)" + ofSkills) + " FROM RiderStats)"),
              1);
}

TEST(RiderWriters, DeleteARiderButNotHisPast) {
    SmallWorld world;
    const int code = world.addRider({});
    const int other = world.addRider({});
    world.add("RiderHistorico", {{"RiderCode", code}});
    InWorld<RiderWriters> writers(world);
    EXPECT_TRUE(writers.DeleteRider(world.db, code));
    // Deleting a code that no rider has still counts as success.
    EXPECT_TRUE(writers.DeleteRider(world.db, 999));
    // Only the other rider may be left. A row kept by mistake would make the list read like "1,2".
    for (const QString table : {"Rider", "RiderStats", "RiderContract"}) {
        EXPECT_EQ(world.text("SELECT group_concat(RiderCode) FROM " + table), QString::number(other));
    }
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderHistorico"), 1);
}

TEST(RiderWriters, KeepARiderBusyAndFreeHimAgain) {
    SmallWorld world;
    const int code = world.addRider({});
    InWorld<RiderWriters> writers(world);
    const auto status = [&] {
        return world.text("SELECT Status || ' ' || StatusType || ' ' || StatusDays FROM Rider");
    };
    // The last argument ends up in Status, 32 in StatusType and 12 in StatusDays.
    EXPECT_TRUE(writers.BlockRider(world.db, code, 32, 12, 1));
    EXPECT_EQ(status(), "1 32 12");
    EXPECT_TRUE(writers.UnBlockRider(world.db, code));
    EXPECT_EQ(status(), "0 0 0");
}

TEST(RiderWriters, ChangeSingleThings) {
    SmallWorld world;
    const int code = world.addRider({});
    // A second rider, so that an update which misses its WHERE changes the sums and lists below.
    world.addRider({});
    const int youth = world.add("Juvenil", {});
    InWorld<RiderWriters> writers(world);
    EXPECT_TRUE(writers.UpdateRiderFace(world.db, code, "204"));
    EXPECT_TRUE(writers.UpdateForm(world.db, "1!2", "3!4", code));
    EXPECT_TRUE(writers.UpdateTraining(world.db, code, 7));
    EXPECT_TRUE(writers.UpdateTrainingJuvenil(world.db, youth, 8));
    // WHERE Face drops rows whose face is empty or zero. The one left reads 204, 1!2, 3!4 and 7
    // without gaps.
    EXPECT_EQ(world.text("SELECT group_concat(Face || Form || Tiredness || Training) FROM Rider WHERE Face"),
              "2041!23!47");
    // The sum is still 7, so neither the other rider nor the youth's 8 has got into this table.
    EXPECT_EQ(world.value("SELECT sum(Training) FROM Rider"), 7);
    EXPECT_EQ(world.value("SELECT Training FROM Juvenil"), 8);

    // Halves go to the even neighbour: 72.5 becomes 72 and 73.5 becomes 74. A negative value is
    // stored as it is, not raised to 0.
    for (const auto& [given, stored] : {std::pair{72.5F, 72}, {73.5F, 74}, {100.0F, 100}, {-3.2F, -3}}) {
        EXPECT_TRUE(writers.UpdateSatisfaction(world.db, code, given));
        EXPECT_EQ(world.value("SELECT Satisfaction FROM Rider"), stored);
    }
}

TEST(RiderWriters, TheNightEndsEveryTraining) {
    for (const int state : {1, 2, 3}) {  // training, to be collected, trained today
        SmallWorld world;
        world.addRider({.code = 5});
        world.addRider({.code = 7});
        world.add("Juvenil", {{"RiderCode", 6}, {"Training", state}});
        // Slot 1 gets rider 5 and slot 2 youth 6, while rider 7 is flagged without having a slot.
        // The one arg() fills both places marked %1.
        world.run(QString("UPDATE Rider SET Training = %1;"
                          "UPDATE Training SET RiderCode = 4 + Code, Type = 3, StartYear = 2026, Status = %1")
                      .arg(state));
        EXPECT_TRUE(InWorld<RiderWriters>(world).ResetTraining(world.db));
        EXPECT_EQ(world.value("SELECT sum(Training) + (SELECT Training FROM Juvenil) FROM Rider"), 0);
        // Adding the columns up shows at once whether a slot is empty. Slot 1 with state 1 starts
        // at 5 + 3 + 2026 + 1 = 2035 and must end at 0.
        EXPECT_EQ(
            world.text("SELECT group_concat(Code || ':' || (RiderCode + Type + StartYear + Status), ' ')"
                       " FROM Training"),
            "1:0 2:0");
    }
}

TEST(RiderWriters, TellWhenNothingWasStored) {
    SmallWorld world;
    RiderItem rider;
    rider.RiderCode = world.addRider({});
    world.run("DROP TABLE RiderStats");
    InWorld<RiderWriters> writers(world);
    LogCapture log;
    EXPECT_FALSE(writers.DeleteRider(world.db, rider.RiderCode));
    EXPECT_EQ(log.errors(), QStringList("no such table: RiderStats"));
    EXPECT_FALSE(writers.UpdateRiderData(world.db, rider));
    // The second message carries the statements after the reason. value(1) gives an empty string
    // if there is no second message, so the check fails instead of reading past the end.
    EXPECT_TRUE(log.errors().value(1).startsWith("no such table: RiderStats;  UPDATE Rider"));
    // Neither failed call has left half its work: the rider is still there, and the blank name of
    // the item has not replaced his.
    EXPECT_EQ(world.text("SELECT Name FROM Rider"), "Ana");
}
