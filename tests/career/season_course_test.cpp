/*
 * Follows a team's place in the ranking through the season and checks that it ends where
 * reviewSeason puts the team. Results go in through StoreFinishedStage, and courseOfSeason works
 * out the course from what the database then holds. The course is read again after one more race,
 * which has to show in it.
 */
#include "season_course.h"
#include "finished_stages.h"
#include "race_registration.h"
#include "season_news.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// Riders 31 and 32 ride for team 3, and so on.
class SeasonCourseTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<FinishedStages> stages{world};

    SeasonCourseTest() {
        for (const int team : {3, 4, 5}) {
            world.addTeam({.code = team, .isPlayer = team == 3});
            for (int i = 1; i <= 2; ++i) world.addRider({.code = 10 * team + i, .team = team});
        }
    }

    void ride(int race, int stage, const QList<int>& riders) {
        FinishedStage finished{.raceCode = race, .stage = stage};
        // The list is the order of arrival, with times of 100, 101, 102 and so on. A rider's code
        // without its last digit is his team: 41 rides for 4.
        for (const int rider : riders)
            finished.finishers.append({rider, rider / 10, 100 + static_cast<int>(finished.finishers.size())});
        ASSERT_EQ(stages.StoreFinishedStage(world.db, 1, finished), StageStorage::stored);
    }
};

/// Each result moves the team as the ranking itself does.
TEST_F(SeasonCourseTest, EndsWhereTheRankingStands) {
    world.addRace({.code = 7, .startDate = 5});
    world.addRace({.code = 8, .stages = 2, .startDate = 10});
    world.addRace({.code = 9, .startDate = 20});
    ride(7, 1, {41, 31, 51, 42});
    ride(8, 1, {51, 41, 31, 32});
    ride(8, 2, {31, 32, 51, 41});
    Connection connection(world.db);
    // Worked out anew at each call, so race 9 counts as soon as it is stored.
    const auto course = [&] { return courseOfSeason(connection, 1, 3); };
    EXPECT_EQ(course().places.value(4), 2);  // after day 5, behind team 4
    EXPECT_EQ(course().places.last(), reviewSeason(connection, 3).place);
    ride(9, 1, {31, 51});
    // There is a place for each day, up to day 72, though the last race is on day 20.
    EXPECT_EQ(course().places.size(), 72);
    EXPECT_EQ(course().places.last(), reviewSeason(connection, 3).place);
    EXPECT_EQ(course().wins.last(), 20);
    EXPECT_EQ(course().finest.riderCode, 31);
    EXPECT_EQ(course().finest.place, 1);
    EXPECT_TRUE(course().finest.isRace);
}

}  // namespace
