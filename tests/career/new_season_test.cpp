/*
 * Checks what happens between two seasons: old results are cleared, free riders are added, skills
 * change with age, and levels and forms are set anew. Each test prepares a few rows, runs one step
 * and compares the tables with values worked out by hand. Most steps need just the connection;
 * `turnSeason` also takes the day, and the plan of forms needs the club that it must skip.
 */
#include "new_season.h"

#include "log.h"
#include "night_case.h"

namespace {

using NewSeasonTest = NightCase;

TEST_F(NewSeasonTest, TheLastDaysResultsAreForgotten) {
    const int rider = world.addRider({.team = club});
    world.add("WaitingMorale", {{"RiderCode", rider}, {"Change", -20}});
    run([&](Connection& db) { turnSeason(db, day(72)); });
    EXPECT_EQ(world.value("SELECT count(*) FROM WaitingMorale"), 0);
}

TEST_F(NewSeasonTest, NobodyHasPointsBeforeTheFirstRace) {
    world.run("UPDATE Team SET Category = 1, Points = 7");
    run([&](Connection& db) { turnSeason(db, day(72)); });
    EXPECT_EQ(world.value("SELECT sum(Points) FROM Team"), 0);
}

TEST_F(NewSeasonTest, ASmallPoolOfFreeRidersDoubles) {
    const LogCapture log;
    run(GenerateNewFreeRiders);
    // Doubling nothing gives nothing, so an empty pool stays empty.
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider"), 0);
    for (int i = 0; i < 60; ++i) world.addRider({});
    run(GenerateNewFreeRiders);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 1000"), 120);
    // With 120 in the pool there are enough, so another run adds nobody and only writes the log
    // line checked below.
    run(GenerateNewFreeRiders);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 1000"), 120);
    EXPECT_TRUE(log.contains("Enough free riders for next season: 120"));
}

/// A season's change of a skill, by age, value and potential.
TEST_F(NewSeasonTest, TheYoungGetBetterAndTheOldLose) {
    struct Case {
        int age;
        double skill, potential, after;
    };
    // A gain is a thousandth of the skill, times a factor for age, times one for the distance to
    // the potential, times 21. The last factor is 1.5 up to 80 % of the potential and falls evenly
    // to 0.1 at 100 %, so 81 of 90 gets 0.8. At 18 the age counts 1.5, at 24 it counts 1 and at 32
    // it counts 0.4. From 99.9 the gain would be about 0.34, but 100 is the limit.
    for (const Case& each : std::initializer_list<Case>{
             {18, 50, 90, 50 + 0.05 * 1.5 * 1.5 * 21},
             {24, 72, 90, 72 + 0.072 * 1.5 * 21},
             {24, 81, 90, 81 + 0.081 * 0.8 * 21},  // halfway between 80 and 100 % of the potential
             {24, 90, 90, 90 + 0.09 * 0.1 * 21},
             {32, 50, 90, 50 + 0.05 * 0.4 * 1.5 * 21},
             {33, 80, 90, 80 * 0.97},
             {36, 80, 90, 80 * 0.94},
             {18, 99.9, 100, 100},
         }) {
        // The queries below name no rider, so there may be only one at a time.
        world.run("DELETE FROM Rider; DELETE FROM RiderStats; DELETE FROM RiderContract");
        const int rider = world.addRider({.age = each.age});
        world.run(
            QString("UPDATE RiderStats SET Sprint = %1, SprintPot = %2").arg(each.skill).arg(each.potential));
        const double before = world.real("SELECT Average FROM Rider");
        run(SeasonTraining);
        EXPECT_NEAR(world.real("SELECT Sprint FROM RiderStats"), each.after, 1e-4)
            << each.age << ' ' << each.skill;
        // Recovery doesn't decline, even in the cases where the sprint does.
        EXPECT_GE(world.real("SELECT Recuperacion FROM RiderStats"), 70);
        // The average must be worked out again from the new skills.
        EXPECT_NE(world.real("SELECT Average FROM Rider"), before) << rider;
    }
}

TEST_F(NewSeasonTest, AttackersGetBeyondTheirPotential) {
    constexpr int attacker = 8;
    world.addRider({.age = 24});
    const auto afterSeason = [&](int speciality) {
        world.run(QString("UPDATE Rider SET Spec = %1; UPDATE RiderStats SET Sprint = 72, SprintPot = 72")
                      .arg(speciality));
        run(SeasonTraining);
        return world.real("SELECT Sprint FROM RiderStats");
    };
    EXPECT_NEAR(afterSeason(1), 72 + 0.072 * 0.1 * 21, 1e-4);
    // 72 is 85.7 % of 84, which lies two sevenths of the way from 80 to 100 %: 1.5 - 1.4 * 2 / 7 =
    // 1.1.
    EXPECT_NEAR(afterSeason(attacker), 72 + 0.072 * 1.1 * 21, 1e-4) << "as one with a potential of 84";
}

TEST_F(NewSeasonTest, AgainstTheClockNobodyBecomesHopeless) {
    world.addRider({.age = 34});
    // A loss of 3 % would take 76 to 73.72, so it stops at 75. Whoever is below that already keeps
    // his 60: the limit stops a loss but doesn't raise anybody.
    for (const auto& [before, after] : {std::pair(90.0, 90 * 0.97), {76.0, 75.0}, {60.0, 60.0}}) {
        world.run(QString("UPDATE RiderStats SET Contra = %1").arg(before));
        run(SeasonTraining);
        EXPECT_NEAR(world.real("SELECT Contra FROM RiderStats"), after, 1e-4) << before;
    }
}

TEST_F(NewSeasonTest, LevelsFollowTheRiders) {
    const int team = world.addTeam({.level = 1});
    for (const double average : {70.0, 71.0}) world.addRider({.team = team, .average = average});
    run(UpdateAverages);
    // The mean is cut to a whole number, not rounded up.
    EXPECT_EQ(world.value(QString("SELECT Level FROM Team WHERE TeamCode = %1").arg(team)), 70);  // of 70.5
    // The club has no riders, and a team without any gets level 0.
    EXPECT_EQ(world.value(QString("SELECT Level FROM Team WHERE TeamCode = %1").arg(club)), 0);
}

TEST_F(NewSeasonTest, OnlyComputerTeamsGetAPlan) {
    const int theirs = world.addRider({.team = world.addTeam({})});
    const int ours = world.addRider({.team = club});
    const auto form = [&](int rider) {
        return world.text(QString("SELECT Form FROM Rider WHERE RiderCode = %1").arg(rider));
    };
    const QString before = form(ours);
    run([&](Connection& db) { planComputerForms(db, club); });
    EXPECT_NE(form(theirs), before);
    EXPECT_EQ(form(ours), before);
}

}  // namespace
