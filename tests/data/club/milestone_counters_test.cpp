/*
 * Checks how achievements of the club are counted, when a count earns a prize, and how a prize is
 * paid out. Counts reach the table in two ways: directly through SumarHitos, or gathered in memory
 * by AcumularHitos and stored later by UpdateHitosAcumulados. The table has to be created before
 * anything can be counted, which the fixture does ahead of each test.
 */
#include "milestone_counters.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

#include <thread>

namespace {

class MilestonesTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<MilestoneCounters> milestones{world};

    void SetUp() override { milestones.CreateTableHitos(world.db); }
    int waiting() { return milestones.ObtenerHitosSinReclamar(world.db); }
    // The index works because the list is in the order of the codes, which run from 1 to 43
    // without a gap.
    HitoItem milestone(int code) { return milestones.ObtenerDatosHitos(world.db).at(code - 1); }
};

TEST_F(MilestonesTest, ASlotGetsAllMilestonesOnce) {
    EXPECT_EQ(waiting(), 0);
    EXPECT_EQ(milestone(1).Nombre, "txtStageWon");
    EXPECT_EQ(milestone(43).Hito, 43);
    milestones.SumarHitos(world.db, 2, 3);
    // Creating the table again has to bring back the missing row 7 without resetting the others,
    // so milestone 2 keeps its count of 3.
    world.run("DELETE FROM Hitos WHERE Hito = 7");
    EXPECT_TRUE(milestones.CreateTableHitos(world.db));
    EXPECT_EQ(milestones.ObtenerDatosHitos(world.db).size(), 43);
    EXPECT_EQ(milestone(2).VecesConseguido, 3);
    EXPECT_EQ(world.value("SELECT Hito FROM Hitos WHERE Nombre = 'txtRacesWonSeason'"), 7);
}

TEST_F(MilestonesTest, PrizesComeAtTheSteps) {
    struct Case {
        int milestone;
        int before;
        int times;
        int prizes;
    };
    // A prize is due when the count reaches or passes a step. From 0, adding 30 passes 1, 5, 10
    // and 25 but earns a single prize; from 50, adding 49 ends at 99, just short of the step at
    // 100.
    for (const auto& [code, before, times, prizes] : std::initializer_list<Case>{
             {1, 0, 1, 1},  // the steps are 1, 5, 10, 25, 50
             {1, 1, 1, 0},
             {1, 4, 1, 1},
             {1, 0, 30, 1},   // one call, one prize
             {1, 50, 49, 0},  // then every 50
             {1, 99, 1, 1},
             {1, 149, 1, 1},
             {18, 40, 60, 1},  // every 100 points
             {36, 0, 1, 1},    // only once
             {36, 1, 1, 0},
         }) {
        SCOPED_TRACE(testing::Message() << "milestone " << code << ", " << before << " + " << times);
        // There is no WHERE, so the prizes of the case before are wiped from all rows and
        // waiting() shows those of this case alone.
        world.run(QString("UPDATE Hitos SET PremiosPorRecoger = 0, VecesConseguido = %1").arg(before));
        EXPECT_TRUE(milestones.SumarHitos(world.db, code, times));
        EXPECT_EQ(waiting(), prizes);
        EXPECT_EQ(milestone(code).VecesConseguido, before + times);
    }
}

TEST_F(MilestonesTest, AStreakBringsAPrizeWhenItBeatsTheBest) {
    const auto win = [&] {
        milestones.sumarHitosConsecutivos(world.db, 3, 1);
        return waiting();
    };
    // The first win sets a best of 1 and earns nothing; the second and third each beat the best.
    EXPECT_EQ(win(), 0);
    EXPECT_EQ(win(), 1);
    EXPECT_EQ(win(), 2);
    // The streak starts again but the best of 3 stays, so three more wins earn nothing and the
    // fourth is the next prize.
    milestones.reiniciarConsecutividad(world.db, 3);
    EXPECT_EQ(win(), 2);
    EXPECT_EQ(win(), 2);
    EXPECT_EQ(win(), 2);
    EXPECT_EQ(win(), 3);
    // Seven wins were reported by now, yet the count is 4: it holds the longest streak, not the
    // sum.
    EXPECT_EQ(milestone(3).VecesConseguido, 4);
    EXPECT_TRUE(milestones.ConteoGrandesVueltas(world.db, 3));  // lengthens the streak, and no more
    EXPECT_EQ(waiting(), 3);
    EXPECT_EQ(win(), 4);
}

TEST_F(MilestonesTest, CollectingPays) {
    milestones.SumarHitos(world.db, 1, 1);  // 5 tokens
    milestones.SumarHitos(world.db, 2, 1);  // 25000
    EXPECT_TRUE(milestones.recogerRecompensaHitos(world.db, 1));
    EXPECT_TRUE(milestones.recogerRecompensaHitos(world.db, 2));
    // Collecting with no prize left succeeds and pays nothing, so the amount for index 16 stays at
    // 25000. The count of the milestone isn't used up by collecting either.
    EXPECT_TRUE(milestones.recogerRecompensaHitos(world.db, 2));  // nothing more is there
    EXPECT_EQ(waiting(), 0);
    EXPECT_EQ(milestone(1).VecesConseguido, 1);
    EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 17"), 5);
    EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16"), 25000);
}

TEST_F(MilestonesTest, ThreadsCountTogetherAndTheDayStepStoresIt) {
    std::vector<std::thread> threads;
    for (int i = 0; i < 8; ++i) {
        threads.emplace_back([&] {
            // Eight threads add 500 each. An addition that isn't atomic or locked would lose some
            // of them, and the total would fall below 4000.
            for (int k = 0; k < 500; ++k) milestones.AcumularHitos(38, 1);
        });
    }
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(milestones.HitosAcumuladosList[38], 4000);
    EXPECT_TRUE(milestones.UpdateHitosAcumulados(world.db));
    // The second call finds nothing left to store; if the first had not taken the gathered counts
    // away, the row would show 8000.
    EXPECT_TRUE(milestones.UpdateHitosAcumulados(world.db));
    EXPECT_EQ(milestone(38).VecesConseguido, 4000);
    // The codes end at 43, so 44 has no counter and is refused with an exception.
    EXPECT_THROW(milestones.AcumularHitos(44, 1), Failure);
}

TEST_F(MilestonesTest, WhatCannotBeStoredIsNotLost) {
    milestones.AcumularHitos(38, 2);
    const LogCapture log;
    // The folder doesn't exist, so no database can be opened there. The 2 must stay in memory,
    // where a later call can still store it.
    EXPECT_FALSE(milestones.UpdateHitosAcumulados("URI=file:" + world.folder + "/nowhere/x.DB"));
    EXPECT_EQ(milestones.HitosAcumuladosList[38], 2);
    EXPECT_FALSE(milestones.SumarHitos(world.db, 99, 1));
}

TEST_F(MilestonesTest, TheSeasonsEndLooksAtTheClub) {
    const int club = world.addTeam({.isPlayer = true});
    const int other = world.addTeam({});
    // SQL reads the second equals sign as a comparison, so Points becomes 1 for the club and 0 for
    // the other team.
    world.run(QString("UPDATE Team SET Points = TeamCode = %1").arg(club));
    world.addRider({.team = club, .average = 90});
    world.addRider({.team = club, .average = 60});
    world.addRider({.team = other, .average = 80});
    // The ranking by points becomes 90, 80, 60, which gives the club's riders the first and the
    // third place.
    world.run("UPDATE Rider SET Points = Average");
    world.add("Trainer", {{"Media", 90}, {"Equipo", club}, {"Jugador", 1}});
    world.add("Doctor", {{"Media", 86.5}, {"Jugador", 1}});
    // The scout has the highest average but isn't marked as the player's, so milestone 34 ends at
    // 2, for the trainer and the doctor.
    world.add("Scout", {{"Media", 99}});

    milestones.HitoMejorCorredor(world.db);
    milestones.HitoMejorEquipo(world.db);
    milestones.HitoMediaPersonal(world.db);
    milestones.HitoTopCiclistasUCI(world.db);
    milestones.HitoTopEquiposUCI(world.db);
    EXPECT_EQ(milestone(32).VecesConseguido, 1);
    EXPECT_EQ(milestone(33).VecesConseguido, 1);
    EXPECT_EQ(milestone(34).VecesConseguido, 2);
    EXPECT_EQ(milestone(19).VecesConseguido, 1);
    EXPECT_EQ(milestone(20).VecesConseguido, 2);
    EXPECT_EQ(milestone(21).VecesConseguido, 1);
    EXPECT_EQ(milestone(22).VecesConseguido, 1);

    // Now both teams have 5 points and the other one has the single race win, while its rider's 95
    // beats the club's 90. The club leads in neither, so both milestones must stay at 1.
    world.run(QString("UPDATE Team SET Points = 5, RaceWins = TeamCode = %1;"  // which decides among equals
                      "UPDATE Rider SET Average = 95 WHERE TeamCode = %1")
                  .arg(other));
    milestones.HitoMejorCorredor(world.db);
    milestones.HitoMejorEquipo(world.db);
    EXPECT_EQ(milestone(32).VecesConseguido, 1);
    EXPECT_EQ(milestone(33).VecesConseguido, 1);
}

}  // namespace
