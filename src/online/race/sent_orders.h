#pragma once

#include "followed_race.h"

#include <vector>

/// Orders that are on their way: each shows until the host's texts say what has become of it.
class SentOrders {
public:
    struct Order {
        enum Kind { pull, echelon, attack, answer, stop, effort, limit };
        Kind kind;
        int rider;      ///< his code
        int value = 0;  ///< percent, of an effort
    };

    /// The rider's earlier order of this kind doesn't count any more.
    void add(const Order& order);
    /// After each new text. Gives the riders who haven't done what they were told.
    std::vector<int> settle(const FollowedRace& race);

    bool has(int rider, Order::Kind kind) const { return find(rider, kind) != nullptr; }
    /// The effort that the rider was told, in percent, or what the host says.
    int effortOf(const FollowedRace::RaceRiderItem& rider) const;
    int limitOf(const FollowedRace::RaceRiderItem& rider) const;

private:
    struct Waiting : Order {
        int texts = 0;  ///< that have come since
    };

    const Order* find(int rider, Order::Kind kind) const;

    std::vector<Waiting> orders_;
};
