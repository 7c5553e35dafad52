#include "fair_line_up.h"

#include "league_worlds.h"

#include <QMap>

#include <algorithm>
#include <array>
#include <functional>
#include <vector>

namespace {

constexpr int timeTrialist = 1;
constexpr int timeTrialBonus = 8;

constexpr std::array ratings = {&LeagueRider::Mult0,        &LeagueRider::Mult1,    &LeagueRider::Mult2,
                                &LeagueRider::Mult3,        &LeagueRider::Mult4,    &LeagueRider::Mult5,
                                &LeagueRider::Sprint,       &LeagueRider::Mountain, &LeagueRider::Launcher,
                                &LeagueRider::Explosiveness};

using Rating = std::function<int(const LeagueRider&)>;

/// The best that any computer team has in each place, if its riders are ordered by the rating.
std::vector<int> bestByPlace(const LeagueWorld& world, const Rating& rating) {
    QMap<int, std::vector<int>> teams;
    for (const LeagueRider& rider : world.riders()) teams[rider.TeamCode].push_back(rating(rider));
    std::vector<int> best;
    for (std::vector<int>& team : teams) {
        std::ranges::sort(team, std::greater());
        best.resize(std::max(best.size(), team.size()));
        for (std::size_t place = 0; place < team.size(); ++place)
            best[place] = std::max(best[place], team[place]);
    }
    return best;
}

/// Calls `lower(rider, points)` for those who are above the bound of their place.
template <class Lower>
void boundByPlace(QList<LeagueRider>& lineUp, const LeagueWorld& world, const Rating& rating, Lower&& lower) {
    std::vector<LeagueRider*> riders;
    for (LeagueRider& rider : lineUp) riders.push_back(&rider);
    std::ranges::stable_sort(riders, std::greater(),
                             [&](const LeagueRider* rider) { return rating(*rider); });
    const std::vector<int> best = bestByPlace(world, rating);
    for (std::size_t place = 0; place < std::min(riders.size(), best.size()); ++place) {
        const int excess = rating(*riders[place]) - best[place];
        if (excess > 0) lower(*riders[place], excess);
    }
}

/// A part of all of a rider's ratings.
struct Share {
    int part = 0, whole = 1;
    int of(int value) const { return value * part / whole; }
    auto operator<=>(const Share& other) const { return part * other.whole <=> other.part * whole; }
};

/// The largest part of a rider's ratings, up to all of them, at which the other one is as good in each.
Share shareWithin(const LeagueRider& rider, const LeagueRider& other) {
    Share share{1, 1};
    for (const auto rating : ratings) {
        if (rider.*rating > 0) share = std::min(share, Share{other.*rating, rider.*rating});
    }
    return share;
}

}  // namespace

int timeTrialOf(const LeagueRider& rider) {
    return rider.Average + (rider.Spec == timeTrialist ? timeTrialBonus : 0);
}

void lowerToComputerTeams(QList<LeagueRider>& lineUp, const LeagueWorld& world) {
    for (const auto rating : ratings) {
        boundByPlace(lineUp, world, rating, [&](LeagueRider& rider, int points) { rider.*rating -= points; });
    }
    for (LeagueRider& rider : lineUp) {
        Share most{0, 1};
        for (const LeagueRider& other : world.riders()) most = std::max(most, shareWithin(rider, other));
        for (const auto rating : ratings) rider.*rating = most.of(rider.*rating);
    }
    boundByPlace(lineUp, world, timeTrialOf,
                 [](LeagueRider& rider, int points) { rider.Average = std::max(0, rider.Average - points); });
}
