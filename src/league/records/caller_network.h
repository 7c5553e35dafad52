#pragma once

#include <QHash>
#include <QHostAddress>
#include <QSet>

/// A socket for all kinds of addresses gives IPv4 ones as "::ffff:192.0.2.1".
QHostAddress plainForm(const QHostAddress& address);

/// Where a caller counts as being: his address or, with IPv6, his network, since each home has endless
/// addresses there.
QHostAddress networkOf(const QHostAddress& caller);

/// Something of which there is only so much for all callers, and less for those from one network.
class SharedRoom {
public:
    SharedRoom(qint64 forAll, qint64 forOne) : forAll_(forAll), forOne_(forOne) {}

    /// False if there isn't so much left. Whoever has taken some gives it back.
    bool take(const QHostAddress& caller, qint64 amount);
    void giveBack(const QHostAddress& caller, qint64 amount);

private:
    const qint64 forAll_;
    const qint64 forOne_;
    qint64 taken_ = 0;
    QHash<QHostAddress, qint64> takenBy_;
};

/// Counts what callers from one network have done since the hour or the day began.
class CallerCount {
public:
    explicit CallerCount(qint64 period) : period_(period) {}  ///< s

    qint64 of(const QHostAddress& caller, qint64 now) const;
    void add(const QHostAddress& caller, qint64 now, qint64 amount = 1);
    /// Does nothing if they have brought this very number before.
    void addOnce(const QHostAddress& caller, qint64 now, int number);

private:
    const qint64 period_;
    qint64 present_ = 0;  // the period that is counted, since 1970
    QHash<QHostAddress, qint64> counts_;
    QSet<QPair<QHostAddress, int>> numbers_;
};
