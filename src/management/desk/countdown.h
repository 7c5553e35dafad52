#pragma once

#include "manager_screen.h"

/// The time until something ends that goes on in real time, such as a training: "4:05". It follows the
/// device's clock, since the game stands still while a phone sleeps. The page is told while its window is
/// shown; the screen starts it anew whenever it opens.
///
///     Countdown timer{*this, 6};
///     timer.begin(secondsLeft, [this] { SwitchTrainingData(teamType); });
class Countdown : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a screen's own")
    Q_PROPERTY(QString text READ text NOTIFY changed)
public:
    Countdown(ManagerScreen& screen, int window) : screen_(screen), window_(window) {}

    /// `ended` is also called once the device's clock was set back: the screen has to look again.
    void begin(double seconds, std::function<void()> ended);
    void stop();
    QString text() const;  ///< empty while nothing runs

signals:
    void changed();

private:
    void tick();

    ManagerScreen& screen_;
    int window_;
    QDateTime end_;
    qint64 left_ = 0;  // ms
    std::function<void()> ended_;
};
