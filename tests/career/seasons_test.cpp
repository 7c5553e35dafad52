/*
 * Plays whole seasons of a begun career without its player and checks that the world neither runs
 * dry nor overflows. playSeason moves the career's database on by a season, summaryOf measures it,
 * and direct queries look for rows that no longer fit together. Both tests end by asking that no
 * error was logged on the way.
 */
#include "begun_career.h"
#include "log.h"
#include "played_seasons.h"
#include "quick_folder.h"
#include "random.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// A career that goes on without its player.
class Seasons : public testing::Test {
protected:
    // The order of these members matters. The seeded chance is in place before the career is made,
    // which keeps its draws repeatable, and the folder outlives the engine and the career that use
    // it.
    SeededRandom chance{1};
    const RandomScope scope{chance};
    const QTemporaryDir folder{quickFolder()};
    Engine engine{folder.path(), PACKAGE_FOLDER};
    Career career{engine};
    SQLiteControl& sqLite = *career->sqLite;
    const LogCapture log;
};

/// Twenty seasons without races.
TEST_F(Seasons, TheWorldStaysAlive) {
    for (int season = 2; season <= 21; ++season) {
        playSeason(sqLite, 1);
        SCOPED_TRACE("season " + std::to_string(season));
        const WorldSummary world = summaryOf(sqLite);
        // Most of these are limits on a slow drift, which a single season would hardly show.
        EXPECT_GE(world.smallestSquad, 15);
        EXPECT_LE(world.largestSquad, 30);
        EXPECT_GE(world.freeRiders, 60);
        EXPECT_LE(world.freeRiders, 400);
        EXPECT_GT(world.averageAge, 26);
        EXPECT_LT(world.averageAge, 34);
        EXPECT_GE(world.bestRating, 85);
        EXPECT_GE(world.bestTeam, world.weakestTeam + 5);
        EXPECT_LT(world.under45, 20);

        Connection connection(sqLite.paths[0]);
        const auto count = [&](const char* riders) {
            return connection.value(QString("SELECT count(*) FROM ") + riders).toInt();
        };
        EXPECT_EQ(
            count("Rider WHERE TeamCode NOT IN (SELECT TeamCode FROM Team) AND TeamCode NOT IN (1000, 5000)"),
            0);
        // A rider who is added or removed without his contract and stats makes these counts
        // differ.
        EXPECT_EQ(count("Rider"), count("RiderContract"));
        EXPECT_EQ(count("Rider"), count("RiderStats"));
        EXPECT_EQ(count("RiderFutureContract"), 0);
        EXPECT_EQ(count("Team WHERE Category = 1"), 18);
    }
    EXPECT_EQ(log.errors(), QStringList());
}

/// Worlds that players make may have two teams more.
TEST_F(Seasons, ATeamWithAnotherCodeLivesOn) {
    // Team and riders change their code together, or the riders would belong to a team that
    // doesn't exist.
    Connection(sqLite.paths[0])
        .run(
            "UPDATE Team SET TeamCode = 42 WHERE TeamCode = 7;"
            "UPDATE Rider SET TeamCode = 42 WHERE TeamCode = 7");
    for (int season = 2; season <= 3; ++season) {
        playSeason(sqLite, 1);
        // Code that counted through fixed team numbers would leave team 42 without new riders and
        // sign some for 7. This check and the next one would each notice.
        EXPECT_GE(summaryOf(sqLite).smallestSquad, 15) << "season " << season;
        EXPECT_EQ(Connection(sqLite.paths[0]).value("SELECT count(*) FROM Rider WHERE TeamCode = 7").toInt(),
                  0)
            << "nobody signs for a team that isn't there";
    }
    EXPECT_EQ(log.errors(), QStringList());
}

}  // namespace
