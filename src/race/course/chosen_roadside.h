#pragma once

#include <vector>

/// A tree or a bush that somebody planted.
struct ChosenPlant {
    enum Kind : unsigned char { tree, otherTree, bush } kind = tree;
    float along = 0;  ///< units from the beginning of its tile
    float out = 0;    ///< units from the road's edge
    int climate = 0;  ///< as of a tile
};

/// A house of a village that somebody laid out. It looks to the road.
struct ChosenHouse {
    float along = 0;  ///< units from the beginning of its tile to its middle
    float out = 0;    ///< units from the road's edge to its front
    bool isTall = false;
};

/// What somebody chose to stand on one side of a tile; −1 leaves it to the lot that draws all other roads.
struct ChosenSide {
    enum Fences { noFence, barriers, wall };
    enum Vehicles { noVehicle, cars, campers, carsAndCampers };

    int environment = -1;  ///< as of a tile
    int fences = -1;
    int spectators = -1;  ///< 0 nobody to 4 a crowd in rows
    int vehicles = -1;
    bool mounds = false;  ///< hillocks before the view
    bool river = false;   ///< with a quay along the road
    std::vector<ChosenPlant> plants = {};
    std::vector<ChosenHouse> houses = {};
};
