#pragma once

#include "finger.h"

/// A view on a phone of 844 × 390 points, played with a finger.
class PhoneScreen : public Finger {
public:
    PhoneScreen(Engine& engine, const QString& view, QObject* screen) : PhoneScreen(engine) {
        window_.GameWindow::show(view, screen);
    }
    /// Shows the scenes that `window` is told about.
    explicit PhoneScreen(Engine& engine) : Finger(window_), window_(engine) {
        window_.resize(844, 390);
        window_.show();
        EXPECT_TRUE(isShown(window_));
    }

    GameWindow& window() { return window_; }

private:
    GameWindow window_;
};
