#pragma once

#include "course.h"

#include <span>

/// A stretch of one curvature.
struct RoadArc {
    float length = 0;  ///< units
    float turn = 0;    ///< degrees, to the right
};

/// What a numbered piece of road looks like, from its beginning on. Pieces of open road are 50 units long,
/// those of towns and hairpins 100.
std::span<const RoadArc> pieceShape(int piece);
/// The same on 50 units: long pieces keep their bends, and what lies between them gets shorter.
std::vector<RoadArc> shortShape(int piece);
CourseGround pieceGround(int piece);
int pieceTurn(int piece);  ///< degrees to the right, from its beginning to its end
