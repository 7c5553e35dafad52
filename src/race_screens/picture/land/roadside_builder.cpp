/*
 * Fills one piece of roadside step by step, with a builder that lives only for that call and
 * writes into the piece it is given.
 */
#include "roadside_builder.h"

#include <algorithm>
#include <cmath>

// `number_` is for drawing by lot, while `from_` needs the bare number to find the place: with a
// lot of 65, piece 3 draws as 4102.
RoadsideBuilder::RoadsideBuilder(const RaceWorld& world, int number, SceneryPiece& piece)
    : world_(world),
      road_(world.road),
      land_(world.land),
      piece_(piece),
      number_(number + world.lot % 64 * 4099),
      from_(world.road.begin() + static_cast<float>(number) * length) {}

bool RoadsideBuilder::isUnderBanner(float along) const {
    return std::ranges::any_of(
        road_.banners(), [along](const RoadBanner& banner) { return std::abs(banner.along - along) < 1.5F; });
}

float RoadsideBuilder::heading(const RoadPlace& place) {
    return std::atan2(place.forward.x(), -place.forward.z());
}

void buildRoadside(const RaceWorld& world, int number, SceneryPiece& piece) {
    RoadsideBuilder roadside(world, number, piece);
    roadside.placePeople();
    roadside.placeBuildings();
    roadside.placeVerge();
    roadside.placeProps();
    roadside.placeChosen();
}
