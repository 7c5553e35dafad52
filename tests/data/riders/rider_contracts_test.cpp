/*
 * Checks the life of a rider's contract: renewal, signing now or for another season, the reserve,
 * and release. The tests act through RiderContracts and then read the database directly, mostly as
 * one text made of the team and scouting mark and one made of the contract row. An agreement that
 * cannot begin yet waits in RiderFutureContract, and several tests follow how it blocks, feeds or
 * outlives the contract in force.
 */
#include "rider_contracts.h"

#include "log.h"
#include "market_records.h"
#include "milestone_counters.h"
#include "rider_records.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

constexpr int player = 1;
constexpr int other = 2;
constexpr int rider = 7;
constexpr int season = 4;

/// The player's team offers it.
ContractItem offerFrom(int startSeason) {
    return {.Role = 5,
            .Seasons = 2,
            .StartSeason = startSeason,
            .Salary = 900,
            .Bonus = 50,
            .Status = player,
            .Objetivo1 = 32,
            .Objetivo2 = 45,
            .Objetivo3 = 58};
}

class ContractsTest : public testing::Test {
protected:
    ContractsTest() {
        MilestoneCounters().CreateTableHitos(world.db);
        world.addTeam({.code = player, .isPlayer = true});
        world.addTeam({.code = other});
        world.addRider({.code = rider, .team = other, .role = 3, .seasons = 1, .salary = 700});
        // Marks and objectives that differ from zero make it visible when an operation resets them
        // or leaves them alone.
        world.run("UPDATE Rider SET Scouted = 2; UPDATE RiderContract SET Objetivo1 = 9");
    }

    QString teamAndMark() const {
        return world.text("SELECT TeamCode || ' ' || Scouted FROM Rider WHERE RiderCode = 7");
    }
    /// Role, seasons, first season, salary, bonus, status and objectives.
    QString contract() const {
        return world.text(
            "SELECT Role || ' ' || Seasons || ' ' || StartSeason || ' ' || Salary || ' ' || Bonuses || ' ' ||"
            " Status || ' ' || Objetivo1 || ' ' || Objetivo2 || ' ' || Objetivo3 FROM RiderContract"
            " WHERE RiderCode = 7");
    }
    // Reads the counter of milestone 30, which signings raise and renewals do not.
    int prosSigned() const { return world.value("SELECT VecesConseguido FROM Hitos WHERE Hito = 30"); }

    // The world has to be declared before the contracts, since members are initialised in this
    // order and the contracts are built from it.
    SmallWorld world;
    InWorld<RiderContracts> contracts{world};
    LogCapture log;
};

}  // namespace

TEST_F(ContractsTest, ARenewalChangesTheTermsOnly) {
    EXPECT_TRUE(contracts.Renew(world.db, offerFrom(season), rider));
    // The terms are those of the offer except for the status: 1 in the offer, 0 in the stored row.
    EXPECT_EQ(contract(), "5 2 4 900 50 0 32 45 58");
    EXPECT_EQ(teamAndMark(), "2 2");
    EXPECT_EQ(prosSigned(), 0);
}

TEST_F(ContractsTest, ASigningForThisSeasonMovesTheRider) {
    EXPECT_TRUE(contracts.Fichar(world.db, offerFrom(season), rider, season));
    EXPECT_EQ(contract(), "5 2 4 900 50 0 32 45 58");
    EXPECT_EQ(teamAndMark(), "1 2");

    // Sends the rider back to team 2, so that the second signing has a move to show as well.
    world.run("UPDATE Rider SET TeamCode = 2");
    EXPECT_TRUE(contracts.HireNow(world.db, offerFrom(season), rider));
    // Unlike Fichar, HireNow leaves contract status 2 and clears the scouting mark.
    EXPECT_EQ(contract(), "5 2 4 900 50 2 32 45 58");
    EXPECT_EQ(teamAndMark(), "1 0");

    EXPECT_FALSE(contracts.tieneContratoFuturo(world.db, rider));
    EXPECT_EQ(prosSigned(), 2);
}

TEST_F(ContractsTest, ASigningForAnotherSeasonWaits) {
    const auto isStored = [&](const ContractBrief& future) {
        return future.RiderCode == rider && future.Role == 5 && future.Seasons == 2 && future.Salary == 900 &&
               future.Bonus == 50 && future.Status == 0 && future.Objetivo1 == 32 && future.Objetivo3 == 58;
    };
    // Also for one that is over
    for (const int start : {season + 1, season - 1}) {
        EXPECT_TRUE(contracts.Fichar(world.db, offerFrom(start), rider, season));
        // The terms in force stay as they were; only the status turns from 0 to 2 while the
        // agreement waits.
        EXPECT_EQ(contract(), "3 1 1 700 0 2 9 0 0");
        EXPECT_EQ(teamAndMark(), "2 2");
        const ContractBrief future = contracts.GetRiderFutureContract(world.db, rider, player);
        EXPECT_TRUE(isStored(future));
        EXPECT_EQ(future.StartSeason, start);
        EXPECT_EQ(future.NewTeam, player);
        // Without this the second round would be refused, because a rider with an agreement cannot
        // sign another.
        world.run("DELETE FROM RiderFutureContract");
    }
    EXPECT_TRUE(contracts.HireNext(world.db, offerFrom(season + 1), rider));
    // HireNext also sets the scouting mark to 1, which Fichar leaves at 2.
    EXPECT_EQ(teamAndMark(), "2 1");
    EXPECT_TRUE(isStored(contracts.GetRiderFutureContract(world.db, rider, player)));
    // The agreement is looked up by rider and new team together; for a team without one, an empty
    // item with code 0 comes back.
    EXPECT_EQ(contracts.GetRiderFutureContract(world.db, rider, other).RiderCode, 0);
    EXPECT_TRUE(contracts.tieneContratoFuturo(world.db, rider));
}

TEST_F(ContractsTest, WhoHasAgreedOnAContractCannotSignAnother) {
    // Any agreement blocks both ways of signing, even one with his present team. The refusal
    // leaves the contract status at 0 and logs one error for each attempt.
    world.add("RiderFutureContract", {{"RiderCode", rider}, {"NewTeam", other}});
    EXPECT_FALSE(contracts.Fichar(world.db, offerFrom(season + 1), rider, season));
    EXPECT_FALSE(contracts.HireNext(world.db, offerFrom(season + 1), rider));
    EXPECT_EQ(contract(), "3 1 1 700 0 0 9 0 0");
    EXPECT_EQ(teamAndMark(), "2 2");
    EXPECT_EQ(prosSigned(), 0);
    ASSERT_EQ(log.errors().size(), 2);
    EXPECT_TRUE(log.errors().first().startsWith("Fichar: "));
}

TEST_F(ContractsTest, ArrivalsOfThisSeasonAndOfLaterOnes) {
    world.run("UPDATE Team SET Abb = 'OWN' WHERE Player = 1");
    world.addRider({.code = 8, .team = 1000, .average = 71.8, .name = "Élia", .surname = "Sol"});
    // One agreement starts in season 4 and one in season 5, so the flag of ObtenerfichajesFuturos
    // has something to separate.
    contracts.HireNext(world.db, offerFrom(season), 8);
    contracts.HireNext(world.db, offerFrom(season + 1), rider);

    const auto now = contracts.ObtenerfichajesFuturos(world.db, false, season, player);
    ASSERT_EQ(now.size(), 1);
    // The first name is shortened by character, not by byte, so the accented letter stays whole.
    EXPECT_EQ(now[0].Nombre, "É. Sol");
    // The average of 71.8 is cut, not rounded.
    EXPECT_EQ(now[0].Media, 71);
    EXPECT_EQ(now[0].Sueldo, 900);
    EXPECT_EQ(now[0].Equipo, "OWN");

    const auto later = contracts.ObtenerfichajesFuturos(world.db, true, season, player);
    ASSERT_EQ(later.size(), 1);
    EXPECT_EQ(later[0].RiderCode, rider);
    // Arrivals of this season are shown with the new team, later ones with the team they still
    // ride for.
    EXPECT_EQ(later[0].Equipo, "TEA");
    // A free agent has no team to be shown with.
    EXPECT_EQ(contracts.ObtenerfichajesFuturos(world.db, true, season - 1, player).size(), 1);
}

TEST_F(ContractsTest, TheInboxTellsWhoIsInReserve) {
    // With nobody arriving the call still succeeds, but it leaves no message in the inbox.
    EXPECT_TRUE(contracts.SeQuedanEnReserva(world.db, season, 3));
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 0);
    contracts.HireNext(world.db, offerFrom(season), rider);
    EXPECT_TRUE(contracts.SeQuedanEnReserva(world.db, season, 3));
    // The date 3/4 is put together from the last argument and the season.
    EXPECT_EQ(
        world.text(
            "SELECT TitleStringCode || DescriptionStringCode || Sender || Date || valor1 FROM Mensajes"),
        "msgTFichajesImportantesmsgcFichajesImportantes2Manager3/4A. Ruiz");
}

TEST_F(ContractsTest, AnAgreedRenewalCanBeginAtOnce) {
    EXPECT_FALSE(contracts.ActualizarContratoPorRenovacion(rider));
    contracts.HireNext(world.db, offerFrom(season + 1), rider);
    EXPECT_TRUE(contracts.ActualizarContratoPorRenovacion(rider));
    // The agreement was for two seasons from season 5; begun at once, it counts three seasons from
    // season 1. The waiting row is used up by this.
    EXPECT_EQ(contract(), "5 3 1 900 50 2 32 45 58");
    EXPECT_FALSE(contracts.tieneContratoFuturo(world.db, rider));
}

TEST_F(ContractsTest, TheWeakestAvailableRidersGoIntoTheReserve) {
    // Being in the reserve is a combination of rows: team 0, contract status 2, and an agreement
    // with the player's team that starts in season 1.
    const auto reserve = [&] {
        return world.text(
            "SELECT group_concat(RiderCode) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
            " INNER JOIN RiderFutureContract AS next USING (RiderCode)"
            " WHERE TeamCode = 0 AND RiderContract.Status = 2 AND NewTeam = 1 AND next.StartSeason = 1");
    };
    // Thirty riders are the most that stay without anyone being moved. Status 1 makes them
    // unavailable, and rider 100 alone is made available afterwards.
    for (int i = 0; i < 30; ++i)
        world.addRider({.code = 100 + i, .team = player, .average = 50, .status = 1});
    world.run("UPDATE Rider SET Status = 0 WHERE RiderCode = 100");
    contracts.colocarEnReserva(world.db);
    EXPECT_EQ(reserve(), "");

    world.addRider({.code = 150, .team = player, .average = 70});
    contracts.colocarEnReserva(world.db);
    // With 31 riders one has to go: of the available ones, 100 with average 50 is weaker than 150
    // with average 70.
    EXPECT_EQ(reserve(), "100");

    // Of 33 riders two are available, and one of them has signed elsewhere already.
    for (const int code : {151, 152, 153}) {
        world.addRider({.code = code, .team = player, .average = 40, .status = code == 151 ? 0 : 3});
    }
    contracts.HireNext(world.db, offerFrom(season + 1), 151);
    contracts.colocarEnReserva(world.db);
    EXPECT_EQ(reserve(), "100,150,151");
    // Three riders are over the limit but only two can go, so 33 becomes 31. Riders 152 and 153
    // are weaker than 150 but have status 3.
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE TeamCode = 1"), 31);
    EXPECT_EQ(contracts.GetRiderFutureContract(world.db, 150, player).Salary, 72000);
    // The agreement rider 151 already had keeps its salary of 900, though its start moves from
    // season 5 to 1; rider 150 had none and gets a new one.
    EXPECT_EQ(contracts.GetRiderFutureContract(world.db, 151, player).Salary, 900);

    EXPECT_TRUE(contracts.DespedirDeReserva(world.db, 151));
    EXPECT_EQ(reserve(), "100,150");
    // Leaving the reserve does not cancel the agreement.
    EXPECT_TRUE(contracts.tieneContratoFuturo(world.db, 151));
}

TEST_F(ContractsTest, RidersAreReleased) {
    // The three releases build on each other. Despedir only sets team 0; FireRider moves him to
    // 1000, sets the mark to 1 and clears seasons, start and salary but not role or objective;
    // RetireRider moves him to 5000.
    EXPECT_TRUE(contracts.Despedir(world.db, rider));
    EXPECT_EQ(teamAndMark(), "0 2");
    EXPECT_EQ(contract(), "3 1 1 700 0 0 9 0 0");
    EXPECT_TRUE(contracts.FireRider(world.db, rider));
    EXPECT_EQ(teamAndMark(), "1000 1");
    EXPECT_EQ(contract(), "3 0 0 0 0 0 9 0 0");
    EXPECT_TRUE(contracts.RetireRider(world.db, rider));
    EXPECT_EQ(teamAndMark(), "5000 1");
}

TEST_F(ContractsTest, AFailedReleaseChangesNothing) {
    // With its table gone the contract cannot be cleared. Team and mark must then stay as they
    // were, so that no rider is left half released.
    world.run("ALTER TABLE RiderContract RENAME TO Elsewhere");
    EXPECT_FALSE(contracts.FireRider(world.db, rider));
    EXPECT_EQ(teamAndMark(), "2 2");
}
