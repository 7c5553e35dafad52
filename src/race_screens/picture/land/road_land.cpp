/*
 * Shapes the ground in two layers. The constructor spreads the height and character of the road
 * over a coarse map, once, and wide() reads it smoothly. at() starts from there, adds waves,
 * lakes, hills and crests that fade out towards the road, then bends the result to the road within
 * RoadLine::reach and lets shapeChosen() add mounds or a river. trees() rates a Spot that at() has
 * finished. The road and the chosen tiles are held by reference, so both must outlive the land.
 */
#include "road_land.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

constexpr float mesh = 40;      // units between two values of the map
constexpr float sight = 2000;   // units around the road
constexpr size_t thinned = 20;  // every so many points of the road shape the wide land

/// The weights of four neighbours: smooth, so that no creases are seen in the light.
std::array<float, 4> weightsAt(float t) {
    // Cubic B-spline: at t = 0 the weights are 1/6, 4/6, 1/6 and 0, so the map is softened, not
    // met exactly. The third is what remains to 1, which keeps a flat map flat.
    const float rest = 1 - t;
    std::array<float, 4> weights = {rest * rest * rest / 6, (3 * t * t * t - 6 * t * t + 4) / 6, 0,
                                    t * t * t / 6};
    weights[2] = 1 - weights[0] - weights[1] - weights[3];
    return weights;
}

}  // namespace

void RoadLand::Wide::add(const Wide& other, float weight) {
    height += weight * other.height;
    distance += weight * other.distance;
    wild += weight * other.wild;
    wood += weight * other.wood;
    bare += weight * other.bare;
    snow += weight * other.snow;
}

RoadLand::RoadLand(const RoadLine& road, const ChosenTiles& chosen) : road(road), chosen_(chosen) {
    const std::vector<Vec3>& points = road.points();
    float right = -1e9F, bottom = -1e9F;
    left_ = top_ = 1e9F;
    std::vector<Vec3> places;
    std::vector<Wide> values;
    for (size_t k = 0; k < points.size(); k += thinned) {
        const Vec3 point = points[k];
        left_ = std::min(left_, point.x() - sight);
        right = std::max(right, point.x() + sight);
        top_ = std::min(top_, point.z() - sight);
        bottom = std::max(bottom, point.z() + sight);
        const float along = road.alongOf(k);
        places.push_back(point);
        // `distance` stays 0 here; spreadRoad() finds it for each place of the map.
        values.push_back({.height = point.y(),
                          .wild = road.trait(RoadTrait::wild, along),
                          .wood = road.trait(RoadTrait::wood, along),
                          .bare = road.trait(RoadTrait::bare, along),
                          .snow = road.trait(RoadTrait::snow, along)});
    }
    across_ = static_cast<int>((right - left_) / mesh) + 4;
    down_ = static_cast<int>((bottom - top_) / mesh) + 4;
    map_.reserve(static_cast<size_t>(across_) * static_cast<size_t>(down_));
    for (int j = 0; j < down_; ++j) {
        for (int i = 0; i < across_; ++i) {
            map_.push_back(spreadRoad(left_ + static_cast<float>(i) * mesh,
                                      top_ + static_cast<float>(j) * mesh, places, values));
        }
    }
}

/// The mean of what is told along the road, in which near road counts more.
RoadLand::Wide RoadLand::spreadRoad(float x, float z, const std::vector<Vec3>& places,
                                    const std::vector<Wide>& values) const {
    Wide mean;
    float weights = 0, least = 1e12F;
    for (size_t k = 0; k < places.size(); ++k) {
        const float dx = places[k].x() - x, dz = places[k].z() - z, squared = dx * dx + dz * dz;
        least = std::min(least, squared);
        // A point 30 units away counts a quarter of one right here: 1 / 1800² against 1 / 900².
        // The 900 also keeps the weight finite on the road itself.
        const float weight = 1 / ((squared + 900) * (squared + 900));
        mean.add(values[k], weight);
        weights += weight;
    }
    Wide spread;
    spread.add(mean, 1 / weights);
    // Not a mean like the rest, but the way to the nearest of the thinned points.
    spread.distance = std::sqrt(least);
    return spread;
}

RoadLand::Wide RoadLand::wide(float x, float z) const {
    // Keeps all four neighbours inside the map: with 104 columns, u ends at 100.99 and columns 99
    // to 102 are read. Farther out, the values at the border go on.
    const float u = std::clamp((x - left_) / mesh, 1.0F, static_cast<float>(across_) - 3.01F);
    const float v = std::clamp((z - top_) / mesh, 1.0F, static_cast<float>(down_) - 3.01F);
    const int i = static_cast<int>(u), j = static_cast<int>(v);
    const std::array columns = weightsAt(u - static_cast<float>(i)),
                     rows = weightsAt(v - static_cast<float>(j));
    Wide blended;
    for (int row = 0; row < 4; ++row) {
        for (int column = 0; column < 4; ++column) {
            blended.add(map_[(j + row - 1) * across_ + i + column - 1], columns[column] * rows[row]);
        }
    }
    return blended;
}

RoadLand::Spot RoadLand::at(float x, float z, float cell) const {
    const Wide far = wide(x, z);
    Spot spot{
        .wild = far.wild, .wood = far.wood, .bare = far.bare, .snow = far.snow, .near = road.nearest(x, z)};
    const RoadLine::Near& near = spot.near;
    const bool isClose = near.distance < RoadLine::reach;
    // Far places count as at least `reach` away, so the distance does not fall back where the map
    // takes over from the nearest road.
    const float distance = isClose ? near.distance : std::max(far.distance, RoadLine::reach);
    spot.fromEdge = distance - near.half;
    spot.town = isClose ? road.trait(RoadTrait::town, near.along) : 0;

    // Waves and shores in the plains; hills, valleys and crests in the mountains
    const float wild = far.wild, calm = 1 - wild;
    float height = far.height;
    // Two sizes of noise have a mean of 0.375; taking off about that much lets the waves sink as
    // well as rise.
    height += calm * (fractalAt(x / 190 + 4, z / 190 + 9, 2) - 0.37F) * 14 * smoothStep(20, 170, distance);
    // Low plains sink by up to 13 units where the noise passes 0.52, so ground at 4 can drop below
    // `water`. Where the wide land is 9 or higher, nothing is taken off.
    height -= calm * smoothStep(0.52F, 0.68F, noiseAt(x / 430 + 3, z / 430 + 8)) * 13 *
              smoothStep(24, 120, distance) * (1 - smoothStep(4.5F, 9, far.height));
    height += wild * (fractalAt(x / 420 + 7, z / 420 + 3, 3) - 0.38F) * 230 * smoothStep(40, 620, distance);
    height += wild * (crestsAt(x / 110 + 2, z / 110 + 5, 3) - 0.50F) * 34 * smoothStep(14, 150, distance);
    // Points more than 8 units apart could hardly show the finer sizes of this roughness, so a
    // coarse mesh gets one.
    height += wild * (fractalAt(x / 24 + 7, z / 24 + 3, cell > 8 ? 1 : 3) - 0.44F) *
              std::min(distance * 0.16F, 6.0F) * smoothStep(7, 30, distance);
    if (isClose) {
        const float bumps =
            (0.25F + wild) * (noiseAt(x / 9, z / 9) - 0.5F) * 1.6F * smoothStep(6, 16, distance);
        // Above the last trees, banks of rock stand beside the road.
        const float bank = wild * smoothStep(165, 190, road.alpine(near.height)) *
                           smoothStep(7, 22, distance) *
                           std::max(0.0F, crestsAt(x / 34 + 6, z / 34 + 1, 2) - 0.46F);
        // The wide height has taken over fully 2 units before `reach`, so no step is left where
        // isClose ends. The order of these blends counts: town levels the land first, then the
        // verge comes to 0.10 under the road, whatever stood there before.
        height = mix(near.around + bumps + 15 * bank, height, smoothStep(16, RoadLine::reach - 2, distance));
        height = mix(height, near.height, spot.town * (1 - smoothStep(22, 44, distance)));
        height = mix(near.height - 0.10F, height, smoothStep(0.8F, 4.2F, spot.fromEdge));
        // Flat triangles between the points of the mesh would else cut through the road. With
        // cells of 2.7 units the ground sinks by another 0.56, and the sunken strip ends 3.63 from
        // the edge.
        const float below = 0.30F + 0.095F * cell;  // under the road
        height -= below * (1 - smoothStep(0.6F, 1.2F + 0.9F * cell, spot.fromEdge));
    }
    spot.height = height;
    if (isClose) shapeChosen(spot);
    return spot;
}

void RoadLand::shapeChosen(Spot& spot) const {
    const RoadLine::Near& near = spot.near;
    if (chosen_.at(near.along, near.side).mounds) {
        constexpr float highest = 2.4F, length = Course::unitsPerKm / 6;  // units: three on each tile
        // Squared below, the sine is 0 at both ends of a mound, so neighbours of different size
        // meet without a step.
        const float rise = std::sin(near.along / length * pi);
        const float size = 0.6F + 0.4F * chanceAt(static_cast<int>(std::floor(near.along / length)), 181);
        spot.height += highest * size * rise * rise * smoothStep(7.5F, 13, spot.fromEdge) *
                       (1 - smoothStep(15, 24, spot.fromEdge)) * (1 - spot.town);
    }
    const std::optional<float> river = chosen_.river(near.along, near.side);
    if (!river) return;
    // This `sight` hides the one of the file: the river ends 40 units from the edge of the road.
    constexpr float deep = 3, sight = 40;  // units
    const float fromMiddle = std::abs(spot.fromEdge - *river), half = ChosenTiles::riverHalf;
    const float banks = 1 - smoothStep(half + 2, half + 9, fromMiddle);
    const float bed = (1 - smoothStep(half - 0.8F, half + 1.2F, fromMiddle)) *
                      (1 - smoothStep(sight - 6, sight, spot.fromEdge));
    // First the banks come level with the road, then the bed is cut. The other way round, the
    // banks would fill the bed again.
    spot.height = mix(spot.height, near.height - 0.1F, banks * smoothStep(0.8F, 4.2F, spot.fromEdge));
    spot.height = mix(spot.height, near.height - deep, bed);
    spot.isInRiver = bed > 0;
}

float RoadLand::trees(float x, float z, const Spot& spot) const {
    if (spot.height < water + 0.5F || spot.isInRiver) return 0;
    const float altitude = road.alpine(spot.height) * 10;
    // More of them in the mountains and where the road leads through woods, but none high up
    const float least = mix(0.60F, 0.42F, spot.wild) - 0.16F * spot.wood + 0.14F * spot.bare;
    float dense = smoothStep(least, least + 0.05F, fractalAt(x / 62 + 5, z / 62, 3) * 1.08F);
    // The noise frays the upper limit: at 0.5, trees thin out from 1470 and are gone at 1820.
    dense *= 1 - smoothStep(1600, 1950, altitude + 260 * noiseAt(x / 50, z / 50));
    return dense * smoothStep(6, 11, spot.fromEdge) * (1 - spot.town);
}
