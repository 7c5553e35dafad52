/*
 * Reads the league's clock setting, works out its time and fits the limits of the race hosts to
 * its speed.
 */
#include "league_clock.h"

#include "failure.h"

#include <algorithm>

LeagueClock::LeagueClock(const QString& text) {
    constexpr int mostFactor = 1000;  // a race host can't ride any faster
    const QDateTime start = QDateTime::fromString(text.section(',', 0, 0), Qt::ISODate);
    bool isNumber = false;
    // This takes all that follows the first comma, so a third part makes the number invalid and is
    // refused.
    factor_ = text.section(',', 1).toInt(&isNumber);
    if (!start.isValid() || !isNumber || factor_ < 1 || factor_ > mostFactor) {
        throw Failure("--clock takes a moment and a speed from 1 to " + QString::number(mostFactor) +
                      ", as 2027-05-01T08:00:00,60, not " + text);
    }
    start_ = start.toMSecsSinceEpoch();
}

int raceClosesAfter(const LeagueClock& clock) {
    constexpr int usual = 7200;
    constexpr int longest = 36'000;  // later, the same stage may be open again
    constexpr int realTime = 300;
    // Factor 1 gives 7200 s and 60 gives 18000; from 120 on it stays at 36000.
    return std::clamp(realTime * clock.factor(), usual, longest);
}

int hostsAskEvery(const LeagueClock& clock) {
    constexpr int usual = 20;
    constexpr int realTime = 3;
    // Factor 1 gives 20 s and 60 gives 180; from 200 on it stays at 600.
    return std::clamp(realTime * clock.factor(), usual, olderHostsAskEvery);
}

// At factor 60, ten real minutes after the start are ten hours of the league. By default, a start
// of 0 and a factor of 1 leave the real time as it is.
qint64 LeagueClock::milliseconds() const { return start_ + (real_() - start_) * factor_; }
