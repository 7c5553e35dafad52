/*
 * Pins down what the handlers of a slider, a toggle group and a text value hear. Handlers are
 * installed first, the controls are then changed by code and as a user would, and the collected
 * calls are compared at the end. A handler hears only real changes, and quiet setters bypass it.
 * Some handlers change their own control again or throw, which must leave it consistent.
 */
#include "controls.h"
#include "failure.h"
#include "log.h"

#include <gtest/gtest.h>

namespace {

TEST(Slider, TellsItsHandlerOfChangesOnly) {
    SliderValue slider(0, 100, 5);
    QList<double> told;
    slider.onChange([&] { told.append(slider.value()); });
    slider.set(52);  // to the nearest step
    // 52 has already become 50, so this changes nothing and tells nothing.
    slider.set(50);
    slider.set(400);  // to the end
    slider.setQuietly(20);
    // The quiet 20 lies below the new range and moves up to 30, which is told. Widening the range
    // afterwards leaves 30 alone, so told ends with it.
    slider.setRange(30, 60);  // takes the value along
    slider.setRange(0, 60);
    EXPECT_EQ(told, QList<double>({50, 100, 30}));
    slider.setUsable(false);
    slider.drag(10);
    EXPECT_EQ(slider.value(), 30);
}

TEST(ToggleGroup, TellsBothTheOneThatGoesOffFirst) {
    ToggleGroup group(3);
    QStringList told;
    for (int i = 0; i < 3; ++i) {
        group[i].onChange(
            [&, i] { told.append(QString("%1%2").arg(i).arg(group[i].isOn() ? "on" : "off")); });
    }
    group.set(0);
    // The press switches 0 off before 2 on, so at no time are two on.
    group.press(2);
    group.press(2);  // the last one stays on
    group[2].set(true);
    EXPECT_EQ(told.join(' '), "0on 0off 2on");
    EXPECT_EQ(group.chosen(), 2);
    group.setQuietly(1);
    EXPECT_EQ(group.chosen(), 1);
    group.set(-1);  // code may
    EXPECT_EQ(group.chosen(), -1);
    EXPECT_EQ(told.join(' '), "0on 0off 2on 1off");
}

TEST(ToggleGroup, KeepsOneOnWhenAHandlerChoosesAnother) {
    ToggleGroup group(3);
    int told = 0;
    group.set(0);
    // Runs in the middle of group.set(1), because the old toggle goes off first. The inner call
    // puts 2 on, and the outer one must then clear 2 before it puts 1 on, or two would stay on.
    group[0].onChange([&] { group.set(2); });
    group[1].onChange([&] { ++told; });
    group[2].onChange([&] { ++told; });
    group.set(1);
    int on = 0;
    for (int i = 0; i < group.size(); ++i) on += group[i].isOn();
    EXPECT_EQ(on, 1);
    EXPECT_EQ(group.chosen(), 1);
    EXPECT_EQ(told, 3);  // 2 on, 2 off, 1 on
}

TEST(ToggleGroup, TellsOnceWhenAHandlerChoosesTheSame) {
    ToggleGroup group(2);
    int told = 0;
    group.set(0);
    // The inner set(1) already switches 1 on and tells it. The outer one must notice that and not
    // tell it again.
    group[0].onChange([&] { group.set(1); });
    group[1].onChange([&] { ++told; });
    group.set(1);
    EXPECT_TRUE(group[1].isOn());
    EXPECT_EQ(told, 1);
}

TEST(Text, MayBeCorrectedByItsHandler) {
    TextValue name;
    int told = 0;
    name.onChange([&] {
        ++told;
        // A set from within the handler does not call the handler again, or this would tell more
        // than once.
        name.set(name.text().left(3).toUpper());
    });
    name.type("sierra");
    EXPECT_EQ(name.text(), "SIE");
    EXPECT_EQ(told, 1);
    name.type("SIE");
    EXPECT_EQ(told, 1);
}

TEST(Text, StillTellsAfterItsHandlerFailed) {
    const LogCapture log;
    TextValue name;
    name.onChange([] { throw Failure("no such rider"); });
    // The error ends in the log and does not leave set(), so the second set still reaches the
    // handler.
    name.set("a");
    name.set("b");
    EXPECT_EQ(log.errors(), QStringList(2, "TextValue, handler: no such rider"));
}

}  // namespace
