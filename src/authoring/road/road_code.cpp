/*
 * Packs a tile and the sets of its sides into one decimal number and unpacks it; both ways walk
 * the same two tables, so that one undoes the other.
 */
#include "road_code.h"

namespace {

constexpr qint64 highestTileAlone = 100;

// From the lowest digits up. Sets are stored plus one, so that a side is never 0.
using Side = RoadCode::Side;
constexpr std::array rightwards = {&Side::environment, &Side::vehicles, &Side::spectators, &Side::fences};
constexpr std::array leftwards = {&Side::fences, &Side::spectators, &Side::vehicles, &Side::environment};

}  // namespace

RoadCode RoadCode::of(qint64 stored) {
    if (stored <= highestTileAlone) return {.tile = static_cast<int>(stored)};
    RoadCode code{.hasSides = true};
    const auto next = [&stored] {
        const auto digits = static_cast<int>(stored % 100);
        stored /= 100;
        return digits;
    };
    for (const auto set : rightwards) code.sides[1].*set = next() - 1;
    code.tile = next();
    for (const auto set : leftwards) code.sides[0].*set = next() - 1;
    return code;
}

qint64 RoadCode::stored() const {
    if (!hasSides) return tile;
    qint64 number = 0, place = 1;
    const auto add = [&](int digits) {
        number += digits * place;
        place *= 100;
    };
    // Tile 5 with environment 7 and nothing else on both sides gives, from the highest pair down,
    // 08 01 01 01 05 01 01 01 08. Nine pairs stay below 10^18, which qint64 holds.
    for (const auto set : rightwards) add(sides[1].*set + 1);
    add(tile);
    for (const auto set : leftwards) add(sides[0].*set + 1);
    return number;
}
