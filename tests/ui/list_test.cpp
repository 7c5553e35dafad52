#include "rows.h"
#include "shown_page.h"

/// A row of the lists below.
struct NumberRow {
    Q_GADGET
    Q_PROPERTY(int number MEMBER number)
public:
    int number = 0;
    bool operator==(const NumberRow&) const = default;
};

namespace {

class ListTest : public ShownPageTest {
protected:
    ListTest() {
        for (int i = 0; i < 100; ++i) numbers.append(NumberRow{i});
        rows.set(numbers);
    }

    /// A list over the whole page, which tells what is picked.
    void showNumbers() {
        show(R"(SortableList {
            objectName: "list"; anchors.fill: parent
            rows: screen.rows
            columns: ListColumn { title: "Number" }
            delegate: ListRow { required property int number; NumberText { text: number } }
            onPicked: index => tell(index)
        })");
    }
    QQuickItem* view() const { return page->findChild<QQuickItem*>("listView"); }

    QList<NumberRow> numbers;
    Rows<NumberRow>& rows = give<Rows<NumberRow>>("rows");
};

TEST_F(ListTest, AListKeepsItsPlaceWhenItsRowsChange) {
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: [ListColumn { key: "number"; title: "Number" }, ListColumn { title: "Nothing" }]
        delegate: ListRow { required property int number; NumberText { text: number } }
        onSortAsked: key => tell(key)
        onPicked: index => tell(index)
    })");
    ASSERT_TRUE(view());
    const QPoint head = page->findChild<QQuickItem*>("list")->mapToScene({60, 18}).toPoint();
    QTest::mouseClick(&window, Qt::LeftButton, {}, head);
    QTest::mouseClick(&window, Qt::LeftButton, {}, head + QPoint(700, 0));  // can't be sorted by
    EXPECT_EQ(told(), "number");

    view()->setProperty("contentY", 2000);
    for (NumberRow& row : numbers) row.number += 1000;
    numbers.removeLast();
    rows.set(numbers);
    rest(50);
    EXPECT_EQ(view()->property("contentY").toInt(), 2000);
    press("list");
    EXPECT_EQ(told(), "number 45");
    key(Qt::Key_Down);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "number 45 46");
}

TEST_F(ListTest, OnlyHeadsThatSortLightUp) {
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: [ListColumn { key: "number"; title: "Number" }, ListColumn { title: "Nothing" }]
        delegate: ListRow { required property int number; NumberText { text: number } }
    })");
    rest(50);
    for (const auto& [title, lightsUp] : {std::pair{"Number", true}, {"Nothing", false}}) {
        const QQuickItem* head = part("text", title);
        ASSERT_TRUE(head);
        const QVariant color = head->property("color");
        QTest::mouseMove(&window, head->mapToScene({head->width() / 2, 18}).toPoint());
        rest(50);
        EXPECT_EQ(head->property("color") != color, lightsUp) << title;
    }
}

TEST_F(ListTest, TheWayBackFindsTheListWhereItWas) {
    show(R"(SortableList {
        anchors.fill: parent
        rows: screen.rows
        columns: ListColumn { title: "Number" }
        delegate: ListRow { required property int number; NumberText { text: number } }
    })");
    view()->setProperty("contentY", 2000);
    page->setVisible(false);
    numbers.removeAt(90);
    numbers[3].number = 1000;
    rows.set(numbers);
    rest(50);
    page->setVisible(true);
    rest(50);
    EXPECT_EQ(view()->property("contentY").toInt(), 2000);
}

TEST_F(ListTest, AChosenRowScrollsIntoViewAndALockedOneSaysWhy) {
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: ListColumn { title: "Number" }
        delegate: ListRow {
            required property int number
            objectName: "row" + number
            usable: number !== 70
            reason: "Injured"
            NumberText { text: number }
        }
        onPicked: index => tell(index)
    })");
    page->findChild<QObject*>("list")->setProperty("chosen", 70);
    rest(50);
    const auto* row = part("objectName", "row70");
    ASSERT_TRUE(row);
    const QRectF place = row->mapRectToItem(view(), {0, 0, row->width(), row->height()});
    EXPECT_TRUE(QRectF(0, 0, view()->width(), view()->height()).contains(place));
    press("row70");
    EXPECT_EQ(told(), "");
    EXPECT_EQ(window.rootObject()->findChild<QObject*>("hintText")->property("text").toString(), "Injured");
}

/// A finger stops a moving list to read it, not to press what happens to be there.
TEST_F(ListTest, AFingerThatStopsAMovingListPressesNoRow) {
    showNumbers();
    window.beginToSettle();
    const auto isMoving = [&] { return view()->property("moving").toBool(); };
    swipe(at("list"), {0, -240});
    ASSERT_TRUE(isMoving());
    tap("list");
    EXPECT_FALSE(isMoving());
    EXPECT_EQ(told(), "");
    engine.advance(1);
    tap("list");
    EXPECT_NE(told(), "");
}

/// The list moves as long as it can, then the page does, whether its rows can be pressed or not.
TEST_F(ListTest, AListWithinAPageIsSwipedBothWays) {
    for (const char* row : {"ListRow { required property int number; NumberText { text: number } }",
                            "Item { width: 600; height: 50 }"}) {
        SCOPED_TRACE(row);
        show(QByteArray(R"(ScrollArea {
            objectName: "page"; anchors.fill: parent
            SortableList {
                objectName: "list"; width: 600; height: 300
                rows: screen.rows
                columns: ListColumn { title: "Number" }
                delegate: )") +
             row + R"(
            }
            Item { width: 1; height: 900 }
        })");
        QObject* whole = part("objectName", "page");
        const auto far = [](const QObject* flickable) { return flickable->property("contentY").toDouble(); };
        const auto swipeBy = [&](int way) {
            swipe(at("list"), {0, way});
            EXPECT_TRUE(eventually([&] { return !view()->property("moving").toBool(); }));
        };
        const double end = view()->property("contentHeight").toDouble() - view()->height();
        swipeBy(-60);
        EXPECT_GT(far(view()), 0);
        for (const double start : {100.0, end}) {
            for (const double above : {0.0, 20.0}) {
                view()->setProperty("contentY", start);
                whole->setProperty("contentY", above);
                swipeBy(30);
                EXPECT_LT(far(view()), start);
                EXPECT_EQ(far(whole), above);
            }
        }
        view()->setProperty("contentY", end);
        swipeBy(-60);
        EXPECT_GT(far(whole), 20);
    }
}

TEST_F(ListTest, AListIsUsedWhileAThumbRestsOnIt) {
    showNumbers();
    constexpr int thumb = 1;
    for (const int away : {-100, 100}) {  // above and below the other finger
        view()->setProperty("contentY", 0);
        fingers.press(at("list", 0.1) + QPoint(0, away), thumb);
        swipe(at("list"), {0, -100});
        EXPECT_GT(view()->property("contentY").toDouble(), 30) << away;
        fingers.release(thumb);
    }
    EXPECT_EQ(told(), "");
    EXPECT_TRUE(eventually([&] { return !view()->property("moving").toBool(); }));
    fingers.press(at("list"), thumb);
    for (const int way : {20, 40, 60}) {  // it has scrolled, and holds the list now
        rest(10);
        fingers.move(at("list") - QPoint(0, way), thumb);
    }
    tap("list");
    EXPECT_NE(told(), "");
}

/// The view asks for more whenever it comes to the end, and shows the top once it is sorted.
TEST_F(ListTest, AListGoesOnToItsEndAndIsReadFromTheTopOnceItIsSorted) {
    rows.set(numbers.mid(0, 20));
    const std::function<void()> more = [&] {
        const int size = std::min(rows.size() + 20, 100);
        rows.set(numbers.mid(0, size));
        if (size < 100) rows.onEnd(more);
    };
    rows.onEnd(more);
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: ListColumn { key: "number"; title: "Number" }
        delegate: ListRow { required property int number; NumberText { text: number } }
        onSortAsked: chosen = 60
    })");
    for (int step = 0; step < 100 && rows.size() < 100; ++step) {  // as a finger scrolls, row by row
        const double end = view()->property("contentHeight").toDouble() - view()->height();
        view()->setProperty("contentY", std::min(end, view()->property("contentY").toDouble() + 150));
        rest(20);
    }
    EXPECT_EQ(rows.size(), 100);

    const QPoint head = page->findChild<QQuickItem*>("list")->mapToScene({60, 18}).toPoint();
    QTest::mouseClick(&window, Qt::LeftButton, {}, head);
    rest(50);
    EXPECT_EQ(view()->property("contentY").toInt(), 0);
}

/// Qt looks for a cursor at each new picture, and takes a finger that presses nothing for one.
TEST_F(ListTest, AFingerThatPassesRowsLeavesNoneLit) {
    rows.set(numbers.first(3));
    show(R"(SortableList {
        objectName: "list"; anchors.fill: parent
        rows: screen.rows
        columns: [ListColumn { key: "number"; title: "Number" }]
        delegate: ListRow { required property int number; objectName: "row" + number; NumberText { text: number } }
    })");
    rest(50);
    const QPoint middle = at("row1");
    for (const int beyond : {0, 20, 70}) {
        fingers.press(middle + QPoint(0, 250));
        for (const int y : {180, 110, 40, 0, -beyond}) {
            rest(30);
            fingers.move(middle + QPoint(0, y));
        }
        fingers.release();
        page->setOpacity(page->opacity() - 0.1);
        rest(100);
        for (const char* row : {"row0", "row1", "row2"}) {
            EXPECT_FALSE(part("objectName", row)->property("hovered").toBool()) << row << ' ' << beyond;
        }
    }
}

TEST_F(ListTest, WhatCanAllBeSeenStaysWhereItIsPressed) {
    show(R"(ScrollArea {
        objectName: "area"; width: 300; height: 104
        Pressable { width: 300; height: 48; objectName: "first" }
        Pressable { width: 300; height: 40; objectName: "last"; onClicked: tell("last") }
    })");
    press("last");
    rest(50);
    press("last");
    EXPECT_EQ(page->findChild<QObject*>("area")->property("contentY").toInt(), 0);
    EXPECT_EQ(told(), "last last");
}

TEST_F(ListTest, TitlesStandOverTheirCellsFromBothSides) {
    for (const Qt::LayoutDirection direction : {Qt::LeftToRight, Qt::RightToLeft}) {
        QGuiApplication::setLayoutDirection(direction);
        show(R"(SortableList {
            anchors.fill: parent
            rows: screen.rows
            columns: [
                ListColumn { title: "Number"; width: 90; isNumber: true },
                ListColumn { title: "Name" },
                ListColumn { title: "Points"; width: 70; isNumber: true }
            ]
            delegate: ListRow {
                required property int number
                NumberText { objectName: "Number"; text: number }
                GameText { objectName: "Name"; text: "Ana" }
                NumberText { objectName: "Points"; text: number }
            }
        })");
        rest(50);
        for (const QString title : {"Number", "Name", "Points"}) {
            const QQuickItem* cell = part("objectName", title);
            const QQuickItem* place = part("text", title);
            const QQuickItem* head = place ? place->childItems().value(0) : nullptr;
            ASSERT_TRUE(cell && head);
            const bool isRight = title != "Name" || direction == Qt::RightToLeft;
            for (const QQuickItem* text : {cell, head}) {
                EXPECT_EQ(text->property("effectiveHorizontalAlignment").toInt(),
                          isRight ? Qt::AlignRight : Qt::AlignLeft)
                    << qPrintable(title);
            }
            const auto edge = [&](const QQuickItem* item) {
                return item->mapToScene({isRight ? item->width() : 0, 0}).x();
            };
            EXPECT_EQ(edge(cell), edge(head)) << qPrintable(title) << direction;
        }
        TearDown();
    }
    QGuiApplication::setLayoutDirection(Qt::LeftToRight);
}

TEST_F(ListTest, WhatStaysHasItsPlaceOnTheSmallestPhones) {
    show(R"(SortableList {
        width: 260; height: 300
        rows: screen.rows
        columns: [
            ListColumn { title: "Name" },
            ListColumn { title: "Age"; width: 90 },
            ListColumn { title: "Scout"; width: 100; stays: true }
        ]
        delegate: ListRow {
            required property int number
            GameText { text: "Ana" }
            NumberText { objectName: "age"; text: number }
            GameText { objectName: "scout"; text: number }
        }
    })");
    rest(50);
    EXPECT_GT(part("objectName", "age")->x(), 260);
    EXPECT_LE(part("objectName", "scout")->x(), 160);
}

}  // namespace

#include "list_test.moc"
