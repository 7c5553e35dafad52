/*
 * Checks how a race's road is read back from its route table. The fixture fills a small database
 * with race 12 and five road points, and the tests compare the profile, summary, special points
 * and race label with those rows. A point of another stage and a race without a table show what
 * must stay out or come back empty.
 */
#include "stage_routes.h"

#include "log.h"
#include "schema.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class RoutesTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<StageRoutes> routes{world};

    RoutesTest() {
        world.addRace({.code = 12, .stages = 3, .name = "Ronda %2"});
        Connection connection(world.db);
        createRouteTable(connection, 12);
        // Stage 1 is stored out of road order, and the point of stage 2 at height 1200 would spoil
        // the expected maximum of 300 if the stages were mixed.
        connection.run(
            "INSERT INTO X12 VALUES"
            " (1, 1, 0, 300, 1, 'Start', 0, 2, 20, 9000000000, 3),"
            " (4, 1, 1.5, 290, 26, 'Summit', 6.9, 2, 0, 0, 3),"
            " (3, 1, 1, 280, -1, '', -0.4, 2, 0, 0, 3),"
            " (2, 1, 0.5, 285, 3, 'Sprint', -2.5, 2, 0, 0, 3),"
            " (5, 2, 0, 1200, 1, 'Elsewhere', 0, 2, 0, 0, 3)");
    }
};

TEST_F(RoutesTest, TheProfileFollowsTheRoad) {
    const QList<RaceItem> points = routes.GetStageProfile(world.db, 12, 1);
    ASSERT_EQ(points.size(), 4);
    QList<int> slopes;
    for (const RaceItem& point : points) slopes.append(point.Slope);
    EXPECT_EQ(slopes, QList<int>({0, -3, -1, 6}));  // rounded down
    EXPECT_EQ(points[0].Extra2, 9000000000);
    EXPECT_EQ(points[0].Extra1, 20);
    EXPECT_EQ(points[0].Climate, 3);
    EXPECT_EQ(points[3].Km, 1.5F);
    EXPECT_EQ(points[3].Name, "Summit");

    const StageBasicItem summary = routes.GetStageBasicData(world.db, 12, 1);
    EXPECT_EQ(summary.MinHeight, 280);
    EXPECT_EQ(summary.MaxHeight, 300);
    EXPECT_EQ(summary.Length, 1.5F);
}

TEST_F(RoutesTest, SpecialPointsEndWithTheFinish) {
    const QList<SpecialPoint> points = routes.GetStageSpecialPoints(world.db, 12, 1);
    // Of the four points of stage 1, the one with -1 and no name is left out.
    ASSERT_EQ(points.size(), 3);
    EXPECT_EQ(points[1].Name, "Sprint");
    EXPECT_EQ(points[1].Type, 3.0F);
    EXPECT_EQ(points.last().Type, 26.0F);
}

TEST_F(RoutesTest, AStageWithoutARoadIsEmpty) {
    const LogCapture log;
    for (const auto& [race, stage] : {std::pair(12, 3), std::pair(99, 1)}) {
        EXPECT_TRUE(routes.GetStageProfile(world.db, race, stage).isEmpty());
        EXPECT_TRUE(routes.GetStageSpecialPoints(world.db, race, stage).isEmpty());
        EXPECT_EQ(routes.GetStageBasicData(world.db, race, stage).Length, 0.0F);
    }
    // Stage 3 of race 12 has a table but no rows, which is no error; race 99 has no table, so each
    // of the three readers logs once.
    EXPECT_EQ(log.errors(), QStringList(3, "no such table: X99"));
}

TEST_F(RoutesTest, TellsWhetherARaceHasTheStage) {
    // The %2 in the name has to survive when the stage number is put into the text.
    EXPECT_EQ(routes.CircuitData(world.db, 12, 3), "Ronda %2 (3)");
    // Stages 0 and 4 lie outside 1 to 3 and give "2"; an unknown race gives "1".
    EXPECT_EQ(routes.CircuitData(world.db, 12, 0), "2");
    EXPECT_EQ(routes.CircuitData(world.db, 12, 4), "2");
    EXPECT_EQ(routes.CircuitData(world.db, 13, 1), "1");
}

}  // namespace
