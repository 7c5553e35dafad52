/*
 * Fills one square of land with trees, rocks and buildings and puts them into the piece by kind.
 * First each place of a grid is tried once and gets a tree, a rock or nothing; then the square may
 * get a farm or a village, and the trees in its yard are taken out again. All luck comes from
 * `chanceAt` with numbers of the place or square, shifted by a different amount for each question.
 * The ground, the road and the clear view decide what may stand where.
 */
#include "scenery_piece.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float pitch = 6.4F;  // units between places where a tree may stand
constexpr auto size = static_cast<float>(SceneryKey::groveSize);

/// Trees, rocks and farms of one square of land.
class GroveBuilder {
public:
    GroveBuilder(const RaceWorld& world, const SceneryKey& key, SceneryPiece& piece)
        : world_(world),
          key_(key),
          piece_(piece),
          left_(static_cast<float>(key.i) * size),
          top_(static_cast<float>(key.j) * size) {}

    void build() {
        constexpr int places = static_cast<int>(size / pitch);
        for (int j = 0; j < places; ++j) {
            // The first two numbers go on across the borders of the squares, so that neighbouring
            // squares don't repeat the same pattern.
            for (int i = 0; i < places; ++i) plant(key_.i * places + i, key_.j * places + j, i, j);
        }
        settle();
    }

private:
    /// `a` and `b` number the place on the whole plane, `i` and `j` in this square.
    void plant(int a, int b, int i, int j) {
        // Each tree stands somewhere within its own cell of 6.4 units, which hides the grid.
        const float x = left_ + (static_cast<float>(i) + chanceAt(a, b)) * pitch;
        const float z = top_ + (static_cast<float>(j) + chanceAt(b, a + 7)) * pitch;
        const RoadLand::Spot spot = world_.land.ground(x, z);
        // Keeps trees and rocks off the roadside, the river and the shore, and out of the camera's
        // view, with 2.5 units around them.
        if (spot.fromEdge < 6 || spot.isInRiver || spot.height < RoadLand::water + 0.4F ||
            !world_.view.isFree(spot.near, 2.5F))
            return;
        const float along = spot.near.along;
        const bool isBuiltUp =
            spot.fromEdge < 30 &&
            world_.road.trait(RoadTrait::houses, along) + world_.road.trait(RoadTrait::works, along) > 0.3F;
        if (isBuiltUp) return;
        const float altitude = world_.road.alpine(spot.height) * 10;
        const float dense = world_.land.trees(x, z, spot) * RegionTrees::of(world_.region).dense;
        // Chance of a tree outside the woods: higher in towns more than 26 units from the road,
        // lower on bare ground, none from an altitude of 1850 on.
        const float single =
            altitude < 1850
                ? (0.012F + 0.02F * spot.town * (spot.fromEdge > 26 ? 1.0F : 0.0F)) * (1 - 0.7F * spot.bare)
                : 0;
        const float luck = chanceAt(a * 3 + 1, b);
        // One draw serves both cases from opposite ends: with `dense` 0.5 and `single` 0.012, luck
        // below 0.45 is a tree of the wood and luck above 0.988 a single one.
        if (luck < dense * 0.9F || luck > 1 - single) {
            growTree({x, spot.height - 0.25F, z}, a, b, altitude, spot.snow);
        } else if (chanceAt(a + 9, b) < 0.10F * std::max(spot.wild, 1.3F * spot.bare)) {
            // The fourth power makes large rocks rare: a draw of 0.5 gives 0.34, and only 1 gives
            // 1.75.
            const float large = 0.25F + 1.5F * std::pow(chanceAt(a, b + 8), 4.0F);
            piece_.of(SceneryKind::rock)
                .push_back({.at = {x, spot.height - large * 0.2F, z},
                            .turn = chanceAt(a, b + 9) * 6,
                            .size = {large * 1.3F, large, large},
                            .data = {chanceAt(a, b + 10), 0, 0, 0}});
        }
    }

    SceneryKind treeAt(int a, int b, float altitude) const {
        const RegionTrees& trees = RegionTrees::of(world_.region);
        const float chance = chanceAt(a, b + 31), low = 1 - smoothStep(500, 1100, altitude);
        if (chance < trees.palms * low) return SceneryKind::palm;
        // The share of firs rises from the region's own to 0.97 over 600 of altitude.
        const float firs =
            trees.firs + (0.97F - trees.firs) * smoothStep(trees.firsFrom, trees.firsFrom + 600, altitude);
        // Palms take the low end of the draw and spruces the high one. In low land with 0.2 palms
        // and 0.3 firs, below 0.2 is a palm, above 0.7 a spruce, and what lies between a
        // broadleaf.
        return 1 - chance < firs ? SceneryKind::spruce : SceneryKind::broadleaf;
    }

    void growTree(Vec3 at, int a, int b, float altitude, float snow) {
        const SceneryKind kind = treeAt(a, b, altitude);
        float high = (0.55F + 0.75F * std::pow(chanceAt(a + 5, b), 1.4F)) *
                     (1 - 0.35F * smoothStep(1400, 1900, altitude));
        if (kind != SceneryKind::spruce) high *= 1.15F;
        float wide = high * (0.9F + 0.25F * chanceAt(a, b + 4));
        const RegionTrees& trees = RegionTrees::of(world_.region);
        const bool isCypress = kind == SceneryKind::broadleaf && chanceAt(a, b + 14) < trees.cypresses;
        if (isCypress) {
            // The width is taken from the height before that is stretched, here and for slender
            // trees below; the other order would make them wider.
            wide = high * 0.42F;
            high *= 1.45F;
        }
        const bool isBroad = kind == SceneryKind::broadleaf && !isCypress;
        const float luck = chanceAt(a, b + 15);
        if (isBroad && luck < trees.slender) {
            wide = high * 0.58F;
            high *= 1.3F;
        }
        // Slender trees take the low end of `luck` and red ones the high end, so a tree is both
        // only if the two shares add up to more than 1.
        const bool isRed = isBroad && luck > 1 - trees.red;
        // The first case that holds wins: a cypress keeps its crown even in a region of flat ones,
        // and those go before red.
        const float crown = isCypress ? 1.0F : trees.areFlat ? flatCrown : isRed ? redCrown : 0.0F;
        piece_.of(kind).push_back({.at = at,
                                   .turn = chanceAt(a, b + 3) * 6,
                                   .size = {wide, high, wide},
                                   .data = {chanceAt(a, b + 5), chanceAt(a, b + 6), crown, snow}});
    }

    /// A farm here and there, and seldom a village around its church, where the land is flat enough.
    void settle() {
        const float luck = chanceAt(key_.i, key_.j + 90);
        // One draw decides on both: up to 0.34 there is a settlement, in arid land up to 0.12, and
        // below 0.08 it is a village. Too near the road for that, from 24 to 45 units, it becomes
        // a farm.
        if (luck > (world_.region == WorldRegion::arid ? 0.12F : 0.34F)) return;
        const float x = left_ + size * (0.3F + 0.4F * chanceAt(key_.i, key_.j + 91));
        const float z = top_ + size * (0.3F + 0.4F * chanceAt(key_.i, key_.j + 92));
        const RoadLand::Spot spot = world_.land.ground(x, z);
        const bool village = luck < 0.08F && spot.fromEdge > 45;
        if (spot.fromEdge < 24 || world_.road.alpine(spot.height) > 210 ||
            spot.height < RoadLand::water + 0.8F || world_.land.trees(x, z, spot) > 0.3F)
            return;
        if (village) {
            piece_.of(SceneryKind::church)
                .push_back({.at = {x, spot.height, z},
                            .turn = chanceAt(key_.i, key_.j + 97) * 6,
                            .data = {0, chanceAt(key_.i, key_.j + 98), 0, 0}});
            for (int k = 0; k < 9; ++k) {
                // Nine steps of 0.7 reach 5.6, less than a full turn, so no two houses share a
                // direction. They stand by turns 21 and 32 units from the church.
                const float turn = static_cast<float>(k) * 0.7F, out = k % 2 ? 32 : 21;
                buildHouse(x + out * std::cos(turn), z + out * std::sin(turn), k);
            }
        } else {
            buildHouse(x, z, 0);
        }
        const float yard = village ? 40 : 13;
        // This has to follow the planting. A village's yard of 40 units takes in its outer houses,
        // too; rocks stay.
        for (const SceneryKind kind : {SceneryKind::spruce, SceneryKind::broadleaf, SceneryKind::palm}) {
            std::erase_if(piece_.of(kind), [&](const SceneryThing& tree) {
                return std::hypot(tree.at.x() - x, tree.at.z() - z) < yard;
            });
        }
    }

    void buildHouse(float x, float z, int k) {
        float lowest = 1e9F, highest = -1e9F;
        for (int corner = 0; corner < 8; ++corner) {
            const float turn = static_cast<float>(corner) * pi / 4;
            const RoadLand::Spot spot = world_.land.ground(x + 8 * std::cos(turn), z + 8 * std::sin(turn));
            // One bad spot on the ring of 8 units around the middle is enough to drop the house,
            // so a village can have fewer than nine.
            if (spot.fromEdge < 8 || spot.isInRiver) return;
            lowest = std::min(lowest, spot.height);
            highest = std::max(highest, spot.height);
        }
        if (highest - lowest > 3.2F || lowest < RoadLand::water + 0.5F) return;
        const bool flat = world_.region == WorldRegion::arid;
        piece_.of(flat ? SceneryKind::hall : SceneryKind::house)
            .push_back({.at = {x, lowest - 0.2F, z},
                        .turn = chanceAt(key_.i + k, key_.j + 93) * 6,
                        .size = {9 + 5 * chanceAt(key_.i + k, key_.j + 94), 5.2F + highest - lowest, 8.5F},
                        .data = {firstCottage + std::floor(chanceAt(key_.i + k, key_.j + 95) * 3.99F),
                                 chanceAt(key_.i + k, key_.j + 96), 0, 0}});
    }

    const RaceWorld& world_;
    const SceneryKey& key_;
    SceneryPiece& piece_;
    float left_, top_;
};

}  // namespace

void buildGrove(const RaceWorld& world, const SceneryKey& key, SceneryPiece& piece) {
    GroveBuilder(world, key, piece).build();
}
