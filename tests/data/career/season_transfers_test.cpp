/*
 * Moves riders between teams and checks the outcome: signings that arrive during a season, the
 * yearly change of contracts, the reset of tables for a new season, and the removal of youths who
 * are too old. Agreed contracts wait in RiderFutureContract until IncorporarFichajes or
 * TeamChanges brings their terms into the rider's own contract. Two tests drop a table to see that
 * a failure leaves the riders as they were.
 */
#include "season_transfers.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

constexpr int player = 1;

class TransfersTest : public testing::Test {
protected:
    TransfersTest() {
        world.addTeam({.code = player, .isPlayer = true});
        world.addTeam({.code = 2});
    }

    // A salary of 109500 gives a round daily share: 109500 / 73 = 1500.
    void agree(int rider, int startSeason, int newTeam = player) {
        world.add("RiderFutureContract", {{"RiderCode", rider},
                                          {"Role", 5},
                                          {"Seasons", 2},
                                          {"StartSeason", startSeason},
                                          {"Salary", 109500},
                                          {"NewTeam", newTeam}});
    }
    /// Team, seasons left, salary and state of the contract.
    QString contract(int rider) const {
        // The inner join gives an empty text once the rider or the contract is gone, which the
        // test of the old free agent relies on.
        return world.text(
            QString("SELECT TeamCode || ' ' || Seasons || ' ' || Salary || ' ' ||"
                    " RiderContract.Status FROM Rider INNER JOIN RiderContract USING (RiderCode)"
                    " WHERE RiderCode = %1")
                .arg(rider));
    }

    SmallWorld world;
    InWorld<SeasonTransfers> transfers{world};
    LogCapture log;
};

}  // namespace

TEST_F(TransfersTest, SignedRidersArriveIfTheSquadHasRoom) {
    world.run("UPDATE Finanzas SET Dia = -1000 WHERE Indice = 7");
    const int ana = world.addRider({.team = 2});
    const int free = world.addRider({.team = 1000});
    for (const int rider : {ana, free}) world.add("Cartera", {{"CodigoCiclista", rider}});
    agree(ana, 4);

    // With 30 riders the squad is full: the rider is named in the result, but team and contract
    // stay as they are. With 29 the same call makes the move.
    EXPECT_EQ(transfers.IncorporarFichajes(world.db, 30, 4), "Ana Ruiz,");
    EXPECT_EQ(contract(ana), "2 2 72000 0");

    EXPECT_EQ(transfers.IncorporarFichajes(world.db, 29, 4), "Ana Ruiz,");
    EXPECT_EQ(contract(ana), "1 2 109500 0");
    // The day's wages already stood at -1000 and grow by the newcomer's daily share of 1500.
    EXPECT_EQ(world.value("SELECT Dia FROM Finanzas WHERE Indice = 7"), -2500);
    EXPECT_EQ(world.value("SELECT Morale FROM Rider WHERE RiderCode = 1"), 100);
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderFutureContract"), 0);
    EXPECT_EQ(world.text("SELECT group_concat(CodigoCiclista) FROM Cartera"), QString::number(free));

    EXPECT_EQ(transfers.IncorporarFichajes(world.db, 29, 4), "");
}

TEST_F(TransfersTest, AnEarlierContractBeginsButMovesNobody) {
    const int reserve = world.addRider({.team = 0});
    const int later = world.addRider({.team = 2});
    // StartSeason 1 lies before season 4, so the new terms apply, but a rider in the reserve, team
    // 0, stays there and the agreement is kept. StartSeason 5 is still to come and changes
    // nothing.
    agree(reserve, 1);
    agree(later, 5);
    EXPECT_EQ(transfers.IncorporarFichajes(world.db, 29, 4), "Ana Ruiz,");
    EXPECT_EQ(contract(reserve), "0 2 109500 0");
    EXPECT_EQ(contract(later), "2 2 72000 0");
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderFutureContract"), 2);
}

TEST_F(TransfersTest, AFailedArrivalChangesNothing) {
    const int ana = world.addRider({.team = 2});
    agree(ana, 4);
    // An arrival also clears the rider from Cartera, so without that table the transfer fails and
    // is rolled back. The name is still returned: being named does not prove that a rider has
    // moved.
    world.run("DROP TABLE Cartera");
    EXPECT_EQ(transfers.IncorporarFichajes(world.db, 29, 4), "Ana Ruiz,");
    EXPECT_EQ(contract(ana), "2 2 72000 0");
    ASSERT_EQ(log.errors().size(), 2);
    EXPECT_TRUE(log.errors()[0].startsWith("Rollbackeamos IncorporarFichajes. SQL = "));
    EXPECT_TRUE(log.errors()[1].startsWith("Error en IncorporarFichajes: "));
}

TEST_F(TransfersTest, ContractsRunDownAndNewOnesBegin) {
    const int signedRider = world.addRider({.team = 2, .seasons = 1});
    const int ending = world.addRider({.team = 2, .seasons = 1});
    const int staying = world.addRider({.team = 2, .seasons = 3});
    // The new contract begins as the old one runs out, even with StartSeason 9, and its two
    // seasons are not counted down in the same call. The rider with three seasons goes to 2, and
    // the one without an agreement goes to team 1000 with no salary.
    agree(signedRider, 9);
    world.run("UPDATE Rider SET Points = 9, Scouted = 2, Morale = 3, Tiredness = '1', Training = 4");
    world.add("Juvenil", {{"Age", 18}, {"Points", 5}, {"Contratado", 1}});

    EXPECT_TRUE(transfers.TeamChanges(world.db));
    EXPECT_EQ(contract(signedRider), "1 2 109500 0");
    EXPECT_EQ(contract(ending), "1000 0 0 0");
    EXPECT_EQ(contract(staying), "2 2 72000 0");
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderFutureContract"), 0);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Age = 26 AND Points = 0 AND Scouted = 0"
                          " AND Morale = 100 AND Tiredness = '0!0!0!0!0!0!0!0!0!0!0!0!0!0' AND Training = 0"),
              3);
    EXPECT_EQ(world.value("SELECT count(*) FROM Juvenil WHERE Age = 19 AND Points = 0 AND Contratado = 1"),
              1);
}

TEST_F(TransfersTest, AnOldFreeAgentIsForgottenAfterThreeSeasons) {
    const int old = world.addRider({.team = 1000, .age = 40, .seasons = 0});
    const int young = world.addRider({.team = 1000, .age = 39, .seasons = 0});
    EXPECT_EQ(transfers.GetFreeRiders(world.db), 2);
    // Ages go up in each call. Turning 41, the older rider is marked with status 1 and no longer
    // counted by GetFreeRiders; the younger one, now 40, is not. The second call moves the marked
    // rider to team 5000 and the third deletes rider and contract, so the one contract left is the
    // younger's.
    transfers.TeamChanges(world.db);
    EXPECT_EQ(contract(old), "1000 0 0 1");
    EXPECT_EQ(contract(young), "1000 0 0 0");
    EXPECT_EQ(transfers.GetFreeRiders(world.db), 1);
    transfers.TeamChanges(world.db);
    EXPECT_EQ(contract(old), "5000 0 0 1");
    transfers.TeamChanges(world.db);
    EXPECT_EQ(contract(old), "");
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderContract"), 1);
}

TEST_F(TransfersTest, AFailedChangeAgesNobody) {
    world.addRider({.age = 30});
    world.run("DROP TABLE Juvenil");
    // Riders and youths change together or not at all, so the missing youth table also keeps the
    // rider at 30.
    EXPECT_FALSE(transfers.TeamChanges(world.db));
    EXPECT_EQ(world.value("SELECT Age FROM Rider"), 30);
    EXPECT_TRUE(log.errors().first().startsWith("Error in TeamChanges: no such table: Juvenil "));
}

TEST_F(TransfersTest, TheSeasonBeginsWithCleanTables) {
    const int race = world.addRace({.state = 5});
    for (const QString table : {"RaceStageResults", "RaceRegister", "StageStrategy", "Mensajes"}) {
        world.add(table, {});
    }
    world.run(
        "UPDATE Team SET Points = 7, Level = 70; UPDATE Training SET RiderCode = 7, Status = 1;"
        "UPDATE Scouting SET RiderCode = 7, Status = 1; UPDATE Finanzas SET Dia = 7, Semana = 7, Temporada = "
        "7;"
        "UPDATE DailyPrize SET Day = 20; UPDATE Hitos SET VecesConseguido = 3 WHERE Hito IN (1, 2, 7);"
        "UPDATE Hitos SET VecesConsecutivas = 2");
    transfers.DatabaseResets(world.db, 5);

    EXPECT_EQ(world.value("SELECT Estado FROM Races WHERE RaceCode = " + QString::number(race)), 0);
    EXPECT_EQ(
        world.value("SELECT (SELECT count(*) FROM RaceStageResults) + (SELECT count(*) FROM RaceRegister)"
                    " + (SELECT count(*) FROM StageStrategy)"),
        0);
    // The old message is gone and the new one has code 1. Its date is the first day of the month
    // passed in, 5.
    EXPECT_EQ(world.text("SELECT group_concat(MessageCode || TitleStringCode || DescriptionStringCode ||"
                         " Sender || Date) FROM Mensajes"),
              "1InicioTemporadaTInicioTemporadaCtxtDirectiva1/5");
    EXPECT_EQ(world.value("SELECT count(*) FROM Team WHERE Points = 0 AND Level = 70"), 2);
    EXPECT_EQ(world.value("SELECT sum(RiderCode + Status) FROM Training"), 0);
    EXPECT_EQ(world.value("SELECT sum(RiderCode + Status) FROM Scouting"), 0);
    EXPECT_EQ(world.value("SELECT count(*) FROM Finanzas WHERE Dia = 7 AND Temporada = 7 AND Indice > 15"),
              2);
    // Rows 16 and 17 keep their 7 in three columns, 2 * 3 * 7 = 42, so nothing is left in the
    // other rows.
    EXPECT_EQ(world.value("SELECT sum(Dia + Semana + Temporada) FROM Finanzas"), 42);
    EXPECT_EQ(world.value("SELECT Day FROM DailyPrize"), 1);
    // Of the milestones, 2 and 7 are the season's own; 22 is a team in its top ten.
    EXPECT_EQ(world.text("SELECT group_concat(Hito || ':' || VecesConseguido) FROM Hitos WHERE"
                         " Hito IN (1, 2, 7, 22)"),
              "1:3,2:0,7:0,22:1");
    EXPECT_EQ(world.value("SELECT VecesConsecutivas FROM Hitos WHERE Hito = 17"), 0);  // grand tours in a row
}

TEST_F(TransfersTest, YouthsStopAt23) {
    for (const auto& [age, isSigned] : {std::pair{23, 1}, {23, 0}, {22, 1}}) {
        const int code = world.add("JuvenilStats", {});
        world.add("Juvenil", {{"RiderCode", code}, {"Age", age}, {"Contratado", isSigned}});
    }
    transfers.PurgeYouthRiders(world.db);
    // Both youths of 23 leave, signed or not, and the one of 22 stays. Stats are deleted for the
    // signed one alone: code 1 is gone, 2 is still there.
    EXPECT_EQ(world.text("SELECT group_concat(RiderCode) FROM Juvenil"), "3");
    EXPECT_EQ(world.text("SELECT group_concat(RiderCode) FROM JuvenilStats"), "2,3");
}
