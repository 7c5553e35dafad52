/*
 * Checks that pages open and that the way back leads where one came from, for the manager's career
 * and for the headquarters alike. One helper shows the real home page in a window and presses
 * whatever on it has an operation. The other needs no window: it opens pages in pairs on the desk
 * and goes back step by step. Both take the desk as a parameter, so each kind of game adds only
 * its number of ways or its list of doors.
 */
#include "calendar_screen.h"
#include "career_case.h"
#include "complaints.h"
#include "game_window.h"
#include "hub/hub_case.h"
#include "patience.h"
#include "race_info_screen.h"
#include "shown_item.h"

#include <QQuickItem>

namespace {

/// The ways to rooms below an item: what has an operation.
QList<QQuickItem*> waysIn(QQuickItem* item) {
    // An item with an operation is taken as a whole; what lies inside it is not searched, so no
    // way is counted twice.
    if (!item->property("operation").toString().isEmpty()) return {item};
    QList<QQuickItem*> ways;
    for (QQuickItem* child : item->childItems()) ways += waysIn(child);
    return ways;
}

/// Each way on the home page opens a room, from which one comes back.
void expectRooms(Engine& engine, Desk& desk, int number) {
    // Both collectors exist before the window, so what is reported while the page is built counts
    // as well.
    const Complaints complaints;
    const LogCapture log;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", &desk);
    window.show();
    ASSERT_TRUE(isShown(window));
    engine.advance(2);
    desk.ChangeWindow(0);  // a new club's first way is to the makers of bikes

    // The items are kept over the whole loop, so the home page has to stay alive while rooms are
    // opened and left.
    const QList<QQuickItem*> ways = waysIn(window.contentItem());
    // Only an EXPECT: with a wrong number, the ways that were found are still tried.
    EXPECT_EQ(ways.size(), number);
    for (QQuickItem* way : ways) {
        SCOPED_TRACE(way->property("operation").toString().toStdString());
        QMetaObject::invokeMethod(way, "press");
        engine.advance(1);
        // The waiting comes before the checks, so that what a room reports while it is being built
        // is blamed on the way that opened it.
        rest(20);
        EXPECT_NE(desk.currentWindow, 0);
        // One step has to be enough to come home from a room opened there.
        desk.Back();
        EXPECT_EQ(desk.currentWindow, 0);
        ASSERT_EQ(log.errors(), QStringList());
        ASSERT_EQ(complaints.lines(), QStringList());
    }
}

using ManagersRooms = CareerCase;
TEST_F(ManagersRooms, AreAllOpen) { expectRooms(engine, *career.manager(), 15); }

TEST_F(ManagersRooms, TheComingRaceLeadsToItsPageAndBackHome) {
    const Complaints complaints;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    engine.advance(2);
    career->ChangeWindow(0);
    // Found by its name, unlike in the walk above, since this test is about where this one way
    // leads.
    QQuickItem* way = shownItem("comingRace", window.contentItem());
    ASSERT_TRUE(way);
    QMetaObject::invokeMethod(way, "press");
    const auto& race = career->screen<RaceInfoScreen>();
    EXPECT_TRUE(career->shows(race));
    // The page must show the race that the calendar holds to be the coming one, not merely some
    // race.
    EXPECT_EQ(race.code(), career->screen<CalendarScreen>().coming().code);
    EXPECT_EQ(race.preShowStage, 1);
    career->Back();
    EXPECT_EQ(career->currentWindow, 0);
    EXPECT_EQ(complaints.lines(), QStringList());
}

/// Pages lead to each other as well: squad to market, finances to sponsors, youths to their scouts.
void expectWaysBack(Desk& desk, std::span<const char* const> doors) {
    const auto open = [&](const char* door) {
        QMetaObject::invokeMethod(desk.screenWith(door), door);
        return desk.currentWindow;
    };
    desk.ChangeWindow(0);
    for (const char* first : doors) {
        for (const char* second : doors) {
            SCOPED_TRACE(std::string(first) + ", " + second);
            const int from = open(first);
            // Nothing to go back over if both doors lead to one window, as when a door is paired
            // with itself. The page stays open, and the next round opens it again; that must not
            // add a step, or two steps back would no longer reach home.
            if (open(second) == from) continue;
            desk.Back();
            ASSERT_EQ(desk.currentWindow, from);
            desk.Back();
            ASSERT_EQ(desk.currentWindow, 0);
        }
    }
}

TEST_F(ManagersRooms, LeadBackToWhereOneCameFrom) {
    // Twelve doors, each followed by each, make 144 pairs.
    constexpr std::array doors = {"OpenSquad",    "OpenSubSquad",   "OpenScoutTween", "OpenMarketPlace",
                                  "OpenCalendar", "OpenStaffPanel", "OpenMerch",      "OpenClassification",
                                  "OpenFinances", "OpenSponsors",   "OpenMessages",   "OpenTrainingCamp"};
    expectWaysBack(*career.manager(), doors);
}

/// The bar above them leads from one to the other.
TEST_F(ManagersRooms, LeaveTheMarketFromAnyOfItsPages) {
    const auto open = [&](const char* door) { QMetaObject::invokeMethod(career->screenWith(door), door); };
    for (const char* first : {"OpenMarketPlace", "OpenPortfolio"}) {
        open("OpenSquad");
        const int squad = career->currentWindow;
        // Five pages are opened in a row, and still a single step back has to reach the squad:
        // changing between the market's pages must not lengthen the way.
        for (const char* page :
             {first, "OpenPortfolio", "OpenMarketPlace", "OpenPortfolio", "OpenMarketPlace"})
            open(page);
        career->Back();
        EXPECT_EQ(career->currentWindow, squad);
        // The second round has to start from home as the first did.
        career->ChangeWindow(0);
    }
}

using HeadquartersRooms = HubCase;
TEST_F(HeadquartersRooms, AreAllOpen) { expectRooms(engine, *hub.hub(), 14); }

TEST_F(HeadquartersRooms, LeadBackToWhereOneCameFrom) {
    // The headquarters have doors of their own names for some of the same rooms, hence a list of
    // their own.
    constexpr std::array doors = {"OpenSquad", "OpenSubSquad", "OpenScout",    "OpenMercado",
                                  "OpenStaff", "OpenCalendar", "OpenMerch",    "OpenClassification",
                                  "OpenStage", "OpenSponsors", "OpenMessages", "OpenFinanzas"};
    expectWaysBack(*hub.hub(), doors);
}

}  // namespace
