/*
 * Runs whole road races and checks who wins, who fights for which points, and that neither the
 * size of the time steps nor the moment the player leaves changes the outcome. The first tests use
 * small made-up stages; those of RoadRaceTest read theirs from a career database. Riders and stage
 * are changed first, then the course and LiveRoadRace are built, and start and run follow. Runs
 * that are compared with each other get generators with the same seed.
 */
#include "plain_career_case.h"
#include "point_type.h"
#include "road_case.h"
#include "road_orders.h"
#include "stage_results.h"

namespace {

/// Who came in, in which order and time.
std::vector<std::pair<int, int>> resultOf(const RoadRace& race) {
    std::vector<std::pair<int, int>> result;
    for (const RoadRiderItem* rider : race.finished()) result.emplace_back(rider->riderID, rider->TotalTime);
    return result;
}

TEST(RoadRace, IsTheSameHoweverOftenItIsLookedAt) {
    RoadStage stage = plainStage(30, 3);
    for (RoadRiderItem& rider : stage.riders) {
        rider.isPlayer = false;
        // Roles run from 1 to 5 by rider number, rider 7 getting 3, so the comparison covers
        // riders with different tasks.
        rider.Role = 1 + rider.riderID % 5;
    }
    std::vector<std::vector<std::pair<int, int>>> results;
    for (const float seconds : {0.2F, 0.6F, 1.F, 3600.F}) {  // a look every 20 ms at speed 10 and 30 …
        // Seeded anew in each round, so only the length of the steps can make a difference. Calls
        // of 0.2 s and of 3600 s must lead through the same draws in the same order.
        SeededRandom chance(3);
        const Course course(stage.stageData, chance);
        LiveRoadRace race(stage, course, chance);
        race.start();
        while (race.status() == RoadRace::running) race.run(seconds);
        results.push_back(resultOf(race));
        EXPECT_EQ(results.back().size(), 30);
        // The first round is compared with itself; it is the measure for the other three.
        EXPECT_EQ(results.back(), results.front()) << seconds << " s at a time";
    }
}

TEST(RoadRace, IsWonByTheBestForItsFinish) {
    struct Case {
        const char* name;
        int type, finish;
        // Pointer to the skill that should decide, so that one loop can raise either SprintMult or
        // MountMult.
        float RoadRiderItem::*strength;
    };
    // Even with this climb at the end, the sprint skill is expected to decide on cobbles.
    constexpr int uphill = PointType::atSummit + PointType::firstCategory;
    for (const auto& [name, type, finish, strength] :
         {Case{"flat", StageType::flat, PointType::finish, &RoadRiderItem::SprintMult},
          {"hilly", StageType::mediumMountains, PointType::finish, &RoadRiderItem::MountMult},
          {"cobbles and a last climb", StageType::cobbles, uphill, &RoadRiderItem::SprintMult}}) {
        SCOPED_TRACE(name);
        RoadStage stage = plainStage(30);
        stage.type = type;
        stage.stageData.last().Type = finish;
        for (RoadRiderItem& rider : stage.riders) {
            rider.isPlayer = false;
            // All are equal at 40, which leaves the 95 below as the one difference in these
            // skills.
            rider.SprintMult = rider.MountMult = 40;
        }
        stage.riders.back().*strength = 95;  // at the end of the start grid
        stage.riders.back().SpeedsMS.fill(9.5F);
        SeededRandom chance(3);
        const Course course(stage.stageData, chance);
        LiveRoadRace race(stage, course, chance);
        race.start();
        race.run(3 * 3600);
        EXPECT_EQ(race.finished().front()->riderID, 30);
    }
}

TEST(RoadRace, RidersWhomNobodyGaveAnAimFightForWhatTheyAreGoodAt) {
    // Rider numbers start at 1, so 0 names nobody.
    for (const int named : {0, 4}) {  // whom the player has told to go for points
        RoadStage stage = plainStage(6);
        for (RoadRiderItem& rider : stage.riders) {
            rider.isPlayer = rider.riderID > 3;
            // Riders 3 and 6 become sprinters, 1 and 4 climbers. The player has 4, 5 and 6, and 5
            // is made leader below.
            rider.SprintMult = rider.riderID % 3 == 0 ? 80 : 50;
            rider.MountMult = rider.riderID % 3 == 1 ? 80 : 50;
            rider.stratPoints = rider.riderID == named;
        }
        stage.riders[4].Role = static_cast<int>(StageRole::leader);
        SeededRandom chance(3);
        const Course course(stage.stageData, chance);
        // The aims are checked before start, so they are handed out while the race is being built.
        // Roles, skills and strategies have to be set by now.
        LiveRoadRace race(stage, course, chance);
        const auto ridersWith = [&](bool RoadRiderItem::*aim) {
            std::vector<int> riders;
            for (const RoadRiderItem& rider : race.riders()) {
                if (rider.*aim) riders.push_back(rider.riderID);
            }
            return riders;
        };
        // With nobody named, sprinters 3 and 6 and leader 5 go for points. Once the player names
        // 4, that choice stands alone in his team: 5 and 6 drop out, while 3, who isn't his,
        // stays.
        EXPECT_EQ(ridersWith(&RoadRiderItem::forPoints),
                  named == 0 ? std::vector({3, 5, 6}) : std::vector({3, named}));
        EXPECT_EQ(ridersWith(&RoadRiderItem::forMountain), std::vector({1, 4, 5}))
            << "the leader is for everything";
        EXPECT_EQ(ridersWith(&RoadRiderItem::stratPoints),
                  named == 0 ? std::vector<int>() : std::vector({named}))
            << "the strategy shows what the player has said";
        EXPECT_EQ(ridersWith(&RoadRiderItem::stratMountain), std::vector<int>());

        race.start();
        // A choice made during the race works the same way: 6 replaces 4 and 5, and 1 stays. The
        // ten seconds that follow let the race take it up.
        ASSERT_TRUE(race.ChangeStrat(*race.rider(6), &RoadRiderItem::stratMountain));
        race.run(10);
        EXPECT_EQ(ridersWith(&RoadRiderItem::forMountain), std::vector({1, 6})) << "named on the way";
    }
}

TEST(RoadRace, StrongRidersFightForTheFinishOnCobblesOnly) {
    for (const int type : {StageType::cobbles, StageType::flat}) {
        RoadStage stage = plainStage(9);
        stage.type = type;
        for (RoadRiderItem& rider : stage.riders) {
            rider.isPlayer = false;
            // Each Spec from 1 to 9 occurs once, so the list of fighters shows just which ones are
            // picked. On cobbles 6 and 7 join in with a sprint of only 70.
            rider.Spec = rider.riderID;
            rider.SprintMult = rider.Spec == 5 ? 96 : 70;
        }
        SeededRandom chance(3);
        const Course course(stage.stageData, chance);
        LiveRoadRace race(stage, course, chance);
        std::vector<int> fighters;
        for (const RoadRiderItem& rider : race.riders()) {
            if (rider.forPoints) fighters.push_back(rider.Spec);
        }
        EXPECT_EQ(fighters, type == StageType::cobbles ? std::vector({5, 6, 7}) : std::vector({5}));
    }
}

/// The same chance in each run, from the beginning of the career on.
struct SameChance {
    SeededRandom random{7};
    // Built from random, so it has to stay below it: members are made in this order and destroyed
    // in reverse.
    RandomScope scope{random};
};

// SameChance is the first base so that it is built before PlainCareerCase, and the career is set
// up with the seeded generator already in place.
class RoadRaceTest : protected SameChance, public PlainCareerCase {
protected:
    static constexpr int raceOfMountains = 14;

    // Goes to the database at each call, so whatever a stage should show has to be stored before.
    RoadStage load(int race, int stage) {
        return roadStage(
            readMorning(*career.sqLite, race, stage, career.UserData.TeamCode, 30, career.season()));
    }
};

TEST_F(RoadRaceTest, PlacesEverybodyOnEachKindOfStage) {
    std::set<QChar> seen = {'5'};  // time trials are ridden elsewhere
    for (const FullRaceItem& race : career.sqLite->GetRaces(career.db())) {
        // insert reports false for a kind that was ridden already, so one race is taken for each.
        // The 5 expected at the end are the '5' put in above and four others.
        if (!seen.insert(race.StageProfiles.front()).second) continue;
        SCOPED_TRACE(race.Name.toStdString());
        career.enter(race.RaceCode);
        RoadStage stage = load(race.RaceCode, 1);
        for (RoadRiderItem& rider : stage.riders) rider.isPlayer = false;  // nobody cuts the race short
        const Course course(stage.stageData, random);
        LiveRoadRace road(stage, course, random);
        // Starts far above what a rider can do, so the first tick replaces it.
        float slowest = 100;  // m/s
        road.onTick = [&] {
            for (const RoadRiderItem* rider : road.order()) slowest = std::min(slowest, rider->nextSpeed);
        };
        road.start();
        // A day is only an upper bound. The next line makes sure that the race was over within it,
        // or the figures below would mean nothing.
        road.run(24 * 3600);
        ASSERT_EQ(road.status(), RoadRace::over);
        EXPECT_EQ(road.finished().size(), 128);
        EXPECT_GT(slowest, 1);
        EXPECT_TRUE(std::ranges::is_sorted(road.finished(), {}, &RoadRiderItem::TotalTime));
        // Kilometres and seconds give km/h: 200 km in 18,000 s are 3.6 * 1000 * 200 / 18,000 = 40.
        const double speed = 3.6 * 1000 * stage.stageBasic.Length / road.finished().front()->TotalTime;
        EXPECT_GT(speed, 24);  // the steepest stages of the calendar
        EXPECT_LT(speed, 50);
    }
    EXPECT_EQ(seen.size(), 5);
}

/// Whoever has a bad day would leave else, and whoever has a good one would have to stay to the last.
TEST_F(RoadRaceTest, EndsAsItWouldHaveWheneverThePlayerLeaves) {
    career.enter(raceOfMountains);
    const RoadStage stage = load(raceOfMountains, 1);
    const Course course(stage.stageData, random);
    using Finisher = std::tuple<int, int, int, int>;
    std::vector<std::vector<Finisher>> results;
    FinishedStage result;
    constexpr int all = std::numeric_limits<int>::max();
    // Ridden to the end, left at the start, left after an hour and finished 700 steps at a time,
    // and left after four hours.
    for (const auto& [seconds, steps] :
         {std::pair(24.F * 3600, all), {0.F, all}, {3600.F, 700}, {4 * 3600.F, all}}) {
        SeededRandom chance(3);
        LiveRoadRace race(stage, course, chance);
        int seen = 0;
        // Arrivals are reported while the race is ridden but not by ForceFinish, so the count
        // tells whether anybody was seen coming in.
        race.onArrival = [&](const RoadRiderItem&) { ++seen; };
        race.start();
        race.run(seconds);
        // results is empty only in the first round, the one ridden to the end, and marks it here
        // and below until emplace_back adds to it.
        EXPECT_EQ(race.status() == RoadRace::over, results.empty());
        int parts = 0;
        // With a limit, one call does just a part of the rest, so it is repeated until the race is
        // over. Without one, a single call is enough.
        for (; race.status() == RoadRace::running; ++parts) race.ForceFinish(steps);
        EXPECT_EQ(parts > 1, steps < all);
        EXPECT_EQ(seen > 0, results.empty()) << "the others come in unseen";
        result = race.result();
        std::vector<Finisher>& finishers = results.emplace_back();
        for (const StageFinisher& one : result.finishers)
            finishers.emplace_back(one.riderCode, one.seconds, one.points, one.mountainPoints);
        EXPECT_EQ(finishers.size(), 128);
        EXPECT_EQ(results.back(), results.front()) << "left after " << seconds << " s";
    }
    // The second pass hands in the same result again, which has to be recognised as a repeat.
    for (const StageStorage expected : {StageStorage::stored, StageStorage::storedBefore})
        EXPECT_EQ(career.sqLite->StoreFinishedStage(career.db(), career.UserData.gameID, result), expected);
    // The standings of the second stage come from what was just stored, so it can't be read any
    // earlier.
    const RoadStage next = load(raceOfMountains, 2);
    ASSERT_EQ(next.globalClas.size(), 128);
    EXPECT_TRUE(next.globalClas.first().isLead);
    const auto leader =
        std::ranges::find(next.riders, next.globalClas.first().riderCode, &RoadRiderItem::riderID);
    EXPECT_TRUE(leader->isLeader);
}

TEST_F(RoadRaceTest, ARidersSpeedComesFromSkillsFormAndBike) {
    career.enter(raceOfMountains);
    const QString form = QStringList(14, "80").join('!');
    const QString tiredness = QStringList(14, "70").join('!');
    // The riders are updated without a WHERE, so they all get the same values and it doesn't
    // matter which of the player's is found below. Only bike 2 gets the 5, and the strategy
    // inserted next chooses that bike. All this has to be stored before load reads it.
    run("UPDATE Rider SET Condition = 50, Morale = 100, Form = '" + form + "', Tiredness = '" + tiredness +
        "'; UPDATE RiderStats SET Resistencia = 70, Recuperacion = 70, MediaMontana = 70, AltaMontana = 70;"
        "UPDATE Bike SET Montana = 5 WHERE BikeCode = 2; UPDATE Races SET StageProfiles = '44444'");
    career.sqLite->InsertRiderStrategy(career.db(), {.RaceCode = raceOfMountains,
                                                     .Stage = 1,
                                                     .Category = 1,
                                                     .TeamCode = career.UserData.TeamCode,
                                                     .Bike = 2,
                                                     .Bonus1 = "0",
                                                     .Bonus2 = "0"});
    const RoadStage stage = load(raceOfMountains, 1);
    const auto own = std::ranges::find_if(stage.riders, [](const auto& rider) { return rider.isPlayer; });
    // The product is about 3.803, and a thousandth is allowed for rounding.
    EXPECT_NEAR(own->SpeedsMS[5], 0.6914 * 22 / 4, 0.001);
    EXPECT_FLOAT_EQ(own->Tirednessmult, 0.96F);
}

}  // namespace
