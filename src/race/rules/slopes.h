#pragma once

#include <array>

inline constexpr int pointLength = 500;  ///< m of road for each point of a profile

/// Roads fall into seven classes by their slope: 0 is the steepest descent, 2 the flat, 6 the steepest climb.
int slopeClass(int slope);  ///< `slope` in percent

/// What the best rider can do on a road of each class, in km/h.
inline constexpr std::array maxSpeed = {75, 70, 56, 42, 32, 22, 13};

/// The speed in m/s of a rider whose ability for the class is `level`, around 1. The best road speeds are
/// those of a bunch on a good day: of km/h ÷ 3.6, nine tenths are left.
inline float classSpeed(float level, int slopeClass) {
    return level * 0.25F * static_cast<float>(maxSpeed[slopeClass]);
}
