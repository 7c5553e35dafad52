/*
 * Checks that the change from one day to the next gives the same career however it is interrupted.
 * Each test of an interruption first lets the change run undisturbed and keeps the hashes of the
 * tables and the new day. It then restores the files, stops the work by dropping the object,
 * killing the process or filling the disk, has a new CareerChange finish it, and compares. The
 * last test breaks a single step and expects the others to be done all the same.
 */
#include "career_change.h"

#include "begun_career.h"
#include "child_process.h"
#include "database_copy.h"
#include "failing_power.h"
#include "full_disk.h"
#include "log.h"
#include "played_seasons.h"
#include "quick_folder.h"
#include "random.h"

#include <QCryptographicHash>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <sys/resource.h>

#include <csignal>

namespace {

class CareerChangeTest : public testing::Test {
protected:
    static constexpr int slot = 1;

    /// What each try begins with: the save on this day.
    void begin(int day) {
        while (sqLite.GetDay(slot)[0] < std::min(day, 31)) playDay(sqLite, slot);
        // The loop above plays to day 31 at most, so day 72 is reached by setting it here and not
        // by playing.
        sqLite.BackToDay(slot, day, 6);
        for (const QString& file : files) copyDatabase(file, file + ".before");
    }
    // Both files go back together, so that they belong to the same moment again.
    void restore() {
        for (const QString& file : files) copyDatabase(file + ".before", file);
    }

    /// The same chance rules each step, however often the work is taken up.
    static void doNextStep(CareerChange& change) {
        // Seeds by the number of finished steps instead of letting one generator run on. Work
        // taken up after three steps gives the fourth the seed 3, just as an undisturbed run does.
        SeededRandom chance(change.stepsDone());
        const RandomScope scope(chance);
        change.doNextStep();
    }
    // Makes its own CareerChange, which gets nothing from an interrupted one but what that left
    // behind. It therefore serves both as the undisturbed run and as the one that takes up the
    // work; finish() comes only once all steps are done.
    void complete() {
        CareerChange change(sqLite, slot, true);
        while (!change.isReady()) doNextStep(change);
        change.finish();
    }

    /// All that a career can change but the time of the last save: a hash for each table.
    std::map<std::string, std::string> contents() {
        std::map<std::string, std::string> hashes;
        Connection connection(sqLite.paths[0]);
        Statement tables = connection.query(
            "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'X%'"
            " AND name NOT IN ('CareerProgress', 'GameData', 'Nombres', 'Apellidos', 'Regiones', 'Region', "
            "'Countries')");
        while (tables.next()) {
            const QString table = tables.text(0);
            QCryptographicHash hash(QCryptographicHash::Md5);
            const int columns = connection.value("SELECT count(*) FROM pragma_table_info(?)", table).toInt();
            Statement rows = connection.query("SELECT * FROM " + table);
            while (rows.next()) {
                for (int column = 0; column < columns; ++column) {
                    // The bar keeps neighbouring values apart: without it, 1 and 23 would hash
                    // like 12 and 3.
                    hash.addData(rows.value(column).toText().toUtf8() + '|');
                }
            }
            // One hash for each table, so a failed comparison names the table that differs.
            // Standard strings are used because the test library prints them readably.
            hashes[table.toStdString()] = hash.result().toHex().toStdString();
        }
        return hashes;
    }

    // The order of these members matters: the engine needs the folder, the career needs the
    // engine, and sqLite refers to something the career holds.
    QTemporaryDir folder{quickFolder()};
    Engine engine{folder.path(), PACKAGE_FOLDER};
    Career career{engine};
    SQLiteControl& sqLite = *career->sqLite;
    const QStringList files = {folder.path() + "/Slot1.DB", folder.path() + "/Main.DB"};
    const LogCapture log;
};

TEST_F(CareerChangeTest, GoesOnBehindTheLastFinishedStep) {
    for (const int day : {31, 72}) {
        begin(day);
        complete();
        const auto expected = contents();
        const std::array<int, 3> next = sqLite.GetDay(slot);
        bool isReady = false;
        // Stops after 0, 1, 2 and more steps. In the last round all steps are done and only
        // finish() is missing.
        for (int steps = 0; !isReady; ++steps) {
            restore();
            {
                // The inner block ends the object's life before complete() makes the next one.
                CareerChange interrupted(sqLite, slot, true);
                for (int i = 0; i < steps; ++i) doNextStep(interrupted);
                isReady = interrupted.isReady();
            }
            complete();
            EXPECT_EQ(contents(), expected) << "day " << day << " after step " << steps;
            EXPECT_EQ(sqLite.GetDay(slot), next);
        }
    }
    EXPECT_EQ(log.errors(), QStringList());
}

/// Another process does the work and is killed, each time a few changes to the files later.
TEST_F(CareerChangeTest, SurvivesItsEndAtAnyMoment) {
    for (const auto& [day, frontEnd] : {std::pair(31, FrontEnd::manager),
                                        {31, FrontEnd::hub},
                                        {72, FrontEnd::manager},
                                        {72, FrontEnd::hub}}) {
        // Comes before begin(), so that the front end is part of the copies that restore() brings
        // back.
        inTransaction(sqLite.paths[0], [&](Connection& career) { setFrontEnd(career, frontEnd); });
        begin(day);
        complete();
        const auto expected = contents();
        const std::array<int, 3> next = sqLite.GetDay(slot);
        int unfinished = 0;
        bool isKilled = true;
        // Tries 0, 1, 2, 3, 5, 7, 10, 14 and so on: closely at the start, then in strides that
        // grow by about a third. The loop ends with the first round that completes before its
        // power fails.
        for (int changes = 0; isKilled; changes += 1 + changes / 3) {
            restore();
            isKilled = losesPower([&] {
                failPowerAfter(changes);
                complete();
            });
            // A kill can also come after the new day has been reached. Calling complete() then
            // would be one change too many.
            if (sqLite.GetDay(slot) != next) {
                ++unfinished;
                complete();
            }
            EXPECT_EQ(contents(), expected) << "day " << day << ", killed before change " << changes;
            EXPECT_EQ(sqLite.GetDay(slot), next);
        }
        // Makes sure that enough of the kills really hit unfinished work.
        EXPECT_GT(unfinished, 3);
    }
}

/// The disk takes a file's first bytes only, each time more of them, until there is room again.
TEST_F(CareerChangeTest, AFullDiskLosesNothing) {
    // A write beyond the size limit raises this signal, which by default ends the process.
    // Ignored, it lets the write fail with an error, as on a full disk.
    signal(SIGXFSZ, SIG_IGN);
    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    for (const int day : {31, 72}) {
        begin(day);
        complete();
        const auto expected = contents();
        const std::array<int, 3> next = sqLite.GetDay(slot);
        const auto size = static_cast<rlim_t>(QFileInfo(files[0] + ".before").size());
        for (const int percent : {1, 5, 20, 50, 80, 95}) {
            restore();
            // Lowers the soft limit only. An ordinary process can't raise its hard limit again,
            // and the usual one is needed for the second try.
            const rlimit full{size * percent / 100, usual.rlim_max};
            setrlimit(RLIMIT_FSIZE, &full);
            const auto failure = failureOf([&] { complete(); });
            // Restored at once, since finishing the change has to write these files in full.
            setrlimit(RLIMIT_FSIZE, &usual);
            EXPECT_TRUE(failure) << "day " << day << ", " << percent << " %";
            if (failure) complete();
            EXPECT_EQ(contents(), expected) << "day " << day << ", " << percent << " %";
            EXPECT_EQ(sqLite.GetDay(slot), next);
        }
    }
}

/// Whatever the change runs out of room with, even if that is told as another error.
TEST_F(CareerChangeTest, ANearlyFullDiskLosesNothing) {
    begin(31);
    complete();
    const auto expected = contents();
    int failures = 0;
    for (int room = 0; room < 400'000; room += 4104) {  // a page more each time
        restore();
        const auto failure = failureOf([&] {
            // Lives inside the lambda only, so there is room again when complete() is called
            // below.
            const NearlyFullDisk disk(room);
            complete();
        });
        failures += failure.has_value();
        if (failure) complete();
        EXPECT_EQ(contents(), expected) << room;
    }
    // Of the 98 rounds more than 20 must fail, or the room would hardly ever have been too small.
    EXPECT_GT(failures, 20);
}

TEST_F(CareerChangeTest, AnErrorLeavesOutItsStepOnly) {
    // The low condition gives the other steps something to show: if the missing table stopped the
    // whole change, the riders would stay at 10.
    Connection(sqLite.paths[0]).run("DROP TABLE Merchandising; UPDATE Rider SET Condition = 10");
    complete();
    EXPECT_EQ(sqLite.GetDay(slot)[0], 2);
    EXPECT_EQ(log.errors().size(), 2);  // no production, no sales
    EXPECT_EQ(Connection(sqLite.paths[0]).value("SELECT count(*) FROM Rider WHERE Condition < 80").toInt(),
              0);
}

}  // namespace
