/*
 * Checks what a club pays and earns in a day. Tests put rows into a small world, run an update
 * step in a transaction and read the figure for the day from `Finanzas`. Only the pay steps carry
 * that figure into the season's totals and the balance, so an update has to come before its
 * payment. Costs are negative and income is positive.
 */
#include "club_costs.h"

#include "finance_ledger.h"
#include "save_slots.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class ClubCostsTest : public testing::Test {
protected:
    SmallWorld world;
    // Needs `world` to be built first, so it has to stay declared below it.
    const int club = world.addTeam({.isPlayer = true});

    int dayFigure(Account account) {
        return world.value(QString("SELECT Dia FROM Finanzas WHERE Indice = %1").arg(int(account)));
    }
    int total(Account account) {
        return world.value(QString("SELECT Temporada FROM Finanzas WHERE Indice = %1").arg(int(account)));
    }
};

/// A season's salary is paid in 73 parts, each rider's rounded down.
TEST_F(ClubCostsTest, WagesArePaidAndShown) {
    // By 73 these give 0, 1, 1 and 2, so 4 a day; the sum of 418 divided at once would give 5. The
    // rich rider of the other team must not count.
    for (const int salary : {72, 100, 100, 146}) world.addRider({.team = club, .salary = salary});
    world.addRider({.team = world.addTeam({}), .salary = 1000000});
    for (const int age : {18, 19}) world.add("Juvenil", {{"TeamCode", club}, {"Age", age}});
    inTransaction(world.db, UpdateSquadSalary);
    inTransaction(world.db, UpdateSubSalary);
    EXPECT_EQ(dayFigure(Account::riderWages), -4);
    EXPECT_EQ(dayFigure(Account::youthWages), -479 - 958);
    EXPECT_EQ(total(Account::balance), 0);

    inTransaction(world.db, PaySquads);
    EXPECT_EQ(total(Account::riderWages), -4);
    EXPECT_EQ(total(Account::balance), -4 - 479 - 958);

    world.run("UPDATE Juvenil SET Contratado = 1");
    inTransaction(world.db, [](Connection& db) { setFrontEnd(db, FrontEnd::hub); });
    inTransaction(world.db, UpdateSubSalary);
    // Fewer parts make each one larger: 1437 * 73 and 1458 * 72 both come to nearly 105000 for the
    // season.
    EXPECT_EQ(dayFigure(Account::youthWages), -1458) << "there, the season's sum is paid in 72 parts";
}

TEST_F(ClubCostsTest, VehiclesAndBikesCostByTheirLevel) {
    struct Case {
        int fleets;
        int bikes, grade;
        int cost;
    };
    for (const Case& each : {Case{1, 0, 1, 30000}, {1, 3, 1, 30000}, {10, 3, 6, 77500}}) {
        world.run("DELETE FROM Fleet; DELETE FROM Bike");
        // Both lines get the same contract, so the costs below are for two lines together.
        for (const int line : {1, 2}) world.add("Fleet", {{"FleetCode", line}, {"Contract", each.fleets}});
        world.add("Bike", {{"Contract", 0}, {"Gama", 5}});  // not the club's
        for (int i = 0; i < each.bikes; ++i) world.add("Bike", {{"Contract", 1}, {"Gama", each.grade}});
        inTransaction(world.db, UpdateMaterialAndFleetCost);
        EXPECT_EQ(dayFigure(Account::fleetAndMaterial), -each.cost);
    }
    // Three updates ran before, yet only the last figure is booked, because an update replaces the
    // day's figure and leaves the balance alone.
    inTransaction(world.db, PayMaterialAndFleets);
    EXPECT_EQ(total(Account::balance), -77500);
}

TEST_F(ClubCostsTest, SponsorsPayByPlaceAndLevel) {
    inTransaction(world.db, UpdateSponsorShare);
    EXPECT_EQ(dayFigure(Account::sponsors), 0);
    for (const int place : {1, 3}) {
        world.add("Sponsors", {{"AportacionDiaria", 100},
                               {"Nivel", 50},
                               {"Seleccionado", 1},
                               {"DiaFinContrato", 1},
                               {"ApareceComoPatrocinador", place}});
    }
    // Both sponsors have the same contribution and level, so the place alone makes the difference
    // between 55555 and 17361.
    inTransaction(world.db, UpdateSponsorShare);
    EXPECT_EQ(dayFigure(Account::sponsors), 55555 + 17361);
}

}  // namespace
