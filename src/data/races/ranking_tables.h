#pragma once

#include <span>

struct FullRaceItem;

/// Ranking points, by place.
struct RankingTable {
    std::span<const int> stage;  ///< none in one-day races
    std::span<const int> race;
    int jersey = 0;  ///< for the best in the mountains, and for the best on points
};

RankingTable rankingTable(const FullRaceItem& race);
