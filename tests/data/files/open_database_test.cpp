/*
 * Checks the SQLite handles that are kept open between uses: one that is given back serves the
 * next taker, yet brings along nothing that its last user did, and it must not hide that its file
 * was replaced, rewritten or deleted. The fixture's world has one team at level 10, and many tests
 * tell old content from new by that level. take and giveBack are called directly where the handle
 * itself matters; elsewhere Connection and the world's helpers stand for ordinary use. Plain
 * sqlite3 calls and file operations play the part of other programs.
 */
#include "open_database.h"

#include "child_process.h"
#include "database_copy.h"
#include "small_world.h"

#include <gtest/gtest.h>
#include <sqlite3.h>

#include <thread>

namespace fs = std::filesystem;

namespace {

/// What another program does to the file: nothing of the game's takes part.
void runElsewhere(const QString& path, const char* sql) {
    sqlite3* database = nullptr;
    // A failed ASSERT leaves only this function, which has to return void for it; the calling test
    // goes on.
    ASSERT_EQ(sqlite3_open(path.toUtf8(), &database), SQLITE_OK);
    EXPECT_EQ(sqlite3_exec(database, sql, nullptr, nullptr, nullptr), SQLITE_OK) << sqlite3_errmsg(database);
    sqlite3_close(database);
}

/// File times move in steps of some milliseconds.
void waitForANewFileTime() { std::this_thread::sleep_for(std::chrono::milliseconds(20)); }

class OpenDatabaseTest : public testing::Test {
protected:
    OpenDatabaseTest() { world.addTeam({.code = 1, .level = 10}); }

    int level() const { return world.value("SELECT Level FROM Team"); }
    bool isReused() const {
        auto first = OpenDatabase::take(path);
        // Remembered before the move, because first must not be used after it has been given back.
        const sqlite3* handle = first->handle();
        OpenDatabase::giveBack(std::move(first));
        return OpenDatabase::take(path)->handle() == handle;
    }

    bool isOpen() const {
        // On Linux each entry here is a link to what a descriptor of this process has open. The
        // overload with an error code makes an unreadable entry count as some other file instead
        // of throwing.
        for (const auto& entry : fs::directory_iterator("/proc/self/fd")) {
            std::error_code ignored;
            if (fs::read_symlink(entry, ignored) == file) return true;
        }
        return false;
    }

    // Members are initialised in this order and each of the paths is built from one before it, so
    // world has to stay first.
    SmallWorld world;
    const QString path = world.folder + "/Slot1.DB";
    const fs::path file{path.toStdString()};
    const fs::path backup{file.string() + ".bak"};
};

}  // namespace

TEST_F(OpenDatabaseTest, ServesOneAfterTheOther) {
    EXPECT_TRUE(isReused());
    const auto first = OpenDatabase::take(path);
    const auto second = OpenDatabase::take(path);
    EXPECT_NE(first->handle(), second->handle());
}

TEST_F(OpenDatabaseTest, IsNotGivenOutWhileAStatementUsesIt) {
    auto first = OpenDatabase::take(path);
    sqlite3* handle = first->handle();
    sqlite3_stmt* statement = nullptr;
    sqlite3_prepare_v2(handle, "SELECT 1", -1, &statement, nullptr);
    OpenDatabase::giveBack(std::move(first));
    EXPECT_NE(OpenDatabase::take(path)->handle(), handle);
    // Comes after the handle was given back, so giveBack must not have destroyed the handle under
    // a living statement.
    sqlite3_finalize(statement);
}

TEST_F(OpenDatabaseTest, WhatOneLeavesBehindTheNextDoesNotFind) {
    // SQLite looks for a name among the temporary tables first, so a Team left there would give no
    // row, or 7, instead of 10. An open transaction would show 99 or keep its lock.
    for (const char* traces : {"PRAGMA foreign_keys = ON", "CREATE TEMP TABLE Team (Level)",
                               "CREATE TEMP VIEW Team AS SELECT 7 AS Level",
                               "BEGIN; UPDATE Team SET Level = 99", "BEGIN; SELECT * FROM Team"}) {
        attempt([&] { Connection(world.db).run(traces); });
        EXPECT_EQ(level(), 10) << traces;
        EXPECT_EQ(world.value("PRAGMA foreign_keys"), 0);
        world.run("UPDATE Team SET Level = 10");  // waits for half a minute if a lock was left
    }
    world.run("INSERT INTO Region (Name) VALUES ('North')");
    // SQLite keeps the last inserted code with the handle, so a reused one would still tell that
    // of the Region above.
    EXPECT_EQ(Connection(world.db).lastInsertedCode(), 0);

    // SQLite's VACUUM attaches a database of its own. What is allowed for that must not stay
    // allowed, as the ATTACH below has to fail.
    Connection(world.db).vacuum();
    EXPECT_THROW(world.run("ATTACH '" + world.folder + "/Main.DB' AS other"), Failure);
}

/// As each night works with the list of careers. What it has compiled is there for the next one.
TEST_F(OpenDatabaseTest, StaysOpenAfterWorkWithAnotherDatabase) {
    for (const bool isDetached : {true, false}) {
        // Starts each round with no kept handle, so isOpen() tells of this round alone.
        OpenDatabase::closeIdle();
        {
            Connection both(world.db);
            both.attach(world.folder + "/Main.DB", "other");
            both.run("CREATE TABLE IF NOT EXISTS other.Team AS SELECT * FROM main.Team");
            if (isDetached) both.detach("other");
        }
        // A handle that still has the other database attached may not be kept; after a detach it
        // may.
        EXPECT_EQ(isOpen(), isDetached);
        EXPECT_EQ(world.value("SELECT count(*) FROM pragma_database_list"), 1);
    }
}

TEST_F(OpenDatabaseTest, WhoGaveUpWaitingOnceWaitsAgain) {
    const auto writer = OpenDatabase::take(path);
    const auto run = [&](const char* sql) {
        return sqlite3_exec(writer->handle(), sql, nullptr, nullptr, nullptr);
    };
    ASSERT_EQ(run("BEGIN EXCLUSIVE"), SQLITE_OK);
    {
        auto impatient = OpenDatabase::take(path);
        // This handler gives up at once, hence SQLITE_BUSY. If it stayed with the handle, level()
        // below would fail too instead of waiting about 100 ms for the COMMIT.
        sqlite3_busy_handler(
            impatient->handle(), [](void*, int) { return 0; }, nullptr);
        EXPECT_EQ(sqlite3_exec(impatient->handle(), "DELETE FROM Team", nullptr, nullptr, nullptr),
                  SQLITE_BUSY);
        OpenDatabase::giveBack(std::move(impatient));
    }
    // Declared after writer and run, so it is destroyed, and thereby joined, before they are.
    const std::jthread end([&] {
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        run("COMMIT");
    });
    EXPECT_EQ(level(), 10);
}

TEST_F(OpenDatabaseTest, AStatementMayOutliveItsConnection) {
    {
        // The Connection is a temporary that ends with this line, while rows still reads through
        // its handle. The handle can be closed only once rows is gone too, which is why the block
        // ends before closeIdle().
        Statement rows = Connection(world.db).query("SELECT Level FROM Team");
        EXPECT_EQ(level(), 10);
        ASSERT_TRUE(rows.next());
        EXPECT_EQ(rows.integer(0), 10);
    }
    OpenDatabase::closeIdle();
    EXPECT_FALSE(isOpen());
}

TEST_F(OpenDatabaseTest, KeptStatementsBeginAnew) {
    world.addTeam({.code = 2, .level = 20});
    const QString sql = "SELECT Level FROM Team WHERE Level > ? ORDER BY Level";
    for (int time = 0; time < 2; ++time) {
        Connection connection(world.db);
        // The same text is in use twice at once: outer gives 10, then 20, while each inner begins
        // above 15 and gives 20. If both shared one compiled statement, inner would set outer
        // back. Neither is read to its end, so the second round also meets statements left
        // half-way.
        Statement outer = connection.query(sql, 0);
        for (const int level : {10, 20}) {
            ASSERT_TRUE(outer.next());
            Statement inner = connection.query(sql, 15);
            ASSERT_TRUE(inner.next());
            EXPECT_EQ(inner.integer(0), 20);
            EXPECT_EQ(outer.integer(0), level);
        }
    }
    runElsewhere(path, "UPDATE Team SET Level = 30");  // those that were left half-way hold no lock

    Connection connection(world.db);
    for (const int version : {7, 8}) {
        connection.run("PRAGMA user_version = " + QString::number(version));
        EXPECT_EQ(connection.value("PRAGMA user_version").toInt(), version);
    }
}

TEST_F(OpenDatabaseTest, AReplacedFileIsTheOneThatCounts) {
    fs::copy_file(file, backup);
    world.run("UPDATE Team SET Level = 20");
    // With equal times, only the identity of the file tells that another one was moved into its
    // place.
    fs::last_write_time(backup, fs::last_write_time(file));
    fs::rename(backup, file);
    EXPECT_EQ(level(), 10);

    // SQLite creates an empty database where there is none, so 0 tables shows that the deleted
    // file is no longer read.
    fs::remove(file);
    EXPECT_EQ(world.value("SELECT count(*) FROM sqlite_master"), 0);
}

TEST_F(OpenDatabaseTest, AFileWrittenOverInPlaceIsReadAnew) {
    // SQLite itself tells a changed file by a counter. Here both versions reach the same count.
    fs::copy_file(file, backup);
    world.run("UPDATE Team SET Level = 20");
    EXPECT_EQ(level(), 20);
    waitForANewFileTime();
    // If the backup's counter is n, the game's update brought the file to n + 1, and this copy
    // with the update after it ends at n + 1 again. By the counter alone, pages that hold 20 would
    // pass as current.
    fs::copy_file(backup, file, fs::copy_options::overwrite_existing);
    runElsewhere(path, "UPDATE Team SET Level = 30");
    EXPECT_EQ(level(), 30);
    EXPECT_EQ(world.text("PRAGMA integrity_check"), "ok");
}

TEST_F(OpenDatabaseTest, OtherProgramsMayWriteAndChangeTables) {
    EXPECT_EQ(level(), 10);
    runElsewhere(path, "UPDATE Team SET Level = 30");
    EXPECT_EQ(level(), 30);
    runElsewhere(path, "ALTER TABLE Team RENAME COLUMN Level TO Strength");
    EXPECT_EQ(world.value("SELECT Strength FROM Team"), 30);
}

TEST_F(OpenDatabaseTest, WhileItWaitsTheFileIsWhole) {
    world.run("UPDATE Team SET Level = 20");
    fs::copy_file(file, backup);
    fs::rename(backup, world.folder.toStdString() + "/Slot2.DB");
    EXPECT_EQ(Connection("URI=file:" + world.folder + "/Slot2.DB").value("SELECT Level FROM Team").toInt(),
              20);

    // Another program may have changed the way in which the file is written.
    runElsewhere(path, "PRAGMA journal_mode = WAL");
    // Leftovers of that mode would be called Slot1.DB-wal and Slot1.DB-shm, whose extensions are
    // not ".DB".
    world.run("UPDATE Team SET Level = 21");
    for (const auto& entry : fs::directory_iterator(world.folder.toStdString())) {
        EXPECT_EQ(entry.path().extension(), ".DB") << entry.path();
    }
}

TEST_F(OpenDatabaseTest, NoFileStaysOpenAfterClosing) {
    EXPECT_EQ(level(), 10);
    EXPECT_TRUE(isOpen());
    OpenDatabase::closeIdle();
    EXPECT_FALSE(isOpen());
    EXPECT_EQ(level(), 10);
    deleteDatabase(path);
    EXPECT_FALSE(isOpen());
}

TEST_F(OpenDatabaseTest, TwoProcessesAndManyThreadsShareAFile) {
    constexpr int threads = 4;
    constexpr int rounds = 100;
    const auto count = [&] {
        std::vector<std::thread> workers;
        for (int i = 0; i < threads; ++i) {
            workers.emplace_back([&] {
                for (int round = 0; round < rounds; ++round) {
                    // The read and the write share one transaction; apart, two workers could read
                    // the same level and one step would be lost.
                    inTransaction(world.db, [](Connection& connection) {
                        const int before = connection.value("SELECT Level FROM Team").toInt();
                        connection.run("UPDATE Team SET Level = ?", before + 1);
                    });
                    // An EXPECT that fails in the child would not reach the parent's result. An
                    // abort does, through the state that waitpid gives.
                    if (level() <= 10) std::abort();
                }
            });
        }
        for (std::thread& worker : workers) worker.join();
    };
    const pid_t child = startProcess(count);
    count();
    int state = 0;
    waitpid(child, &state, 0);
    EXPECT_EQ(state, 0);
    // Two processes with 4 threads of 100 rounds add 800, so the level ends at 810.
    EXPECT_EQ(level(), 10 + 2 * threads * rounds);
}
