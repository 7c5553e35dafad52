#pragma once

#include "route_land.h"

#include <QString>

#include <optional>
#include <vector>

/// Something on the road of a stage, as its recipe names it.
struct RouteFeature {
    enum class Kind { start, finish, town, sprint, climb, cobbles, gravel };
    /// Where a climb is hardest.
    enum class Shape { steady, uneven, early, late };

    Kind kind = Kind::town;
    double km = 0;  ///< where it stands or begins; of a climb, its top
    QString name;
    std::optional<int> height;  ///< metres; without one it lies as high as the land around it
    double length = 0;          ///< km
    double slope = 0;           ///< average gradient in per cent
    Shape shape = Shape::steady;
    const Land* land = nullptr;  ///< from this start or town on; null: no change
    bool cobbled = false;

    /// Road that the recipe makes go up: a climb, or a finish at the end of one.
    bool rises() const { return length > 0 && slope > 0; }
    double foot() const { return km - length; }               ///< km
    int gain() const { return qRound(length * slope * 10); }  ///< metres
};

/// A stage as a person writes it down: what a rider meets on the road, in order, from start to finish.
struct StageRecipe {
    int race = 0;
    int stage = 0;
    std::vector<RouteFeature> features;

    double length() const { return features.back().km; }  ///< km
};

/// All stages in the folder's files `stages*.tsv`. Throws a Failure that names file and line where a row
/// makes no sense.
std::vector<StageRecipe> readStages(const QString& folder);
