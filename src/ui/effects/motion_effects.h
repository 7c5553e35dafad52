#pragma once

#include "component.h"

/// The light of a bar that runs while nobody knows how long the work takes.
class BarAnim : public Component {
    Q_OBJECT
    Q_PROPERTY(float fill READ fill NOTIFY changed)
public:
    float fill() const { return fill_; }  ///< 0 to 1, then from 0 again

    void enabled() override;
    void physicsStep() override;

signals:
    void changed();

private:
    float fill_ = 0;
};

/// Grows and shrinks for ever.
class BeatLerp : public Component {
    Q_OBJECT
    Q_PROPERTY(float scale READ scale NOTIFY changed)
public:
    float min = 1;
    float max = 1.1F;
    float speed = 1;  ///< s until it turns round; `max` is reached after one

    float scale() const { return scale_; }

    void frame() override;

signals:
    void changed();

private:
    float scale_ = 1;
};

/// Turns slowly about its upright axis.
class RotateSprite : public Component {
    Q_OBJECT
    Q_PROPERTY(float angle READ angle NOTIFY changed)
public:
    float angle() const { return angle_; }  ///< degrees, 0 to 360

    void physicsStep() override;

signals:
    void changed();

private:
    float angle_ = 0;
};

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
