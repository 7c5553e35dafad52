/*
 * Walks through the pages before a race by touch, on a window the size of a phone. The yellow
 * button leads from page to page and finally starts the race, and the riders and orders tapped on
 * the way have to arrive in the plan.
 */
#include "complaints.h"
#include "entry_case.h"
#include "phone_screen.h"

namespace {

using EntryViewTest = EntryCase;

TEST_F(EntryViewTest, TheWayToTheStartFitsAPhone) {
    const Complaints complaints;
    open(1);
    PhoneScreen phone(engine, "ManagerView", career.manager());
    phone.goOn();
    ASSERT_EQ(career->currentWindow, 39);
    const QQuickItem* next = phone.yellowButton();
    ASSERT_TRUE(next);
    EXPECT_EQ(next->property("text"), "Suggest") << "as long as nobody is chosen";
    const auto isRow = [](const QQuickItem& item) { return item.property("stageType").isValid(); };
    const QList<QQuickItem*> riders = phone.shown(isRow);
    ASSERT_GE(riders.size(), 5);
    // Five riders are the fewest with which the line-up page lets the player go on.
    for (int row = 0; row < 5; ++row) phone.tap(riders[row]);
    EXPECT_EQ(on<LineUpScreen>().chosen(), 5);
    for (const int window : {40, 41, 42}) {
        phone.goOn();
        ASSERT_EQ(career->currentWindow, window);
    }
    const QList<QQuickItem*> orders = phone.shown([](const QQuickItem& item) {
        // Qt adds a suffix to the class names of QML types, so just the beginning is compared.
        return QString(item.metaObject()->className()).startsWith("StageOrderButton");
    });
    ASSERT_GE(orders.size(), 4);
    for (int order = 0; order < 4; ++order) phone.tap(orders[order]);
    const RiderOrders& first = plan().orders[0];
    EXPECT_TRUE(first.mountain && first.points && first.escapes && first.attacks);
    // The first press leads from window 42 to 43, the second starts the race.
    phone.goOn();
    phone.goOn();
    engine.advance(1);  // the cover closes first
    EXPECT_EQ(storedPhase(), 5);
    EXPECT_EQ(complaints.lines(), QStringList());
}

/// The yellow button is at the same place on all pages, and the last one starts the race.
TEST_F(EntryViewTest, ADoubleTapLeadsToTheNextPageOnly) {
    send(8);
    open(3);
    PhoneScreen phone(engine, "ManagerView", career.manager());
    phone.window().beginToSettle();
    for (const int window : {41, 42, 43}) {
        // The pause lets the next tap count as a new one, while the one 200 ms after a page change
        // must be ignored. Without that the loop would be a page ahead.
        rest(800);
        engine.advance(0.45);
        phone.goOn();
        rest(200);
        phone.tapAgain();
        ASSERT_EQ(career->currentWindow, window);
    }
}

}  // namespace
