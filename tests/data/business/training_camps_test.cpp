/*
 * Sends riders and a trainer to a training camp and checks three things together: the camp stored
 * as current, the people marked as away, and the money. Starting a camp must do all of this or
 * none of it, so refusals and failures are followed by the same counts as successes.
 */
#include "training_camps.h"

#include "finance_ledger.h"
#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class CampTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<TrainingCamps> camps{world};

    // Four riders are at hand but the largest camp takes three, so the count of people away would
    // reveal a rider sent by mistake.
    CampTest() {
        for (const int rider : {7, 12, 40, 41}) world.addRider({.code = rider});
        world.add("Trainer", {{"TrainerCode", 5}, {"Jugador", 1}});
        world.add("Stage", {{"CodigoStage", 2}, {"NombreStage", "Teide"}, {"Tipo", 3}, {"Atributo3", 9}});
    }
    int balance() const { return world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16"); }
    // Adds riders and trainers with Status 2 and exactly this many days left; one arg() call fills
    // both places marked %1.
    int away(int days) const {
        return world.value(
            QString("SELECT (SELECT count(*) FROM Rider WHERE Status = 2 AND StatusDays = %1) +"
                    " (SELECT count(*) FROM Trainer WHERE Status = 2 AND StatusDays = %1)")
                .arg(days));
    }
};

TEST_F(CampTest, ACampTakesRidersAndATrainerAndCostsOnce) {
    EXPECT_EQ(camps.GetStageData(world.db, 2).NombreStage, "Teide");
    EXPECT_EQ(camps.GetStageData(world.db, 2).Atributo3, 9);
    EXPECT_EQ(camps.GetStageData(world.db, 99).CodigoStage, 0);
    EXPECT_EQ(camps.GetCurrentStage(world.db).CodigoStage, 0);

    // Three riders and the trainer make 4 away. The last day is the start plus the length, 10 + 5
    // = 15, the riders are kept in the order given, and type 3 is copied from the Stage row.
    EXPECT_TRUE(camps.StartTrainingCamp(world.db, {12, 40, 7}, 2, 5.0F, 5, 9000, 10));
    const CurrentStageItem camp = camps.GetCurrentStage(world.db);
    EXPECT_EQ(camp.CodigoStage, 2);
    EXPECT_EQ(camp.NumeroDias, 5);
    EXPECT_EQ(camp.DiaInicio, 10);
    EXPECT_EQ(camp.DiaFin, 15);
    EXPECT_EQ(camp.Entrenador, 5);
    EXPECT_EQ(camp.Ciclistas, "12!40!7");
    EXPECT_EQ(camp.Tipo, 3);
    EXPECT_EQ(away(5), 4);
    EXPECT_EQ(balance(), -9000);
    EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 12"), -9000);

    EXPECT_TRUE(camps.AccelerateCamp(world.db, 2, 5, 4));
    EXPECT_EQ(camps.GetCurrentStage(world.db).NumeroDias, 4);
    // The new length has to reach the people as well as the camp, or they would return later than
    // it ends.
    EXPECT_EQ(away(4), 4);
}

TEST_F(CampTest, OnlyACampThatBeginsCosts) {
    const LogCapture log;
    world.addRider({.code = 50, .status = 1});
    world.add("Trainer", {{"TrainerCode", 6}});  // nobody's
    EXPECT_FALSE(camps.StartTrainingCamp(world.db, {}, 2, 5, 5, 9000, 10));
    // Rider 12 could go, but one unknown or busy companion stops the whole camp, and the count of
    // 0 below shows that 12 was not sent ahead.
    EXPECT_FALSE(camps.StartTrainingCamp(world.db, {12, 99}, 2, 5, 5, 9000, 10));
    EXPECT_FALSE(camps.StartTrainingCamp(world.db, {12, 50}, 2, 5, 5, 9000, 10));
    for (const int trainer : {6, 99}) {
        EXPECT_FALSE(camps.StartTrainingCamp(world.db, {12}, 2, 5, trainer, 9000, 10));
    }
    EXPECT_FALSE(camps.AccelerateCamp(world.db, 2, 5, 4));
    EXPECT_EQ(away(5), 0);
    EXPECT_EQ(balance(), 0);

    EXPECT_TRUE(camps.StartTrainingCamp(world.db, {12}, 2, 5, 5, 9000, 10));
    EXPECT_FALSE(camps.StartTrainingCamp(world.db, {7}, 2, 5, 5, 9000, 10)) << "one at a time";
    // Rider 12 and the trainer are away; rider 7 from the refused second camp is not.
    EXPECT_EQ(away(5), 2);
    EXPECT_EQ(balance(), -9000);
}

TEST_F(CampTest, AnUnknownCampHasNoType) {
    // A camp needs no Stage row to begin: code 99 is stored as given and its type is 0.
    EXPECT_TRUE(camps.StartTrainingCamp(world.db, {7}, 99, 5, 5, 0, 10));
    EXPECT_EQ(camps.GetCurrentStage(world.db).CodigoStage, 99);
    EXPECT_EQ(camps.GetCurrentStage(world.db).Tipo, 0);
}

TEST_F(CampTest, AFailedStartSendsNobodyAndCostsNothing) {
    const LogCapture log;
    world.run("DROP TABLE StageEnCurso");
    EXPECT_FALSE(camps.StartTrainingCamp(world.db, {12}, 2, 5, 5, 9000, 10));
    EXPECT_EQ(away(5), 0);
    EXPECT_EQ(balance(), 0);
    EXPECT_EQ(log.errors().size(), 1);
    // Reading the current camp reports the missing table, while starting one turned it into false
    // and one logged error.
    EXPECT_THROW(camps.GetCurrentStage(world.db), Failure);
}

}  // namespace
