/*
 * Moves a rider along the road in time steps, turning him gradually towards the waypoint he aims
 * at. `stand` puts him on a waypoint and makes it his stop too, so `ride` does nothing until
 * `nextWp` is raised. `nextWp` must stay a valid index of the way, since `ride` reads up to it.
 */
#include "super_bratislavas_mover.h"

#include <algorithm>
#include <cmath>
#include <numbers>

void SuperBratislavasMover::ride(const Course& course, float seconds) {
    constexpr float reached = 5;  // units
    if (currentWaypoint >= nextWp) return;
    const auto& way = course.way();
    if (std::hypot(way[currentWaypoint].x - x, way[currentWaypoint].z - z) < reached) ++currentWaypoint;
    x += std::sin(heading) * speed * seconds;
    z -= std::cos(heading) * speed * seconds;
    const CourseWaypoint& aim = way[currentWaypoint];
    // The remainder picks the shorter way round: from heading 3 to -3 the difference of -6 becomes
    // about 0.28.
    const float turn =
        std::remainder(std::atan2(aim.x - x, z - aim.z) - heading, 2 * std::numbers::pi_v<float>);
    heading += turn * std::min(rotationSpeed * seconds, 1.0F);
}

void SuperBratislavasMover::stand(const Course& course, int waypoint) {
    // On a road without tiles `standAtEnd` asks for waypoint -1, which becomes 0.
    nextWp = currentWaypoint = std::max(waypoint, 0);
    if (course.way().empty()) {
        x = z = heading = 0;
        return;
    }
    const CourseWaypoint& here = course.way()[currentWaypoint];
    x = here.x;
    z = here.z;
    heading = here.heading;
}

CoursePlace SuperBratislavasMover::place(const Course& course) const {
    if (course.way().empty()) return {};
    CourseRider rider;
    rider.x = x;
    rider.z = z;
    rider.waypoint = currentWaypoint;
    return placeOn(course, rider);
}
