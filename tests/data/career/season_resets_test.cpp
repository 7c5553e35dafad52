/*
 * Runs the steps that close a season on a small database: contracts end, vehicles, finances,
 * products and scouting are reset, results go into history, teams change category and squads are
 * filled up. Tests seed rows, call methods of resets and compare columns flattened into one text.
 * Where a test calls several steps their order counts, since a later one works on what an earlier
 * one has left: contracts are counted down before those at zero end, and history is written before
 * the results are cleared.
 */
#include "season_resets.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class ResetsTest : public testing::Test {
protected:
    /// The first column of each row, separated by commas.
    QString list(const QString& query) const {
        // Only the column called a is read, so a query passed in has to name one of its columns
        // with AS a.
        return world.text("SELECT group_concat(a) FROM (" + query + ")");
    }

    SmallWorld world;
    InWorld<SeasonResets> resets{world};
    LogCapture log;
};

const QStringList staff = {"Trainer", "Mechanic", "Physio", "Scout", "Doctor", "Psycho"};

}  // namespace

TEST_F(ResetsTest, WhoseContractEndsLeaves) {
    world.addTeam({.code = 1, .isPlayer = true});
    world.addRider({.code = 1, .team = 1, .seasons = 1});
    world.addRider({.code = 2, .team = 1, .seasons = 1, .name = "Eva", .surname = "Sol"});
    world.addRider({.code = 3, .team = 1, .seasons = 2});
    world.addRider({.code = 4, .team = 2, .seasons = 1});
    for (const QString& kind : staff) {
        for (const int seasons : {1, 2}) world.add(kind, {{"Seasons", seasons}});
    }
    for (const int age : {21, 22}) {
        const int code = world.add("JuvenilStats", {});
        world.add("Juvenil", {{"RiderCode", code}, {"Age", age}, {"Name", "Jon"}, {"Surname", "Gil"}});
    }

    // Both steps must run before the dismissal, which goes by their results: contracts with 1
    // season reach 0 and end, and the youth of 22 turns 23 and leaves while the one of 21 stays.
    // Rider 4 of team 2 also goes to the free pool, 1000, but only the player's losses are named.
    resets.ActualizarEdades(world.db);
    resets.RestarTemporadasContratos(world.db);
    EXPECT_EQ(resets.DespedirFinContrato(world.db), (std::array<QString, 2>{"Ana Ruiz, Eva Sol", "Jon Gil"}));
    EXPECT_EQ(list("SELECT RiderCode || ':' || TeamCode || ':' || Age AS a FROM Rider"),
              "1:1000:26,2:1000:26,3:1:26,4:1000:26");
    for (const QString& kind : staff) {
        // 1:1 is the employee who had two seasons, now with one left and a year older; the one
        // with a single season is deleted. Trainer keeps the age in a column called Edad.
        EXPECT_EQ(list("SELECT Seasons || ':' || " + QString(kind == "Trainer" ? "Edad" : "Age") +
                       " AS a FROM " + kind),
                  "1:1")
            << qPrintable(kind);
    }
    EXPECT_EQ(list("SELECT RiderCode AS a FROM Juvenil"), "1");
    EXPECT_EQ(list("SELECT RiderCode AS a FROM JuvenilStats"), "1");
    EXPECT_EQ(resets.DespedirFinContrato(world.db)[1], "");
}

TEST_F(ResetsTest, VehiclesAndResearchEndWithTheSeason) {
    world.add("Fleet",
              {{"FleetCode", 1}, {"Contract", 2}, {"Status", 1}, {"StatusType", 9}, {"StatusDays", 3}});
    world.add("Transporte", {{"Transporte1", 2}, {"MejorasRealizadas1", 1}, {"PrecioCompra", 500}});
    world.add("SponsorsMaterial",
              {{"Seleccionado", 1}, {"CodigoInvestigadorContra", 4}, {"TipoMaterial", 2}});
    world.add("StageEnCurso", {});
    const QString fleet =
        "SELECT Contract || Status || StatusType || StatusDays || ':' || Cost AS a FROM Fleet";

    // Frees the vehicles but keeps their contract, so 2000 is contract 2 followed by three zeros.
    // ReiniciarFrentes below ends the contract as well and clears the transport and its
    // improvements, but leaves the purchase price.
    resets.LiberarFrentes(world.db);
    EXPECT_EQ(list(fleet), "2000:0");
    resets.ReiniciarFrentes(world.db);
    EXPECT_EQ(list(fleet), "0000:0");
    EXPECT_EQ(list("SELECT Transporte1 || MejorasRealizadas1 || PrecioCompra AS a FROM Transporte"), "00500");
    resets.ReiniciarPatrocinadores(world.db);
    EXPECT_EQ(
        list("SELECT Seleccionado || CodigoInvestigadorContra || TipoMaterial AS a FROM SponsorsMaterial"),
        "002");
    resets.TerminarStages(world.db);
    EXPECT_EQ(world.value("SELECT count(*) FROM StageEnCurso"), 0);

    world.add("Bike", {{"Contract", 1}, {"Gama", 5}, {"Llano", 9}});
    // Leaves the fleet with contract 1 and a cost of 10000, while the bike loses its contract and
    // falls to Gama 1 with Llano still 9.
    resets.ResetFleetsAndMaterial(world.db);
    EXPECT_EQ(list(fleet), "1000:10000");
    EXPECT_EQ(list("SELECT Contract || Gama || Llano AS a FROM Bike"), "019");
}

TEST_F(ResetsTest, TheBalanceAndTheTokensStay) {
    world.run("UPDATE Finanzas SET Dia = 1, Semana = 2, Temporada = 3");
    resets.ReiniciarFinanzas(world.db);
    EXPECT_EQ(list("SELECT Indice AS a FROM Finanzas WHERE Dia = 1 AND Semana = 2 AND Temporada = 3"),
              "16,17");
    // Rows 16 and 17 keep a 3 each, which makes 6, so the other rows add nothing.
    EXPECT_EQ(world.value("SELECT sum(Temporada) FROM Finanzas"), 6);
}

TEST_F(ResetsTest, ProductsStartWithAFullStock) {
    for (int product = 0; product < 8; ++product) {
        // The stock comes out as 20 times TiempoProduccion: product 2, with a time of 3, starts
        // with 60.
        world.add("Merchandising",
                  {{"CodigoProducto", product}, {"TiempoProduccion", product + 1}, {"Produciendo", 1}});
    }
    resets.ReiniciarMerchandising(world.db);
    EXPECT_EQ(list("SELECT Precio || ':' || Stock || ':' || Produciendo AS a FROM Merchandising"),
              "70:20:0,120:40:0,25:60:0,15:80:0,20:100:0,80:120:0,90:140:0,140:160:0");
}

TEST_F(ResetsTest, ScoutedYouthsWhoWereNotSignedLeave) {
    world.addRider({});
    world.run("UPDATE Rider SET Scouted = 2");
    for (const int isSigned : {0, 1}) world.add("Juvenil", {{"Contratado", isSigned}});
    resets.BorrarOjeos(world.db);
    EXPECT_EQ(world.value("SELECT Scouted FROM Rider"), 0);
    EXPECT_EQ(list("SELECT Contratado AS a FROM Juvenil"), "1");
}

TEST_F(ResetsTest, TheShortlistIsBroughtUpToDate) {
    world.addTeam({.code = 4});
    const int rider = world.addRider({.team = 4, .average = 71});
    // Code 99 belongs to no rider, so its entry is dropped. The other one takes the rider's
    // present average, 71, in place of the 50.
    for (const int code : {99, rider}) world.add("Cartera", {{"CodigoCiclista", code}, {"Media", 50}});
    resets.ActualizarCartera(world.db);
    EXPECT_EQ(list("SELECT CodigoCiclista || ':' || Media AS a FROM Cartera"), "1:71.0");
    resets.BorrarCartera(world.db);
    EXPECT_EQ(world.value("SELECT count(*) FROM Cartera"), 0);
}

TEST_F(ResetsTest, TheSeasonGoesIntoHistoryAndIsCleared) {
    world.addTeam({.code = 4});
    world.addRider({.code = 1, .team = 4});
    world.addRider({.code = 2, .team = 1000});
    const QString results = "SET Races = 1, StageWins = 2, RaceWins = 3, Points = 4, Stages = 5, Tour = 6";
    world.run("UPDATE Team " + results + "; UPDATE Rider " + results);
    world.addRace({.state = 4});
    world.add("RaceRegister", {});
    world.add("RaceStageResults", {});
    world.run("UPDATE Hitos SET VecesConseguido = 1");

    resets.ReiniciarInscripciones(world.db);
    // Given season 3, it files the results under season 2. It reads the columns that are 0 further
    // down, so it has to run before they are cleared. Rider 2, from the free pool, gets no
    // history.
    resets.CrearHistoricoClubyRider(world.db, 3);
    resets.ReiniciarClasificaciones(world.db);
    const QString columns =
        "Season || ' ' || CarrerasDisputadas || ' ' || VictoriasEtapa || ' ' || VictoriasCarrera || ' ' ||"
        " Puntos || ' ' || ";
    EXPECT_EQ(list("SELECT " + columns + "TeamCode AS a FROM TeamHistorico"), "2 1 2 3 4 4");
    EXPECT_EQ(list("SELECT " + columns + "RiderCode || Team AS a FROM RiderHistorico"), "2 1 2 3 4 1TEA");
    EXPECT_EQ(world.value("SELECT sum(Races + StageWins + RaceWins + Points + Stages + Tour) FROM Team"), 0);
    EXPECT_EQ(list("SELECT Hito AS a FROM Hitos WHERE VecesConseguido = 0"), "2,7");  // of this season
    EXPECT_EQ(world.value("SELECT sum(Races + StageWins + RaceWins + Points + Stages + Tour) FROM Rider"), 0);
    EXPECT_EQ(world.value("SELECT sum(Estado) + (SELECT count(*) FROM RaceRegister) +"
                          " (SELECT count(*) FROM RaceStageResults) FROM Races"),
              0);
}

TEST_F(ResetsTest, FourTeamsGoUpAndFourDown) {
    for (int code = 1; code <= 10; ++code) world.addTeam({.code = code, .category = 1});
    for (int code = 11; code <= 16; ++code) world.addTeam({.code = code, .category = 2});
    // Among equals the wins decide, then the races and the stages ridden, but never how good a team is.
    world.run(
        "UPDATE Team SET Points = 10 * TeamCode WHERE Category = 1;"
        "UPDATE Team SET Points = 40, Stages = 5, Level = 1 WHERE TeamCode = 4;"
        "UPDATE Team SET Points = 40, Stages = 3, Level = 99 WHERE TeamCode = 5;"
        "UPDATE Team SET Points = 500 WHERE Category = 2;"
        "UPDATE Team SET Points = 700 WHERE TeamCode = 15;"
        "UPDATE Team SET RaceWins = 1 WHERE TeamCode = 11; UPDATE Team SET StageWins = 9 WHERE TeamCode = 12;"
        "UPDATE Team SET Races = 9 WHERE TeamCode = 13; UPDATE Team SET Level = 99 WHERE TeamCode = 14");
    resets.AscensosYDescensosEquipos(world.db);
    EXPECT_EQ(list("SELECT TeamCode AS a FROM Team WHERE Category = 1"), "4,6,7,8,9,10,11,12,13,15");
    EXPECT_EQ(list("SELECT Points AS a FROM Team WHERE TeamCode IN (10, 11, 15)"), "100,500,700");
}

TEST_F(ResetsTest, SmallTeamsAreFilledFromTheFreePool) {
    world.addTeam({.code = 1, .isPlayer = true, .riders = 3});
    world.addTeam({.code = 2, .riders = 17});
    world.addTeam({.code = 3, .riders = 20});
    for (const auto& [code, average] : {std::pair{101, 60}, {102, 55}, {103, 70}}) {
        world.addRider({.code = code, .team = 1000, .average = 1.0 * average, .status = 3});
    }
    world.addRider({.code = 104, .team = 5000});  // retired
    const auto sizes = [&] {
        return list("SELECT TeamCode || ':' || count(*) AS a FROM Rider GROUP BY TeamCode");
    };

    // Teams are filled up to 20 from team 1000: team 2 lacks three and takes all three. The
    // player's team stays at 3, and the retired rider in 5000 is not used. Those who join go from
    // status 3 to 0.
    EXPECT_TRUE(resets.ReequilibrarEquipos(world.db).isEmpty());
    EXPECT_EQ(sizes(), "1:3,2:20,3:20,5000:1");
    EXPECT_EQ(world.value("SELECT sum(Status) FROM Rider"), 0);
    EXPECT_TRUE(resets.ReequilibrarEquipos(world.db).isEmpty());

    // When the pool runs out within a team, the rest is told at once.
    for (const int code : {4, 5}) world.addTeam({.code = code});
    for (int i = 0; i < 25; ++i) world.addRider({.team = 1000});
    // The result holds one team code for each place left open. Of the 25 free riders team 4 takes
    // 20 and team 5 the last 5, which leaves 15 entries that all read 5.
    EXPECT_EQ(resets.ReequilibrarEquipos(world.db), QList<int>(15, 5));
    EXPECT_EQ(sizes(), "1:3,2:20,3:20,4:20,5:5,5000:1");
}

TEST_F(ResetsTest, TheReserveStaysWithThePlayerAndOthersFindATeam) {
    world.addTeam({.code = 1, .isPlayer = true, .riders = 20});
    world.addTeam({.code = 2, .riders = 19});
    for (const int code : {101, 102, 103}) world.addRider({.code = code, .team = 0});
    // Rider 101 has agreed with the player's team and stays in the reserve, team 0. Rider 102
    // takes the one place open in team 2, and 103 goes to the free pool. The contract of 103,
    // which names team 0, is deleted, so the codes left add up to 101.
    world.run(
        "INSERT INTO RiderFutureContract (RiderCode, Role, Seasons, StartSeason, Salary, Bonuses, Objetivo1,"
        " Objetivo2, Objetivo3, NewTeam) VALUES (101, 1, 1, 1, 1, 0, 0, 0, 0, 1), (103, 1, 1, 1, 1, 0, 0, 0, "
        "0, 0)");
    resets.ReequilibrarEquipos(world.db);
    EXPECT_EQ(list("SELECT TeamCode AS a FROM Rider WHERE RiderCode > 100"), "0,2,1000");
    EXPECT_EQ(world.value("SELECT sum(RiderCode) FROM RiderFutureContract"), 101);
}

TEST_F(ResetsTest, ContractsAreReadUpToAFailure) {
    // The NULL in the ninth column makes the second row unreadable. Reading stops there without an
    // exception, and the first row is still returned.
    const auto contracts = resets.ContratosARealizar(
        world.db, "SELECT 1, 2, 3, 4, 5, 6, 7, 8, 9 UNION ALL SELECT 1, 2, 3, 4, 5, 6, 7, 8, NULL");
    ASSERT_EQ(contracts.size(), 1);
    EXPECT_EQ(contracts[0].Bonus, 5);
    EXPECT_EQ(contracts[0].Objetivo3, 9);
}
