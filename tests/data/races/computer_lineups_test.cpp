/*
 * Builds a small set of riders and races in a temporary world and compares the line-up that
 * ComputerLineups picks with a fixed list of rider codes. The riders of a test are numbered from 1
 * in the order they are added, so each expected list refers back to that order.
 */
#include "computer_lineups.h"

#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class LineupsTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<ComputerLineups> lineups{world};

    /// Riders 1, 2 … of team 3, each a speciality and a rating.
    void addRiders(const std::vector<std::pair<int, double>>& riders) {
        for (const auto& [speciality, average] : riders) {
            world.addRider({.team = 3, .speciality = speciality, .average = average});
        }
    }
    QList<int> codes(int race, const QList<int>& eliminated = {}) {
        QList<int> riders;
        for (const auto& rider : lineups.GetRidersToRaceElimination(world.db, 3, race, eliminated)) {
            riders.append(rider[0]);
        }
        return riders;
    }
};

TEST_F(LineupsTest, SpecialistsComeBeforeBetterRiders) {
    addRiders({{5, 90}, {5, 88}, {5, 86}, {2, 70}, {3, 69}, {4, 68}, {4, 67}, {4, 66}, {7, 65}, {8, 60}});
    world.addRace({.code = 14, .stages = 5, .style = 2});
    // Rider 3, a third rider of speciality 5 rated 86, gives way to rider 10, rated 60. Once rider
    // 4 has Status 3 below, rider 3 takes the free place.
    EXPECT_EQ(codes(14), QList<int>({1, 2, 4, 5, 6, 7, 9, 10}));
    // With three of the ten riders eliminated only seven remain, and the line-up is simply shorter
    // than eight.
    EXPECT_EQ(codes(14, {1, 6, 9}), QList<int>({2, 3, 4, 5, 7, 8, 10}));
    world.run("UPDATE Rider SET Status = 3 WHERE RiderCode = 4");
    EXPECT_EQ(codes(14), QList<int>({1, 2, 3, 5, 6, 7, 9, 10}));
}

TEST_F(LineupsTest, TheKindOfRaceDecides) {
    // Two riders of each speciality: 1 and 10, 2 and 11 … 9 and 18, each worse than the one before.
    for (int i = 0; i < 18; ++i) addRiders({{i % 9 + 1, 90 - i}});
    struct Case {
        int code, category, stages, style;
        QList<int> riders;
    };
    for (const auto& [code, category, stages, style, riders] : std::initializer_list<Case>{
             {45, 1, 12, 4, {1, 2, 3, 4, 5, 6, 7, 9}},  // a grand tour, with one free place
             {45, 2, 12, 4, {1, 2, 3, 6, 7, 8, 9, 15}},
             {14, 1, 5, 1, {1, 2, 3, 4, 5, 7, 8, 9}},
             {14, 1, 5, 3, {1, 3, 5, 6, 7, 8, 9, 18}},
             {14, 1, 1, 1, {1, 4, 5, 6, 7, 8, 9, 16}},
             {14, 1, 1, 2, {1, 2, 3, 4, 5, 7, 8, 13}},
             {14, 1, 1, 3, {1, 5, 6, 7, 8, 9, 16, 18}},
             {14, 1, 1, 0, {}},
             {14, 1, 1, 5, {}},
         }) {
        SCOPED_TRACE(testing::Message() << code << ", " << stages << " stages, style " << style);
        // The codes 14 and 45 return in several cases, so the race of the previous case has to go
        // first.
        world.run("DELETE FROM Races");
        world.addRace({.code = code, .category = category, .stages = stages, .style = style});
        EXPECT_EQ(codes(code), riders);
    }
    EXPECT_TRUE(codes(99).isEmpty());
}

TEST_F(LineupsTest, RatingsAreRoundedAfterTheOrder) {
    addRiders({{9, 74.6}, {9, 75.4}, {9, 72.5}, {9, 73.5}});
    world.addRace({.code = 14});
    const QList<std::array<int, 3>> riders = lineups.GetRidersToRace(world.db, 3, 14);
    // The unrounded ratings decide the order: 75.4 comes before 74.6 though both are shown as 75.
    // Halves go to the even number, so 73.5 gives 74 and 72.5 gives 72.
    EXPECT_EQ(riders, (QList<std::array<int, 3>>{{2, 9, 75}, {1, 9, 75}, {4, 9, 74}, {3, 9, 72}}));
}

}  // namespace
