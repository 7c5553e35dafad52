#pragma once

#include <algorithm>
#include <array>

constexpr int vehicleLevels = 10;

/// What vehicles do for the riders at a race.
struct VehicleEffects {
    int recovery = 0;      ///< points of condition a day, up to 10
    int fatigue = 0;       ///< percent less
    int satisfaction = 0;  ///< percent more
};

/// By their level, from 1; 0 for none.
constexpr VehicleEffects vehicleEffects(int level) {
    constexpr std::array<VehicleEffects, vehicleLevels + 1> byLevel = {{
        {0, 0, 0},
        {1, 0, 0},
        {2, 5, 0},
        {3, 5, 5},
        {4, 10, 5},
        {5, 10, 10},
        {6, 15, 10},
        {7, 15, 15},
        {8, 20, 15},
        {9, 20, 20},
        {10, 25, 25},
    }};
    return byLevel[std::clamp(level, 0, vehicleLevels)];
}
