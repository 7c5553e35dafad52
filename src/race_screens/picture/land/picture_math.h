#pragma once

#include <QVector2D>
#include <QVector3D>

/// Short forms for what builds the world of the races.
using Vec2 = QVector2D;
using Vec3 = QVector3D;

inline constexpr float pi = 3.14159265F;

template <class Value>
Value mix(Value from, Value to, float part) {
    return from + (to - from) * part;
}

inline float within01(float part) { return part < 0 ? 0 : part > 1 ? 1 : part; }

/// 0 before `from`, 1 behind `to`, and smooth in between. The other way round, it falls.
inline float smoothStep(float from, float to, float value) {
    const float part = within01((value - from) / (to - from));
    return part * part * (3 - 2 * part);
}

/// From 0 to 1, always the same for the same numbers: a place looks alike every time one comes by.
float chanceAt(int x, int y = 0);

/// Chance that changes smoothly over a unit of the plane.
float noiseAt(float x, float y);

/// Noise in several sizes, each half as large as the one before.
float fractalAt(float x, float y, int sizes);
/// The same with sharp crests.
float crestsAt(float x, float y, int sizes);
