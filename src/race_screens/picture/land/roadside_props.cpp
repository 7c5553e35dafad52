/*
 * Puts up what stands beside the road besides crowds and verges: tents and campers, bungalows,
 * billboards, cars, snow poles and boulders. placeProps runs the steps for the mountain camp, the
 * billboard and the pass, and each of them returns early where the road's traits or the crowd
 * don't suit it. Tents, billboards and cars go through putUp, which alone checks their ground and
 * may drop them without telling the caller. Poles, boulders and the campsite's flag make their own
 * checks, since they don't pass through it.
 */
#include "roadside_builder.h"
#include "roadside_chance.h"

#include <algorithm>
#include <array>
#include <cmath>

void RoadsideBuilder::placeProps() {
    placeMountainCamp();
    placeBillboard();
    placePass();
}

/// Only where the ground is flat, and out of the way of the road and the view.
void RoadsideBuilder::putUp(SceneryKind kind, const RoadPlace& place, const Standing& standing) {
    // Flatness is judged from two more heights, 2 units further along x and z. A difference over
    // 0.35 on either, a slope of about 17 in 100, leaves the thing out.
    const float x = place.at.x(), z = place.at.z();
    const RoadLand::Spot spot = land_.ground(x, z);
    const float rise = std::max(std::abs(land_.ground(x + 2, z).height - spot.height),
                                std::abs(land_.ground(x, z + 2).height - spot.height));
    if (spot.fromEdge < standing.fromEdge || rise > 0.35F || !world_.view.isFree(spot.near, standing.room))
        return;
    // Sunk by 0.12, so that the slight slope still allowed doesn't leave a gap under the lower
    // side.
    piece_.of(kind).push_back({.at = {x, spot.height - 0.12F, z},
                               .turn = heading(place) + standing.turn,
                               .data = {standing.cloth, 0, 0, 0},
                               .colour = standing.colour});
}

void RoadsideBuilder::putUpTent(const RoadPlace& place, float turn, int id) {
    static const std::array tints = {colour("#e0523a"), colour("#3d7fc4"), colour("#3f9a6d"),
                                     colour("#ffd105"), colour("#e8e4da")};
    // The id decides both kind and colour, so callers must give neighbouring tents different ones.
    const bool isCamper = chanceAt(id, 86) < 0.5F;
    putUp(isCamper ? SceneryKind::camper : SceneryKind::tent, place,
          {.fromEdge = 5.5F, .room = 3.5F, .turn = turn, .colour = pick(tints, chanceAt(id, 94))});
}

/// Those who came up the mountain the day before.
void RoadsideBuilder::placeMountainCamp() {
    const float side = chanceAt(number_, 81) < 0.5F ? -1 : 1, start = from_ + length * chanceAt(number_, 80);
    // Needs a crowd of at least 0.5: a dense cluster's 0.7 is enough, a thin one's 0.4 isn't.
    if (crowd(start, side) < 0.5F || trait(RoadTrait::town, start) > 0.05F ||
        trait(RoadTrait::slope, start) < 0.03F)
        return;
    for (int k = 0; k < 3; ++k) {
        const int id = number_ * 3 + k;
        if (!isTaken(id, 141)) continue;
        // The camp may run on past the end of this piece: from a start 20 units into it, the third
        // tent stands at 34.
        const float along = start + 7 * static_cast<float>(k);
        const RoadPlace place = road_.along(along, side * (road_.half(along) + 7.5F + 3 * chanceAt(id, 82)));
        const float x = place.at.x(), z = place.at.z();
        if (land_.trees(x, z, land_.ground(x, z)) < 0.15F) putUpTent(place, 0.5F * chanceAt(id, 90), id);
    }
}

/// Bungalows behind tents, under a flag.
void RoadsideBuilder::placeCampsite(float side, int id) {
    // Both bungalows share one id, so k goes into the second argument of their draws to let them
    // differ.
    for (const int k : {0, 1}) {
        const float along = from_ + 6 + 12 * static_cast<float>(k);
        buildHouse({.kind = world_.region == WorldRegion::arid ? SceneryKind::hall : SceneryKind::house,
                    .along = along,
                    .side = side,
                    .out = road_.half(along) + 13,
                    .wide = 8.5F,
                    .high = floorHeight,
                    .deep = 6,
                    .front = firstCottage + static_cast<float>(drawnAt(id, 142 + k, 4)),
                    .tint = chanceAt(id, 144 + k),
                    .floors = onlyGroundFloor});
    }
    // Tents at 4, 12 and 20 units stand 5 units nearer to the road than the bungalows at 6 and 18.
    for (int k = 0; k < 3; ++k) {
        const float along = from_ + 4 + 8 * static_cast<float>(k);
        if (isTaken(id * 3 + k, 146))
            putUpTent(road_.along(along, side * (road_.half(along) + 8)), chanceAt(id, 147 + k), id * 3 + k);
    }
    const RoadPlace gate = road_.along(from_ + 12, side * (road_.half(from_ + 12) + 4.5F));
    const RoadLand::Spot spot = land_.ground(gate.at.x(), gate.at.z());
    // raiseFlag doesn't look at the ground, so the distance from the road has to be checked here.
    if (spot.fromEdge > 3) raiseFlag({gate.at.x(), spot.height - 0.1F, gate.at.z()}, heading(gate), id);
}

/// One on each two km of open road, towards those who come.
void RoadsideBuilder::placeBillboard() {
    constexpr int everyPiece = 8, cloths = 64;
    const float along = from_ + 21, side = drawnAt(number_, 150, 2) ? 1 : -1;
    // Pieces 5, 13, 21 and so on may have one. A crowd over 0.1 is where placePeople begins its
    // first row, which would stand before the cloth.
    if (number_ % everyPiece != 5 || trait(RoadTrait::town, along) > 0.02F ||
        trait(RoadTrait::wild, along) > 0.7F || crowd(along, side) > 0.1F)
        return;
    putUp(SceneryKind::billboard, road_.along(along, side * (road_.half(along) + 5.5F)),
          {.fromEdge = 4,
           .room = 3.6F,
           .turn = 0.3F * side,
           .cloth = static_cast<float>(drawnAt(number_, 151, cloths))});
}

/// A car, along the road unless it is turned.
void RoadsideBuilder::park(float along, float side, float out, float turn, int id) {
    static const std::array paints = {colour("#e9e9e6"), colour("#9aa2a8"), colour("#4a5560"),
                                      colour("#b3352c"), colour("#2f5f9e"), colour("#27313a"),
                                      colour("#d8c9a5"), colour("#4f7a5c")};
    // The crowd is also asked 3 units before and behind, about a car's length, so that no car
    // reaches into the end of a row. A cluster or a single person keeps it away from both sides of
    // the road.
    if (isFenced(along, side) || world_.crowd.at(along).kind != RoadsideCrowd::nobody ||
        std::max(crowd(along - 3, side), crowd(along + 3, side)) > 0.1F)
        return;
    // The distance asked for follows the one wanted, less 1.5, so a car put closer to the road
    // isn't turned down for that alone.
    putUp(SceneryKind::car, road_.along(along, side * (road_.half(along) + out)),
          {.fromEdge = out - 1.5F,
           .room = 1,
           .turn = turn + (side < 0 ? pi : 0),  // each on the lane that leads there
           .colour = pick(paints, chanceAt(id, 152))});
}

/// Above the last trees: poles that show the way in the snow, and boulders that came down.
void RoadsideBuilder::placePass() {
    constexpr float treeLine = 165, everyPole = 12.5F;  // units
    constexpr int boulders = 26;
    const RoadPlace middle = road_.along(from_ + length / 2);
    // Grows from 0 at a height of 165 to 1 at 190, and less where the road isn't wild. Halfway up,
    // with wild at 0.8, it is 0.4, which tries int(10.4) = 10 boulders.
    const float high =
        smoothStep(treeLine, treeLine + 25, middle.at.y()) * trait(RoadTrait::wild, from_ + length / 2);
    if (high < 0.2F || trait(RoadTrait::town, from_ + length / 2) > 0.02F) return;
    for (const float side : {-1.0F, 1.0F}) {
        // None at the far end: the next piece begins with its own pole there, which keeps the
        // steps of 12.5 even from piece to piece.
        for (const float along : {from_, from_ + everyPole}) {
            const RoadPlace place = road_.along(along, side * (road_.half(along) + 1.5F));
            const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
            if (spot.fromEdge < 1.2F || isFenced(along, side) || crowd(along, side) > 0.1F) continue;
            piece_.of(SceneryKind::pole)
                .push_back({.at = {place.at.x(), spot.near.height - 0.2F, place.at.z()}});
        }
    }
    for (int boulder = 0; boulder < static_cast<int>(high * boulders); ++boulder) {
        const int id = number_ * boulders + boulder;
        const float along = from_ + length * chanceAt(id, 160), side = drawnAt(id, 161, 2) ? 1 : -1;
        // The fifth power keeps most boulders small: a chance of 0.5 gives about 0.21, while the
        // largest come near 1.66.
        const float size = 0.16F + 1.5F * std::pow(chanceAt(id, 162), 5.0F);
        const float out = road_.half(along) + 2.2F + size + 15 * std::pow(chanceAt(id, 163), 1.5F);
        const RoadPlace place = road_.along(along, side * out);
        const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
        // The limit grows with the boulder, so a large one doesn't reach onto the road. People
        // matter only within 5 units of the edge; further out, boulders may lie behind them.
        if (spot.fromEdge < 1.8F + size || !world_.view.isFree(spot.near, size) ||
            (spot.fromEdge < 5 && crowd(along, side) > 0.1F))
            continue;
        // Larger ones are sunk deeper. The alpha makes small ones vanish sooner: size 0.16 is seen
        // from 0.41 of the full sight, 0.75 and more from all of it.
        piece_.of(SceneryKind::rock)
            .push_back({.at = {place.at.x(), spot.height - 0.1F - size * 0.2F, place.at.z()},
                        .turn = chanceAt(id, 164) * 2 * pi,
                        .size = {size * (1 + 0.5F * chanceAt(id, 165)), size, size},
                        .data = {chanceAt(id, 166), 0, 0, 0},
                        .colour = {1, 1, 1, std::min(0.25F + size, 1.0F)}});
    }
}

/// People who came out of their houses.
void RoadsideBuilder::placeGroup(float along, float side, int id) {
    constexpr std::array densities = {0, 1, 3, 9};
    // Where placePeople already sets up rows, a group would stand in the midst of them.
    if (crowd(along, side) > 0.1F) return;
    const bool isBig = trait(RoadTrait::town, along) > 0.9F;
    for (const int place : groupAt(id, densities[drawnAt(id, 153, 4)], isBig))
        placePerson(along + static_cast<float>(place), side, 0, id * 32 + place, lively);
}
