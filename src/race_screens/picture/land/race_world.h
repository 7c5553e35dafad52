#pragma once

#include "chosen_tiles.h"
#include "clear_view.h"
#include "road_land.h"
#include "roadside_crowd.h"

/// All that the scenery of a stage is built from. Several threads read it at once; it never changes.
struct RaceWorld {
    RaceWorld(const Course& course, const QList<RaceItem>& route, int country = 0, bool isTimeTrial = false);

    PartOfWorld part;
    WorldRegion region = part.region;
    int lot;       ///< so that no two stages have the same streets and people
    bool isRainy;  ///< all day, but for snow where the land is white
    RoadLine road;
    ChosenTiles chosen;
    RoadLand land;
    ClearView view;
    RoadsideCrowd crowd;
};
