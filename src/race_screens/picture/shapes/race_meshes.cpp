#include "scene_meshes.h"

#include <cmath>

// Stuff 0 shows a picture in all of these, but for pennants: there it is their colour.

/// 2.5 m of fence with a sponsor's cloth, seen from +z.
MeshBuilder barrierMesh() {
    MeshBuilder mesh;
    constexpr float half = 1.22F, low = 0.1F, high = 0.98F;
    mesh.quad({-half, low, 0.03F}, {half, low, 0.03F}, {half, high, 0}, {-half, high, 0});
    mesh.stuff = 1;
    mesh.quad({half, low, 0.02F}, {-half, low, 0.02F}, {-half, high, -0.01F}, {half, high, -0.01F});
    mesh.rod({-1.25F, 1.02F, 0}, {1.25F, 1.02F, 0}, 0.022F, 0.022F, 5, {0, 1, 0});
    for (const float x : {-1.23F, 1.23F}) {
        mesh.rod({x, 0, 0}, {x, 1.02F, 0}, 0.02F, 0.02F, 5);
        mesh.box({x - 0.02F, 0, -0.3F}, {x + 0.02F, 0.04F, 0.3F});
    }
    return mesh;
}

/// Spans 11 m of road. Its picture holds the beam above and the columns below.
MeshBuilder archMesh() {
    MeshBuilder mesh;
    constexpr float half = 6.0F, column = 0.55F, beamFoot = 5.2F, beamTop = 6.6F, thick = 0.45F;
    const auto face = [&](float side, float x0, float y0, float x1, float y1, Vec2 from, Vec2 to) {
        const float z = side * thick;
        const float left = side > 0 ? x0 : x1, right = side > 0 ? x1 : x0;
        mesh.quad({left, y0, z}, {right, y0, z}, {right, y1, z}, {left, y1, z}, {from.x(), to.y()}, to,
                  {to.x(), from.y()}, from);
    };
    for (const float side : {1.0F, -1.0F}) {
        face(side, -half - column, beamFoot, half + column, beamTop, {0, 0}, {1, 122 / 1024.0F});
        face(side, -half - column, 0, -half + column, beamFoot, {0, 0.5F}, {108 / 1024.0F, 1});
        face(side, half - column, 0, half + column, beamFoot, {128 / 1024.0F, 0.5F}, {236 / 1024.0F, 1});
    }
    const Vec2 ground(0.8F, 0.75F);
    const auto edge = [&](Vec3 a, Vec3 b, Vec3 c, Vec3 d, float light) {
        mesh.quad(a, b, c, d, ground, ground, ground, ground, light);
    };
    for (const float middle : {-half, half}) {
        const float left = middle - column, right = middle + column;
        const float leftTop = middle < 0 ? beamTop : beamFoot, rightTop = middle < 0 ? beamFoot : beamTop;
        edge({right, 0, thick}, {right, 0, -thick}, {right, rightTop, -thick}, {right, rightTop, thick},
             0.9F);
        edge({left, 0, -thick}, {left, 0, thick}, {left, leftTop, thick}, {left, leftTop, -thick}, 0.9F);
    }
    edge({-half + column, beamFoot, -thick}, {half - column, beamFoot, -thick},
         {half - column, beamFoot, thick}, {-half + column, beamFoot, thick}, 0.5F);
    edge({-half - column, beamTop, thick}, {half + column, beamTop, thick}, {half + column, beamTop, -thick},
         {-half - column, beamTop, -thick}, 1);
    return mesh;
}

/// A board at the roadside that tells how far it is, seen from +z; its picture is that of an arch's beam.
MeshBuilder signMesh() {
    MeshBuilder mesh;
    constexpr float half = 1.5F, low = 1.5F, high = 2.7F;
    const Vec2 from(0.2F, 0), to(0.8F, 122 / 1024.0F), ground(0.8F, 0.75F);
    mesh.quad({-half, low, 0.05F}, {half, low, 0.05F}, {half, high, 0.05F}, {-half, high, 0.05F},
              {from.x(), to.y()}, to, {to.x(), from.y()}, from);
    mesh.quad({half, low, -0.05F}, {-half, low, -0.05F}, {-half, high, -0.05F}, {half, high, -0.05F}, ground,
              ground, ground, ground);
    mesh.stuff = 1;
    for (const float x : {-1.2F, 1.2F}) mesh.rod({x, -0.6F, 0}, {x, high, 0}, 0.05F, 0.05F, 6);
    return mesh;
}

/// A board of 7 × 1.75 m with a sponsor's cloth, seen from +z.
MeshBuilder billboardMesh() {
    MeshBuilder mesh;
    constexpr float half = 3.5F, low = 1.3F, high = 3.05F, rim = 0.09F, thick = 0.05F;
    mesh.quad({-half, low, thick}, {half, low, thick}, {half, high, thick}, {-half, high, thick});
    mesh.stuff = 1;
    // Nothing lies close behind the painting: from afar, it would show through.
    const auto board = [&](float left, float bottom, float right, float top) {
        mesh.box({left, bottom, -thick}, {right, top, thick}, true);
    };
    board(-half - rim, low - rim, half + rim, low);
    board(-half - rim, high, half + rim, high + rim);
    board(-half - rim, low, -half, high);
    board(half, low, half + rim, high);
    mesh.quad({half, low, -thick}, {-half, low, -thick}, {-half, high, -thick}, {half, high, -thick});
    for (const float x : {-2.4F, 2.4F}) mesh.rod({x, -0.8F, 0}, {x, low - rim, 0}, 0.08F, 0.08F, 6);
    return mesh;
}

/// Pennants on a string across 13 m, in four colours; 4 is the string.
MeshBuilder buntingMesh() {
    MeshBuilder mesh;
    constexpr int pennants = 26;
    const auto string = [](float part) {
        part /= pennants;
        return Vec3((part - 0.5F) * 13, -4.4F * part * (1 - part), 0);
    };
    for (int pennant = 0; pennant < pennants; ++pennant) {
        const auto place = static_cast<float>(pennant);
        const Vec3 a = string(place + 0.1F), b = string(place + 0.9F),
                   tip = (a + b) / 2 - Vec3(0, 0.5F, -0.05F);
        mesh.stuff = static_cast<float>(pennant % 4);
        const auto first = static_cast<quint32>(mesh.vertices.size());
        for (const Vec3 corner : {a, b, tip}) mesh.put(corner, {0, 0.3F, 0.95F}, {});
        for (const quint32 corner : {0, 1, 2, 0, 2, 1}) mesh.indices.push_back(first + corner);
        mesh.stuff = 4;
        const Vec3 from = string(place), to = string(place + 1), thick(0, 0.012F, 0);
        mesh.quad(from - thick, to - thick, to + thick, from + thick);
        mesh.quad(to - thick, from - thick, from + thick, to + thick);
    }
    return mesh;
}
