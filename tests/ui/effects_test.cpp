#include "fps.h"
#include "log.h"
#include "warning_effect.h"

#include <gtest/gtest.h>

namespace {

TEST(WarningEffect, BlinksForTwoSecondsAndEndsInTheRestingColour) {
    const LogCapture log;
    WarningEffect effect;
    effect.setObjectName("txtBonus");
    effect.frame(1);
    EXPECT_EQ(effect.blend(), 0);

    constexpr float frame = 0.02F;  // s
    effect.StartWarning();
    EXPECT_EQ(log.lines(), QStringList("StartWarning txtBonus"));
    for (int i = 0; i < 60; ++i) effect.frame(frame);
    effect.StartWarning();  // anew
    int turns = 0, frames = 0;
    bool rising = true;
    float last = 0;
    for (; effect.warning() && frames < 1000; ++frames) {
        effect.frame(frame);
        if ((effect.blend() > last) != rising) ++turns;
        rising = effect.blend() > last;
        last = effect.blend();
    }
    EXPECT_NEAR(static_cast<float>(frames) * frame, 2, 0.05);
    EXPECT_EQ(effect.blend(), 0);
    EXPECT_GE(turns, 4) << "two full blinks at least";
}

TEST(FPS, IsSmoothed) {
    FPS meter;
    EXPECT_EQ(meter.dataLabel(), "");
    for (int i = 0; i < 200; ++i) meter.frame(0.02);
    EXPECT_EQ(meter.dataLabel(), "20.0 ms (50 fps)");
}

}  // namespace
