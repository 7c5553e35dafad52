#pragma once

#include "component.h"

/// Something that shows itself for a moment: it goes 0.6 s after it was last enabled.
class CircleFake : public Component {
    Q_OBJECT
    Q_PROPERTY(bool visible READ isEnabled NOTIFY changed)
public:
    void enabled() override;
    void disabled() override;
    void AutoDisable() { setEnabled(false); }

signals:
    void changed();
};
