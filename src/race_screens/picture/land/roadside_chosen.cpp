#include "roadside_builder.h"
#include "roadside_chance.h"

namespace {

/// By the climate of a tile: a tree, another one, a bush.
struct PlantRow {
    SceneryKind tree, otherTree, bush;
};
constexpr auto leaves = SceneryKind::broadleaf, needles = SceneryKind::spruce, palm = SceneryKind::palm;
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
            const bool isCamper = chosen.vehicles == ChosenSide::campers ||
                                  (chosen.vehicles == ChosenSide::carsAndCampers && place == 1);
            if (isCamper) {
                putUp(SceneryKind::camper, road_.along(along, side * (road_.half(along) + 5.5F)),
                      {.fromEdge = 3.5F, .room = 1.5F});
            } else if (chosen.vehicles > ChosenSide::noVehicle) {
                park(along, side, 2.9F, 0, id);
            }
            if (chosen.mounds) placeMound(along, side, id);
        }
        for (const ChosenPlant& plant : world_.chosen.plants(from_, from_ + length, side)) place(plant, side);
    }
}

void RoadsideBuilder::placeMound(float along, float side, int id) {
    const float size = 0.8F + 0.8F * chanceAt(id, 180);
    const RoadPlace place = road_.along(along, side * (road_.half(along) + 4 + size));
    const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
    if (spot.fromEdge < 1.8F + size || !world_.view.isFree(spot.near, size)) return;
    piece_.of(SceneryKind::rock)
        .push_back({.at = {place.at.x(), spot.height - 0.1F - size * 0.2F, place.at.z()},
                    .turn = chanceAt(id, 181) * 2 * pi,
                    .size = {size * 1.4F, size, size * 1.2F},
                    .data = {chanceAt(id, 182), 0, 0, 0}});
}

void RoadsideBuilder::place(const ChosenPlant& plant, float side) {
    const PlantRow& row = plantRows[plant.climate];
    const bool isBush = plant.kind == ChosenPlant::bush;
    const SceneryKind kind = isBush ? row.bush : plant.kind == ChosenPlant::tree ? row.tree : row.otherTree;
    const RoadPlace place = road_.along(plant.along, side * (road_.half(plant.along) + plant.out));
    const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
    const int id = static_cast<int>(plant.along * 8 + side);
    const float size = (isBush ? 0.28F : 0.9F) + 0.2F * chanceAt(id, 183);
    if (spot.fromEdge < 1.5F || !world_.view.isFree(spot.near, 2 * size)) return;
    piece_.of(kind).push_back({.at = {place.at.x(), spot.height - 0.2F, place.at.z()},
                               .turn = chanceAt(id, 184) * 6,
                               .size = {size, size, size},
                               .data = {chanceAt(id, 185), chanceAt(id, 186), 0, 0}});
}
