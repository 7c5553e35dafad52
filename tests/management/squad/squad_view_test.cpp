/*
 * Works the squad's pages in a window that is really drawn, where scrolling, focus, touch and
 * strokes can go wrong although the screens are right. The fixture shows the window and opens the
 * squad; tests then move through the pages by the screen objects or by mouse and keys, and look at
 * the items found in the window. Pages need time to slide in and out, so items are looked up after
 * a rest.
 */
#include "finger.h"
#include "form_planner_screen.h"
#include "game_window.h"
#include "patience.h"
#include "renewal_screen.h"
#include "shown_item.h"
#include "squad_case.h"

namespace {

/// The squad's pages in the real window, with mouse and keys.
class SquadViewTest : public SquadCase {
protected:
    // The view is loaded before the window is shown, and the squad is opened once the window is
    // known to be visible.
    SquadViewTest() {
        window.GameWindow::show("ManagerView", career.manager());
        window.show();
        EXPECT_TRUE(isShown(window));
        squad().OpenSquad();
    }
    QQuickItem& shown(const QString& name) {
        rest(600);  // pages and panels have come and gone
        QQuickItem* found = shownItem(name, window.contentItem());
        // A missing item ends the test here with its name, so callers can use the reference
        // without asking.
        if (!found) throw Failure("Nothing shows " + name);
        return *found;
    }

    // As a member of the derived class it goes before the fixture beneath it, and so before the
    // career that it shows.
    GameWindow window{engine};
};

TEST_F(SquadViewTest, TheWayBackLeadsToTheSamePlaceInTheList) {
    QQuickItem& list = shown("listView");
    list.setProperty("contentY", 300);
    card().OpenRider(star);
    career->screen<RenewalScreen>().OpenRenew();
    career->screen<RenewalScreen>().MakeOffer();  // which reads the squad again
    career->screen<RenewalScreen>().CloseRenewPopUp(true);
    career->Back();
    // The address is compared, not just the position: the list must be the same item, not a new
    // one scrolled to the same spot.
    EXPECT_EQ(&shown("listView"), &list);
    EXPECT_EQ(list.property("contentY").toInt(), 300);

    squad().OpenSquad();
    EXPECT_EQ(shown("listView").property("contentY").toInt(), 0)
        << "from the home screen it begins at the top";
}

/// Whoever opens a rider's card sees its beginning, wherever the last one was left.
TEST_F(SquadViewTest, EachCardIsReadFromTheTop) {
    // The window is made so low that the card no longer fits and has something to scroll.
    window.resize(844, 390);
    const auto card = [&]() -> QQuickItem& {
        rest(600);
        for (QQuickItem* area : Finger(window).shown("ScrollArea")) {
            // At least 100 must be hidden, or the position set below would lie beyond the end of
            // the page.
            if (area->property("contentHeight").toDouble() > area->height() + 100) return *area;
        }
        throw Failure("Nothing scrolls");
    };
    squad().OpenRow(0);
    card().setProperty("contentY", 100);
    career->ChangeWindow(22);  // talks about a new contract
    career->Back();
    EXPECT_EQ(card().property("contentY").toInt(), 100) << "who comes back goes on there";
    career->Back();
    squad().OpenRow(1);
    EXPECT_EQ(card().property("contentY").toInt(), 0);
}

TEST_F(SquadViewTest, ARaceCanBePromisedAndTakenBackFromTheKeyboard) {
    card().OpenRider(star);
    auto& talk = career->screen<RenewalScreen>();
    talk.OpenRenew();
    Finger finger(window);
    rest(600);
    const QList<QQuickItem*> races = finger.shown("ToggleSwitch");
    ASSERT_FALSE(races.isEmpty());
    // The screen is asked again after each action, since the list it returns is only a snapshot.
    const auto promised = [&] { return talk.property("races").value<QList<PromisedRace>>()[0].isPromised; };
    // The first race starts as promised, so the tap takes it back and leaves the focus on the
    // switch for the key that follows.
    finger.tap(races[0]);
    EXPECT_FALSE(promised());
    finger.press(Qt::Key_Return);
    EXPECT_TRUE(promised());
}

// Goes through the whole tree of items and counts the framed pictures that have finished loading;
// those still on their way count as nothing.
int readyFaces(const QQuickItem* item) {
    constexpr int ready = 1;
    const bool isFace = item->property("source").toString().startsWith("image://framed/");
    int faces = isFace && item->property("status").toInt() == ready ? 1 : 0;
    for (const QQuickItem* child : item->childItems()) faces += readyFaces(child);
    return faces;
}

using SquadFacesTest = SquadCase;

TEST_F(SquadFacesTest, TheyArePaintedBeforeTheSquadIsOpened) {
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    // The squad page has not been opened in this test, so there must be a finished picture for
    // each rider beforehand. Loading takes its time, hence the waiting.
    EXPECT_TRUE(eventually([&] { return readyFaces(window.contentItem()) >= career->squadList.size(); }));
}

/// In Arabic a season begins at the right, as in the calendar.
TEST_F(SquadViewTest, APlanRunsTheWayOneReads) {
    // This holds for the whole application and is therefore set back at the end.
    QGuiApplication::setLayoutDirection(Qt::RightToLeft);
    changeStar("Form = '80!80!80!80!80!80!80!80!80!80!80!80!80!80'", "");
    card().OpenRider(star);
    auto& planner = career->screen<FormPlannerScreen>();
    planner.EditForm();
    QQuickItem& painter = shown("formPainter");
    // A twenty-eighth of the width is the middle of the leftmost block. Read from the right that
    // is block 13, and half the height stands for 70.
    QTest::mouseClick(&window, Qt::LeftButton, {},
                      painter.mapToScene({painter.width() / 28, painter.height() / 2}).toPoint());
    EXPECT_EQ(planner.plan(), QList({80, 80, 80, 80, 80, 80, 80, 80, 80, 80, 80, 80, 80, 70}));
    QGuiApplication::setLayoutDirection(Qt::LeftToRight);
}

TEST_F(SquadViewTest, APlanIsDrawnWithOneStroke) {
    changeStar("Form = '80!80!80!80!80!80!80!80!80!80!80!80!80!80'", "");
    card().OpenRider(star);
    auto& planner = career->screen<FormPlannerScreen>();
    planner.EditForm();
    QQuickItem& painter = shown("formPainter");
    // Points to the middle of a block. Heights are given from the bottom up, whereas the window
    // counts from the top, hence 1 - height.
    const auto at = [&](int block, double height) {
        return painter.mapToScene({(block + 0.5) * painter.width() / 14, painter.height() * (1 - height)})
            .toPoint();
    };
    QTest::mousePress(&window, Qt::LeftButton, {}, at(5, 0.5));
    // The button stays down over blocks 5 to 8, and all four must take the value in a single
    // stroke.
    for (int block = 5; block < 9; ++block) QTest::mouseMove(&window, at(block, 0.5));
    QTest::mouseRelease(&window, Qt::LeftButton, {}, at(8, 0.5));
    EXPECT_EQ(planner.plan(), QList({80, 80, 80, 80, 80, 70, 70, 70, 70, 80, 80, 80, 80, 80}));

    // The plan was changed, so leaving it brings up the question first.
    QTest::keyClick(&window, Qt::Key_Escape);
    EXPECT_TRUE(planner.unsavedPanel()->isOpen());
    QTest::keyClick(&window, Qt::Key_Return);
    EXPECT_TRUE(planner.panel()->isOpen()) << "a key that comes too often loses nothing";
    planner.CloseEditForm();
    EXPECT_EQ(career->currentWindow, 2) << "the card stays";
}

}  // namespace
