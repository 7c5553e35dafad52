#pragma once

#include <array>

/// What sponsors pay in a season for each place on the kit, the greatest first, if rate and level are 100 %.
inline constexpr std::array kitPlaceValues = {8000000, 4000000, 2500000, 2500000, 2500000};

inline constexpr int tokenWorth = 10000;  ///< money, where they give tokens instead
