#include "course_rider.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float reached = 2;  // units before a waypoint, where a rider looks for the next one
constexpr float lineReach = 10;

/// A place as a waypoint sees it.
struct Seen {
    float ahead = 0, right = 0;  // units
};

Seen seenFrom(const CourseWaypoint& waypoint, float x, float z) {
    const float sine = std::sin(waypoint.heading), cosine = std::cos(waypoint.heading);
    const float dx = x - waypoint.x, dz = z - waypoint.z;
    return {.ahead = dx * sine - dz * cosine, .right = dx * cosine + dz * sine};
}

/// Where a rider steers: the waypoint, moved over to his lane.
struct Aim {
    float dx = 0, dz = 0;  // units from him
};

Aim aimOf(const CourseWaypoint& waypoint, const CourseRider& rider) {
    return {.dx = waypoint.x - std::cos(waypoint.heading) * rider.lane - rider.x,
            .dz = waypoint.z - std::sin(waypoint.heading) * rider.lane - rider.z};
}

float eased(float from, float to, float share) { return from + (to - from) * std::min(share, 1.F); }

}  // namespace

void ride(const Course& course, CourseRider& rider, float nextSpeed, float nextLane, CourseEasing easing,
          float seconds) {
    const std::vector<CourseWaypoint>& way = course.way();
    // By the line across the road, not by the distance: so nobody ever misses a waypoint.
    if (seenFrom(way[rider.waypoint], rider.x, rider.z).ahead > -reached &&
        rider.waypoint + 1 < std::ssize(way)) {
        rider.metres = static_cast<int>(std::lround(way[rider.waypoint].km * 1000));
        ++rider.waypoint;
    }
    rider.speed = eased(rider.speed, nextSpeed, easing.speed * seconds);
    rider.lane = eased(rider.lane, nextLane, easing.lane * seconds);
    rider.x += std::sin(rider.heading) * rider.speed * seconds;
    rider.z -= std::cos(rider.heading) * rider.speed * seconds;

    const Aim aim = aimOf(way[rider.waypoint], rider);
    rider.toWaypoint = std::hypot(aim.dx, aim.dz);
    const float turn =
        std::remainder(std::atan2(aim.dx, -aim.dz) - rider.heading, 2 * std::numbers::pi_v<float>);
    rider.heading += turn * std::min(easing.turn * rider.speed * seconds, 1.F);
}

std::optional<float> crossedLine(const Course& course, int waypoint, const CourseRider& before,
                                 const CourseRider& after) {
    const CourseWaypoint& line = course.way()[waypoint];
    const Seen from = seenFrom(line, before.x, before.z), to = seenFrom(line, after.x, after.z);
    if (from.ahead >= 0 || to.ahead < 0) return {};
    const float share = from.ahead / (from.ahead - to.ahead);
    if (std::abs(std::lerp(from.right, to.right, share)) > lineReach) return {};
    return share;
}

CoursePlace placeOn(const Course& course, const CourseRider& rider) {
    const std::vector<CourseWaypoint>& way = course.way();
    // He is before the waypoint that he steers for, or on the inside of a bend a little beyond it.
    int next = std::min(rider.waypoint + 1, static_cast<int>(way.size()) - 1);
    Seen ahead = seenFrom(way[next], rider.x, rider.z);
    for (; ahead.ahead < 0 && next > 0; --next) {
        const Seen back = seenFrom(way[next - 1], rider.x, rider.z);
        if (back.ahead >= 0) {
            const float share = back.ahead / (back.ahead - ahead.ahead);
            return {.along = (static_cast<float>(next - 1) + share) * Course::waypointGap,
                    .side = std::lerp(back.right, ahead.right, share)};
        }
        ahead = back;
    }
    return {.along = static_cast<float>(next) * Course::waypointGap + ahead.ahead, .side = ahead.right};
}
