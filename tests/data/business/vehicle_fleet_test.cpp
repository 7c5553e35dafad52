/*
 * Contracts, upgrades, blocks and pays for two lines of vehicles, and checks what riders gain from
 * them after a race. Fleet holds a line's contract and its task, while Transporte holds the steps
 * on offer and marks which one each line has reached, so most operations have to keep both tables
 * in agreement. Some tests use the contract as a range with steps, others as a plain level that is
 * raised directly. Days pass through ActualizarDisponibilidadFrentes, which has to run once for
 * each day a line is blocked.
 */
#include "vehicle_fleet.h"

#include "milestone_counters.h"
#include "save_slots.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// Two lines without a contract, and three ranges with steps 0 to 3. A step of range r costs r × 1000, and
/// 100 more for each upgrade; its recovery is 10 × r + the step.
class FleetTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<VehicleFleet> fleet{world};

    FleetTest() {
        InWorld<MilestoneCounters>(world).CreateTableHitos(world.db);
        for (const int line : {1, 2}) world.add("Fleet", {{"FleetCode", line}});
        for (const int range : {1, 2, 3}) {
            for (const int step : {0, 1, 2, 3}) {
                world.add("Transporte", {{"Gama", range},
                                         {"NumeroMejora", step},
                                         {"PrecioCompra", 1000 * range + 100 * step},
                                         {"Recuperacion", 10 * range + step},
                                         {"Fatiga", 5},
                                         {"Moral", 6},
                                         {"Satisfaccion", 7}});
            }
        }
    }
    /// Range and step of each line, now and next: "13 - 14".
    QString steps() {
        QStringList all;
        // Both lists have one entry per line, empty where there is no step, so the text has four
        // parts: the two current steps, then the two next ones. A line at the end of its range
        // shows its step in front and "-" behind.
        for (const auto& line :
             {fleet.GetTransportesContratados(world.db), fleet.GetSiguienteMejora(world.db)}) {
            for (const auto& step : line) {
                all.append(step ? QString("%1%2").arg(step->Gama).arg(step->NumeroMejora) : "-");
            }
        }
        return all.join(' ');
    }
};

}  // namespace

TEST_F(FleetTest, AClubWithoutVehicles) {
    EXPECT_EQ(steps(), "- - - -");
    EXPECT_EQ(fleet.obtenerPrecioMejora(world.db, 1), 0);
    const auto lines = fleet.FleetBasicData(world.db);
    ASSERT_EQ(lines.size(), 2);
    // Both rows exist in Fleet, but a line without a contract is returned as an item with code 0,
    // and the list keeps its two positions.
    EXPECT_EQ(lines[0].FleetCode + lines[1].FleetCode, 0);
    fleet.PagarFrentes(world.db);
    EXPECT_EQ(world.value("SELECT sum(Temporada) FROM Finanzas"), 0);
}

TEST_F(FleetTest, ALineClimbsItsRangeStepByStep) {
    // Twelve steps are stored, yet only one entry for each range is offered, since a contract
    // begins at step 0.
    EXPECT_EQ(fleet.GetTransportesParaContratar(world.db).size(), 3);
    EXPECT_TRUE(fleet.CerrarTratoTransporte(world.db, 1, 1));
    EXPECT_TRUE(fleet.CerrarTratoTransporte(world.db, 2, 3));
    EXPECT_EQ(steps(), "10 30 11 31");
    for (int upgrade = 1; upgrade <= 3; ++upgrade) EXPECT_TRUE(fleet.MejorarTransporte(world.db, 1));
    EXPECT_FALSE(fleet.MejorarTransporte(world.db, 1)) << "the range ends";
    EXPECT_EQ(steps(), "13 30 - 31");
    // This is the price of the step reached, not of a further one: range 1 at step 3 costs 1000 +
    // 300.
    EXPECT_EQ(fleet.obtenerPrecioMejora(world.db, 1), 1300);

    // A new contract replaces the old range and starts again at step 0; the three upgrades are not
    // carried over.
    EXPECT_TRUE(fleet.CerrarTratoTransporte(world.db, 1, 2));
    EXPECT_EQ(steps(), "20 30 21 31");
    EXPECT_EQ(world.text("SELECT group_concat(Contract) FROM Fleet"), "2,3");

    EXPECT_FALSE(fleet.CerrarTratoTransporte(world.db, 1, 4));
    EXPECT_FALSE(fleet.CerrarTratoTransporte(world.db, 3, 1));
    EXPECT_FALSE(fleet.MejorarTransporte(world.db, 0));
    EXPECT_EQ(steps(), "20 30 21 31");

    // Both lines are charged at their current step, 2000 + 3000 = 5000, for the day and the season
    // alike.
    fleet.PagarFrentes(world.db);
    EXPECT_EQ(world.text("SELECT Dia || ' ' || Temporada FROM Finanzas WHERE Indice = 10"), "-5000 -5000");
    EXPECT_EQ(world.value("SELECT PremiosPorRecoger FROM Hitos WHERE Nombre = 'txtAbrirFrente'"), 1);
}

TEST_F(FleetTest, AnImprovedLineHasALevelMore) {
    world.run("UPDATE Fleet SET Contract = 10 WHERE FleetCode = 2");
    EXPECT_TRUE(fleet.ImproveFleet(world.db, 2, 30000));
    const auto lines = fleet.FleetBasicData(world.db);
    EXPECT_EQ(lines[0].FleetCode, 0);
    // The level goes from 10 to 11 and the amount passed in is kept as the line's cost.
    EXPECT_EQ((std::array{lines[1].FleetCode, lines[1].Contract, lines[1].Cost}), (std::array{2, 11, 30000}));
}

TEST_F(FleetTest, ARaceKeepsALineForItsDays) {
    const int race = world.addRace({.name = "Ronde"});
    fleet.CerrarTratoTransporte(world.db, 1, 1);
    fleet.CerrarTratoTransporte(world.db, 2, 2);
    fleet.MejorarTransporte(world.db, 2);
    // The arguments after the line are the race, the days and the status. Race 99 has no row of
    // its own, and the line can be blocked for it all the same.
    EXPECT_TRUE(fleet.BlockFleet(world.db, 1, 99, 1, 1));
    EXPECT_TRUE(fleet.BlockFleet(world.db, 2, race, 2, 1));

    const FleetItem line = fleet.FleetBasicData(world.db)[1];
    EXPECT_EQ(line.StatusName, "Ronde");
    // Recovery comes from the step the line has reached: range 2 with one upgrade gives 10 × 2 + 1
    // = 21.
    EXPECT_EQ((std::array{line.Status, line.StatusType, line.StatusDays, line.Recovery, line.Tiredness,
                          line.Morale, line.Satisfaction}),
              (std::array{1, race, 2, 21, 5, 6, 7}));
    EXPECT_EQ(fleet.ObtenerRepercusionesFrentes(world.db), (QList<std::array<int, 2>>{{99, 10}, {race, 21}}));

    fleet.ActualizarDisponibilidadFrentes(world.db);
    EXPECT_EQ(fleet.ObtenerRepercusionesFrentes(world.db), (QList<std::array<int, 2>>{{race, 21}}));
    world.run("UPDATE Transporte SET MejorasRealizadas2 = 0");
    EXPECT_TRUE(fleet.ObtenerRepercusionesFrentes(world.db).isEmpty());
    fleet.ActualizarDisponibilidadFrentes(world.db);
    EXPECT_EQ(fleet.FleetBasicData(world.db)[1].Status, 0);
    EXPECT_EQ(fleet.FleetBasicData(world.db)[1].StatusName, "");
}

TEST_F(FleetTest, TellsWhatCouldNotBeStored) {
    world.run("DROP TABLE Fleet");
    EXPECT_FALSE(fleet.BlockFleet(world.db, 1, 30, 3, 1));
    EXPECT_FALSE(fleet.CerrarTratoTransporte(world.db, 1, 1));
    // The contract failed at Fleet, so no step may remain marked in Transporte either.
    EXPECT_EQ(steps(), "- - - -");
    EXPECT_THROW(fleet.ActualizarDisponibilidadFrentes(world.db), Failure);
    // The basic data still has two entries when Fleet cannot be read, so callers can go on using
    // both positions.
    EXPECT_EQ(fleet.FleetBasicData(world.db).size(), 2);
}

TEST_F(FleetTest, WhoComesHomeFromARaceHasEnjoyedItsVehicles) {
    const int club = world.addTeam({.isPlayer = true});
    inTransaction(world.db, [](Connection& db) { setFrontEnd(db, FrontEnd::hub); });
    fleet.CerrarTratoTransporte(world.db, 1, 1);
    fleet.CerrarTratoTransporte(world.db, 2, 2);
    fleet.BlockFleet(world.db, 2, 14, 3, 1);
    struct Case {
        int race;
        int days;
        int morale;
        int expected;
    };
    // The step adds 6 to morale and 7 to satisfaction, but only on the last day of a race that a
    // line was sent to. So 50 becomes 56, 97 stops at 100 instead of 103, and neither a second day
    // left nor race 15 brings anything.
    for (const auto& [race, days, morale, expected] :
         {Case{14, 1, 50, 56}, Case{14, 1, 97, 100}, Case{14, 2, 50, 50}, Case{15, 1, 50, 50}}) {
        const int rider = world.addRider({.team = club, .status = 1});
        world.run(QString("UPDATE Rider SET StatusType = %1, StatusDays = %2, Morale = %3, Satisfaction = 50"
                          " WHERE RiderCode = %4")
                      .arg(race)
                      .arg(days)
                      .arg(morale)
                      .arg(rider));
        inTransaction(world.db, enjoyVehicles);
        const QString where = " FROM Rider WHERE RiderCode = " + QString::number(rider);
        EXPECT_EQ(world.value("SELECT Morale" + where), expected);
        // Unchanged morale marks the cases without a reward. That works because even the capped
        // case rises, from 97 to 100.
        EXPECT_EQ(world.value("SELECT Satisfaction" + where), morale == expected ? 50 : 57);
        // Removed so that the next case starts with a single rider and no earlier one is rewarded
        // again.
        world.run("DELETE" + where);
    }
}

TEST_F(FleetTest, AtTheDeskTheLevelSaysHowMuchRidersEnjoyIt) {
    // Sets level 9 and the race directly, without marking a step in Transporte, so the gain of 20
    // in satisfaction can only come from the level.
    world.run("UPDATE Fleet SET Contract = 9, Status = 1, StatusType = 14 WHERE FleetCode = 2");
    const int own = world.addRider({.team = world.addTeam({.isPlayer = true}), .status = 1});
    world.addRider({.team = world.addTeam({}), .status = 1});
    world.run("UPDATE Rider SET StatusType = 14, StatusDays = 1, Satisfaction = 50, Morale = 50");
    inTransaction(world.db, enjoyVehicles);
    EXPECT_EQ(world.value("SELECT Satisfaction FROM Rider WHERE RiderCode = " + QString::number(own)), 70);
    // The own rider now has 70 + 50 and the other team's 50 + 50, together 220. The sum therefore
    // also shows that morale did not move and that the rival gained nothing.
    EXPECT_EQ(world.value("SELECT sum(Satisfaction + Morale) FROM Rider"), 220)
        << "the others have their own";
}
