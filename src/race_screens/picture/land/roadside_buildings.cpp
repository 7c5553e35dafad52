/*
 * Decides which buildings stand along one piece of road and puts them on the land. The traits at
 * the middle of the piece, or what has been chosen for a side, select street, hamlet, works or
 * campsite. The builders describe each house by its distance from the road and pass it to
 * `buildHouse`, which tests the ground and may refuse; church and bunting are added directly.
 * Sizes and looks are drawn from ids made of piece and side, so a piece looks the same whenever it
 * is built again.
 */
#include "roadside_builder.h"
#include "roadside_chance.h"

#include <algorithm>
#include <array>
#include <cmath>

void RoadsideBuilder::placeBuildings() {
    const float middle = from_ + length / 2;
    // A loose test, as the street asks for 0.9 or more at each plot: a piece whose middle is only
    // near a town can still have a house at one end.
    if (trait(RoadTrait::town, middle) > 0.05F) buildStreet();
    const bool isMountain = trait(RoadTrait::wild, middle) > 0.45F;  // nobody builds works there
    const float houses = trait(RoadTrait::houses, middle), works = trait(RoadTrait::works, middle);
    for (const float side : {-1.0F, 1.0F}) {
        // In the mountains the share of works counts towards houses: 0.2 houses and 0.4 works make
        // a hamlet there, but nothing on the plains, where each must pass 0.5 alone.
        bool hasHouses = houses + (isMountain ? works : 0) > 0.5F, hasWorks = works > 0.5F && !isMountain;
        // A chosen environment replaces both answers for this side, mountains or not; one that is
        // not listed here leaves the side without hamlet and works. A negative one leaves the
        // traits to decide. The street is not affected.
        if (const int chosen = world_.chosen.at(middle, side).environment; chosen >= 0) {
            constexpr int industrial = 1, scattered = 4, camping = 5, village = 6;
            hasHouses = chosen == scattered || chosen == village;
            hasWorks = chosen == industrial;
            if (chosen == camping) placeCampsite(side, number_ * 2 + (side > 0 ? 1 : 0));
        }
        if (hasHouses) buildHamlet(side);
        if (hasWorks) buildWorks(side);
    }
    buildRefuge();
}

/// Only where it stands on neither a road nor a slope, and hides no rider.
bool RoadsideBuilder::buildHouse(const House& house) {
    const RoadPlace place = road_.along(house.along, house.side * house.out);
    const Vec3 back = place.right * house.side, across = place.forward;
    float lowest = 1e9F, highest = -1e9F;
    // Tests a grid of nine points from the front to the back wall. A single bad one refuses the
    // house before anything is added, so the caller can try another place.
    for (const float deep : {0.0F, 0.5F, 1.0F}) {
        for (const float wide : {-0.5F, 0.0F, 0.5F}) {
            const Vec3 corner = place.at + back * (house.deep * deep) + across * (house.wide * wide);
            const RoadLand::Spot spot = land_.ground(corner.x(), corner.z());
            // The edge may belong to another stretch of the road, as behind a hairpin, so the
            // distance from the house's own stretch is not enough.
            if (spot.fromEdge < 2.2F || spot.isInRiver || !world_.view.isFree(spot.near, 0.5F)) return false;
            lowest = std::min(lowest, spot.height);
            highest = std::max(highest, spot.height);
        }
    }
    if (highest - lowest > 2.5F || lowest < RoadLand::water + 0.2F) return false;
    const bool isFlat = world_.region == WorldRegion::arid;
    // The foot goes 0.4 below the lowest ground so that no wall hangs in the air, and the height
    // makes up for it. With ground from 10 to 12 and a house 5 high, the foot is at 9.6 and the
    // size 6.4, which puts the top at 16, 5 above the mean ground. The turn points away from the
    // road on either side.
    piece_.of(isFlat ? SceneryKind::hall : house.kind)
        .push_back({.at = {place.at.x(), lowest - 0.4F, place.at.z()},
                    .turn = heading(place) + house.side * pi / 2,
                    .size = {house.wide, house.high + 0.4F + (highest - lowest) / 2, house.deep},
                    .data = {house.front, house.tint, house.works, house.floors},
                    .isInRow = house.isInRow});
    return true;
}

void RoadsideBuilder::plantGarden(const House& house, int id) {
    // Each plant is tested by itself and left out if it has no room. One with `sight` below 1 is
    // sunk by a further 1.3 times its height factor, so that less of it shows above the ground.
    const auto plant = [&](SceneryKind kind, float across, float out, Vec3 size, float sight, int row) {
        const RoadPlace place = road_.along(house.along + across, house.side * out);
        const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
        if (spot.fromEdge < 3 || !world_.view.isFree(spot.near, size.x() * 2) || spot.isInRiver) return;
        piece_.of(kind).push_back(
            {.at = {place.at.x(), spot.height - 0.3F - (sight < 1 ? 1.3F * size.y() : 0), place.at.z()},
             .turn = chanceAt(id, row) * 6,
             .size = size,
             .data = {chanceAt(id, row + 1), chanceAt(id, row + 2), 0, 0},
             .colour = {1, 1, 1, sight}});
    };
    for (const float part : {-0.5F, -0.28F, 0.3F, 0.52F}) {  // between them is room for the door
        // The row follows from the position, −0.5 giving 170 and 0.3 giving 250. A bush uses its
        // row and the next three, so parts must differ by 0.04 or more to have luck of their own.
        const int row = 220 + static_cast<int>(part * 100);
        const float size = 0.2F + 0.1F * chanceAt(id, row);
        if (chanceAt(id, row + 3) < 0.7F)
            plant(SceneryKind::broadleaf, part * house.wide, house.out - 1.3F, {size * 1.2F, size, size},
                  0.25F, row);
    }
    const bool hasPalms = RegionTrees::of(world_.region).hasPalms();
    const float size = 0.6F + 0.25F * chanceAt(id, 280);
    // The tree stands past the end of the house and 4 units behind the line of its front, clear of
    // the bushes.
    plant(hasPalms ? SceneryKind::palm : SceneryKind::broadleaf, house.wide / 2 + 2.6F, house.out + 4,
          {size, size, size}, 1, 281);
}

// Sets height and floors together, replacing what the house had. `below` itself is never drawn: 2
// and 4 give 2 or 3 floors over the ground one, or 1 or 2 in regions outside the list.
void RoadsideBuilder::drawFloors(House& house, int id, int least, int below) const {
    constexpr int townFronts = 8, nextFront = 4;  // as house.vert reads them
    constexpr std::array high = {WorldRegion::wet, WorldRegion::dry, WorldRegion::snow, WorldRegion::tropics};
    const int fewer = std::ranges::count(high, world_.region) ? 0 : 1;
    const int floors = std::max(1, least + drawnAt(id, 72, below - least) - fewer);
    house.high = floorHeight * static_cast<float>(1 + floors);
    // Two numbers in one: 3 floors with front 5 become 3 + 4 * 5 = 23. The floors must stay below
    // 4 or they would change the front, so `below` may be 4 at most.
    house.floors = static_cast<float>(floors + nextFront * drawnAt(id, 73, townFronts));
}

void RoadsideBuilder::buildStreet() {
    constexpr int plots = 2;  // for houses along a piece of road
    for (int plot = 0; plot < plots; ++plot) {
        const float wide = length / plots, along = from_ + wide * (static_cast<float>(plot) + 0.5F);
        if (trait(RoadTrait::town, along) < 0.9F) continue;
        constexpr float outskirts = 20;  // units
        // Only where the town goes on for 20 units both ways do houses close up into a row; nearer
        // its ends they stand apart, further back and with gardens.
        const bool isCentre = trait(RoadTrait::town, along - outskirts) > 0.9F &&
                              trait(RoadTrait::town, along + outskirts) > 0.9F;
        for (const float side : {-1.0F, 1.0F}) {
            // Four ids for each piece: number 5 outside any shift by the town gives 20 to 23, with
            // the right side odd.
            const int id = (number_ + 1000 * world_.chosen.town(along)) * 4 + plot * 2 + (side > 0 ? 1 : 0);
            const float gap = chanceAt(id, 70) < 0.12F ? 3 : 0;
            const float half = road_.half(along);
            // Neighbours on one side have ids 2 apart, so their fronts differ by 6 of 8: ids 20,
            // 22 and 24 give 4, 2 and 0 with a lot of 0. A front comes back only at the fourth
            // house after it.
            const auto front = [this, id](int row) {
                return static_cast<float>((id * 3 + row + world_.lot) % 8);
            };
            House house{.along = along,
                        .side = side,
                        .out = half + 4.6F + 0.5F * chanceAt(id, 74) + (isCentre ? 0 : 3),
                        .wide = isCentre ? wide - 0.1F - gap : 8.5F + 2 * chanceAt(id, 71),
                        .front = front(0),
                        .tint = chanceAt(id, 75),
                        .isInRow = isCentre};
            drawFloors(house, id, isCentre ? 2 : 1, isCentre ? 4 : 3);
            if (buildHouse(house) && !isCentre) plantGarden(house, id);
            park(along, side, 2.9F, 0, id);
            // Ends the work for this side, so whatever every plot needs must come before it.
            if (chanceAt(id, 77) > 0.7F) continue;
            // The front row ends at most 4.6 + 0.5 + 3 + 10 = 18.1 units from the road's edge, so
            // a second row from 24 on stays clear of it.
            House behind{.along = along,
                         .side = side,
                         .out = half + 24 + 5 * chanceAt(id, 78),
                         .wide = wide - 2,
                         .deep = 9,
                         .front = front(5),
                         .tint = chanceAt(id, 80)};
            // With `id` itself, this house would draw the same luck for floors and front as the
            // one before it.
            drawFloors(behind, id + 1, 2, 4);
            buildHouse(behind);
        }
    }
    const float middle = from_ + length / 2, town = trait(RoadTrait::town, middle);
    if (town > 0.9F && number_ % 7 == 3) {
        const float side = chanceAt(number_, 83) < 0.5F ? -1 : 1;
        const RoadPlace place = road_.along(middle, side * (road_.half(middle) + 38));
        const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
        // Although it is set 38 units from the edge here, a bend may bring the road closer; then
        // there is no church.
        if (spot.fromEdge > 30) {
            piece_.of(SceneryKind::church)
                .push_back({.at = {place.at.x(), spot.height, place.at.z()},
                            .turn = heading(place) + side * pi / 2,
                            .data = {0, chanceAt(number_, 84), 0, 0}});
        }
    }
    // Every other piece, and all of them over the last 4 km; behind the finish the distance is
    // negative and passes too.
    const bool isDecorated = number_ % 2 == 1 || toFinish(middle) < 400;
    const bool isNearBanner = std::ranges::any_of(
        road_.banners(), [middle](const RoadBanner& banner) { return std::abs(banner.along - middle) < 12; });
    if (town > 0.95F && isDecorated && !isNearBanner) {
        const RoadPlace place = road_.along(middle);
        piece_.of(SceneryKind::bunting)
            .push_back({.at = place.at + Vec3(0, 7.6F, 0), .turn = heading(place), .size = {1.45F, 1, 1}});
    }
}

/// Single houses in their gardens.
void RoadsideBuilder::buildHamlet(float side) {
    const int id = number_ * 2 + (side > 0 ? 1 : 0);
    const bool isChosen = world_.chosen.at(from_ + length / 2, side).spectators >= 0;
    // About one side in three gets a campsite instead of a house, but not where spectators have
    // been chosen, even if that choice is nobody.
    if (chanceAt(id, 110) > 0.68F && !isChosen) {
        placeCampsite(side, id);
        return;
    }
    const float along = from_ + length * (0.4F + 0.2F * chanceAt(id, 111));
    const House house{.along = along,
                      .side = side,
                      .out = road_.half(along) + 8 + 7 * chanceAt(id, 112),
                      .wide = 9 + 4 * chanceAt(id, 113),
                      .high = 5 + 2.5F * chanceAt(id, 114),
                      .deep = 8.5F,
                      .front = firstCottage + std::floor(chanceAt(id, 115) * 3.99F),
                      .tint = chanceAt(id, 116)};
    if (buildHouse(house)) plantGarden(house, id);
    // Car and group come whether or not the house has found room.
    park(along + 2, side, 5, 0, id);
    placeGroup(from_ + 3, side, id);
}

/// The inn at the top of a pass.
void RoadsideBuilder::buildRefuge() {
    for (const RoadBanner& banner : road_.banners()) {
        const float along = banner.along + 26, side = drawnAt(static_cast<int>(along), 170, 2) ? 1 : -1;
        // The inn belongs to the piece that holds the place 26 units past the summit, not the
        // summit itself. The range leaves out its end, so two neighbouring pieces never both build
        // it.
        if (banner.kind != RoadBanner::summit || along < from_ || along >= from_ + length ||
            trait(RoadTrait::town, along) + trait(RoadTrait::houses, along) > 0.05F)
            continue;
        // The drawn side comes first; `break` after the first success keeps it to one inn for a
        // summit.
        for (const float which : {side, -side}) {  // where there is room
            if (buildHouse({.along = along,
                            .side = which,
                            .out = road_.half(along) + 11,
                            .wide = 15,
                            .high = 6.5F,
                            .deep = 9,
                            .front = firstCottage + static_cast<float>(drawnAt(number_, 171, 4)),
                            .tint = 0.8F}))
                break;
        }
    }
}

void RoadsideBuilder::buildWorks(float side) {
    const int id = number_ * 2 + (side > 0 ? 1 : 0);
    // Four sides in ten stay empty, without cars as well.
    if (chanceAt(id, 120) > 0.6F) return;
    const float along = from_ + length / 2;
    buildHouse({.kind = SceneryKind::hall,
                .along = along,
                .side = side,
                .out = road_.half(along) + 12 + 8 * chanceAt(id, 121),
                .wide = 17 + 6 * chanceAt(id, 122),
                .high = 5.5F + 3.5F * chanceAt(id, 123),
                .deep = 14 + 6 * chanceAt(id, 124),
                .front = firstHall + std::floor(chanceAt(id, 125) * 3.99F),
                .tint = chanceAt(id, 126),
                .works = 1});
    for (const float aside : {-3.0F, 0.0F, 3.0F})
        park(along + aside, side, 8, -pi / 2, id * 3 + static_cast<int>(aside));
}
