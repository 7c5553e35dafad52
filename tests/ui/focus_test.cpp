#include "shown_page.h"

using KeyboardFocus = ShownPageTest;

TEST_F(KeyboardFocus, GoesOnWithTheNearestRowWhenOneVanishes) {
    show(R"(
        Item {
            id: list
            objectName: "list"
            property int count: 4
            property int hidden: -1
            Row {
                spacing: 10
                Repeater {
                    model: list.count
                    Pressable {
                        required property int index
                        objectName: "row" + index
                        width: 60
                        height: 44
                        visible: index !== list.hidden
                    }
                }
            }
        })");
    const auto focused = [&] {
        const QQuickItem* item = window.activeFocusItem();
        return item ? item->objectName() : QString();
    };
    QQuickItem* list = part("objectName", "list");
    part("objectName", "row2")->forceActiveFocus();
    key(Qt::Key_Tab);
    ASSERT_EQ(focused(), "row3");
    rest(100);
    list->setProperty("hidden", 3);
    EXPECT_TRUE(eventually([&] { return focused() == "row2"; }));
    rest(100);
    list->setProperty("count", 2);
    window.grabWindow();  // painted before the rows are deleted
    EXPECT_TRUE(eventually([&] { return focused() == "row1"; }));
}

TEST_F(KeyboardFocus, StaysOnTheRowOfAList) {
    show(R"(
        SortableList {
            width: 400
            height: 300
            rows: 3
            delegate: ListRow {}
        })");
    QQuickItem* view = part("objectName", "listView");
    view->forceActiveFocus();
    auto* row = view->property("currentItem").value<QQuickItem*>();
    ASSERT_TRUE(row);
    EXPECT_TRUE(eventually([&] { return window.activeFocusItem() == row; }));
    row->setFocus(false);  // as when it is used again for another one
    ASSERT_EQ(window.activeFocusItem(), view);
    EXPECT_TRUE(eventually([&] { return window.activeFocusItem() == row; }));
}

/// A press on Enter too many pays, signs and ends nothing.
TEST_F(KeyboardFocus, GoesOnWithTheNextStepWhenAButtonVanishes) {
    show(R"(
        Column {
            id: way
            objectName: "way"
            property int step: 0
            ActionButton { text: "Sign"; kind: ActionButton.Next; onClicked: tell("signed") }
            ActionButton { text: "Start"; kind: ActionButton.Next; visible: way.step === 0; onClicked: ++way.step }
            ActionButton { text: "Finish"; tokens: 1; visible: way.step === 1; onClicked: { tell("paid"); ++way.step } }
            ActionButton { text: "Hurry"; kind: ActionButton.Next; tokens: 1; visible: way.step > 0; onClicked: tell("hurried") }
            ActionButton { text: "Leave"; kind: ActionButton.Danger; onClicked: tell("left") }
            ActionButton { text: "Collect"; kind: ActionButton.Next; visible: way.step === 2; onClicked: tell("collected") }
        })");
    const auto press = [&](const char* name) {
        part("text", name)->forceActiveFocus();
        rest(100);
        key(Qt::Key_Return);
        rest(100);
        key(Qt::Key_Return);
    };
    part("text", "Sign")->forceActiveFocus();
    key(Qt::Key_Tab);  // whoever uses keys
    press("Start");
    EXPECT_EQ(part("objectName", "way")->property("step"), 1);
    EXPECT_EQ(told(), "");
    press("Finish");
    EXPECT_EQ(told(), "paid collected");
}

/// The page had given it the focus before anybody could see that.
TEST_F(KeyboardFocus, ComesToTheYellowButtonFirst) {
    show(R"(
        Column {
            ActionButton { text: "English"; focus: true; kind: ActionButton.Next; onClicked: tell(text) }
            ActionButton { text: "Español"; onClicked: tell(text) }
        })");
    part("text", "English")->forceActiveFocus();
    for (const Qt::Key next : {Qt::Key_Tab, Qt::Key_Return, Qt::Key_Tab, Qt::Key_Return}) key(next);
    EXPECT_EQ(told(), "English Español");
}

/// The button that was pressed is gone, and the player was in the middle of the page.
TEST_F(KeyboardFocus, GoesOnFromWhereAButtonHasVanished) {
    show(R"(
        Column {
            id: way
            objectName: "way"
            property bool isGone: false
            ActionButton { text: "First"; onClicked: tell(text) }
            ActionButton { text: "Save"; kind: ActionButton.Next; onClicked: tell(text) }
            Item { width: 1; height: 20 }
            ActionButton { text: "Start"; visible: !way.isGone; onClicked: way.isGone = true }
            ActionButton { text: "Hurry"; tokens: 1; onClicked: tell(text) }
            ActionButton { text: "Last"; onClicked: tell(text) }
        })");
    part("text", "First")->forceActiveFocus();
    key(Qt::Key_Tab);  // whoever uses keys
    part("text", "Start")->forceActiveFocus();
    rest(100);
    key(Qt::Key_Return);
    rest(100);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "");
    key(Qt::Key_Tab);
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "Last");
}

/// It had the focus from the start, but lies further down.
TEST_F(KeyboardFocus, ShowsTheYellowButtonInView) {
    show(R"(
        Flickable {
            objectName: "list"
            width: 300; height: 100; contentHeight: 900
            ActionButton { y: 700; text: "English"; focus: true; kind: ActionButton.Next }
        })");
    part("text", "English")->forceActiveFocus();
    key(Qt::Key_Tab);
    EXPECT_GE(part("objectName", "list")->property("contentY").toDouble(), 640);
}
