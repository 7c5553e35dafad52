/*
 * Checks how tick() turns positions, orders and strength into groups, gaps, efforts and speeds. A
 * test places riders on a 20 km route with raceAt(), where 24 waypoints make a kilometre, changes
 * what it is about, calls tick() and reads race.groups or the riders. Time and positions are moved
 * by hand, and race.headTimes tells when the head passed a place. An order in incomingOrder is
 * taken up by the tick, but what follows from it may show only in the next one. Unless SpeedsMS is
 * refilled, an effort of 0.8 means 8 m/s.
 */
#include "road_case.h"

namespace {

TEST_F(RoadCase, AGroupEndsWhereFourWaypointsLieBetweenTwoRiders) {
    // From the head the waypoints are 203, 200, 196, 193 and 189, with gaps of 3, 4, 3 and 4. A
    // gap of 3 still holds a group together and one of 4 ends it, which gives groups of 2, 2 and
    // 1.
    RoadField race = raceAt({200, 203, 196, 193, 189});
    tick(race);
    ASSERT_EQ(race.groups.size(), 3);
    EXPECT_EQ(race.order.front()->riderID, 2);
    EXPECT_EQ(race.groups[0].Riders, 2);
    EXPECT_EQ(race.groups[1].Riders, 2);
    EXPECT_TRUE(race.groups[0].MainGroup) << "the first of the largest";
    // currentGroup and PosInGroup count from 1, while race.groups is indexed from 0, so rider 4
    // belongs to groups[1].
    EXPECT_EQ(rider(race, 4).currentGroup, 2);
    EXPECT_EQ(rider(race, 4).PosInGroup, 2);
}

TEST_F(RoadCase, AGapIsTheTimeSinceTheHeadPassed) {
    RoadField race = raceAt({120, 96});  // 5 km and 4 km
    // The head passed 4 km at 300 s, so at 400 s the second rider is 100 s behind. For 4250 m the
    // time is taken halfway between the two points, 325 s, which gives 75.
    race.headTimes.pass(4000, 300);
    race.headTimes.pass(4500, 350);
    race.time = 400;
    tick(race);
    EXPECT_EQ(race.groups[1].TimeFromFirst, 100);
    rider(race, 2).lastVirtualPos = 4250;  // between two points
    tick(race);
    EXPECT_EQ(race.groups[1].TimeFromFirst, 75);
}

TEST_F(RoadCase, PullersSaveEffortAndGainSpeedByTakingTurns) {
    struct Case {
        int pullers;
        float saved, gained;  // shares, on the flat
    };
    // More pullers do not go on saving more: three and six save 0.09 each, seven only 0.08.
    for (const auto& [pullers, saved, gained] :
         {Case{1, 0, 0.03F}, {2, 0.05F, 0.03F}, {3, 0.09F, 0.06F}, {6, 0.09F, 0.06F}, {7, 0.08F, 0.06F}}) {
        SCOPED_TRACE(pullers);
        RoadField race = raceAt(std::vector(10, 200));
        for (int number = 1; number <= pullers; ++number) {
            rider(race, number).currentOrder = RoadOrder::pull;
            rider(race, number).orderedEffort = 0.8F;
        }
        tick(race);
        const RoadGroupItem& group = race.groups.front();
        EXPECT_EQ(group.Pullers, pullers);
        EXPECT_FLOAT_EQ(group.BaseSpeed, 8);
        EXPECT_FLOAT_EQ(group.PullerEffortReduction, saved);
        // The share is taken from 7 m/s for a lone puller and from 8 otherwise: 0.03 * 7 = 0.21
        // for one, 0.03 * 8 = 0.24 for two.
        EXPECT_NEAR(group.ExtraSpeed, gained * (pullers == 1 ? 7 : 8), 0.001);
        EXPECT_FLOAT_EQ(rider(race, 1).currentEffort, 0.8F - saved);
        EXPECT_FLOAT_EQ(rider(race, 10).currentEffort, 0.8F - 0.25F) << "in the middle of the bunch";
    }
}

TEST_F(RoadCase, WhoMayNotGiveWhatTheGroupAsksDropsBehind) {
    RoadField race = raceAt({200, 200});
    rider(race, 1).currentOrder = RoadOrder::pull;
    rider(race, 1).orderedEffort = 1;
    rider(race, 2).maxEffort = 0.8F;  // behind one rider he would need 0.9
    tick(race);
    EXPECT_TRUE(rider(race, 2).drop);
    EXPECT_FLOAT_EQ(rider(race, 2).nextSpeed, 8);
}

TEST_F(RoadCase, ChasersRideAsHardAsTheirLegsLast) {
    struct Case {
        const char* name;
        float condition;  // for the last 10 km
        int gap;          // s
        float speed;      // m/s
    };
    // The tired ride at three quarters of the fresh pace, 10.5 * 0.75 = 7.875, and a gap of 700 s
    // raises the fresh pace to 12.
    for (const auto& [name, condition, gap, speed] : {Case{"fresh", 100, 200, 10.5F},
                                                      {"tired", 5, 200, 7.875F},
                                                      {"fresh and far behind", 100, 700, 12}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt({300, 240, 240, 240});
        // Cobbles, because on a flat stage a rider this far ahead would try to stay away and not
        // ride at 7 m/s.
        race.stage.type = StageType::cobbles;
        race.headTimes.pass(10000, 1000);
        // The head passed the chasers' place, 10 km, at 1000 s, so the clock sets the gap
        // directly.
        race.time = 1000 + gap;
        for (int number = 2; number <= 4; ++number) rider(race, number).Condition = condition;
        tick(race);
        EXPECT_FLOAT_EQ(rider(race, 1).nextSpeed, 7) << "nobody hurries at the head";
        EXPECT_FLOAT_EQ(rider(race, 2).nextSpeed, speed);
    }
}

TEST_F(RoadCase, TheLastClimbInTheMountainsLeavesTheWeakBehind) {
    struct Case {
        const char* name;
        int type, slope;
        bool drops;
    };
    for (const auto& [name, type, slope, drops] :
         {Case{"high mountains", StageType::highMountains, 6, true},
          {"the valley between them", StageType::highMountains, 0, false},
          {"a hill on a flat stage", StageType::flat, 6, false}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt({300, 300}, slope);
        race.stage.type = type;
        // For the same effort rider 2 is slower than rider 1. That costs him the group only in the
        // case where both the slope and the type of stage are hard.
        rider(race, 2).SpeedsMS.fill(8);
        tick(race);
        EXPECT_EQ(rider(race, 2).drop, drops);
    }
}

TEST_F(RoadCase, OnASteepClimbNobodyWaitsForTheWeakInFront) {
    struct Case {
        const char* name;
        int slope, climber;
        float speed;  // m/s
    };
    // The pace is 0.7 of a full effort of the rider it is measured by: 0.7 * 10 = 7 with the
    // climber, 0.7 * 5 = 3.5 without him. At 8 % fifth place is near enough and sixth is not; at 4
    // % even second place changes nothing.
    for (const auto& [name, slope, climber, speed] : {Case{"a climber near the front", 8, 5, 7},
                                                      {"he is too far back", 8, 6, 3.5F},
                                                      {"a gentle slope", 4, 2, 3.5F}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt(std::vector(6, 300), slope);
        for (RoadRiderItem& one : race.stage.riders) one.SpeedsMS.fill(5);
        rider(race, climber).SpeedsMS.fill(10);
        tick(race);
        EXPECT_FLOAT_EQ(rider(race, 1).nextSpeed, speed);
    }
}

TEST_F(RoadCase, BeforeAFlatFinishTheBunchHurries) {
    struct Case {
        const char* name;
        int type, waypoint;
        float speed;  // m/s
    };
    // Of 480 waypoints, 400 leave 3.3 km and 300 leave 7.5 km, so the hurry has to begin between
    // the two.
    for (const auto& [name, type, waypoint, speed] :
         {Case{"flat, 3 km to go", StageType::flat, 400, 11},
          {"flat, 8 km to go", StageType::flat, 300, 7},
          {"hilly, 3 km to go", StageType::mediumMountains, 400, 7}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt({waypoint, waypoint});
        race.stage.type = type;
        tick(race);
        EXPECT_FLOAT_EQ(rider(race, 1).nextSpeed, speed);
    }
}

TEST_F(RoadCase, OnTheFlatTheBunchGivesAFewRidersRoomThatItCanClose) {
    struct Case {
        const char* name;
        int type, ahead, gap;  // s
        bool chases;
    };
    // The later cases differ from the first in one value each, gap, riders ahead or type, so a
    // chase can be put down to that value.
    for (const auto& [name, type, ahead, gap, chases] :
         {Case{"not yet a minute with 18 km to go", StageType::flat, 10, 53, false},
          {"more than it can close", StageType::flat, 10, 54, true},
          {"too many riders", StageType::flat, 11, 53, true},
          {"on cobbles", StageType::cobbles, 10, 53, true}}) {
        SCOPED_TRACE(name);
        std::vector waypoints(ahead, 72);
        // Twelve riders keep the bunch larger than the 10 or 11 ahead, so it remains the main
        // group.
        waypoints.insert(waypoints.end(), 12, 48);  // the bunch, after 2 km
        RoadField race = raceAt(waypoints);
        race.stage.type = type;
        race.headTimes.pass(2000, 200);
        race.time = 200 + gap;
        tick(race);
        EXPECT_EQ(rider(race, ahead + 1).nextSpeed > 7, chases);
    }
}

TEST_F(RoadCase, BeforeAHillyFinishTheBestClimbersMoveUpAndNobodyElse) {
    constexpr int riders = 25, withoutAim = 25;
    struct Case {
        int waypoint;
        std::vector<int> moving;
    };
    // Fifteen riders move up. Number 25 climbs best but does not ride for the mountain, so the
    // places go to 24 down to 10.
    for (const auto& [waypoint, moving] :
         {Case{300, {10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 22, 23, 24}}, {235, {}}}) {
        SCOPED_TRACE(waypoint);  // 7.5 and 10.2 km to go
        RoadField race = raceAt(std::vector(riders, waypoint));
        race.stage.type = StageType::mediumMountains;
        for (int number = 1; number <= riders; ++number) {  // the better, the farther back
            rider(race, number).MountMult = static_cast<float>(50 + number);
            rider(race, number).forMountain = number != withoutAim;
        }
        tick(race);
        std::vector<int> faster;
        for (const RoadRiderItem& one : race.stage.riders) {
            // Rider 1 is the weakest climber and not expected to move up, so his speed is the
            // measure for the rest.
            if (one.nextSpeed > rider(race, 1).nextSpeed) faster.push_back(one.riderID);
        }
        EXPECT_EQ(faster, moving);
    }
}

TEST_F(RoadCase, WhoIsFarBehindInTheMountainsReachesTheFinishInTime) {
    // At 20 minutes behind he still rides at 11 m/s; one second more makes it 18.
    for (const auto& [gap, speed] : {std::pair(1200, 11.F), {1201, 18.F}}) {
        RoadField race = raceAt({300, 300, 240}, 6);
        race.stage.type = StageType::highMountains;
        race.headTimes.pass(10000, 1000);
        race.time = 1000 + gap;
        tick(race);
        EXPECT_FLOAT_EQ(rider(race, 3).nextSpeed, speed) << gap << " s";
    }
}

TEST_F(RoadCase, ABreakawayThatIsFarEnoughAheadTriesToStayAway) {
    struct Case {
        const char* name;
        int type, gap;  // s
        float speed;    // m/s
    };
    // Sixty seconds are enough and 59 are not; 10 m/s is a full effort, 7 the pace of somebody who
    // does not hurry.
    for (const auto& [name, type, gap, speed] : {Case{"a minute ahead", StageType::flat, 60, 10},
                                                 {"nearly caught", StageType::flat, 59, 7},
                                                 {"in the hills", StageType::mediumMountains, 60, 7}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt({300, 240, 240});
        race.stage.type = type;
        race.headTimes.pass(10000, 1000);
        race.time = 1000 + gap;
        tick(race);
        EXPECT_FLOAT_EQ(rider(race, 1).nextSpeed, speed);
    }
}

TEST_F(RoadCase, AnAttackCanBeAnsweredFromCloseBehind) {
    // Riders 2, 3 and 4 are one, two and three waypoints behind the attacker, and the limit lies
    // after two.
    RoadField race = raceAt({203, 202, 201, 200});
    rider(race, 1).incomingOrder = RoadOrder::attack;
    rider(race, 2).stratEscape = true;
    tick(race);
    EXPECT_FLOAT_EQ(rider(race, 1).nextSpeed, 12);
    EXPECT_TRUE(rider(race, 3).ActionChance);
    EXPECT_EQ(rider(race, 3).ChanceID, 1);
    EXPECT_FALSE(rider(race, 4).ActionChance) << "three waypoints are too far";

    // The follower takes the speed the attacker really has, not the 12 m/s meant for him, so the
    // test sets it by hand: 11.5 m/s need an effort of 1.15.
    rider(race, 1).road.speed = 11.5F;
    tick(race);  // the second rider goes with him, the third one was not told to
    EXPECT_EQ(rider(race, 2).currentOrder, RoadOrder::answerAttack);
    EXPECT_FLOAT_EQ(rider(race, 2).nextSpeed, 11.5F);
    EXPECT_FLOAT_EQ(rider(race, 2).currentEffort, 1.15F) << "following costs what the speed costs";
    EXPECT_EQ(rider(race, 3).currentOrder, RoadOrder::rideInGroup);

    rider(race, 1).incomingOrder = RoadOrder::rideInGroup;
    // The first tick ends the attack, and the follower may react to that only in the second.
    tick(race);
    tick(race);
    EXPECT_EQ(rider(race, 2).currentOrder, RoadOrder::rideInGroup) << "there is nobody to follow any more";
}

/// The attacker is out of reach after two seconds of the player's, who has still to read and press.
TEST_F(RoadCase, AnAttackCanBeAnsweredForAWhileAsLongAsItGoesOn) {
    for (const bool isOver : {false, true}) {
        RoadField race = raceAt({203, 201, 200});
        rider(race, 1).incomingOrder = RoadOrder::attack;
        tick(race);
        ASSERT_TRUE(rider(race, 2).ActionChance);
        // He is now 12 waypoints ahead, too far for a new chance, so only the one already given
        // can still hold.
        rider(race, 1).road.waypoint += 10;
        if (isOver) rider(race, 1).incomingOrder = RoadOrder::rideInGroup;
        const auto canAnswerAfter = [&](int seconds) {
            race.time = seconds;
            tick(race);
            return rider(race, 2).ActionChance;
        };
        // While the attack goes on, the chance runs out between 84 and 90 s; once the attack is
        // over, it is gone at 84 s too.
        EXPECT_EQ(canAnswerAfter(84), !isOver);
        EXPECT_FALSE(canAnswerAfter(90));
    }
}

TEST_F(RoadCase, HoldingAGapChangesTheEffortAtEachPointOfTheRoute) {
    struct Case {
        int wanted;  // s behind the head, who is 100 s ahead
        float effort;
    };
    // He is 100 s behind. Wanting 120 eases the effort by 0.01, 140 by 0.015 and 170 by 0.03,
    // while wanting 30 adds 0.03, so the change grows with the difference but not in proportion.
    for (const auto& [wanted, effort] :
         {Case{100, 0.8F}, {120, 0.79F}, {140, 0.785F}, {170, 0.77F}, {30, 0.83F}}) {
        RoadField race = raceAt({120, 96});
        race.headTimes.pass(4000, 300);
        race.time = 400;
        RoadRiderItem& holder = rider(race, 2);
        holder.currentOrder = RoadOrder::holdGap;
        holder.orderedEffort = 0.8F;
        holder.TimeToMantain = wanted;
        // The point at 4000 m lies between this and his present place, so the tick passes it and
        // adjusts the effort.
        holder.prevVirtualPos = 3950;
        tick(race);
        EXPECT_NEAR(holder.orderedEffort, effort, 0.0001) << wanted << " s";
    }
    RoadField race = raceAt({120});
    rider(race, 1).currentOrder = RoadOrder::holdGap;
    tick(race);
    EXPECT_EQ(rider(race, 1).incomingOrder, RoadOrder::rideInGroup) << "nobody is ahead";
}

TEST_F(RoadCase, AKilometreCostsConditionBySlopeAndProtection) {
    struct Case {
        int slope;
        int role;
        bool protection;
        float cost;
    };
    const int leader = static_cast<int>(StageRole::leader);
    // At the same effort a slope of 6 % costs half as much again, 1.2 for 0.8, and protection
    // takes off a tenth, 0.72 for 0.8.
    for (const auto& [slope, role, protection, cost] :
         {Case{0, leader, false, 0.8F}, {6, leader, false, 1.2F}, {0, leader, true, 0.72F}}) {
        RoadField race = raceAt({240}, slope);
        RoadRiderItem& only = rider(race, 1);
        only.Role = role;
        only.protection = protection;
        only.currentEffort = 0.9F;
        only.prevVirtualPos = only.lastVirtualPos - 1000;
        tick(race);
        EXPECT_NEAR(only.Condition, 100 - cost, 0.001) << slope << " %";
    }
}

TEST_F(RoadCase, AnExhaustedRiderTakesNoOrdersAndLosesTheGroup) {
    RoadField race = raceAt({240, 240});
    RoadRiderItem& tired = rider(race, 2);
    // Less than a kilometre at this effort costs, so the first tick uses him up and the second
    // shows the order and the loss of the group.
    tired.Condition = 0.1F;
    tired.currentEffort = 0.9F;
    tired.prevVirtualPos -= 1000;
    rider(race, 1).currentOrder = RoadOrder::pull;
    rider(race, 1).orderedEffort = 0.9F;
    tick(race);
    tick(race);
    EXPECT_EQ(tired.currentOrder, RoadOrder::exhausted);
    EXPECT_FALSE(tired.ordersAllowed);
    EXPECT_TRUE(tired.drop);
    EXPECT_FLOAT_EQ(tired.nextSpeed, 6.5F);
}

TEST_F(RoadCase, AGroupWithoutAPaceNeverComesToAStop) {
    RoadField race = raceAt({300, 300, 300, 240});
    for (int minute = 0; minute < 100; ++minute) {
        // Given again in each pass, since he is already behind the main group, where falling back
        // ends. A hundred ticks in a row would bring out a speed that shrinks a little each time.
        rider(race, 4).currentOrder = RoadOrder::fallBack;
        tick(race);
        ASSERT_GE(rider(race, 4).nextSpeed, 6.4F) << "minute " << minute;
    }
}

TEST_F(RoadCase, FallingBackEndsBehindTheMainGroup) {
    RoadField race = raceAt({300, 300, 300});
    rider(race, 3).incomingOrder = RoadOrder::fallBack;
    tick(race);
    EXPECT_LT(rider(race, 3).nextSpeed, rider(race, 2).nextSpeed);
    // Ten waypoints back he forms a group of his own behind the main one, which ends the order
    // within two ticks.
    rider(race, 3).road.waypoint = 290;
    tick(race);
    tick(race);
    EXPECT_EQ(rider(race, 3).currentOrder, RoadOrder::rideInGroup);
}

TEST_F(RoadCase, AHelperWaitsOnlyAsLongAsHeGuardsSomebody) {
    struct Case {
        const char* name;
        bool isPlayer, isGuarding, waits;
    };
    for (const auto& [name, isPlayer, isGuarding, waits] :
         {Case{"his leader comes from behind", false, true, true},
          {"his leader needs him no longer", false, false, false},
          {"the player told him to fall back", true, false, true}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt({300, 240});
        RoadRiderItem& helper = rider(race, 1);
        helper.Role = static_cast<int>(StageRole::domestique);
        // Points at the rider inside race, who has to stay in place as long as the helper refers
        // to him.
        helper.roleTarget = &rider(race, 2);
        helper.currentOrder = RoadOrder::fallBack;
        helper.isPlayer = isPlayer;
        helper.targeting = isGuarding;
        tick(race);
        // The order of calls matters: tick() brings the groups up to date, decide() chooses, and
        // takeOrders() turns the choice into the current order.
        decide(race);
        takeOrders(race);
        EXPECT_EQ(helper.currentOrder == RoadOrder::fallBack, waits);
    }
}

TEST_F(RoadCase, ProtectionLastsAsLongAsSomebodyGives) {
    RoadField race = raceAt({301, 300, 300});
    RoadRiderItem& leader = rider(race, 1);
    for (const int number : {2, 3}) {
        RoadRiderItem& helper = rider(race, number);
        helper.Role = static_cast<int>(StageRole::domestique);
        helper.roleTarget = &leader;
        helper.targeting = true;
    }
    // tick() has to come first, so that an order such as exhausted is taken before decide()
    // settles who is protected.
    const auto isProtected = [&] {
        tick(race);
        decide(race);
        return leader.protection;
    };
    EXPECT_TRUE(isProtected());
    rider(race, 2).targeting = false;
    EXPECT_TRUE(isProtected()) << "the other one is still there";
    EXPECT_FALSE(rider(race, 2).protection);
    rider(race, 3).incomingOrder = RoadOrder::exhausted;
    EXPECT_FALSE(isProtected()) << "nobody has the legs for it any more";
}

TEST_F(RoadCase, WhoHasLostHisLeaderRidesHarderThanWhoIsToldToPull) {
    for (const bool isCovering : {true, false}) {
        RoadField race = raceAt({400, 400, 300});
        RoadRiderItem& helper = rider(race, 3);
        helper.currentOrder = RoadOrder::pull;
        helper.orderedEffort = 0.8F;
        helper.targeting = isCovering;
        tick(race);
        // Covering for a leader outweighs the ordered 0.8: he rides at 10 m/s, a full effort,
        // instead of 8.
        EXPECT_FLOAT_EQ(race.groups.back().BaseSpeed, isCovering ? 10 : 8);
    }
}

}  // namespace
