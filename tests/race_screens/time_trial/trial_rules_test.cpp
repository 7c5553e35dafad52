#include "random.h"
#include "stage_routes.h"
#include "trial_race.h"
#include "trial_rival.h"
#include "trial_rows.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace {

QList<RaceItem> road(int km, int slope, int environment = 2) {
    QList<RaceItem> route;
    for (int point = 0; point <= 2 * km; ++point) {
        RaceItem item{.Km = static_cast<float>(point) / 2, .Slope = slope, .Type = -1};
        item.Environment = environment;
        route.append(item);
    }
    return route;
}

TrialRider goodRider() {
    TrialRider rider;
    rider.Multipliers.fill(0.8F);
    rider.Condition = 100;
    rider.Endurance = 0.85F;
    rider.Recovery = 0.8F;
    return rider;
}

/// One who never gets tired.
TrialRider tireless() {
    TrialRider rider = goodRider();
    rider.Endurance = 2;
    return rider;
}

/// `steps` at once, as if watched at that speed.
TrialRider ridden(const Course& course, const QList<RaceItem>& route, TrialRider starter, float effort,
                  int lane = 0, int steps = 1) {
    TrialRide ride(course, route, starter);
    ride.setEffort(effort);
    ride.steer(lane);
    ride.StartBratis();
    while (ride.phase() != TrialRide::in) {
        for (int i = 0; i < steps; ++i) ride.step();
    }
    return starter;
}

TrialRider simulated(const QList<RaceItem>& route, TrialRider rider, double effort) {
    ScriptedRandom chance({effort});
    const RandomScope scope(chance);
    rideAsRival(rider, route, 1);
    return rider;
}

TEST(TimeTrialRules, RiddenAndSimulatedTimesAgreeOnEveryGround) {
    const std::map<std::string, QList<RaceItem>> grounds = {
        {"flat", road(25, 0)},          {"streets", road(25, 0, 0)}, {"town", road(25, 0, 7)},
        {"hairpins up", road(25, 6)},   {"steep", road(25, 12)},     {"hairpins down", road(25, -4)},
        {"short and flat", road(13, 0)}};
    constexpr float effort = 0.95F;
    for (const auto& [name, route] : grounds) {
        const int rival = simulated(route, tireless(), effort).TotalTime;
        for (unsigned seed = 1; seed <= 5; ++seed) {
            SeededRandom chance(seed);
            const Course course(route, chance);
            const int own = ridden(course, route, tireless(), effort).TotalTime;
            EXPECT_NEAR(static_cast<double>(own) / rival, 1, 0.02) << name;
            EXPECT_EQ(ridden(course, route, tireless(), effort, 0, 2).TotalTime, own) << name;
        }
    }
}

TEST(TimeTrialRules, RivalsRideToTheLineAndSlowDownWhenTheyAreSpent) {
    // 11.2 m/s on the flat, and a second to start in; spent, he rides at 0.9 of that.
    const QList<RaceItem> flat = road(10, 0);
    EXPECT_EQ(simulated(flat, goodRider(), 1).TotalTime, 894);
    TrialRider weak = goodRider();
    weak.Condition = 5;  // for 4 km
    weak = simulated(flat, weak, 1);
    EXPECT_NEAR(weak.TotalTime, 1 + 4000 / 11.2 + 6000 / 10.08, 2);
    EXPECT_EQ(weak.Condition, 0);
    EXPECT_NEAR(timeAt(weak, 2000), 2000 / 11.2, 2);
    EXPECT_FLOAT_EQ(timeAt(weak, 10'000), static_cast<float>(weak.TotalTime));
}

TEST(TimeTrialRules, TooHardMakesSlowAndRestHelps) {
    const QList<RaceItem> flat = road(20, 0);
    SeededRandom chance(1);
    const Course course(flat, chance);
    TrialRider rider = goodRider();  // his threshold is at 97 %
    TrialRide ride(course, flat, rider);
    EXPECT_FLOAT_EQ(rider.OrderedEffort, 0.9F) << "whoever leaves the lever alone goes easy";
    const auto rideFor = [&](float effort, int seconds) {
        ride.setEffort(effort);
        for (float time = 0; time < static_cast<float>(seconds); time += TrialRide::stepTime) ride.step();
        return ride.place().speed;
    };
    EXPECT_EQ(rideFor(1, 10), 0) << "he hasn't started";
    ride.StartBratis();
    EXPECT_NEAR(rideFor(1, 100), 11.2, 0.1);
    EXPECT_NEAR(ride.tiredness(), 10, 0.5);
    EXPECT_FALSE(ride.isRecovering());
    EXPECT_NEAR(rideFor(1.1F, 400), 1.1 * 11.2 * 0.8, 0.1);
    EXPECT_TRUE(ride.isSlowed());
    rideFor(0.9F, 100);
    EXPECT_FALSE(ride.isSlowed());
    EXPECT_LT(ride.tiredness(), 80);
    rider.Condition = 0.4F;
    rideFor(0.95F, 10);
    EXPECT_NEAR(ride.threshold(), 0.9, 0.001) << "nothing is left in his legs";
}

TEST(TimeTrialRules, OnEveryShippedRoadTimesAgreeAndPacingPays) {
    const QString db = PACKAGE_FOLDER "/Default.DB";
    Connection connection(db);
    Statement races =
        connection.query("SELECT RaceCode, StageProfiles FROM Races WHERE StageProfiles LIKE '%5%'");
    StageRoutes routes;
    SeededRandom chance(6);
    int stages = 0;
    while (races.next()) {
        const QString kinds = races.text(1);
        for (qsizetype stage = kinds.indexOf('5'); stage >= 0; stage = kinds.indexOf('5', stage + 1)) {
            const QList<RaceItem> route =
                routes.GetStageProfile(db, races.integer(0), static_cast<int>(stage) + 1);
            const Course course(route, chance);
            ++stages;
            const double rival = simulated(route, tireless(), 0.95).TotalTime;
            EXPECT_NEAR(ridden(course, route, tireless(), 0.95F).TotalTime / rival, 1, 0.02);
            EXPECT_LT(ridden(course, route, goodRider(), 0.97F).TotalTime,
                      ridden(course, route, goodRider(), 1.1F).TotalTime)
                << "race " << races.integer(0) << ", stage " << stage + 1;
        }
    }
    EXPECT_EQ(stages, 21);
}

TEST(TimeTrialRules, TheInsideOfABendIsShorter) {
    const QList<RaceItem> route = road(1, 6) + road(4, 0);
    ScriptedRandom chance;  // a hairpin to the left, and straight on
    const Course course(route, chance);
    const int middle = ridden(course, route, tireless(), 1).TotalTime;
    EXPECT_LT(ridden(course, route, tireless(), 1, 5).TotalTime, middle - 4);
    EXPECT_GT(ridden(course, route, tireless(), 1, -5).TotalTime, middle + 4);
    EXPECT_EQ(ridden(course, route, tireless(), 1, 9).TotalTime,
              ridden(course, route, tireless(), 1, 5).TotalTime)
        << "the road ends at the fifth lane";
}

TrialStage stageOf(const std::string& starters) {  // 'o' for the player's own
    TrialStage stage{{.fullRace = {.RaceCode = 7}, .stage = 2, .stageData = road(5, 0)}, {}};
    for (const char who : starters) {
        TrialRider rider = goodRider();
        rider.RiderCode = static_cast<int>(stage.riders.size()) + 1;
        rider.isPlayer = who == 'o';
        stage.riders.push_back(rider);
    }
    return stage;
}

TEST(TimeTrialRules, RidersGoOneAfterTheOtherAndThePlayerIsWaitedFor) {
    SeededRandom random(3);
    const RandomScope scope(random);
    TrialRace race(stageOf("rrorroo"));
    const Course course(race.stage().stageData, random);
    std::string waits;
    while (race.next()) {
        waits += race.waitsForPlayer() ? 'w' : '-';
        if (!race.next()->isPlayer) {
            race.sendRival();
            continue;
        }
        race.sendRival();  // isn't one
        race.ResetBratis(course).StartBratis();
        race.FinishBratis();  // has only begun
        ASSERT_TRUE(race.ride());
        while (race.ride()->phase() != TrialRide::in)
            race.ResetBratis(course).step();  // the same one each time
        race.FinishBratis();
    }
    EXPECT_EQ(waits, "w-ww-ww");
    const FinishedStage result = race.result();
    ASSERT_EQ(result.finishers.size(), 7);
    EXPECT_TRUE(std::ranges::is_sorted(result.finishers, {}, &StageFinisher::seconds));
    for (const TrialOwnRider& own : ownRiders(race, {})) {
        EXPECT_EQ(result.finishers[own.place - 1].riderCode, own.code) << "his card tells his place";
    }
    EXPECT_EQ(std::pair(result.raceCode, result.stage), std::pair(7, 2));
    for (const StageFinisher& finisher : result.finishers) {
        EXPECT_GT(finisher.condition, 80);
        EXPECT_LT(finisher.condition, 100) << "the ride has cost something";
    }
}

TEST(TimeTrialRules, BetweenTwoRidesItIsToldWhatThePlayersLastRiderHasDone) {
    TrialRace race(stageOf("rrrroo"));
    const auto places = [&] {
        std::string places;
        for (const TrialMark& mark : bestTimes(race)) places += std::to_string(mark.place);
        return places;
    };
    for (const int seconds : {600, 610, 620, 630}) race.takeIn(seconds, 90, {});
    EXPECT_EQ(places(), "123");
    race.takeIn(665, 90, {});
    EXPECT_EQ(places(), "1235");
    EXPECT_EQ(bestTimes(race).last().gapText, "+1' 5''");
    race.takeIn(605, 90, {});
    EXPECT_EQ(places(), "123") << "he is one of the three";
}

}  // namespace
