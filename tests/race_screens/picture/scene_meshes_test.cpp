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
        const MeshVertex& first = mesh.vertices[mesh.indices[k]];
        if (std::lround(first.bone) != bone || static_cast<int>(first.stuff) != stuff) continue;
        const Vec3 a = at(mesh.indices[k]), b = at(mesh.indices[k + 1]), c = at(mesh.indices[k + 2]);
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

}  // namespace
