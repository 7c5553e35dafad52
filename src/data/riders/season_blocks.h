#pragma once

#include <cmath>

/// A season has 14 blocks of five days, for which form and tiredness are kept. The first one is longer: it
/// begins with day 2 and ends with day 7.
constexpr int seasonBlocks = 14;

/// 0 to 13; −1 for day 1.
inline int blockOfDay(int day) { return static_cast<int>(std::floor(static_cast<float>(day - 2) / 5.001F)); }
