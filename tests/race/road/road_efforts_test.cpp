/*
 * Checks what efforts beyond the usual do to a rider: pulling over his limit, sprinting and
 * attacking. A test places riders with raceAt(), sets their orders and strength, calls tick() once
 * and reads the outcome from the same riders. Each case needs a new field, because tick() writes
 * its results into the riders.
 */
#include "road_case.h"

namespace {

TEST_F(RoadCase, WhoTakesTurnsMayGoOverHisLimitUnlessThePlayerHasSetOne) {
    // To keep up with a full effort the weaker rider needs more than 1. With maxEffort 1 he may go
    // over it, with 0.9 he is dropped.
    for (const auto& [limit, staysOn] : {std::pair(1.F, true), {0.9F, false}}) {
        RoadField race = raceAt({200, 200, 200});
        for (const int puller : {1, 2}) {
            rider(race, puller).currentOrder = RoadOrder::pull;
            rider(race, puller).orderedEffort = 1;
        }
        RoadRiderItem& weaker = rider(race, 2);
        weaker.SpeedsMS.fill(8);
        weaker.maxEffort = limit;
        tick(race);
        EXPECT_EQ(weaker.drop, !staysOn) << limit;
        EXPECT_EQ(weaker.currentEffort > 1, staysOn) << limit;
    }
}

/// Else the others would ride past whoever is told to sprint without a talent for it.
TEST_F(RoadCase, NobodySprintsSlowerThanHeWouldRideAlong) {
    for (const auto& [talent, isFaster] : {std::pair(20.F, false), {95.F, true}}) {
        std::vector<float> speeds;
        for (const bool sprints : {false, true}) {
            RoadField race = raceAt({470, 470, 470});
            RoadRiderItem& one = rider(race, 2);
            one.SprintMult = talent;
            one.sprinting = one.lastKM = sprints;
            tick(race);
            speeds.push_back(one.nextSpeed);
        }
        EXPECT_GE(speeds[1], speeds[0]) << talent;
        // Together with the check above, talent 20 has to give equal speeds, while 95 has to make
        // the sprint faster.
        EXPECT_EQ(speeds[1] > speeds[0], isFaster) << talent;
    }
}

/// The more explosive a rider is, the more often he can attack.
TEST_F(RoadCase, AKilometreOfAttackCostsTheExplosiveLess) {
    struct Case {
        int order;
        float skill, left;
    };
    // Starting from 100, an attack costs 55 at skill 70 and 45 at skill 90, an answer 50, and
    // riding along at the same effort 5.
    for (const auto& [order, skill, left] : {Case{RoadOrder::attack, 70, 45},
                                             {RoadOrder::attack, 90, 55},
                                             {RoadOrder::answerAttack, 70, 50},
                                             {RoadOrder::rideInGroup, 70, 95}}) {
        RoadField race = raceAt({200});
        RoadRiderItem& one = rider(race, 1);
        one.currentOrder = order;
        one.ExploStat = skill;
        one.Explosiveness = 100;
        one.currentEffort = 1.2F;
        // Puts his previous position 1000 m back, so that this tick charges a full kilometre.
        one.prevVirtualPos = one.lastVirtualPos - 1000;
        tick(race);
        EXPECT_FLOAT_EQ(one.Explosiveness, left) << order << ' ' << skill;
    }
}

}  // namespace
