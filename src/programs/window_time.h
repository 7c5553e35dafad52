#pragma once

#include "engine.h"
#include "wall_steps.h"

#include <QAnimationDriver>
#include <QCoreApplication>
#include <QVariantAnimation>

/// The time of a window that nobody waits for: the game and whatever moves on its pages go on alike, however
/// long the machine takes.
class WindowTime : public QAnimationDriver {
public:
    explicit WindowTime(Engine& engine) : engine_(engine) {
        install();
        WallSteps::stepAll(0);  // what moves by itself would begin by the clock on the wall
        keepsGoing_.setLoopCount(-1);
        keepsGoing_.start();
        movePages();  // takes up what has passed on the wall since the last window
    }
    ~WindowTime() override {
        keepsGoing_.stop();
        uninstall();
    }

    qint64 elapsed() const override { return passed_; }
    void advance() override {
        movePages();
        engine_.advance(Engine::frameLength / 1000.0);  // waits for answers from outside
        WallSteps::stepAll(Engine::frameLength / 1000.0);
        QCoreApplication::processEvents();
    }
    /// The same while the game stands still.
    void movePages() {
        QCoreApplication::processEvents();  // what has just begun to move moves on with the others
        passed_ += Engine::frameLength;
        advanceAnimation();
    }

private:
    Engine& engine_;
    qint64 passed_ = 0;
    /// While nothing else moves, Qt lets the timers of pages go by the clock on the wall.
    QVariantAnimation keepsGoing_;
};
