#include "color_effects.h"
#include "developer_aids.h"
#include "engine.h"
#include "hold_button.h"
#include "log.h"
#include "motion_effects.h"
#include "preferences.h"
#include "second_timer.h"

#include <gtest/gtest.h>

namespace {

TEST(WarningEffect, BlinksForTwoSecondsAndEndsInTheRestingColour) {
    Engine engine;
    auto* effect = engine.create<WarningEffect>([](WarningEffect& made) { made.setObjectName("txtBonus"); });
    engine.advance(1);
    EXPECT_EQ(effect->blend(), 0);

    const LogCapture log;
    effect->StartWarning();
    EXPECT_EQ(log.lines(), QStringList("StartWarning txtBonus"));
    int turns = 0;
    bool rising = true;
    float last = 0;
    while (effect->warning()) {
        engine.runFrame();
        if ((effect->blend() > last) != rising) ++turns;
        rising = effect->blend() > last;
        last = effect->blend();
    }
    EXPECT_EQ(engine.now(), 3050);
    EXPECT_EQ(effect->blend(), 0);
    EXPECT_GE(turns, 4) << "two full blinks at least";
}

TEST(WarningEffect, StartsAnewWhenItIsStartedAgain) {
    Engine engine;
    auto* effect = engine.create<WarningEffect>();
    const LogCapture quiet;
    effect->StartWarning();
    engine.advance(1.5);
    effect->StartWarning();
    engine.advance(1.5);
    EXPECT_TRUE(effect->warning());
    engine.advance(1);
    EXPECT_FALSE(effect->warning());
}

TEST(AnswerLerp, GoesSevenTenthsOfTheWayAndBack) {
    Engine engine;
    auto* effect = engine.create<AnswerLerp>();
    float farthest = 0;
    for (int frame = 0; frame < 40; ++frame) {
        engine.runFrame();
        farthest = std::max(farthest, effect->blend());
    }
    EXPECT_FLOAT_EQ(farthest, 0.7F);
    EXPECT_FLOAT_EQ(effect->blend(), 0.6F) << "2.0 s: 0.6 s into the second rise";
    effect->lerping = false;
    engine.advance(0.05);
    EXPECT_EQ(effect->blend(), 0);
}

TEST(AnswerLerp, OnlyATextKeepsItsColourWhenDisabled) {
    Engine engine;
    auto* picture = engine.create<AnswerLerp>();
    auto* text = engine.create<AnswerLerp>([](AnswerLerp& made) { made.forText = true; });
    engine.advance(0.5);
    picture->setEnabled(false);
    text->setEnabled(false);
    EXPECT_EQ(picture->blend(), 0);
    EXPECT_FLOAT_EQ(text->blend(), 0.5F);
}

TEST(BarAnim, FillsInASecondAndBeginsAgain) {
    Engine engine;
    auto* bar = engine.create<BarAnim>();
    engine.advance(0.5);
    EXPECT_NEAR(bar->fill(), 0.5, 0.001);
    engine.advance(0.7);
    EXPECT_LT(bar->fill(), 0.25);
    bar->setEnabled(false);
    bar->setEnabled(true);
    EXPECT_EQ(bar->fill(), 0);
}

TEST(BeatLerp, StaysBetweenItsScales) {
    Engine engine;
    auto* beat = engine.create<BeatLerp>([](BeatLerp& made) {
        made.min = 1;
        made.max = 3;
        made.speed = 2;
    });
    engine.advance(0.5);
    EXPECT_FLOAT_EQ(beat->scale(), 2);
    engine.advance(1);
    EXPECT_FLOAT_EQ(beat->scale(), 3) << "the time beyond one second rests at the larger scale";
}

TEST(RotateSprite, TurnsTwelveDegreesASecond) {
    Engine engine;
    auto* sprite = engine.create<RotateSprite>();
    engine.advance(10);
    EXPECT_NEAR(sprite->angle(), 120, 0.01);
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
    button->PointerUp();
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
