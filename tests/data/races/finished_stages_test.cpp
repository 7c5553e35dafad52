/*
 * Stores the results of stages and checks what follows from them: ranking points, morale, wins,
 * the manager's level, milestones and sponsor money. A race must have its teams registered before
 * a stage is ridden, and storing its last stage also decides the race. A stage counts once, and a
 * failure or a sudden end of the process must leave the save and the catalogue, which are two
 * files, as if the stage had not been ridden.
 */
#include "finished_stages.h"

#include "child_process.h"
#include "database_copy.h"
#include "failing_power.h"
#include "log.h"
#include "race_registration.h"
#include "small_world.h"

#include <QFile>

#include <gtest/gtest.h>

#include <csignal>

namespace {

/// The player's team 3 has the riders 31, 32 …, team 4 has 41, 42 …, and so on.
class FinishedStageTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<FinishedStages> stages{world};
    const LogCapture log;

    FinishedStageTest() {
        for (const int team : {3, 4, 5}) {
            world.addTeam({.code = team, .isPlayer = team == 3});
            // The code holds the team, so dividing it by 10 gives the team back. The ages run from
            // 25 to 28 within each team, which matters where age breaks a tie.
            for (int i = 1; i <= 4; ++i) world.addRider({.code = 10 * team + i, .team = team, .age = 24 + i});
        }
    }

    // Registers the three teams for season 1, the season in which the stages are stored.
    int addRace(const SmallWorld::NewRace& race) {
        Connection connection(world.db);
        for (const int team : {3, 4, 5}) preRegister(connection, team, 1, 1, race.code);
        return world.addRace(race);
    }
    /// The riders come in at 100, 101 … s; the second one has 7 mountain points, the third one 9 points.
    StageStorage ride(int race, int stage, const QList<int>& riders) {
        FinishedStage finished{.raceCode = race, .stage = stage};
        for (const int rider : riders) {
            const int place = static_cast<int>(finished.finishers.size());
            // The place counts from 0, so place 1 is the second rider and place 2 the third.
            finished.finishers.append({.riderCode = rider,
                                       .teamCode = rider / 10,
                                       .seconds = 100 + place,
                                       .mountainPoints = place == 1 ? 7 : 0,
                                       .points = place == 2 ? 9 : 0,
                                       .condition = 42});
        }
        return stages.StoreFinishedStage(world.db, 1, finished);
    }
    int pointsOf(int rider) {
        return world.value("SELECT Points FROM Rider WHERE RiderCode = " + QString::number(rider));
    }
    int milestone(int code) {
        return world.value("SELECT VecesConseguido FROM Hitos WHERE Hito = " + QString::number(code));
    }
    // The whole file is compared byte by byte, so even a change that no query here would notice is
    // found.
    QByteArray save() {
        QFile file(world.folder + "/Slot1.DB");
        // An ASSERT would not compile in a function that returns a value.
        EXPECT_TRUE(file.open(QFile::ReadOnly));
        return file.readAll();
    }
};

TEST_F(FinishedStageTest, AStageIsStoredOnce) {
    addRace({.code = 14, .stages = 5});
    EXPECT_EQ(ride(14, 1, {31, 41, 32}), StageStorage::stored);
    // Season 1, race 14 and stage 1 come first. Each finisher is then written as rider, team,
    // seconds, mountain points and points, with an exclamation mark between the riders.
    EXPECT_EQ(world.text("SELECT Season || Race || Stage || ' ' || Result FROM RaceStageResults"),
              "1141 31-3-100-0-0!41-4-101-7-0!32-3-102-0-9");
    // Rider 41 finished with the same condition, but only the riders of the player's team get
    // theirs written back.
    EXPECT_EQ(world.text("SELECT group_concat(RiderCode) FROM Rider WHERE Condition = 42"), "31,32");
    EXPECT_EQ(pointsOf(31), 15);
    EXPECT_EQ(milestone(1), 1);
    EXPECT_EQ(world.value("SELECT count(*) FROM WaitingMorale"), 2);

    const QByteArray before = save();
    // Another order of the same riders shows that the first result stands and is not overwritten.
    EXPECT_EQ(ride(14, 1, {32, 31, 41}), StageStorage::storedBefore);
    EXPECT_EQ(save(), before);
}

TEST_F(FinishedStageTest, AFailureLeavesNothing) {
    addRace({.code = 14, .stages = 1});
    // The sponsor makes the win pay a bonus, so that Finanzas is needed too and the last round of
    // the loop can fail there.
    world.add("Sponsors", {{"SponsorCode", 1},
                           {"TiempoContrato", 72},
                           {"PrimaCarrera", 10},
                           {"Seleccionado", 1},
                           {"ApareceComoPatrocinador", 1},
                           {"Nivel", 100}});
    // Taking away a different table each time makes the storage fail at a different step.
    for (const QString table : {"RaceStageResults", "RaceRegister", "Rider", "Finanzas"}) {
        world.run("ALTER TABLE " + table + " RENAME TO Gone");
        // Read after the renaming, which itself changes the file.
        const QByteArray before = save();
        EXPECT_EQ(ride(14, 1, {31, 41, 32}), StageStorage::failed);
        EXPECT_EQ(save(), before) << table.toStdString();
        world.run("ALTER TABLE Gone RENAME TO " + table);
    }
    // The level is kept in the catalogue, not in the save, so it needs a check of its own.
    EXPECT_EQ(Connection(world.catalogue).value("SELECT Level FROM UserData").toInt(), 1);
    EXPECT_TRUE(log.contains("Error en StoreFinishedStage: no such table: Finanzas"));
    EXPECT_EQ(ride(99, 1, {31}), StageStorage::failed) << "there is no such race";

    EXPECT_EQ(ride(14, 1, {31, 41, 32}), StageStorage::stored) << "it may be tried again";
    EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 2"), 800000);
}

TEST_F(FinishedStageTest, PlacesBringPointsByTheKindOfRace) {
    struct Case {
        int category, stages;
        QList<int> points;  ///< of the first four, who come in alike each day; two of them win a jersey
    };
    // The sums are written as stage points times days, then the points for the final place, then
    // the jersey. The second rider in category 1 over two days gets 2 * 10 for the stages, 50 for
    // the race and 20 for the jersey, 90 in all. Twelve stages pay more than two even in category
    // 3.
    for (const auto& [category, lastStage, points] : std::initializer_list<Case>{
             {1, 1, {40, 30 + 3, 25 + 3, 20}},
             {2, 1, {25, 20 + 2, 15 + 2, 10}},
             {3, 1, {15, 10 + 1, 5 + 1, 0}},
             {1, 2, {2 * 15 + 60, 2 * 10 + 50 + 20, 2 * 5 + 40 + 20, 30}},
             {2, 2, {2 * 10 + 30, 2 * 5 + 20 + 10, 15 + 10, 10}},
             {3, 2, {2 * 5 + 15, 10 + 5, 5 + 5, 0}},
             {3, 12, {12 * 20 + 100, 12 * 15 + 80 + 30, 12 * 10 + 70 + 30, 60}},
         }) {
        SCOPED_TRACE(testing::Message() << "category " << category << ", " << lastStage << " stages");
        // The points have to start from zero, and a stage left in the results would count as
        // stored before.
        world.run("DELETE FROM Races; DELETE FROM RaceStageResults; UPDATE Rider SET Points = 0");
        addRace({.code = 14, .category = category, .stages = lastStage});
        const QList<int> riders = {31, 41, 51, 32};
        for (int stage = 1; stage <= lastStage; ++stage) ride(14, stage, riders);
        for (int place = 0; place < 4; ++place) EXPECT_EQ(pointsOf(riders[place]), points[place]) << place;
    }
}

TEST_F(FinishedStageTest, TheFirstFiveOfAOneDayRaceAreContent) {
    addRace({.code = 14, .stages = 1});
    ride(14, 1, {41, 42, 43, 44, 31, 32});
    EXPECT_EQ(
        world.text("SELECT group_concat(RiderCode || iif(Change > 0, '+', '-'), ' ') FROM WaitingMorale"),
        "31+ 32- 31+ 32-");
}

TEST_F(FinishedStageTest, TheRaceIsDecidedByTimeThenPlacesThenAge) {
    addRace({.code = 14, .category = 3, .stages = 3});
    world.run("UPDATE Rider SET Age = 22 WHERE RiderCode IN (43, 44)");
    // Everyone gets the same time and no points, so that only places and age can separate the
    // riders.
    const auto together = [&](int stage, const QList<int>& riders) {
        FinishedStage finished{.raceCode = 14, .stage = stage};
        for (const int rider : riders) {
            finished.finishers.append({.riderCode = rider, .teamCode = rider / 10, .seconds = 100});
        }
        EXPECT_EQ(stages.StoreFinishedStage(world.db, 1, finished), StageStorage::stored);
    };
    together(1, {51, 32, 41, 43, 44});
    // Rider 51 won the first stage, and its 100 s would beat the 300 s of the others if its team
    // still counted.
    world.run("UPDATE RaceRegister SET Exterminated = 1 WHERE TeamCode = 5");  // its rider has 100 s only
    together(2, {41, 43, 32, 44});
    together(3, {32, 41, 43, 44});
    const auto winner = [&](const QString& counter) {
        return world.text("SELECT group_concat(RiderCode) FROM Rider WHERE " + counter + " = 1");
    };
    // The places of both riders add up to 6: 3 + 1 + 2 for rider 41 and 2 + 3 + 1 for rider 32.
    // Rider 41 is 25, rider 32 is 26.
    EXPECT_EQ(winner("RaceWins"), "41");  // as old in places as rider 32, but a year younger
    // Riders 43 and 44 are 22; their places add up to 9 and 13. The winner of the race, at 25, is
    // too old for this one.
    EXPECT_EQ(winner("YoungWins"), "43");
    EXPECT_EQ(winner("MountainWins"), "") << "nobody has a point";
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Races = 1"), 4);
    // The points for the stage win stay, but the final result adds nothing.
    EXPECT_EQ(pointsOf(51), 5);
}

TEST_F(FinishedStageTest, RaceWinsRaiseTheManager) {
    addRace({.code = 15, .category = 3});
    addRace({.code = 14, .category = 2});
    addRace({.code = 16, .category = 1, .name = "Anello"});
    const auto levelAfter = [&](int level, int race) {
        Connection catalogue(world.catalogue);
        catalogue.run("UPDATE UserData SET Level = ?", level);
        // Without its old result gone, the same race would be refused as stored before and the
        // level would not move.
        world.run("DELETE FROM Mensajes; DELETE FROM RaceStageResults");
        ride(race, 1, {31, 41, 51});
        const int now = catalogue.value("SELECT Level FROM UserData").toInt();
        // There is one message if the level changed and none otherwise.
        EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), now != level);
        return now;
    };
    EXPECT_EQ(levelAfter(1, 15), 2);
    // A win can raise the level by more than one step: category 2 leads from 0 to 2, category 1
    // from 1 to 3.
    EXPECT_EQ(levelAfter(0, 14), 2);
    EXPECT_EQ(levelAfter(2, 14), 2);
    EXPECT_EQ(levelAfter(3, 16), 3);
    EXPECT_EQ(levelAfter(1, 16), 3);
    EXPECT_EQ(world.text("SELECT TitleStringCode || Sender || Date || valor1 || valor2 FROM Mensajes"),
              "msgTSubesNivelManager2/1Anello3");
}

/// Another process stores the stage and is killed, each time one change to the files later. The level lies in
/// another file than the result.
TEST_F(FinishedStageTest, AWonRaceCountsWhollyOrNotAtAllWhereverTheGameEnds) {
    addRace({.code = 14, .category = 1});
    const QStringList files = {world.folder + "/Slot1.DB", world.folder + "/Main.DB"};
    // Both files are kept as they were, because each round has to start from the same state.
    for (const QString& file : files) copyDatabase(file, file + ".before");
    const auto state = [&] {
        return std::array{world.value("SELECT count(*) FROM RaceStageResults"),
                          Connection(world.catalogue).value("SELECT Level FROM UserData").toInt(),
                          world.value("SELECT count(*) FROM Mensajes")};
    };
    // These are the number of results, the level and the number of messages. A mixture of the two,
    // such as a stored result with the old level, fails the test.
    const std::array before = {0, 1, 0}, after = {1, 3, 1};
    int unfinished = 0;
    bool isKilled = true;
    // The process is allowed one more change in each round, and the loop ends with the first round
    // in which it finishes alive.
    for (int changes = 0; isKilled; ++changes) {
        for (const QString& file : files) copyDatabase(file + ".before", file);
        isKilled = losesPower([&] {
            failPowerAfter(changes);
            ride(14, 1, {31, 41, 51});
        });
        SCOPED_TRACE("killed before change " + std::to_string(changes));
        if (state() != after) {
            ++unfinished;
            EXPECT_EQ(state(), before);
            // The stage must still be open, so that the player can store it after a restart.
            EXPECT_EQ(ride(14, 1, {31, 41, 51}), StageStorage::stored);
        }
        EXPECT_EQ(state(), after);
    }
    // Makes sure that the process was really stopped many times before the result counted.
    EXPECT_GT(unfinished, 10);
}

TEST_F(FinishedStageTest, WinsCountForTheMilestones) {
    addRace({.code = 14, .category = 2, .stages = 3});
    ride(14, 1, {31, 32, 41});
    ride(14, 2, {31, 41, 32});
    EXPECT_EQ(milestone(1), 2);    // stages
    EXPECT_EQ(milestone(3), 2);    // in a row
    // Rider 32 took 7 on the first stage. On the second one they went to rider 41 of another team.
    EXPECT_EQ(milestone(5), 7);    // mountain points
    EXPECT_EQ(milestone(10), 0);   // stages of grand tours
    // Rider 31 earned 10 for each of two stage wins and rider 32 earned 5 for a second place.
    EXPECT_EQ(milestone(18), 25);  // ranking points
    // The second call finds the stage stored and must not count anything again. Rider 31 comes
    // third but still wins the race, with 302 s against 303 s for rider 41.
    for (int k = 0; k < 2; ++k) ride(14, 3, {41, 42, 31});
    EXPECT_EQ(milestone(1), 2);
    EXPECT_EQ(milestone(6), 1);  // races
    // The stage lost to rider 41 ends the run of wins, while the best run, 2, is kept.
    EXPECT_EQ(world.value("SELECT VecesConsecutivas FROM Hitos WHERE Hito = 3"), 0);

    for (const int grandTour : {32, 45, 58}) {
        // Checked before each of the three races, so two of them are shown not to be enough.
        EXPECT_EQ(milestone(17), 0);  // all three in one season
        addRace({.code = grandTour, .stages = 1});
        ride(grandTour, 1, {31, 32, 41, 33, 42, 43});
    }
    EXPECT_EQ(milestone(17), 1);
    EXPECT_EQ(milestone(12), 3);
    EXPECT_EQ(milestone(14), 3);
    EXPECT_EQ(milestone(13), 0);  // team 4 was best on points
    // Riders 31 and 32 come first and second in each of the three races.
    EXPECT_EQ(milestone(11), 6);  // two on each podium
    EXPECT_EQ(milestone(16), 3);  // the best team

    // A save without the milestone, or with nonsense in it, loses nothing else.
    world.run(
        "DELETE FROM Hitos WHERE Hito = 1; UPDATE Hitos SET FrecuenciaObtencion = '0' WHERE Hito = 6;"
        "UPDATE Hitos SET FrecuenciaObtencion = 'x' WHERE Hito = 8");
    addRace({.code = 20, .stages = 1});
    EXPECT_EQ(ride(20, 1, {31, 32, 41}), StageStorage::stored);
    EXPECT_EQ(milestone(9), 1);
}

}  // namespace
