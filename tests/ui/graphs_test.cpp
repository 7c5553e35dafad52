#include "data_graph.h"
#include "profile_graph.h"

#include <gtest/gtest.h>

namespace {

/// A level road of this many points, 500 m apart.
QList<RaceItem> road(int points) {
    QList<RaceItem> stage(points);
    for (int i = 0; i < points; ++i) {
        stage[i].Km = static_cast<float>(i) / 2;
        stage[i].Height = 300;
        stage[i].Type = -1;
    }
    return stage;
}

TEST(ProfileGraph, ScalesToTheTopValue) {
    struct Row {
        int topValue;
        int scale;
        const char* text;
    };
    const Row rows[] = {
        {0, 600, "500m."},      {499, 600, "500m."},    {500, 1100, "1000m."},  {999, 1100, "1000m."},
        {1000, 2100, "2000m."}, {2000, 2600, "2500m."}, {2499, 2600, "2500m."}, {2500, 3600, "3500m."},
        {3499, 3600, "3500m."}, {3500, 4600, "4500m."}, {9000, 4600, "4500m."},
    };
    for (const Row& row : rows) {
        ProfileGraph graph;
        graph.DrawProfile(road(20), 0, row.topValue);
        EXPECT_EQ(graph.scale(), row.scale) << row.topValue;
        EXPECT_EQ(graph.topValueText(), row.text) << row.topValue;
        EXPECT_EQ(graph.levels().last(), row.scale - 100) << row.topValue;
        EXPECT_DOUBLE_EQ(graph.points().first().y(), 300.0 / row.scale) << row.topValue;
    }
}

TEST(ProfileGraph, MarksSprintsAndClimbsOnly) {
    struct Row {
        int type;
        int icon;  // −1 for none
    };
    const Row rows[] = {{-1, -1}, {0, -1},  {2, -1},  {3, 0},  {4, 2},  {5, 3},  {6, 4},  {7, 5}, {8, 1},
                        {9, -1},  {21, -1}, {23, -1}, {24, 2}, {25, 3}, {26, 4}, {27, 5}, {28, 1}};
    for (const Row& row : rows) {
        QList<RaceItem> stage = road(200);
        stage[20].Type = row.type;
        ProfileGraph graph;
        graph.DrawProfile(stage, 0, 330);
        ASSERT_EQ(graph.markers().size(), row.icon < 0 ? 0 : 1) << row.type;
        if (row.icon < 0) continue;
        EXPECT_EQ(graph.markers().at(0).icon, row.icon) << row.type;
        EXPECT_EQ(graph.markers().at(0).isSprint(), row.type == 3) << row.type;
    }
}

TEST(ProfileGraph, PutsAMarkerOnItsPointOfTheRoad) {
    QList<RaceItem> stage = road(200);  // 100 km
    stage[20].Type = 3;
    ProfileGraph graph;
    graph.DrawProfile(stage, 0, 330);
    EXPECT_DOUBLE_EQ(graph.markers().at(0).place, 10.25 / 100);
    EXPECT_DOUBLE_EQ(graph.points().at(20).x(), graph.markers().at(0).place);
}

TEST(ProfileGraph, KeepsNeighbouringMarkersInLanesOfTheirOwn) {
    QList<RaceItem> stage = road(200);
    for (const int point : {20, 24, 28, 60}) stage[point].Type = 7;
    ProfileGraph graph;
    graph.DrawProfile(stage, 0, 330);
    QList<int> lanes;
    for (const ProfileMarker& marker : graph.markers().list()) lanes.append(marker.lane);
    EXPECT_EQ(lanes, QList<int>({0, 1, 2, 0}));
}

TEST(ProfileGraph, TellsHowMuchOfTheRoadClimbsAndDescends) {
    QList<RaceItem> stage = road(6);
    const std::array heights = {300, 315, 329, 329, 319, 309};  // 3 %, nearly, level, twice 2 % down
    for (size_t i = 0; i < heights.size(); ++i) stage[i].Height = heights[i];
    ProfileGraph graph;
    EXPECT_EQ(graph.grounds(), QList<double>({0, 0, 0}));
    graph.DrawProfile(stage);
    EXPECT_EQ(graph.grounds(), QList<double>({0.2, 0.4, 0.4}));
}

TEST(ProfileGraph, ForgetsTheLastStage) {
    QList<RaceItem> stage = road(10);
    stage[5].Type = 4;
    ProfileGraph graph;
    graph.DrawProfile(stage, 0, 330);
    graph.DrawProfile({}, 0, 0);
    EXPECT_TRUE(graph.points().isEmpty());
    EXPECT_EQ(graph.markers().size(), 0);
    EXPECT_EQ(graph.placeOf(3), 0);
    EXPECT_EQ(graph.altitudeAt(3), 0);
}

TEST(ProfileGraph, TellsTheAltitudeBetweenTwoPoints) {
    QList<RaceItem> stage = road(3);
    stage[1].Height = 400;
    ProfileGraph graph;
    graph.DrawProfile(stage, 0, 440);
    EXPECT_EQ(graph.altitudeAt(0.25), 350);
    EXPECT_EQ(graph.altitudeAt(0.5), 400);
    EXPECT_EQ(graph.altitudeAt(-1), 300);
    EXPECT_EQ(graph.altitudeAt(99), 300);
}

TEST(DataGraph, LeavesTirednessUpToFiftyOnTheGround) {
    DataGraph graph;
    graph.DrawTiredness({0, 50, 51, 75, 150});
    QList<double> heights;
    for (const QPointF& point : graph.points()) heights.append(point.y());
    EXPECT_EQ(heights, QList<double>({0, 0, 0.01, 0.25, 1}));
    EXPECT_DOUBLE_EQ(graph.points().first().x(), 0.1);
}

}  // namespace
