#pragma once

#include <array>

// What riders gain from each other, in percent, by slope class: from the steepest descent to the steepest
// climb.

/// Effort that is saved behind another rider.
inline constexpr std::array WearReduction = {8, 10, 10, 10, 6, 4, 3};
/// The same in the middle of a bunch.
inline constexpr std::array WearReductionGroup = {15, 20, 25, 20, 12, 8, 6};
/// Speed that a group gains if one or two riders pull it.
inline constexpr std::array BonusRelayPair = {1, 2, 3, 3, 2, 1, 1};
/// The same for three riders and more.
inline constexpr std::array BonusRelayGroup = {2, 4, 6, 6, 4, 2, 2};
