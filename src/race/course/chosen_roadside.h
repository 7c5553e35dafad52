#pragma once

#include <vector>

/// A tree or a bush that somebody planted.
struct ChosenPlant {
    enum Kind : unsigned char { tree, otherTree, bush } kind = tree;
    float along = 0;  ///< units from the beginning of its tile
    float out = 0;    ///< units from the road's edge
    int climate = 0;  ///< as of a tile
};

/// What somebody chose to stand on one side of a tile; −1 leaves it to the lot that draws all other roads.
struct ChosenSide {
    enum Fences { noFence, barriers, wall };
    enum Vehicles { noVehicle, cars, campers, carsAndCampers };

    int environment = -1;  ///< as of a tile
    int fences = -1;
    int spectators = -1;  ///< 0 nobody to 4 a crowd in rows
    int vehicles = -1;
    bool mounds = false;  ///< boulders before the view
    std::vector<ChosenPlant> plants = {};
};
