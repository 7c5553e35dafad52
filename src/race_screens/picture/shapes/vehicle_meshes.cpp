#include "scene_meshes.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// As shaders/vehicle.vert knows them: paint is the vehicle's own colour
enum Stuff { paint, skin, black, redLamp, metal, white, vest };

using Ring = MeshBuilder::Ring;

void use(MeshBuilder& mesh, Stuff stuff) { mesh.stuff = static_cast<float>(stuff); }

/// One who sits on the motorbike: its driver, or the one with the camera behind him.
void motorbikeRider(MeshBuilder& mesh, bool filming) {
    const Stuff jacket = filming ? vest : black;
    const float z = filming ? 0.5F : 0, y = filming ? 0.06F : 0;
    const auto at = [=](float x, float up, float back) { return Vec3(x, up + y, back + z); };
    for (const float out : {-1.0F, 1.0F}) {
        use(mesh, black);
        mesh.loft({Ring{at(out * 0.12F, 0.95F, 0.1F), 0.09F, 0.1F},
                   Ring{at(out * 0.26F, 0.86F, -0.25F), 0.08F, 0.08F},
                   Ring{at(out * 0.27F, 0.5F, -0.1F), 0.055F, 0.06F},
                   Ring{at(out * 0.27F, 0.38F, -0.2F), 0.05F, 0.05F}},
                  8, 8);
        use(mesh, jacket);
        const Vec3 shoulder = at(out * 0.2F, 1.42F, 0.02F);
        const Vec3 hand = filming ? Vec3(out * 0.1F, 1.5F, z - 0.38F) : Vec3(out * 0.34F, 1.12F, -0.46F);
        mesh.loft({Ring{shoulder, 0.065F, 0.065F},
                   Ring{(shoulder + hand) / 2 + Vec3(out * 0.06F, -0.12F, 0), 0.055F, 0.055F},
                   Ring{hand, 0.045F, 0.045F}},
                  8, 6);
    }
    use(mesh, jacket);
    mesh.loft({Ring{at(0, 0.92F, 0.12F), 0.17F, 0.13F}, Ring{at(0, 1.2F, 0.08F), 0.18F, 0.13F},
               Ring{at(0, 1.45F, 0), 0.2F, 0.11F}, Ring{at(0, 1.54F, -0.02F), 0.08F, 0.07F}},
              12, 8);
    use(mesh, white);
    mesh.ball(at(0, 1.7F, -0.04F), {0.135F, 0.15F, 0.16F}, 14, 9);
    use(mesh, black);
    mesh.loft({Ring{at(-0.1F, 1.69F, -0.13F), 0.03F, 0.045F}, Ring{at(0, 1.69F, -0.19F), 0.02F, 0.05F},
               Ring{at(0.1F, 1.69F, -0.13F), 0.03F, 0.045F}},
              6, 5, MeshBuilder::Ends::round, {}, {0, 0, 1});
}

}  // namespace

MeshBuilder motorbikeMesh() {
    MeshBuilder mesh;
    mesh.open = [](float, float) { return 0.9F; };
    for (const float z : {0.78F, -0.74F}) {
        const Vec3 hub(0, 0.32F, z);
        use(mesh, black);
        mesh.grid(22, 8, [=](float u, float v) {
            const float a = u * 2 * pi, b = v * 2 * pi, radius = 0.25F + 0.075F * std::cos(b);
            return hub + Vec3(0.075F * std::sin(b), radius * std::cos(a), radius * std::sin(a));
        });
        use(mesh, metal);
        mesh.rod(hub - Vec3(0.07F, 0, 0), hub + Vec3(0.07F, 0, 0), 0.2F, 0.2F, 14, {0, 1, 0});
    }
    use(mesh, paint);
    mesh.loft({{{0, 0.75F, 1.05F}, 0.12F, 0.08F},
               {{0, 0.72F, 0.6F}, 0.17F, 0.16F},
               {{0, 0.7F, 0}, 0.2F, 0.24F},
               {{0, 0.82F, -0.4F}, 0.2F, 0.2F},
               {{0, 0.95F, -0.75F}, 0.12F, 0.14F}},
              14, 12);
    for (const float x : {-0.33F, 0.33F}) {
        mesh.loft({{{x, 0.62F, 1.0F}, 0.12F, 0.17F}, {{x, 0.62F, 0.45F}, 0.13F, 0.18F}}, 10, 6);
    }
    use(mesh, black);
    mesh.loft({{{0, 0.9F, 0.85F}, 0.15F, 0.06F},
               {{0, 0.93F, 0.3F}, 0.17F, 0.07F},
               {{0, 0.9F, -0.1F}, 0.13F, 0.07F}},
              10, 5);
    mesh.rod({-0.4F, 1.1F, -0.5F}, {0.4F, 1.1F, -0.5F}, 0.02F, 0.02F, 6, {0, 1, 0});
    mesh.rod({0, 0.4F, -0.72F}, {0, 1.1F, -0.5F}, 0.05F, 0.05F, 6);
    use(mesh, redLamp);
    mesh.quad({-0.1F, 0.74F, 1.13F}, {0.1F, 0.74F, 1.13F}, {0.1F, 0.82F, 1.12F}, {-0.1F, 0.82F, 1.12F});
    motorbikeRider(mesh, false);
    motorbikeRider(mesh, true);
    use(mesh, black);
    mesh.box({-0.1F, 1.6F, 0.02F}, {0.12F, 1.78F, 0.3F}, true);
    return mesh;
}

MeshBuilder camperMesh() {
    MeshBuilder mesh;
    const auto sheet = [&](Stuff stuff, Vec3 a, Vec3 b, Vec3 c, Vec3 d, float light = 1) {
        use(mesh, stuff);
        mesh.quad(a, b, c, d, light);
    };
    constexpr float half = 1.08F;
    // The outline from the side, as back and up, over the roof to the nose
    const std::vector<Vec2> line{{2.9F, 0.42F},   {2.95F, 1.2F},  {2.95F, 2.65F}, {2.75F, 2.88F},
                                 {-1.2F, 2.92F},  {-2.1F, 2.75F}, {-2.3F, 2.2F},  {-1.95F, 1.95F},
                                 {-2.55F, 1.25F}, {-3.05F, 1.1F}, {-3.12F, 0.42F}};
    constexpr size_t alcove = 6, windscreen = 7;
    for (size_t k = 0; k + 1 < line.size(); ++k) {
        const Vec2 a = line[k], b = line[k + 1];
        sheet(k == windscreen ? black : white, {-half, a.y(), a.x()}, {half, a.y(), a.x()},
              {half, b.y(), b.x()}, {-half, b.y(), b.x()}, k == alcove ? 0.5F : 1);
    }
    for (const float out : {-1.0F, 1.0F}) {
        use(mesh, white);
        const Vec3 middle(out * half, 1.4F, 0);
        for (size_t k = 0; k < line.size(); ++k) {
            const Vec2 a = line[k], b = line[(k + 1) % line.size()];
            const Vec3 from(out * half, a.y(), a.x()), to(out * half, b.y(), b.x());
            if (out < 0)
                mesh.triangle(middle, to, from, a.y() < 1 ? 0.75F : 1);
            else
                mesh.triangle(middle, from, to, a.y() < 1 ? 0.75F : 1);
        }
        const auto plate = [&](Stuff stuff, float back, float low, float ahead, float high) {
            const float x = out * (half + 0.012F), z0 = out > 0 ? back : ahead, z1 = out > 0 ? ahead : back;
            sheet(stuff, {x, low, z0}, {x, low, z1}, {x, high, z1}, {x, high, z0});
        };
        plate(paint, 2.9F, 1.02F, -2.9F, 1.14F);
        plate(paint, 2.9F, 0.84F, -3.0F, 0.94F);
        plate(black, 2.3F, 1.6F, 1.0F, 2.2F);
        plate(black, 0.2F, 1.6F, -0.7F, 2.2F);
        plate(black, -1.25F, 1.3F, -2.1F, 1.85F);
        constexpr float inside = 0.8F, outside = 1.16F, wheel = 0.36F;
        for (const float z : {1.7F, -2.1F}) {
            const auto disc = [&](Stuff stuff, float x, float radius, float facing) {
                use(mesh, stuff);
                mesh.grid(14, 1, [=](float u, float v) {
                    const float a = u * 2 * pi * facing, from = radius * (1 - v);
                    return Vec3(x, wheel + from * std::cos(a), z + from * std::sin(a));
                });
            };
            use(mesh, black);
            mesh.rod({out * inside, wheel, z}, {out * outside, wheel, z}, wheel, wheel, 14, {0, 1, 0});
            disc(black, out * inside, wheel, -out);
            disc(black, out * outside, wheel, out);
            disc(metal, out * (outside + 0.02F), 0.2F, out);
        }
        const float left = std::min(out * 1.0F, out * 0.8F);
        sheet(redLamp, {left, 0.9F, 2.965F}, {left + 0.2F, 0.9F, 2.965F}, {left + 0.2F, 1.25F, 2.965F},
              {left, 1.25F, 2.965F});
    }
    sheet(black, {-0.55F, 1.65F, 2.965F}, {0.55F, 1.65F, 2.965F}, {0.55F, 2.25F, 2.965F},
          {-0.55F, 2.25F, 2.965F});
    return mesh;
}

/// Shows the way in the snow, 2.4 m high.
MeshBuilder poleMesh() {
    MeshBuilder mesh;
    constexpr std::array bands = {white, white, redLamp, white, redLamp};
    constexpr float band = 0.52F, thick = 0.045F;
    for (size_t k = 0; k < bands.size(); ++k) {
        use(mesh, bands[k]);
        const float foot = band * static_cast<float>(k);
        mesh.rod({0, foot, 0}, {0, foot + band, 0}, thick, thick, 5);
    }
    return mesh;
}

/// A pavilion of 3 × 3 m in its own colour.
MeshBuilder tentMesh() {
    MeshBuilder mesh;
    constexpr float half = 1.55F, eaves = 2.05F;
    const std::array corners = {Vec3(-half, eaves, half), Vec3(half, eaves, half), Vec3(half, eaves, -half),
                                Vec3(-half, eaves, -half)};
    for (size_t corner = 0; corner < corners.size(); ++corner) {
        const Vec3 a = corners[corner], b = corners[(corner + 1) % corners.size()], hem(0, 0.28F, 0);
        use(mesh, paint);
        mesh.triangle(a, b, {0, 3, 0}, 0.95F);
        mesh.quad(a - hem, b - hem, b, a, 0.85F);
        use(mesh, metal);
        mesh.rod({a.x(), 0, a.z()}, a, 0.03F, 0.03F, 4);
    }
    return mesh;
}
