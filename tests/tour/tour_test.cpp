/*
 * Plays the whole game through its window, from the first screen into a career, onto the road and
 * into the league's lobby. A test that needs a past first lets comeToRaceDay write a career into
 * the fixture's folder, and Played then opens the same folder. From there words are pressed and
 * scenes awaited in turns, since a word can only be pressed once its page is there. What was
 * logged on the way is judged after the test's body.
 */
#include "begun_career.h"
#include "finger.h"
#include "hand_over.h"
#include "localization_manager.h"
#include "log.h"
#include "online_scenes.h"
#include "open_league.h"
#include "package_folder.h"
#include "preferences.h"
#include "restless_parts.h"
#include "ridden_stage.h"
#include "settled_picture.h"
#include "sqlite_control.h"
#include "whole_game.h"

#include <QSet>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The game as players have it, on a display, played through its window.
struct Played : WholeGame, Finger {
    // WholeGame has to come first among the bases, because Finger is handed its window.
    explicit Played(const QString& saves) : WholeGame(saves), Finger(window) {
        begin();
        EXPECT_TRUE(isShown(window));
    }
    void pressWord(const char* key) { press(LocalizationManager::instance->GetWord(key)); }

    /// Waits for a scene until something can be seen in it.
    void arrive(int scene) {
        // A scene that never comes ends only this function: the test itself goes on with its next
        // press.
        ASSERT_TRUE(eventually([&] { return engine.scene() == scene; })) << "scene " << scene;
        const auto isDrawn = [this] { return colours(window.grabWindow()) > 300; };
        EXPECT_TRUE(eventually(isDrawn)) << "scene " << scene << " stays empty";
    }

    // Looks at each third pixel both ways, a ninth of them: 1000 by 640 points make 334 * 214 =
    // 71476 samples. An empty page of one colour gives 1.
    static int colours(const QImage& picture) {
        QSet<QRgb> found;
        for (int y = 0; y < picture.height(); y += 3) {
            for (int x = 0; x < picture.width(); x += 3) found.insert(picture.pixel(x, y));
        }
        return static_cast<int>(found.size());
    }
};

/// Somebody has played before, and his team stands at the start of a race.
void comeToRaceDay(const QString& saves) {
    constexpr int race = 14, firstDay = 12, beforeItsStage = 4;
    // Lives only as long as this function, so the saves are let go before Played opens them.
    Engine engine(saves, packageFolder());
    for (const char* answered : {"LANG", "PrivacyPolicy"}) engine.preferences().set(answered, 0);
    engine.create<LocalizationManager>();
    Career career(engine);
    career.enter(race);
    constexpr int accepted = 5;
    // Written straight into the career's database before the days pass; the assertion below checks
    // that this race is then the next.
    Connection(career->db()).run("UPDATE Races SET Estado = ? WHERE RaceCode = ?", accepted, race);
    career.goTo(firstDay, beforeItsStage);
    ASSERT_EQ(career->nextRace, race);
}

class Tour : public testing::Test {
protected:
    Tour() { QCoreApplication::setApplicationVersion("1.0"); }
    // Runs when the game of the test's body is already gone but the log still lives, so errors on
    // closing count too.
    ~Tour() override { EXPECT_EQ(log.errors(), QStringList()); }

    LogCapture log;
    QTemporaryDir saves;
};

TEST_F(Tour, LeadsFromTheFirstScreenIntoACareer) {
    Played game(saves.path());
    game.press("English");
    game.pressWord("txtAgree");
    game.arrive(careersScene);
    for (const char* choice : {"txtNewCareer", "txtTakeOverTeam", "txtFromDesk", "txtMen", "txtNext"}) {
        game.pressWord(choice);
    }
    rest(600);
    // Each \r is the Return key, which ends a name: first "eva", then "soler".
    for (const char key : std::string("eva\rsoler\r")) QTest::keyClick(&game.window, key);
    game.arrive(managementScene);
}

TEST_F(Tour, LeadsToTheStartOfARaceAndOntoTheRoad) {
    comeToRaceDay(saves.path());
    Played game(saves.path());
    game.arrive(careersScene);
    game.pressWord("txtContinue");
    game.arrive(managementScene);
    game.pressWord("txtRideStage");
    rest(600);
    game.goOn();  // from the stage to the line-up
    game.pressWord("txtSuggest");
    rest(600);
    // Asked anew after each tap, as the page may have changed. The scene is checked before
    // tapping, so a button of the road itself isn't pressed here.
    const QQuickItem* next = game.yellowButton();
    while (next && game.engine.scene() == managementScene) {
        game.tap(next);
        rest(600);
        next = game.yellowButton();  // in the end the one that starts the race, which isn't for now
    }
    game.arrive(roadRaceScene);
    EXPECT_TRUE(game.yellowButton());
    EXPECT_TRUE(eventually([&] { return restlessParts(game.window).isEmpty(); }))
        << "nobody sees the road move below its start page";
    game.pressWord("txtStartStage");
    // Without a road, value(0) is null and the next line fails instead of crashing.
    const QQuickItem* road = game.shown("RoadPicture").value(0);
    EXPECT_TRUE(road && !road->property("isComing").toBool()) << "it begins when it can be seen";
    game.pressWord("txtPause");
    // Taken while paused, to be compared with the picture after two seconds of riding.
    const QImage standing = game.window.grabWindow();
    game.press(LocalizationManager::instance->GetWord("txtSpeedNumber").arg(1));
    rest(2000);
    const QImage riding = game.window.grabWindow();
    EXPECT_GT(Played::colours(riding), 2000) << "there is a road with riders on it";
    EXPECT_NE(riding, standing) << "they ride";

    // Looks at the window again with each call, which the waiting below relies on.
    const auto moves = [&] { return restlessParts(game.window).contains("RoadScene"); };
    for (const char* question : {"txtHelp", "txtLeave"}) {
        EXPECT_TRUE(moves());
        game.pressWord(question);
        EXPECT_TRUE(eventually([&] { return !moves(); })) << question;
        // Resized while the question is open: the road must move again afterwards in a window of
        // another size.
        game.window.resize(1000, 640);
        game.pressWord("txtRideOn");
        EXPECT_TRUE(eventually(moves)) << "after " << question;
    }
}

TEST_F(Tour, LeadsIntoTheLobbyOfTheLeague) {
    // Made before the game and therefore destroyed after it, so the league is there as long as
    // somebody plays.
    const OpenLeague league(packageFolder());
    comeToRaceDay(saves.path());
    Played game(saves.path());
    league.invite(game.engine);
    game.arrive(careersScene);
    for (const char* step : {"txtContinue", "txtPrivacyOnline", "txtSignIn", "txtRegister", "txtToLobby"}) {
        game.pressWord(step);
    }
    game.arrive(lobbyScene);
    game.pressWord("txtLineUp");
    EXPECT_GE(game.shown("OnlineRider").size(), 5);
}

}  // namespace
