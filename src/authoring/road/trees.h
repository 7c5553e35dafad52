#pragma once

#include "chosen_roadside.h"

class Random;

/// The places for trees and bushes on one side of a tile.
struct Trees {
    std::vector<ChosenPlant> trees, bushes;
    int type = 0;  ///< the climate, 0 to 5

    /// Those of a surroundings set.
    static Trees of(int environment, int climate);

    /// One of the three villages that are prepared for a side, 0 to 2. Others are empty.
    static std::vector<ChosenHouse> Pueblizator(int index);

    /// Each place for a tree gets one of two kinds, two of three places for a bush get one.
    std::vector<ChosenPlant> Generate(Random& chance) const;
};
