#pragma once

#include "point_type.h"

#include <span>

/// Points for the first riders at a sprint or on a climb, by its `PointType`; empty for other types.
std::span<const int> pointsAt(int type);
/// Points for the first riders at a finish; the climb of a summit finish counts as well.
std::span<const int> pointsAtFinish();
