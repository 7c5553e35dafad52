/*
 * Lines the road's edges with low walls, tufts of grass and flowers, and avenues of trees.
 * placeVerge goes through the three in that order for one piece; needsWall decides about walls
 * where none were chosen or ruled out in world_.chosen. Walls are judged spot by spot, while the
 * amount of grass and the choice of an avenue rest mainly on the traits at the middle of the
 * piece.
 */
#include "roadside_builder.h"
#include "roadside_chance.h"

#include <algorithm>
#include <cmath>

/// Where the land falls away beside a mountain road.
bool RoadsideBuilder::needsWall(float along, float side) const {
    const bool isCrowded =
        std::max({crowd(along - 3, side), crowd(along, side), crowd(along + 3, side)}) > 0.1F;
    // The noise changes slowly along the road, over some 85 units, so walls come in long runs
    // rather than single bits. Adding side gives left and right different rows of it.
    if (isCrowded || trait(RoadTrait::wild, along) < 0.5F || trait(RoadTrait::town, along) > 0.02F ||
        noiseAt(along / 85, side + 20) < 0.42F)
        return false;
    // Compares the land 9 units beyond the edge with the middle of the road: at a road height of
    // 100, it must lie at 99.1 or lower.
    const Vec3 below = road_.along(along, side * (road_.half(along) + 9)).at;
    return land_.ground(below.x(), below.z()).height <= road_.along(along).at.y() - 0.9F;
}

void RoadsideBuilder::placeVerge() {
    for (int k = 0; k < 10; ++k) {
        for (const float side : {-1.0F, 1.0F}) {
            const float along = from_ + 1.25F + 2.5F * static_cast<float>(k);
            const RoadPlace place = road_.along(along, side * (road_.half(along) + 1.0F));
            const int chosen = world_.chosen.at(along, side).fences;
            // Any choice but a wall, barriers too, keeps walls away here even where the land falls
            // off.
            if (chosen >= 0 ? chosen != ChosenSide::wall : !needsWall(along, side)) continue;
            if (land_.ground(place.at.x(), place.at.z()).fromEdge < 0.9F) continue;
            piece_.of(SceneryKind::wall)
                .push_back({.at = place.at,
                            .turn = heading(place) + side * pi / 2,
                            .data = {static_cast<float>(number_ % 1000 * 10 + k), 0, 0, 0}});
        }
    }

    const float middle = from_ + length / 2;
    // The factors multiply, so one of them at 0 leaves no grass. Half bare land in an arid region
    // gives 0.7 * 0.25 = 0.175, about 112 tufts of 640.
    const float grown = (1 - trait(RoadTrait::town, middle)) * (1 - 0.6F * trait(RoadTrait::bare, middle)) *
                        (1 - trait(RoadTrait::snow, middle)) *
                        (1 - 0.85F * smoothStep(185, 215, road_.alpine(road_.along(middle).at.y()))) *
                        (world_.region == WorldRegion::arid ? 0.25F : 1);
    const RegionTrees& trees = RegionTrees::of(world_.region);
    const int tufts = static_cast<int>(640 * grown);
    for (int tuft = 0; tuft < tufts; ++tuft) {
        // 997 is more than the 640 tufts a piece can have, so neighbouring pieces don't share ids.
        const int id = number_ * 997 + tuft;
        // The power crowds tufts towards the road: a chance of 0.5 puts one about 3.5 units out,
        // not 5.
        const float along = from_ + length * chanceAt(id, 60),
                    out = road_.half(along) + 1.0F + 8 * std::pow(chanceAt(id, 61), 1.7F);
        const RoadPlace place = road_.along(along, tuft % 2 ? out : -out);
        const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
        const bool isPaved = spot.town > 0.75F && spot.fromEdge < 9;
        if (spot.fromEdge < 0.9F || isPaved) continue;
        const float size = (0.5F + 0.8F * chanceAt(id, 62)) * mix(0.8F, 1.0F, spot.wild);
        // Right at the edge the land may lie well below the road; there a tuft is lifted to at
        // most 0.2 under the road's height.
        const float ground =
            spot.fromEdge < 1.4F ? std::max(spot.height, spot.near.height - 0.2F) : spot.height;
        // 0 is plain grass; about 8 in 100 get a flower from 1 to 3.
        const float flower = chanceAt(id, 66) < 0.08F ? 1 + std::floor(chanceAt(id, 67) * 3) : 0;
        piece_.of(SceneryKind::tuft)
            .push_back({.at = {place.at.x(), ground - 0.03F, place.at.z()},
                        .turn = chanceAt(id, 63) * 6,
                        .size = {size, size * (0.8F + 0.5F * chanceAt(id, 64)), size},
                        .data = {chanceAt(id, 65), flower, spot.wild, 0}});
    }

    // Avenues in the plains
    const bool isOpen =
        trait(RoadTrait::town, middle) + trait(RoadTrait::houses, middle) + trait(RoadTrait::works, middle) <
        0.05F;
    constexpr float clearTown = 50;  // units before it: its first houses are seen from afar
    // These returns leave the whole method, so whatever doesn't depend on avenues has to come
    // before them.
    if (trait(RoadTrait::town, middle + clearTown) > 0.05F ||
        trait(RoadTrait::town, middle + clearTown / 2) > 0.05F)
        return;
    if (trait(RoadTrait::wild, middle) > 0.35F || !isOpen || noiseAt(middle / 330, 8) < 0.56F) return;
    constexpr float enoughRain = 0.35F;  // for trees along roads, other than palms
    const bool hasPalms = trees.hasPalms();
    if (trees.dense < enoughRain && !hasPalms) return;
    for (int k = 0; k < 2; ++k) {
        for (const float side : {-1.0F, 1.0F}) {
            const int id = number_ * 4 + k * 2 + (side > 0 ? 1 : 0);
            if (!isTaken(id, 96)) continue;
            // Trees at 3 and 15.5 units keep a distance of 12.5 across the border to the next
            // piece as well.
            const float along = from_ + 12.5F * static_cast<float>(k) + 3;
            const RoadPlace place = road_.along(along, side * (road_.half(along) + 4.6F));
            const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
            if (spot.fromEdge < 4 || !world_.view.isFree(spot.near, 2.2F)) continue;
            const float size = 0.95F + 0.25F * chanceAt(id, 97);
            piece_.of(hasPalms ? SceneryKind::palm : SceneryKind::broadleaf)
                .push_back({.at = {place.at.x(), spot.height - 0.2F, place.at.z()},
                            .turn = chanceAt(id, 98) * 6,
                            .size = {size * 0.85F, size * 1.15F, size * 0.85F},
                            .data = {chanceAt(id, 99), chanceAt(id, 100), hasPalms ? 0.0F : -1.0F, 0}});
        }
    }
}
