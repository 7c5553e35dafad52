/*
 * Measures the built meshes of spectators and riders instead of looking at a drawn picture.
 * Spectators' sleeves and arms have to keep enough surface when the mesh gets coarser, and a
 * rider's vertices have to sit at heights that fit the bone they move with.
 */
#include "scene_meshes.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

/// Of all triangles of one stuff on one bone, in m².
float surface(const MeshBuilder& mesh, int bone, int stuff) {
    const auto at = [&mesh](quint32 index) {
        const MeshVertex& vertex = mesh.vertices[index];
        return Vec3(vertex.place[0], vertex.place[1], vertex.place[2]);
    };
    float sum = 0;
    for (size_t k = 0; k < mesh.indices.size(); k += 3) {
        // Three indices make a triangle, and its first vertex speaks for the bone and stuff of all
        // three.
        const MeshVertex& first = mesh.vertices[mesh.indices[k]];
        if (std::lround(first.bone) != bone || static_cast<int>(first.stuff) != stuff) continue;
        const Vec3 a = at(mesh.indices[k]), b = at(mesh.indices[k + 1]), c = at(mesh.indices[k + 2]);
        // The cross product has the area of the parallelogram, so half of it is the triangle:
        // sides of 1 m and 2 m at a right angle give 1 m².
        sum += Vec3::crossProduct(b - a, c - a).length() / 2;
    }
    return sum;
}

TEST(SpectatorMesh, KeepsSleevesAndArmsFromFarAway) {
    enum { leftArm = 1, rightArm = 2 };
    enum { shirt = 0, skin = 1 };
    for (const int arm : {leftArm, rightArm}) {
        for (const int stuff : {shirt, skin}) {
            const float fine = surface(spectatorMesh(0), arm, stuff);
            for (const int coarseness : {1, 2, 3})
                EXPECT_GT(surface(spectatorMesh(coarseness), arm, stuff), fine * 0.55F)
                    << "coarseness " << coarseness << ", stuff " << stuff;
        }
    }
}

TEST(RiderMesh, WheelsTurnAndOnlyArmsAreRaised) {
    constexpr int rearWheel = 1, frontWheel = 2, arms = 11;
    const MeshBuilder rider = riderMesh(0, {});
    std::map<int, std::pair<float, float>> heights;  // by bone: the lowest and the highest place, in m
    for (const MeshVertex& vertex : rider.vertices) {
        const float height = vertex.place[1];
        // The first vertex of a bone sets both ends to its own height; later ones find that pair
        // and widen it.
        auto& [low, high] =
            heights.try_emplace(static_cast<int>(std::lround(vertex.bone)), height, height).first->second;
        low = std::min(low, height);
        high = std::max(high, height);
    }
    EXPECT_GT(heights[arms].first, 0.85F);
    // Wheels stand on the ground and are about 0.67 m high. A bone without vertices would read as
    // 0 and 0 here, and fail at the second check.
    for (const int wheel : {rearWheel, frontWheel}) {
        EXPECT_NEAR(heights[wheel].first, 0, 0.02F);
        EXPECT_NEAR(heights[wheel].second, 0.67F, 0.03F);
    }
}

}  // namespace
