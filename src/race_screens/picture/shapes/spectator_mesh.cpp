#include "scene_meshes.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// As shaders/person.vert knows them
enum Stuff { shirt, skin, trousers, hair, shoes };
enum Bone { body, leftArm, rightArm, head };

using Ends = MeshBuilder::Ends;

}  // namespace

MeshBuilder spectatorMesh(int coarseness) {
    MeshBuilder mesh;
    const auto corners = [coarseness](int fine, int middle, int least) {
        return coarseness == 0 ? fine : std::max(least, middle + 1 - coarseness);
    };
    const auto around = [corners](int fine, int middle) { return corners(fine, middle, 3); };
    const auto along = [corners](int fine, int middle) { return corners(fine, middle, 1); };
    const Ends ends = coarseness > 0 ? Ends::open : Ends::round;  // few rings leave no room for round ones
    const auto begin = [&](Bone bone, Stuff stuff, float below, float above) {
        mesh.bone = static_cast<float>(bone);
        mesh.stuff = static_cast<float>(stuff);
        mesh.open = [=](float, float v) { return mix(below, above, v); };
    };
    for (const float out : {-1.0F, 1.0F}) {
        begin(body, trousers, 0.5F, 0.85F);
        mesh.loft({{{out * 0.10F, 0.04F, 0}, 0.05F, 0.06F},
                   {{out * 0.095F, 0.45F, 0}, 0.06F, 0.065F},
                   {{out * 0.085F, 0.88F, 0}, 0.085F, 0.10F}},
                  around(8, 5), along(4, 2), Ends::open);
        if (coarseness > 0) continue;
        begin(body, shoes, 0.5F, 0.6F);
        mesh.loft(
            {{{out * 0.10F, 0.04F, 0.06F}, 0.05F, 0.05F}, {{out * 0.11F, 0.035F, -0.14F}, 0.045F, 0.035F}}, 6,
            3);
    }
    begin(body, shirt, 0.7F, 1);
    mesh.loft({{{0, 0.84F, 0}, 0.155F, 0.11F},
               {{0, 1.0F, 0}, 0.15F, 0.11F},
               {{0, 1.25F, 0}, 0.185F, 0.115F},
               {{0, 1.39F, 0}, 0.178F, 0.098F},
               {{0, 1.47F, 0}, 0.06F, 0.055F}},
              around(12, 7), along(8, 5), Ends::open);
    for (const float out : {-1.0F, 1.0F}) {  // hanging down; the shader lifts them
        const Bone bone = out < 0 ? leftArm : rightArm;
        const Vec3 shoulder(out * 0.185F, 1.385F, 0);
        begin(bone, shirt, 1, 0.9F);
        mesh.loft({{shoulder, 0.055F, 0.06F}, {shoulder + Vec3(out * 0.03F, -0.24F, 0), 0.045F, 0.05F}},
                  around(7, 4), along(3, 1), ends);
        begin(bone, skin, 1, 0.95F);
        mesh.loft({{shoulder + Vec3(out * 0.028F, -0.2F, 0), 0.036F, 0.038F},
                   {shoulder + Vec3(out * 0.035F, -0.42F, -0.02F), 0.03F, 0.032F},
                   {shoulder + Vec3(out * 0.035F, -0.58F, -0.05F), 0.036F, 0.03F}},
                  around(6, 4), along(4, 2), ends);
    }
    begin(head, skin, 0.8F, 1);
    mesh.loft({{{0, 1.42F, 0}, 0.05F, 0.05F}, {{0, 1.50F, 0}, 0.052F, 0.055F}}, around(7, 4), 1);
    mesh.ball({0, 1.605F, -0.005F}, {0.078F, 0.112F, 0.092F}, around(9, 5), along(7, 4));
    begin(head, hair, 1, 0.85F);
    mesh.grid(around(9, 5), along(4, 2), [](float u, float v) {
        const float a = u * 2 * pi, b = v * pi * 0.52F, out = std::sin(b);
        return Vec3(0.09F * out * std::cos(a), 1.625F + 0.108F * std::cos(b) - 0.03F * std::sin(a) * out,
                    0.012F + 0.105F * out * std::sin(a));
    });
    return mesh;
}

/// Bone 0 is the pole, 1 the cloth.
MeshBuilder flagMesh() {
    MeshBuilder mesh;
    mesh.rod({0, 0, 0}, {0, 2.3F, 0}, 0.014F, 0.011F, 5);
    mesh.bone = 1;
    const auto cloth = [](float u, float v) { return Vec3(u * 1.15F, 2.28F - v * 0.76F, 0); };
    mesh.grid(12, 4, cloth);
    mesh.grid(
        12, 4, [=](float u, float v) { return cloth(1 - u, v); },
        [](float u, float v) { return Vec2(1 - u, v); });
    return mesh;
}
