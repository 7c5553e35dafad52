/*
 * Limits and counts what callers do by their network instead of their single address. networkOf()
 * makes the key under which SharedRoom and CallerCount keep their numbers, and brings IPv4
 * addresses to one form first, so that the kind of socket makes no difference.
 */
#include "caller_network.h"

#include <utility>

QHostAddress plainForm(const QHostAddress& address) {
    bool isIPv4 = false;
    const quint32 number = address.toIPv4Address(&isIPv4);
    return isIPv4 ? QHostAddress(number) : address;
}

QHostAddress networkOf(const QHostAddress& caller) {
    constexpr int network = 8;  // bytes of an IPv6 address that name it
    const QHostAddress plain = plainForm(caller);
    if (plain.protocol() != QHostAddress::IPv6Protocol) return plain;
    Q_IPV6ADDR address = plain.toIPv6Address();
    for (int i = network; i < 16; ++i) address[i] = 0;
    return QHostAddress(address);
}

bool SharedRoom::take(const QHostAddress& caller, qint64 amount) {
    const QHostAddress network = networkOf(caller);
    const qint64 own = takenBy_.value(network) + amount;
    // Both limits are checked before anything changes, so a refusal leaves no trace. With 7 of 10
    // taken, 3 more fit but 4 don't.
    if (own > forOne_ || taken_ + amount > forAll_) return false;
    takenBy_[network] = own;
    taken_ += amount;
    return true;
}

void SharedRoom::giveBack(const QHostAddress& caller, qint64 amount) {
    const QHostAddress network = networkOf(caller);
    taken_ -= amount;
    // Caller and amount must be those of an earlier take(). A network that is back at 0 is
    // dropped, which keeps the table small.
    if ((takenBy_[network] -= amount) == 0) takenBy_.remove(network);
}

qint64 CallerCount::of(const QHostAddress& caller, qint64 now) const {
    // Periods start at multiples of their length: with 3600, second 7199 is in period 1 and 7200
    // in period 2. Old counts stay until the next add(), so they must not be read here.
    return now / period_ == present_ ? counts_.value(networkOf(caller)) : 0;
}

void CallerCount::add(const QHostAddress& caller, qint64 now, qint64 amount) {
    if (std::exchange(present_, now / period_) != now / period_) {
        counts_.clear();
        numbers_.clear();
    }
    counts_[networkOf(caller)] += amount;
}

void CallerCount::addOnce(const QHostAddress& caller, qint64 now, int number) {
    const QPair brought(networkOf(caller), number);
    // The set may still hold numbers of an older period; a count above 0 shows that it is of this
    // one. As add() may clear the set, the number goes in afterwards.
    if (of(caller, now) > 0 && numbers_.contains(brought)) return;
    add(caller, now);
    numbers_.insert(brought);
}
