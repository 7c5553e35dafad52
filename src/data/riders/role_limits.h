#pragma once

#include <array>

/// How many riders of a team may have each role, from 1 on, before another one is refused.
inline constexpr std::array roleLimits = {30, 3, 3, 3, 5, 8};
