#pragma once

#include "race_world.h"

#include <QByteArray>
#include <QVector4D>

#include <array>
#include <compare>

struct MeshVertex;

/// What stands on the land, drawn as instances of one mesh each.
enum class SceneryKind : quint8 {
    person,
    flag,
    spruce,
    broadleaf,
    palm,
    tuft,
    rock,
    barrier,
    house,
    hall,
    church,
    wall,
    bunting,
    camper,
    tent,
    car,
    billboard,
    pole,
    river,
    count
};

/// Fronts of buildings: town houses come first, four of each other kind follow.
inline constexpr float firstHall = 8, firstCottage = 12;

/// `data.z` of a broad-leaved tree whose crown spreads like a roof, or is red.
inline constexpr float flatCrown = 2, redCrown = 3;

/// What grows in a part of the world.
struct RegionTrees {
    float dense = 1;                     ///< as a part of what grows in Europe
    float palms = 0;                     ///< share of them in the lowlands
    float firs = 0.05F, firsFrom = 900;  ///< share below this height, in alpine m; above it there are more
    float cypresses = 0;                 ///< share of narrow ones among the others
    bool areFlat = false;                ///< see `flatCrown`
    float slender = 0;                   ///< share of tall ones, as poplars and birches are
    float red = 0;                       ///< share of maples and others with red leaves

    bool hasPalms() const { return palms > 0.3F; }  ///< along roads and in gardens
    static const RegionTrees& of(WorldRegion region);
};

struct SceneryThing {
    Vec3 at;
    float turn = 0;  ///< radians: 0 looks to −z
    Vec3 size{1, 1, 1};
    QVector4D data;                ///< see the vertex shader of its kind
    QVector4D colour{1, 1, 1, 1};  ///< its alpha: how much of its kind's sight it is seen from
    bool isInRow = false;          ///< its neighbours touch it, and their shadows don't overlap
};

/// A corner of road or land, as their shaders read it.
struct GroundVertex {
    float place[3], normal[3];
    float uv[2];    ///< road: units to the right, and along; land: paved, wild
    float edge[2];  ///< road: half of the width, writing (+2 in a town); land: units from the road, open to
                    ///< the sun
    float soil[4];  ///< road: cobbles (1) to gravel (−1), wild, snow, bare; land: wood, bare, snow, 1
};

/// A part of the world. Built on another thread, then never changed.
struct SceneryPiece {
    QByteArray vertices, indices;  ///< of the ground; empty if there are only things
    QByteArray vergeIndices;       ///< of a road's edges, between the same vertices
    /// What it can show: the land's shader costs less where there is no town, and no fields or neither rock
    /// nor snow; the road's where there is nothing but asphalt.
    enum Soil : quint8 { anySoil, lowland, highland, asphalt } soil = anySoil;
    Vec3 low, high;  ///< box around the ground
    std::array<std::vector<SceneryThing>, static_cast<size_t>(SceneryKind::count)> things;

    std::vector<SceneryThing>& of(SceneryKind kind) { return things[static_cast<size_t>(kind)]; }
    const std::vector<SceneryThing>& of(SceneryKind kind) const { return things[static_cast<size_t>(kind)]; }
    void setGround(const std::vector<GroundVertex>& corners, const std::vector<quint32>& triangles);
    static QByteArray bytesOf(const std::vector<quint32>& triangles);
};

/// Which piece of the world.
struct SceneryKey {
    enum Belt : quint8 { road, land, grove } belt;
    int size;  ///< units; 0 for road
    int i, j;  ///< road: the i-th piece from its beginning on; others: a square of the plane
    auto operator<=>(const SceneryKey&) const = default;

    // In units
    static constexpr int roadPiece = 25;
    static constexpr int groveSize = 96;
    static constexpr int smallestLand = 64;  ///< each next one is twice as wide
    static constexpr int largestLand = 1024;
};

/// A piece depends on its key and the stage alone, so that a place looks the same every time.
SceneryPiece buildPiece(const RaceWorld& world, const SceneryKey& key);

// Each in a file of its own
void buildRoadPiece(const RaceWorld& world, int number, SceneryPiece& piece);
void buildRoadside(const RaceWorld& world, int number, SceneryPiece& piece);
void buildLandPiece(const RaceWorld& world, const SceneryKey& key, SceneryPiece& piece);
void buildGrove(const RaceWorld& world, const SceneryKey& key, SceneryPiece& piece);
