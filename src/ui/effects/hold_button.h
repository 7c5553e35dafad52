#pragma once

#include "component.h"

/// A button that goes on counting while it is held: `OnHold` comes every 0.1 s.
///
///     Pressable { onDownChanged: down ? screen.more.PointerDown() : screen.more.PointerUp() }
class UI_HoldButton : public Component {
    Q_OBJECT
public:
    Q_INVOKABLE void PointerDown() { isHolding_ = true; }
    Q_INVOKABLE void PointerUp() { isHolding_ = false; }
    bool IsHolding() const { return isHolding_; }

    void frame() override;
    void disabled() override { isHolding_ = false; }

signals:
    void OnHold();

private:
    bool isHolding_ = false;
    qint64 nextUpdate_ = 100;  // ms of game time
};
