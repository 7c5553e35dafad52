/*
 * Tries the copying of database files: the first start that fills the save folder, new games made
 * from templates, the player's own databases, the update to a newer package, and copies that are
 * killed, run beside a writer or out of room. FilesTest builds a package whose two templates
 * differ in owner and marker, so that a result tells which file it came from. GameFilesTest puts
 * the same files into the save folder and calls DatabaseFiles directly, without an Engine.
 */
#include "database_files.h"

#include "child_process.h"
#include "database_copy.h"
#include "engine.h"
#include "log.h"
#include "preferences.h"
#include "save_slots.h"
#include "small_world.h"
#include "sqlite_control.h"

#include <QDir>
#include <QFile>

#include <gtest/gtest.h>
#include <sqlite3.h>

#include <sys/resource.h>

#include <csignal>

namespace {

void write(const QString& path, const QByteArray& content) {
    QFile file(path);
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(content);
}

QString ownerOf(const QString& path) {
    return Connection("URI=file:" + path).value("SELECT DataBaseOwner FROM UserData").toText();
}

/// A package with a men's and a women's template, told apart by a name and by their owner, and an empty
/// save folder.
class FilesTest : public testing::Test {
protected:
    SmallWorld world;
    const QString package = world.folder + "/package";
    const QString save = world.folder + "/save";

    void SetUp() override {
        world.addTeam({.code = 1, .riders = 2});
        world.fillDivisions();
        world.addRoads(world.addRace({.code = 1}));
        QDir(world.folder).mkpath("package");
        QDir(world.folder).mkpath("save");
        copyDatabase(world.folder + "/Main.DB", package + "/Main.DB");
        // Both templates are copies of the same Slot1.DB, so each change has to be made before its
        // copy. The marker is added after the men's copy and is therefore missing from Default.DB.
        world.run("UPDATE UserData SET DataBaseOwner = 'men'");
        copyDatabase(world.folder + "/Slot1.DB", package + "/Default.DB");
        world.run("UPDATE UserData SET DataBaseOwner = 'women'");
        world.add("Nombres", {{"Codigo", 1}, {"Nombre", womensMarkerName}});
        copyDatabase(world.folder + "/Slot1.DB", package + "/DefaultF.DB");
    }
};

TEST_F(FilesTest, TheFirstStartCopiesWhatIsMissingAndNoMore) {
    write(save + "/Default.DB", "");  // left behind by something that looked for it
    Engine engine(save, package);
    auto* first = engine.create<SQLiteControl>();
    EXPECT_EQ(ownerOf(save + "/Default.DB"), "men");
    EXPECT_EQ(ownerOf(save + "/DefaultF.DB"), "women");
    EXPECT_EQ(first->GetDay(1), (std::array{1, 1, 1}));
    EXPECT_EQ(engine.preferences().integer("Install"), 1);

    // A change that the package's list doesn't have shows whether the second start copies over
    // what is there: day 2 must come back, not day 1.
    Connection(first->mainDBPath).run("UPDATE GameData SET Day = 2, Status = 0 WHERE Code = 1");
    auto* second = engine.create<SQLiteControl>();
    EXPECT_TRUE(first->isDestroyed());
    EXPECT_EQ(engine.find<SQLiteControl>(SQLiteControl::objectName), second);
    EXPECT_EQ(second->GetDay(1), (std::array{2, 0, 1}));
}

TEST_F(FilesTest, AuthorsWorkOnThePackageItself) {
    Engine engine(save, package);
    auto* database = engine.create<SQLiteControl>([](SQLiteControl& control) {
        control.EditorMode = true;
        control.EditorModeSex = 1;
    });
    EXPECT_EQ(database->paths[0], "URI=file:" + package + "/DefaultF.DB");
}

class GameFilesTest : public FilesTest {
protected:
    InWorld<DatabaseFiles> files{world};

    void SetUp() override {
        FilesTest::SetUp();
        files.saveFolder = save;
        files.packageFolder = package;
        files.mainDBPath = "URI=file:" + save + "/Main.DB";
        for (const QString name : {"/Main.DB", "/Default.DB", "/DefaultF.DB"})
            copyDatabase(package + name, save + name);
    }
};

TEST_F(GameFilesTest, ANewGameStartsFromTheChosenDatabase) {
    // With a women's database as Custom3.DB, original 3 can be told from a fallback to the men's
    // template.
    copyDatabase(package + "/DefaultF.DB", save + "/Custom3.DB");
    struct Case {
        int original;
        const char* owner;
        bool isWomens;
    };
    // 0 and 1 are the two templates and 3 is Custom3.DB. The other numbers have no file here, so
    // the game starts from the men's template. The owner is rewritten and follows the number asked
    // for, not the file: 7 gives Other although the men's template was used, and UsedDB keeps the
    // 7 as well.
    for (const auto& [original, owner, womens] : std::initializer_list<Case>{{0, "Vorn Studios", false},
                                                                             {1, "Vorn Studios", true},
                                                                             {2, "Other", false},
                                                                             {3, "Other", true},
                                                                             {-1, "Vorn Studios", false},
                                                                             {7, "Other", false}}) {
        SCOPED_TRACE(original);
        // A slot that already has a database keeps it, so without this the later rounds would look
        // at the file of the first.
        deleteDatabase(save + "/Slot2.DB");
        EXPECT_TRUE(files.DuplicateDBforPlaying(2, original, {}));
        EXPECT_EQ(files.paths[0], "URI=file:" + save + "/Slot2.DB");
        EXPECT_EQ(ownerOf(save + "/Slot2.DB"), owner);
        Connection connection(files.paths[0]);
        EXPECT_EQ(isWomens(connection), womens);
    }
    EXPECT_EQ(Connection(files.mainDBPath).value("SELECT UsedDB FROM GameData WHERE Code = 2").toInt(), 7);
}

TEST_F(GameFilesTest, ADamagedTemplateIsTakenFromThePackageAgain) {
    for (const QByteArray content : {"", "no database"}) {
        write(save + "/DefaultF.DB", content);
        files.openBase(1);
        EXPECT_EQ(ownerOf(save + "/DefaultF.DB"), "women");
    }
    write(save + "/Custom3.DB", "no database");  // this one belongs to the player
    EXPECT_THROW(files.openBase(3), Failure);
    EXPECT_EQ(contentOf(save + "/Custom3.DB"), "no database");
    // The failed call leaves the path at the database opened before it.
    EXPECT_EQ(files.paths[0], "URI=file:" + save + "/DefaultF.DB");
}

TEST_F(GameFilesTest, ASlotThatHasADatabaseKeepsIt) {
    copyDatabase(package + "/DefaultF.DB", save + "/Slot2.DB");
    EXPECT_TRUE(files.DuplicateDBforPlaying(2, 0, {}));
    Connection connection(files.paths[0]);
    EXPECT_TRUE(isWomens(connection));
}

TEST_F(GameFilesTest, TheEditorsCopyBecomesAPlayersOwnDatabase) {
    const LogCapture log;
    EXPECT_TRUE(files.CreateCustomTemp(1));
    // This row marks the scratch copy. It tells below whether a later scratch copy came from a
    // template, with 0 rows, or from Custom4.DB, with 1.
    Connection(files.paths[0]).run("INSERT INTO Region (Name) VALUES ('new')");
    EXPECT_TRUE(files.CopyTemptoCustom(4));
    EXPECT_EQ(files.defaultDBPath, "URI=file:" + package + "/Default.DB");

    InWorld<SaveSlots> saves(world);
    saves.mainDBPath = files.mainDBPath;
    saves.saveFolder = files.saveFolder;
    const DBDataItem entry = saves.GetDBBasicData().last();
    EXPECT_EQ(entry.Available, 1);
    EXPECT_EQ(entry.Name, "Custom Women DB");
    EXPECT_EQ(entry.Filename, "Custom4.DB");
    EXPECT_TRUE(entry.Description.startsWith("New Custom Women DB 20"));

    EXPECT_TRUE(files.CreateCustomTemp(0));  // replaces the scratch copy
    EXPECT_EQ(Connection(files.paths[0]).value("SELECT count(*) FROM Region").toInt(), 0);
    EXPECT_TRUE(files.CreateCustomTemp(4, 0));
    EXPECT_EQ(Connection(files.paths[0]).value("SELECT count(*) FROM Region").toInt(), 1);

    EXPECT_TRUE(files.BorrarTemporal());
    // Removing what is already gone counts as success too and is merely logged, whereas
    // ConfirmarBorradoCustom below returns false the second time.
    EXPECT_TRUE(files.BorrarTemporal());
    EXPECT_TRUE(log.contains("No existe/se encuentra la base de datos"));
    EXPECT_THROW(files.CopyTemptoCustom(4), Failure);

    EXPECT_TRUE(files.ConfirmarBorradoCustom(4));
    EXPECT_FALSE(files.ConfirmarBorradoCustom(4));
    EXPECT_EQ(saves.GetDBBasicData().last().Available, 0);
}

TEST_F(GameFilesTest, ANewerPackageKeepsTheSaves) {
    const LogCapture log;
    files.SustituirDBs();
    EXPECT_TRUE(log.contains("UltimaVersion de base de datos: 1"));

    Connection(files.mainDBPath).run("UPDATE GameData SET Day = 33 WHERE Code = 1");
    // The package now has a higher version and a fifth row that the player's list lacks. The
    // update must merge the lists, so that day 33 stays and row 5 is added, while the template is
    // replaced.
    Connection("URI=file:" + package + "/Main.DB")
        .run("UPDATE VersionDB SET Version = 2; INSERT INTO GameData (Code) VALUES (5)");
    Connection("URI=file:" + package + "/Default.DB").run("UPDATE UserData SET DataBaseOwner = 'newer'");
    files.SustituirDBs();
    Connection catalogue(files.mainDBPath);
    EXPECT_EQ(catalogue.value("SELECT Day FROM GameData WHERE Code = 1").toInt(), 33);
    EXPECT_EQ(catalogue.value("SELECT count(*) FROM GameData").toInt(), 5);
    EXPECT_EQ(catalogue.value("SELECT Version FROM VersionDB").toInt(), 2);
    EXPECT_EQ(ownerOf(save + "/Default.DB"), "newer");
}

/// Runs `work` in a process of its own, which is killed after so many microseconds.
template <class Work>
void killAfter(int microseconds, Work work) {
    const pid_t child = startProcess(work);
    usleep(microseconds);
    kill(child, SIGKILL);
    // Waits until the process is gone, so that nothing writes to the file while the caller checks
    // it.
    waitpid(child, nullptr, 0);
}

TEST_F(GameFilesTest, AnInterruptedCopyLeavesTheOldFileOrTheNew) {
    const QString target = save + "/Default.DB";
    for (const QString name : {"/Default.DB", "/DefaultF.DB"}) {
        // 9999 rows of 400 characters make each template about 4 MB, so a copy takes long enough
        // to be killed halfway. The same count in both lets one check serve whichever file is
        // found.
        Connection("URI=file:" + package + name)
            .run(
                "CREATE TABLE Big AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT "
                "9999)"
                " SELECT i, hex(zeroblob(200)) FROM n");
    }
    copyDatabase(package + "/Default.DB", target);
    int copies = 0;
    // The delay grows from 5 ms by 3 ms a round, to 47 ms in the 15th. On a slow machine the
    // rounds go on, up to 300, until a copy has been seen.
    for (int round = 0; round < 15 || (copies == 0 && round < 300); ++round) {
        killAfter(5000 + 3000 * round, [&] {
            for (int i = 0;; ++i) copyDatabase(package + (i % 2 ? "/Default.DB" : "/DefaultF.DB"), target);
        });
        Connection copy("URI=file:" + target);
        ASSERT_EQ(copy.value("PRAGMA integrity_check").toText(), "ok") << "after round " << round;
        ASSERT_EQ(copy.value("SELECT count(*) FROM Big").toInt(), 9999);
        // The target began as the men's file and the child copies the women's one first, so a
        // women's owner proves that a copy got through, while a men's owner proves nothing.
        copies += ownerOf(target) == "women";
    }
    EXPECT_GT(copies, 0);  // the copies had begun
}

/// On many systems a program that reads a file past SQLite, and closes it, gives up its locks on it.
TEST_F(GameFilesTest, ACopyLetsNobodyElseIntoAFileThatIsBeingWritten) {
    const QString slot = save + "/Default.DB";
    Connection writer("URI=file:" + slot);
    writer.run("BEGIN IMMEDIATE; UPDATE Team SET Level = 1");
    copyDatabase(slot, save + "/Custom3.DB");
    int other = 0;
    // The rival has to be another process, since these locks are held by a process as a whole. Its
    // exit status carries SQLite's result, and _exit leaves out the cleanup that belongs to the
    // parent.
    waitpid(startProcess([&] {
                sqlite3* database = nullptr;
                sqlite3_open(slot.toUtf8(), &database);
                _exit(sqlite3_exec(database, "UPDATE Team SET Level = 2", nullptr, nullptr, nullptr));
            }),
            &other, 0);
    EXPECT_EQ(WEXITSTATUS(other), SQLITE_BUSY);
    writer.run("COMMIT");
    EXPECT_EQ(Connection("URI=file:" + slot).value("SELECT Level FROM Team").toInt(), 1);
}

TEST_F(GameFilesTest, AFullDiskLeavesTheOldFile) {
    const QByteArray before = contentOf(save + "/Default.DB");
    rlimit limit{};
    getrlimit(RLIMIT_FSIZE, &limit);
    // Writing past the limit raises SIGXFSZ, which would end the test program. Ignored, it lets
    // the write fail with an error instead, much as on a full disk.
    const auto handler = std::signal(SIGXFSZ, SIG_IGN);
    // Half the old file's size is too little for the new one. The hard limit stays as it is, since
    // a process without privileges couldn't raise it again.
    const rlimit full{static_cast<rlim_t>(before.size() / 2), limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    const auto failure = failureOf([&] { copyDatabase(package + "/DefaultF.DB", save + "/Default.DB"); });
    // Undone before the checks, because the limit holds for whatever file this process writes, a
    // test report included.
    setrlimit(RLIMIT_FSIZE, &limit);
    std::signal(SIGXFSZ, handler);

    EXPECT_TRUE(failure);
    EXPECT_EQ(contentOf(save + "/Default.DB"), before);
}

/// What a killed writer leaves beside the file would otherwise be played into the next one there.
TEST_F(GameFilesTest, AnOldJournalSpoilsNoNewFile) {
    const QString slot = save + "/Slot2.DB";
    copyDatabase(package + "/Default.DB", slot);
    const pid_t child = startProcess([&] {
        Connection connection("URI=file:" + slot);
        // With a cache of one page SQLite has to spill changed pages into the file before the
        // commit, which takes a journal of the old ones. The 2 MB of rows below make sure that it
        // happens.
        connection.run("PRAGMA cache_spill = ON; PRAGMA cache_size = 1; BEGIN IMMEDIATE");
        Statement add = connection.prepare("INSERT INTO Region (Name) VALUES (?)");
        for (int i = 0; i < 2000; ++i) add.run(QString(1000, 'x'));
        // Killed inside the transaction, the process can neither roll back nor remove the journal.
        kill(getpid(), SIGKILL);
    });
    waitpid(child, nullptr, 0);
    ASSERT_TRUE(QFile::exists(slot + "-journal"));

    copyDatabase(slot, save + "/Custom3.DB");  // a copy of the half-written file is whole
    // Opening the slot through SQLite rolls the journal back, so the copy has the template's size,
    // without the 2000 rows.
    EXPECT_EQ(contentOf(save + "/Custom3.DB").size(), contentOf(package + "/Default.DB").size());
    EXPECT_FALSE(QFile::exists(slot + "-journal"));

    write(slot + "-journal", "anything");
    copyDatabase(package + "/DefaultF.DB", slot);
    EXPECT_FALSE(QFile::exists(slot + "-journal"));
    EXPECT_EQ(ownerOf(slot), "women");
}

}  // namespace
