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
