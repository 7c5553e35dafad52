/*
 * Checks stages that are simulated instead of ridden, from the small rules for slopes and times up
 * to what a run leaves in the database. The fixture holds a career in a temporary folder with a
 * fixed seed. Tests either call the stage functions directly and look at the finishers, or ask the
 * career's simulator for a run and advance the engine, as a run does its work only then.
 */
#include "quick_stage.h"
#include "begun_career.h"
#include "home_screen.h"
#include "mega_simulator.h"
#include "race_time.h"
#include "random.h"
#include "slopes.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

#include <set>

namespace {

TEST(RaceRules, SlopesFallIntoSevenClasses) {
    // The values stand on both sides of each border: -6 is still class 0 and -5 already 1, 10 is 5
    // and 11 is 6.
    const std::map<int, int> classes = {{-9, 0}, {-6, 0}, {-5, 1}, {-2, 1}, {-1, 2}, {1, 2},  {2, 3},
                                        {3, 3},  {4, 4},  {5, 4},  {6, 5},  {10, 5}, {11, 6}, {20, 6}};
    for (const auto& [slope, wanted] : classes) EXPECT_EQ(slopeClass(slope), wanted) << slope << " %";
}

TEST(RaceRules, TimesAreWrittenShort) {
    // Minutes are left out when they are 0, and seconds have two digits: 3725 is 3600 + 2 × 60 +
    // 5, so 1h 2' 05''.
    const std::map<int, QString> texts = {
        {8, "08''"}, {65, "1' 05''"}, {3600, "1h 00''"}, {3605, "1h 05''"}, {3725, "1h 2' 05''"}};
    for (const auto& [seconds, text] : texts) EXPECT_EQ(raceTime(seconds), text);
    EXPECT_EQ(ReturnTime(3600), "1h 0''");
    EXPECT_EQ(ReturnTime(3605), "1h 5''");
}

/// A career on a day on which a race of each kind can be ridden.
class QuickStageTest : public testing::Test {
protected:
    // Sets everything the simulator reads before it is asked to prepare, since the call itself
    // takes no arguments.
    void run(int race, int stage) {
        career->megaSIM->simulationType = MegaSimulator::othersRace;
        career->megaSIM->raceToSim = race;
        career->megaSIM->stageToSim = stage;
        career->megaSIM->code = career->UserData.gameID;
        career->megaSIM->myTeam = career->UserData.TeamCode;
        career->megaSIM->PrepareSimulation();
    }
    int value(const QString& sql) const { return Connection(career->db()).value(sql).toInt(); }

    // The order matters: members are made from top to bottom and destroyed the other way round.
    // Chance is fixed before the career begins, and the folder outlasts the engine that saves in
    // it.
    SeededRandom random{7};
    RandomScope scope{random};
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    Career career{engine};
};

TEST_F(QuickStageTest, EverybodyFinishesInTheOrderOfTheTimes) {
    std::set<QChar> seen;  // kinds of stages
    for (const FullRaceItem& race : career->sqLite->GetRaces(career->db())) {
        // The last character of the profiles tells the kind. insert reports false for one seen
        // before, so only the first race of each kind is ridden.
        if (!seen.insert(race.StageProfiles.back()).second) continue;
        SCOPED_TRACE(race.Name.toStdString());
        career.enter(race.RaceCode);
        QuickStage stage = quickStage(readMorning(*career->sqLite, race.RaceCode, race.Stages,
                                                  career->UserData.TeamCode, 30, career->season()));
        ASSERT_GT(stage.raceRiders.size(), 100);
        const QList<RaceRiderItem> finished =
            stage.isTimeTrial() ? rideTimeTrial(stage) : rideRoadStage(stage);
        ASSERT_EQ(finished.size(), stage.raceRiders.size());
        // Equal times are in order too, as only a smaller time after a larger one breaks it.
        EXPECT_TRUE(std::is_sorted(
            finished.begin(), finished.end(),
            [](const auto& first, const auto& second) { return first.TotalTime < second.TotalTime; }));
        // Each entry of the stage counts as 500 m, and 3.6 turns m/s into km/h: 360 entries in
        // 16200 seconds are 180 km at 40 km/h.
        const double speed =
            3.6 * 500 * static_cast<double>(stage.stageData.size()) / finished.first().TotalTime;
        EXPECT_GT(speed, 28);
        EXPECT_LT(speed, 56);
    }
    EXPECT_EQ(seen.size(), 5);
}

TEST_F(QuickStageTest, TwoRunsAskedForAtOnceBothHappenOnce) {
    const QList<FullRaceItem> races = career->sqLite->GetRaces(career->db());
    career.enter(races[0].RaceCode);
    const int phase = career->sqLite->GetDay(career->UserData.gameID)[1];
    // Both are asked for before the engine runs, so the second meets a first that is not done yet.
    // One stored result and the same phase of the day have to come out.
    run(races[0].RaceCode, 1);
    run(races[0].RaceCode, 1);
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults"), 1);
    EXPECT_EQ(career->sqLite->GetDay(career->UserData.gameID)[1], phase) << "no race that follows is skipped";
    EXPECT_GT(career->megaSIM->result()->lines().size(), 100);
    EXPECT_TRUE(career->megaSIM->panel()->isOpen());
}

TEST_F(QuickStageTest, WithoutItsEarlierStagesARaceIsPassedAndTold) {
    constexpr int tour = 32;
    career.enter(tour);
    const int phase = career->sqLite->GetDay(career->UserData.gameID)[1];
    // Asks for stage 2 while no result of stage 1 is stored. Nothing may be written and the day
    // may not move on; the player gets a message panel instead of a result.
    run(tour, 2);
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults"), 0);
    EXPECT_EQ(career->sqLite->GetDay(career->UserData.gameID)[1], phase);
    EXPECT_TRUE(career->dataPanel()->isOpen());
    EXPECT_FALSE(career->megaSIM->panel()->isOpen());
}

}  // namespace
