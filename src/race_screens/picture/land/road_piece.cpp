/*
 * Lays a strip of ground across the road, 21 rows of 11 corners, and joins them into triangles. A
 * row takes its width and traits from RoadLine at its own place, so the strip follows bends and
 * changes of width. Two index lists share the one set of corners: the paved middle and the verge.
 * The piece counts as plain asphalt only if no row and no line asks for more.
 */
#include "scenery_piece.h"

#include <array>
#include <cmath>

/// The road, its shoulders, and a skirt that reaches into the land.
void buildRoadPiece(const RaceWorld& world, int number, SceneryPiece& piece) {
    const RoadLine& road = world.road;
    constexpr int rows = 20, columns = 10, vergeColumns = 3;
    constexpr float paved = 0.36F;  // units beyond the edge: as far as road.frag lets asphalt run out
    const float from = road.begin() + static_cast<float>(number * SceneryKey::roadPiece);
    std::vector<GroundVertex> corners;
    // The 2 units to spare keep a piece from counting as plain when a line lies just beyond its
    // end.
    const auto hasLine = [&](float line) {
        return line > from - 2 && line < from + SceneryKey::roadPiece + 2;
    };
    bool isPlain = !hasLine(0) && !hasLine(road.finish());
    for (int row = 0; row <= rows; ++row) {
        // The last row lies where the first row of the next piece does, so the two meet without a
        // gap.
        const float along = from + static_cast<float>(SceneryKey::roadPiece * row) / rows,
                    half = road.half(along);
        const std::array across = {-half - 2.6F, -half - 2.1F, -half - 1.2F, -half - paved, -half / 2,  0.0F,
                                   half / 2,     half + paved, half + 1.2F,  half + 2.1F,   half + 2.6F};
        // Taken off the height, so a negative value lifts: the middle lies 0.05 above the edge of
        // the paving, the outermost corners 2.2 below it.
        constexpr std::array down = {2.2F,   0.42F, 0.08F, 0.0F,  -0.04F, -0.05F,
                                     -0.04F, 0.0F,  0.08F, 0.42F, 2.2F};
        // On climbs, fans write on the road.
        const float cobbles = road.trait(RoadTrait::cobbles, along),
                    gravel = road.trait(RoadTrait::gravel, along);
        const float writing = cobbles + gravel > 0
                                  ? 0
                                  : smoothStep(0.045F, 0.06F, road.trait(RoadTrait::slope, along)) *
                                        smoothStep(0.50F, 0.56F, noiseAt(along / 90, 5));
        isPlain &= writing + cobbles + gravel == 0;
        // Shares a number with the writing further down: writing of 0.4 in a town is sent as 2.4,
        // so the writing must stay below 2.
        const float town = road.trait(RoadTrait::town, along) > 0.83F ? 1 : 0;  // as the land is paved
        for (int column = 0; column <= columns; ++column) {
            const RoadPlace place = road.along(along, across[column]);
            const Vec3 up = Vec3::crossProduct(place.right, place.forward).normalized();
            corners.push_back({{place.at.x(), place.at.y() - down[column], place.at.z()},
                               {up.x(), up.y(), up.z()},
                               {across[column], along},
                               {half, writing + 2 * town},
                               {cobbles - gravel, road.trait(RoadTrait::wild, along),
                                road.trait(RoadTrait::snow, along), road.trait(RoadTrait::bare, along)}});
        }
    }
    std::vector<quint32> middle, verge;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const auto here = static_cast<quint32>(row * (columns + 1) + column), next = here + columns + 1;
            // Columns 3 to 6 lie between the edges of the paving; 0 to 2 and 7 to 9 are verge.
            std::vector<quint32>& triangles =
                column < vergeColumns || column >= columns - vergeColumns ? verge : middle;
            for (const quint32 corner : {here, here + 1, next + 1, here, next + 1, next})
                triangles.push_back(corner);
        }
    }
    piece.soil = isPlain ? SceneryPiece::asphalt : SceneryPiece::anySoil;
    piece.setGround(corners, middle);
    piece.vergeIndices = SceneryPiece::bytesOf(verge);
}
