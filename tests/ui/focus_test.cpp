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
