#include "scene_meshes.h"

#include <array>
#include <cmath>

namespace {

// As shaders/rider.vert knows them
enum Stuff { kit, skin, rubber, carbon, metal, number, white, cloth, hair, glass, eye, beard };
enum Bone { frame, rearWheel, frontWheel, crank, footL, footR, thighL, thighR, shinL, shinR, body, arms };

/// To the right, up and forward, in metres.
Vec3 at(float side, float up, float ahead) { return {side, up, -ahead}; }

/// A piece of cloth on a team's tile of the kit picture, in pixels.
struct Panel {
    float x, y, width, height;
    Vec2 operator()(float u, float v) const { return {(x + u * width) / 256, (y + v * height) / 320}; }
};
constexpr Panel bodyPanel{4, 4, 120, 200}, leftSleeve{132, 4, 56, 112}, rightSleeve{196, 4, 56, 112},
    legPanel{132, 124, 56, 112}, helmetPanel{4, 212, 120, 60}, namePanel{134, 246, 116, 34};
enum Swatch { bikePaint, secondColour, firstColour, darkColour };
Vec2 swatch(Swatch number) { return {(16.0F + 32 * static_cast<float>(number)) / 256, 296 / 320.0F}; }

constexpr float wheelRadius = 0.335F, thighLength = 0.435F, shinLength = 0.43F;

/// Everything is on the right side (1) or on the left one (−1).
constexpr std::array sides = {-1, 1};

class RiderBuilder {
public:
    RiderBuilder(int coarseness, RiderBuild build) : coarseness_(coarseness), build_(build) {}

    MeshBuilder bike() {
        wheel(rearWheel, -0.41F);
        wheel(frontWheel, 0.585F);
        frameTubes();
        handlebar();
        cranks();
        return std::move(mesh_);
    }

    MeshBuilder build() {
        mesh_ = bike();
        for (const int side : sides) leg(static_cast<float>(side));
        trunk();
        for (const int side : sides) arm(static_cast<float>(side));
        head();
        return std::move(mesh_);
    }

    /// Side by side on a table.
    MeshBuilder props() {
        constexpr float table = 0.96F;
        helmet(at(0.42F, table + 0.055F, 0));
        cap(at(0, table, 0));
        drinkingBottle(at(-0.4F, table, 0));
        return std::move(mesh_);
    }

private:
    using Ends = MeshBuilder::Ends;
    using Mapping = MeshBuilder::Mapping;

    /// How many corners, by coarseness.
    int corners(int fine, int middle, int coarse) const {
        if (coarseness_ == 0 && !build_.isNearBy) return std::max(middle, (fine * 4 + 2) / 5);
        const std::array counts = {fine, middle, coarse, coarse > 3 ? (coarse + 2) / 2 : coarse};
        return counts[coarseness_];
    }

    void begin(Bone bone, Stuff stuff, float light = 1) {
        mesh_.bone = static_cast<float>(bone);
        mesh_.stuff = static_cast<float>(stuff);
        mesh_.open = [light](float, float) { return light; };
    }

    void tube(Vec3 from, Vec3 to, float wide, float high, int around, Swatch colour = bikePaint) {
        mesh_.loft({{from, wide, high}, {(from + to) / 2, wide, high}, {to, wide, high}}, around, 1,
                   Ends::open, [colour](float, float) { return swatch(colour); });
    }

    void wheel(Bone bone, float ahead) {
        const Vec3 hub = at(0, wheelRadius, ahead);
        begin(bone, rubber, 0.9F);
        mesh_.grid(corners(30, 16, 9), corners(6, 4, 3), [=](float u, float v) {
            constexpr float tyre = 0.015F;
            const float a = u * 2 * pi, b = v * 2 * pi, radius = wheelRadius - tyre + tyre * std::cos(b);
            return hub + Vec3(tyre * std::sin(b), radius * std::cos(a), radius * std::sin(a));
        });
        if (coarseness_ == 3) return;

        const bool isDisc = build_.timeTrial && bone == rearWheel;
        const float deep = isDisc ? 0.29F : build_.timeTrial ? 0.09F : 0.048F;
        begin(bone, carbon, 0.95F);
        for (const int side : sides) {
            mesh_.grid(corners(30, 14, 8), 1, [=](float u, float v) {
                const auto out = static_cast<float>(side);
                const float a = u * 2 * pi * out, radius = wheelRadius - 0.024F - deep * v;
                return hub + Vec3(out * (0.0125F - 0.006F * v), radius * std::cos(a), radius * std::sin(a));
            });
        }
        if (coarseness_ > 0) return;

        begin(bone, metal, 0.9F);
        mesh_.rod(hub - Vec3(0.035F, 0, 0), hub + Vec3(0.035F, 0, 0), 0.018F, 0.018F, 7, {0, 1, 0});
        constexpr int spokes = 14;
        for (int spoke = 0; spoke < spokes && !isDisc; ++spoke) {
            const float a = static_cast<float>(spoke) * 2 * pi / spokes;
            const Vec3 out(0, std::cos(a), std::sin(a)), half = Vec3(0, -std::sin(a), std::cos(a)) * 0.0028F;
            const Vec3 inner = hub + out * 0.015F + Vec3(spoke % 2 ? 0.022F : -0.022F, 0, 0);
            const Vec3 outer = hub + out * (wheelRadius - 0.024F - deep);
            mesh_.quad(inner - half, inner + half, outer + half, outer - half);
            mesh_.quad(inner + half, inner - half, outer - half, outer + half);
        }
    }

    void frameTubes() {
        const Vec3 bracket = at(0, 0.27F, 0), seat = at(0, 0.80F, -0.155F), head = at(0, 0.86F, 0.435F),
                   headFoot = at(0, 0.72F, 0.475F);
        const int thick = corners(8, 5, 3), thin = corners(6, 4, 3);
        begin(frame, kit, 0.85F);
        tube(bracket, seat, 0.014F, 0.021F, thick);
        tube(bracket, headFoot, 0.018F, 0.026F, thick);
        tube(mix(seat, bracket, 0.06F), mix(head, headFoot, 0.15F), 0.014F, 0.017F, thick);
        tube(headFoot, head, 0.02F, 0.022F, thick);
        for (const int side : sides) {
            if (coarseness_ >= 2 && side > 0) continue;
            const auto out = static_cast<float>(side);
            const Vec3 axle = at(out * 0.055F, wheelRadius, -0.41F);
            tube(at(out * 0.03F, 0.285F, -0.03F), axle, 0.007F, 0.011F, thin);
            tube(at(out * 0.012F, 0.70F, -0.135F), axle, 0.006F, 0.009F, thin);
            tube(at(out * 0.022F, 0.70F, 0.48F), at(out * 0.048F, wheelRadius, 0.585F), 0.008F, 0.014F, thin,
                 secondColour);
        }
        begin(frame, carbon, 0.8F);
        tube(seat, at(0, 0.925F, -0.19F), 0.011F, 0.015F, thin);
        tube(head, at(0, 0.915F, 0.42F), 0.016F, 0.018F, thin);
        tube(at(0, 0.905F, 0.42F), at(0, 0.915F, 0.53F), 0.016F, 0.014F, thin);
        begin(frame, cloth, 0.9F);  // the saddle
        mesh_.loft({{at(0, 0.94F, -0.315F), 0.066F, 0.016F},
                    {at(0, 0.943F, -0.24F), 0.06F, 0.022F},
                    {at(0, 0.942F, -0.14F), 0.026F, 0.018F},
                    {at(0, 0.935F, -0.05F), 0.019F, 0.013F}},
                   corners(10, 6, 4), corners(6, 3, 2));
        if (coarseness_ >= 2) return;
        begin(frame, kit, 0.8F);  // a bottle
        const Vec3 up = (headFoot - bracket).normalized();
        bottle(mix(bracket, headFoot, 0.36F) + Vec3(0, 0.05F, 0.012F), up);
    }

    void bottle(Vec3 foot, Vec3 up) {
        if (build_.isNearBy) return drinkingBottle(foot, up);
        mesh_.loft({{foot, 0.02F, 0.02F},
                    {foot + up * 0.012F, 0.036F, 0.036F},
                    {foot + up * 0.15F, 0.036F, 0.036F},
                    {foot + up * 0.19F, 0.012F, 0.012F}},
                   corners(9, 5, 3), 3, Ends::open, [](float, float) { return swatch(secondColour); });
    }

    void handlebar() {
        begin(frame, cloth, 0.9F);
        if (build_.timeTrial) {
            mesh_.rod(at(-0.2F, 0.87F, 0.53F), at(0.2F, 0.87F, 0.53F), 0.014F, 0.014F, 6, {0, 1, 0});
            for (const int side : sides) {
                const auto out = static_cast<float>(side);
                mesh_.rod(at(out * 0.2F, 0.87F, 0.52F), at(out * 0.2F, 0.9F, 0.66F), 0.015F, 0.013F, 6);
                mesh_.rod(at(out * 0.06F, 0.95F, 0.42F), at(out * 0.05F, 1.0F, 0.74F), 0.013F, 0.012F, 6);
            }
            return;
        }
        mesh_.rod(at(-0.205F, 0.915F, 0.53F), at(0.205F, 0.915F, 0.53F), 0.0145F, 0.0145F, corners(7, 4, 3),
                  {0, 1, 0});
        if (coarseness_ >= 2) return;
        for (const int side : sides) {
            const auto out = static_cast<float>(side);
            mesh_.loft({{at(out * 0.205F, 0.915F, 0.53F), 0.015F, 0.015F},
                        {at(out * 0.21F, 0.91F, 0.61F), 0.0145F, 0.0145F},
                        {at(out * 0.215F, 0.85F, 0.625F), 0.014F, 0.014F},
                        {at(out * 0.22F, 0.80F, 0.57F), 0.014F, 0.014F},
                        {at(out * 0.22F, 0.79F, 0.49F), 0.014F, 0.014F}},
                       corners(7, 4, 3), corners(9, 5, 3), Ends::open);
            mesh_.loft({{at(out * 0.208F, 0.925F, 0.55F), 0.015F, 0.02F},
                        {at(out * 0.208F, 0.945F, 0.63F), 0.016F, 0.021F},
                        {at(out * 0.206F, 0.985F, 0.665F), 0.012F, 0.014F}},
                       corners(7, 4, 3), corners(4, 2, 2));
        }
    }

    void cranks() {  // the right pedal is at the top
        const Vec3 bracket = at(0, 0.27F, 0);
        begin(crank, carbon, 0.85F);
        if (coarseness_ < 2) {
            mesh_.grid(corners(20, 10, 6), 1, [=](float u, float v) {
                const float a = u * 2 * pi, radius = 0.1F - 0.03F * v;
                return bracket + Vec3(0.048F, radius * std::cos(a), radius * std::sin(a));
            });
        }
        begin(crank, metal, 0.85F);
        for (const int side : sides) {
            const auto out = static_cast<float>(side);
            tube(bracket + Vec3(out * 0.06F, 0, 0), bracket + Vec3(out * 0.078F, out * 0.172F, 0), 0.007F,
                 0.013F, corners(6, 4, 3));
        }
    }

    /// In the plane of its bones: y along them, z to the front. The foot stands around its pedal.
    void leg(float out) {
        const bool left = out < 0;
        const float slim = build_.woman ? 0.93F : 1;
        const float hip = out * 0.088F, knee = out * 0.098F, ankle = out * 0.112F;
        const int around = corners(12, 8, 5);
        const auto ring = [slim](float x, float y, float z, float wide, float high) {
            return MeshBuilder::Ring{{x, y, z}, wide * slim, high * slim};
        };

        begin(left ? thighL : thighR, kit);
        mesh_.open = [](float, float v) { return 0.7F + 0.3F * v; };
        mesh_.loft({ring(hip, -0.04F, 0, 0.085F, 0.092F), ring(hip, 0.08F, 0.006F, 0.089F, 0.097F),
                    ring((hip + knee) / 2, 0.2F, 0.008F, 0.077F, 0.085F),
                    ring(knee, 0.295F, 0.004F, 0.0655F, 0.071F)},
                   around, corners(7, 4, 2), Ends::open, [out](float u, float v) {
                       const float outside = 0.5F + 0.5F * out * std::cos(u * 2 * pi);
                       return legPanel(0.04F + 0.92F * (1 - outside), 0.03F + 0.94F * v);
                   });
        begin(left ? thighL : thighR, skin, 0.95F);
        mesh_.loft({ring(knee, 0.26F, 0.003F, 0.063F, 0.067F), ring(knee, 0.35F, 0.002F, 0.056F, 0.060F),
                    ring(knee, thighLength, 0.006F, 0.049F, 0.055F),
                    ring(knee, thighLength + 0.05F, 0.002F, 0.036F, 0.042F)},
                   around, corners(6, 3, 2));
        begin(left ? shinL : shinR, skin, 0.95F);
        mesh_.loft({ring(knee, -0.035F, 0.004F, 0.04F, 0.044F), ring(knee, 0.03F, -0.002F, 0.048F, 0.05F),
                    ring(knee, 0.12F, -0.014F, 0.054F, 0.059F),
                    ring(mix(knee, ankle, 0.6F), 0.23F, -0.009F, 0.043F, 0.045F),
                    ring(ankle, 0.33F, -0.002F, 0.032F, 0.034F), ring(ankle, shinLength, 0, 0.029F, 0.033F)},
                   around, corners(10, 6, 3));
        begin(left ? shinL : shinR, white, 0.95F);
        mesh_.loft(
            {ring(mix(knee, ankle, 0.8F), 0.265F, -0.006F, 0.0395F, 0.042F),
             ring(ankle, 0.33F, -0.003F, 0.034F, 0.037F), ring(ankle, shinLength + 0.02F, 0, 0.032F, 0.037F)},
            corners(10, 7, 4), corners(4, 2, 1), Ends::open);
        begin(left ? footL : footR, white, 0.9F);
        mesh_.loft({{at(ankle, 0.055F, -0.165F), 0.028F, 0.035F},
                    {at(ankle, 0.062F, -0.12F), 0.034F, 0.046F},
                    {at(ankle, 0.05F, -0.05F), 0.038F, 0.038F},
                    {at(ankle, 0.034F, 0.02F), 0.045F, 0.027F},
                    {at(ankle, 0.028F, 0.085F), 0.034F, 0.018F}},
                   corners(10, 7, 4), corners(8, 4, 3));
        if (coarseness_ > 0) return;
        begin(left ? footL : footR, carbon, 0.6F);
        mesh_.box(at(ankle - 0.04F, -0.006F, 0.035F), at(ankle + 0.04F, 0.012F, -0.035F), true);
    }

    void trunk() {
        const float hips = build_.woman ? 0.98F : 0.94F, waist = build_.woman ? 0.88F : 1,
                    shoulders = build_.woman ? 0.87F : 1;
        begin(body, kit);
        mesh_.open = [](float u, float v) {
            return (std::sin(u * 2 * pi) > 0 ? 1 : 0.55F) * (0.85F + 0.15F * v);
        };
        for (const int side : sides) {  // the seat: two halves that meet in the middle
            const auto out = static_cast<float>(side);
            const float x = out * 0.034F * hips;
            mesh_.loft({{at(x * 2, 0.905F, -0.165F), 0.088F * hips, 0.070F},
                        {at(x * 1.3F, 0.955F, -0.208F), 0.116F * hips, 0.090F},
                        {at(x, 1.03F, -0.183F), 0.124F * hips, 0.104F},
                        {at(x * 0.9F, 1.12F, -0.085F), 0.108F * waist, 0.092F}},
                       corners(12, 8, 5), corners(8, 5, 3), Ends::round, [out](float u, float v) {
                           const float outside = 0.5F + 0.5F * out * std::cos(u * 2 * pi);
                           return legPanel(0.04F + 0.92F * (1 - outside), 0.02F + 0.25F * (1 - v));
                       });
        }
        const float low = lowered();
        const std::vector<MeshBuilder::Ring> back{
            {at(0, 1.045F, -0.175F), 0.160F * hips, 0.122F},
            {at(0, 1.125F, -0.085F), 0.150F * waist, 0.112F},
            {at(0, 1.215F - low * 0.3F, 0.035F), 0.150F * waist, 0.108F},
            {at(0, 1.295F - low * 0.7F, 0.165F), 0.172F * shoulders, 0.113F},
            {at(0, 1.335F - low, 0.275F), 0.190F * shoulders, 0.096F},
            {at(0, 1.35F - low, 0.345F), 0.135F * shoulders, 0.075F}};
        mesh_.loft(back, corners(22, 12, 7), corners(14, 8, 5), Ends::round, [](float u, float v) {
            return bodyPanel(0.5F + 0.49F * std::cos(u * 2 * pi), 0.99F - 0.98F * v);
        });
        if (coarseness_ > 1) return;
        numberOn(MeshBuilder::loftSurface(back));
        nameOn(MeshBuilder::loftSurface(back));
    }

    /// His number, on the lower back.
    void numberOn(const MeshBuilder::Surface& back) {
        begin(body, number, 1);
        const bool topComesFirst = back(0.25F, 0.3F).y() > back(0.75F, 0.3F).y();
        const float top = topComesFirst ? 0.25F : 0.75F, turn = topComesFirst ? -1 : 1;
        const size_t firstVertex = mesh_.vertices.size(), firstIndex = mesh_.indices.size();
        mesh_.grid(corners(4, 2, 1), corners(3, 1, 1), [=](float u, float v) {
            return back(top + turn * (u - 0.5F) * 0.21F, 0.335F - 0.235F * v) + Vec3(0, 0.0045F, 0.003F);
        });
        if (mesh_.vertices.back().normal[1] < 0) mesh_.turnOver(firstVertex, firstIndex);
    }

    /// The sponsor on the chest, over the one on the back, which shows there the wrong way round.
    void nameOn(const MeshBuilder::Surface& trunk) {
        begin(body, kit, 0.8F);
        const bool backComesFirst = trunk(0.25F, 0.3F).y() > trunk(0.75F, 0.3F).y();
        const float front = backComesFirst ? 0.75F : 0.25F;
        const size_t firstVertex = mesh_.vertices.size(), firstIndex = mesh_.indices.size();
        mesh_.grid(
            corners(8, 4, 1), corners(3, 1, 1),
            [=](float u, float v) {
                return trunk(front + (u - 0.5F) * 0.33F, 0.63F - 0.2F * v) + at(0, -0.006F, 0.003F);
            },
            [=](float u, float v) { return namePanel(backComesFirst ? 1 - u : u, v); });
        if (mesh_.vertices.back().normal[1] > 0) mesh_.turnOver(firstVertex, firstIndex);
    }

    void arm(float out) {
        const float low = lowered(), narrow = build_.woman ? 0.89F : 1, slim = build_.woman ? 0.88F : 1;
        const Vec3 shoulder = at(out * 0.172F * narrow, 1.325F - low, 0.285F);
        const Vec3 elbow =
            build_.timeTrial ? at(out * 0.125F, 1.0F, 0.43F) : at(out * 0.245F * narrow, 1.105F, 0.375F);
        const Vec3 hand = build_.timeTrial ? at(out * 0.05F, 1.04F, 0.73F) : at(out * 0.212F, 0.985F, 0.605F);
        const Vec3 wrist = mix(elbow, hand, 0.86F), cuff = mix(shoulder, elbow, 0.66F);
        const auto ring = [slim](Vec3 place, float wide, float high) {
            return MeshBuilder::Ring{place, wide * slim, high * slim};
        };
        const int around = corners(12, 7, 4);
        begin(arms, kit, 0.95F);
        // Out of the trunk over a round shoulder; the cloth is wider than the arm, and its hem stands off a
        // little.
        const Vec3 inside = shoulder + Vec3(-out * 0.08F, -0.002F, 0.032F);
        mesh_.loft(
            {ring(inside, 0.044F, 0.046F), ring(shoulder + Vec3(out * 0.004F, -0.006F, 0), 0.066F, 0.070F),
             ring(mix(shoulder, elbow, 0.24F) + Vec3(out * 0.006F, 0, 0), 0.060F, 0.062F),
             ring(mix(shoulder, elbow, 0.45F), 0.052F, 0.056F), ring(cuff, 0.050F, 0.053F)},
            around, corners(9, 5, 2), Ends::open, [out](float u, float v) {
                return (out < 0 ? leftSleeve : rightSleeve)(0.5F + 0.46F * std::cos(u * 2 * pi),
                                                            0.03F + 0.94F * v);
            });
        begin(arms, skin, 0.9F);
        mesh_.loft({ring(mix(shoulder, elbow, 0.5F), 0.043F, 0.047F),
                    ring(mix(shoulder, elbow, 0.8F), 0.040F, 0.044F), ring(elbow, 0.036F, 0.039F),
                    ring(mix(elbow, hand, 0.28F), 0.039F, 0.041F),
                    ring(mix(elbow, hand, 0.6F), 0.031F, 0.033F), ring(wrist, 0.023F, 0.026F)},
                   around, corners(10, 5, 3), Ends::open);
        glove(elbow, wrist, hand, out);
    }

    /// Around the lever, or around the end of a time trial's bars. Its fingers are short.
    void glove(Vec3 elbow, Vec3 wrist, Vec3 hand, float out) {
        const Vec3 ahead = (hand - elbow).normalized();
        begin(arms, cloth, 0.95F);
        if (!build_.isNearBy) {
            mesh_.loft({{wrist - ahead * 0.03F, 0.027F, 0.029F},
                        {mix(elbow, hand, 0.96F) + Vec3(0, 0.012F, 0), 0.036F, 0.028F},
                        {hand + ahead * 0.05F, 0.030F, 0.024F}},
                       corners(8, 6, 4), corners(4, 3, 2));
            return;
        }
        mesh_.loft({{wrist - ahead * 0.012F, 0.027F, 0.029F},
                    {wrist + ahead * 0.012F, 0.026F, 0.025F},
                    {hand + Vec3(0, 0.012F, 0), 0.036F, 0.021F},
                    {hand + ahead * 0.035F + Vec3(0, 0.014F, 0), 0.037F, 0.018F},
                    {hand + ahead * 0.06F + Vec3(0, 0.008F, 0), 0.030F, 0.014F}},
                   12, 9);
        const auto finger = [&](Vec3 root, Vec3 knuckle, Vec3 tip, float thick) {
            const Vec3 seam = mix(knuckle, tip, 0.12F);
            begin(arms, cloth, 0.9F);
            mesh_.loft({{root, thick, thick}, {knuckle, thick, thick}, {seam, thick, thick}}, 6, 4,
                       Ends::round, {}, {0, 0, 1});
            begin(arms, skin, 0.85F);
            mesh_.loft({{knuckle, thick * 0.86F, thick * 0.86F},
                        {seam, thick * 0.86F, thick * 0.86F},
                        {tip, thick * 0.75F, thick * 0.75F}},
                       6, 4, Ends::round, {}, {0, 0, 1});
        };
        for (int number = 0; number < 4; ++number) {
            const Vec3 root = hand + ahead * (0.052F - 0.0175F * static_cast<float>(number)) +
                              Vec3(out * 0.024F, 0.008F, 0);
            finger(root, root + Vec3(out * 0.015F, -0.022F, 0), root + Vec3(-out * 0.008F, -0.056F, 0),
                   0.0098F);
        }
        const Vec3 thumb = hand + Vec3(-out * 0.026F, 0.004F, 0);
        finger(thumb, thumb + ahead * 0.03F + Vec3(-out * 0.009F, -0.014F, 0),
               thumb + ahead * 0.052F + Vec3(out * 0.004F, -0.032F, 0), 0.0105F);
    }

    void head() {
        const float low = lowered();
        const Vec3 middle = at(0, 1.485F - low * 1.1F, 0.455F);
        begin(body, skin, 0.75F);
        const float slim = build_.woman ? 0.85F : 1;
        mesh_.loft({{at(0, 1.335F - low, 0.32F), 0.062F * slim, 0.058F * slim},
                    {middle + Vec3(0, -0.055F, 0.03F), 0.054F * slim, 0.056F * slim},
                    {middle + Vec3(0, 0.01F, 0.015F), 0.05F * slim, 0.05F * slim}},
                   corners(10, 6, 4), corners(5, 3, 2));
        begin(body, skin, 0.9F);
        mesh_.loft({{middle + at(0, 0.03F, -0.075F), 0.066F, 0.07F},
                    {middle + at(0, -0.005F, 0), 0.074F, 0.088F},
                    {middle + at(0, -0.05F, 0.06F), 0.058F, 0.066F},
                    {middle + at(0, -0.085F, 0.083F), 0.03F, 0.034F}},
                   corners(10, 7, 5), corners(7, 4, 3));
        if (coarseness_ < 2) {
            begin(body, glass, 1);
            mesh_.loft({{middle + at(-0.07F, -0.004F, 0.045F), 0.012F, 0.02F},
                        {middle + at(-0.045F, -0.01F, 0.095F), 0.01F, 0.026F},
                        {middle + at(0, -0.012F, 0.112F), 0.01F, 0.026F},
                        {middle + at(0.045F, -0.01F, 0.095F), 0.01F, 0.026F},
                        {middle + at(0.07F, -0.004F, 0.045F), 0.012F, 0.02F}},
                       corners(6, 4, 3), corners(8, 4, 3), Ends::round, {}, {0, 0, 1});
            looks(middle);
        }
        if (build_.isNearBy) face(middle);
        if (build_.woman && coarseness_ < 3) {
            begin(body, hair, 0.95F);  // a plait that hangs out of the helmet
            mesh_.loft({{middle + at(0, 0.01F, -0.10F), 0.03F, 0.03F},
                        {middle + at(0, -0.03F, -0.19F), 0.036F, 0.034F},
                        {middle + at(0, -0.07F, -0.27F), 0.03F, 0.028F},
                        {middle + at(0, -0.085F, -0.345F), 0.012F, 0.012F}},
                       corners(8, 5, 3), corners(7, 4, 3));
        }
        helmet(middle + at(0, 0.035F, -0.004F));
    }

    /// What makes him himself: eyes, unless he wears glasses, hair in the neck, and perhaps a beard.
    void looks(Vec3 middle) {
        for (const int side : sides) {
            begin(body, eye, 1);
            mesh_.ball(middle + at(static_cast<float>(side) * 0.03F, -0.010F, 0.092F),
                       {0.016F, 0.0095F, 0.013F}, corners(8, 5, 3), corners(5, 3, 2));
        }
        begin(body, hair, 0.7F);
        mesh_.loft({{middle + at(0, 0.02F, -0.085F), 0.066F, 0.05F},
                    {middle + at(0, -0.03F, -0.07F), 0.062F, 0.045F},
                    {middle + at(0, -0.065F, -0.055F), 0.045F, 0.03F}},
                   corners(10, 7, 5), corners(5, 3, 2));
        if (build_.woman) return;
        begin(body, beard, 0.85F);
        mesh_.loft({{middle + at(0, -0.055F, 0.05F), 0.061F, 0.05F},
                    {middle + at(0, -0.08F, 0.075F), 0.045F, 0.042F},
                    {middle + at(0, -0.105F, 0.088F), 0.022F, 0.024F}},
                   corners(10, 7, 5), corners(5, 3, 2));
    }

    /// What is seen from near by only.
    void face(Vec3 middle) {
        begin(body, skin, 0.95F);
        mesh_.loft({{middle + at(0, -0.004F, 0.098F), 0.007F, 0.008F},
                    {middle + at(0, -0.028F, 0.113F), 0.0105F, 0.012F},
                    {middle + at(0, -0.044F, 0.104F), 0.014F, 0.011F}},
                   8, 6);
        for (const int side : sides) {
            const auto out = static_cast<float>(side);
            begin(body, skin, 0.85F);
            mesh_.ball(middle + at(out * 0.074F, -0.014F, -0.012F), {0.009F, 0.027F, 0.017F}, 8, 6);
            begin(body, cloth, 0.9F);  // the helmet's straps
            const Vec3 joint = middle + at(out * 0.071F, -0.052F, 0.012F);
            mesh_.rod(middle + at(out * 0.082F, 0.035F, 0.04F), joint, 0.0035F, 0.0035F, 4, {0, 0, 1});
            mesh_.rod(middle + at(out * 0.082F, 0.03F, -0.05F), joint, 0.0035F, 0.0035F, 4, {0, 0, 1});
            mesh_.rod(joint, middle + at(0, -0.118F, 0.062F), 0.0035F, 0.0035F, 4, {0, 0, 1});
        }
    }

    void helmet(Vec3 middle) {
        begin(body, kit, 1);
        const float tail = build_.timeTrial ? 0.24F : 0.155F, ridges = build_.timeTrial ? 0 : 0.007F;
        mesh_.open = {};
        mesh_.grid(
            corners(20, 12, 8), corners(9, 6, 4),
            [=](float u, float v) {
                const float a = u * 2 * pi, b = v * pi * 0.56F;
                const float side = std::cos(a), behind = std::sin(a), out = std::sin(b);
                const float length = behind > 0 ? tail : 0.125F;
                const float vents = v < 0.8F ? ridges * std::cos(side * out * 26) * out : 0;
                const float droop = behind > 0 ? 0.03F * behind * out : 0;
                return middle +
                       Vec3(0.093F * side * out, 0.098F * std::cos(b) - droop + vents, length * behind * out);
            },
            [](float u, float v) {
                const float a = u * 2 * pi, out = std::sin(v * pi / 2);
                return helmetPanel(0.5F + 0.48F * std::cos(a) * out, 0.5F + 0.48F * std::sin(a) * out);
            });
    }

    /// Of soft cloth, with a stripe from its peak to the neck.
    void cap(Vec3 foot) {
        begin(body, kit, 1);
        mesh_.open = {};
        constexpr float wide = 0.086F, longer = 1.15F, high = 0.074F, hem = 0.016F;
        const auto paint = [](Swatch colour) { return [colour](float, float) { return swatch(colour); }; };
        const auto over = [=](float side, float back, float out) {  // parts of its width and length
            const float rest = std::max(0.0F, 1 - side * side - back * back);
            return foot + Vec3(side * (wide + out), hem + (high + out) * std::pow(rest, 0.42F),
                               back * longer * (wide + out));
        };
        mesh_.grid(
            42, 12,
            [=](float u, float v) {
                const float a = u * 2 * pi, seam = std::pow(std::abs(std::cos(a * 2)), 24.0F);
                const float out = std::sin(v * pi / 2) * (1 - 0.02F * seam * std::sin(v * pi));
                return over(std::cos(a) * out, std::sin(a) * out, 0);
            },
            paint(firstColour));
        mesh_.grid(
            4, 20, [=](float u, float v) { return over(0.44F * (u - 0.5F), 0.97F * (1 - 2 * v), 0.0018F); },
            paint(secondColour));
        mesh_.grid(
            42, 1,
            [=](float u, float v) {
                const float a = u * 2 * pi, out = wide + 0.001F;
                return foot + Vec3(out * std::cos(a), 1.1F * hem * (1 - v), longer * out * std::sin(a));
            },
            paint(secondColour));
        const auto peak = [=](float u, float v) {
            const float across = 2 * u - 1, a = pi * (0.5F - 0.31F * across);
            const float out = 0.058F * v * std::sqrt(std::max(0.0F, 1 - std::pow(across, 4.0F)));
            return foot + at(wide * std::cos(a), hem - 0.2F * out - 0.010F * v * across * across,
                             longer * wide * std::sin(a) + out);
        };
        mesh_.grid(14, 4, peak, paint(secondColour));
        mesh_.grid(
            14, 4, [=](float u, float v) { return peak(1 - u, v) - Vec3(0, 0.002F, 0); }, paint(darkColour));
    }

    /// As it is drunk from: a body with a waist for the fingers, and a screwed lid.
    void drinkingBottle(Vec3 foot, Vec3 up = {0, 1, 0}) {
        struct Piece {
            Stuff stuff;
            Swatch colour;
            std::vector<Vec2> outline;  // how wide, and how high; metres
        };
        const std::array pieces = {
            Piece{kit, firstColour, {{0, 0}, {0.031F, 0}, {0.0365F, 0.006F}, {0.0365F, 0.03F}}},
            Piece{kit, secondColour, {{0.0367F, 0.03F}, {0.0367F, 0.088F}}},
            Piece{kit,
                  firstColour,
                  {{0.0365F, 0.088F},
                   {0.0355F, 0.096F},
                   {0.0315F, 0.102F},
                   {0.0315F, 0.113F},
                   {0.0355F, 0.119F},
                   {0.0365F, 0.126F},
                   {0.0365F, 0.148F},
                   {0.034F, 0.158F},
                   {0.029F, 0.163F}}},
            Piece{cloth,
                  darkColour,
                  {{0.0325F, 0.162F}, {0.0325F, 0.178F}, {0.029F, 0.183F}, {0.0135F, 0.188F}}},
            Piece{white,
                  darkColour,
                  {{0.012F, 0.187F}, {0.0105F, 0.2F}, {0.0125F, 0.203F}, {0.0125F, 0.21F}, {0, 0.212F}}}};
        const Vec3 right(1, 0, 0), ahead = Vec3::crossProduct(right, up);
        for (const Piece& piece : pieces) {
            begin(frame, piece.stuff, 0.97F);
            const auto rings = static_cast<int>(piece.outline.size()) - 1;
            mesh_.grid(
                28, rings,
                [&](float u, float v) {
                    const float place =
                        std::min(v * static_cast<float>(rings), static_cast<float>(rings) - 0.001F);
                    const auto ring = static_cast<size_t>(place);
                    const Vec2 edge =
                        mix(piece.outline[ring], piece.outline[ring + 1], place - static_cast<float>(ring));
                    const float a = -u * 2 * pi;
                    return foot + edge.y() * up + edge.x() * (std::cos(a) * right + std::sin(a) * ahead);
                },
                [&](float, float) { return swatch(piece.colour); });
        }
    }

    /// How much lower the shoulders are over the bars of a time trial, in metres.
    float lowered() const { return build_.timeTrial ? 0.10F : 0; }

    MeshBuilder mesh_;
    int coarseness_;
    RiderBuild build_;
};

}  // namespace

MeshBuilder riderMesh(int coarseness, RiderBuild build) { return RiderBuilder(coarseness, build).build(); }

MeshBuilder bikeMesh() { return RiderBuilder(0, {.isNearBy = true}).bike(); }

MeshBuilder propsMesh() { return RiderBuilder(0, {}).props(); }
