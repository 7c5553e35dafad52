/*
 * Checks how a league is prepared: the choice of a team's leaders, the level of each team, and the
 * roles and forms of its riders. Leaders are picked from plain lists; the rest runs against a
 * small database that each test fills, hands to the function and queries again. Teams and riders
 * have to be added before the call, since it works on what the tables hold then.
 */
#include "league_setup.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

QList<SquadMember> members(const std::vector<float>& averages, int speciality) {
    QList<SquadMember> riders;
    // The averages alone tell these riders apart; all have code 0.
    for (const float average : averages) riders.append({0, speciality, average});
    return riders;
}

TEST(LeagueSetup, LeadersComeFromBothSpecialities) {
    const struct {
        std::vector<float> eights, nines;
        std::vector<float> picked;
    } cases[] = {
        {{80, 79, 78, 77}, {76, 75, 74, 73}, {80, 79, 78, 77}},
        {{75, 74, 73, 72}, {74, 60}, {75, 74, 74, 73}},
        {{90, 89, 88, 87}, {95}, {95, 90, 89, 88}},
        {{90, 89, 88, 40}, {50, 49}, {90, 89, 88, 40}},  // the fourth is of the eights while there is one
        {{82, 80, 79, 70}, {81, 80, 60}, {82, 81, 80, 80}},
        {{}, {70, 60}, {70, 60}},
        {{70}, {}, {70}},
    };
    for (const auto& [eights, nines, picked] : cases) {
        std::vector<float> averages;
        for (const SquadMember& rider : pickLeaders(members(eights, 8), members(nines, 9))) {
            averages.push_back(rider.average);
        }
        EXPECT_EQ(averages, picked);
    }
}

TEST(LeagueSetup, LevelIsTheAverageCutToAWholeNumber) {
    const struct {
        // The average of 70, 71 and 73 is 71.33 and gives 71, while 70.9 gives 70 and isn't
        // rounded up. A team without riders gets 0 in place of the 99 it began with.
        std::vector<double> averages;
        int level;
    } cases[] = {{{70, 71, 73}, 71}, {{70.9, 70.9}, 70}, {{70.9, 71.1, 71.0}, 71}, {{}, 0}};
    for (const auto& [averages, level] : cases) {
        SmallWorld world;
        const int team = world.addTeam({.code = 7, .level = 99});
        // This team has a rider of 90 and yet must keep its 55: code 1000 is left out of the
        // calculation.
        const int pool = world.addTeam({.code = 1000, .level = 55});
        for (const double average : averages) world.addRider({.team = team, .average = average});
        world.addRider({.team = pool, .average = 90});
        CalcularMedias(world.db);
        EXPECT_EQ(world.value("SELECT Level FROM Team WHERE TeamCode = 7"), level);
        EXPECT_EQ(world.value("SELECT Level FROM Team WHERE TeamCode = 1000"), 55);
    }
}

TEST(LeagueSetup, RidersGetTheRoleThatTheirPlaceInTheTeamGives) {
    SmallWorld world;
    world.addTeam({.code = 40});
    const auto add = [&](int speciality, std::vector<double> averages) {
        for (const double average : averages) {
            world.addRider({.team = 40, .speciality = speciality, .average = average});
        }
    };
    // Three of speciality 2 get role 2 and three of speciality 5 get role 4. The fourth of each,
    // 60 and 71, join the remaining 79, 70 and 60 of the eights and nines, which makes the five of
    // role 6. The four riders of 50 were added after them and are left with role 1.
    add(2, {60, 70, 65, 75});  // the weakest is left over
    add(3, {71});
    add(5, {72, 73, 74, 71});
    add(8, {82, 80, 79, 70});
    add(9, {81, 80, 60});
    add(7, {50, 50, 50, 50});
    world.addRider({.speciality = 2, .role = 3});  // without a team
    AsgnarRolesYFormas(world.db);

    const QString ofRole =
        "SELECT group_concat(CAST(Average AS INTEGER), ' ') FROM (SELECT Average FROM Rider"
        " INNER JOIN RiderContract USING (RiderCode) WHERE TeamCode = 40 AND Role = %1 ORDER BY Average "
        "DESC)";
    EXPECT_EQ(world.text(ofRole.arg(2)), "75 70 65");
    EXPECT_EQ(world.text(ofRole.arg(3)), "71");
    EXPECT_EQ(world.text(ofRole.arg(4)), "74 73 72");
    EXPECT_EQ(world.text(ofRole.arg(5)), "82 81 80 80");
    EXPECT_EQ(world.text(ofRole.arg(6)), "79 71 70 60 60") << "the first five of the others, by their code";
    EXPECT_EQ(world.text(ofRole.arg(1)), "50 50 50 50");
    // The rider without a team was added last, has the highest code and keeps role 3.
    EXPECT_EQ(world.value("SELECT Role FROM RiderContract ORDER BY RiderCode DESC LIMIT 1"), 3);
}

TEST(LeagueSetup, RolesThatSomebodyHasChosenStay) {
    // A rider of speciality 5 alone in the team would get role 4, so a 1 that remains shows that
    // the team was passed over. Forms are given to both riders in all three cases.
    for (const int dealt : {RolesOf::nobody, 40, RolesOf::everybody}) {
        SmallWorld world;
        for (const int team : {40, 41}) {
            world.addTeam({.code = team});
            world.addRider({.team = team, .speciality = 5, .role = 1});
        }
        AsgnarRolesYFormas(world.db, dealt);
        const QString roles =
            "SELECT group_concat(Role, ' ') FROM (SELECT Role FROM Rider INNER JOIN RiderContract"
            " USING (RiderCode) ORDER BY TeamCode)";
        EXPECT_EQ(world.text(roles), dealt == RolesOf::nobody ? "1 1" : dealt == 40 ? "4 1" : "4 4");
        EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Form LIKE '%!%'"), 2);
    }
}

TEST(LeagueSetup, FormsFollowTheSpecialityAndNobodyIsTired) {
    SmallWorld world;
    world.addTeam({.code = 1});
    for (int speciality = 1; speciality <= 9; ++speciality) {
        // Twenty riders for each speciality give every form curve a good chance to be drawn, and
        // the fixed seed makes the counts below repeatable.
        for (int i = 0; i < 20; ++i)
            world.addRider({.team = 1, .speciality = speciality, .average = 70.0 + i});
    }
    SeededRandom random(7);
    const RandomScope scope(random);
    world.run("UPDATE Rider SET Tiredness = '9!9'");
    AsgnarRolesYFormas(world.db);

    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Tiredness <> '0!0!0!0!0!0!0!0!0!0!0!0!0!0'"), 0);
    // The number of different forms for specialities 1 to 9, in that order: riders of 1 share
    // four, those of 8 and 9 have five each.
    const int curves[] = {4, 3, 3, 3, 2, 2, 2, 5, 5};
    for (int speciality = 1; speciality <= 9; ++speciality) {
        const QString count =
            QString("SELECT count(DISTINCT Form) FROM Rider WHERE Spec = %1").arg(speciality);
        EXPECT_EQ(world.value(count), curves[speciality - 1]) << speciality;
    }
    const QString sprinters = "SELECT count(*) FROM Rider WHERE Spec = 5 AND Form LIKE '90!90!100!%'";
    EXPECT_GT(world.value(sprinters), 0);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Spec = 5 AND Form LIKE '80!70!%'"), 0);
}

}  // namespace
