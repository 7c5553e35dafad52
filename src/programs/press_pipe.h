#pragma once

#include "press_script.h"

#include <QSocketNotifier>
#include <QStringList>

/// Plays what somebody writes into a named pipe while the game runs, in the words of `PressScript`, and
/// answers on the standard output. On a phone that nobody sees:
///
///     mkfifo hand
///     game="build/bin/dossard -qwindowgeometry 844x390+0+0"
///     xvfb-run -a -s "-screen 0 844x390x24" $game --saves saves --presses hand > said &
///     echo "press English" > hand
class PressPipe {
public:
    /// Throws if there is no such pipe.
    PressPipe(GameWindow& window, const QString& pipe);
    ~PressPipe();

private:
    void read();
    void play();

    int pipe_;
    QSocketNotifier ready_;
    PressScript script_;
    QByteArray unfinished_;
    QStringList lines_;
    bool plays_ = false;
};
