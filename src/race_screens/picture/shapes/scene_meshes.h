#pragma once

#include "mesh_builder.h"

// The things of the races. `coarseness` 0 is the finest; the shaders name what bones and stuff mean.

struct RiderBuild {
    bool woman = false;
    bool timeTrial = false;
    bool isNearBy = false;  ///< with face and fingers, and rounder
};
/// A rider on his bike, the front wheel towards −z. Coarseness 3 is good for a shadow only.
MeshBuilder riderMesh(int coarseness, RiderBuild build);
MeshBuilder bikeMesh();   ///< the same without him
MeshBuilder propsMesh();  ///< his helmet, a cap and a bottle, as they lie on a table

MeshBuilder spectatorMesh(int coarseness);
MeshBuilder flagMesh();

MeshBuilder spruceMesh(int coarseness);
MeshBuilder broadleafMesh(int coarseness);
MeshBuilder palmMesh(int coarseness);
MeshBuilder rockMesh(int coarseness);
MeshBuilder tuftMesh();

MeshBuilder houseMesh();
MeshBuilder hallMesh();
MeshBuilder churchMesh();
MeshBuilder minaretMesh();
MeshBuilder easternHouseMesh();
MeshBuilder pagodaMesh();
MeshBuilder wallMesh();

MeshBuilder barrierMesh();
MeshBuilder archMesh();
MeshBuilder signMesh();
MeshBuilder buntingMesh();
MeshBuilder billboardMesh();
MeshBuilder poleMesh();

MeshBuilder motorbikeMesh();
MeshBuilder carMesh();
MeshBuilder teamCarMesh();    ///< with bands in the team's second colour, and four bikes on its roof
MeshBuilder teamNamesMesh();  ///< the places for its name, on the doors
MeshBuilder camperMesh();
MeshBuilder tentMesh();
