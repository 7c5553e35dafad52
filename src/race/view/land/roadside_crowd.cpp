#include "roadside_crowd.h"

#include "random.h"

#include <cmath>

namespace {

/// Chances at a waypoint, of a thousand.
struct Density {
    int goesOn;  ///< a cluster reaches up to here
    int begins;  ///< a new one, or somebody who stands alone
    bool isDense;
};

Density densityOn(const CourseTile& tile) {
    const bool isCrowded = tile.ground != CourseGround::open || tile.environment == 0;
    if (isCrowded) return {500, 200, true};
    const bool isIndustrial = tile.environment == 1, isHilly = std::abs(tile.slope) > 2;
    if (isIndustrial || isHilly) return {400, 100, false};
    return {300, 50, false};
}

}  // namespace

RoadsideCrowd::RoadsideCrowd(const Course& course) {
    SeededRandom chance(course.way().size());  // a stage has the same crowd every time
    bool isCluster = false, isLeft = false;
    for (const CourseWaypoint& point : course.way()) {
        const Density density = densityOn(course.tiles()[point.tile]);
        Stand stand;
        if (chance.below(1000) < (isCluster ? density.goesOn : density.begins)) {
            if (!isCluster) isLeft = chance.below(2) == 1;
            isCluster = true;
            stand = {cluster, isLeft, density.isDense};
        } else {
            if (chance.below(1000) < density.begins) stand = {single, isLeft, false};
            isCluster = false;
        }
        stands_.push_back(stand);
    }
}

RoadsideCrowd::Stand RoadsideCrowd::at(float along) const {
    const auto waypoint = static_cast<int>(std::floor(along / Course::waypointGap));
    return waypoint < 0 || waypoint >= std::ssize(stands_) ? Stand{} : stands_[waypoint];
}
