#pragma once

#include <QString>

#include <algorithm>
#include <cmath>

/// Rounding, number texts and blends, the same on every system and in every language.
namespace Numbers {

/// To the nearest whole number; a half goes to the even neighbour (2.5 → 2, 3.5 → 4).
double roundHalfEven(double value);
/// The same at `digits` decimals.
double roundHalfEven(double value, int digits);
/// To the nearest whole number; a half goes away from zero (2.5 → 3, −2.5 → −3).
inline double roundHalfAway(double value) { return std::round(value); }

/// The shortest text that reads back as the same number, with a point ("0.1", "1500", "73.7").
QString shortest(float value);
QString shortest(double value);
/// Fixed decimals with a point; halves go away from zero.
QString fixed(double value, int digits);

/// From `a` (factor 0) to `b` (factor 1); the factor is held between 0 and 1.
inline float lerp(float a, float b, float factor) { return a + (b - a) * std::clamp(factor, 0.0F, 1.0F); }
/// Runs from 0 up to `length` and back again as `time` grows.
inline float pingPong(float time, float length) {
    const float place = std::fmod(time, length * 2);
    return length - std::abs(place - length);
}

}  // namespace Numbers
