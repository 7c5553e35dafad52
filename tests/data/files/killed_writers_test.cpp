/*
 * Cuts off a run of game work at one change after another, then starts a new engine on the same
 * folder and checks what is left there. A round lays the files out afresh, runs the work inside
 * losesPower with failPowerAfter set to the loop's count, and looks at the folder. The loop ends
 * after the first round in which losesPower returns false, so the finished work is checked as
 * well. Counters gathered over the rounds show at the end whether the kills fell where they tell
 * something.
 */
#include "database_copy.h"
#include "engine.h"
#include "failing_power.h"
#include "log.h"
#include "open_database.h"
#include "quick_folder.h"
#include "saved_careers.h"
#include "sqlite_control.h"
#include "whole_file.h"

#include <QDir>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// What a player does with careers, from the beginning of one to the end of another.
void play(SQLiteControl& database) {
    database.clearFreeSlot(3);
    // A refused career has to stop the run, or the steps below would work on a slot 3 that was
    // never filled.
    if (!database.DuplicateDBforPlaying(3, 3, {.teamCode = 1, .teamName = "New"})) throw Failure("no career");
    database.PagoDiaCiclistas(database.paths[0]);
    database.completeCareer(3, "Eva", "Soler", FrontEnd::hub);
    database.ChangeDay(3);
    database.ChangeDay(1);
    // The function that is passed does nothing, so the changes that count here are those of
    // leavePhase itself.
    database.leavePhase("URI=file:" + database.slotPath(1), 1, 0, [](Connection&) {});
    database.BorrarPartida(2);
    database.CreateCustomTemp(0);
    database.CopyTemptoCustom(3);
}

}  // namespace

/// At each point a slot is free, or holds a whole career, whose date is the one that it was left at or the
/// next.
TEST(KilledWriters, LeaveWholeCareersAtEveryStep) {
    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder(quickFolder());
    bool isKilled = true;
    int begun = 0;
    int steps = 0;
    for (; isKilled; ++steps) {
        saves.copyTo(folder.path());
        isKilled = losesPower([&] {
            // Set before the engine exists, so that the changes made while it starts are cut off
            // too.
            failPowerAfter(steps);
            Engine engine(folder.path(), saves.package);
            play(*engine.create<SQLiteControl>());
        });

        SCOPED_TRACE("killed before change " + std::to_string(steps));
        Engine engine(folder.path(), saves.package);
        auto* database = engine.create<SQLiteControl>();
        // SQLite puts "-mj" into the name of the journal that ties a commit over several databases
        // together. None may be left once the new engine has started.
        ASSERT_EQ(QDir(folder.path()).entryList({"*-mj*"}), QStringList());
        for (const GameDataItem& slot : database->GetUserBasicData()) {
            if (!slot.Used) {
                // play() deletes slot 2 and fills slot 3, but never deletes slot 1, so that one
                // has to be in use after any kill.
                ASSERT_NE(slot.Code, 1);
                ASSERT_EQ(slot, GameDataItem{.Code = slot.Code}) << "nothing of a deleted career stays";
                // A slot that is listed as free may still have a file from the kill. Clearing it
                // has to work, and only after that must the file be gone.
                ASSERT_NO_THROW(database->clearFreeSlot(slot.Code));
                ASSERT_FALSE(isDatabaseThere(database->slotPath(slot.Code)));
                continue;
            }
            const auto failure = failureOf([&] {
                const QString db = database->careerIn(slot.Code);
                if (database->GetTeamData(db).isEmpty()) throw Failure("There are no teams");
            });
            ASSERT_FALSE(failure) << failure->toStdString();
            // Slot 1 goes from day 2 to 3 and the new career in slot 3 from day 1 to 2. Day 2 is
            // therefore right for both, and the slot decides whether 3 or 1 is the other day
            // allowed.
            ASSERT_TRUE(slot.Day == 2 || slot.Day == (slot.Code == 1 ? 3 : 1)) << slot.Day;
            ASSERT_FALSE(slot.ManagerSurname.isEmpty());
            begun += slot.Code == 3;
        }
    }
    std::printf("%d steps, %d with new\n", steps, begun);
    EXPECT_GT(begun, 0);
    // Needs at least one round in which slot 3 was still free, as the line above needs one in
    // which it was used.
    EXPECT_LT(begun, steps);
}

/// The player's own world makes room for Eva's, whose file says that it comes from somebody else.
TEST(KilledWriters, LeaveNobodysWorldAsAnothers) {
    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder(quickFolder());
    const QByteArray shared = contentOf(saves.package + "/Default.DB");
    bool isKilled = true;
    int own = 0;
    int steps = 0;
    for (; isKilled; ++steps) {
        saves.copyTo(folder.path());
        isKilled = losesPower([&] {
            Engine engine(folder.path(), saves.package);
            auto& database = *engine.create<SQLiteControl>();
            database.CreateCustomTemp(0);
            database.CopyTemptoCustom(3);
            // Set only now, so each round has the player's own world complete in place 3 and the
            // kill falls into the exchange or the deletion.
            failPowerAfter(steps);
            database.takeSharedWorld({3, 1, "Hills", "Eva", {}, "Many hills"}, shared);
            database.ConfirmarBorradoCustom(3);
        });

        SCOPED_TRACE("killed before change " + std::to_string(steps));
        Engine engine(folder.path(), saves.package);
        auto& database = *engine.create<SQLiteControl>();
        const DBDataItem world = database.GetDBBasicData()[2];
        const QString path = folder.filePath("Custom3.DB");
        ASSERT_EQ(QDir(folder.path()).entryList({"Arrived*.DB"}), QStringList());
        // The list and the folder are written separately, so a kill between the two could leave an
        // entry without a file or a file without an entry.
        ASSERT_EQ(world.Available, isDatabaseThere(path));
        if (!world.Available) continue;
        // The owner's mark is in the world's file, the name in the list. Both have to tell of the
        // same person.
        const bool isEvas = database.GetOwnerUserData("URI=file:" + path) == otherOwner;
        ASSERT_EQ(world.User, isEvas ? "Eva" : playerOwner);
        own += !isEvas;
    }
    std::printf("%d steps, %d with the own world\n", steps, own);
    EXPECT_GT(own, 0);
    // Asks for at least three rounds that ended with Eva's world or with none: of 10 rounds, own
    // may count 7 at most.
    EXPECT_LT(own, steps - 2);
}

/// SQLite would take back in it what it had begun to write into the other one.
TEST(KilledWriters, AnOlderCareerThatIsPutBackStaysAsItIs) {
    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder(quickFolder());
    const QString path = folder.filePath("Slot1.DB");
    saves.copyTo(folder.path());
    // More than SQLite holds in memory
    Connection(path).run(
        "CREATE TABLE Large AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT 4000)"
        " SELECT printf('%900d', i) AS text FROM n");
    // Closes the kept handles before the file is read as plain bytes, to which later rounds are
    // compared.
    OpenDatabase::closeIdle();
    const QByteArray older = contentOf(path);
    bool isKilled = true;
    int spoilt = 0;
    int steps = 0;
    for (; isKilled; steps += 97) {
        replaceFile(path, older);
        isKilled = losesPower([&] {
            Engine engine(folder.path(), saves.package);
            engine.create<SQLiteControl>()->ChangeDay(1);
            Connection career(path);
            // The numbers were padded with spaces to 900 characters, so an exchange of the padding
            // rewrites about 3.6 MB. This first one is finished before the power is limited; the
            // second is the one that is cut off.
            career.run("UPDATE Large SET text = replace(text, ' ', '-')");
            failPowerAfter(steps);
            career.run("UPDATE Large SET text = replace(text, '-', '+')");
        });
        // The older bytes now lie beside whatever journal the killed update left. The start of the
        // engine below must not let that journal be rolled back into them.
        replaceFile(path, older);
        Engine engine(folder.path(), saves.package);
        engine.create<SQLiteControl>();
        OpenDatabase::closeIdle();
        spoilt += contentOf(path) != older;
    }
    std::printf("%d kills\n", steps / 97);
    EXPECT_EQ(spoilt, 0);
}

/// Both began alike, and were changed equally often.
TEST(KilledWriters, AnotherCareerInTheirPlaceStaysAsItIs) {
    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder(quickFolder());
    bool isKilled = true;
    int spoilt = 0;
    int put = 0;
    int steps = 0;
    for (; isKilled; ++steps) {
        saves.copyTo(folder.path());
        const QByteArray other = contentOf(folder.filePath("Slot2.DB"));
        isKilled = losesPower([&] {
            Engine engine(folder.path(), saves.package);
            auto& database = *engine.create<SQLiteControl>();
            failPowerAfter(steps);
            database.EjecutarNonQuery("URI=file:" + database.slotPath(1),
                                      "UPDATE Rider SET Name = 'x'; UPDATE Team SET Name = 'y'");
        });
        replaceFile(folder.filePath("Slot1.DB"), other);
        Engine engine(folder.path(), saves.package);
        auto& database = *engine.create<SQLiteControl>();
        OpenDatabase::closeIdle();
        spoilt += contentOf(folder.filePath("Slot1.DB")) != other;
        // Without a single journal put aside, no kill would have left anything that could spoil
        // the other career, and a count of 0 spoilt would prove nothing.
        put += QDir(folder.path()).entryList({"Slot1.DB-journal.aside*"}).size();
        ASSERT_TRUE(database.BorrarPartida(1));
        ASSERT_EQ(QDir(folder.path()).entryList({"Slot1*"}), QStringList()) << "its journals go with it";
    }
    std::printf("%d kills, %d journals put aside\n", steps, put);
    EXPECT_EQ(spoilt, 0);
    EXPECT_GT(put, 0);
}
