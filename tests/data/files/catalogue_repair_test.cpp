/*
 * Damages, removes, blocks or swaps the files in a game folder, starts the game on it, and checks
 * what the start makes of them. Main.DB is the list of careers and worlds, the Slot files are
 * careers, and a Custom file is a player's world. A list that is lost or damaged is built again
 * from the other files, while one that merely can't be read for now has to stay untouched. Most
 * tests follow the same path: change files, start, and compare the repair result and the list with
 * what the careers hold.
 */
#include "catalogue_repair.h"

#include "database_copy.h"
#include "engine.h"
#include "full_disk.h"
#include "held_file.h"
#include "log.h"
#include "open_database.h"
#include "quick_folder.h"
#include "saved_careers.h"
#include "sqlite_control.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class CatalogueTest : public testing::Test {
protected:
    CatalogueTest() { saves.copyTo(folder.path()); }

    void write(const QString& name, const QByteArray& content) const {
        QFile file(folder.filePath(name));
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(content);
    }
    /// Starts the game.
    SQLiteControl& start() {
        // The new engine is built before the assignment destroys the old one. Treat a reference
        // from an earlier call as dead once this has run again.
        engine = std::make_unique<Engine>(folder.path(), saves.package);
        return *engine->create<SQLiteControl>();
    }
    // This hides the free function of the same name, which is why the tests write ::putAside when
    // they want to move a file.
    QStringList putAside() const { return QDir(folder.path()).entryList({"*.aside*"}); }

    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder{quickFolder()};
    // Declared last and so destroyed first: the game is gone before the temporary folder is
    // deleted with its files.
    std::unique_ptr<Engine> engine;
};

TEST_F(CatalogueTest, IsMadeAnewFromTheCareers) {
    const QString path = folder.filePath("Main.DB");
    const struct {
        const char* name;
        std::function<void()> harm;
        int aside;
    } cases[] = {
        {"missing", [&] { QFile::remove(path); }, 0},
        {"empty", [&] { write("Main.DB", ""); }, 0},
        {"no database", [&] { write("Main.DB", QByteArray(9000, 'x')); }, 1},
        {"without rows", [&] { Connection(path).run("DELETE FROM GameData"); }, 0},
        {"without tables", [&] { Connection(path).run("DROP TABLE GameData; DROP TABLE DBData"); }, 1},
    };
    for (const auto& [name, harm, aside] : cases) {
        SCOPED_TRACE(name);
        // The case before left a repaired folder, so each one starts from fresh copies.
        saves.copyTo(folder.path());
        // This level has to survive the repair. In the first case the whole list is deleted, so
        // the 3 must come back from another file of the folder.
        Connection(path).run("UPDATE UserData SET Level = 3");
        start().ChangeDay(1);
        harm();
        SQLiteControl& database = start();
        EXPECT_EQ(database.repair.found, 2);
        EXPECT_TRUE(database.repair.isNeeded());
        // A file is put aside where it has content that can't be used as a list. An empty file, or
        // a list that has its tables but no rows, is replaced without a copy.
        EXPECT_EQ(database.repair.oldCatalogue.isEmpty(), aside == 0);
        EXPECT_EQ(putAside().size(), aside);

        const QList<GameDataItem> all = database.GetUserBasicData();
        ASSERT_EQ(all.size(), 4);
        // Slots 1 and 2 hold the two careers. All four slots are listed even so, the free ones
        // with Used at 0.
        EXPECT_EQ(all[0].Used + all[1].Used, 2);
        EXPECT_EQ(all[2].Used, 0);
        EXPECT_EQ(all[0].TeamName, "Team");
        EXPECT_EQ(all[0].Country, 7);
        // Career 1 went one day further before the harm, from day 2 to 3, and the new list must
        // show that day; career 2 is still at 2.
        EXPECT_EQ(database.GetDay(1), (std::array{3, 0, 1}));
        EXPECT_EQ(database.GetDay(2), (std::array{2, 0, 1}));
        EXPECT_EQ(database.GetManagerNS(2)[1], "Ruiz");
        EXPECT_EQ(database.EjecutarScalar(database.mainDBPath, "SELECT Level FROM UserData").toInt(), 3);
        EXPECT_EQ(database.GetDBBasicData()[2].Available, 1) << "the player's own database";

        EXPECT_FALSE(start().repair.isNeeded()) << "told once";
    }
}

TEST_F(CatalogueTest, StaysWhereItIsWhileItCantBeRead) {
    const QString list = folder.filePath("Main.DB");
    // Each case returns an object that keeps its trouble going for as long as it lives. The shared
    // pointer to void lets one table hold both kinds, a held file and a full disk, and still
    // destroys them properly.
    const struct {
        const char* name;
        std::function<std::shared_ptr<void>()> trouble;
        QString told;
    } cases[] = {
        {"held by another program", [&] { return std::make_shared<HeldFile>(list); }, "txtFileInUse"},
        {"from before an update, on a full disk",
         [&] {
             // An older version number makes the start update the list, and that needs room to
             // write, which the full disk denies.
             Connection(list).run("PRAGMA user_version = 0");
             return std::make_shared<FullDisk>();
         },
         "txtDeviceFull"},
        {"lost, while a career is held",
         [&] {
             // Here the list has to be made anew, but one career can't be read. Going on without
             // it would drop it from the list, so the start reports the trouble instead.
             QFile::remove(list);
             return std::make_shared<HeldFile>(folder.filePath("Slot1.DB"));
         },
         "txtFileInUse"},
        {"from a newer game, on a full disk",
         [&] {
             Connection(list).run("PRAGMA user_version = 1000");
             return std::make_shared<FullDisk>();
         },
         "txtDeviceFull"},
    };
    for (const auto& [name, trouble, told] : cases) {
        SCOPED_TRACE(name);
        OpenDatabase::closeIdle();
        {
            // The variable is needed: a result that isn't kept would be destroyed at once, and the
            // start would run without the trouble.
            const auto lasting = trouble();
            EXPECT_EQ(start().repair.trouble, told);
        }
        // Being unreadable for a while is no damage, so nothing may be moved away. Once the
        // trouble is over, the next start finds both careers.
        EXPECT_EQ(putAside(), QStringList());
        SQLiteControl& next = start();
        EXPECT_EQ(next.repair.isFromNewerGame, QString(name).startsWith("from a newer"));
        const QList<GameDataItem> all = next.GetUserBasicData();
        ASSERT_EQ(all.size(), 4);
        EXPECT_EQ(all[0].Used + all[1].Used, 2);
        EXPECT_EQ(all[0].TeamName, "Team");
    }
}

TEST_F(CatalogueTest, ACareerThatIsHeldIsNotInTheWayOfANewOne) {
    SQLiteControl& database = start();
    OpenDatabase::closeIdle();
    const HeldFile held(folder.filePath("Slot1.DB"));
    // With the file held, clearing the slot throws and leaves nothing put aside, so the career is
    // still under its own name.
    EXPECT_THROW(database.clearFreeSlot(1), Failure);
    EXPECT_EQ(putAside(), QStringList());
}

TEST_F(CatalogueTest, ADamagedCareerIsListedForThePlayerToDecide) {
    QFile::remove(folder.filePath("Main.DB"));
    // These bytes are no database, but the file still counts as a career that was found. No team
    // name can be read from it, so the list shows the name of the file, and the failure comes when
    // the career is opened.
    write("Slot2.DB", QByteArray(9000, 'x'));
    SQLiteControl& database = start();
    EXPECT_EQ(database.repair.found, 2);
    EXPECT_EQ(database.GetUserBasicData()[1].TeamName, "Slot2.DB");
    EXPECT_THROW(database.careerIn(2), Failure);
}

TEST_F(CatalogueTest, AnOldCareerGetsItsCopyWhenItIsPlayed) {
    // Without this table and with version 1 the file is like a career from before it carried a
    // copy of its entry in the list. Opening it has to bring it up to date, so that it can do
    // without the list afterwards.
    Connection(folder.filePath("Slot2.DB")).run("DROP TABLE GameData; PRAGMA user_version = 1");
    start().careerIn(2);
    QFile::remove(folder.filePath("Main.DB"));
    EXPECT_EQ(start().GetUserBasicData()[1].TeamName, "Team");
}

/// It has its club, its manager and its last night; the list had all else.
TEST_F(CatalogueTest, AnOldCareerIsFoundWithItsNameAndDay) {
    // The season 3 and the day 40 of the slot come from the row added to CareerProgress, the name
    // and the country from the player's row in Team. None of it is in the list, which is deleted
    // next.
    Connection(folder.filePath("Slot2.DB"))
        .run(
            "DROP TABLE GameData; PRAGMA user_version = 1; INSERT INTO CareerProgress VALUES (3, 40, 21);"
            "UPDATE Team SET Name = 'Old', Country = 9 WHERE Player = 1");
    QFile::remove(folder.filePath("Main.DB"));
    const GameDataItem slot = start().GetUserBasicData()[1];
    EXPECT_EQ(slot.TeamName, "Old");
    EXPECT_EQ(slot.Country, 9);
    EXPECT_EQ(slot.ManagerSurname, "Ruiz");
    EXPECT_EQ((std::array{slot.Season, slot.Day, slot.Status}), (std::array{3, 40, 6}));
    EXPECT_NO_THROW(start().careerIn(2));
}

/// As the game advises where a file is missing.
TEST_F(CatalogueTest, ACareerPutBackFromABackupGoesOnFromItsOwnDay) {
    const QByteArray backup = contentOf(folder.filePath("Slot1.DB"));
    SQLiteControl& database = start();
    // Nine steps take the career from day 2 to day 11, and the list with it, while the backup
    // still stands at day 2.
    for (int day = 0; day < 9; ++day) database.ChangeDay(1);
    // Replacing a database file under an open connection can mix old and new pages, so the
    // connections are closed first.
    OpenDatabase::closeIdle();
    write("Slot1.DB", backup);
    // The first pass puts the backup back while the game is running, where careerIn has to notice
    // it; the second does so before a new start. In both the day in the career wins over the later
    // one in the list.
    for (const bool startsAgain : {false, true}) {
        SQLiteControl& next = startsAgain ? start() : database;
        if (!startsAgain) next.careerIn(1);
        EXPECT_EQ(next.GetDay(1), (std::array{2, 0, 1}));
        // Moves the career to day 11 again before the backup is put back, so that the second pass
        // meets the same gap between list and file.
        next.BackToDay(1, 11, 0);
        OpenDatabase::closeIdle();
        write("Slot1.DB", backup);
    }
}

TEST_F(CatalogueTest, ANewCareerDeletesNoOldOne) {
    SQLiteControl& database = start();
    // The list now calls the slot free although a career lies in it. Clearing the slot has to
    // trust the file more than the list and put it aside, not delete it.
    Connection(database.mainDBPath).run("UPDATE GameData SET Used = 0");
    database.clearFreeSlot(1);
    ASSERT_EQ(putAside().size(), 1);
    EXPECT_EQ(Connection(folder.filePath(putAside()[0])).value("SELECT TeamName FROM GameData").toText(),
              "Team");

    // This leaves a file in the slot for a career that was never begun. Clearing removes it
    // without keeping a copy, so the count of files put aside stays at 1.
    ASSERT_TRUE(database.DuplicateDBforPlaying(1, 0, {}));  // interrupted here
    database.clearFreeSlot(1);
    EXPECT_FALSE(isDatabaseThere(database.slotPath(1)));
    EXPECT_EQ(putAside().size(), 1);
}

/// Its file knows nothing of the place from which it comes.
TEST_F(CatalogueTest, ACareerThatIsCopiedElsewhereIsAtHomeThere) {
    // Gives career 1 a day of its own, 9, which the copy in slot 3 must show as well.
    start().BackToDay(1, 9, 0);
    OpenDatabase::closeIdle();
    ASSERT_TRUE(QFile::copy(folder.filePath("Slot1.DB"), folder.filePath("Slot3.DB")));
    {
        SQLiteControl& database = start();
        EXPECT_FALSE(database.repair.isNeeded()) << "nothing was missing or damaged";
        // From here on everything is done to slot 3. If the copy still took itself for slot 1, the
        // new name and the finished phase would land in the wrong entry of the list.
        const QString db = database.careerIn(3);
        database.leavePhase(db, 3, 0, [](Connection&) {});
        EXPECT_TRUE(database.SaveTeamData(db, "Vela", "VEL", 3, 1));
        EXPECT_TRUE(database.EndRacePhase(3, 3));
    }
    SQLiteControl& next = start();
    next.careerIn(3);
    EXPECT_EQ(next.GetDay(3), (std::array{9, 2, 1})) << "a stage that was ridden isn't ridden again";
    EXPECT_EQ(next.GetUserBasicData()[2].TeamName, "Vela");
    // The original must not have moved: still phase 0 of day 9 under the old name, while the copy
    // has reached phase 2 as Vela.
    EXPECT_EQ(next.GetDay(1), (std::array{9, 0, 1}));
    EXPECT_EQ(next.GetUserBasicData()[0].TeamName, "Team");
}

/// The list alone knows who made the players' worlds, and what the manager has won in careers that are gone.
TEST_F(CatalogueTest, WhatWasPutAsideIsReadWhenTheListIsMadeAnew) {
    const QString list = folder.filePath("Main.DB");
    // Dropping one table makes the list unusable, but the tables with the worlds and the manager's
    // level stay readable in the file that is put aside.
    const auto spoil = [&] { Connection(list).run("DROP TABLE GameData"); };
    const struct {
        const char* name;
        std::function<void()> harm;
    } cases[] = {
        {"a damaged list", spoil},
        {"on a full device",
         [&] {
             spoil();
             const FullDisk disk;
             // This start fails for lack of room. The later one, with room again, must still find
             // what the spoiled list knew.
             EXPECT_EQ(start().repair.trouble, "txtDeviceFull");
         }},
        {"the game was killed while it made the new one", [&] { spoil(), ::putAside(list); }},
        {"an older game has opened the folder",
         [&] {
             ::putAside(list);
             // The fresh list from the package gets poorer values for world 3, the file name as
             // its name and 'User' as its maker. The list put aside knows better, so Hills and Eva
             // have to win.
             copyDatabase(saves.package + "/Main.DB", list);
             Connection(list).run(
                 "UPDATE DBData SET Available = 1, Name = 'Custom3.DB', User = 'User', FileName = "
                 "'Custom3.DB'"
                 " WHERE Code = 3; PRAGMA user_version = 1");
         }},
        {"a newer game has", [&] { Connection(list).run("PRAGMA user_version = 1000"); }},
    };
    for (const auto& [name, harm] : cases) {
        SCOPED_TRACE(name);
        saves.copyTo(folder.path());
        start().InsertNewDB(3, "Hills", "Eva", "Custom3.DB", "Many hills");
        Connection(list).run("UPDATE UserData SET Level = 3");
        // Connections are closed before the harm, which replaces files, and again after it, as the
        // harm may have opened new ones.
        OpenDatabase::closeIdle();
        harm();
        OpenDatabase::closeIdle();
        SQLiteControl& database = start();
        const DBDataItem world = database.GetDBBasicData()[2];
        EXPECT_EQ(world.Name + '|' + world.User + '|' + QString::number(world.Available), "Hills|Eva|1");
        EXPECT_EQ(Connection(list).value("SELECT Level FROM UserData").toInt(), 3);
        EXPECT_EQ(database.repair.isFromNewerGame, QString(name).startsWith("a newer"));
        EXPECT_EQ(database.GetUserBasicData()[0].Used + database.GetUserBasicData()[1].Used, 2);
    }
}

TEST_F(CatalogueTest, ACareerFromANewerGameIsListedAsItIs) {
    start().BackToDay(2, 31, 0);
    // The version is higher than this game knows, but the entry can still be read: the new list
    // shows the name and day 31 instead of treating the file as damaged.
    Connection(folder.filePath("Slot2.DB")).run("PRAGMA user_version = 1000");
    QFile::remove(folder.filePath("Main.DB"));
    SQLiteControl& database = start();
    EXPECT_EQ(database.GetUserBasicData()[1].TeamName, "Team");
    EXPECT_EQ(database.GetDay(2), (std::array{31, 0, 1}));
}

/// Names that an earlier version changed in the career only.
TEST_F(CatalogueTest, TheListShowsTheNamesThatTheCareerUses) {
    // The change goes past the game, so the list still has the old names when it starts. The
    // career's version wins; the first name wasn't changed and stays Ana.
    Connection(folder.filePath("Slot1.DB"))
        .run("UPDATE Team SET Name = 'Vela' WHERE Player = 1; UPDATE UserData SET Surname = 'Vidal'");
    const GameDataItem slot = start().GetUserBasicData()[0];
    EXPECT_EQ(slot.TeamName + ' ' + slot.ManagerName + ' ' + slot.ManagerSurname, "Vela Ana Vidal");
}

/// Which makes room there.
TEST_F(CatalogueTest, ACareerCanBeDeletedOnAFullDevice) {
    {
        SQLiteControl& database = start();
        const FullDisk disk;
        EXPECT_TRUE(database.BorrarPartida(1));
        EXPECT_FALSE(isDatabaseThere(database.slotPath(1)));
        // The row of the slot isn't removed but emptied: apart from its code it equals a new item.
        EXPECT_EQ(database.GetUserBasicData()[0], GameDataItem{.Code = 1});
        EXPECT_EQ(database.GetUserID(1), 0);
        EXPECT_TRUE(database.ConfirmarBorradoCustom(3));
        EXPECT_EQ(database.GetDBBasicData()[2].Available, 0);
    }
    // The second start runs without the full disk and must not bring the career back from anything
    // that was left over.
    EXPECT_EQ(start().GetUserBasicData()[0], GameDataItem{.Code = 1});
    EXPECT_EQ(QDir(folder.path()).entryList({"Slot1*"}), QStringList());
    EXPECT_EQ(Connection(folder.filePath("Main.DB")).value("SELECT sum(Available) FROM DBData").toInt(), 2);
}

/// An empty list is whole, and on a new device there was none.
TEST_F(CatalogueTest, TheFirstCareerThatIsCopiedHereIsNoRepair) {
    // One pass copies the career to a folder where the game has made its empty list, the other to
    // a folder that has no list at all.
    for (const bool hasStarted : {true, false}) {
        const QTemporaryDir device(quickFolder());
        const auto startHere = [&] {
            // The engine is local, so the game has ended and let go of its files when the lambda
            // returns.
            Engine game(device.path(), saves.package);
            return game.create<SQLiteControl>()->repair.isNeeded();
        };
        if (hasStarted) startHere();
        ASSERT_TRUE(QFile::copy(folder.filePath("Slot1.DB"), device.filePath("Slot1.DB")));
        EXPECT_FALSE(startHere()) << hasStarted;
        QFile::remove(device.filePath("Main.DB"));
        // Again a career lies there without a list, but now it is a repair. The start before must
        // therefore have left a trace outside Main.DB that tells a lost list from a new device.
        EXPECT_TRUE(startHere());
    }
}

/// Neither now nor from a list that was put aside.
TEST_F(CatalogueTest, ADeletedWorldLeavesNothingToTheNextFileInItsPlace) {
    const QByteArray next = contentOf(folder.filePath("Custom3.DB"));
    for (const bool isFull : {false, true}) {
        saves.copyTo(folder.path());
        {
            SQLiteControl& database = start();
            database.takeSharedWorld(
                {.Code = 3, .Available = 1, .Name = "Hills", .User = "Eva", .SharedID = 7}, next);
            OpenDatabase::closeIdle();
            // This copy plays a list that was put aside earlier and still knows the world as Hills
            // by Eva. Deleting the world has to reach it too, or a later repair could give the old
            // name to the next file.
            ASSERT_TRUE(QFile::copy(folder.filePath("Main.DB"), folder.filePath("Main.DB.aside1")));
            // The full disk exists in the second pass alone and lasts to the end of the block, so
            // that the deletion runs under it.
            const auto disk = isFull ? std::make_unique<FullDisk>() : nullptr;
            ASSERT_TRUE(database.ConfirmarBorradoCustom(3));
        }
        OpenDatabase::closeIdle();
        write("Custom3.DB", next);
        // Two starts, as the first takes the new file into the list and the second could still
        // bring back old details.
        for (int starts = 0; starts < 2; ++starts) {
            const DBDataItem world = start().GetDBBasicData()[2];
            EXPECT_EQ(world.Available, 1);
            EXPECT_EQ(world.User, playerOwner) << isFull << starts;
            EXPECT_NE(world.Name, "Hills");
            EXPECT_EQ(world.SharedID, 0);
        }
        EXPECT_EQ(QDir(folder.path()).entryList({"Custom3*"}), QStringList{"Custom3.DB"});
    }
}

TEST_F(CatalogueTest, ACareerThatCantBeDeletedKeepsItsBackups) {
    SQLiteControl& database = start();
    // A folder with something in it can't be removed like a file, so deleting this career is bound
    // to fail on any system.
    ASSERT_TRUE(QDir(folder.path()).mkpath("Slot3.DB/held"));
    write("Slot3.DB.before-fix-1", "backup");
    EXPECT_FALSE(database.BorrarPartida(3));
    // The backup may go after the career itself is gone. Deleted in the other order, a failure
    // would leave the player with neither a clean slot nor a way back.
    EXPECT_EQ(QDir(folder.path()).entryList({"Slot3*"}), (QStringList{"Slot3.DB", "Slot3.DB.before-fix-1"}));
}

}  // namespace
