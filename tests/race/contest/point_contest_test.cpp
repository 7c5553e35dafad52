/*
 * Checks that a rider who leads out adds his lead to the speed of the rider with his teamID, here
 * 15 + 0.5 = 15.5, and leaves the one of team 2 at 15.
 */
#include "point_contest.h"

#include <gtest/gtest.h>

namespace {

TEST(PointContests, RidersLeadOutTheirOwnTeamAlone) {
    RoadRiderItem sprinter, helper, rival;
    sprinter.teamID = helper.teamID = 1;
    rival.teamID = 2;
    const PointContest contest{
        .riders = {{.rider = &sprinter, .speed = 15, .part = ContestPart::goesForIt},
                   {.rider = &rival, .speed = 15, .part = ContestPart::goesForIt},
                   {.rider = &helper, .speed = 14, .lead = 0.5F, .part = ContestPart::leadsOut}}};
    EXPECT_FLOAT_EQ(speedOf(contest, contest.riders[0]), 15.5F);
    EXPECT_FLOAT_EQ(speedOf(contest, contest.riders[1]), 15);
}

}  // namespace
