/*
 * Plays the way from scene 0, which settles language, privacy policy and databases, to scene 1,
 * the choice of a career. A test prepares preferences, version or package files, calls begin() and
 * moves the clock on; a further begin() is a later start with the same preferences and saves.
 * UpgradeTest builds on this to see when the database templates are replaced. The last tests deal
 * with the lock on the saves folder, two of them by running the real program.
 */
#include "initialization.h"

#include "engine.h"
#include "folder_lock.h"
#include "held_file.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "preferences.h"
#include "sqlite_control.h"

#include <QCoreApplication>
#include <QDir>
#include <QLocale>
#include <QLockFile>
#include <QProcess>
#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <thread>

namespace {

const QStringList databases = {"Main.DB", "Default.DB", "DefaultF.DB"};

/// The game from its start to the choice of a career, with the databases that it ships with.
class StartTest : public testing::Test {
protected:
    StartTest() {
        // The package is a copy in a temporary folder, so a test can take a file out of it without
        // touching the real one.
        for (const QString& name : databases) ship(name);
        engine.defineScene(1, [](Engine&) {});
        // Runs when scene 0 is loaded, and reads `version` and `usualLanguage` at that moment, so
        // tests set them before begin(). `update` and `screen` then point to the objects of the
        // latest start.
        engine.defineScene(0, [this](Engine& game) {
            game.create<LocalizationManager>();
            auto* language = game.create<LocalizationController>();
            update = game.create<UpdateControl>([this](UpdateControl& made) { made.version = version; });
            screen = game.create<Initialization>([&](Initialization& made) {
                made.lang = usualLanguage;
                made.localizationControl = language;
                made.update = update;
            });
        });
    }
    // The default locale belongs to the whole process and would reach the tests that follow.
    ~StartTest() override { QLocale::setDefault(QLocale::c()); }

    // QFile::copy() doesn't overwrite, so a file has to be removed from the package before it can
    // be shipped again.
    void ship(const QString& name) const {
        ASSERT_TRUE(QFile::copy(QString(PACKAGE_FOLDER "/") + name, package.filePath(name)));
    }
    void begin() {
        engine.loadScene(0);
        engine.advance(0.2);  // the databases are copied in the fourth frame
    }
    void wasStartedBefore() {
        preferences.set("PrivacyPolicy", 1);
        preferences.set("LANG", 4);
    }
    QString language() const { return preferences.text("SLanguageL"); }

    QTemporaryDir package, saves;
    Engine engine{saves.path(), package.path()};
    Preferences& preferences = engine.preferences();
    QString version = "1.2";
    int usualLanguage = 0;
    UpdateControl* update = nullptr;
    Initialization* screen = nullptr;
    LogCapture log;
};

TEST_F(StartTest, TheFirstStartProposesTheLanguageOfTheDevice) {
    const struct {
        QLocale::Language device;
        int usual;
        int proposed;
    } cases[] = {{QLocale::Turkish, 0, 17}, {QLocale::Finnish, 0, 0}, {QLocale::Finnish, 3, 3}};
    for (const auto& [device, usual, proposed] : cases) {
        QLocale::setDefault(device);
        usualLanguage = usual;
        // Without this key the start counts as the first again, although the saves folder is
        // already filled.
        preferences.remove("LANG");
        begin();
        // The proposal is stored before the player answers. The default of -1 keeps a missing key
        // from looking like language 0.
        EXPECT_EQ(preferences.integer("LANG", -1), proposed);
        EXPECT_TRUE(screen->langPopUp.isOpen());
        EXPECT_TRUE(screen->PrivacyPolicyPanel.isOpen());
        engine.advance(3);
        EXPECT_EQ(engine.scene(), 0) << "nobody has answered";
    }
}

TEST_F(StartTest, TheGameGoesOnOnceBothQuestionsAreAnswered) {
    // Either question may be answered first. One answer alone must not lead on, however long the
    // player waits with the other.
    for (const bool languageFirst : {true, false}) {
        preferences.remove("LANG");
        preferences.remove("PrivacyPolicy");
        begin();
        languageFirst ? screen->FirstLanguageSelect(13) : screen->AceptLegals();
        engine.advance(2);
        EXPECT_EQ(engine.scene(), 0);

        languageFirst ? screen->AceptLegals() : screen->FirstLanguageSelect(13);
        // The change of scene follows the second answer with a delay: after 0.4 seconds it hasn't
        // happened, after 0.6 it has.
        engine.advance(0.4);
        EXPECT_EQ(engine.scene(), 0);
        engine.advance(0.2);
        EXPECT_EQ(engine.scene(), 1);
        EXPECT_EQ(preferences.integer("PrivacyPolicy"), 1);
        EXPECT_EQ(preferences.integer("LANG"), 13);
        EXPECT_EQ(language(), "AR");
    }
}

TEST_F(StartTest, LaterStartsAskNothing) {
    wasStartedBefore();
    begin();
    EXPECT_FALSE(screen->langPopUp.isOpen());
    EXPECT_FALSE(screen->PrivacyPolicyPanel.isOpen());
    EXPECT_EQ(language(), "DE");
    // With the 0.2 seconds of begin() this is 0.7 after the start, still in scene 0; the next step
    // makes it 0.85, and scene 1 is there.
    engine.advance(0.5);
    EXPECT_EQ(engine.scene(), 0);
    engine.advance(0.15);
    EXPECT_EQ(engine.scene(), 1);
}

TEST_F(StartTest, ALanguageChosenInTheSettingsOutlivesTheGame) {
    wasStartedBefore();
    // `Lang` and `LANG` are different keys: the settings write the first, the first start the
    // second. LANG is 4 here, which would give DE, so the test fails if the start overwrites the
    // tag from it.
    preferences.set("Lang", 1);
    preferences.set("SLanguageL", QString("ES"));
    begin();
    EXPECT_EQ(language(), "ES");
}

TEST_F(StartTest, ThereIsOneCoverHoweverOftenTheGameStarts) {
    begin();
    // A QPointer turns null when its object is deleted, which shows that the old cover is really
    // gone and not merely hidden.
    const QPointer<LoadingCanvas> first = screen->loadingCanvas;
    begin();
    EXPECT_FALSE(first);
    EXPECT_EQ(engine.find<LoadingCanvas>(LoadingCanvas::objectName), screen->loadingCanvas);
}

TEST_F(StartTest, AFreshInstallGetsItsDatabases) {
    begin();
    for (const QString& name : databases)
        EXPECT_TRUE(QFile::exists(saves.filePath(name))) << name.toStdString();
    EXPECT_TRUE(engine.find<SQLiteControl>(SQLiteControl::objectName));
    EXPECT_TRUE(update->BasesCopiadas);
    EXPECT_EQ(update->verText(), "V.1.2");
    EXPECT_FLOAT_EQ(static_cast<float>(preferences.real("Version")), 1.2F);
    // Version 1.2 calls for no replacement of templates, so nothing is noted about one.
    EXPECT_FALSE(preferences.has("VersionDB"));
    EXPECT_EQ(preferences.integer("Install"), 1);
}

TEST_F(StartTest, WithoutRoomForTheDatabasesThePlayerLearnsItAndTriesAgain) {
    wasStartedBefore();
    // A file missing from the package makes the copying fail, much as a full disk would.
    ASSERT_TRUE(QFile::remove(package.filePath("Default.DB")));
    begin();
    engine.advance(2);
    EXPECT_EQ(engine.scene(), 0);
    EXPECT_FALSE(update->failure().isEmpty());

    ship("Default.DB");
    // The same start goes on from here, without another begin(), and reaches scene 1 once the file
    // can be copied.
    update->tryAgain();
    engine.advance(0.2);
    EXPECT_EQ(engine.scene(), 1);
}

/// A backup, for instance.
TEST_F(StartTest, WaitsForAListOfCareersThatAnotherProgramHolds) {
    wasStartedBefore();
    // The first start creates Main.DB in the saves, so that there is something to hold.
    begin();
    engine.advance(1);
    ASSERT_EQ(engine.scene(), 1);
    {
        // The file is held until the end of this block, so tryAgain() below finds it free.
        const HeldFile held(saves.filePath("Main.DB"));
        begin();
        engine.advance(2);
        EXPECT_EQ(engine.scene(), 0);
        EXPECT_EQ(update->failureTitle(), "txtFileInUse");
        EXPECT_FALSE(update->failure().isEmpty());
    }
    update->tryAgain();
    engine.advance(0.2);
    EXPECT_EQ(engine.scene(), 1);
    // No file that was put aside during the attempts may be left among the saves.
    EXPECT_EQ(QDir(saves.path()).entryList({"*.aside*"}), QStringList());
}

/// Starts of the game after the first; tells whether the templates were replaced.
class UpgradeTest : public StartTest {
protected:
    // The first start, with version 1.2, so the begin() inside a test is already a later one.
    void SetUp() override { begin(); }

    // Puts an extra table into both templates and starts the game; a template that was replaced no
    // longer has it. True means that both were replaced, so false doesn't prove that both were
    // kept, and isOld() tells for one file.
    bool replacesTemplates() {
        for (const QString name : {"Default.DB", "DefaultF.DB"}) {
            // A template that was kept still has the table from the call before.
            Connection("URI=file:" + saves.filePath(name)).run("CREATE TABLE IF NOT EXISTS Mark (Old INT)");
        }
        begin();
        return !isOld("Default.DB") && !isOld("DefaultF.DB");
    }
    bool isOld(const QString& name) const {
        return Connection("URI=file:" + saves.filePath(name))
                   .value("SELECT count(*) FROM sqlite_master WHERE name = 'Mark'")
                   .toInt() == 1;
    }
};

TEST_F(UpgradeTest, VersionsUpTo11ReplaceTheTemplatesOnce) {
    const struct {
        QString version;
        bool replaces;
    } cases[] = {{"1.0", true}, {"1.1", true}, {"1.2", false}, {"2", false}, {"beta", false}};
    for (const auto& [running, replaces] : cases) {
        // This key records that the replacement was done. Without it versions 1.0 and 1.1 replace
        // the templates; once it is set, the second call changes nothing.
        preferences.remove("VersionDB");
        version = running;
        EXPECT_EQ(replacesTemplates(), replaces) << running.toStdString();
        EXPECT_EQ(preferences.has("VersionDB"), replaces);
        EXPECT_FALSE(replacesTemplates()) << "a second time";
    }
    // The row before the last stored 2, and "beta" didn't overwrite it.
    EXPECT_EQ(preferences.real("Version"), 2) << "what is no number is not stored";
}

TEST_F(UpgradeTest, AFailureKeepsTheOldTemplatesAndIsTriedAgain) {
    version = "1.1";
    ASSERT_TRUE(QFile::remove(package.filePath("DefaultF.DB")));
    EXPECT_FALSE(replacesTemplates());
    EXPECT_TRUE(isOld("DefaultF.DB"));
    // The key may be set only after complete success, because it is what keeps the next start from
    // trying again.
    EXPECT_FALSE(preferences.has("VersionDB"));
    EXPECT_TRUE(update->BasesCopiadas) << "a career can still begin";

    ship("DefaultF.DB");
    EXPECT_TRUE(replacesTemplates());
    EXPECT_TRUE(preferences.has("VersionDB"));
}

TEST_F(UpgradeTest, TheVersionIsWrittenDownWhenItChanges) {
    // The start in SetUp() stored 1.2, so this one finds the same number.
    begin();
    EXPECT_TRUE(log.contains("Version is up to date : 1.2"));
    version = "1.3";
    begin();
    EXPECT_TRUE(log.contains("Version has changed from 1.2 to 1.3"));
    EXPECT_FLOAT_EQ(static_cast<float>(preferences.real("Version")), 1.3F);
}

TEST(Program, TouchesNoSavesThatAnotherGameHasOpen) {
    const QTemporaryDir saves;
    QLockFile other(saves.filePath("in-use.lock"));
    // The lock is held by this process, so the program sees another game that is alive.
    ASSERT_TRUE(other.tryLock());
    QProcess::execute(PACKAGE_FOLDER "/../bin/dossard",
                      {"--saves", saves.path(), "--picture", saves.filePath("seen.png")});
    // The picture shows that the program ran; no database beside it shows that it kept away from
    // the saves.
    EXPECT_EQ(QDir(saves.path()).entryList(QDir::Files), QStringList({"in-use.lock", "seen.png"}));
}

TEST(Program, WaitsForTheGameThatWasJustClosed) {
    const QTemporaryDir saves;
    QLockFile closing(saves.filePath("in-use.lock"));
    ASSERT_TRUE(closing.tryLock());
    // The lock is released after 200 ms from another thread, while takeFolder() is already
    // waiting. Giving up at the first try would fail the test.
    std::thread end([&] {
        QThread::msleep(200);
        closing.unlock();
    });
    QLockFile next(saves.filePath("in-use.lock"));
    EXPECT_TRUE(takeFolder(next));
    // Has to come before the end of the scope: the thread uses `closing`, and destroying a thread
    // that was not joined ends the program.
    end.join();
}

/// As it comes with a folder that was copied while the game was open.
TEST(Program, MindsNoLockOfAnotherComputer) {
    const QTemporaryDir saves;
    QFile lock(saves.filePath("in-use.lock"));
    ASSERT_TRUE(lock.open(QFile::WriteOnly));
    // These are the lines of a Qt lock file: process, program, computer, and the identifiers of
    // machine and boot. The process number is that of this running test, so a check of the number
    // alone would take the lock for a live one; the computer's name and identifiers tell
    // otherwise.
    lock.write(QByteArray::number(QCoreApplication::applicationPid()) +
               "\ndossard\nlaptop\n0123456789abcdef0123456789abcdef\n01234567-89ab-cdef-0123-456789abcdef\n");
    lock.close();
    QProcess::execute(PACKAGE_FOLDER "/../bin/dossard",
                      {"--saves", saves.path(), "--picture", saves.filePath("seen.png")});
    EXPECT_TRUE(QFile::exists(saves.filePath("Main.DB")));
}

}  // namespace
