#pragma once

#include "component.h"

#include <QQmlEngine>

// Effects that move a picture or a text between two colours. They tell how far the colour has moved; the
// view takes both colours from the theme: `color: Theme.mix(Theme.text, Theme.danger, effect.blend)`.

/// Blinks for two seconds, to say what is missing.
class WarningEffect : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of its screen's controller")
    Q_PROPERTY(float blend READ blend NOTIFY changed)
public:
    /// Begins, or begins anew.
    Q_INVOKABLE void StartWarning();

    bool warning() const { return warning_; }
    float blend() const { return blend_; }

    void physicsStep() override;

signals:
    void changed();

private:
    bool warning_ = false;
    qint64 timer_ = 0;  // ms
    float blend_ = 0;   // 0 is the resting colour, 1 the warning one
    float next_ = 1;    // where the colour is heading
};

/// Pulses slowly while `lerping`, to mark what is chosen or waits for an answer.
class AnswerLerp : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of its screen's controller")
    Q_PROPERTY(float blend READ blend NOTIFY changed)
public:
    bool lerping = true;
    bool forText = false;  ///< a text keeps its colour when the effect is disabled, a picture goes back

    float blend() const { return blend_; }

    void physicsStep() override;
    void disabled() override;

signals:
    void changed();

private:
    void set(float blend);

    float blend_ = 0;
};
