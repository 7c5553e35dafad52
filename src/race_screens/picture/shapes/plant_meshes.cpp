#include "scene_meshes.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// As shaders/tree.vert and leaf.vert know them
enum Stuff { leaves, bark, spray };

/// A corner of the golden angle, which spreads things evenly around a stem.
constexpr float golden = 2.4F;

void trunk(MeshBuilder& mesh) {
    mesh.stuff = bark;
    mesh.open = [](float, float) { return 0.6F; };
}

/// A twig's leaves on a square that stands out of a clump, seen from both sides.
void growSpray(MeshBuilder& mesh, Vec3 clump, Vec3 way, float size, int number) {
    const auto drawn = [number](int row) { return 2 * chanceAt(number, row) - 1; };
    const Vec3 out = (way * 0.8F + Vec3(drawn(40), drawn(41), drawn(42))).normalized();
    const Vec3 side = Vec3::crossProduct(out, {drawn(43), 0.3F, drawn(44)}).normalized();
    const float half = 0.45F + 0.22F * chanceAt(number, 45);
    const Vec3 middle = clump + out * Vec3(size, 0.86F * size, size) * 0.92F, a = side * half, b = out * half;
    mesh.stuff = spray;
    mesh.bone = static_cast<float>(number);
    const Vec2 low(-1, -1), right(1, -1), high(1, 1), left(-1, 1);
    mesh.quad(middle - a - b, middle + a - b, middle + a + b, middle - a + b, low, right, high, left);
    mesh.quad(middle + a - b, middle - a - b, middle - a + b, middle + a + b, right, low, left, high);
    mesh.bone = 0;
}

/// Lit like one crown, darker inside and below.
void lightAsOne(MeshBuilder& mesh, size_t first, Vec3 middle) {
    for (size_t k = first; k < mesh.vertices.size(); ++k) {
        MeshVertex& vertex = mesh.vertices[k];
        const Vec3 from = Vec3(vertex.place[0], vertex.place[1], vertex.place[2]) - middle;
        const bool isSpray = static_cast<int>(vertex.stuff) == spray;
        const Vec3 own = isSpray ? Vec3() : Vec3(vertex.normal[0], vertex.normal[1], vertex.normal[2]);
        const Vec3 normal = (own + from.normalized() * 0.9F).normalized();
        for (int i = 0; i < 3; ++i) vertex.normal[i] = normal[i];
        const auto kind = static_cast<float>(isSpray ? spray : leaves);
        const float light =
            (vertex.stuff - kind) * within01(0.25F + 0.30F * from.length()) * (0.78F + 0.11F * from.y());
        vertex.stuff = kind + std::clamp(light, 0.0F, 0.98F);
    }
}

}  // namespace

/// Skirts of hanging branches; the bone says how far it bends in the wind.
MeshBuilder spruceMesh(int coarseness) {
    MeshBuilder mesh;
    trunk(mesh);
    if (coarseness < 2) mesh.rod({0, -0.6F, 0}, {0, 2.2F, 0}, 0.2F, 0.14F, 6);
    mesh.stuff = leaves;
    const int skirts = std::array{14, 9, 5, 2}[coarseness], around = std::array{26, 16, 10, 6}[coarseness];
    for (int skirt = 0; skirt < skirts; ++skirt) {
        const auto step = static_cast<float>(skirt), steps = static_cast<float>(skirts);
        const float part = step / steps;
        const float low = 0.9F + 9.1F * part, high = 0.9F + 9.1F * std::min(1.0F, (step + 1.6F) / steps);
        const float wide = (1.95F * std::pow(1 - part, 0.9F) + 0.14F) * (0.86F + 0.3F * chanceAt(skirt, 77));
        const auto first = static_cast<quint32>(mesh.vertices.size());
        enum Ring { hem, middle, top };
        for (const Ring ring : {hem, middle, top}) {
            for (int corner = 0; corner <= around; ++corner) {
                const float angle =
                    step * 1.7F + 2 * pi * static_cast<float>(corner) / static_cast<float>(around);
                const bool tip = corner % 2 == 0;
                const float own = 0.78F + 0.4F * chanceAt(corner % around + 50 * skirt, 3);
                const float radius = ring == hem      ? wide * (tip ? own * 1.08F : 0.58F)
                                     : ring == middle ? wide * 0.5F * (tip ? 1.08F : 0.9F)
                                                      : wide * 0.05F;
                const float y = ring == hem      ? low - (tip ? 0.28F : -0.12F) * (0.5F + wide * 0.3F)
                                : ring == middle ? mix(low, high, 0.42F)
                                                 : high;
                const float light = ring == hem      ? (tip ? 0.75F + 0.25F * own : 0.34F)
                                    : ring == middle ? (tip ? 0.55F : 0.38F)
                                                     : 0.25F;
                const Vec3 out(std::cos(angle), 0, std::sin(angle));
                const Vec3 normal = out * (tip ? 1 : 0.75F) + Vec3(0, ring == hem ? 0.35F : 0.7F, 0);
                mesh.bone = y / 10;
                mesh.put(out * radius + Vec3(0, y, 0), normal.normalized(),
                         {static_cast<float>(corner) / static_cast<float>(around), part},
                         light * (0.72F + 0.28F * part));
            }
        }
        const auto row = static_cast<quint32>(around) + 1;
        for (quint32 ring = 0; ring < 2; ++ring) {
            for (quint32 corner = 0; corner + 1 < row; ++corner) {
                const quint32 a = first + ring * row + corner, b = a + row;
                for (const quint32 index : {a, b, b + 1, a, b + 1, a + 1}) mesh.indices.push_back(index);
            }
        }
    }
    return mesh;
}

MeshBuilder broadleafMesh(int coarseness) {
    MeshBuilder mesh;
    trunk(mesh);
    mesh.loft({{{0, -0.5F, 0}, 0.3F, 0.3F},
               {{0.01F, 0.3F, 0}, 0.19F, 0.19F},
               {{0.05F, 1.5F, 0}, 0.15F, 0.15F},
               {{0, 3.2F, 0}, 0.1F, 0.1F}},
              coarseness < 2 ? 7 : 4, coarseness < 2 ? 4 : 1, MeshBuilder::Ends::open);
    for (int branch = 0; branch < 4 && coarseness < 2; ++branch) {
        const float turn = static_cast<float>(branch) * golden,
                    high = 1.45F + 0.22F * static_cast<float>(branch);
        mesh.rod({0.04F, high, 0}, {0.95F * std::cos(turn), high + 1.2F, 0.95F * std::sin(turn)}, 0.075F,
                 0.03F, 4);
    }
    mesh.stuff = leaves;
    mesh.open = [](float, float v) { return 1 - 0.5F * v; };
    const Vec3 middle(0, 4.2F, 0);
    const int clumps = std::array{15, 15, 7, 3}[coarseness];  // alike up close, so that nothing pops
    const std::array around = {8, 6, 6, 5}, down = {6, 4, 4, 3}, sprays = {5, 3, 0, 0};
    const std::array larger = {1.0F, 1.0F, 1.3F, 1.6F};
    constexpr float leavesPerMetre = 0.62F;  // of their painting
    for (int clump = 0; clump < clumps; ++clump) {
        const float up = 1 - 2 * (static_cast<float>(clump) + 0.5F) / static_cast<float>(clumps);
        const float turn = static_cast<float>(clump) * golden, out = std::sqrt(1 - up * up);
        const Vec3 way(out * std::cos(turn), up, out * std::sin(turn));
        const Vec3 place = middle + way * Vec3(1.35F, 1.45F, 1.35F) * (0.88F + 0.24F * chanceAt(clump, 8));
        const float size = (0.86F + 0.36F * chanceAt(clump, 9)) * larger[coarseness];
        const size_t first = mesh.vertices.size();
        mesh.stuff = leaves;
        mesh.ball(place, Vec3(size, 0.86F * size, size), around[coarseness], down[coarseness]);
        // The painting is wrapped around the clump from the side that looks out of the crown.
        const Vec3 right = Vec3::crossProduct({0, 1, 0}, way).normalized(),
                   high = Vec3::crossProduct(way, right);
        for (size_t k = first; k < mesh.vertices.size(); ++k) {
            MeshVertex& vertex = mesh.vertices[k];
            const Vec3 from = (Vec3(vertex.place[0], vertex.place[1], vertex.place[2]) - place).normalized();
            const float angle = std::acos(std::clamp(Vec3::dotProduct(from, way), -0.8F, 0.999F));
            const float metre = leavesPerMetre * size * angle / std::sin(angle);
            vertex.uv[0] = Vec3::dotProduct(from, right) * metre + 0.37F * static_cast<float>(clump);
            vertex.uv[1] = Vec3::dotProduct(from, high) * metre;
        }
        for (int spray = 0; spray < sprays[coarseness]; ++spray)
            growSpray(mesh, place, way, size, clump * 8 + spray);
        lightAsOne(mesh, first, middle);
    }
    return mesh;
}

/// Fronds that arch out of a bent stem.
MeshBuilder palmMesh(int coarseness) {
    MeshBuilder mesh;
    trunk(mesh);
    const Vec3 top(0.35F, 5.6F, 0);
    mesh.loft({{{0, -0.5F, 0}, 0.24F, 0.24F},
               {{0.02F, 1.6F, 0}, 0.16F, 0.16F},
               {{0.14F, 3.6F, 0}, 0.14F, 0.14F},
               {top, 0.16F, 0.16F}},
              std::array{8, 6, 4, 3}[coarseness], std::array{6, 4, 2, 1}[coarseness],
              MeshBuilder::Ends::open);
    mesh.stuff = leaves;
    const int fronds = std::array{19, 17, 12, 8}[coarseness], pieces = std::array{12, 10, 4, 2}[coarseness];
    for (int frond = 0; frond < fronds; ++frond) {
        const float turn = static_cast<float>(frond) * golden, rise = chanceAt(frond, 12);
        const float length = 2.3F + 0.6F * chanceAt(frond, 13);
        const Vec3 out(std::cos(turn), 0, std::sin(turn)), side(-out.z(), 0, out.x());
        const auto rib = [&](float part) {
            const float up = (0.3F + 1.7F * rise) * part - (1.3F + 1.3F * rise) * part * part;
            return top + out * (length * part * (1 - 0.25F * part)) + Vec3(0, up, 0);
        };
        for (const float half : {-1.0F, 1.0F}) {  // feathers hang from both sides of the rib
            const size_t firstVertex = mesh.vertices.size(), firstIndex = mesh.indices.size();
            mesh.open = [=](float u, float v) {
                return (0.5F + 0.5F * v) * (1 - 0.3F * u) * (0.65F + 0.35F * rise);
            };
            mesh.grid(1, pieces, [=](float u, float v) {
                const bool isGap =
                    pieces > 4 && static_cast<int>(v * static_cast<float>(pieces) + 0.5F) % 2 == 1;
                const float wide = (isGap ? 0.22F : 0.40F) * std::sin(pi * (0.1F + 0.87F * within01(v)));
                return rib(v) + (side * half + out * 0.35F - Vec3(0, 0.75F, 0)) * (wide * u);
            });
            if (mesh.vertices.back().normal[1] < 0) mesh.turnOver(firstVertex, firstIndex);
        }
    }
    return mesh;
}

/// A boulder, broken off along some planes.
MeshBuilder rockMesh(int coarseness) {
    MeshBuilder mesh;
    mesh.open = [](float, float v) { return 1 - 0.55F * v; };
    constexpr int planes = 13;
    std::array<Vec3, planes> breaks;  // each as long as it is far from the middle
    for (int k = 0; k < planes; ++k) {
        const float up = 1 - 2 * (static_cast<float>(k) + 0.5F) / planes, out = std::sqrt(1 - up * up);
        const float turn = static_cast<float>(k) * golden + chanceAt(k, 90);
        breaks[static_cast<size_t>(k)] =
            Vec3(out * std::cos(turn), up, out * std::sin(turn)) * (0.72F + 0.38F * chanceAt(k, 91));
    }
    mesh.grid(coarseness > 0 ? 9 : 16, coarseness > 0 ? 6 : 10, [breaks](float u, float v) {
        const float a = u * 2 * pi, b = v * pi;
        const Vec3 out(std::sin(b) * std::cos(a), std::cos(b), std::sin(b) * std::sin(a));
        float reach = 1.25F;
        for (const Vec3 plane : breaks) {
            const float towards = Vec3::dotProduct(out, plane);
            if (towards > 0) reach = std::min(reach, plane.lengthSquared() / towards);
        }
        return out * Vec3(reach, reach * 0.72F, reach);
    });
    return mesh;
}

/// Blades of grass, seen from both sides. Bone 1 is the tip.
MeshBuilder tuftMesh() {
    MeshBuilder mesh;
    for (int blade = 0; blade < 6; ++blade) {
        const float turn = static_cast<float>(blade) * golden, foot = 0.05F + 0.13F * chanceAt(blade, 5);
        const float high = 0.22F + 0.2F * chanceAt(blade, 6), lean = 0.1F + 0.1F * chanceAt(blade, 7);
        const Vec3 out(std::cos(turn), 0, std::sin(turn)), half = Vec3(-out.z(), 0, out.x()) * 0.024F;
        const Vec3 normal = (Vec3(0, 1, 0) + out * 0.35F).normalized();
        const auto first = static_cast<quint32>(mesh.vertices.size());
        mesh.bone = 0;
        mesh.put(out * foot - half, normal, {0, 0}, 0.5F);
        mesh.put(out * foot + half, normal, {1, 0}, 0.5F);
        mesh.bone = 1;
        mesh.put(out * (foot + lean) + Vec3(0, high, 0), normal, {0.5F, 1}, 1);
        for (const quint32 corner : {0, 1, 2, 0, 2, 1}) mesh.indices.push_back(first + corner);
    }
    return mesh;
}
