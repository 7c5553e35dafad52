#pragma once

#include <QtGlobal>

#include <array>

/// What a route stores of 500 m of road in one number: the tile, and on open road the sets of things that
/// stand on its sides. Each set has two digits.
struct RoadCode {
    struct Side {
        int environment = 0, vehicles = 0, spectators = 0, fences = 0;
        bool operator==(const Side&) const = default;
    };

    int tile = 0;
    bool hasSides = false;
    std::array<Side, 2> sides = {};  ///< the left one, the right one

    static constexpr int firstTown = 16;  ///< tiles from here on have no sets
    static constexpr int mostSets = 98;

    static RoadCode of(qint64 stored);
    qint64 stored() const;

    bool operator==(const RoadCode&) const = default;
};
