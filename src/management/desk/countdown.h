#pragma once

#include "manager_screen.h"

/// The time until something ends that goes on in real time, such as a training: "4:05". It runs while the
/// window is shown; the screen starts it anew whenever it opens.
///
///     Countdown timer{*this, 6};
///     timer.begin(secondsLeft, [this] { SwitchTrainingData(teamType); });
class Countdown : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString text READ text NOTIFY changed)
public:
    Countdown(ManagerScreen& screen, int window) : screen_(screen), window_(window) {}

    void begin(double seconds, std::function<void()> ended);
    void stop();
    QString text() const;  ///< empty while nothing runs

signals:
    void changed();

private:
    void tick();

    ManagerScreen& screen_;
    int window_;
    qint64 left_ = 0;  // ms
    std::function<void()> ended_;
};
