/*
 * Builds one piece of the world by handing its key to the builder for its belt, and packs ground
 * meshes into raw bytes with a box around them.
 */
#include "scenery_piece.h"

#include <algorithm>

SceneryPiece buildPiece(const RaceWorld& world, const SceneryKey& key) {
    SceneryPiece piece;
    switch (key.belt) {
        case SceneryKey::road:
            // Both fill the same piece; a road key's size and j aren't used.
            buildRoadPiece(world, key.i, piece);
            buildRoadside(world, key.i, piece);
            break;
        case SceneryKey::land:
            buildLandPiece(world, key, piece);
            break;
        case SceneryKey::grove:
            buildGrove(world, key, piece);
            break;
    }
    return piece;
}

void SceneryPiece::setGround(const std::vector<GroundVertex>& corners,
                             const std::vector<quint32>& triangles) {
    // Starts inside out so that the first corner sets both ends; without corners it stays so.
    low = Vec3(1e9F, 1e9F, 1e9F);
    high = -low;
    for (const GroundVertex& corner : corners) {
        for (int k = 0; k < 3; ++k) {
            low[k] = std::min(low[k], corner.place[k]);
            high[k] = std::max(high[k], corner.place[k]);
        }
    }
    // QByteArray copies the bytes, so the corners may go afterwards. Their layout is that of
    // GroundVertex.
    vertices = QByteArray(reinterpret_cast<const char*>(corners.data()),
                          static_cast<qsizetype>(corners.size() * sizeof(GroundVertex)));
    indices = bytesOf(triangles);
}

QByteArray SceneryPiece::bytesOf(const std::vector<quint32>& triangles) {
    return {reinterpret_cast<const char*>(triangles.data()),
            static_cast<qsizetype>(triangles.size() * sizeof(quint32))};
}
