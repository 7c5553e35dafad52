#include "scene_meshes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace {

// As shaders/vehicle.vert knows them: paint is the car's own colour
enum Stuff { paint, skin, black, redLamp, metal, white, vest, band };

using Ring = MeshBuilder::Ring;

/// From low to high, half as wide as `wide`, at this place towards the tail; in metres.
Ring section(float back, float low, float high, float wide) {
    return {{0, (low + high) / 2, back}, wide, (high - low) / 2};
}

/// A closed body through sections that are boxes with round edges. Over u lies the way around: 0 on the
/// right, 0.25 below, 0.5 on the left, 0.75 on top; over v that from the first section to the last.
class Shell {
public:
    Shell(std::vector<Ring> sections, float squareness, float narrowing)
        : sections_(std::move(sections)), squareness_(squareness), narrowing_(narrowing) {}

    /// `out`: how far over the surface, for what lies upon it.
    Vec3 at(float u, float v, float out = 0) const {
        constexpr float end = 0.03F;
        const float inwards = std::min({v, 1 - v, end}) / end;
        const float shrink = std::sqrt(std::max(0.0F, 1 - (1 - inwards) * (1 - inwards)));
        const Ring ring = MeshBuilder::ringAt(sections_, v);
        const float across = std::cos(u * 2 * pi), up = -std::sin(u * 2 * pi);
        const float round = std::pow(
            std::pow(std::abs(across), squareness_) + std::pow(std::abs(up), squareness_), -1 / squareness_);
        const float narrow = 1 - narrowing_ * (up * round + 1) / 2;
        return ring.at + Vec3(across * round * (ring.wide * shrink + out) * narrow,
                              up * round * (ring.high * shrink + out), 0);
    }

    /// Where a place towards the tail lies, from 0 to 1; the sections go from the tail to the nose.
    float partAt(float back) const {
        float from = 0, to = 1;
        for (int halving = 0; halving < 16; ++halving) {
            const float middle = (from + to) / 2;
            (MeshBuilder::ringAt(sections_, middle).at.z() > back ? from : to) = middle;
        }
        return from;
    }

private:
    std::vector<Ring> sections_;
    float squareness_;  // 2 is an ellipse
    float narrowing_;   // how much narrower it is on top
};

constexpr float axle = 0.33F;                           // m above the ground
constexpr std::array wheelsBack = {1.36F, -1.42F};      // m towards the tail
constexpr float archRadius = 0.385F, archDepth = 0.6F;  // m; the wheels' houses reach inwards to there

class CarBuilder {
public:
    MeshBuilder build() {
        mesh_.open = [](float, float) { return 0.92F; };
        use(paint);
        bodyWithArches();
        use(black);
        cover(cabin_, 0.5F, 1, 0, 1, 0, 16, 18);
        use(paint);
        cover(cabin_, 0.625F, 0.875F, cabin_.partAt(1.9F), cabin_.partAt(-0.12F), 0.012F, 8, 10);
        for (const bool isLeft : {false, true}) seams(isLeft);
        lamps();
        for (const float back : wheelsBack) {
            for (const float side : {-1.0F, 1.0F}) wheel(side, back);
        }
        return std::move(mesh_);
    }

    MeshBuilder names() {
        for (const bool isLeft : {false, true}) {
            const float high = isLeft ? 0.5F : 0, foot = isLeft ? 0.462F : 0.038F;
            const float top = isLeft ? high + 0.068F : high - 0.068F;
            const float tail = body_.partAt(0.84F), nose = body_.partAt(-0.92F);
            mesh_.grid(
                12, 5,
                [=, this](float u, float v) {  // from the left to the right, as it is read
                    const float back = isLeft ? 1 - u : u;
                    return body_.at(mix(foot, top, v), mix(nose, tail, 1 - back), 0.009F);
                },
                [](float u, float v) { return Vec2(u, 1 - v); });
        }
        return std::move(mesh_);
    }

    MeshBuilder buildForTeam() {
        mesh_ = build();
        use(band);
        for (const bool isLeft : {false, true}) {  // along the doors, and over the bonnet
            const float u = isLeft ? 0.405F : 0.035F;
            strip(body_, u, u + 0.06F, 0.95F, -1.02F, 0.009F);
            strip(body_, u, u + 0.06F, 2.2F, 1.78F, 0.009F);
        }
        cover(body_, 0.69F, 0.81F, body_.partAt(-1.03F), body_.partAt(-2.16F), 0.011F, 6, 14);
        use(metal);
        constexpr float rack = 1.56F;
        for (const float back : {0.15F, 1.25F}) {
            mesh_.rod({-0.72F, rack, back}, {0.72F, rack, back}, 0.018F, 0.018F, 5, {0, 1, 0});
            for (const float side : {-0.62F, 0.62F})
                mesh_.rod({side, rack - 0.13F, back}, {side, rack, back}, 0.016F, 0.016F, 4);
        }
        constexpr int bikes = 4;
        for (int bike = 0; bike < bikes; ++bike) {
            const bool isTurned = bike % 2 == 1;  // so that the handlebars have room
            bikeOnRoof({-0.57F + 0.38F * static_cast<float>(bike), rack + 0.02F, 0.7F}, isTurned ? -1 : 1);
        }
        return std::move(mesh_);
    }

private:
    /// `ahead` 1: its front wheel to the nose.
    void bikeOnRoof(Vec3 foot, float ahead) {
        constexpr float wheel = 0.33F;
        const auto at = [=](float up, float back, float side = 0) {
            return foot + Vec3(side, up, back * ahead);
        };
        const Vec3 front = at(wheel, -0.5F), rear = at(wheel, 0.49F), bracket = at(0.27F, 0.08F),
                   seat = at(0.8F, 0.24F), head = at(0.84F, -0.35F);
        use(black);
        for (const Vec3 hub : {front, rear}) {
            mesh_.grid(18, 3, [=](float u, float v) {
                const float a = u * 2 * pi, b = v * 2 * pi, radius = wheel - 0.02F + 0.02F * std::cos(b);
                return hub + Vec3(0.02F * std::sin(b), radius * std::cos(a), radius * std::sin(a));
            });
        }
        use(band);
        const auto tube = [&](Vec3 from, Vec3 to) { mesh_.rod(from, to, 0.018F, 0.018F, 4); };
        tube(bracket, seat);
        tube(bracket, head);
        tube(seat, head);
        tube(bracket, rear);
        tube(seat, rear);
        tube(head, front);
        use(black);
        mesh_.rod(seat, at(0.93F, 0.28F), 0.014F, 0.014F, 4);
        mesh_.box(at(0.93F, 0.28F) - Vec3(0.05F, 0, 0.13F), at(0.93F, 0.28F) + Vec3(0.05F, 0.035F, 0.13F),
                  true);
        mesh_.rod(at(0.9F, -0.42F, -0.2F), at(0.9F, -0.42F, 0.2F), 0.015F, 0.015F, 4, {0, 1, 0});
        mesh_.rod(head, at(0.9F, -0.42F), 0.015F, 0.015F, 4);
    }

    /// Where wheels are, the sides end at an arch, and what was below goes up to its vault.
    void bodyWithArches() {
        std::vector<float> cuts = {0, 0.006F, 0.018F, 0.03F};  // across the whole length
        const auto cut = [&](float back) { cuts.push_back(body_.partAt(back)); };
        constexpr int parts = 8;
        for (const float back : {2.0F, wheelsBack[0], 0.6F, -0.1F, -0.7F, wheelsBack[1], -2.05F}) {
            if (std::ranges::find(wheelsBack, back) == wheelsBack.end()) {
                cut(back);
                continue;
            }
            cut(back + archRadius + 0.01F);
            for (int part = 0; part <= parts; ++part)
                cut(back + archRadius * std::cos(pi * static_cast<float>(part) / parts));
            cut(back - archRadius - 0.01F);
        }
        for (const float end : {0.97F, 0.982F, 0.994F, 1.0F}) cuts.push_back(end);
        const auto last = static_cast<int>(cuts.size()) - 1;
        const auto first = mesh_.vertices.size();
        mesh_.grid(32, last, [&](float u, float v) {
            const float place = v * static_cast<float>(last);
            const int from = std::clamp(static_cast<int>(place), 0, last - 1);
            return body_.at(u, mix(cuts[from], cuts[from + 1], place - static_cast<float>(from)));
        });
        for (auto vertex = mesh_.vertices.begin() + static_cast<std::ptrdiff_t>(first);
             vertex != mesh_.vertices.end(); ++vertex) {
            for (const float back : wheelsBack) {
                const float along = std::abs(vertex->place[2] - back);
                if (along > archRadius + 0.003F || std::abs(vertex->place[0]) < archDepth) continue;
                const float arch = axle + std::sqrt(std::max(0.0F, archRadius * archRadius - along * along));
                if (vertex->place[1] > arch) continue;
                vertex->place[1] = arch;
                const bool isInside = std::abs(vertex->place[0]) < 0.8F;
                if (isInside) vertex->stuff = static_cast<float>(paint) + 0.1F;  // little light
            }
        }
    }

    void use(Stuff stuff) { mesh_.stuff = static_cast<float>(stuff); }

    void cover(const Shell& shell, float u0, float u1, float v0, float v1, float out, int around, int along) {
        mesh_.grid(around, along,
                   [=, &shell](float u, float v) { return shell.at(mix(u0, u1, u), mix(v0, v1, v), out); });
    }

    /// Of the whole length between two places towards the tail.
    void strip(const Shell& shell, float u0, float u1, float back, float ahead, float out) {
        cover(shell, u0, u1, shell.partAt(back), shell.partAt(ahead), out, 5, 2);
    }

    /// On one side: posts between the windows, and the gaps around the doors.
    void seams(bool isLeft) {
        /// From so far up the side to so far; 0 is the middle of its height.
        const auto on = [&](const Shell& shell, float from, float to, float back, float wide, float out) {
            strip(shell, isLeft ? 0.5F + from : -to, isLeft ? 0.5F + to : -from, back + wide, back, out);
        };
        use(paint);
        for (const float back : {1.5F, 0.72F, -0.22F}) on(cabin_, 0, 0.125F, back, 0.09F, 0.006F);
        use(black);
        for (const float back : {0.9F, -0.16F, -1.0F}) on(body_, -0.08F, 0.1F, back, 0.016F, 0.006F);
        use(metal);
        for (const float back : {0.72F, -0.32F}) on(body_, 0.055F, 0.075F, back, 0.16F, 0.014F);  // handles
    }

    void lamps() {
        use(black);
        strip(body_, 0.635F, 0.865F, -1.0F, -1.016F, 0.006F);  // where the bonnet opens
        for (const float u : {0.56F, 0.86F}) {
            use(metal);
            strip(body_, u, u + 0.08F, -2.04F, -2.24F, 0.006F);
            use(redLamp);
            strip(body_, u, u + 0.08F, 2.25F, 2.12F, 0.006F);
        }
        const auto plate = [this](Stuff stuff, float z, float half, float low, float high) {
            use(stuff);
            const float left = z > 0 ? -half : half;
            mesh_.quad({left, low, z}, {-left, low, z}, {-left, high, z}, {left, high, z});
        };
        plate(black, -2.325F, 0.46F, 0.4F, 0.62F);
        plate(white, -2.335F, 0.22F, 0.46F, 0.56F);
        plate(white, 2.335F, 0.25F, 0.62F, 0.73F);
    }

    void wheel(float side, float back) {
        constexpr float high = axle;
        constexpr float face = 0.856F;  // m from the middle
        /// So much of a disc as lies around its top, in parts of the whole.
        const auto disc = [&](Stuff stuff, float x, float radius, float part) {
            use(stuff);
            mesh_.grid(20, 1, [=](float u, float v) {
                const float a = (u - 0.5F) * 2 * pi * part * side, out = radius * (1 - v);
                return Vec3(side * x, high + out * std::cos(a), back + out * std::sin(a));
            });
        };
        constexpr float vault = archRadius - 0.006F;
        const auto outside = std::exchange(mesh_.open, [](float, float) { return 0.1F; });
        disc(black, archDepth, vault, 0.5F);
        mesh_.grid(12, 1, [=](float u, float v) {  // over the wheel, seen from below
            const float a = (u - 0.5F) * pi * side;
            return Vec3(side * mix(0.84F, archDepth, v), high + vault * std::cos(a),
                        back + vault * std::sin(a));
        });
        mesh_.open = outside;
        mesh_.rod({side * 0.66F, high, back}, {side * face, high, back}, high, high, 20, {0, 1, 0});
        disc(black, face, high, 1);
        /// A part of a ring, so wide at its outer and its inner edge; in radians.
        const auto sector = [&](float x, Vec2 radii, float middle, Vec2 halves, int steps) {
            mesh_.grid(steps, 1, [=](float u, float v) {
                const float a = (middle + (2 * u - 1) * mix(halves.x(), halves.y(), v)) * side,
                            out = mix(radii.x(), radii.y(), v);
                return Vec3(side * x, high + out * std::cos(a), back + out * std::sin(a));
            });
        };
        use(metal);
        sector(face + 0.003F, {0.232F, 0.203F}, 0, {pi, pi}, 20);
        constexpr int spokes = 5;
        for (int spoke = 0; spoke < spokes; ++spoke)
            sector(face + 0.005F, {0.206F, 0.03F}, static_cast<float>(spoke) * 2 * pi / spokes, {0.17F, 0.6F},
                   1);
        disc(metal, face + 0.007F, 0.05F, 1);
    }

    MeshBuilder mesh_;
    const Shell body_{{section(2.31F, 0.36F, 0.9F, 0.74F), section(2.2F, 0.24F, 0.98F, 0.85F),
                       section(1.6F, 0.17F, 1.0F, 0.9F), section(0.8F, 0.15F, 0.98F, 0.91F),
                       section(0, 0.15F, 0.96F, 0.91F), section(-0.8F, 0.15F, 0.95F, 0.91F),
                       section(-1.4F, 0.16F, 0.91F, 0.9F), section(-1.95F, 0.18F, 0.82F, 0.86F),
                       section(-2.22F, 0.22F, 0.72F, 0.78F), section(-2.32F, 0.28F, 0.63F, 0.66F)},
                      4.5F,
                      0.04F};
    const Shell cabin_{{section(2.2F, 0.7F, 0.96F, 0.8F), section(2.08F, 0.7F, 1.25F, 0.82F),
                        section(1.8F, 0.7F, 1.43F, 0.83F), section(1.0F, 0.7F, 1.49F, 0.84F),
                        section(0.2F, 0.7F, 1.49F, 0.84F), section(-0.25F, 0.7F, 1.42F, 0.84F),
                        section(-0.7F, 0.7F, 1.17F, 0.84F), section(-1.15F, 0.7F, 0.9F, 0.82F)},
                       4,
                       0.26F};
};

}  // namespace

/// An estate car, as families and teams drive it, its nose to −z.
MeshBuilder carMesh() { return CarBuilder().build(); }

MeshBuilder teamNamesMesh() { return CarBuilder().names(); }

MeshBuilder teamCarMesh() { return CarBuilder().buildForTeam(); }
