#include "course_crowd.h"

#include <cmath>

CourseCrowd crowdAtRace(const Course& course, int waypoint) {
    constexpr int urban = 0, industrial = 1;
    const CourseTile& tile = course.tiles()[course.way()[waypoint].tile];
    if (tile.ground != CourseGround::open || tile.environment == urban) return {.begins = 200, .goesOn = 500};
    if (tile.environment == industrial || std::abs(tile.slope) > 2) return {.begins = 100, .goesOn = 400};
    return {.begins = 50, .goesOn = 300};
}

CourseCrowd crowdAtTimeTrial(const Course& course, int waypoint) {
    constexpr int nearStart = 5 * Course::waypointsPerKm, nearFinish = 50;  // waypoints
    const int line = course.finish().waypoint;
    const float length = course.way()[line].km;
    if (waypoint < 1 || waypoint > line - 2) return {};
    if (length < 6) return {.begins = 300, .goesOn = 700};
    if (length < 15) return {.begins = 200, .goesOn = 500};
    if (waypoint < nearStart) return {.begins = 400, .goesOn = 600};
    if (waypoint >= line - nearFinish) return {.begins = 400, .goesOn = 800};
    return {};
}
