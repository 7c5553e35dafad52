#include "host_watch.h"

HostWatch::HostWatch(const LeagueClock& clock)
    // However fast the clock runs, a host has some seconds of real time to start again.
    : patience_(std::max(40, 10 * clock.factor())), now_(clock.seconds()) {}

void HostWatch::live(qint64 now) {
    const qint64 passed = now - std::exchange(now_, now);
    // It stood still, or its clock was changed.
    if (passed < 0 || passed > patience_ / 2) return beginAnew();
    listened_ += passed;
}

void HostWatch::beginAnew() {
    since_ = listened_;
    heard_.clear();
}

qint64 HostWatch::overdue(int machine, int asksEvery) const {
    return listened_ - heard_.value(machine, since_) - asksEvery;
}
