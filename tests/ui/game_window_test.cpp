#include "game_window.h"

#include "failure.h"
#include "patience.h"
#include "player_presence.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QThread>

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

/// Who loads pictures in the background crashes the game if Qt wakes him up just when he ends.
TEST(GameWindow, LeavesNobodyAtWorkWhenItGoes) {
    Engine game;
    auto window = std::make_unique<GameWindow>(game);
    QQmlEngine* qml = static_cast<QQuickView&>(*window).engine();
    QQmlComponent component(qml);
    component.setData("import Dossard\nFlag { country: 12 }", QUrl("qrc:/Dossard/"));
    std::unique_ptr<QObject> flag(component.create());
    ASSERT_TRUE(flag) << qPrintable(component.errorString());
    ASSERT_TRUE(eventually([&] { return flag->property("progress").toDouble() == 1; }));
    flag.reset();

    const QPointer<QThread> reader = qml->findChild<QThread*>();
    ASSERT_TRUE(reader && reader->isRunning());
    bool isAtWork = true;
    QObject::connect(qml, &QObject::destroyed, qml, [&] { isAtWork = reader->isRunning(); });
    window.reset();
    EXPECT_FALSE(isAtWork);
}

TEST(GameWindow, TellsTheGameThatThePlayerIsElsewhere) {
    Engine game;
    GameWindow window(game);
    window.play();
    const PlayerPresence& player = PlayerPresence::shared();
    for (const auto state : {Qt::ApplicationInactive, Qt::ApplicationHidden, Qt::ApplicationSuspended}) {
        emit qGuiApp->applicationStateChanged(state);
        EXPECT_EQ(player.isAway(), state != Qt::ApplicationInactive) << "beside another window it is in view";
        EXPECT_FALSE(player.isPlaying());
        emit qGuiApp->applicationStateChanged(Qt::ApplicationActive);
        EXPECT_TRUE(player.isPlaying());
    }
    window.show();
    ASSERT_TRUE(eventually([&] { return window.isExposed(); }));
    EXPECT_FALSE(player.isAway());
    window.hide();
    EXPECT_TRUE(eventually([&] { return player.isAway(); }));
    window.show();
    EXPECT_TRUE(eventually([&] { return !player.isAway(); }));
}

}  // namespace
