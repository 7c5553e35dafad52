#pragma once

#include <algorithm>

/// At headquarters, riders who turn so old at the season change end their career.
constexpr int retirementAge = 38;
/// How many seasons a rider who is so old still rides there, this one included.
constexpr int seasonsLeft(int age) { return std::max(1, retirementAge - age); }
