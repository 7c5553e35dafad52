#pragma once

#include <QObject>

/// Whether the player has the game before his eyes. While it is hidden, or a call lies over it, whatever he
/// directs or hears waits. The window of the running game tells; without one he is always there.
class PlayerPresence : public QObject {
    Q_OBJECT
public:
    static PlayerPresence& shared();

    bool isAway() const { return isAway_; }
    void setAway(bool isAway);

signals:
    void changed();

private:
    bool isAway_ = false;
};
