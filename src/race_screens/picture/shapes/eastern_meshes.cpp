#include "building_parts.h"
#include "scene_meshes.h"

#include <array>
#include <cmath>

namespace {

/// A roof on four sides, hollow like a tent and turned up at its corners; with its underside. Lengths in
/// metres.
struct HippedRoof {
    Vec3 middle;         // of the eaves
    Vec2 eaves, top;     // half of its width and depth
    float rise, corner;  // to its top; how much its corners are turned up
};

void raise(MeshBuilder& mesh, const HippedRoof& roof) {
    mesh.stuff = BuildingPart::roof;
    const auto edge = [&](int side, float along, Vec2 half, float y) {
        const float sign = side < 2 ? 1 : -1;  // on every other side, the eaves lead along x
        const Vec3 way =
            side % 2 == 0 ? Vec3(along * half.x(), y, half.y()) : Vec3(half.x(), y, -along * half.y());
        return roof.middle + way * Vec3(sign, 1, sign);
    };
    const auto turnedUp = [&](float along, float up) {
        return roof.corner * std::pow(std::abs(along), 3.0F) * (1 - up) * (1 - up);
    };
    for (int side = 0; side < 4; ++side) {
        mesh.grid(6, 3, [&](float u, float v) {
            const float along = 2 * u - 1;
            return edge(side, along, roof.eaves * (1 - v) + roof.top * v,
                        roof.rise * std::pow(v, 1.6F) + turnedUp(along, v));
        });
        mesh.open = [](float, float) { return 0.35F; };
        mesh.grid(6, 1, [&](float u, float v) {  // seen from below
            const float along = 1 - 2 * u;
            return edge(side, along, roof.eaves * (1 - 0.6F * v), turnedUp(along, v) - 0.05F);
        });
        mesh.open = {};
    }
}

void box(MeshBuilder& mesh, float stuff, Vec3 low, Vec3 high) {
    mesh.stuff = stuff;
    mesh.box(low, high);
}

}  // namespace

/// As `houseMesh`, under a roof that sweeps out over its walls.
MeshBuilder easternHouseMesh() {
    MeshBuilder mesh;
    buildWalls(mesh);
    constexpr float eaves = 0.965F, ridge = 1.3F, out = 0.14F, wide = 0.545F;
    mesh.stuff = BuildingPart::roof;
    for (const float side : {1.0F, -1.0F}) {  // towards the road, and behind
        mesh.grid(6, 3, [&](float u, float v) {
            const float up = v, along = 2 * u - 1;
            return Vec3(
                side * along * wide,
                eaves + (ridge - eaves) * std::pow(up, 1.45F) + 0.05F * std::pow(std::abs(along), 5.0F),
                -0.5F + side * (0.5F + out) * (1 - up));
        });
    }
    mesh.stuff = BuildingPart::plain;
    for (const float x : {0.5F, -0.5F}) {
        const Vec3 front(x, 1, 0), back(x, 1, -1), top(x, ridge - 0.03F, -0.5F);
        mesh.triangle(x > 0 ? front : back, x > 0 ? back : front, top);
    }
    box(mesh, BuildingPart::roof, {-wide, ridge - 0.02F, -0.53F}, {wide, ridge + 0.035F, -0.47F});
    return mesh;
}

/// A tower of five roofs, the hall behind it, and a red gate before both. In metres, its front to +z.
MeshBuilder pagodaMesh() {
    MeshBuilder mesh;
    constexpr int storeys = 5;
    constexpr float middle = -5, high = 4.1F;
    box(mesh, BuildingPart::plain, {-5, -3, middle - 5}, {5, 0.7F, middle + 5});
    float y = 0.7F;
    for (int storey = 0; storey < storeys; ++storey) {
        const float half = 3 - 0.32F * static_cast<float>(storey), out = half + 1.9F;
        box(mesh, BuildingPart::lacquer, {-half, y, middle - half}, {half, y + high - 1.1F, middle + half});
        y += high - 1.1F;
        const float top = storey + 1 < storeys ? half - 0.25F : 0.1F;
        raise(mesh, {{0, y, middle}, {out, out}, {top, top}, storey + 1 < storeys ? 1.35F : 2.6F, 0.5F});
        y += 1.1F;
    }
    mesh.stuff = BuildingPart::roof;
    mesh.rod({0, y, middle}, {0, y + 6, middle}, 0.16F, 0.05F, 6);

    constexpr float hall = -21;
    box(mesh, BuildingPart::plain, {-9, -3, hall - 6}, {9, 0.8F, hall + 6});
    box(mesh, BuildingPart::lacquer, {-7, 0.8F, hall - 4.5F}, {7, 5.4F, hall + 4.5F});
    raise(mesh, {{0, 5.2F, hall}, {9.2F, 6.6F}, {5.5F, 0.15F}, 4.6F, 0.7F});

    constexpr float gate = 8;
    mesh.stuff = BuildingPart::lacquer;
    for (const float x : {-2.6F, 2.6F}) mesh.rod({x * 1.06F, -2, gate}, {x, 5.2F, gate}, 0.26F, 0.22F, 8);
    mesh.box({-3.3F, 4.0F, gate - 0.14F}, {3.3F, 4.4F, gate + 0.14F}, true);
    mesh.box({-4.0F, 5.1F, gate - 0.24F}, {4.0F, 5.6F, gate + 0.24F}, true);
    return mesh;
}
