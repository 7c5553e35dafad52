/*
 * Decides once, waypoint by waypoint, who stands beside the road, and answers by place afterwards.
 * A cluster has its own chance of going on, so people gather in stretches.
 */
#include "roadside_crowd.h"

#include "course_crowd.h"
#include "random.h"

#include <cmath>

RoadsideCrowd::RoadsideCrowd(const Course& course, bool isTimeTrial) {
    constexpr int denseFrom = 200;
    SeededRandom chance(course.way().size());  // a stage has the same crowd every time
    bool isCluster = false, isLeft = false;
    for (int waypoint = 0; waypoint < std::ssize(course.way()); ++waypoint) {
        const CourseCrowd crowd =
            isTimeTrial ? crowdAtTimeTrial(course, waypoint) : crowdAtRace(course, waypoint);
        Stand stand;
        const auto& [left, right] = course.tiles()[course.way()[waypoint].tile].sides;
        if (left.spectators >= 0 || right.spectators >= 0) {  // somebody has said who stands here
            // An empty stand keeps one entry for each waypoint, which `at` relies on. Nothing is
            // drawn here, and a cluster can go on behind the tile.
            stands_.push_back(stand);
            continue;
        }
        if (chance.below(1000) < (isCluster ? crowd.goesOn : crowd.begins)) {
            // Drawn only when a cluster begins, so it stays on one side.
            if (!isCluster) isLeft = chance.below(2) == 1;
            isCluster = true;
            stand = {cluster, isLeft, crowd.begins >= denseFrom};
        } else {
            if (chance.below(1000) < crowd.begins) stand = {single, isLeft, false};
            isCluster = false;
        }
        stands_.push_back(stand);
    }
}

// Places before the first waypoint or past the last have nobody.
RoadsideCrowd::Stand RoadsideCrowd::at(float along) const {
    const auto waypoint = static_cast<int>(std::floor(along / Course::waypointGap));
    return waypoint < 0 || waypoint >= std::ssize(stands_) ? Stand{} : stands_[waypoint];
}
