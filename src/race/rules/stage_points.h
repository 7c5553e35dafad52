#pragma once

#include <span>

/// The kinds of a stage's special points, as stored with its road.
enum PointKind {
    flatFinish = 2,
    intermediateSprint = 3,
    climbOfCategory1 = 4,
    climbOfCategory2 = 5,
    climbOfCategory3 = 6,
    climbOfCategory4 = 7,
    highestClimb = 8,
    summitFinish = 20,  ///< added to the kind of the climb that the finish stands on
};

/// Points for the first riders at a sprint or on a climb; empty for other kinds.
std::span<const int> pointsAt(int kind);
/// Points for the first riders at a finish; the climb of a summit finish counts as well.
std::span<const int> pointsAtFinish();

/// Whether sprinters are at home there.
inline bool isSprint(int kind) { return kind == flatFinish || kind == intermediateSprint; }
