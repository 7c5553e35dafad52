#include "hold_button.h"

#include "engine.h"

void UI_HoldButton::frame() {
    constexpr qint64 interval = 100;  // ms
    if (engine().now() < nextUpdate_) return;
    nextUpdate_ = engine().now() + interval;
    if (isHolding_) emit OnHold();
}

#include "moc_hold_button.cpp"
