/*
 * Checks how a gain in one skill reaches the database, and what follows from it. A gain goes
 * through MejorarHabilidadCiclista, the call for a whole rider, the one for youths, or a batch
 * that is collected first and run later. The fixture counts the two traces of a training that
 * reaches a new whole number: a message in Mensajes and a step of one counter in Hitos. Failures
 * are thrown to the caller.
 */
#include "skill_improvement.h"

#include "log.h"
#include "rider_readers.h"
#include "small_world.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

class SkillTest : public testing::Test {
protected:
    SmallWorld world;
    // Must stay below world, because members are set up in the order of their declaration and this
    // one needs the database.
    InWorld<SkillImprovement> skills{world};

    int messages() const { return world.value("SELECT count(*) FROM Mensajes"); }
    int timesTrained() const { return world.value("SELECT VecesConseguido FROM Hitos WHERE Hito = 38"); }
};

constexpr int flat = 4;
constexpr int highMountain = 2;
constexpr int recovery = 9;

}  // namespace

TEST_F(SkillTest, TrainingOverAWholeNumberIsTold) {
    struct Case {
        double skill;
        float increment;
        bool training;
        int messages;
    };
    // What counts is whether the whole part goes up. 73.8 + 0.25 passes 74 and is told, 73.8 +
    // 0.15 stops at 73.95, and 74 + 0.999 stays within 74. A loss, or a gain that does not come
    // from training, is never told.
    for (const auto& [skill, increment, training, expected] : {Case{73.7, 0.3F, true, 1},
                                                               {73.8, 0.25F, true, 1},
                                                               {73.8, 0.15F, true, 0},
                                                               {73.8, 0.25F, false, 0},
                                                               {74, -0.5F, true, 0},
                                                               {74, 0.999F, true, 0},
                                                               {0.9, 0.1F, true, 1}}) {
        // The cases share one database, so both traces start from zero each time. The riders pile
        // up, which is why the skill is read by code.
        world.run("DELETE FROM Mensajes");
        world.run("UPDATE Hitos SET VecesConseguido = 0");
        const int rider = world.addRider({.skill = skill});
        skills.MejorarHabilidadCiclista(world.db, rider, flat, increment, training);
        EXPECT_EQ(messages(), expected) << skill << " + " << increment;
        EXPECT_EQ(timesTrained(), expected);
        EXPECT_NEAR(world.real("SELECT Llano FROM RiderStats WHERE RiderCode = " + QString::number(rider)),
                    skill + increment, 1e-6);
    }
}

TEST_F(SkillTest, TheMessageNamesRiderAndSkill) {
    const int rider = world.addRider({.skill = 70});
    // The caller sets day and season. They turn up in the message as the date 12/3.
    skills.nextDay = 12;
    skills.currentSeason = 3;
    // From 70 to 71, so a new whole number is reached and a message is due.
    skills.MejorarHabilidadCiclista(world.db, rider, recovery, 1, true);
    // valor3 has to be an empty text here: a NULL would make the whole joined line NULL.
    EXPECT_EQ(world.text("SELECT TitleStringCode || ' ' || DescriptionStringCode || ' ' || Sender || ' ' ||"
                         " Date || ' ' || valor1 || ' ' || valor2 || valor3 FROM Mensajes"),
              "msgTEntrenado msgCEntrenado Manager 12/3 Ana Ruiz txtRecovery");
}

TEST_F(SkillTest, TheRatingFollowsTheSpeciality) {
    const int climber = world.addRider({.speciality = 4, .average = 50, .skill = 50});
    const int unknown = world.addRider({.speciality = 0, .average = 50, .skill = 50});
    const auto average = [&](int rider) {
        return world.real("SELECT Average FROM Rider WHERE RiderCode = " + QString::number(rider));
    };
    for (const int rider : {climber, unknown}) {
        skills.MejorarHabilidadCiclista(world.db, rider, highMountain, 4, false);
        // Types 10 and -1 stand for no skill. They must neither throw nor move the rating.
        skills.MejorarHabilidadCiclista(world.db, rider, 10, 4, false);
        skills.MejorarHabilidadCiclista(world.db, rider, -1, 4, false);
    }
    // Four points more in one skill lift the rating from 50 to 51, so it has a weight of a quarter
    // for this speciality. Speciality 0 has no such weights, and the rating stays.
    EXPECT_NEAR(average(climber), 51, 1e-9);
    EXPECT_EQ(average(unknown), 50);
}

TEST_F(SkillTest, ASquadIsStoredWithOneCommand) {
    for (int i = 0; i < 3; ++i) world.addRider({.team = 4, .skill = 50});
    SqlBatch batch;
    for (const RiderItem& rider : InWorld<RiderReaders>(world).GetRiderData(world.db, 4, false)) {
        // Only adds to the batch. Riders 1, 2 and 3 get 0.5, 1 and 1.5, each followed by his code.
        skills.MejorarHabilidadEntrenamientoPasoDia(world.db, rider, recovery, 0.5F * rider.RiderCode, false,
                                                    batch);
    }
    EXPECT_EQ(batch.parameters, (QStringList{"0.5", "1", "1", "2", "1.5", "3"}));
    // Still 3 * 50, so nothing has been written before the batch is run.
    EXPECT_EQ(world.real("SELECT sum(Recuperacion) FROM RiderStats"), 150);
    skills.EjecutarNonQueryParametrizado(world.db, batch.sql, batch.parameters);
    EXPECT_EQ(world.text("SELECT group_concat(Recuperacion) FROM RiderStats"), "50.5,51.0,51.5");
}

TEST_F(SkillTest, RidersMayTrainInParallel) {
    world.addTeam({.code = 4, .riders = 30});
    world.run("UPDATE RiderStats SET Llano = 73.7");
    const LogCapture log;
    std::vector<std::thread> trainings;
    // Each thread gets a copy of its rider, as the loop's reference moves on while the thread is
    // running. The skills object and the database are shared by them all.
    for (const RiderItem& rider : InWorld<RiderReaders>(world).GetRiderData(world.db, 4, false)) {
        trainings.emplace_back(
            [this, rider] { skills.MejorarHabilidadEntrenamiento(world.db, rider, flat, 0.3F, true); });
    }
    // The counts are complete only after the last thread has ended, and a thread that is destroyed
    // without join() ends the program.
    for (std::thread& training : trainings) training.join();
    EXPECT_EQ(messages(), 30);
    // Fewer than 30 would mean that two threads read the same count and one step was lost.
    EXPECT_EQ(timesTrained(), 30);
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderStats WHERE Llano >= 74"), 30);
    EXPECT_TRUE(log.errors().isEmpty());
}

TEST_F(SkillTest, AYouthOnlyGetsBetter) {
    const int youth = world.add("JuvenilStats", {{"Sprint", 60.9}});
    skills.MejorarHabilidadJuvenil(world.db, youth, 5, 0.1F);
    EXPECT_NEAR(world.real("SELECT Sprint FROM JuvenilStats"), 61, 1e-9);
    // The youth got from 60.9 to 61, which would be told for a senior but not for him.
    EXPECT_EQ(messages(), 0);
}

TEST_F(SkillTest, NoSkillGetsAbove100) {
    const int rider = world.addRider({.skill = 99.9});
    const int youth = world.add("JuvenilStats", {{"Sprint", 99.9}});
    // The first day takes both from 99.9 to 100 and not to 100.2. The second finds them at the
    // limit, so the senior's one message stays the only one, and the youth adds none.
    for (int day = 0; day < 2; ++day) {
        skills.MejorarHabilidadCiclista(world.db, rider, flat, 0.3F, true);
        skills.MejorarHabilidadJuvenil(world.db, youth, 5, 0.3F);
        EXPECT_EQ(world.real("SELECT Llano FROM RiderStats"), 100);
        EXPECT_EQ(world.real("SELECT Sprint FROM JuvenilStats"), 100);
        EXPECT_EQ(messages(), 1);
    }
}

TEST_F(SkillTest, AFailureReachesTheCaller) {
    RiderItem rider;
    rider.RiderCode = world.addRider({});
    world.run("DROP TABLE RiderStats");
    const LogCapture log;
    // The two calls take different ways to the rider, one by the item and one by his code, and
    // both must throw.
    EXPECT_THROW(skills.MejorarHabilidadEntrenamiento(world.db, rider, flat, 1, false), Failure);
    EXPECT_THROW(skills.MejorarHabilidadCiclista(world.db, rider.RiderCode, flat, 1, false), Failure);
}
