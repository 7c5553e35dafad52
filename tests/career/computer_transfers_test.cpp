/*
 * Checks how a computer team plans its next season: whom it renews, lets go or sees retire, whom
 * it signs or buys, and how it fills gaps. The fixture has a team of level 70, another team and
 * the player's club. `settle` runs the transfers with scripted draws, so each outcome can be
 * traced to its numbers, and the tests then read the current and future contracts.
 */
#include "computer_transfers.h"

#include "night_case.h"
#include "random.h"
#include "salaries.h"

namespace {

class ComputerTransfersTest : public NightCase {
protected:
    const int team = world.addTeam({.level = 70});
    const int other = world.addTeam({});

    /// With a contract that goes on, so that the squad has so many riders already.
    void addSquad(int riders) {
        for (int i = 0; i < riders; ++i) world.addRider({.team = team, .seasons = 3});
    }
    void settle(const std::vector<double>& draws) {
        ScriptedRandom chance(draws);
        // Has to live until the work is done, since the draws are taken from `chance` while it
        // runs.
        const RandomScope scope(chance);
        run([&](Connection& db) { OtherRenewAndTransfers(db, day(10), team); });
    }
    int contract(const QString& column, int rider) {
        return world.value(
            QString("SELECT %1 FROM RiderContract WHERE RiderCode = %2").arg(column).arg(rider));
    }
    int future(const QString& column, int rider) {
        return world.value(
            QString("SELECT %1 FROM RiderFutureContract WHERE RiderCode = %2").arg(column).arg(rider));
    }
};

/// What becomes of a rider in his last year: the seasons that he has then, and the contract's status.
TEST_F(ComputerTransfersTest, ContractsAreRenewedByAgeAndSquad) {
    struct Case {
        int squad, age;
        std::vector<double> draws;
        int seasons, status;
    };
    // Everybody starts with one season left, so 3 means two more were added. Status 0 is a
    // contract left as it was, 1 a retirement and 2 a settled future. The meaning of a draw
    // depends on the squad: with 5 riders a first draw of 0 lets the man of 28 go, but with 15
    // riders 0 renews and 1 doesn't.
    for (const Case& each : std::initializer_list<Case>{
             {5, 25, {}, 3, 2},
             {5, 28, {0}, 1, 0},     // he may leave
             {5, 28, {1, 2}, 3, 2},  // or stay for one or two seasons
             {5, 38, {0}, 1, 1},     // retires
             {5, 38, {2}, 2, 2},
             {5, 40, {}, 1, 1},
             {15, 25, {0, 1}, 2, 2},
             {15, 25, {1}, 1, 0},
             {15, 38, {0}, 2, 2},
             {15, 38, {1}, 1, 1},
             {25, 22, {}, 1, 0},  // a full squad lets everybody go
         }) {
        // The squad's size decides the outcome, so riders of the case before must be gone.
        world.run("DELETE FROM Rider; DELETE FROM RiderStats; DELETE FROM RiderContract");
        addSquad(each.squad);
        const int rider = world.addRider({.team = team, .age = each.age, .seasons = 1});
        settle(each.draws);
        EXPECT_EQ(contract("Seasons", rider), each.seasons) << each.squad << " riders, age " << each.age;
        EXPECT_EQ(contract("Status", rider), each.status) << each.squad << " riders, age " << each.age;
    }
}

TEST_F(ComputerTransfersTest, AFreeRiderSignsForTheNextSeason) {
    addSquad(5);
    const int sprinter = world.addRider({.speciality = 5, .average = 80, .age = 33});
    // Better than the sprinter, but at 40 too old to be signed.
    const int old = world.addRider({.speciality = 5, .average = 90, .age = 40});
    settle({0});
    EXPECT_EQ(future("NewTeam", sprinter), team);
    EXPECT_EQ(future("Role", sprinter), 4);
    EXPECT_EQ(future("Seasons", sprinter), 2);
    EXPECT_EQ(future("StartSeason", sprinter), 2);
    // A free rider's pay is worked out from his average and speciality, while one who is bought
    // from a team keeps the pay that he has.
    EXPECT_EQ(future("Salary", sprinter), Salaries().ReturnSalary(80, 5));
    EXPECT_EQ(contract("Status", sprinter), 2);
    EXPECT_EQ(contract("Status", old), 0);
}

TEST_F(ComputerTransfersTest, RidersAreBoughtFromOtherTeamsButTheClub) {
    addSquad(20);
    const int bought = world.addRider({.team = other, .average = 70, .seasons = 2, .salary = 12345});
    const int ours = world.addRider({.team = club, .average = 70, .seasons = 2});
    // Four points above the team's level of 70, which is out of its reach.
    const int tooGood = world.addRider({.team = other, .average = 74, .seasons = 2});
    const int lastYear = world.addRider({.team = other, .average = 70, .seasons = 1});
    settle({3, 3, 3});
    EXPECT_EQ(future("NewTeam", bought), team);
    EXPECT_EQ(future("Salary", bought), 12345);
    for (const int rider : {ours, tooGood, lastYear}) EXPECT_EQ(contract("Status", rider), 0);
}

TEST_F(ComputerTransfersTest, SomebodyNewBeginsForWhoeverRetires) {
    addSquad(5);
    for (int i = 0; i < 3; ++i) world.addRider({.team = team, .age = 41, .seasons = 1});
    settle({});
    // The range of ages keeps the retired men of 41 out of the count, wherever they are.
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 1000 AND Age BETWEEN 18 AND 29"), 3);
}

TEST_F(ComputerTransfersTest, NoTeamBeginsASeasonWithoutRiders) {
    addSquad(13);
    const int leaving = world.addRider({.team = team, .seasons = 3});
    // He still rides for the team but is promised to the club, so 13 remain for next season. Two
    // free riders fill the squad up to 15, and the club's only future contract stays this one.
    world.add("RiderFutureContract", {{"RiderCode", leaving}, {"NewTeam", club}});
    for (int i = 0; i < 5; ++i) world.addRider({});
    run([&](Connection& db) { completeSquads(db, day(72)); });
    EXPECT_EQ(world.value(QString("SELECT count(*) FROM RiderFutureContract WHERE NewTeam = %1").arg(team)),
              2);
    EXPECT_EQ(world.value(QString("SELECT count(*) FROM RiderFutureContract WHERE NewTeam = %1").arg(club)),
              1);
}

}  // namespace
