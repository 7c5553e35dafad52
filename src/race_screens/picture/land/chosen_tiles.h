#pragma once

#include "course.h"

#include <optional>

/// What somebody chose for the roadside, if he laid the road by hand.
class ChosenTiles {
public:
    explicit ChosenTiles(const Course& course);

    /// At a place along the road, in units from the start line. `side` is −1 for the left one, 1 for the
    /// right.
    const ChosenSide& at(float along, float side) const;
    int town(float along) const;

    /// The plants on a stretch of the road, with their places on the whole of it.
    std::vector<ChosenPlant> plants(float from, float to, float side) const;

    /// How far the middle of a river is from the road's edge, where there is one. Behind the quay it turns
    /// away from the road.
    std::optional<float> river(float along, float side) const;
    static constexpr float riverHalf = 6.5F;  ///< units of water on each side of its middle

private:
    const CourseTile* tileAt(float along) const;

    std::vector<CourseTile> tiles_;  // from the start line on; none if the lot laid the road
};
