#include "controls.h"
#include "localization_manager.h"
#include "profile_graph.h"
#include "shown_page.h"

namespace {

/// A phone of 844 × 390 points.
class PhoneTest : public ShownPageTest {
protected:
    PhoneTest() { window.resize(844, 390); }

    QRectF place(const QString& name) const {
        const auto* item = page->findChild<QQuickItem*>(name);
        return item->mapRectToScene({0, 0, item->width(), item->height()});
    }
};

TEST_F(PhoneTest, WhatCanBePressedAnswersOver44Points) {
    give<SliderValue>("volume", 0, 10, 1);
    show(R"(Grid {
        columns: 4; spacing: 60
        IconButton { objectName: "icon"; onClicked: tell("icon") }
        ToggleChip { objectName: "chip"; text: "A"; onToggled: tell("chip") }
        ToggleSwitch { objectName: "switch"; onToggled: tell("switch") }
        TabRow { objectName: "tabs"; labels: ["A"]; onPicked: tell("tabs") }
        Pressable { objectName: "tiny"; width: 10; height: 10; onClicked: tell("tiny") }
        ValueSlider { objectName: "slider"; onDragged: tell("slider") }
        TextInputBox { objectName: "text" }
    })");
    const QStringList names = {"icon", "chip", "switch", "tabs", "tiny", "slider"};
    for (const QString& name : names)
        for (const int away : {-21, 21})
            QTest::mouseClick(&window, Qt::LeftButton, {}, at(name) + QPoint(0, away));
    EXPECT_EQ(told(), "icon icon chip chip switch switch tabs tabs tiny tiny slider slider");
    QTest::mouseClick(&window, Qt::LeftButton, {}, at("text") + QPoint(0, 21));
    EXPECT_TRUE(window.activeFocusItem()->flags().testFlag(QQuickItem::ItemAcceptsInputMethod));
}

TEST_F(PhoneTest, ASliderThatWasDraggedLeavesTheNextSwipeToThePage) {
    show(R"(ScrollArea {
        objectName: "page"; anchors.fill: parent
        ValueSlider { objectName: "slider"; onDragged: tell("slider") }
        Item { width: 1; height: 900 }
    })");
    swipe(at("slider"), {50, 0});
    EXPECT_NE(told(), "");
    swipe(at("slider"), {0, -50});
    EXPECT_GT(part("objectName", "page")->property("contentY").toDouble(), 0);
}

TEST_F(PhoneTest, PagesKeepClearOfANotchAndGroundsDoNot) {
    show(R"(Item { objectName: "body"; anchors.fill: parent }
        above: PanelView { isOpen: true; WholeScreen { objectName: "shade" } })");
    window.edges()->cover({47, 0, 0, 21});
    EXPECT_NEAR(place("body").left(), 47, 0.1);
    EXPECT_NEAR(place("body").bottom(), 390 - 21, 0.1);
    EXPECT_LT(place("body").right(), 844 - 5);
    EXPECT_EQ(place("shade").toRect(), QRect(0, 0, 844, 390));
}

TEST_F(PhoneTest, TheFieldInUseStaysAboveTheKeyboard) {
    show(R"(TextInputBox { objectName: "high" }
        TextInputBox { objectName: "low"; anchors.bottom: parent.bottom })");
    press("low");
    window.edges()->coverByKeyboard(200);
    EXPECT_TRUE(eventually([&] { return place("low").bottom() <= 190; }));
    EXPECT_GT(place("low").top(), 100);
    press("low");
    page->findChild<QQuickItem*>("high")->childItems().last()->forceActiveFocus();
    EXPECT_TRUE(eventually([&] { return place("high").top() > 0; }));
    window.edges()->coverByKeyboard(0);
    EXPECT_TRUE(eventually([&] { return place("low").bottom() > 370; }));
}

/// In a list, all boxes look alike: the choices stand at the one that they are for.
TEST_F(PhoneTest, AnOpenedListStandsAtItsBoxAlsoOnceTheWindowHasAnotherSize) {
    show(R"(property int row: 0
        DropDown { objectName: "box"; anchors.right: parent.right; y: row * 70; labels: "abcdefghij".split("") })");
    const QSize sizes[] = {{844, 390}, {700, 500}};
    for (int row = 0; row < 6; ++row) {
        SCOPED_TRACE(row);
        window.resize(sizes[0]);
        rest(50);
        page->setProperty("row", row);
        rest(50);
        press("box");
        for (const QSize size : sizes) {
            window.resize(size);
            rest(100);
            const QQuickItem* list = part(*window.contentItem(), "highlightMoveDuration", 0);
            ASSERT_TRUE(list);
            const QRectF box = place("box"),
                         choices = list->mapRectToScene({0, 0, list->width(), list->height()});
            EXPECT_FALSE(box.intersects(choices));
            EXPECT_LT(
                std::min(std::abs(choices.top() - box.bottom()), std::abs(box.top() - choices.bottom())), 15);
            EXPECT_NEAR(choices.center().x(), box.center().x(), 2);
            EXPECT_GT(choices.height(), 3 * 44);
            EXPECT_TRUE(QRectF({}, QSizeF(size)).contains(choices));
        }
        key(Qt::Key_Escape);
    }
}

TEST_F(PhoneTest, AltitudesStayWithinTheirProfile) {
    engine.create<LocalizationManager>();
    auto& graph = give<ProfileGraph>("graph");
    show(R"(StageProfile { objectName: "profile"; y: 50; width: 220; height: 90; start: "A"; finish: "B"
        graph: screen.graph })");
    for (const int top : {300, 900, 1900, 3400, 4400}) {
        graph.DrawProfile(QList<RaceItem>(20), 0, top);
        EXPECT_TRUE(place("profile").contains(place("altitude"))) << top;
    }
}

}  // namespace
