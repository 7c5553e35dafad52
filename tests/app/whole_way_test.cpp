/*
 * Plays the whole game through its window, from the choice of a language to the first days of a
 * career. A press waits until no cover is left, looks for the item by its spoken word, clicks its
 * centre and then moves the engine's time on, since nothing else does. The tests read the
 * controller of the present scene to see what the presses have done. The first test also closes
 * the game and opens it again on the same folder, to see what was kept.
 */
#include "bike_makers_screen.h"
#include "game_selection.h"
#include "hand_over.h"
#include "initialization.h"
#include "localization_manager.h"
#include "manager.h"
#include "patience.h"
#include "preferences.h"
#include "shown_controls.h"
#include "sqlite_control.h"
#include "whole_game.h"

#include <QQuickItem>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The game as players have it, played through what its window shows; its time runs only when told to.
struct Game : WholeGame {
    explicit Game(const QString& saves) : WholeGame(saves) {
        QCoreApplication::setApplicationVersion("2.0");
        engine.loadScene(0);
        engine.advance(0.1);
        window.show();
        EXPECT_TRUE(isShown(window));
    }

    /// The controller of the present scene; a new one after each day.
    template <class Controller>
    Controller* controller() const {
        // Needs a loaded view. A scene with another kind of controller gives null, so the scene
        // has to be right before the result is used. Don't keep the pointer over a change of
        // scene.
        const auto* view = window.rootObject()->property("view").value<QQuickItem*>();
        return dynamic_cast<Controller*>(view->property("screen").value<QObject*>());
    }
    Initialization* first() const { return controller<Initialization>(); }
    GameSelection* selection() const { return controller<GameSelection>(); }
    Desk* desk() const { return controller<Desk>(); }
    Manager* manager() const { return controller<Manager>(); }

    /// What can be pressed now and is called by this word; of several, the one that lies on top.
    static QQuickItem* find(QQuickItem* item, const QString& name) {
        // A hidden or disabled item rules out all that is inside it. An item's own word counts
        // before those of its children, and these are searched from the last, because later
        // siblings are painted over earlier ones.
        if (!item->isVisible() || !item->isEnabled()) return nullptr;
        if (item->property("spoken").toString() == name) return item;
        const QList<QQuickItem*> children = item->childItems();
        for (auto child = children.rbegin(); child != children.rend(); ++child) {
            if (QQuickItem* found = find(*child, name)) return found;
        }
        return nullptr;
    }
    /// Whether a LoadingCover still takes all presses.
    static bool isCovered(const QQuickItem* item) {
        if (!item->isVisible()) return false;
        // The cover is known by having both properties; their values aren't looked at, so one that
        // is fading out counts as long as it is visible.
        if (item->property("canvas").isValid() && item->property("isOpen").isValid()) return true;
        const QList<QQuickItem*> children = item->childItems();
        return std::any_of(children.begin(), children.end(), isCovered);
    }
    void press(const QString& name) {
        rest(500);  // until the window before has moved out
        // A failed ASSERT leaves press but not the test that called it, so later presses still run
        // and may fail in turn.
        ASSERT_TRUE(eventually([this] { return !isCovered(window.contentItem()); }));
        const QQuickItem* item = find(window.contentItem(), name);
        ASSERT_TRUE(item) << name.toStdString();
        // The centre is in the item's own coordinates and is mapped to the window's: an unscaled
        // item of 200 x 40 at (100, 300) is clicked at (200, 320).
        const QPointF centre(item->width() / 2, item->height() / 2);
        QTest::mouseClick(&window, Qt::LeftButton, {}, item->mapToScene(centre).toPoint());
        engine.advance(0.5);
    }
    // The key is looked up in the language of the moment, so the same call finds the Greek button
    // and, after the change, the German one.
    void pressWord(const QString& key) { press(LocalizationManager::instance->GetWord(key)); }
};

TEST(WholeWay, FromTheFirstStartToACareerThatGoesOnTomorrow) {
    const LogCapture log;
    const QTemporaryDir saves;
    int team = 0;
    {
        // The block ends this game before the next one opens the same folder, so what the second
        // shows must come from the saves. Only team is carried over, for comparison.
        Game game(saves.path());
        game.press("Ελληνικά");
        game.pressWord("txtIdioma");  // the slip is noticed on the privacy page
        game.press("Deutsch");
        game.pressWord("txtAgree");
        game.engine.advance(2);
        ASSERT_EQ(game.engine.scene(), 1);
        EXPECT_EQ(game.engine.preferences().text("SLanguageL"), "DE");

        game.pressWord("txtNewCareer");
        game.pressWord("txtTakeOverTeam");
        game.pressWord("txtFromDesk");
        game.pressWord("txtWomen");
        const QList<TeamDataItem>& teams = game.selection()->teams()->teamDataList;
        // Searching from the back gives the last team of category 2. The result is used unchecked,
        // so the list has to contain one.
        game.press(std::find_if(teams.rbegin(), teams.rend(), [](const TeamDataItem& each) {
                       return each.Category == 2;
                   })->Name);
        game.pressWord("txtNext");
        rest(100);
        // Enter leads on, and back to a name that is too short.
        for (const char key : std::string("eva\rs\roler\r")) QTest::keyClick(&game.window, key);
        game.engine.advance(1);
        ASSERT_EQ(game.engine.scene(), 2);
        const auto* user = game.engine.find<TempUserData>(TempUserData::objectName);
        team = user->TeamID;
    }
    Game game(saves.path());
    game.engine.advance(2);
    ASSERT_EQ(game.engine.scene(), 1);
    game.pressWord("txtContinue");
    game.engine.advance(1);
    ASSERT_EQ(game.engine.scene(), 2);
    const auto* user = game.engine.find<TempUserData>(TempUserData::objectName);
    EXPECT_EQ(user->gameID, 3);
    EXPECT_EQ(user->TeamID, team);
    // It was typed as "s", Enter, "oler": the refused letter stayed in the field, and the small s
    // became a capital.
    EXPECT_EQ(user->managerSurname, "Soler");
    // In the women's career the key gives the feminine form; after leaving for the other careers
    // it has to give the masculine one again.
    EXPECT_EQ(LocalizationManager::instance->GetWord("txtRiderOfSeason"), "Fahrerin der Saison");
    EXPECT_GE(game.manager()->squadList.size(), 22);
    EXPECT_EQ(game.manager()->clubItem.TeamCode, team);

    game.press(game.manager()->screen<BikeMakersScreen>().bikeProviders()[1].name);
    game.pressWord("txtSign");
    EXPECT_EQ(game.manager()->myBikes.size(), 3);

    for (const int day : {2, 3}) {
        game.pressWord("txtNextDay");
        game.engine.advance(1.5);
        // If the question came up, the day hasn't changed yet: day[0] is still 1 when 2 is
        // expected, and the same word has to be pressed once more. The controller is fetched anew
        // for each check, as a new day brings a new one.
        if (game.manager()->day[0] < day) game.pressWord("txtNextDay");  // after the question about races
        game.engine.advance(3);
        EXPECT_EQ(game.manager()->day[0], day);
        game.pressWord("txtCollect");  // the prize of the day
    }
    EXPECT_NE(game.manager()->nextRace, 0);

    game.pressWord("txtSettings");
    game.pressWord("txtOtherCareers");
    game.engine.advance(1);
    EXPECT_EQ(game.engine.scene(), 1);
    EXPECT_TRUE(game.selection()->hasCareers());
    EXPECT_EQ(LocalizationManager::instance->GetWord("txtRiderOfSeason"), "Fahrer der Saison");

    // Keys sent directly skip the pause that press makes, so it is made here.
    rest(500);
    QTest::keyClick(&game.window, Qt::Key_Escape);
    game.engine.advance(2);
    EXPECT_EQ(game.engine.scene(), 1) << "the career leads back to the others";
    EXPECT_EQ(log.errors(), QStringList());
}

TEST(WholeWay, FromHeadquartersThroughTheFirstRaces) {
    const LogCapture log;
    const QTemporaryDir saves;
    Game game(saves.path());
    game.press("English");
    game.pressWord("txtAgree");
    game.engine.advance(2);
    game.pressWord("txtNewCareer");
    game.pressWord("txtTakeOverTeam");
    game.pressWord("txtFromHub");
    game.pressWord("txtMen");
    game.press(game.selection()->teams()->teamDataList.last().Name);
    game.pressWord("txtNext");
    rest(100);
    for (const char key : std::string("eva\rsoler\r")) QTest::keyClick(&game.window, key);
    game.engine.advance(3);
    ASSERT_EQ(game.engine.scene(), 2);

    game.pressWord("txtSign");  // the season begins with the bikes
    rest(600);
    // This click goes to a fixed point of the window instead of a word, so it depends on where the
    // layout puts the arrow.
    QTest::mouseClick(&game.window, Qt::LeftButton, {}, QPoint(34, 29));  // the arrow back
    game.engine.advance(1);
    game.pressWord("txtContinue");
    for (const int day : {2, 3}) {
        game.engine.advance(1);
        game.pressWord("txtNextDay");
        game.engine.advance(4);
        if (game.desk()->day[0] < day) game.pressWord("txtNextDay");  // after the question about races
        game.engine.advance(4);
        ASSERT_EQ(game.desk()->day[0], day);
    }
    game.pressWord("txtSimulateRace");
    // The second number of GetDay rises by two with each race: 2, 4, 6. After 2 and 4 the button
    // leads to the next race, after 6 to the next day.
    for (const int phase : {2, 4, 6}) {  // the day's three races, one after the other
        game.engine.advance(4);
        EXPECT_EQ(game.desk()->sqLite->GetDay(game.desk()->UserData.gameID)[1], phase);
        if (phase == 2) {
            visitShown(*game.window.contentItem(),
                       [](const QQuickItem& item) {  // a race of one day has no stages
                           const QString text = item.property("text").toString();
                           EXPECT_FALSE(text.contains("stage", Qt::CaseInsensitive)) << text.toStdString();
                       });
        }
        game.pressWord(phase < 6 ? "txtNextRace" : "txtNextDay");
    }
    EXPECT_EQ(log.errors(), QStringList());
}

TEST(WholeWay, EnterTakesTheProposedLanguageAndAgrees) {
    const LogCapture log;
    const QTemporaryDir saves;
    Game game(saves.path());
    // Both panels belong to the same controller, so the pointers hold while the scene stays. The
    // privacy question must be open by the second round, which shows that Enter on the first one
    // led on to it.
    for (const Panel* question : {&game.first()->langPopUp, &game.first()->PrivacyPolicyPanel}) {
        EXPECT_TRUE(question->isOpen());
        rest(100);
        QTest::keyClick(&game.window, Qt::Key_Return);
        EXPECT_FALSE(question->isOpen());
    }
}

}  // namespace
