/*
 * Builds the meshes of houses, places of worship and a roadside wall from simple shapes. The
 * builder's `stuff` and `bone` are set ahead of the shapes they are meant for and stay until
 * changed, so the order of statements decides what a corner tells the shader. House and hall share
 * `buildWalls` and are a unit in size; the others are in metres.
 */
#include "building_parts.h"
#include "scene_meshes.h"

#include <array>
#include <cmath>

namespace {

constexpr auto front = BuildingPart::front, roof = BuildingPart::roof, plain = BuildingPart::plain;

// Leaves `stuff` at plain, so lay roofs before it or set theirs again. The corners go
// counterclockwise as seen from outside.
void gable(MeshBuilder& mesh, Vec3 a, Vec3 b, Vec3 top) {
    mesh.stuff = plain;
    mesh.triangle(a, b, top);
}

}  // namespace

/// Front and back, on whose painting the ground floor begins at `shop`, and the sides, which have none.
void buildWalls(MeshBuilder& mesh) {
    // The two add up to 1, as v runs downwards from 0 at the top: at height 0.273 both parts meet
    // at v = 0.727.
    constexpr float shop = 0.727F, floorHeight = 0.273F;
    mesh.stuff = front;
    // First the front, from -0.5 to 0.5 at z = 0; then the back, from 0.5 to -0.5 at z = -1, so
    // that it faces away and its painting is not mirrored.
    for (const float left : {-0.5F, 0.5F}) {
        const float right = -left, z = left < 0 ? 0 : -1;
        mesh.bone = BuildingPart::groundFloor;
        mesh.quad({left, 0, z}, {right, 0, z}, {right, floorHeight, z}, {left, floorHeight, z}, {0, 1},
                  {1, 1}, {1, shop}, {0, shop});
        mesh.bone = BuildingPart::upperFloors;
        mesh.quad({left, floorHeight, z}, {right, floorHeight, z}, {right, 1, z}, {left, 1, z}, {0, shop},
                  {1, shop}, {1, 0}, {0, 0});
    }
    mesh.bone = BuildingPart::flank;
    // The sides spread only what lies above the shop, v from 0 to 0.727, over their whole height.
    const Vec2 lowLeft(0, shop), lowRight(1, shop), highRight(1, 0), highLeft(0, 0);
    mesh.quad({0.5F, 0, 0}, {0.5F, 0, -1}, {0.5F, 1, -1}, {0.5F, 1, 0}, lowLeft, lowRight, highRight,
              highLeft);
    mesh.quad({-0.5F, 0, -1}, {-0.5F, 0, 0}, {-0.5F, 1, 0}, {-0.5F, 1, -1}, lowLeft, lowRight, highRight,
              highLeft);
}

/// A unit wide, high and deep, its front to +z at z = 0.
MeshBuilder houseMesh() {
    MeshBuilder mesh;
    buildWalls(mesh);
    // The roof juts out over the walls. It rises 0.3 over a depth of 0.56, so at z = 0 it is at
    // 1.012, just clear of the wall's top at 1.
    constexpr float eaves = 0.535F, ridge = 1.28F;
    mesh.stuff = roof;
    mesh.quad({-eaves, 0.98F, 0.06F}, {eaves, 0.98F, 0.06F}, {eaves, ridge, -0.5F}, {-eaves, ridge, -0.5F});
    mesh.quad({eaves, 0.98F, -1.06F}, {-eaves, 0.98F, -1.06F}, {-eaves, ridge, -0.5F}, {eaves, ridge, -0.5F});
    gable(mesh, {0.5F, 1, 0}, {0.5F, 1, -1}, {0.5F, ridge, -0.5F});
    gable(mesh, {-0.5F, 1, -1}, {-0.5F, 1, 0}, {-0.5F, ridge, -0.5F});
    mesh.stuff = plain;  // a chimney
    mesh.box({0.22F, 1.05F, -0.45F}, {0.32F, 1.34F, -0.3F});
    return mesh;
}

/// The same with a flat roof behind a low wall: the houses of dry lands, and works.
MeshBuilder hallMesh() {
    MeshBuilder mesh;
    constexpr float rim = 0.04F, top = 1.06F;
    buildWalls(mesh);
    // Sets no `stuff` or `bone`, so the rim goes on with `front` and `flank` from `buildWalls`.
    mesh.box({-0.5F, 1, -rim}, {0.5F, top, 0});
    mesh.box({-0.5F, 1, -1}, {0.5F, top, rim - 1});
    mesh.box({-0.5F, 1, rim - 1}, {rim - 0.5F, top, -rim});
    mesh.box({0.5F - rim, 1, rim - 1}, {0.5F, top, -rim});
    mesh.stuff = roof;
    mesh.quad({-0.5F, 1, 0}, {0.5F, 1, 0}, {0.5F, 1, -1}, {-0.5F, 1, -1}, 0.9F);
    return mesh;
}

/// In metres, its front to +z.
MeshBuilder churchMesh() {
    MeshBuilder mesh;
    mesh.stuff = plain;
    // Tower and nave reach 3 m below zero, which hides their feet where the ground falls away.
    mesh.box({-2.4F, -3, -5}, {2.4F, 19, 0});
    mesh.box({-4.5F, -3, -21}, {4.5F, 8, -5});
    mesh.stuff = roof;  // dark openings: for the bells, and a window below
    for (const float y : {10.0F, 15.0F}) {
        // The window goes from 10 to 11.8 m and is 1 m wide, the bells' opening from 15 to 17.8
        // and is 1.8 wide. Both lie 4 cm off the tower, since in the same plane they would
        // flicker.
        const float wide = y > 12 ? 0.9F : 0.5F, top = y + (y > 12 ? 2.8F : 1.8F);
        constexpr float z = 0.04F, x = 2.44F, middle = -2.5F;
        mesh.quad({-wide, y, z}, {wide, y, z}, {wide, top, z}, {-wide, top, z}, 0.3F);
        mesh.quad({x, y, middle + wide}, {x, y, middle - wide}, {x, top, middle - wide},
                  {x, top, middle + wide}, 0.3F);
        mesh.quad({-x, y, middle - wide}, {-x, y, middle + wide}, {-x, top, middle + wide},
                  {-x, top, middle - wide}, 0.3F);
    }
    const std::array corners = {Vec3(-2.7F, 19, 0.3F), Vec3(2.7F, 19, 0.3F), Vec3(2.7F, 19, -5.3F),
                                Vec3(-2.7F, 19, -5.3F)};
    for (size_t corner = 0; corner < corners.size(); ++corner) {
        mesh.triangle(corners[corner], corners[(corner + 1) % corners.size()], {0, 29, -2.5F});
    }
    // Comes before `gable`, which switches to plain. The ridge at 13 is 0.2 above the gables'
    // tips, and the near end reaches 0.2 into the tower.
    mesh.quad({4.9F, 7.8F, -4.8F}, {4.9F, 7.8F, -21.3F}, {0, 13, -21.3F}, {0, 13, -4.8F});
    mesh.quad({-4.9F, 7.8F, -21.3F}, {-4.9F, 7.8F, -4.8F}, {0, 13, -4.8F}, {0, 13, -21.3F});
    gable(mesh, {-4.5F, 8, -5}, {4.5F, 8, -5}, {0, 12.8F, -5});
    gable(mesh, {4.5F, 8, -21}, {-4.5F, 8, -21}, {0, 12.8F, -21});
    return mesh;
}

/// A tower with a balcony and a dome beside it; as a church otherwise.
MeshBuilder minaretMesh() {
    MeshBuilder mesh;
    mesh.stuff = plain;
    mesh.rod({0, -3, -2}, {0, 17, -2}, 1.5F, 1.15F, 10);
    mesh.rod({0, 17, -2}, {0, 17.6F, -2}, 2.0F, 2.0F, 10);
    mesh.rod({0, 17.6F, -2}, {0, 22, -2}, 0.95F, 0.9F, 10);
    mesh.box({-6, -3, -19}, {6, 7.5F, -7});
    mesh.stuff = roof;
    mesh.quad({-2, 17.6F, 0}, {2, 17.6F, 0}, {2, 17.6F, -4}, {-2, 17.6F, -4});
    mesh.loft({{{0, 21.9F, -2}, 1.05F, 1.05F}, {{0, 23, -2}, 0.95F, 0.95F}, {{0, 24.6F, -2}, 0.08F, 0.08F}},
              10, 5);
    mesh.quad({-6, 7.5F, -7}, {6, 7.5F, -7}, {6, 7.5F, -19}, {-6, 7.5F, -19});
    // Its middle is just above the flat roof, so the lower half is hidden and the upper one rises
    // 5 m as the dome.
    mesh.ball({0, 7.6F, -13}, {4.6F, 5.0F, 4.6F}, 16, 10);
    return mesh;
}

/// 2.5 m of a low wall that keeps a mountain road from the valley; uv in metres.
MeshBuilder wallMesh() {
    MeshBuilder mesh;
    // A piece is 2.54 m long, so neighbours set 2.5 m apart overlap by 4 cm and leave no gap.
    constexpr float half = 1.27F, thick = 0.19F, top = 0.5F, foot = -1.6F;
    mesh.quad({-half, foot, thick}, {half, foot, thick}, {half, top, thick}, {-half, top, thick},
              {-half, foot}, {half, foot}, {half, top}, {-half, top});
    mesh.quad({half, foot, -thick}, {-half, foot, -thick}, {-half, top, -thick}, {half, top, -thick},
              {half, foot}, {-half, foot}, {-half, top}, {half, top});
    mesh.quad({-half, top, thick}, {half, top, thick}, {half, top, -thick}, {-half, top, -thick},
              {-half, 0.02F}, {half, 0.02F}, {half, 0.28F}, {-half, 0.28F});
    const Vec2 low(0, foot), lowEnd(0.3F, foot), highEnd(0.3F, top), high(0, top);
    mesh.quad({half, foot, thick}, {half, foot, -thick}, {half, top, -thick}, {half, top, thick}, low, lowEnd,
              highEnd, high);
    mesh.quad({-half, foot, -thick}, {-half, foot, thick}, {-half, top, thick}, {-half, top, -thick}, low,
              lowEnd, highEnd, high);
    return mesh;
}
