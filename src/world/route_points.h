#pragma once

#include "point_type.h"
#include "race_records.h"
#include "route_recipe.h"
#include "world_region.h"

#include <cmath>

/// How hard a climb is: a kilometre at 10 % counts nearly three times as much as one at 5 %.
inline double climbDifficulty(double length, double slope) { return length * slope * std::sqrt(slope); }

/// The type of the point on top of a climb, or `ordinary` for one that no classification counts.
int climbType(double length, double slope);

/// Codes of `RaceItem::Extra1`.
constexpr int cobbledSurface = 20;
constexpr int gravelSurface = 25;

/// Code of `RaceItem::Environment` for the streets of a town. The others are open country.
constexpr int townScenery = 7;

/// The road of a stage, a point every 500 m, ready for the race's route table. `climate` is the race's
/// (0 wet, 1 dry, 2 snow, 3 Arab lands, 4 Asia, 5 America); above the snow line of its part of the world it
/// is 2. `Code` numbers the points from `firstCode` on. In a time trial only start and finish are special
/// points. The same recipe always gives the same road.
QList<RaceItem> layRoute(const StageRecipe& recipe, bool timeTrial, int climate, int firstCode,
                         const PartOfWorld& part = {});

/// The gradient in per cent, to a fifth, of the 500 m that begin at this point. `RaceItem::Slope` is this
/// number rounded down.
double gradientAt(const QList<RaceItem>& road, qsizetype point);
