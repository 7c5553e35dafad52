/*
 * Checks what Connection and Statement promise: values are read strictly by stored type, floats
 * and chance agree with the game's own, nothing inside a file runs by itself, and a transaction
 * happens wholly or not at all. For the last of these, two threads compete, a child process is
 * killed at work, and a limit on file size plays a full disk. The tests then look for sums and
 * counts that a half-done transaction would upset.
 */
#include "sql_connection.h"

#include "child_process.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

#include <sys/resource.h>

#include <csignal>
#include <thread>

namespace {

TEST(Connection, ReadsStrictlyByStoredType) {
    const SmallWorld world;
    Connection connection(world.db);
    // An integer may be read as a real, but 2.5 not as an integer, and NULL not as a text.
    // 5000000000 is beyond 32 bits, so only longInteger takes it.
    Statement row = connection.query("SELECT 7, 2.5, 'seven', NULL, 5000000000");
    ASSERT_TRUE(row.next());
    EXPECT_EQ(row.integer(0), 7);
    EXPECT_EQ(row.real(0), 7.0);
    EXPECT_EQ(row.longInteger(4), 5000000000);
    EXPECT_THROW(row.text(0), Failure);
    EXPECT_THROW(row.integer(1), Failure);
    EXPECT_THROW(row.real(2), Failure);
    EXPECT_THROW(row.text(3), Failure);
    EXPECT_THROW(row.integer(4), Failure);
    EXPECT_FALSE(row.next());
}

TEST(Connection, StoresAFloatAsTheNumberThatTheGameShows) {
    SmallWorld world;
    const int rider = world.addRider({});
    // Widened to a double, 73.7F is about 73.699997. The exact comparison below holds only if 73.7
    // is stored instead.
    Connection(world.db).run("UPDATE RiderStats SET Sprint = ? WHERE RiderCode = ?", 73.7F, rider);
    EXPECT_EQ(world.real("SELECT Sprint FROM RiderStats"), 73.7);
}

TEST(Connection, DrawsFromTheGamesChance) {
    const SmallWorld world;
    SeededRandom seeded(5);
    // Has the same seed but is not in the scope, so it foretells the numbers that SQL's random()
    // must draw, in their order.
    SeededRandom same(5);
    const RandomScope scope(seeded);
    Connection connection(world.db);
    Statement row = connection.query("SELECT random(), random()");
    ASSERT_TRUE(row.next());
    EXPECT_EQ(row.longInteger(0), same.bits());
    EXPECT_EQ(row.longInteger(1), same.bits());
}

TEST(Connection, NothingInAFileRunsByItself) {
    SmallWorld world;
    world.addTeam({.code = 1});
    world.run(
        "CREATE TRIGGER t AFTER UPDATE ON Team BEGIN DELETE FROM Finanzas; END;"
        "CREATE VIEW v AS SELECT * FROM Team");
    world.run("UPDATE Team SET Level = 1");
    // The world begins with 17 rows here, and the trigger would have deleted them all.
    EXPECT_EQ(world.value("SELECT count(*) FROM Finanzas"), 17);
    EXPECT_THROW(world.value("SELECT count(*) FROM v"), Failure);
    EXPECT_THROW(world.run("ATTACH '" + world.folder + "/other.DB' AS other"), Failure);
}

TEST(Connection, CompactsAFile) {
    SmallWorld world;
    // Writes 9999 rows with 100 characters each and drops them. SQLite keeps the freed pages in
    // the file, so page_count falls only with the vacuum.
    world.run(
        "CREATE TABLE Big AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT 9999)"
        " SELECT i, hex(zeroblob(50)) FROM n; DROP TABLE Big");
    const int before = world.value("PRAGMA page_count");
    Connection(world.db).vacuum();
    EXPECT_LT(world.value("PRAGMA page_count"), before / 2);
}

TEST(Connection, WritersWaitForEachOther) {
    SmallWorld world;
    const auto write = [&] {
        for (int i = 0; i < 50; ++i) {
            inTransaction(world.db, [](Connection& connection) {
                const int day = connection.value("SELECT Dia FROM Finanzas WHERE Indice = 1").toInt();
                // Invites the other thread in between read and write. If both could read the same
                // day, a step would be lost and the sum would stay below 2 * 50.
                std::this_thread::yield();
                connection.run("UPDATE Finanzas SET Dia = ? WHERE Indice = 1", day + 1);
            });
        }
    };
    std::thread other(write);
    write();
    other.join();
    EXPECT_EQ(world.value("SELECT Dia FROM Finanzas WHERE Indice = 1"), 100);
}

/// Money moves from one account to the next and back, in texts large enough to spill into the file before
/// they are committed.
void moveMoney(const QString& db) {
    // Has no end of its own: the process that runs it is meant to be killed.
    for (int amount = 1;; ++amount) {
        inTransaction(db, [&](Connection& connection) {
            // With room for hardly a page in memory, the 100 messages of 3000 characters are
            // written to the file before the commit, so that a kill can find it half changed.
            connection.run("PRAGMA cache_size = 1; PRAGMA cache_spill = 1");
            connection.run("UPDATE Finanzas SET Temporada = Temporada - ? WHERE Indice = 1", amount);
            connection.run("UPDATE Mensajes SET valor1 = ?, Leido = ?", QString(3000, 'x'), amount);
            connection.run("UPDATE Finanzas SET Temporada = Temporada + ? WHERE Indice = 2", amount);
        });
    }
}

TEST(Connection, AKilledWriterLeavesAllOrNothing) {
    SmallWorld world;
    for (int i = 0; i < 100; ++i) world.add("Mensajes", {});
    int moved = 0;
    // Runs 25 rounds, and goes on to 500 at most while no round has shown a finished transfer. The
    // wait grows from 2 ms to 42.8 ms over the first 25, so the kills fall at different points.
    for (int round = 0; round < 25 || (moved == 0 && round < 500); ++round) {
        const pid_t child = startProcess([&] { moveMoney(world.db); });
        usleep(2000 + 1700 * round);
        kill(child, SIGKILL);
        int state = 0;
        waitpid(child, &state, 0);
        ASSERT_TRUE(WIFSIGNALED(state));  // it was killed, it didn't fail

        ASSERT_EQ(world.text("PRAGMA integrity_check"), "ok");
        // Every transaction takes from one account what it gives to the other, so any sum but 0
        // shows a transfer cut in half. In the same way all messages must carry one amount.
        ASSERT_EQ(world.value("SELECT sum(Temporada) FROM Finanzas"), 0);
        ASSERT_EQ(world.value("SELECT count(DISTINCT Leido) FROM Mensajes"), 1);
        moved += world.value("SELECT Temporada > 0 FROM Finanzas WHERE Indice = 2");
    }
    EXPECT_GT(moved, 0);
}

TEST(Connection, AFullDiskFailsAndChangesNothing) {
    SmallWorld world;
    // The size of the file in bytes, despite the name; the limit leaves 8192 more.
    const int pages = world.value("PRAGMA page_count") * world.value("PRAGMA page_size");
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // By default this signal ends the process. When it is ignored, the write that goes over the
    // limit returns an error, which SQLite can report.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Keeps the hard limit, without which the soft one could not be raised again afterwards.
    const rlimit full{static_cast<rlim_t>(pages + 8192), before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    const auto failure = failureOf([&] {
        inTransaction(world.db, [](Connection& connection) {
            connection.run("UPDATE Finanzas SET Dia = 5");
            Statement add = connection.prepare("INSERT INTO Region (Name) VALUES (?)");
            // About 1 MB of text, far more than the limit leaves room for.
            for (int i = 0; i < 1000; ++i) add.run(QString(1000, 'x'));
        });
    });
    // The limit holds for the whole process, so it is lifted before the checks and the tests that
    // follow. failureOf catches the failure, so this line is reached.
    setrlimit(RLIMIT_FSIZE, &before);
    std::signal(SIGXFSZ, handler);

    EXPECT_TRUE(failure);
    // This update came first in the same transaction and has to be undone with the inserts that
    // failed.
    EXPECT_EQ(world.value("SELECT sum(Dia) FROM Finanzas"), 0);
    EXPECT_EQ(world.value("SELECT count(*) FROM Region"), 0);
    EXPECT_EQ(world.text("PRAGMA integrity_check"), "ok");
}

}  // namespace
