#pragma once

#include "race_records.h"
#include "route_recipe.h"

/// The women ride the last part of the men's stages, about this share of it.
constexpr double womensShare = 0.6;

/// The road of a stage from the town on that leaves about this share of it. `Code` numbers the points from
/// `firstCode` on.
QList<RaceItem> womensRoad(const StageRecipe& recipe, const QList<RaceItem>& mensRoad, int firstCode);
