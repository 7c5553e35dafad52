/*
 * Checks where team cars are put behind riders, given only the riders' places, the kind of stage
 * and the length of the road. Rows of places cover road stages and time trials. Two more tests
 * change the riders step by step, to see that a car keeps its team and that it does not shrink or
 * drive backwards in sight.
 */
#include "team_cars.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

struct ConvoyRow {
    const char* what;
    bool isTimeTrial;
    std::vector<float> riders;  // units along the road, from the last one to the head
    std::vector<float> cars;
};

class TeamCars : public testing::TestWithParam<ConvoyRow> {};

TEST_P(TeamCars, FollowTheirRidersWhereTheRoadIsFree) {
    std::vector<DrawnRider> riders;
    for (const float along : GetParam().riders) riders.push_back({.along = along});
    std::vector<float> cars;
    for (const TeamCar& car : teamCarsBehind(riders, GetParam().isTimeTrial, 1000)) {
        // Rounded, so that the rows can name whole units and be compared exactly.
        cars.push_back(std::round(car.along));
        for (const float rider : GetParam().riders)
            EXPECT_GT(std::abs(rider - car.along), 5) << "a rider at " << rider << " rides into it";
    }
    EXPECT_EQ(cars, GetParam().cars);
}

// On a road stage the car is 34 units behind the last rider of a group: 500 gives 466. With riders
// at 300 and 340 it would be at 306, too close ahead of the one at 300, so it is left out. In a
// time trial the distance is 7: 300 gives 293, but 310 would give 303, only 3 from the other
// rider.
INSTANTIATE_TEST_SUITE_P(Races, TeamCars,
                         testing::Values(ConvoyRow{"OneBunch", false, {500, 502, 510}, {466}},
                                         ConvoyRow{"AnEscape", false, {300, 302, 400, 401}, {266, 366}},
                                         ConvoyRow{"ShortGapsLeaveNoRoom", false, {300, 340, 380}, {266}},
                                         ConvoyRow{"NoneOnTheLastStretch", false, {900, 901}, {}},
                                         ConvoyRow{"EachInATimeTrial", true, {300, 340}, {293, 333}},
                                         ConvoyRow{"NoneWhereOneIsOvertaken", true, {300, 310}, {293}},
                                         ConvoyRow{"NobodyRides", false, {}, {}}),
                         [](const auto& row) { return row.param.what; });

TEST(TeamCar, StaysWithItsTeamWhileOthersJoinOrFallBack) {
    const auto kitOf = [](const std::vector<DrawnRider>& riders) {
        return teamCarsBehind(riders, false, 1000).front().kit;
    };
    std::vector<DrawnRider> group;
    for (int code = 1; code <= 9; ++code)
        group.push_back({.code = code, .along = 500 + static_cast<float>(code), .kit = code});
    const int kit = kitOf(group);
    for (int other = 1; other <= 9; ++other) {
        // Without the rider whose kit the car has, it may well change, so he stays in.
        if (other == kit) continue;
        std::vector<DrawnRider> fewer = group;
        // Codes begin at 1 and places in the list at 0.
        fewer.erase(fewer.begin() + other - 1);
        EXPECT_EQ(kitOf(fewer), kit) << "without rider " << other;
    }
}

TEST(TeamCar, DropsOutOfThePictureBeforeATimeTrialEnds) {
    constexpr float finish = 1000, eye = 24;  // units; behind the rider
    float before = 0;
    for (float rider = 800; rider < finish + 10; ++rider) {
        const std::vector<TeamCar> cars = teamCarsBehind({{.along = rider}}, true, finish);
        // No car counts as one far out of sight, which the next line skips.
        const float behind = cars.empty() ? 1e9F : rider - cars[0].along;
        if (behind > eye) continue;
        EXPECT_EQ(cars[0].size, 1) << "it shrinks in sight, " << finish - rider << " before the line";
        EXPECT_GE(cars[0].along, before) << "it drives backwards";
        before = cars[0].along;
    }
    // Fails if no car was in sight near the end, when the checks in the loop would have had
    // nothing to look at.
    EXPECT_GT(before, 900);
}

}  // namespace
