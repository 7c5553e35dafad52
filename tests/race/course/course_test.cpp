/*
 * Builds courses from the routes of the shipped stages and from small made-up ones, then checks
 * their geometry, their pieces, the riding along them, the crossing of lines and the crowd. Routes
 * come from shippedStages(), which reads both databases, or from routeOf() together with land().
 * rideAll() moves a rider step by step up to the finish and returns the figures that the riding
 * tests judge.
 */
#include "course.h"
#include "course_crowd.h"
#include "course_rider.h"
#include "random.h"
#include "stage_routes.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace {

struct ShippedStage {
    QString name;
    QList<RaceItem> route;
};

/// All stages that the game ships with, the men's and the women's.
const std::vector<ShippedStage>& shippedStages() {
    // The databases are read on the first call only; later calls, also from other tests, get the
    // same list by reference.
    static const std::vector<ShippedStage> stages = [] {
        std::vector<ShippedStage> found;
        StageRoutes routes;
        for (const QString world : {"Default.DB", "DefaultF.DB"}) {
            const QString db = QStringLiteral(PACKAGE_FOLDER "/") + world;
            Connection connection(db);
            Statement races = connection.query("SELECT RaceCode, Stages FROM Races ORDER BY RaceCode");
            while (races.next()) {
                // Stages count from 1, so a race with 3 stages yields names that end in /1, /2 and
                // /3.
                for (int stage = 1; stage <= races.integer(1); ++stage) {
                    found.push_back({QString("%1 %2/%3").arg(world).arg(races.integer(0)).arg(stage),
                                     routes.GetStageProfile(db, races.integer(0), stage)});
                }
            }
        }
        return found;
    }();
    return stages;
}

/// 500 m of each of these grounds and slopes.
QList<RaceItem> routeOf(std::initializer_list<std::pair<int, RaceItem>> parts) {
    QList<RaceItem> route;
    for (const auto& [points, land] : parts) {
        for (int i = 0; i < points; ++i) {
            route.append(land);
            // The size is taken after the append, hence the minus one: the first point lies at km
            // 0 and 11 points end at km 5. The count runs on over several parts.
            route.back().Km = static_cast<float>(route.size() - 1) * 0.5F;
        }
    }
    return route;
}

RaceItem land(int environment, int slope) {
    RaceItem point{.Slope = slope, .Type = -1};
    point.Environment = environment;
    return point;
}

/// The smallest distance between waypoints with more than half a kilometre of road between them.
float narrowestPlace(const Course& course) {
    // The road before the start goes in first, so that it is also compared with everything that
    // follows it.
    std::vector<CourseWaypoint> all = course.startWay();
    all.insert(all.end(), course.way().begin(), course.way().end());
    float narrowest = 1e9F;
    for (size_t here = 0; here < all.size(); ++here) {
        // Thirteen waypoints are 13/24 km, just over half a kilometre. The step below skips what
        // cannot come within 12 units: a gap of 100 leaves 88 to close, which takes some 20
        // waypoints. Larger gaps in between go unmeasured, so the result is only good for a limit
        // of up to 12; a wider limit needs the number changed here too.
        for (size_t there = here + 13; there < all.size();) {
            const float gap = std::hypot(all[here].x - all[there].x, all[here].z - all[there].z);
            narrowest = std::min(narrowest, gap);
            // The road needs so many waypoints to come back into reach.
            there += std::max(1, static_cast<int>((gap - 12) / Course::waypointGap));
        }
    }
    return narrowest;
}

TEST(CourseTest, EveryShippedStageKeepsClearOfItselfAndHasItsLinesInPlace) {
    // Stops the test when stages are missing, because the loop below would pass without complaint
    // over an empty list.
    ASSERT_EQ(shippedStages().size(), 2 * 163);
    SeededRandom chance(5);
    for (const ShippedStage& stage : shippedStages()) {
        SCOPED_TRACE(stage.name.toStdString());
        const Course course(stage.route, chance);
        EXPECT_GE(narrowestPlace(course), 12);

        const std::vector<CourseWaypoint>& way = course.way();
        // The way runs on behind the finish, so its last waypoint is not the line; the line has to
        // be looked up by its index.
        EXPECT_FLOAT_EQ(way[course.finish().waypoint].km, stage.route.back().Km);
        EXPECT_GE(way.size() - course.finish().waypoint, 24) << "road behind the line";
        EXPECT_EQ(course.startWay().size(), 24);
        // One waypoint gap, 1/24 km, before km 0: the road to the start joins the way without a
        // hole or a doubled waypoint.
        EXPECT_NEAR(course.startWay().back().km, -0.0417, 0.001);
        for (size_t i = 1; i < way.size(); ++i) {
            const float gap = std::hypot(way[i].x - way[i - 1].x, way[i].z - way[i - 1].z);
            // Being an assertion, this ends the test at the first bad gap instead of reporting
            // each waypoint behind it.
            ASSERT_GT(gap, 3.9) << "at km " << way[i].km;
            ASSERT_LT(gap, 4.2) << "at km " << way[i].km;
            ASSERT_NEAR(way[i].km - way[i - 1].km, 1 / 24.0, 0.001);
        }
        // Starting at 0 and comparing strictly means that no gate may lie on the first waypoint,
        // that gates come in riding order and that no two share a waypoint.
        int before = 0;
        for (const CourseGate& gate : course.gates()) {
            EXPECT_GT(gate.waypoint, before);
            // A gate holds two indices, one into the way and one into the route; both must lead to
            // the same kilometre.
            EXPECT_FLOAT_EQ(way[gate.waypoint].km, stage.route[gate.point].Km);
            before = gate.waypoint;
        }
    }
}

TEST(CourseTest, PiecesFollowTheLand) {
    ScriptedRandom chance;
    // 5 km uphill: the hairpins turn left and right in turn, and the last kilometre is straight
    const Course climb(routeOf({{11, land(2, 5)}}), chance);
    std::vector<std::pair<float, int>> pieces;
    for (const CourseTile& tile : climb.tiles()) pieces.emplace_back(tile.km, tile.piece);
    // Pairs of kilometre and piece. Pieces 36 and 37 take a whole kilometre and piece 1 half of
    // one, as the distance to the next entry shows. The list begins a kilometre before the start
    // and goes on behind the finish at km 5.
    const std::vector<std::pair<float, int>> wanted = {{-1, 1},    {-0.5F, 1}, {0, 1},     {0.5F, 37},
                                                       {1.5F, 36}, {2.5F, 37}, {3.5F, 36}, {4.5F, 1},
                                                       {5, 1},     {5.5F, 1}};
    EXPECT_EQ(pieces, wanted);
    // 24 waypoints for each of the 5 km, and 24 more from the line onwards. The approach at 96 is
    // 96 / 24 = 4 km from the start.
    EXPECT_EQ(climb.way().size(), 144);
    EXPECT_EQ(climb.finish().approach, 96);
}

struct Ride {
    float time = 0;      ///< s of the picture, to the finish
    float furthest = 0;  ///< units that he strayed from his lane
    bool backwards = false;
};

// Rides with constant speed and lane until the finish line is crossed. If that takes too long, the
// test is marked as failed and the figures so far are returned.
Ride rideAll(const Course& course, float speed, float lane, CourseEasing easing, float step) {
    CourseRider rider{.x = course.way()[0].x - lane, .z = course.way()[0].z, .speed = speed, .lane = lane};
    Ride result;
    // Below the start, so that the first place is not taken for a step backwards.
    float along = -1;
    // Twice the time that the whole way takes at this speed, which ends the loop for a rider who
    // never reaches the line.
    const float limit = 2 * course.way().back().km * Course::unitsPerKm / speed;
    for (; result.time < limit; result.time += step) {
        // ride() changes the rider in place, while crossedLine() needs both ends of the step.
        const CourseRider before = rider;
        ride(course, rider, speed, lane, easing, step);
        if (const auto share = crossedLine(course, course.finish().waypoint, before, rider)) {
            // Only the part of the step up to the line counts: a crossing at 0.25 of a step of
            // 0.02 s adds 0.005 s. Otherwise times would be rounded to whole steps.
            result.time += *share * step;
            return result;
        }
        const CoursePlace place = placeOn(course, rider);
        result.backwards |= place.along < along;
        along = place.along;
        // The side has the opposite sign of the lane, so the sum is 0 for a rider who keeps to his
        // lane.
        result.furthest = std::max(result.furthest, std::abs(place.side + lane));
    }
    ADD_FAILURE() << "lost at km " << course.way()[rider.waypoint].km;
    return result;
}

// The braces belong to alone; bunch keeps the default values of CourseEasing.
constexpr CourseEasing bunch, alone = {.speed = 2 / 3.F, .lane = 4 / 3.F, .turn = 2};

TEST(CourseTest, RidersFollowEveryRoad) {
    SeededRandom chance(9);
    // Every eleventh stage is 30 of the 326, each ridden eight times: two speeds, two lanes and
    // two easings.
    for (size_t i = 0; i < shippedStages().size(); i += 11) {
        SCOPED_TRACE(shippedStages()[i].name.toStdString());
        const Course course(shippedStages()[i].route, chance);
        for (const float speed : {2.F, 25.F}) {
            for (const float lane : {-5.F, 5.F}) {
                for (const CourseEasing easing : {bunch, alone}) {
                    const Ride result = rideAll(course, speed, lane, easing, 0.03F);
                    EXPECT_LT(result.furthest, 2.5) << "at " << speed << " in lane " << lane;
                    EXPECT_FALSE(result.backwards) << "at " << speed << " in lane " << lane;
                }
            }
        }
    }
}

TEST(CourseTest, EveryGroundIsAsLongAsItsRoute) {
    SeededRandom chance(9);
    const std::map<std::string, RaceItem> grounds = {{"open", land(2, 0)},
                                                     {"streets", land(0, 0)},
                                                     {"climb", land(2, 6)},
                                                     {"descent", land(2, -6)},
                                                     {"town", land(7, 0)}};
    for (const auto& [name, ground] : grounds) {
        const Course course(routeOf({{51, ground}}), chance);
        for (const float speed : {4.F, 18.F}) {
            for (const CourseEasing easing : {bunch, alone}) {
                // At constant speed, time multiplied by speed is the distance ridden. 51 points
                // make 25 km, which should be 2500 units; the tolerance of 0.012 allows 30 units
                // more or less, whatever the bends of the ground.
                const float length = rideAll(course, speed, 0, easing, 0.02F).time * speed;
                EXPECT_NEAR(length / 2500, 1, 0.012) << name << " at " << speed;
            }
        }
    }
}

TEST(CourseTest, LinesTellWhoCameFirst) {
    ScriptedRandom chance;
    const Course course(routeOf({{11, land(2, 0)}}), chance);  // straight on
    const int line = course.finish().waypoint;
    const CourseWaypoint& place = course.way()[line];
    // Both distances are measured from the line in riding direction, negative before it. z falls
    // as the rider moves ahead, hence the minus.
    const auto crossed = [&](float side, float from, float to) {
        const CourseRider before{.x = place.x + side, .z = place.z - from},
            after{.x = place.x + side, .z = place.z - to};
        return crossedLine(course, line, before, after);
    };
    // From 1 before to 3 behind, the line comes after 1 of 4 units. Arriving exactly on it counts
    // as crossing, starting from it does not, so two steps that meet on the line give one
    // crossing.
    EXPECT_FLOAT_EQ(crossed(9, -1, 3).value(), 0.25);
    EXPECT_FLOAT_EQ(crossed(-9, -1, 0).value(), 1);
    EXPECT_FALSE(crossed(0, 0, 1)) << "he was on it before";
    EXPECT_FALSE(crossed(0, -2, -1));
    EXPECT_FALSE(crossed(0, 1, -1)) << "the wrong way";
    EXPECT_FALSE(crossed(11, -1, 1)) << "beside it";
}

TEST(CourseTest, PeopleStandWhereThereIsSomethingToSee) {
    ScriptedRandom chance;
    // Builds a course of the given length in km, which takes two points for each and one to close,
    // and asks for the crowd at a kilometre turned into a waypoint.
    const auto begins = [&](CourseCrowd (*crowd)(const Course&, int), const RaceItem& ground, int km,
                            int at) {
        return crowd(Course(routeOf({{2 * km + 1, ground}}), chance), at * Course::waypointsPerKm).begins;
    };
    const RaceItem plain = land(2, 0);
    EXPECT_GT(begins(crowdAtRace, land(2, 8), 20, 10), begins(crowdAtRace, plain, 20, 10));
    EXPECT_GT(begins(crowdAtRace, land(7, 0), 20, 10), begins(crowdAtRace, plain, 20, 10));
    // With 5 km to go nobody stands on the plain, with 4 km to go somebody does.
    EXPECT_EQ(begins(crowdAtTimeTrial, plain, 15, 10), 0);
    EXPECT_GT(begins(crowdAtTimeTrial, plain, 15, 14), 0);
    EXPECT_GT(begins(crowdAtTimeTrial, plain, 14, 10), 0);
    EXPECT_EQ(begins(crowdAtTimeTrial, plain, 5, 5), 0) << "nobody stands on the line";
}

}  // namespace
