#pragma once

#include <QDateTime>

#include <functional>

/// The time by which the league lives. Service, race hosts and players that are started with the same
/// `--clock START,FACTOR` agree on it, whenever each of them started: from the real moment START on it runs
/// FACTOR times as fast, so that a day of the league passes in minutes. Without it, it is the real time.
///
///     ./league --clock 2027-05-01T08:00:00,60
class LeagueClock {
public:
    LeagueClock() = default;
    /// `text` is what follows `--clock`; throws if it makes no sense.
    explicit LeagueClock(const QString& text);
    /// A clock for tests, which gives ms since 1970.
    explicit LeagueClock(std::function<qint64()> milliseconds) : real_(std::move(milliseconds)) {}

    qint64 milliseconds() const;  ///< since 1970
    qint64 seconds() const { return milliseconds() / 1000; }
    QDateTime now() const { return QDateTime::fromMSecsSinceEpoch(milliseconds()); }  ///< local time
    /// How many ms of the league pass in one real ms.
    int factor() const { return factor_; }

private:
    qint64 start_ = 0;
    int factor_ = 1;
    std::function<qint64()> real_ = &QDateTime::currentMSecsSinceEpoch;
};

/// s after its start, the service closes a race in any case. However fast the clock runs, its host has some
/// minutes of real time for it.
int raceClosesAfter(const LeagueClock& clock);

/// s between two times when a race host asks for its races, and is known to be there.
int hostsAskEvery(const LeagueClock& clock);
inline constexpr int olderHostsAskEvery = 600;  ///< they don't tell
