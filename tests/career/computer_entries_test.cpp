/*
 * Checks how computer teams fill their races: which role each rider gets, and which riders are
 * entered. The role tests call `computerRoles` on plain lists without a database. The entry tests
 * register teams with an empty line-up, run the registration and read back `RaceRegister`,
 * `StageStrategy` and the riders' status. The player's club is registered too, to show that its
 * choice is left alone.
 */
#include "computer_entries.h"

#include "night_case.h"

namespace {

constexpr int grandTour = 32;

/// Speciality and rating of each rider, and the role that he gets.
TEST(ComputerRoles, FollowSpecialitiesAndRatings) {
    struct Rider {
        int speciality, rating, role;
    };
    struct Case {
        const char* race;
        int code, stages, style;
        QList<Rider> riders;
    };
    // Roles 1, 2, 4 and 5 go to one rider at most in each case, and 3 is what remains for the
    // others. The same speciality can lead to another role in another kind of race, so each case
    // sets code, stages and style as well. A lone rider needn't get role 1.
    for (const Case& each : std::initializer_list<Case>{
             {"grand tour",
              grandTour,
              12,
              1,
              {{2, 80, 1},
               {1, 78, 4},
               {5, 77, 5},
               {7, 76, 2},
               {4, 75, 3},
               {3, 74, 3},
               {9, 73, 3},
               {7, 72, 3}}},
             {"stage race for climbers",
              1,
              5,
              1,
              {{1, 82, 1},
               {2, 80, 4},
               {7, 79, 2},
               {4, 77, 5},
               {5, 76, 3},
               {3, 74, 3},
               {9, 73, 3},
               {8, 70, 3}}},
             {"two sprinters", grandTour, 12, 1, {{7, 80, 2}, {7, 79, 4}, {5, 78, 1}}},
             {"stage race for rouleurs",
              1,
              5,
              4,
              {{9, 82, 1}, {9, 80, 2}, {7, 79, 5}, {5, 78, 3}, {8, 77, 3}}},
             {"one day without specialists",
              1,
              1,
              1,
              {{5, 80, 5}, {4, 79, 4}, {3, 78, 1}, {6, 77, 2}, {1, 76, 3}}},
             {"one day for attackers", 1, 1, 4, {{8, 80, 1}, {8, 79, 2}, {7, 78, 5}}},
             {"the better one comes later", 1, 1, 1, {{1, 70, 3}, {1, 75, 1}}},
             {"alone", 1, 1, 1, {{7, 70, 2}}},
         }) {
        FullRaceItem race;
        race.RaceCode = each.code;
        race.Category = 1;
        race.Stages = each.stages;
        race.RaceStyle = each.style;
        QList<std::array<int, 3>> riders;
        QList<int> roles;
        for (const Rider& rider : each.riders) {
            // Each entry is the rider's place in the list, his speciality and his rating. The
            // roles come back in the order of the list, even where a better rider stands further
            // down.
            riders.append({static_cast<int>(riders.size()), rider.speciality, rider.rating});
            roles.append(rider.role);
        }
        EXPECT_EQ(computerRoles(race, riders), roles) << each.race;
    }
}

class ComputerEntriesTest : public NightCase {
protected:
    void enter(int team, int race) {
        // A line-up of "0" stands for a team that is registered but has no riders yet.
        world.add("RaceRegister", {{"TeamCode", team}, {"RaceCode", race}, {"Season", 1}, {"Riders", "0"}});
    }
    QString lineUp(int team, int race) {
        return world.text(QString("SELECT Riders FROM RaceRegister WHERE TeamCode = %1 AND RaceCode = %2")
                              .arg(team)
                              .arg(race));
    }
};

TEST_F(ComputerEntriesTest, NobodyRidesTwoRacesAtOnce) {
    // Eleven riders are just enough for the eight of the first race and the three of the second,
    // so one who was entered twice would leave a gap in the counts below.
    const int team = world.addTeam({.riders = 11});
    const int first = world.addRace({.stages = 4, .startDate = 12});
    const int second = world.addRace({.category = 2, .startDate = 12});
    const int running = world.addRace({.stages = 4, .startDate = 11});
    for (const int race : {first, second, running}) {
        enter(team, race);
        enter(club, race);
    }
    // Gives the club somebody who could be entered; without him its empty line-up would prove
    // nothing.
    world.addRider({.team = club});
    run([&](Connection& db) { RegisterTeams(db, 12, 1, club); });

    // Codes are separated by '!', so seven of them mean eight riders.
    EXPECT_EQ(lineUp(team, first).count('!'), 7);
    EXPECT_EQ(lineUp(team, second).count('!'), 2);
    EXPECT_EQ(lineUp(team, running), "0");
    EXPECT_EQ(lineUp(club, first), "0");
    EXPECT_EQ(world.value("SELECT count(DISTINCT RiderCode) FROM StageStrategy"), 11);
    EXPECT_EQ(world.value("SELECT count(*) FROM StageStrategy WHERE Stage = 1 AND Role BETWEEN 1 AND 5"), 11);
    EXPECT_EQ(
        world.value(
            QString("SELECT count(*) FROM Rider WHERE Status = 1 AND StatusType = %1 AND StatusDays = 4")
                .arg(first)),
        8);
}

TEST_F(ComputerEntriesTest, WhoDidNotChooseAtNightComesInTheMorning) {
    const int team = world.addTeam({.riders = 20});
    const int race = world.addRace({.stages = 4, .startDate = 12});
    enter(team, race);
    enter(club, race);
    world.addRider({.team = club});
    // The second run must find the line-up and keep it. Twelve riders are still free then, so
    // choosing again would be possible and would show as more than eight rows of strategy.
    for (int times = 0; times < 2; ++times) {
        run([&](Connection& db) { registerOtherTeams(db, race, 1, club); });
        EXPECT_EQ(lineUp(team, race).count('!'), 7);
        EXPECT_EQ(world.value("SELECT count(*) FROM StageStrategy"), 8);
    }
    EXPECT_EQ(lineUp(club, race), "0");
}

}  // namespace
