#pragma once

#include <QObject>

/// Whether the player has the game before his eyes. While it is hidden, or a call lies over it, whatever he
/// directs waits; music does as well while he is busy with another window beside it. The window of the
/// running game tells; without one he is always there.
class PlayerPresence : public QObject {
    Q_OBJECT
public:
    static PlayerPresence& shared();

    enum Attention { playing, lookingOn, away };

    bool isAway() const { return attention_ == away; }
    bool isPlaying() const { return attention_ == playing; }
    void set(Attention attention);
    void setAway(bool isAway) { set(isAway ? away : playing); }

signals:
    void changed();

private:
    Attention attention_ = playing;
};
