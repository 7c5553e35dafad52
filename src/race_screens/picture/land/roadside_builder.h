#pragma once

#include "scenery_piece.h"

/// Builds what stands along one piece of road. Sides are −1 for the left one and 1 for the right one.
class RoadsideBuilder {
public:
    RoadsideBuilder(const RaceWorld& world, int number, SceneryPiece& piece);

    // Each in a file of its own
    void placePeople();     ///< with barriers
    void placeBuildings();  ///< of towns, hamlets and works; pennants over streets
    void placeVerge();      ///< walls, avenues, grass
    void placeProps();      ///< billboards, cars, camps, and groups of people before houses
    void placeChosen();     ///< vehicles, plants, villages and rivers of a road laid by hand

private:
    static constexpr float length = SceneryKey::roadPiece;

    float toFinish(float along) const { return road_.finish() - along; }
    /// Behind barriers: before and a little behind the finish, and around sprints and summits.
    bool isFenced(float along, float side) const;
    bool needsWall(float along, float side) const;
    float toGate(float along) const;  ///< to the nearest sprint or summit
    bool isUnderBanner(float along) const;
    float trait(RoadTrait trait, float along) const { return road_.trait(trait, along); }
    static constexpr float lively = 0.6F;  ///< the least mood of those who wave
    static float heading(const RoadPlace& place);

    /// How many watch: 0 nobody, up to 1.
    float crowd(float along, float side) const;
    void placePerson(float along, float side, int row, int number, float leastMood);
    void raiseFlag(Vec3 foot, float turn, int number);

    struct Standing {
        float fromEdge = 0, room = 0;  ///< units: at least so far from the road; half as wide as it is
        float turn = 0;                ///< radians, from the way of the road
        float cloth = 0;               ///< of a billboard
        QVector4D colour{1, 1, 1, 1};
    };
    void putUp(SceneryKind kind, const RoadPlace& place, const Standing& standing);
    void putUpTent(const RoadPlace& place, float turn, int id);
    void placeMountainCamp();
    void placeCampsite(float side, int id);
    void placeBillboard();
    void placePass();
    void park(float along, float side, float out, float turn, int id);
    void placeGroup(float along, float side, int id);
    void place(const ChosenPlant& plant, float side);
    void buildVillage(const std::vector<ChosenHouse>& houses, float side);
    void fillRiver(float side);

    static constexpr float floorHeight = 3;  ///< units
    static constexpr float onlyGroundFloor = -1;
    struct House {
        SceneryKind kind = SceneryKind::house;
        float along = 0, side = 1;
        float out = 0;  ///< units from the road's middle to its front
        float wide = 10, high = 8, deep = 10;
        float front = 0, tint = 0, works = 0, floors = 0;  ///< see house.vert
        bool isInRow = false;
    };
    bool buildHouse(const House& house);
    /// So many floors over the ground one, which has a front of its own.
    static void drawFloors(House& house, int id, int least, int below);
    void buildStreet();
    void buildHamlet(float side);
    void buildWorks(float side);
    void buildRefuge();

    const RaceWorld& world_;
    const RoadLine& road_;
    const RoadLand& land_;
    SceneryPiece& piece_;
    int number_;
    float from_;
};
