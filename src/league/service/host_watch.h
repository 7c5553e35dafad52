#pragma once

#include "league_clock.h"

#include <QHash>

/// Which race hosts are there. Each asks for its races now and then, and is gone when it should have asked
/// long ago. Only time in which the service could have heard it counts.
class HostWatch {
public:
    explicit HostWatch(const LeagueClock& clock);

    /// The service lives, at this moment. It tells so every second.
    void live(qint64 now);
    /// It has waited for the tables until this moment, and the hosts for it.
    void wasHeldUp(qint64 now) { now_ = now; }
    void hear(int machine) { heard_[machine] = listened_; }
    /// The service couldn't answer them, or has only begun to.
    void beginAnew();

    /// s since a host that asks so often should have asked; below 0 until it should.
    qint64 overdue(int machine, int asksEvery) const;
    qint64 patience() const { return patience_; }  ///< s overdue until it counts as gone: a minute of silence

private:
    const int patience_;
    qint64 now_ = 0;       // s since 1970
    qint64 listened_ = 0;  // s; what follows is told by them
    qint64 since_ = 0;     // when it began
    QHash<int, qint64> heard_;
};
