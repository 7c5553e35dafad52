#pragma once

#include "chosen_tiles.h"
#include "clear_view.h"
#include "road_land.h"
#include "roadside_crowd.h"

/// The part of the world that a stage leads through, by the climate of its route.
enum class WorldRegion : quint8 { wet, dry, snow, arid, asia, america };

/// All that the scenery of a stage is built from. Several threads read it at once; it never changes.
struct RaceWorld {
    RaceWorld(const Course& course, const QList<RaceItem>& route, bool isTimeTrial = false);

    WorldRegion region;
    RoadLine road;
    ChosenTiles chosen;
    RoadLand land;
    ClearView view;
    RoadsideCrowd crowd;
};
