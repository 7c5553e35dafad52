#pragma once

#include "route_recipe.h"

#include <vector>

class Random;

/// The points of a road stand this far apart.
constexpr double routeStep = 0.5;  // km

inline int pointAt(double km) { return qRound(km / routeStep); }

/// The altitudes in metres along the road of a recipe, one every 500 m from start to finish. Climbs get
/// exactly the gain that the recipe gives them; between them the road comes down as steeply as roads do,
/// follows the valleys and rolls with the land. `random` decides what the recipe leaves open.
std::vector<int> layRoad(const StageRecipe& recipe, Random& random);

/// The land around each point of the road.
std::vector<const Land*> landAlong(const StageRecipe& recipe);
