/*
 * Remembers orders between sending them and seeing their effect in the host's texts. settle() has
 * to run once for each text, as it counts them to decide when an order has failed. Until then
 * effortOf() and limitOf() give the value that was sent instead of the host's.
 */
#include "sent_orders.h"

#include "order_rules.h"

#include <algorithm>

namespace {

using Order = SentOrders::Order;
using Rider = FollowedRace::RaceRiderItem;

constexpr int patience = 3;  // texts, of which the host sends one a second

bool isDone(const Order& order, const Rider& rider) {
    switch (order.kind) {
        case Order::pull:
            return OrderRules::isCarriedOut(OnlineCommand::pull, rider);
        case Order::echelon:
            return OrderRules::isCarriedOut(OnlineCommand::echelon, rider);
        case Order::attack:
            return OrderRules::isCarriedOut(OnlineCommand::attack, rider);
        case Order::answer:
            return OrderRules::isCarriedOut(OnlineCommand::answer, rider);
        // A stop has nothing of its own to look for: it is done once the rider neither pulls nor
        // rides in an echelon.
        case Order::stop:
            return !OrderRules::isCarriedOut(OnlineCommand::pull, rider) &&
                   !OrderRules::isCarriedOut(OnlineCommand::echelon, rider);
        case Order::effort:
            return rider.OrderedEffort == order.value;
        case Order::limit:
            return rider.MaxEffort == order.value;
    }
    return true;
}

}  // namespace

void SentOrders::add(const Order& order) {
    // Leaves at most one order of a kind for each rider, which find() relies on, and the new one
    // starts counting from zero.
    std::erase_if(orders_, [&](const Waiting& other) {
        return other.rider == order.rider && other.kind == order.kind;
    });
    orders_.push_back({order});
}

std::vector<int> SentOrders::settle(const FollowedRace& race) {
    std::vector<int> refused;
    std::erase_if(orders_, [&](Waiting& order) {
        // An order for a rider whom the race no longer has is dropped without being reported.
        const Rider* rider = race.rider(order.rider);
        // Whom an order finds without any strength shows that himself.
        if (!rider || isDone(order, *rider) || OrderRules::isSpent(*rider)) return true;
        // With a patience of 3, an order still undone stays after the first and second text and is
        // refused at the third. A rider appears twice in the result if two of his orders run out
        // together.
        if (++order.texts < patience) return false;
        refused.push_back(order.rider);
        return true;
    });
    return refused;
}

const Order* SentOrders::find(int rider, Order::Kind kind) const {
    const auto found = std::ranges::find_if(
        orders_, [&](const Waiting& order) { return order.rider == rider && order.kind == kind; });
    return found == orders_.end() ? nullptr : &*found;
}

int SentOrders::effortOf(const Rider& rider) const {
    const Order* told = find(rider.RiderCode, Order::effort);
    return told ? told->value : rider.OrderedEffort;
}

int SentOrders::limitOf(const Rider& rider) const {
    const Order* told = find(rider.RiderCode, Order::limit);
    return told ? told->value : rider.MaxEffort;
}
