#pragma once

#include "scenery_piece.h"

/// Builds what stands along one piece of road. Sides are −1 for the left one and 1 for the right one.
class RoadsideBuilder {
public:
    RoadsideBuilder(const RaceWorld& world, int number, SceneryPiece& piece);

    // Each in a file of its own
    void placePeople();     ///< with flags, barriers, tents and campers
    void placeBuildings();  ///< of towns, hamlets and works; pennants over streets
    void placeVerge();      ///< walls, avenues, grass

private:
    static constexpr float length = SceneryKey::roadPiece;

    float toFinish(float along) const { return road_.finish() - along; }
    /// Behind barriers, before and a little behind the finish.
    bool isFenced(float along) const { return toFinish(along) < 420 && toFinish(along) > -60; }
    bool isUnderBanner(float along) const;
    float trait(RoadTrait trait, float along) const { return road_.trait(trait, along); }
    static float heading(const RoadPlace& place);

    /// How many watch: 0 nobody, up to 1.
    float crowd(float along, float side) const;
    void placePerson(float along, float side, int row, int number, bool lively);
    void placeCamp();

    struct House {
        SceneryKind kind = SceneryKind::house;
        float along = 0, side = 1;
        float out = 0;  ///< units from the road's middle to its front
        float wide = 10, high = 8, deep = 10;
        float front = 0, tint = 0, works = 0;  ///< see house.vert
    };
    bool buildHouse(const House& house);
    void buildStreet();
    void buildHamlet();
    void buildWorks();

    const RaceWorld& world_;
    const RoadLine& road_;
    const RoadLand& land_;
    SceneryPiece& piece_;
    int number_;
    float from_;
};
