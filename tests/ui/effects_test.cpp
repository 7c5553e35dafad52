#include "circle_fake.h"
#include "developer_aids.h"
#include "engine.h"
#include "hold_button.h"
#include "log.h"
#include "preferences.h"
#include "second_timer.h"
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

TEST(CircleFake, StaysForItsFullTimeAfterTheLastEnabling) {
    Engine engine;
    auto* circle = engine.create<CircleFake>();
    engine.advance(0.5);
    circle->setEnabled(false);
    circle->setEnabled(true);
    engine.advance(0.55);
    EXPECT_TRUE(circle->isEnabled());
    engine.advance(0.05);
    EXPECT_FALSE(circle->isEnabled());
}

TEST(HoldButton, CountsTenTimesASecondWhileHeldAndNeverAfterwards) {
    Engine engine;
    auto* button = engine.create<UI_HoldButton>();
    int count = 0;
    QObject::connect(button, &UI_HoldButton::OnHold, [&] { ++count; });
    engine.advance(1);
    EXPECT_EQ(count, 0);
    button->PointerDown();
    engine.advance(2);
    EXPECT_EQ(count, 20);
    EXPECT_TRUE(button->IsHolding());
    button->PointerUp();
    EXPECT_FALSE(button->IsHolding());
    engine.advance(1);
    EXPECT_EQ(count, 20);

    button->PointerDown();
    button->setEnabled(false);  // its panel closes under the finger
    button->setEnabled(true);
    engine.advance(1);
    EXPECT_EQ(count, 20);
}

TEST(Timer, CountsWholeSecondsFromTheLastRefresh) {
    Engine engine;
    auto* timer = engine.create<Timer>();
    int seconds = 0;
    QObject::connect(timer, &Timer::secondPassed, [&] { ++seconds; });
    timer->Refresh(12, 30);
    engine.advance(0.9);
    timer->Refresh(18, 0);
    engine.advance(0.9);
    EXPECT_EQ(seconds, 0);
    engine.advance(3);
    EXPECT_EQ(seconds, 3);
}

TEST(DeveloperAids, SmoothTheFrameRate) {
    FPS meter;
    EXPECT_EQ(meter.dataLabel(), "");
    for (int i = 0; i < 200; ++i) meter.frame(0.02);
    EXPECT_EQ(meter.dataLabel(), "20.0 ms (50 fps)");
}

TEST(DeveloperAids, TakeTheTreesAwayAndPutThemBack) {
    Engine engine;
    auto* trees = engine.create<Component>();
    auto* button = engine.create<Ocultar>([&](Ocultar& made) { made.arboles = trees; });
    button->OcultarArboles();
    EXPECT_FALSE(trees->isEnabled());
    button->OcultarArboles();
    EXPECT_TRUE(trees->isEnabled());
}

TEST(DeveloperAids, TellHowLongTheChangeOfScenesTook) {
    Engine engine;
    SC1* first = nullptr;
    SC2* second = nullptr;
    engine.defineScene(0, [&](Engine& made) { first = made.create<SC1>(); });
    engine.defineScene(1, [&](Engine& made) { second = made.create<SC2>(); });
    engine.loadScene(0);
    engine.advance(0.5);
    EXPECT_TRUE(first->message.startsWith("Soy La escena 1 y me he cargado en: 0."))
        << qPrintable(first->message);
    first->ToSecond();
    engine.advance(0.2);
    EXPECT_EQ(second->message, "Soy La escena 2 : Inicio carga: 0.5 finCarga: 0.6 --- Diff: 0.1");
}

TEST(DeveloperAids, JumpToTheOtherScenes) {
    Engine engine;
    for (int scene = 0; scene < 3; ++scene) engine.defineScene(scene, [](Engine&) {});
    const auto after = [&](auto jump) {
        jump();
        engine.runFrame();
        return engine.scene();
    };
    EXPECT_EQ(after([&] { engine.create<cambioescena>()->ChangeScene3(); }), 2);
    EXPECT_EQ(after([&] { engine.create<ReloadScene>()->Reload(); }), 0);
    EXPECT_EQ(after([&] { engine.create<cambioescena>()->ChangeScene2(); }), 1);
    EXPECT_EQ(after([&] { engine.create<cambioescena>()->ChangeScene(); }), 0);
}

}  // namespace
