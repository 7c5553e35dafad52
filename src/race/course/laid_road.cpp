#include "laid_road.h"
#include "random.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <numeric>

namespace {

constexpr float pointGap = 0.5F;  // km between two points of a route
constexpr int straight = 1;
constexpr int leftCorner = 16, rightCorner = 17, street = 18, townEntry = 80;

constexpr int roomBetween = 13;    // units between different stretches
constexpr int sameStretch = 12;    // waypoints
constexpr int widestHeading = 80;  // degrees; open road turns back from there

}  // namespace

LaidRoad::LaidRoad(const QList<RaceItem>& route, Random& chance) : route_(route), chance_(chance) {
    int point = layStart();
    while (point < route.size() - 2) point = layPiece(point);
    layFinish(point);
}

LaidRoad::LaidRoad(const QList<RaceItem>& route, const std::vector<CourseTile>& laid)
    : route_(route), chance_(Random::source()) {
    for (const float km : {-1.F, -0.5F}) lay(straight, km, route[0]);
    for (const CourseTile& tile : laid) {
        tiles.push_back(tile);
        layWaypoints(shortShape(tile.piece), tile.km);
        heading_ += pieceTurn(tile.piece);
    }
}

// Each part tells the point at which the next one begins.

int LaidRoad::layStart() {
    const RaceItem& land = route_[0];
    if (isTown(0)) {
        lay(street, -1, land);
        lay(street, 0, land);
        return 2;
    }
    for (const float km : {-1.F, -0.5F, 0.F}) lay(straight, km, land);
    return 1;
}

int LaidRoad::layPiece(int point) {
    const RaceItem &land = route_[point], &next = route_[point + 1];
    const float km = static_cast<float>(point) * pointGap;
    if (isTown(point)) {
        lay(townPiece(point), km, land);
        return point + 2;
    }
    const bool climbing = land.Slope > 2 && next.Slope > 2;
    if (climbing || (land.Slope < -2 && next.Slope < -2)) {
        lay(hairpin(climbing), km, land);
        return point + 2;
    }
    const bool afterLongPiece = tiles.back().ground != CourseGround::open;
    lay(afterLongPiece ? straight : openPiece(land.Environment), km, land);
    return point + 1;
}

/// The line stands at the route's last point, and a kilometre of road or so lies behind it.
void LaidRoad::layFinish(int point) {
    const int last = static_cast<int>(route_.size()) - 1;
    if (isTown(point)) {
        const int piece = isTown(point - 1) ? street : townEntry;
        RaceItem land = route_[point];
        land.Climate = route_[0].Climate;
        lay(piece, static_cast<float>(point) * pointGap, land);
        lay(piece, static_cast<float>(point + 2) * pointGap, land);
        return;
    }
    for (; point <= last + 1; ++point) {
        lay(straight, static_cast<float>(point) * pointGap, route_[std::min(point, last)]);
    }
}

int LaidRoad::townPiece(int point) const {
    if (point >= 3 && !isTown(point - 1)) return townEntry;
    if (heading_ < -89) return rightCorner;
    if (heading_ > 89) return leftCorner;
    return chance_.oneOf(std::array{street, street, street, leftCorner, rightCorner});
}

/// Hairpins turn the other way each time, the first one back to where the road comes from.
int LaidRoad::hairpin(bool climbing) const {
    const CourseTile& before = tiles.back();
    const bool left = before.ground == CourseGround::hairpins ? pieceTurn(before.piece) > 0 : heading_ >= 0;
    if (climbing) return chance_.oneOf(left ? std::array{37, 40} : std::array{36, 41});
    return chance_.oneOf(left ? std::array{35, 42} : std::array{34, 43});
}

int LaidRoad::openPiece(int environment) const {
    static constexpr std::array rightBends = {1, 2, 4, 6, 8, 10}, leftBends = {1, 3, 5, 7, 9, 11};
    const int choices = environment == 0 ? 3 : 6;  // streets have no sharp bends
    if (heading_ <= -widestHeading) return rightBends[chance_.below(choices)];
    if (heading_ >= widestHeading) return leftBends[chance_.below(choices)];
    if (environment == 0) return chance_.oneOf(std::array{1, 2, 3, 4, 5, 6, 7, 12, 13});
    return chance_.between(1, 13);
}

void LaidRoad::lay(int piece, float km, const RaceItem& land) {
    const CourseGround ground = pieceGround(piece);
    const int climate = land.Climate >= 0 && land.Climate <= 5 ? land.Climate : 0;
    tiles.push_back({.km = km,
                     .piece = piece,
                     .ground = ground,
                     .environment = land.Environment > 7 ? 6 : land.Environment,
                     .climate = climate,
                     .surface = land.Extra1,
                     .slope = land.Slope});
    layWaypoints(pieceShape(piece), km);
    heading_ += pieceTurn(piece);
}

void LaidRoad::layWaypoints(std::span<const RoadArc> arcs, float km) {
    constexpr double degree = std::numbers::pi / 180;
    const auto tile = static_cast<int>(tiles.size()) - 1;
    double heading = heading_ * degree;
    double along = 0;     // units from the beginning of the piece
    double waypoint = 0;  // where the next one stands
    for (const RoadArc& arc : arcs) {
        const double bend = arc.turn * degree / arc.length;  // radians a unit
        // The chord of a part of the arc points half way between the headings at its ends.
        const auto goOn = [&](double length) {
            const double half = bend * length / 2;
            const double chord = half == 0 ? length : length * std::sin(half) / half;
            x_ += chord * std::sin(heading + half);
            z_ -= chord * std::cos(heading + half);
            heading += 2 * half;
            along += length;
        };
        const double end = along + arc.length;
        while (waypoint < end - 0.001) {
            goOn(waypoint - along);
            way.push_back({.x = static_cast<float>(x_),
                           .z = static_cast<float>(z_),
                           .heading = static_cast<float>(heading),
                           .km = km + static_cast<float>(along) / Course::unitsPerKm,
                           .ground = tiles.back().ground,
                           .tile = tile});
            waypoint += Course::waypointGap;
        }
        goOn(end - along);
    }
}

bool LaidRoad::touchesItself() const {
    std::vector<int> upwards(way.size());  // waypoints by their place on the plane's long side
    std::iota(upwards.begin(), upwards.end(), 0);
    std::ranges::sort(upwards, {}, [this](int index) { return way[index].z; });
    for (size_t first = 0; first < upwards.size(); ++first) {
        const CourseWaypoint& here = way[upwards[first]];
        for (size_t second = first + 1; second < upwards.size(); ++second) {
            const CourseWaypoint& there = way[upwards[second]];
            if (there.z - here.z >= roomBetween) break;
            if (std::abs(upwards[first] - upwards[second]) > sameStretch &&
                std::hypot(there.x - here.x, there.z - here.z) < roomBetween) {
                return true;
            }
        }
    }
    return false;
}
