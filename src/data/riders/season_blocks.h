#pragma once

/// A season has 14 blocks of five days, for which form and tiredness are kept. The first one is longer: it
/// ends with day 7.
constexpr int seasonBlocks = 14;
/// The tiredness of who begins a season, as it is stored.
constexpr auto rested = "0!0!0!0!0!0!0!0!0!0!0!0!0!0";

/// 0 to 13.
constexpr int blockOfDay(int day) {
    return day < 2 ? 0 : static_cast<int>(static_cast<float>(day - 2) / 5.001F);
}
