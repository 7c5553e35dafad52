/*
 * Places what has been chosen for the sides of a road laid by hand: vehicles, houses, river and
 * plants. Vehicles and houses come from the choice at the middle of the piece, while river and
 * plants are looked up by their place along the road. Houses go through `buildHouse` and can be
 * refused there, and plants are tested against the land in `place`.
 */
#include "roadside_builder.h"
#include "roadside_chance.h"

namespace {

/// By the climate of a tile: a tree, another one, a bush.
struct PlantRow {
    SceneryKind tree, otherTree, bush;
};
constexpr auto leaves = SceneryKind::broadleaf, needles = SceneryKind::spruce, palm = SceneryKind::palm;
// `place` takes the climate of a plant as the index, so the order of the rows matters and a
// climate must be from 0 to 5.
constexpr std::array plantRows = {PlantRow{leaves, needles, leaves},   PlantRow{leaves, leaves, leaves},
                                  PlantRow{needles, needles, needles}, PlantRow{palm, palm, leaves},
                                  PlantRow{leaves, palm, leaves},      PlantRow{palm, leaves, leaves}};

}  // namespace

void RoadsideBuilder::placeChosen() {
    for (const float side : {-1.0F, 1.0F}) {
        const ChosenSide& chosen = world_.chosen.at(from_ + length / 2, side);
        for (int place = 0; place < 3; ++place) {
            const int id = (number_ * 3 + place) * 2 + (side > 0 ? 1 : 0);
            const float along = from_ + 4 + 8 * static_cast<float>(place);
            // Where cars and campers are mixed, the middle one of the three places gets the camper
            // and the outer two get cars.
            const bool isCamper = chosen.vehicles == ChosenSide::campers ||
                                  (chosen.vehicles == ChosenSide::carsAndCampers && place == 1);
            if (isCamper) {
                putUp(SceneryKind::camper, road_.along(along, side * (road_.half(along) + 5.5F)),
                      {.fromEdge = 3.5F, .room = 1.5F});
            } else if (chosen.vehicles > ChosenSide::noVehicle) {
                park(along, side, 2.9F, 0, id);
            }
        }
        buildVillage(chosen.houses, side);
        fillRiver(side);
        for (const ChosenPlant& plant : world_.chosen.plants(from_, from_ + length, side)) place(plant, side);
    }
}

/// Those of the tile that stand on this piece of road.
void RoadsideBuilder::buildVillage(const std::vector<ChosenHouse>& houses, float side) {
    constexpr float tile = Course::unitsPerKm / 2;
    // Houses count from the start of their tile. With tiles of 50 units, a piece from 72 has its
    // tile begin at 50, and a house at 30 stands at 80. Rounding down, not towards zero, keeps
    // this right before the start line, where places are negative.
    const float begin = std::floor(from_ / tile) * tile;
    for (const ChosenHouse& chosen : houses) {
        const float along = begin + chosen.along;
        if (along < from_ || along >= from_ + length) continue;
        // Made from the place itself and not from the piece: at 80 the left side has 639 and the
        // right one 641.
        const int id = static_cast<int>(along * 8 + side);
        House house{.along = along,
                    .side = side,
                    .out = road_.half(along) + chosen.out,
                    .wide = 8 + 1.5F * chanceAt(id, 187),
                    .high = 5 + 2 * chanceAt(id, 188),
                    .deep = 8,
                    .front = firstCottage + static_cast<float>(drawnAt(id, 189, 4)),
                    .tint = chanceAt(id, 190)};
        // A tall house trades its cottage front for one of the town and has its height set anew by
        // `drawFloors`; the height drawn above then no longer counts.
        if (chosen.isTall) {
            house.front = static_cast<float>(drawnAt(id, 191, 8));
            drawFloors(house, id, 1, 3);
        }
        buildHouse(house);
    }
}

/// The water, and a wall where it runs along the road.
void RoadsideBuilder::fillRiver(float side) {
    constexpr float step = 5;  // units; neighbours overlap, or gaps would open in its bends
    // Gives nothing where no river runs. The water keeps a fixed depth below the road beside it,
    // whatever the land does, so it climbs and falls with the road.
    const auto middleAt = [&](float along) -> std::optional<Vec3> {
        const std::optional<float> out = world_.chosen.river(along, side);
        if (!out) return {};
        return road_.along(along, side * (road_.half(along) + *out)).at -
               Vec3(0, RoadLand::riverBelowRoad, 0);
    };
    for (float along = from_; along < from_ + length; along += step) {
        const auto begin = middleAt(along), end = middleAt(along + step);
        // A stretch needs water at both ends, as its direction and length come from the two.
        if (!begin || !end) continue;
        const Vec3 way = *end - *begin;
        // Width and length are given as halves, so 0.8 of the way makes neighbours overlap: 5
        // units reach 4 to either side of the middle, where 2.5 would only just meet.
        piece_.of(SceneryKind::river)
            .push_back({.at = (*begin + *end) / 2,
                        .turn = std::atan2(way.x(), -way.z()),
                        .size = {ChosenTiles::riverHalf + 0.8F, 1, way.length() * 0.8F}});
    }
    constexpr float wall = 2.5F, fromEdge = 4.8F;  // units
    // Each section stands in the middle of its own 2.5 units, hence the start at half of that.
    for (float along = from_ + wall / 2; along < from_ + length; along += wall) {
        if (!world_.chosen.at(along, side).river) continue;
        const RoadPlace place = road_.along(along, side * (road_.half(along) + fromEdge));
        piece_.of(SceneryKind::wall)
            .push_back({.at = place.at, .turn = heading(place) + side * pi / 2, .data = {along, 0, 0, 0}});
    }
}

void RoadsideBuilder::place(const ChosenPlant& plant, float side) {
    const PlantRow& row = plantRows[plant.climate];
    const bool isBush = plant.kind == ChosenPlant::bush;
    const SceneryKind kind = isBush ? row.bush : plant.kind == ChosenPlant::tree ? row.tree : row.otherTree;
    const RoadPlace place = road_.along(plant.along, side * (road_.half(plant.along) + plant.out));
    // The plant stands on the height of the land, as that of the road would leave it hanging or
    // buried on a slope.
    const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
    const int id = static_cast<int>(plant.along * 8 + side);
    const float size = (isBush ? 0.28F : 0.9F) + 0.2F * chanceAt(id, 183);
    // The edge can be that of another stretch, so a plant well away from its own road may still be
    // left out.
    if (spot.fromEdge < 1.5F || !world_.view.isFree(spot.near, 2 * size)) return;
    piece_.of(kind).push_back({.at = {place.at.x(), spot.height - 0.2F, place.at.z()},
                               .turn = chanceAt(id, 184) * 6,
                               .size = {size, size, size},
                               .data = {chanceAt(id, 185), chanceAt(id, 186), 0, 0}});
}
