/*
 * Taps a real button in a shown window twice at the same spot and checks that the second tap has
 * no effect of its own. A table gives for each page the SQL that prepares it, the method that
 * opens it, the icon of the button and a query whose result tells one tap from two. The single
 * test walks through the table with one window and one career, so every round ends by returning to
 * window 0.
 */
#include "career_case.h"
#include "desk.h"
#include "finger.h"
#include "rewarded_video.h"

namespace {

/// A press often comes twice, and the next button may have moved under the finger by then.
class SecondTapTest : public CareerCase {
protected:
    SecondTapTest() {
        window.GameWindow::show("ManagerView", career.manager());
        window.show();
        EXPECT_TRUE(isShown(window));
        window.beginToSettle();
    }

    // Must stay above the finger, which is built from it and has to be destroyed first.
    GameWindow window{engine};
    Finger finger{window};
};

// The field where holds the two arguments of the door method and is empty if it takes none; left
// is what the count query must give after both taps.
struct Case {
    const char* name;
    const char* before;  // SQL
    const char* door;
    QList<int> where;
    const char* sign;   // of the button
    const char* count;  // SQL: what a second tap would change
    int left;
};

TEST_F(SecondTapTest, DoesWhatOneTapDoes) {
    // The numbers are picked so that a second effect would show. Three riders are on the shortlist
    // and one tap leaves 2, where two removals would leave 1.
    const Case cases[] = {
        {"youths",
         "UPDATE Juvenil SET Contratado = 0",
         "OpenScoutTween",
         {},
         "search",
         "SELECT Temporada FROM Finanzas WHERE Indice = 17",
         9},
        {"shortlist",
         "UPDATE Rider SET Scouted = 2 WHERE RiderCode IN (SELECT RiderCode FROM Rider"
         " WHERE TeamCode = 3 LIMIT 3)",
         "OpenPortfolio",
         {},
         "bookmark_remove",
         "SELECT count(*) FROM Rider WHERE Scouted = 2",
         2},
        {"race",
         "UPDATE Races SET Estado = 0",
         "OpenRaceInfo",
         {42, 1},
         "how_to_reg",
         "SELECT count(*) FROM Races WHERE Estado = 1",
         1},
    };
    // The youths' case expects this 9 untouched after both taps. It is written before the finances
    // are loaded, so that the career starts from it.
    run("UPDATE Finanzas SET Temporada = 9 WHERE Indice = 17");
    career->LoadFinancesHome(true);
    QMetaObject::invokeMethod(career->screenWith("GenerateYoungRiders"), "GenerateYoungRiders");
    engine.advance(1);
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        run(each.before);
        QObject* const screen = career->screenWith(each.door);
        each.where.isEmpty() ? QMetaObject::invokeMethod(screen, each.door)
                             : QMetaObject::invokeMethod(screen, each.door, Q_ARG(int, each.where[0]),
                                                         Q_ARG(int, each.where[1]));
        rest(600);
        QList<QQuickItem*> buttons;
        // Waits for a button that has the icon and is usable too. The assertion ends the test if
        // none turns up, since buttons[0] would not exist.
        ASSERT_TRUE(eventually([&] {
            buttons = finger.shown([&](const QQuickItem& item) {
                return item.property("icon") == each.sign && item.property("usable").toBool();
            });
            return !buttons.isEmpty();
        }));
        engine.advance(1);  // until the page takes presses
        // Noted before the first tap, so a second one that leads to another page is noticed.
        const int page = career->currentWindow;
        finger.tap(buttons[0]);
        rest(20);  // the page has changed by then
        finger.tapAgain();
        EXPECT_EQ(value(each.count).toInt(), each.left);
        EXPECT_EQ(career->currentWindow, page);
        EXPECT_FALSE(career->video->panel()->isOpen());
        engine.advance(RewardedVideo::length + 1);
        career->ChangeWindow(0);
    }
}

}  // namespace
