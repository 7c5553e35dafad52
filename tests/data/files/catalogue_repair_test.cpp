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
        engine = std::make_unique<Engine>(folder.path(), saves.package);
        return *engine->create<SQLiteControl>();
    }
    QStringList putAside() const { return QDir(folder.path()).entryList({"*.aside*"}); }

    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder{quickFolder()};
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
        saves.copyTo(folder.path());
        Connection(path).run("UPDATE UserData SET Level = 3");
        start().ChangeDay(1);
        harm();
        SQLiteControl& database = start();
        EXPECT_EQ(database.repair.found, 2);
        EXPECT_EQ(database.repair.oldCatalogue.isEmpty(), aside == 0);
        EXPECT_EQ(putAside().size(), aside);

        const QList<GameDataItem> all = database.GetUserBasicData();
        ASSERT_EQ(all.size(), 4);
        EXPECT_EQ(all[0].Used + all[1].Used, 2);
        EXPECT_EQ(all[2].Used, 0);
        EXPECT_EQ(all[0].TeamName, "Team");
        EXPECT_EQ(all[0].Country, 7);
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
    const struct {
        const char* name;
        std::function<std::shared_ptr<void>()> trouble;
        QString told;
    } cases[] = {
        {"held by another program", [&] { return std::make_shared<HeldFile>(list); }, "txtFileInUse"},
        {"from before an update, on a full disk",
         [&] {
             Connection(list).run("PRAGMA user_version = 0");
             return std::make_shared<FullDisk>();
         },
         "txtDeviceFull"},
        {"lost, while a career is held",
         [&] {
             QFile::remove(list);
             return std::make_shared<HeldFile>(folder.filePath("Slot1.DB"));
         },
         "txtFileInUse"},
    };
    for (const auto& [name, trouble, told] : cases) {
        SCOPED_TRACE(name);
        OpenDatabase::closeIdle();
        {
            const auto lasting = trouble();
            EXPECT_EQ(start().repair.trouble, told);
        }
        EXPECT_EQ(putAside(), QStringList());
        const QList<GameDataItem> all = start().GetUserBasicData();
        ASSERT_EQ(all.size(), 4);
        EXPECT_EQ(all[0].Used + all[1].Used, 2);
        EXPECT_EQ(all[0].TeamName, "Team");
    }
}

TEST_F(CatalogueTest, ACareerThatIsHeldIsNotInTheWayOfANewOne) {
    SQLiteControl& database = start();
    OpenDatabase::closeIdle();
    const HeldFile held(folder.filePath("Slot1.DB"));
    EXPECT_THROW(database.clearFreeSlot(1), Failure);
    EXPECT_EQ(putAside(), QStringList());
}

TEST_F(CatalogueTest, ADamagedCareerIsListedForThePlayerToDecide) {
    QFile::remove(folder.filePath("Main.DB"));
    write("Slot2.DB", QByteArray(9000, 'x'));
    SQLiteControl& database = start();
    EXPECT_EQ(database.repair.found, 2);
    EXPECT_EQ(database.GetUserBasicData()[1].TeamName, "Slot2.DB");
    EXPECT_THROW(database.careerIn(2), Failure);
}

TEST_F(CatalogueTest, AnOldCareerGetsItsCopyWhenItIsPlayed) {
    Connection(folder.filePath("Slot2.DB")).run("DROP TABLE GameData; PRAGMA user_version = 1");
    start().careerIn(2);
    QFile::remove(folder.filePath("Main.DB"));
    EXPECT_EQ(start().GetUserBasicData()[1].TeamName, "Team");
}

/// It has its club, its manager and its last night; the list had all else.
TEST_F(CatalogueTest, AnOldCareerIsFoundWithItsNameAndDay) {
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
    for (int day = 0; day < 9; ++day) database.ChangeDay(1);
    OpenDatabase::closeIdle();
    write("Slot1.DB", backup);
    for (const bool startsAgain : {false, true}) {
        SQLiteControl& next = startsAgain ? start() : database;
        if (!startsAgain) next.careerIn(1);
        EXPECT_EQ(next.GetDay(1), (std::array{2, 0, 1}));
        next.BackToDay(1, 11, 0);
        OpenDatabase::closeIdle();
        write("Slot1.DB", backup);
    }
}

TEST_F(CatalogueTest, ANewCareerDeletesNoOldOne) {
    SQLiteControl& database = start();
    Connection(database.mainDBPath).run("UPDATE GameData SET Used = 0");
    database.clearFreeSlot(1);
    ASSERT_EQ(putAside().size(), 1);
    EXPECT_EQ(Connection(folder.filePath(putAside()[0])).value("SELECT TeamName FROM GameData").toText(),
              "Team");

    ASSERT_TRUE(database.DuplicateDBforPlaying(1, 0, {}));  // interrupted here
    database.clearFreeSlot(1);
    EXPECT_FALSE(isDatabaseThere(database.slotPath(1)));
    EXPECT_EQ(putAside().size(), 1);
}

}  // namespace
