/*
 * Checks how orders change a rider's fields, first on a lone rider copied from a plain stage and
 * then in races that run or tick. An order function writes currentOrder at once, leaves a number
 * in incomingOrder for the race to take up, or returns false and leaves the rider as he was. The
 * tests of answers ride a while, let somebody attack and let a few seconds pass until another
 * rider has ActionChance. Seeds and scripted draws keep the outcomes repeatable.
 */
#include "road_orders.h"
#include "road_case.h"

namespace {

/// What an order does to a rider in a certain state.
struct OrderCase {
    const char* name;
    // Prepares the rider; give then issues the order and returns whether it was taken. The fields
    // below are what he must hold afterwards.
    std::function<void(RoadRiderItem&)> state;
    std::function<bool(RoadRiderItem&)> give;
    bool isTaken;
    // Expected currentOrder and incomingOrder. A refused order leaves the second at -1.
    int order, incoming;
    float effort, maximum;
};

TEST(RoadOrders, AreTakenOrRefusedByWhatTheRiderIsDoing) {
    const auto is = [](int order) { return [order](RoadRiderItem& rider) { rider.currentOrder = order; }; };
    // The slider has no refusal to report here, so the case returns true itself and the checks on
    // effort and order decide. Steps are tenths above 70 %: step 1 gives 0.8, step 3 gives 1.
    const auto slider = [](int step) {
        return [step](RoadRiderItem& rider) {
            ChangeSliderEffort(rider, step);
            return true;
        };
    };
    const auto maximum = [](int step) {
        return [step](RoadRiderItem& rider) {
            ChangeMaxEffort(rider, step);
            return true;
        };
    };
    const auto tired = [](RoadRiderItem& rider) { rider.Condition = 0; };
    const auto guarding = [](RoadRiderItem& rider) { rider.targeting = true; };
    // Effort 1 is above the limit of 0.8 that follows, so lowering the maximum has to bring the
    // ordered effort down with it.
    const auto pullingHard = [](RoadRiderItem& rider) {
        rider.currentOrder = RoadOrder::pull;
        rider.orderedEffort = 1;
    };
    // Pull is written to currentOrder at once (0 becomes 6), whereas attack and fall back wait in
    // incomingOrder as 2 and 10. Giving pull or fall back a second time takes it back by queuing
    // 0. A limit of 70 % queues 0 as well, so the rider is to stop pulling.
    const OrderCase cases[] = {
        {"attack", is(0), AttackOrder, true, 0, 2, 0.7F, 1},
        {"attack while attacking", is(2), AttackOrder, false, 2, -1, 0.7F, 1},
        {"attack without condition", tired, AttackOrder, false, 0, -1, 0.7F, 1},
        {"pull", is(0), PullOrder, true, 6, -1, 0.7F, 1},
        {"pull without condition", tired, PullOrder, true, 6, -1, 0.7F, 1},
        {"pull again", is(6), PullOrder, true, 6, 0, 0.7F, 1},
        {"pull when exhausted", is(100), PullOrder, false, 100, -1, 0.7F, 1},
        {"pull while guarding", guarding, PullOrder, false, 0, -1, 0.7F, 1},
        {"fall back", is(0), FallBack, true, 0, 10, 0.6F, 1},
        {"fall back again", is(10), FallBack, true, 10, 0, 0.7F, 1},
        {"guard", is(6), CoverTeamMate, true, 6, 0, 0.7F, 1},
        {"effort 80 %", is(6), slider(1), true, 6, -1, 0.8F, 1},
        {"effort 100 %", is(6), slider(3), true, 6, -1, 1, 1},
        {"at most 80 % while pulling", pullingHard, maximum(1), true, 6, -1, 0.8F, 0.8F},
        {"at most 70 % while pulling", is(6), maximum(0), true, 6, 0, 0.7F, 0.7F},
    };
    for (const OrderCase& test : cases) {
        SCOPED_TRACE(test.name);
        // A fresh copy for each case, so nothing that an earlier order has written carries over.
        RoadRiderItem rider = plainStage(1).riders.front();
        test.state(rider);
        EXPECT_EQ(test.give(rider), test.isTaken);
        EXPECT_EQ(rider.currentOrder, test.order);
        EXPECT_EQ(rider.incomingOrder, test.incoming);
        EXPECT_FLOAT_EQ(rider.orderedEffort, test.effort);
        EXPECT_FLOAT_EQ(rider.maxEffort, test.maximum);
    }
}

// Even with orders barred the attack is accepted here, but it sets sprinting directly and queues
// nothing.
TEST(RoadOrders, AnAttackInASprintZoneIsASprint) {
    RoadRiderItem rider = plainStage(1).riders.front();
    rider.inSprintZone = true;
    rider.ordersAllowed = false;  // as in the last kilometre
    EXPECT_TRUE(AttackOrder(rider));
    EXPECT_TRUE(rider.sprinting);
    EXPECT_EQ(rider.incomingOrder, RoadOrder::noOrderWaiting);
}

// ActionChance and a ChanceID aren't enough by themselves: the answer is refused until rider 2
// really has attack as his current order. It then also wins over an attack of the rider's own that
// was accepted just before. The target is the rider inside the race, not a copy of him.
TEST(RoadOrders, AnAnswerNeedsAnAttackThatGoesOn) {
    SeededRandom chance(7);
    const RoadStage stage = plainStage(2);
    const Course course(stage.stageData, chance);
    LiveRoadRace race(stage, course, chance);
    RoadRiderItem& rider = *race.rider(1);
    rider.ActionChance = true;
    rider.ChanceID = 2;
    EXPECT_FALSE(TryFastAnswer(race, rider));
    race.rider(2)->currentOrder = RoadOrder::attack;
    EXPECT_TRUE(AttackOrder(rider));  // and before he sets off, the player thinks better of it
    EXPECT_TRUE(TryFastAnswer(race, rider));
    EXPECT_EQ(rider.target, race.rider(2));
    EXPECT_TRUE(rider.ordersAllowed) << "he listens again afterwards";
}

/// Everybody sees the attack: he isn't told that there is none.
TEST(RoadOrders, WhoHasNothingLeftForAnAnswerIsToldSo) {
    SeededRandom chance(7);
    const RoadStage stage = plainStage(40);
    const Course course(stage.stageData, chance);
    LiveRoadRace race(stage, course, chance);
    race.start();
    race.run(300);
    ASSERT_TRUE(AttackOrder(*race.order().front()));
    race.run(6);
    // order() holds pointers, hence two dereferences: one for the iterator and one for the rider
    // it leads to.
    RoadRiderItem& rider = **std::ranges::find(race.order(), true, &RoadRiderItem::ActionChance);
    // Asks for the offers anew at each call, so the later check sees the lock after the change.
    // The offer has to stay in the list even when it can't be used, since the result of find is
    // dereferenced directly.
    const auto lock = [&] {
        const QList<RoadOffer> offers = race.offersTo(rider);
        return std::ranges::find(offers, "TryFastAnswer", &RoadOffer::operation)->lock;
    };
    EXPECT_EQ(lock(), "");
    // Six seconds on, the offer carries the reason, and canAnswer and TryFastAnswer have to agree
    // with it.
    rider.Explosiveness = 5;
    race.run(6);
    EXPECT_EQ(lock(), "txtNoExplosiveness");
    EXPECT_FALSE(race.canAnswer(rider));
    EXPECT_FALSE(TryFastAnswer(race, rider));
}

/// However late the player presses. At three times the usual speed, 90 s are three of his.
TEST(RoadOrders, WhoAnswersWhileItIsOfferedReachesTheAttacker) {
    // Added to the six seconds after the attack, the answers come 6, 36, 66 and 84 s after it.
    for (const float late : {0.F, 30.F, 60.F, 78.F}) {
        SCOPED_TRACE(late);
        SeededRandom chance(7);
        const RoadStage stage = plainStage(40);
        const Course course(stage.stageData, chance);
        LiveRoadRace race(stage, course, chance);
        race.start();
        race.run(300);
        RoadRiderItem& attacker = *race.order().front();
        ASSERT_TRUE(AttackOrder(attacker));
        race.run(6);
        const auto offered = std::ranges::find(race.riders(), true, &RoadRiderItem::ActionChance);
        ASSERT_NE(offered, race.riders().end());
        race.run(late);
        ASSERT_TRUE(race.canAnswer(*offered));
        ASSERT_TRUE(TryFastAnswer(race, *offered));
        // Being near the attacker isn't enough, as both could be back in the bunch: the leading
        // group must also have fewer than ten riders.
        const auto areAway = [&] {
            return std::abs(attacker.road.waypoint - offered->road.waypoint) <= 1 &&
                   race.groups().front().Riders < 10;
        };
        // At most 40 steps of 6 s. The loop ends as soon as the two are away, so it is enough that
        // they get together once.
        for (int seconds = 0; seconds < 240 && !areAway(); seconds += 6) race.run(6);
        EXPECT_TRUE(areAway());
    }
}

/// The player would find him at the head of a bunch that he was to leave behind.
TEST_F(RoadCase, WhoHasAttackedInVainPullsOnlyUntilHeIsCaught) {
    struct Case {
        const char* name;
        std::vector<int> waypoints;
        std::function<void(RoadRiderItem&)> order;
        bool pulls;
    };
    const auto nothing = [](RoadRiderItem&) {};
    // Only the first entry names Case: the list takes its element type from it, and the bare
    // braces are converted. At waypoint 220 rider 1 has nobody beside him, only the one who
    // answers him, or rider 3 as well.
    for (const auto& [name, waypoints, order, pulls] :
         {Case{"alone", {220, 200, 200}, nothing, true},
          {"with who answered him", {220, 220, 200}, nothing, true},
          {"caught by others", {220, 220, 220}, nothing, false},
          {"told how hard to pull",
           {220, 220, 220},
           [](auto& rider) { ChangeSliderEffort(rider, 1); },
           true}}) {
        SCOPED_TRACE(name);
        RoadField race = raceAt(waypoints);
        RoadRiderItem& one = rider(race, 1);
        // Orders go straight into the fields, with a tick for each to be taken up. The answer also
        // needs its target before its tick.
        one.incomingOrder = RoadOrder::attack;
        tick(race);
        rider(race, 2).target = &one;
        rider(race, 2).incomingOrder = RoadOrder::answerAttack;
        tick(race);
        // With so little explosiveness left the attack ends, and two ticks later he pulls. The
        // assertion below makes sure of that start, or the case that expects no pulling could pass
        // without having tested anything.
        one.Explosiveness = 9;
        tick(race);
        tick(race);
        ASSERT_EQ(one.currentOrder, RoadOrder::pull);
        one.incomingOrder = RoadOrder::noOrderWaiting;  // caught or not, he listens
        // Moving the effort slider makes the pull the player's own wish, so it outlasts being
        // caught, unlike the same position without it.
        order(one);
        tick(race);
        tick(race);
        EXPECT_EQ(one.currentOrder == RoadOrder::pull, pulls);
    }
}

// The pointer to member names the switch to turn. The last check is there because a refused call
// must not have turned stratEscape back before returning false.
TEST(RoadOrders, StrategySwitchesAreLockedDuringAnAttack) {
    SeededRandom chance(7);
    const RoadStage stage = plainStage(1);
    const Course course(stage.stageData, chance);
    LiveRoadRace race(stage, course, chance);
    RoadRiderItem& rider = race.riders().front();
    EXPECT_TRUE(race.ChangeStrat(rider, &RoadRiderItem::stratEscape));
    EXPECT_TRUE(rider.stratEscape);
    rider.currentOrder = RoadOrder::attack;
    EXPECT_FALSE(race.ChangeStrat(rider, &RoadRiderItem::stratEscape));
    EXPECT_TRUE(rider.stratEscape);
}

TEST_F(RoadCase, WhoIsToldToAttackBeforeTheStageChoosesTheMomentWhenHeIsFree) {
    struct Case {
        const char* name;
        std::function<void(RoadRiderItem&)> state;
        bool attacks;
    };
    const Case cases[] = {
        {"rides along", [](RoadRiderItem&) {}, true},
        {"was told nothing", [](RoadRiderItem& rider) { rider.stratAttack = false; }, false},
        {"pulls", [](RoadRiderItem& rider) { rider.currentOrder = RoadOrder::pull; }, false},
        {"guards somebody", [](RoadRiderItem& rider) { rider.targeting = true; }, false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        // Only the stage of this field is used. The race is built on it again with a scripted draw
        // of 0, so that chance plays no part in the decision.
        const RoadField placed = raceAt({250, 250});
        ScriptedRandom luck({0});
        RoadField race(placed.stage, *course, luck);
        formGroups(race);
        race.tacticsOf(rider(race, 1)).myBotZone = 3;
        rider(race, 1).stratAttack = rider(race, 1).kmChanged = true;
        rider(race, 1).TotalTime = 1000;
        // Each state takes away one condition of the common setup, so it has to come after those
        // lines and before decide.
        test.state(rider(race, 1));
        decide(race);
        EXPECT_EQ(rider(race, 1).incomingOrder == RoadOrder::attack, test.attacks);
        EXPECT_EQ(rider(race, 1).ordersAllowed, !test.attacks) << "as after an order of the moment";
        // Rider 2 rides at the same waypoint but was told nothing, so the order must not spread to
        // him.
        EXPECT_EQ(rider(race, 2).incomingOrder, RoadOrder::noOrderWaiting);
    }
}

}  // namespace
