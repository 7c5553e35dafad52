/*
 * Turns the waypoints of a course into a dense row of points and answers where the road runs, what
 * it is like and which part of it is nearest. The constructor lays the points flat, raises them by
 * the route, marks traits for each point, sorts the points into squares and places the banners.
 * That order is needed: markGround() reads the slopes that raise() leaves, and placeBanners()
 * looks at the finished curve. Points and traits share one index, so `along`, which is 0 at the
 * first waypoint behind the start way, leads to both.
 */
#include "road_line.h"

#include "route_points.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float runOut = 260;  // units of straight road behind the last waypoint: it shall not end in sight
constexpr float roomForRoad = 60;  // units that it keeps from the rest of the road
constexpr float pointKm = 0.5F;    // between two points of the route

/// The mean of the values up to `reach` places away. The ends stay where they are.
std::vector<float> smoothed(const std::vector<float>& values, int reach) {
    // Running sums make the cost independent of `reach`; doubles keep long roads from losing
    // digits.
    std::vector<double> sums(values.size() + 1);
    for (size_t k = 0; k < values.size(); ++k) sums[k + 1] = sums[k] + static_cast<double>(values[k]);
    const int last = static_cast<int>(values.size()) - 1;
    std::vector<float> means(values.size());
    for (int k = 0; k <= last; ++k) {
        // The window shrinks evenly on both sides, so an even climb stays as it is. With a reach
        // of 12, place 2 takes the mean of places 0 to 4.
        const int around = std::min({reach, k, last - k});
        means[k] = static_cast<float>((sums[k + around + 1] - sums[k - around]) / (2 * around + 1));
    }
    return means;
}

template <class Value>
Value curve(const std::vector<Value>& values, size_t from, float t) {  // Catmull-Rom
    // Runs from b at t = 0 to c at t = 1. It needs one value before `from` and two behind it.
    const Value &a = values[from - 1], &b = values[from], &c = values[from + 1], &d = values[from + 2];
    return 0.5F * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) +
                   (3 * b - a - 3 * c + d) * (t * t * t));
}

float heightAt(const QList<RaceItem>& route, float km) {
    // Stops short of the last point so that from + 1 exists; the route needs two points at least.
    // 0.75 km gives 1.5, halfway between points 1 and 2.
    const float place = std::clamp(km / pointKm, 0.0F, static_cast<float>(route.size()) - 1.001F);
    const auto from = static_cast<qsizetype>(place);
    return mix(static_cast<float>(route[from].Height), static_cast<float>(route[from + 1].Height),
               place - static_cast<float>(from));
}

}  // namespace

RoadLine::RoadLine(const Course& course, const QList<RaceItem>& route, const PartOfWorld& part)
    : plains_(static_cast<float>(part.plains)),
      warmth_(static_cast<float>(part.treeLine()) / 10 - treeLine),
      thinness_((PartOfWorld::alpineSnowLine / 10.0F - treeLine) /
                static_cast<float>(part.snowLine - part.treeLine()) * 10) {
    finish_ = course.finishLine();
    layPoints(course);
    raise(route);
    markGround(course, route);
    sortIntoSquares();
    placeBanners(course, route);
}

void RoadLine::layPoints(const Course& course) {
    std::vector<Vec3> corners;
    for (const std::vector<CourseWaypoint>* way : {&course.startWay(), &course.way()}) {
        for (const CourseWaypoint& point : *way) corners.push_back({point.x, 0, point.z});
    }
    // Points of the start way get negative values.
    begin_ = -static_cast<float>(course.startWay().size()) * Course::waypointGap;
    // The road goes on straight as long as nothing is in its way.
    const Vec3 step = corners.back() - corners[corners.size() - 2];
    const size_t laid = corners.size();
    for (int k = 0; static_cast<float>(k) * Course::waypointGap < runOut; ++k) {
        const Vec3 next = corners.back() + step;
        const auto isNear = [&](const Vec3& corner) { return (corner - next).length() < roomForRoad; };
        // The last 20 waypoints are left out, as the straight road would be too near to them at
        // once. Taken anew each round, since push_back may move the corners.
        const auto old =
            corners.begin() + static_cast<std::ptrdiff_t>(laid) - 20;  // the road that leads here
        if (std::any_of(corners.begin(), old, isNear)) break;
        corners.push_back(next);
    }
    // One made-up corner at each end gives the curve its outer neighbours.
    corners.insert(corners.begin(), 2 * corners[0] - corners[1]);
    corners.push_back(corners.back() + step);
    // Ten real corners make twelve with the made-up ones, and nine gaps of road.
    const float length = static_cast<float>(corners.size() - 3) * Course::waypointGap;
    for (float along = 0; along < length; along += gap) {
        const float place = along / Course::waypointGap;
        const auto from = static_cast<size_t>(place);
        points_.push_back(curve(corners, from + 1, place - static_cast<float>(from)));
    }
}

void RoadLine::raise(const QList<RaceItem>& route) {
    // Polders lie below the sea; here, all of their stage is lifted above it.
    constexpr float lowest = 3.2F;  // units
    const int lowestPoint = std::ranges::min_element(route, {}, &RaceItem::Height)->Height;
    // A lowest point of -4 gives a lift of 3.6 and ends up at 3.2 units. Where the lowest is 32 or
    // more, nothing is lifted.
    const float lift = std::max(0.0F, lowest - static_cast<float>(lowestPoint) / 10);
    std::vector<float> heights;
    for (size_t k = 0; k < points_.size(); ++k) {
        heights.push_back(heightAt(route, alongOf(k) / Course::unitsPerKm) / 10 + lift);
    }
    // Smoothing twice rounds off the kinks that a single mean leaves where the climb changes.
    heights = smoothed(smoothed(heights, 12), 12);
    std::vector<float>& slopes = values(RoadTrait::slope);
    for (size_t k = 0; k < points_.size(); ++k) {
        points_[k].setY(heights[k]);
        // Up to three points to either side, fewer at the ends; the division below uses the true
        // span.
        const size_t before = k < 3 ? 0 : k - 3, behind = std::min(k + 3, points_.size() - 1);
        slopes.push_back((heights[behind] - heights[before]) / (static_cast<float>(behind - before) * gap));
    }
}

void RoadLine::markGround(const Course& course, const QList<RaceItem>& route) {
    constexpr float openHalf = 4.5F, townHalf = 5.2F;  // units
    for (size_t k = 0; k < points_.size(); ++k) {
        const float along = alongOf(k);
        const bool beforeStart = along < 0;
        const std::vector<CourseWaypoint>& way =
            beforeStart || course.way().empty() ? course.startWay() : course.way();
        const auto index = static_cast<int>((along - (beforeStart ? begin_ : 0)) / Course::waypointGap);
        // On the straight road behind the last waypoint, the index would run past the end, so the
        // last tile goes on.
        const CourseTile& tile =
            course.tiles()[way[std::clamp(index, 0, static_cast<int>(way.size()) - 1)].tile];
        const float altitude = heightAt(route, along / Course::unitsPerKm) - plains_;
        const float steep = std::abs(values(RoadTrait::slope)[k]);
        const bool isTown = tile.ground == CourseGround::town, isOpen = tile.ground == CourseGround::open;
        const auto mark = [this](RoadTrait trait, float value) { values(trait).push_back(value); };
        mark(RoadTrait::halfWidth, isTown ? townHalf : openHalf);
        // Height alone brings 0.75 at most, steepness alone 0.6. At 875 above the plains with a
        // slope of 4.5 %, both are half way: 0.375 + 0.3 = 0.675.
        mark(RoadTrait::wild,
             within01(smoothStep(250, 1500, altitude) * 0.75F + smoothStep(0.025F, 0.065F, steep) * 0.6F));
        mark(RoadTrait::twist, tile.ground == CourseGround::hairpins);
        mark(RoadTrait::town, isTown);
        mark(RoadTrait::houses, isOpen && tile.environment == 0);
        mark(RoadTrait::works, isOpen && tile.environment == 1);
        mark(RoadTrait::wood, tile.environment == 3);
        mark(RoadTrait::bare, tile.environment >= 4 && tile.environment <= 6);
        mark(RoadTrait::snow, tile.climate == 2);
        mark(RoadTrait::cobbles, tile.surface == cobbledSurface);
        mark(RoadTrait::gravel, tile.surface == gravelSurface);
    }
    struct Softness {
        RoadTrait trait;
        int reach;  // points to either side
    };
    // Most marks are plain 0 or 1 until here; this turns their edges into ramps. `wild` stands
    // twice on purpose of its shape: the second pass rounds the corners of the first.
    for (const Softness& soft : {Softness{RoadTrait::halfWidth, 12},
                                 {RoadTrait::wild, 120},
                                 {RoadTrait::wild, 120},
                                 {RoadTrait::twist, 20},
                                 {RoadTrait::town, 14},
                                 {RoadTrait::houses, 5},
                                 {RoadTrait::works, 5},
                                 {RoadTrait::wood, 25},
                                 {RoadTrait::bare, 40},
                                 {RoadTrait::snow, 60},
                                 {RoadTrait::cobbles, 1},
                                 {RoadTrait::gravel, 1}}) {
        values(soft.trait) = smoothed(values(soft.trait), soft.reach);
    }
}

Vec3 RoadLine::bend(float from, float to) const {
    // How far the middle of the road lies off the middle of the straight line between both ends;
    // zero on a straight, even road.
    return along((from + to) / 2).at - (along(from).at + along(to).at) / 2;
}

/// Where the road turns back: the columns of an arch would hide who rides behind the bend.
bool RoadLine::isHairpin(float place) const {
    // On a circle of radius 15 the road strays about 4.6 from the line and counts as a hairpin; at
    // radius 20 it is 3.5 and does not.
    constexpr float around = 12, most = 4;  // units: of road, and that it may bend there
    return bend(place - around, place + around).length() > most;
}

void RoadLine::placeBanners(const Course& course, const QList<RaceItem>& route) {
    const QString town = route.first().Name;
    banners_.push_back({RoadBanner::start, 0, town.isEmpty() ? "KM 0" : town});
    for (const CourseGate& gate : course.gates()) {
        const RaceItem& point = route[gate.point];
        // A gate at the finish stays a finish, even if its point has another type.
        const RoadBanner::Kind kind = gate.finish                       ? RoadBanner::finish
                                      : point.Type == PointType::sprint ? RoadBanner::sprint
                                                                        : RoadBanner::summit;
        banners_.push_back({kind, static_cast<float>(gate.waypoint) * Course::waypointGap, point.Name});
    }
    const float lastKilometre = finish_ - Course::unitsPerKm;
    const auto lastKilometreKind =
        isHairpin(lastKilometre) ? RoadBanner::distance : RoadBanner::lastKilometre;
    // A stage of a kilometre or less gets no such banner.
    if (lastKilometre > 0) banners_.push_back({lastKilometreKind, lastKilometre, "1 KM"});
    for (const CourseSign& sign : course.signs()) {
        banners_.push_back({RoadBanner::distance, static_cast<float>(sign.waypoint) * Course::waypointGap,
                            QString("%1 KM").arg(sign.kmToGo)});
    }
}

void RoadLine::sortIntoSquares() {
    float right = -1e9F, bottom = -1e9F;
    left_ = top_ = 1e9F;
    for (const Vec3& point : points_) {
        left_ = std::min(left_, point.x());
        right = std::max(right, point.x());
        top_ = std::min(top_, point.z());
        bottom = std::max(bottom, point.z());
    }
    // This margin and the three squares added below keep all neighbours of a point inside the
    // grid.
    left_ -= 2 * reach;
    top_ -= 2 * reach;
    across_ = static_cast<int>((right - left_) / reach) + 3;
    down_ = static_cast<int>((bottom - top_) / reach) + 3;
    squares_.resize(static_cast<size_t>(across_) * static_cast<size_t>(down_));
    for (size_t k = 0; k < points_.size(); ++k) {
        const int i = static_cast<int>((points_[k].x() - left_) / reach);
        const int j = static_cast<int>((points_[k].z() - top_) / reach);
        // Each point goes into its own square and the eight around it. As a square is `reach`
        // wide, nearest() finds all points within `reach` by looking into a single one.
        for (int down = j - 1; down <= j + 1; ++down) {
            for (int across = i - 1; across <= i + 1; ++across) {
                squares_[down * across_ + across].push_back(static_cast<int>(k));
            }
        }
    }
}

// The last place that along() can reach before it clamps.
float RoadLine::end() const { return alongOf(points_.size() - 4); }

float RoadLine::trait(RoadTrait trait, float along) const {
    const std::vector<float>& list = traits_[static_cast<size_t>(trait)];
    // Before the first point and behind the last, the outermost values hold; from + 1 stays inside
    // the list.
    const float place = std::clamp((along - begin_) / gap, 0.0F, static_cast<float>(list.size() - 2));
    const auto from = static_cast<size_t>(place);
    return mix(list[from], list[from + 1], place - static_cast<float>(from));
}

RoadPlace RoadLine::along(float along, float side) const {
    // curve() reads from - 1 to from + 2, so places too close to either end are moved inwards.
    const float place = std::clamp((along - begin_) / gap, 1.0F, static_cast<float>(points_.size() - 4));
    const auto from = static_cast<size_t>(place);
    const float t = place - static_cast<float>(from);
    // From one point behind the place to one point ahead, so the direction turns evenly and does
    // not jump at the points.
    const Vec3 forward =
        (mix(points_[from + 1], points_[from + 2], t) - mix(points_[from - 1], points_[from], t))
            .normalized();
    // Level even on a climb, so `side` shifts a place without changing its height. Positive is to
    // the right.
    const Vec3 right = Vec3::crossProduct(forward, {0, 1, 0}).normalized();
    return {curve(points_, from, t) + right * side, forward, right};
}

RoadLine::Near RoadLine::nearest(float x, float z) const {
    Near found;
    // Rounds down, as a plain cast would turn -0.5 into 0 and take a place outside for one in the
    // first square.
    const int i = static_cast<int>(std::floor((x - left_) / reach)),
              j = static_cast<int>(std::floor((z - top_) / reach));
    if (i < 0 || j < 0 || i >= across_ || j >= down_) return found;
    float least = 1e9F, sum = 0, weights = 0;  // least: squared
    int nearest = -1;
    for (const int k : squares_[j * across_ + i]) {
        const float dx = points_[k].x() - x, dz = points_[k].z() - z, squared = dx * dx + dz * dz;
        if (squared < least) {
            least = squared;
            nearest = k;
        }
        // Near points count most, but all in the square have a say, so land between two legs of a
        // hairpin gets a height between both. The 4 keeps the weight finite on a point.
        const float weight = 1 / ((squared + 4) * std::sqrt(squared + 4));
        sum += weight * points_[k].y();
        weights += weight;
    }
    // The square also holds points farther off than `reach`; these do not count as close.
    if (nearest < 0 || least > reach * reach) return found;

    // Between the points: on the line through the neighbours
    const Vec3 &a = points_[std::max(nearest - 1, 0)],
               &b = points_[std::min(nearest + 1, static_cast<int>(points_.size()) - 1)];
    const float lx = b.x() - a.x(), lz = b.z() - a.z(), squaredLength = lx * lx + lz * lz;
    const float t = within01(((x - a.x()) * lx + (z - a.z()) * lz) / squaredLength);
    // In a bend the straight line cuts the corner, and the point itself can be nearer than the
    // line.
    found.distance = std::min(std::hypot(a.x() + lx * t - x, a.z() + lz * t - z), std::sqrt(least));
    // Positive to the right, as in along().
    found.side = (x - a.x()) * -lz + (z - a.z()) * lx > 0 ? found.distance : -found.distance;
    // From the point before to the one behind are two gaps: with nearest = 50, t = 0.5 gives place
    // 50 and t = 0.75 gives 50.5.
    found.along = alongOf(0) + (static_cast<float>(nearest) - 1 + 2 * t) * gap;
    found.height = mix(a.y(), b.y(), t);
    found.half = half(found.along);
    found.around = sum / weights;
    return found;
}
