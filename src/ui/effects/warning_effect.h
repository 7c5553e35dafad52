#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// Blinks for two seconds, to say what is missing. `WarningText` is a text that does.
class WarningEffect : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool warning READ warning NOTIFY changed)
    Q_PROPERTY(float blend READ blend NOTIFY changed)
public:
    /// Begins, or begins anew.
    Q_INVOKABLE void StartWarning();
    /// A frame came `seconds` after the last one.
    Q_INVOKABLE void frame(float seconds);

    bool warning() const { return warning_; }
    float blend() const { return blend_; }  ///< 0 is the resting colour, 1 the warning one

signals:
    void changed();

private:
    bool warning_ = false;
    float timer_ = 0;  // s
    float blend_ = 0;
    float next_ = 1;  // where the colour is heading
};
