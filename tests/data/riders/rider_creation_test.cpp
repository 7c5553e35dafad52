/*
 * Checks how new riders are made: names, region and looks are drawn from the tables of a country,
 * and CreateCyclist stores the finished rider. Its last argument and the team decide where he ends
 * up, as a senior with a contract, a free rider whose contract costs nothing, or a youth in tables
 * of his own. Lookups fall back to fixed answers, while a failed creation reports -1 and is
 * undone.
 */
#include "rider_creation.h"

#include "log.h"
#include "random.h"
#include "rider_contracts.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class RiderCreationTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<RiderCreation> creation{world};

    // The apostrophe in the surname would break an INSERT that pasted the text in unescaped. The
    // few skills set here are the ones read back later.
    static RiderItem climber(int team) {
        RiderItem rider;
        rider.Name = "Sinéad";
        rider.Surname = "O'Hara";
        rider.Age = 23;
        rider.TeamCode = team;
        rider.Height = 170;
        rider.Face = "100000000000000000000000000";
        rider.Spec = 4;
        rider.Average = 72;
        rider.Stats.Resistencia = 71;
        rider.Stats.ExplosividadPot = 88;
        rider.Stats.Frio = 3;
        rider.Contract.Role = 6;
        return rider;
    }
};

TEST_F(RiderCreationTest, NamesAndPlacesComeFromTheCountry) {
    world.add("Countries", {{"CountryCode", 7}, {"Culture1", 3}, {"R1", 1}, {"R2", 4}, {"R3", 5}});
    world.add("Regiones", {{"Codigo", 701}, {"Nacion", 7}, {"Cultura2", 9}});
    // A single name and surname for the culture leave nothing to chance in the draws below.
    world.add("Nombres", {{"Nombre", "Ida"}, {"Cultura", 3}});
    world.add("Apellidos", {{"Apellido", "Berg"}, {"Cultura", 3}});
    EXPECT_EQ(creation.ObtenerCulturaPais(world.db, 7), 3);
    EXPECT_EQ(creation.ObtenerCulturaRegion(world.db, 701), 9);
    EXPECT_EQ(creation.ObtenerRegion(world.db, 7), 701);
    EXPECT_EQ(creation.SeleccionarRaza(world.db, 7), (std::array<int, 3>{1, 4, 5}));
    EXPECT_EQ(creation.ObtenerNombre(world.db, 3), "Ida");
    EXPECT_EQ(creation.ObtenerApellido(world.db, 3), "Berg");

    // Culture 0 stands for no particular one, so a culture is drawn first; the script makes it 3,
    // the one that has a name.
    ScriptedRandom anyCulture({3});
    const RandomScope scope(anyCulture);
    EXPECT_EQ(creation.ObtenerNombre(world.db, 0), "Ida");
}

TEST_F(RiderCreationTest, WhatIsNotThereHasAnAnswerToo) {
    // The same fallbacks must come from a database without matching rows and from one that cannot
    // be opened, so callers need no error handling of their own.
    for (const QString& db : {world.db, QString("URI=file:/nowhere/x.DB")}) {
        EXPECT_EQ(creation.ObtenerNombre(db, 3), "Kalverdo");
        EXPECT_EQ(creation.ObtenerApellido(db, 0), "Bratislavas");
        EXPECT_EQ(creation.ObtenerRegion(db, 7), 0);
        EXPECT_EQ(creation.ObtenerCulturaPais(db, 7), 0);
        EXPECT_EQ(creation.ObtenerCulturaRegion(db, 7), 0);
        EXPECT_EQ(creation.SeleccionarRaza(db, 7), (std::array<int, 3>{}));
    }
}

TEST_F(RiderCreationTest, ASeniorGetsHisSkillsAndAContract) {
    world.addRider({.code = 500});
    const int code = creation.CreateCyclist(world.db, climber(12), 0);
    // The new code is one above the highest in use, here 500 + 1.
    EXPECT_EQ(code, 501);
    EXPECT_EQ(world.text("SELECT Surname FROM Rider WHERE RiderCode = 501"), "O'Hara");
    // Only the sum is compared; a new rider starts with 300 over the three values together.
    EXPECT_EQ(world.value("SELECT Condition + Morale + Satisfaction FROM Rider WHERE RiderCode = 501"), 300);
    EXPECT_EQ(world.text("SELECT Form FROM Rider WHERE RiderCode = 501"),
              "60!60!60!60!60!60!60!60!60!60!60!60!60!60");
    EXPECT_EQ(world.text("SELECT Resistencia || ' ' || ExplosividadPot || ' ' || Frio FROM RiderStats"
                         " WHERE RiderCode = 501"),
              "71.0 88.0 3");
    // 90,000 at 70, and two of five steps to 180,000
    EXPECT_EQ(world.text("SELECT Role || ' ' || Seasons || ' ' || StartSeason || ' ' || Salary || ' ' ||"
                         " Bonuses || ' ' || Status FROM RiderContract WHERE RiderCode = 501"),
              "6 1 1 126000 5000 0");
}

TEST_F(RiderCreationTest, FreeRidersCostNothingAndYouthsHaveNoContract) {
    // A free rider does get a contract row, only with salary and bonus at zero.
    const int free = creation.CreateCyclist(world.db, climber(TeamCodes::freePool), 0);
    EXPECT_EQ(
        world.value("SELECT Salary + Bonuses FROM RiderContract WHERE RiderCode = " + QString::number(free)),
        0);
    // The join finds him only if both youth tables hold a row under the returned code.
    const int youth = creation.CreateCyclist(world.db, climber(0), 2);
    EXPECT_EQ(world.value("SELECT count(*) FROM Juvenil JOIN JuvenilStats USING (RiderCode)"
                          " WHERE Contratado = 0 AND Morale = 100 AND RiderCode = " +
                          QString::number(youth)),
              1);
    // The one contract is that of the free rider, so the youth has added none.
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderContract"), 1);
}

TEST_F(RiderCreationTest, AFailureLeavesNoHalfRider) {
    // Makes the contract the step that fails, while the tables for the rider and his skills are
    // still there to be written.
    world.run("DROP TABLE RiderContract");
    const LogCapture log;
    EXPECT_EQ(creation.CreateCyclist(world.db, climber(12), 0), -1);
    // No row remains in either table, so a caller who sees -1 has nothing to clean up.
    EXPECT_EQ(world.value("SELECT (SELECT count(*) FROM RiderStats) + (SELECT count(*) FROM Rider)"), 0);
    ASSERT_EQ(log.errors().size(), 1);
    // The log entry begins with the failed statement and ends with the reason given by the
    // database.
    EXPECT_TRUE(log.errors().front().startsWith("INSERT INTO RiderContract"));
    EXPECT_TRUE(log.errors().front().endsWith(" no such table: RiderContract"));
}

}  // namespace
