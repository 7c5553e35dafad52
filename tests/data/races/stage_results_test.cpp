/*
 * Checks how stage results are stored as text and read back as totals, and how riders and teams
 * are listed and ranked. A stage is one string, with riders in finishing order separated by "!"
 * and each made of rider, team, seconds, mountain points and regularity points joined by "-". The
 * reading methods take those strings apart again and add them up over the stages of a race in one
 * season. The standings come straight from the points and wins in the rider and team tables.
 */
#include "stage_results.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class ResultsTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<StageResults> results{world};
};

TEST_F(ResultsTest, AStageIsStoredOnce) {
    world.addRace({.code = 12, .category = 2, .stages = 5});
    // A row of season 0 for the same race and stage; it must not keep season 1 from storing its
    // own.
    world.run(
        "INSERT INTO RaceStageResults (Season, Category, Race, Stage, Result) VALUES (0, 2, 12, 1, '')");
    EXPECT_TRUE(results.InsertStageResults(world.db, 12, 1, 1, "1-2-300-0-5"));
    // A stage already stored in this season is refused, and the check of Code 2 below shows that
    // the first text stays.
    EXPECT_THROW(results.InsertStageResults(world.db, 12, 1, 1, "2-2-300-0-5"), Failure);
    // The text is stored as it is: its quote must not end the SQL string and let the rest run as a
    // statement.
    EXPECT_TRUE(results.InsertStageResults(world.db, 12, 2, 1, "it's text'); DROP TABLE Rider; --"));
    // Code 1 is the row inserted above, so 2 is the first one stored by the class. Season 1,
    // category 2, race 12 and stage 1 run together as "12121" before the result; the category was
    // not passed in but matches the race's.
    EXPECT_EQ(world.text("SELECT Season || Category || Race || Stage || Result FROM RaceStageResults"
                         " WHERE Code = 2"),
              "121211-2-300-0-5");

    Connection connection(world.db);
    EXPECT_TRUE(isStageStored(connection, 1, 12, 2));
    EXPECT_FALSE(isStageStored(connection, 1, 12, 3));
    EXPECT_FALSE(isStageStored(connection, 2, 12, 2));

    const QList<InRaceClasItem> stored = results.GetRaceClasification(world.db, 12);
    // Three rows, because this list isn't limited to one season and includes the one of season 0.
    ASSERT_EQ(stored.size(), 3);
    EXPECT_EQ(stored[1].Result, "1-2-300-0-5");
    EXPECT_EQ(stored[2].Stage, 2);
}

TEST_F(ResultsTest, TheTotalsComeFirst) {
    for (const auto& [stage, line] : std::initializer_list<std::pair<int, const char*>>{
             {1, "12-3-15420-10-25!40-7-15431-0-20!8-3-15431-4-0"},
             {2, "40-7-100-2-3!12-3-110-1-0!99-9-110-0-0"},  // rider 99 wasn't in the first stage
             {3, "12-3-50-0-1"},
         }) {
        results.InsertStageResults(world.db, 12, stage, 1, line);
    }
    // The riders of the first stage are the ones listed, so 99 is left out. Entry 0 holds the
    // totals and entry n stage n, which makes four entries for a rider who finished all three.
    const QList<CiclistaResult> riders = results.ObtenerResultadosCiclistas(world.db, 12, 1);
    ASSERT_EQ(riders.size(), 3);
    EXPECT_EQ(riders[0].RiderCode, 12);
    EXPECT_EQ(riders[0].TeamCode, 3);
    EXPECT_EQ(riders[0].puntoMetro, 1);
    ASSERT_EQ(riders[0].Resultados.size(), 4);
    // 15420 + 110 + 50 seconds; the mountain points are 10 + 1 + 0 and the regularity points 25 +
    // 0 + 1.
    EXPECT_EQ(riders[0].Resultados[0].tiempo, 15580);
    EXPECT_EQ(riders[0].Resultados[0].PuntosMontana, 11);
    EXPECT_EQ(riders[0].Resultados[0].PuntosRegularidad, 26);
    EXPECT_EQ(riders[0].Resultados[1].tiempo, 15420);
    // His place in stage 2, taken from his position in that stage's text.
    EXPECT_EQ(riders[0].Resultados[2].puntometro, 2);

    EXPECT_EQ(riders[1].Resultados.size(), 3);  // he left in the third stage
    EXPECT_EQ(riders[1].Resultados[0].tiempo, 15531);
    EXPECT_EQ(riders[2].Resultados.size(), 2);
    EXPECT_EQ(riders[2].puntoMetro, 0);
    EXPECT_TRUE(results.ObtenerResultadosCiclistas(world.db, 12, 2).isEmpty());
}

TEST_F(ResultsTest, ARaceCanBeginWithItsSecondStage) {
    results.InsertStageResults(world.db, 12, 2, 1, "12-3-100-0-0!40-7-110-0-0");
    results.InsertStageResults(world.db, 12, 3, 1, "12-3-100-0-0!99-9-110-0-0");
    // Stage 2 is the first one stored and sets the list of riders, so 99 is left out again.
    EXPECT_EQ(results.ObtenerResultadosCiclistas(world.db, 12, 1).size(), 2);
}

TEST_F(ResultsTest, ABrokenEntryEndsTheReading) {
    // The second entry has four fields instead of five. Reading stops there, so the complete third
    // entry isn't used either and one rider remains.
    results.InsertStageResults(world.db, 12, 1, 1, "12-3-15420-10-25!40-7-15431-0!8-3-15431-4-0");
    EXPECT_EQ(results.ObtenerResultadosCiclistas(world.db, 12, 1).size(), 1);
}

TEST_F(ResultsTest, RidersAreNumberedByTheirCode) {
    world.addTeam({.code = 3});
    for (const int code : {5, 7, 9}) world.addRider({.code = code, .team = 3, .name = "Érica"});
    world.addRider({.code = 6, .team = 1000});  // has left all teams
    // No riders to look up gives an empty list, even with a database that can't be opened.
    EXPECT_TRUE(results.ObtenerDatosCiclistas("URI=file:/nowhere/at/all", {}).isEmpty());
    // The codes are asked for as 5, 9, 6, 7 but come back in ascending order, numbered from 1, so
    // rider 7 has index 3. Rider 6 stays in the list with an empty team name.
    const QList<CiclistaResult> riders = results.ObtenerDatosCiclistas(world.db, {5, 9, 6, 7});
    ASSERT_EQ(riders.size(), 4);
    EXPECT_EQ(riders[1].TeamName, "");
    EXPECT_EQ(riders[2].index, 3);
    EXPECT_EQ(riders[2].RiderCode, 7);
    // The first name is cut to one character, not one byte: "É" takes two bytes in UTF-8.
    EXPECT_EQ(riders[2].RiderName, "É. Ruiz");
    EXPECT_EQ(riders[2].Abb, "TEA");

    const LogCapture log;
    world.run("DROP TABLE Team");
    EXPECT_THROW(results.ObtenerDatosCiclistas(world.db, {5}), Failure);
    EXPECT_EQ(log.errors(), QStringList("no such table: Team"));
}

TEST_F(ResultsTest, TheStandingsBreakTies) {
    for (const int code : {1, 2, 3, 4, 5, 6}) {
        world.addTeam({.code = code, .category = code == 6 ? 2 : 1, .riders = code == 6 ? 1 : 0});
    }
    // Teams 2 to 6 are level on points, and teams 2, 3 and 4 each get one advantage, tried in this
    // order: race wins, stage wins, level. Team 1 has no points and comes last.
    world.run(
        "UPDATE Team SET Points = 100 WHERE TeamCode <> 1;"
        "UPDATE Team SET RaceWins = 1 WHERE TeamCode = 2;"
        "UPDATE Team SET StageWins = 3 WHERE TeamCode = 3;"
        "UPDATE Team SET Level = 90 WHERE TeamCode = 4;"
        "UPDATE Rider SET Points = 7");
    // The place is compared after the team is appended, so it has to run from 1 without gaps, also
    // when a category is picked out.
    const auto codes = [&](int category) {
        QList<int> teams;
        for (const ClasificationItem& line : results.LoadClas(world.db, 1, category)) {
            teams.append(line.TeamCode);
            EXPECT_EQ(line.Posicion, teams.size());
        }
        return teams;
    };
    // Category 3 takes in both categories; with 1, team 6 drops out and the others keep their
    // order.
    EXPECT_EQ(codes(3), QList<int>({2, 3, 4, 6, 5, 1}));
    EXPECT_EQ(codes(1), QList<int>({2, 3, 4, 5, 1}));

    // The one rider belongs to a team of category 2, so the list for category 1 is empty.
    EXPECT_TRUE(results.LoadClas(world.db, 2, 1).isEmpty());
    const QList<ClasificationItem> riders = results.LoadClas(world.db, 2, 3);
    ASSERT_EQ(riders.size(), 1);
    EXPECT_EQ(riders[0].Nombre, "A. Ruiz");
    EXPECT_EQ(riders[0].Points, 7);
    EXPECT_EQ(riders[0].TeamName, "TEA");
    // Unlike the teams, riders are listed without a place number.
    EXPECT_EQ(riders[0].Posicion, 0);
}

TEST_F(ResultsTest, RidersWithEqualPointsRankByWinsThenByRating) {
    const int team = world.addTeam({});
    for (int code = 1; code <= 4; ++code)
        world.addRider({.code = code, .team = team, .average = 60.0 + code});
    world.run(
        "UPDATE Rider SET StageWins = 1 WHERE RiderCode = 2; UPDATE Rider SET Points = 5 WHERE RiderCode = "
        "1");
    QList<int> codes;
    for (const ClasificationItem& rider : results.LoadClas(world.db, 2, 3)) codes.append(rider.RiderCode);
    // Rider 1 leads on points and rider 2 on his stage win; 4 and 3 are split by their averages of
    // 64 and 63.
    EXPECT_EQ(codes, QList<int>({1, 2, 4, 3}));
}

}  // namespace
