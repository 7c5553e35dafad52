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
    if (!item->property("operation").toString().isEmpty()) return {item};
    QList<QQuickItem*> ways;
    for (QQuickItem* child : item->childItems()) ways += waysIn(child);
    return ways;
}

/// Each way on the home page opens a room, from which one comes back.
void expectRooms(Engine& engine, Desk& desk, int number) {
    const Complaints complaints;
    const LogCapture log;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", &desk);
    window.show();
    ASSERT_TRUE(isShown(window));
    engine.advance(2);
    desk.ChangeWindow(0);  // a new club's first way is to the makers of bikes

    const QList<QQuickItem*> ways = waysIn(window.contentItem());
    EXPECT_EQ(ways.size(), number);
    for (QQuickItem* way : ways) {
        SCOPED_TRACE(way->property("operation").toString().toStdString());
        QMetaObject::invokeMethod(way, "press");
        engine.advance(1);
        rest(20);
        EXPECT_NE(desk.currentWindow, 0);
        desk.Back();
        EXPECT_EQ(desk.currentWindow, 0);
        ASSERT_EQ(log.errors(), QStringList());
        ASSERT_EQ(complaints.lines(), QStringList());
    }
}

using ManagersRooms = CareerCase;
TEST_F(ManagersRooms, AreAllOpen) { expectRooms(engine, *career.manager(), 15); }

TEST_F(ManagersRooms, TheComingRaceLeadsToItsPageAndBackThroughTheCalendar) {
    const Complaints complaints;
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    engine.advance(2);
    career->ChangeWindow(0);
    QQuickItem* way = shownItem("comingRace", window.contentItem());
    ASSERT_TRUE(way);
    QMetaObject::invokeMethod(way, "press");
    const auto& race = career->screen<RaceInfoScreen>();
    EXPECT_TRUE(career->shows(race));
    EXPECT_EQ(race.code(), career->screen<CalendarScreen>().coming().code);
    EXPECT_EQ(race.preShowStage, 1);
    career->Back();
    EXPECT_TRUE(career->shows(career->screen<CalendarScreen>()));
    career->Back();
    EXPECT_EQ(career->currentWindow, 0);
    EXPECT_EQ(complaints.lines(), QStringList());
}

using HeadquartersRooms = HubCase;
TEST_F(HeadquartersRooms, AreAllOpen) { expectRooms(engine, *hub.hub(), 14); }

}  // namespace
