#pragma once

#include "mesh_builder.h"

/// What the corners of a building's mesh tell shaders/house.vert.
struct BuildingPart {
    enum Stuff { front, roof, plain, lacquer };
    enum Part { upperFloors, groundFloor, flank };
};

/// A unit wide, high and deep, the front to +z at z = 0.
void buildWalls(MeshBuilder& mesh);
