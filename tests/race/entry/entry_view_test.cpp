/*
 * Walks through the pages before the start in a shown window by clicking on visible items, until
 * the race has reached its next stored phase. shown() picks items by their properties, tap()
 * clicks into the middle of one and goOn() presses the button that leads on. Each page is reached
 * from the one before, so the steps depend on their order.
 */
#include "complaints.h"
#include "entry_case.h"
#include "game_window.h"

#include <QQuickItem>
#include <QTest>

namespace {

/// The pages to the start on a phone of 844 × 390 points, played with a finger.
class EntryViewTest : public EntryCase {
protected:
    EntryViewTest() {
        open(1);
        window.GameWindow::show("ManagerView", career.manager());
        window.resize(844, 390);
        window.show();
        EXPECT_TRUE(QTest::qWaitForWindowExposed(&window));
    }
    using Test = std::function<bool(const QQuickItem&)>;
    void collect(QQuickItem* item, const Test& isWanted, QList<QQuickItem*>& found) {
        // Leaves out the whole branch, because children of a faded item still report an opacity of
        // their own.
        if (!item->isVisible() || !item->isEnabled() || item->opacity() < 0.5) return;
        if (isWanted(*item)) found.append(item);
        for (QQuickItem* child : item->childItems()) collect(child, isWanted, found);
    }
    QList<QQuickItem*> shown(const Test& isWanted) {
        QTest::qWait(200);  // pages have come and gone
        QList<QQuickItem*> found;
        collect(window.contentItem(), isWanted, found);
        return found;
    }
    static QRectF place(const QQuickItem* item) {
        return item->mapRectToScene({0, 0, item->width(), item->height()});
    }
    void tap(const QQuickItem* item) {
        QTest::mouseClick(&window, Qt::LeftButton, {}, place(item).center().toPoint());
    }
    /// Taps the one yellow button of the page.
    void goOn() {
        constexpr int yellow = 1;
        const QList<QQuickItem*> buttons = shown([](const QQuickItem& item) {
            return item.property("kind") == yellow && !item.property("text").toString().isEmpty();
        });
        // A failed assertion leaves only goOn(), not the test that called it; the check of the
        // window after the call stops that one.
        ASSERT_EQ(buttons.size(), 1) << career->currentWindow;
        tap(buttons[0]);
    }

    // Needs the engine of the base class, which is constructed earlier.
    GameWindow window{engine};
};

TEST_F(EntryViewTest, TheWayToTheStartFitsAPhone) {
    const Complaints complaints;
    goOn();
    ASSERT_EQ(career->currentWindow, 39);
    const auto isRow = [](const QQuickItem& item) { return item.property("stageType").isValid(); };
    const QList<QQuickItem*> riders = shown(isRow);
    ASSERT_GE(riders.size(), 5);
    for (int row = 0; row < 5; ++row) tap(riders[row]);
    EXPECT_EQ(on<LineUpScreen>().chosen(), 5);
    for (const int window : {40, 41, 42}) {
        goOn();
        ASSERT_EQ(career->currentWindow, window);
    }
    // QML adds its own suffix to the class names of its types, so only the beginning can be
    // compared.
    const QList<QQuickItem*> orders = shown([](const QQuickItem& item) {
        return QString(item.metaObject()->className()).startsWith("StageOrderButton");
    });
    ASSERT_GE(orders.size(), 4);
    // The first four buttons all belong to the first rider, whose orders are checked next.
    for (int order = 0; order < 4; ++order) tap(orders[order]);
    const RiderOrders& first = plan().orders[0];
    EXPECT_TRUE(first.mountain && first.points && first.escapes && first.attacks);
    goOn();
    goOn();
    EXPECT_EQ(storedPhase(), 5);
    EXPECT_EQ(complaints.lines(), QStringList());
}

}  // namespace
