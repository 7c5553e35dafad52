#pragma once

#include "chosen_tiles.h"
#include "road_line.h"

/// The land that belongs to a road: it climbs where the road climbs. Several threads read it at once; it
/// never changes.
class RoadLand {
public:
    RoadLand(const RoadLine& road, const ChosenTiles& chosen);

    static constexpr float water = 1.45F;  ///< units; lower land lies under lakes and the sea

    struct Spot {
        float height = 0;
        float fromEdge = 0;  ///< units from the road's edge; negative on the road
        float town = 0, wild = 0, wood = 0, bare = 0, snow = 0;  ///< see `RoadTrait`
        bool isInRiver = false;
        RoadLine::Near near;
    };
    /// `cell` is how far apart the points of the mesh lie that this is for; a coarse one keeps clear of the
    /// road.
    Spot at(float x, float z, float cell = 0) const;
    /// As fine as the land around the road is drawn.
    Spot ground(float x, float z) const { return at(x, z, finestCell); }
    static constexpr float finestCell = 2.7F;

    /// How dense the trees stand, from 0 to 1.
    float trees(float x, float z, const Spot& spot) const;

    const RoadLine& road;

    static constexpr float riverBelowRoad = 1.5F;  ///< units

private:
    /// Hillocks and rivers beside a road laid by hand.
    void shapeChosen(Spot& spot) const;

    /// What is the same far around.
    struct Wide {
        float height = 0, distance = 0, wild = 0, wood = 0, bare = 0, snow = 0;
        void add(const Wide& other, float weight);
    };
    Wide wide(float x, float z) const;
    Wide spreadRoad(float x, float z, const std::vector<Vec3>& places, const std::vector<Wide>& values) const;

    const ChosenTiles& chosen_;
    std::vector<Wide> map_;
    float left_ = 0, top_ = 0;
    int across_ = 0, down_ = 0;
};
