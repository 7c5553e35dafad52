#include "shown_page.h"

namespace {

using FingerAreaTest = ShownPageTest;

TEST_F(FingerAreaTest, EachFingerIsHeardByItself) {
    show(R"(
        FingerArea { objectName: "road"; anchors.fill: parent; onTapped: tell("road") }
        FingerArea { objectName: "lever"; y: 100; width: 60; height: 300; holds: FingerArea.All; onMoved: tell("lever") }
        Pressable { objectName: "button"; x: 300; y: 300; width: 200; height: 60; onClicked: tell("button") })");
    constexpr int thumb = 0, other = 1, third = 2;
    fingers.press(at("road"), thumb);
    fingers.press(at("lever"), other);
    fingers.move(at("lever") + QPoint(0, 9), other);
    fingers.press(at("button"), third);
    fingers.release(third);
    EXPECT_EQ(told(), "lever button");
    fingers.release(other);
    fingers.release(thumb);
    EXPECT_EQ(told(), "lever button road");
}

TEST_F(FingerAreaTest, OneOfTwoFingersOnAButtonPressesIt) {
    show(R"(Pressable { objectName: "button"; width: 200; height: 60; onClicked: tell("button") })");
    window.beginToSettle();
    engine.advance(1);
    constexpr int first = 0, second = 1;
    fingers.press(at("button"), first);
    fingers.press(at("button") + QPoint(15, 0), second);
    fingers.release(first);
    fingers.release(second);
    EXPECT_EQ(told(), "button");
    EXPECT_FALSE(part("objectName", "button")->property("down").toBool());
}

/// A thumb that holds the phone lies on anything, also while the other hand does nothing.
TEST_F(FingerAreaTest, WhoRestsOnAButtonDoesNotPressIt) {
    show(R"(Pressable { objectName: "button"; width: 200; height: 60; onClicked: tell("button") })");
    window.beginToSettle();
    for (const double seconds : {1.0, 3.0}) {  // the first one only presses slowly
        fingers.press(at("button"));
        engine.advance(seconds);
        fingers.release();
    }
    EXPECT_EQ(told(), "button");
    EXPECT_FALSE(part("objectName", "button")->property("down").toBool());
}

/// What has just come takes no press, but a page can be scrolled at once.
TEST_F(FingerAreaTest, WhatComesUnderAFingerIsNotPressed) {
    show(R"(ScrollArea {
        objectName: "page"; anchors.fill: parent
        Pressable { objectName: "button"; width: 600; height: 300; onClicked: tell("button") }
        Item { width: 1; height: 900 }
    })");
    window.beginToSettle();
    window.settle();
    tap("button");
    key(Qt::Key_Return);
    EXPECT_EQ(told(), "");
    swipe(at("button"), {0, -100});
    EXPECT_GT(part("objectName", "page")->property("contentY").toDouble(), 0);
    engine.advance(1);
    tap("button");  // stops the page
    engine.advance(1);
    tap("button");
    EXPECT_EQ(told(), "button");
}

/// Nor does a lever jump to a finger that was meant for something else; but who drags it then can do so at
/// once.
TEST_F(FingerAreaTest, WhatComesUnderAFingerCanBeDragged) {
    show(R"(
        FingerArea {
            objectName: "lever"; width: 60; height: 300; holds: FingerArea.All
            onTouched: tell("held"); onMoved: tell("moved"); onTapped: tell("tapped"); onPressedChanged: if (!pressed) tell("left")
        }
        ValueSlider {
            objectName: "slider"; x: 100; width: 300; from: 0; to: 100; value: 50
            onDragged: tell("slid")
        })");
    window.beginToSettle();
    for (const char* name : {"lever", "slider"}) {
        window.settle();
        fingers.press(at(name));
        fingers.move(at(name) + QPoint(12, 9));
        fingers.release();
    }
    EXPECT_EQ(told(), "");
    fingers.press(at("lever"));
    for (const int way : {9, 19, 29}) fingers.move(at("lever") + QPoint(0, way));
    fingers.release();
    EXPECT_EQ(told(), "held moved left");
    swipe(at("slider"), {90, 0});
    EXPECT_TRUE(told().ends_with("slid"));
}

/// A thumb slips while it presses. Where it slips further, the page scrolls, and from where it was.
TEST_F(FingerAreaTest, WhoSlipsOnAPageThatScrollsStillPresses) {
    show(R"(ScrollArea {
        objectName: "page"; anchors.fill: parent
        Pressable { objectName: "button"; width: 600; height: 300; onClicked: tell("button") }
        Item { width: 1; height: 1900 }
    })");
    const auto scrolled = [this] { return part("objectName", "page")->property("contentY").toDouble(); };
    const QPoint start = at("button");
    fingers.press(start);
    for (const int way : {5, 10, 15}) fingers.move(start - QPoint(0, way));
    fingers.release();
    EXPECT_EQ(told(), "button");
    EXPECT_EQ(scrolled(), 0);
    fingers.press(start);
    for (const int way : {10, 20, 30, 40}) fingers.move(start - QPoint(0, way));
    EXPECT_GT(scrolled(), 0);
    EXPECT_LE(scrolled(), 22) << "it jumps";
    fingers.release();
    EXPECT_EQ(told(), "button");
}

TEST_F(FingerAreaTest, TwoQuickPressesOfAKeyAreOne) {
    show(R"(
        Pressable { id: button; objectName: "once"; width: 200; height: 60; onClicked: tell("once") }
        Pressable { objectName: "each"; y: 100; countsOnce: false; width: 200; height: 60; onClicked: tell("each") })");
    window.beginToSettle();
    for (const char* name : {"once", "each"}) {
        engine.advance(1);
        part("objectName", name)->forceActiveFocus();
        for (int i = 0; i < 2; ++i) key(Qt::Key_Return);
    }
    EXPECT_EQ(told(), "once each each");
}

/// The second one comes while the page settles, and nothing hears it.
TEST_F(FingerAreaTest, ThreeQuickTapsAreOne) {
    show(R"(Pressable {
        objectName: "button"; width: 200; height: 60; onClicked: { tell("button"); Window.window.settle() }
    })");
    window.beginToSettle();
    engine.advance(1);
    for (int i = 0; i < 3; ++i) {
        tap("button");
        engine.advance(0.3);
    }
    EXPECT_EQ(told(), "button");
    engine.advance(0.2);
    tap("button");
    EXPECT_EQ(told(), "button button");
}

TEST_F(FingerAreaTest, ASwipePressesNothingAndLeavesNothingLit) {
    show(R"(
        FingerArea { objectName: "road"; anchors.fill: parent; onTapped: tell("road") }
        Pressable { objectName: "button"; x: 300; width: 300; height: 60; onClicked: tell("button") })");
    for (const char* name : {"road", "button"}) swipe(at(name), {80, 10});
    EXPECT_EQ(told(), "");
    EXPECT_FALSE(part("objectName", "button")->property("down").toBool());
}

/// When the keyboard goes, say, as soon as the finger takes the focus from a field.
TEST_F(FingerAreaTest, AButtonThatMovesAwayIsPressedWhereItStood) {
    show(
        R"(Pressable { objectName: "button"; width: 200; height: 60; onDownChanged: if (down) y += 200; onClicked: tell("button") })");
    const QPoint start = at("button");
    fingers.press(start);
    EXPECT_NE(at("button"), start);
    fingers.release();
    EXPECT_EQ(told(), "button");
}

TEST_F(FingerAreaTest, WhatLiesBelowHearsNothingOfADoubleClick) {
    show(R"(
        TextInputBox { objectName: "field"; width: 200 }
        Pressable { objectName: "button"; width: 200; height: 60; onClicked: tell("button") })");
    QTest::mouseClick(&window, Qt::LeftButton, {}, at("button"));
    QTest::mouseDClick(&window, Qt::LeftButton, {}, at("button"));
    EXPECT_FALSE(window.activeFocusItem()->flags().testFlag(QQuickItem::ItemAcceptsInputMethod));
    EXPECT_EQ(told(), "button button button");
}

/// On small phones, a card is nearly as large as the screen.
TEST_F(FingerAreaTest, APressBesideALargeCardClosesItsPanel) {
    window.resize(640, 360);
    show(R"(above: PanelView {
        isOpen: true
        onDismissed: tell("dismissed")
        Item {
            InputBlocker { anchors.fill: card }
            Card { id: card; objectName: "card"; anchors { fill: parent; margins: 24 } }
        }
    })");
    tap("card");
    EXPECT_EQ(told(), "");
    fingers.press({9, 180});
    fingers.release();
    EXPECT_EQ(told(), "dismissed");
}

/// Of two thumbs, the first one counts.
TEST_F(FingerAreaTest, WhatHasOpenedOverAFingerTakesItsTap) {
    show(R"(
        Pressable { objectName: "first"; width: 200; height: 60; onClicked: { tell("first"); panel.isOpen = true } }
        Pressable { objectName: "second"; x: 300; width: 200; height: 60; onClicked: tell("second") }
        above: PanelView { id: panel; Item {} })");
    constexpr int thumb = 0, other = 1;
    fingers.press(at("first"), thumb);
    fingers.press(at("second"), other);
    fingers.release(thumb);
    fingers.release(other);
    EXPECT_EQ(told(), "first");
}

}  // namespace
