#pragma once

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// The display's smoothed frame time and rate. `FrameRate` shows it.
class FPS : public QObject {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString dataLabel READ dataLabel NOTIFY changed)
public:
    QString dataLabel() const;

    /// A frame came `seconds` after the last one.
    Q_INVOKABLE void frame(double seconds);

signals:
    void changed();

private:
    double deltaTime_ = 0;  // s
};
