#include "game_window.h"

#include "failure.h"

#include <QQuickItem>

#include <gtest/gtest.h>

namespace {

TEST(GameWindow, ASceneThatCannotBeMadeAgainShowsNothingOfItsFirstVisit) {
    const LogCapture log;
    Engine engine;
    GameWindow window(engine);
    int visits = 0;
    window.defineScene(1, "Card", [&](Engine&) {
        if (++visits == 2) throw Failure("no road");
        return nullptr;
    });
    const auto view = [&] { return window.rootObject()->property("view").value<QQuickItem*>(); };
    const auto load = [&] {
        engine.loadScene(1);
        engine.runFrame();
    };
    load();
    EXPECT_TRUE(view());
    load();
    EXPECT_FALSE(view());
    EXPECT_EQ(log.errors(), QStringList("Scene 1: no road"));
    load();
    EXPECT_TRUE(view());
}

}  // namespace
