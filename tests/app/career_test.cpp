/*
 * Plays the choice of a career, from the list of slots to the loaded game, with databases in a
 * temporary folder. Scene 1 builds the selection screen and scene 2 stands for the game, so the
 * scene's number tells whether a start went through. Many tests begin a career, change its file or
 * the catalogue in Main.DB behind the game's back, visit the list again and let time pass before
 * they look.
 */
#include "database_copy.h"
#include "engine.h"
#include "full_disk.h"
#include "game_selection.h"
#include "hand_over.h"
#include "held_file.h"
#include "loading_canvas.h"
#include "localization_manager.h"
#include "phone_screen.h"
#include "preferences.h"
#include "sqlite_control.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The choice of a career, with the worlds that the game ships with.
class CareerTest : public testing::Test {
protected:
    // Loading scene 1 puts a new screen into `selection`, so whatever a test took from the one
    // before has to be fetched again after visit().
    void SetUp() override {
        engine.defineScene(1, [this](Engine&) { selection = engine.create<GameSelection>(); });
        engine.defineScene(2, [](Engine&) {});
        sqLite = engine.create<SQLiteControl>();
        visit();
    }

    void visit() {
        engine.loadScene(1);
        engine.advance(0.2);
    }
    /// Up to the manager's name, with the strongest team that is open.
    void choose(int slot, int base = 0) {
        selection->NewGame(slot);
        selection->SelectBD(1);
        selection->DBSelected(base);
        selection->ManagerName();
    }
    // Types the names in small letters, so that capitals in the results show the fields at work.
    // The start needs engine time before its outcome can be checked.
    void begin(int slot, int base = 0) {
        choose(slot, base);
        selection->managerName()->input()->type("ana maría");
        selection->managerSurname()->input()->type("o'hara");
        selection->StartSelectedGame();
        engine.advance(1);
    }

    QString path(int slot) const { return saves.filePath(QString("Slot%1.DB").arg(slot)); }
    SqlValue inSlot(int slot, const QString& sql) const {
        return Connection("URI=file:" + path(slot)).value(sql);
    }
    SqlValue inCatalogue(const QString& sql) const { return Connection(sqLite->mainDBPath).value(sql); }
    TempUserData* user() const { return engine.find<TempUserData>(TempUserData::objectName); }
    bool isCovered() const {
        return engine.find<LoadingCanvas>(LoadingCanvas::objectName)->panel()->isOpen();
    }
    /// The player is where he was and reads why.
    void expectStay(int window) {
        // `window` is 4 for a start that fails after choose() and 0 for a career that can't be
        // opened from the list.
        EXPECT_EQ(engine.scene(), 1);
        EXPECT_EQ(selection->currentWindow, window);
        EXPECT_TRUE(selection->failurePanel()->isOpen());
        EXPECT_FALSE(isCovered());
    }

    // Has to stand before `engine`, which takes its path when it is made; the engine is also
    // destroyed first, so the folder outlives it.
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    GameSelection* selection = nullptr;
    SQLiteControl* sqLite = nullptr;
    LogCapture log;
};

// The team is noted on a first pass, before begin() goes through the same choice again and leaves
// the screen.
TEST_F(CareerTest, BeginsWithATeamThatExists) {
    choose(2);
    const TeamCell team = selection->teams()->team();
    begin(2);

    EXPECT_EQ(engine.scene(), 2);
    EXPECT_EQ(sqLite->paths[0], "URI=file:" + path(2));
    ASSERT_TRUE(user());
    EXPECT_EQ(user()->gameID, 2);
    EXPECT_EQ(user()->teamName, team.name);
    EXPECT_EQ(user()->teamAbb, team.abb);
    EXPECT_EQ(user()->managerName, "Ana María");
    EXPECT_EQ(user()->managerSurname, "O'hara");
    EXPECT_EQ(inSlot(2, "SELECT TeamCode FROM Team WHERE Player = 1").toInt(), user()->TeamID);
    EXPECT_EQ(inSlot(2, "SELECT count(*) FROM Team WHERE Player = 1").toInt(), 1);
    EXPECT_EQ(inSlot(2, "SELECT Name || Surname FROM UserData").toText(), "Ana MaríaO'hara");
    EXPECT_LT(inSlot(2, "SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), 0) << "the riders' wages";
    // Joins five columns to compare them at once: used 1, the team's name, season 1, day 1 and the
    // first name. A NULL in one would make the whole text NULL.
    EXPECT_EQ(
        inCatalogue("SELECT Used || TeamName || Season || Day || ManagerName FROM GameData WHERE Code = 2")
            .toText(),
        "1" + team.name + "11Ana María");
    EXPECT_EQ(
        inCatalogue("SELECT MaillotC1 = CulotteC1 AND CulotteType = 0 FROM GameData WHERE Code = 2").toInt(),
        1);
}

TEST_F(CareerTest, NamesThatWontDoStopTheStart) {
    choose(1);
    selection->managerSurname()->input()->type("b");
    selection->StartSelectedGame();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), 1);
    EXPECT_TRUE(selection->managerName()->isWrong());
    EXPECT_TRUE(selection->managerSurname()->isWrong());
    EXPECT_FALSE(QFile::exists(path(1)));
}

TEST_F(CareerTest, BetterTeamsHaveToBeEarned) {
    // `needed` is 0 for a team that is open. At level 1, place 7 of the first category needs 3 and
    // place 8 needs 2; at level 2, place 8 is open while place 7 still needs 3.
    const struct {
        int level, category, place, needed;
    } cases[] = {{0, 1, 0, 3}, {1, 1, 7, 3}, {1, 1, 8, 2},  {1, 1, 17, 2}, {1, 2, 0, 0},
                 {2, 1, 7, 3}, {2, 1, 8, 0}, {2, 2, 21, 0}, {3, 1, 0, 0},  {4, 1, 0, 0}};
    for (const auto& [level, category, place, needed] : cases) {
        EXPECT_EQ(neededLevel(level, category, place), needed) << level << ' ' << category << ' ' << place;
    }
    // A new player starts among the 22 teams of category 2. Category 1 can be looked at, but
    // choosing a closed team there leaves -1 and shows no riders.
    choose(1);
    TeamChoice& teams = *selection->teams();
    EXPECT_EQ(teams.category, 2);
    EXPECT_EQ(teams.cells()->rowCount(), 22);
    teams.PopulateTeamGrid(1);
    EXPECT_EQ(teams.cells()->rowCount(), 18);
    teams.choose(3);
    EXPECT_EQ(teams.chosen, -1);
    EXPECT_EQ(teams.bestRiders()->rowCount(), 0);
}

TEST_F(CareerTest, OldWorldNeverGetsIntoANewCareer) {
    // Only a file lies in the slot and the catalogue has no career there, so the slot counts as
    // free and the start has to replace what it finds.
    copyDatabase(saves.filePath("DefaultF.DB"), path(1));
    Connection("URI=file:" + path(1)).run("UPDATE Team SET Name = 'Old'");
    begin(1);
    EXPECT_EQ(engine.scene(), 2);
    EXPECT_EQ(inSlot(1, "SELECT count(*) FROM Team WHERE Name = 'Old'").toInt(), 0);
}

TEST_F(CareerTest, FailureInTheMiddleLeavesTheSlotFree) {
    choose(1);
    const QString base = sqLite->paths[0];
    // The steps run in order: the first makes the slot's file, the second throws, so there is
    // something to clear away when the failure comes.
    selection->makeCareer({[this] { selection->DuplicateDB(selection->newTeamData); },
                           [] { throw Failure("The disk is full"); }});
    engine.advance(1);
    expectStay(4);
    EXPECT_TRUE(log.contains("The disk is full"));
    // A finished start leaves the slot's path here; a failed one has to put back the base that was
    // chosen.
    EXPECT_EQ(sqLite->paths[0], base);
    EXPECT_FALSE(QFile::exists(path(1)));
    EXPECT_EQ(sqLite->GetUserID(1), 0);

    begin(1);  // nothing stands in the way of the next try
    EXPECT_EQ(engine.scene(), 2);
}

TEST_F(CareerTest, TakenSlotIsNeverOverwritten) {
    begin(1);
    const QString name = user()->teamName;
    visit();
    // Chooses another base than before; the catalogue's row and the slot's file both have to stay
    // those of the first career.
    EXPECT_THROW(begin(1, 1), Failure);
    EXPECT_EQ(engine.scene(), 1);
    EXPECT_EQ(inCatalogue("SELECT TeamName FROM GameData WHERE Code = 1").toText(), name);
    EXPECT_GT(inSlot(1, "SELECT count(*) FROM Team WHERE Player = 1").toInt(), 0);
}

TEST_F(CareerTest, ContinuesWithTheOwnTeamAmongEqualNames) {
    begin(3);
    const int own = user()->TeamID;
    const QString name = user()->teamName;
    // Every team gets the same name, so the name can't tell which is the player's. Emptying Hitos
    // makes the file look like an older save.
    Connection("URI=file:" + path(3)).run("UPDATE Team SET Name = ?; DELETE FROM Hitos", name);
    visit();
    // Cleared, so that the path checked below can only come from continuing.
    sqLite->paths[0].clear();
    selection->StartMyGameDelay(3);
    EXPECT_TRUE(isCovered());
    engine.advance(1);
    EXPECT_EQ(engine.scene(), 2);
    EXPECT_EQ(user()->TeamID, own);
    EXPECT_EQ(user()->managerName, "Ana María");
    EXPECT_EQ(sqLite->paths[0], "URI=file:" + path(3));
    EXPECT_EQ(inSlot(3, "SELECT count(*) FROM Hitos").toInt(), 43) << "an older save gains the milestones";
}

TEST_F(CareerTest, TheOnePlayedLastIsOfferedFirst) {
    for (const int slot : {1, 2}) {
        begin(slot);
        visit();
    }
    // Gathers every marked slot, so that two marks at once fail as well as a wrong one.
    const auto latest = [&] {
        QList<int> codes;
        for (const SlotRow& slot : static_cast<Rows<SlotRow>*>(selection->games())->list()) {
            if (slot.isLatest) codes.append(slot.code);
        }
        return codes;
    };
    // Both careers get the same old time, so slot 1 can lead only because it was continued,
    // although slot 2 was begun later.
    Connection(sqLite->mainDBPath).run("UPDATE GameData SET LastSave = '2021/03/07-09:00'");
    selection->StartMyGameDelay(1);
    engine.advance(1);
    visit();
    EXPECT_EQ(latest(), QList<int>{1});
    EXPECT_NE(inCatalogue("SELECT LastSave FROM GameData WHERE Code = 1").toText(), "2021/03/07-09:00");
}

TEST_F(CareerTest, ContinuesWithTheOwnTeamWhenItsNameIsLost) {
    begin(1);
    const int own = user()->TeamID;
    Connection(sqLite->mainDBPath).run("UPDATE GameData SET TeamName = 'Nobody'");
    visit();
    selection->StartMyGameDelay(1);
    engine.advance(1);
    EXPECT_EQ(engine.scene(), 2);
    EXPECT_EQ(user()->TeamID, own);
}

TEST_F(CareerTest, CareerWithoutItsFileStaysInTheList) {
    begin(1);
    ASSERT_TRUE(QFile::remove(path(1)));
    Connection(sqLite->mainDBPath).run("UPDATE GameData SET Season = 2");
    visit();
    selection->StartMyGameDelay(1);
    engine.advance(1);
    expectStay(0);
    EXPECT_FALSE(QFile::exists(path(1))) << "no empty database may take its place";
    // A free slot gives 0, as after a failed start, so 1 means that the career is still in the
    // list.
    EXPECT_EQ(sqLite->GetUserID(1), 1);
}

/// His career is whole: nothing may tell him to delete it.
TEST_F(CareerTest, WhoseCareerIsFromANewerGameIsToldToUpdate) {
    begin(1);
    // A number far above the game's own stands for a file that a later game has written.
    Connection("URI=file:" + path(1)).run("PRAGMA user_version = 1000");
    visit();
    selection->StartMyGameDelay(1);
    engine.advance(1);
    expectStay(0);
    EXPECT_EQ(selection->failureText(), "txtCareerNewer");
}

/// Only a file that is missing or damaged may be given up.
TEST_F(CareerTest, WhatKeepsAWholeCareerFromOpeningIsToldAsItIs) {
    begin(1);
    // Sets the version back, so that opening the career has to write its update, which a full disk
    // prevents.
    const auto beforeUpdate = [&] { Connection("URI=file:" + path(1)).run("PRAGMA user_version = 1"); };
    const struct {
        const char* name;
        // The object that comes back keeps the trouble up as long as it lives. Damage to the file
        // outlasts its round, so that case has to come last.
        std::function<std::shared_ptr<void>()> trouble;
        QString text;
    } cases[] = {
        {"the device is full after an update", [&] { return beforeUpdate(), std::make_shared<FullDisk>(); },
         "txtDeviceFull"},
        {"a backup holds the file", [&] { return std::make_shared<HeldFile>(path(1)); }, "txtFileInUse"},
        {"a backup holds the list", [&] { return std::make_shared<HeldFile>(saves.filePath("Main.DB")); },
         "txtFileInUse"},
        {"the folder can only be read", [] { return std::make_shared<WriteProtection>(); },
         "txtFolderLocked"},
        {"the file is damaged",
         [&] {
             // Overwrites 60000 bytes from byte 5000 on. SQLite's header, the first 100 bytes,
             // stays whole, so the file still looks like a database.
             QFile file(path(1));
             EXPECT_TRUE(file.open(QFile::ReadWrite) && file.seek(5000) &&
                         file.write(QByteArray(60000, 'x')));
             return nullptr;
         },
         "txtCareerNotOpened"},
    };
    for (const auto& [name, trouble, text] : cases) {
        SCOPED_TRACE(name);
        visit();
        // Databases still open from before would spare the game the opening that the trouble has
        // to hit.
        OpenDatabase::closeIdle();
        {
            const auto lasting = trouble();
            selection->StartMyGameDelay(1);
            engine.advance(1);
            expectStay(0);
            EXPECT_EQ(selection->failureText(), text);
        }
        if (text == "txtCareerNotOpened") break;
        // With the trouble gone, the same screen has to open the career at the second try, without
        // a new visit.
        selection->StartMyGameDelay(1);
        engine.advance(1);
        EXPECT_EQ(engine.scene(), 2) << "nothing was lost";
    }
}

TEST_F(CareerTest, ALostListComesBackAndThePlayerIsTold) {
    begin(2);
    const QString name = user()->teamName;
    ASSERT_TRUE(QFile::remove(saves.filePath("Main.DB")));
    sqLite = engine.create<SQLiteControl>();  // as at the next start
    visit();
    EXPECT_TRUE(selection->repairPanel()->isOpen());
    EXPECT_EQ(selection->careersFound(), 1);
    // Slot 2 sits at index 1. The list was lost, so the name has to come out of the slot's own
    // file.
    EXPECT_EQ(selection->gameData[1].TeamName, name);

    begin(1);  // a new career takes its own slot only
    EXPECT_EQ(engine.scene(), 2);
    visit();
    EXPECT_FALSE(selection->repairPanel()->isOpen());
    selection->StartMyGameDelay(2);
    engine.advance(1);
    EXPECT_EQ(engine.scene(), 2);
    EXPECT_EQ(user()->teamName, name);
}

TEST_F(CareerTest, KeysAnswerWhatIsToldWhenTheScreenOpens) {
    begin(2);
    for (const Qt::Key key : {Qt::Key_Return, Qt::Key_Escape}) {
        ASSERT_TRUE(QFile::remove(saves.filePath("Main.DB")));
        sqLite = engine.create<SQLiteControl>();
        visit();
        PhoneScreen phone(engine, "GameSelectionView", selection);
        ASSERT_TRUE(selection->repairPanel()->isOpen());
        // Presses again after each short step of time, so the test doesn't depend on the moment
        // from which the screen takes keys.
        EXPECT_TRUE(eventually([&] {
            engine.advance(0.05);
            phone.press(key);
            return !selection->repairPanel()->isOpen();
        })) << key;
    }
}

TEST_F(CareerTest, AListThatCantBeMadeIsNoEmptyOne) {
    // SQLite makes a missing file but no missing folder, so this list can be neither read nor
    // created.
    sqLite->mainDBPath = "URI=file:" + saves.filePath("nowhere/Main.DB");
    visit();
    expectStay(0);
    EXPECT_EQ(selection->failureText(), "txtCareersNotRead");

    // There is nothing else to press, so this has to lead on.
    bool startsAnew = false;
    engine.defineScene(titleScene, [&](Engine&) { startsAnew = true; });
    PhoneScreen phone(engine, "GameSelectionView", selection);
    EXPECT_TRUE(eventually([&] {
        engine.advance(0.05);
        // The title may have come during the advance; the selection screen is then left behind and
        // gets no more keys.
        if (!startsAnew) phone.press(Qt::Key_Return);
        return startsAnew;
    }));
}

TEST_F(CareerTest, RecordsTheFrontEndThatThePlayerChose) {
    for (const FrontEnd chosen : {FrontEnd::manager, FrontEnd::hub}) {
        selection->frontEnd = chosen;
        begin(1);
        Connection career("URI=file:" + path(1));
        EXPECT_EQ(frontEnd(career), chosen);
        visit();
        // The second round begins in slot 1 too, and a taken slot would make it throw.
        ASSERT_TRUE(sqLite->BorrarPartida(1));
        visit();
    }
}

TEST_F(CareerTest, LevelsAreWholeWhenACareerIsPlayed) {
    begin(1);
    for (const int season : {1, 2}) {
        // Rounding makes 71 of 70.6, cutting off would make 70. The level is spoiled anew each
        // round, so both the first season and a later one have to mend it.
        Connection("URI=file:" + path(1)).run("UPDATE Team SET Level = 70.6 WHERE TeamCode = 1");
        Connection(sqLite->mainDBPath).run("UPDATE GameData SET Season = ?", season);
        visit();
        selection->StartMyGameDelay(1);
        engine.advance(1);
        EXPECT_EQ(inSlot(1, "SELECT Level = 71 FROM Team WHERE TeamCode = 1").toInt(), 1);
    }
}

TEST_F(CareerTest, DeletedOnlyWhenConfirmed) {
    begin(1);
    visit();
    selection->OpenDeleteConfirmation(1);
    selection->CloseDeleteConfirmation();
    // Time passes after the refusal too, so that a deletion that merely came late would show.
    engine.advance(1);
    EXPECT_TRUE(QFile::exists(path(1)));

    selection->OpenDeleteConfirmation(1);
    selection->ConfirmarBorrarPartida();
    engine.advance(0.2);
    EXPECT_FALSE(QFile::exists(path(1)));
    EXPECT_FALSE(selection->hasCareers());
    EXPECT_FALSE(isCovered());
}

TEST(NameField, PutsNamesRightWhileTheyAreTyped) {
    // The long rows show the limits: a first name of 10000 letters keeps 20. In the last row, 29
    // letters and a character of two UTF-16 units make 31; the letters stay and the character goes
    // as a whole.
    const struct {
        NameRule rule;
        QString typed, shown;
        bool isWrong;
    } cases[] = {
        {surnameRule, "li", "Li", false},
        {surnameRule, "l", "L", true},
        {surnameRule, "", "", true},
        {surnameRule, " ", "", true},
        {surnameRule, "ruiz ", "Ruiz ", false},
        {surnameRule, "van rees", "Van Rees", false},
        {surnameRule, "jansen van vuuren", "Jansen Van Vuuren", false},
        {surnameRule, "O'Neill", "O'Neill", false},
        {surnameRule, "D\u2019AMICO", "D'Amico", false},
        {teamNameRule, "l'étape", "Létape", false},
        {surnameRule, "ÉTXEBERRIA-", "Étxeberria", false},
        {surnameRule, "李", "李", true},
        {surnameRule, "山田\u3000太郎", "山田\u3000太郎", false},  // the wide blank of Japanese keyboards
        {firstNameRule, "ana maria", "Ana Maria", false},
        {firstNameRule, "ana maria ", "Ana Maria", false},
        {teamNameRule, "los tigres del norte", "Los Tigres Del", false},
        {teamNameRule, "abc", "Abc", true},
        {firstNameRule, QString(10000, 'a'), 'A' + QString(19, 'a'), false},
        {teamNameRule, QString(29, 'a') + "\U00020000", 'A' + QString(28, 'a'), false},  // no half character
    };
    for (const auto& [rule, typed, shown, isWrong] : cases) {
        QString stored;
        // The field writes into `stored`, which is declared first so as to outlive it.
        NameField field(rule, stored);
        field.input()->type(typed);
        field.check();  // as the next step does, also for a field that nobody touched
        EXPECT_EQ(field.input()->text(), shown);
        EXPECT_EQ(field.isWrong(), isWrong) << typed.toStdString();
        // A wrong name is stored as "-1", a good one without outer blanks: "Ruiz " on the screen
        // is saved as "Ruiz".
        EXPECT_EQ(stored, isWrong ? "-1" : shown.trimmed());
    }
}

TEST(NameField, SaysThatANameHasNoMoreWords) {
    QString stored;
    NameField field(teamNameRule, stored);
    // Gives the field its whole new text. What it held before counts as well, so the order of the
    // calls below matters.
    const auto typed = [&](const char* text) {
        field.input()->type(text);
        return field.hasWordTooMany();
    };
    EXPECT_FALSE(typed("Los Tigres Del"));
    EXPECT_FALSE(typed("Los Tigres Del ")) << "phones end each word so";
    EXPECT_EQ(field.input()->text(), "Los Tigres Del");
    // The blank before was swallowed, so the n of a fourth word sticks to the third. "Delta" is
    // fine two calls later, because it grows out of "Los Tigres".
    EXPECT_TRUE(typed("Los Tigres Deln"));
    EXPECT_FALSE(typed("Los Tigres"));
    EXPECT_FALSE(typed("Los Tigres Delta"));
    EXPECT_TRUE(typed("Los Tigres del Norte"));
}

TEST_F(CareerTest, TwoThumbsOpenTheCareerThatWasPressedFirst) {
    begin(1);
    for (const bool continuesFirst : {true, false}) {
        visit();
        engine.create<LocalizationManager>();
        PhoneScreen phone(engine, "GameSelectionView", selection);
        const auto named = [&](const QString& name) {
            return phone.shown([&](const QQuickItem& item) { return item.property("spoken") == name; })[0];
        };
        const QQuickItem* old = named("Continue");
        const QQuickItem* other = named("New career");
        continuesFirst ? phone.tapBoth(old, other) : phone.tapBoth(other, old);
        // Right after the taps, the new career's window may be open only if that button was first;
        // once time has passed, scene 2 may come only if the other was.
        EXPECT_EQ(selection->currentWindow == GameSelection::NewGameWindow, !continuesFirst);
        engine.advance(1);
        EXPECT_EQ(engine.scene(), continuesFirst ? 2 : 1);
    }
}

/// "Second division" becomes "Next" under the finger.
TEST_F(CareerTest, ADoubleTapTakesNoTeamUnseen) {
    selection->NewGame(2);
    selection->SelectBD(1);
    selection->DBSelected(0);
    selection->teams()->PopulateTeamGrid(1);
    ASSERT_LT(selection->teams()->chosen, 0) << "a new player has to earn them";
    const int here = selection->currentWindow;
    PhoneScreen phone(engine, "TeamGridPage", selection);
    phone.window().beginToSettle();
    // The first press changes the category to 2, and the button now means going on. A second tap
    // at once must not count as that; a press after some time does.
    phone.goOn();
    EXPECT_EQ(selection->teams()->category, 2);
    phone.tapAgain();
    EXPECT_EQ(selection->currentWindow, here);
    engine.advance(1);
    phone.goOn();
    EXPECT_NE(selection->currentWindow, here);
}

}  // namespace
