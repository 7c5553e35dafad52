/*
 * Samples the land on a grid of 25 by 25 corners with one ring around it, then turns the samples
 * into a mesh of 625 vertices and four rims of 25 more. The ring serves the normals alone and gets
 * no vertices. While vertices are written, three flags gather what the ground shows, and in the
 * end they choose the soil. Triangles name vertices by index, so the order in which put() is
 * called must fit inner() and hangRim().
 */
#include "scenery_piece.h"

#include <algorithm>
#include <utility>

/// A square of land. Its rim hangs down, so that no gap opens to a neighbour with a coarser mesh.
void buildLandPiece(const RaceWorld& world, const SceneryKey& key, SceneryPiece& piece) {
    constexpr int cells = 24, side = cells + 3;  // one more all around, for the light
    const float cell = static_cast<float>(key.size) / cells;
    const float left = static_cast<float>(key.i * key.size), top = static_cast<float>(key.j * key.size);
    std::vector<RoadLand::Spot> spots;
    for (int j = -1; j <= cells + 1; ++j) {
        for (int i = -1; i <= cells + 1; ++i) {
            spots.push_back(
                world.land.at(left + static_cast<float>(i) * cell, top + static_cast<float>(j) * cell, cell));
        }
    }
    // Takes -1 to 25 both ways: spot(-1, -1) is the first sample, spot(0, 0) the one with index
    // 28.
    const auto spot = [&](int i, int j) -> const RoadLand::Spot& { return spots[(j + 1) * side + i + 1]; };

    std::vector<GroundVertex> corners;
    std::vector<quint32> triangles;
    bool hasFields = false, hasHeights = false, hasTown = false;
    const auto put = [&](int i, int j, float down) {
        const RoadLand::Spot& here = spot(i, j);
        const float x = left + static_cast<float>(i) * cell, z = top + static_cast<float>(j) * cell;
        // The slope between the neighbours on both sides, two cells apart. With cells of 2 units
        // and heights of 10 and 12 along x, (-2, 4, 0) becomes about (-0.45, 0.89, 0), just steep
        // enough for hasHeights.
        const Vec3 normal = Vec3(spot(i - 1, j).height - spot(i + 1, j).height, 2 * cell,
                                 spot(i, j - 1).height - spot(i, j + 1).height)
                                .normalized();
        // As ground.frag draws them
        hasFields |= here.wild < 0.45F;
        hasHeights |= normal.y() < 0.9F || world.road.alpine(here.height) > 105 || here.snow > 0;
        const float paved = smoothStep(0.7F, 0.95F, here.town) * (1 - smoothStep(24, 40, here.fromEdge));
        hasTown |= paved > 0;
        const float sunny = 1 - 0.75F * world.land.trees(x, z, here);
        corners.push_back({{x, here.height - down, z},
                           {normal.x(), normal.y(), normal.z()},
                           {paved, here.wild},
                           {std::min(here.fromEdge, 60.0F), sunny},
                           {here.wood, here.bare, here.snow, 1}});
    };
    for (int j = 0; j <= cells; ++j) {
        for (int i = 0; i <= cells; ++i) put(i, j, 0);
    }
    const auto inner = [=](int i, int j) { return static_cast<quint32>(j * (cells + 1) + i); };
    for (int j = 0; j < cells; ++j) {
        for (int i = 0; i < cells; ++i) {
            const quint32 a = inner(i, j), b = inner(i + 1, j), c = inner(i + 1, j + 1), d = inner(i, j + 1);
            // Both triangles are wound to face up.
            for (const quint32 corner : {a, d, c, a, c, b}) triangles.push_back(corner);
        }
    }

    const auto hangRim = [&](auto placeAt) {  // goes along a side with the land to its left
        const auto first = static_cast<quint32>(corners.size());
        for (int k = 0; k <= cells; ++k) {
            const auto [i, j] = placeAt(k);
            // With cells of 2 units, the rim hangs 2.3 deep. Its normals and colours are those of
            // the corners above, so it is lit like the land.
            put(i, j, 0.5F + cell * 0.9F);
        }
        for (int k = 0; k < cells; ++k) {
            const auto [i, j] = placeAt(k);
            const auto [nextI, nextJ] = placeAt(k + 1);
            const quint32 a = inner(i, j), b = inner(nextI, nextJ), c = first + static_cast<quint32>(k),
                          d = c + 1;
            // Faces outwards as long as placeAt keeps the land to the left; a side walked the
            // other way would face inwards.
            for (const quint32 corner : {a, c, d, a, d, b}) triangles.push_back(corner);
        }
    };
    hangRim([=](int k) { return std::pair(k, cells); });
    hangRim([=](int k) { return std::pair(cells, cells - k); });
    hangRim([=](int k) { return std::pair(cells - k, 0); });
    hangRim([=](int k) { return std::pair(0, k); });
    piece.setGround(corners, triangles);
    // Town comes first, since neither of the two narrower soils is chosen for paved ground.
    piece.soil = hasTown       ? SceneryPiece::anySoil
                 : !hasHeights ? SceneryPiece::lowland
                 : !hasFields  ? SceneryPiece::highland
                               : SceneryPiece::anySoil;
}
