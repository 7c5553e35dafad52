#include "road_pieces.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

struct PieceRow {
    int piece;
    CourseGround ground;
    std::array<RoadArc, 5> arcs;  // units, degrees to the right
};

constexpr auto open = CourseGround::open, town = CourseGround::town, hairpins = CourseGround::hairpins;

// Hairpins swing out before and after their tight turn, as mountain roads do to gain room.
constexpr std::array pieceRows = {
    PieceRow{1, open, {{{50, 0}}}},
    PieceRow{2, open, {{{50, 8}}}},
    PieceRow{3, open, {{{50, -8}}}},
    PieceRow{4, open, {{{10, 0}, {30, 15}, {10, 0}}}},
    PieceRow{5, open, {{{10, 0}, {30, -15}, {10, 0}}}},
    PieceRow{6, open, {{{12, 0}, {26, 25}, {12, 0}}}},
    PieceRow{7, open, {{{12, 0}, {26, -25}, {12, 0}}}},
    PieceRow{8, open, {{{10, 0}, {30, 33}, {10, 0}}}},
    PieceRow{9, open, {{{10, 0}, {30, -33}, {10, 0}}}},
    PieceRow{10, open, {{{9, 0}, {32, 45}, {9, 0}}}},
    PieceRow{11, open, {{{9, 0}, {32, -45}, {9, 0}}}},
    PieceRow{12, open, {{{12, 11}, {26, -22}, {12, 11}}}},
    PieceRow{13, open, {{{12, -11}, {26, 22}, {12, -11}}}},

    PieceRow{16, town, {{{41, 0}, {18, -90}, {41, 0}}}},
    PieceRow{17, town, {{{41, 0}, {18, 90}, {41, 0}}}},
    PieceRow{18, town, {{{100, 0}}}},
    PieceRow{80, town, {{{30, 0}, {10, 18}, {20, -36}, {10, 18}, {30, 0}}}},
    PieceRow{85, town, {{{100, 0}}}},

    PieceRow{34, hairpins, {{{33, -20}, {22, 125}, {45, -20}}}},
    PieceRow{35, hairpins, {{{33, 20}, {22, -125}, {45, 20}}}},
    PieceRow{36, hairpins, {{{33, -20}, {22, 125}, {45, -20}}}},
    PieceRow{37, hairpins, {{{33, 20}, {22, -125}, {45, 20}}}},
    PieceRow{40, hairpins, {{{45, 20}, {22, -125}, {33, 20}}}},
    PieceRow{41, hairpins, {{{45, -20}, {22, 125}, {33, -20}}}},
    PieceRow{42, hairpins, {{{45, 20}, {22, -125}, {33, 20}}}},
    PieceRow{43, hairpins, {{{45, -20}, {22, 125}, {33, -20}}}},
};

const PieceRow& rowOf(int piece) {
    const auto* found = std::ranges::find(pieceRows, piece, &PieceRow::piece);
    return found == pieceRows.end() ? pieceRows.front() : *found;
}

}  // namespace

std::span<const RoadArc> pieceShape(int piece) {
    const auto& arcs = rowOf(piece).arcs;
    return {arcs.begin(), std::ranges::find(arcs, 0.F, &RoadArc::length)};
}

std::vector<RoadArc> shortShape(int piece) {
    constexpr float whole = 50, sharp = 1.5F;  // units; degrees a unit
    const std::span<const RoadArc> arcs = pieceShape(piece);
    const auto isSharp = [](const RoadArc& arc) { return std::abs(arc.turn) > sharp * arc.length; };
    float bends = 0, rest = 0;
    for (const RoadArc& arc : arcs) (isSharp(arc) ? bends : rest) += arc.length;
    std::vector<RoadArc> shape(arcs.begin(), arcs.end());
    for (RoadArc& arc : shape) {
        if (!isSharp(arc)) arc.length *= (whole - bends) / rest;
    }
    return shape;
}

CourseGround pieceGround(int piece) { return rowOf(piece).ground; }

int pieceTurn(int piece) {
    float turn = 0;
    for (const RoadArc& arc : pieceShape(piece)) turn += arc.turn;
    return static_cast<int>(std::lround(turn));
}
