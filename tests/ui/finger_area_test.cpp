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

}  // namespace
