#include "pictured_race.h"
#include "road_case.h"

namespace {

/// The race puts its riders in order at each tick only, and they overtake each other in between.
TEST(WinnerInSight, IsWhoComesToTheLineAlone) {
    struct Case {
        const char* name;
        std::array<float, 3> toLine;  // units, in the order of the latest tick
        int winner;                   // of these
    };
    constexpr int nobody = -1;
    for (const auto& [name, toLine, winner] : {Case{"alone", {5, 12, 14}, 0},
                                               {"alone for some time", {8.5F, 40, 40}, 0},
                                               {"too early", {20, 40, 40}, nobody},
                                               {"may still be caught", {8, 12, 20}, nobody},
                                               {"the third has come up to him", {5, 12, 6}, nobody},
                                               {"the second has left him behind", {9, 4, 13}, 1}}) {
        SCOPED_TRACE(name);
        const RoadStage stage = plainStage(3);
        SeededRandom chance(3);
        const Course course(stage.stageData, chance);
        LiveRoadRace race(stage, course, chance);
        race.start();
        for (int place = 0; place < 3; ++place) {
            const float along = course.finishLine() - toLine[place];
            const auto waypoint = static_cast<int>(along / Course::waypointGap);
            const CourseWaypoint &from = course.way()[waypoint], &to = course.way()[waypoint + 1];
            const float share = along / Course::waypointGap - static_cast<float>(waypoint);
            CourseRider& road = race.order()[place]->road;
            road.x = std::lerp(from.x, to.x, share);
            road.z = std::lerp(from.z, to.z, share);
            road.waypoint = waypoint + 1;
        }
        EXPECT_EQ(winnerInSight(race), winner == nobody ? nullptr : race.order()[winner]);
    }
}

}  // namespace
