/*
 * Checks the lists from which riders are bought, and the shortlist. The market's calls either
 * choose riders by their own rules or run a query handed to them and read its columns by position.
 * The tests therefore fill the tables with riders just inside and just outside a rule, or pass a
 * query of plain values. The log is caught for the whole of each test.
 */
#include "transfer_market.h"

#include "log.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class MarketTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<TransferMarket> market{world};
    LogCapture log;
};

}  // namespace

TEST_F(MarketTest, ThePortfolioHoldsRidersMarkedTwo) {
    const int team = world.addTeam({.code = 4});
    world.addRider({.team = team, .average = 71.8, .salary = 500});
    // Team 1000 stands for no team, so the rider is shown with "---" for its abbreviation.
    world.addRider({.team = 1000});
    // New riders do not carry the mark 2, so the list is empty until the next line sets it.
    EXPECT_TRUE(market.GetPortfolio(world.db).isEmpty());
    world.run("UPDATE Rider SET Scouted = 2, Country = 33");
    const QList<RiderPortfolioItem> riders = market.GetPortfolio(world.db);
    ASSERT_EQ(riders.size(), 2);
    // An average of 71.8 is cut to 71, not rounded.
    EXPECT_EQ(riders[0].Average, 71);
    EXPECT_EQ(riders[0].Country, 33);
    EXPECT_EQ(riders[0].Salary, 500);
    EXPECT_EQ(riders[0].Abb, "TEA");
    EXPECT_EQ(riders[1].Abb, "---");
}

TEST_F(MarketTest, TheBestFreeRidersComeFirst) {
    // These get the codes 1 to 17 and the averages 50 to 66.
    for (int i = 0; i < 17; ++i) world.addRider({.team = 1000, .average = 50.0 + i});
    world.addRider({.team = 3, .average = 99});
    // The best free rider, with 66, is taken out by his status, and the 99 above has a team. Of
    // the 16 left, from 65 down to 50, the last one falls off the list.
    world.run("UPDATE RiderContract SET Status = 2 WHERE RiderCode = 17");
    const QList<RiderItem> riders = market.Get15Free(world.db);
    ASSERT_EQ(riders.size(), 15);
    EXPECT_EQ(riders.first().Average, 65);
    EXPECT_EQ(riders.last().Average, 51);
    EXPECT_EQ(riders.last().AvatarIndex, 14);
}

TEST_F(MarketTest, OtherTeamsGiveTwoRidersOfTheRightLevelAtRandom) {
    // Each rider fails one rule at most. 68 and 72 themselves are out, and so are a single season,
    // the teams 1, 2 and 41, and rider 10 by the status set below. Team 40 is still in, which
    // leaves 1, 8 and 9.
    for (const auto& [code, team, average, seasons] : {std::array{1, 5, 70, 2},
                                                       {2, 5, 68, 2},
                                                       {3, 5, 72, 2},
                                                       {4, 5, 70, 1},
                                                       {5, 1, 70, 2},
                                                       {6, 2, 70, 2},
                                                       {7, 41, 70, 2},
                                                       {8, 40, 71, 3},
                                                       {9, 6, 69, 2},
                                                       {10, 6, 70, 2}}) {
        // The factor makes a double of the int, since braces do not allow that conversion for a
        // variable.
        world.addRider({.code = code, .team = team, .average = 1.0 * average, .seasons = seasons});
    }
    world.run("UPDATE RiderContract SET Status = 2 WHERE RiderCode = 10");

    SeededRandom random(7);
    const RandomScope scope(random);
    QSet<int> found;
    // Two of three riders are drawn each time, so fifty rounds bring up all three, and the fixed
    // seed keeps the result the same on each run.
    for (int i = 0; i < 50; ++i) {
        const QList<RiderItem> riders = market.GetOthersTransfer(world.db, 1, 2, 68, 72);
        ASSERT_EQ(riders.size(), 2);
        found << riders[0].RiderCode << riders[1].RiderCode;
    }
    EXPECT_EQ(found, (QSet<int>{1, 8, 9}));
}

TEST_F(MarketTest, SearchesReadTheirColumnsInOrder) {
    // Ten plain values without a table, so just their order decides which field they fill.
    const auto riders = market.ObtenerCiclistasBusqueda(
        world.db, "SELECT 7, 'A. Ruiz', 4, 23, 71.8, 900, 'ABC', 33, 'Ana', 'Ruiz'");
    ASSERT_EQ(riders.size(), 1);
    EXPECT_EQ(riders[0].Media, 71.8F);
    EXPECT_EQ(riders[0].Sueldo, 900);
    EXPECT_EQ(riders[0].Equipo, "ABC");
    EXPECT_EQ(riders[0].Pais, 33);
    EXPECT_EQ(riders[0].surname, "Ruiz");

    // There is no team here, so the country moves up to the seventh place and the team stays
    // empty.
    const auto free = market.ObtenerCiclistasSinContrato(
        world.db, "SELECT 7, 'A. Ruiz', 4, 23, 71.8, 900, 33, 'Ana', 'Ruiz'");
    ASSERT_EQ(free.size(), 1);
    EXPECT_EQ(free[0].Pais, 33);
    EXPECT_EQ(free[0].name1, "Ana");
    EXPECT_TRUE(free[0].Equipo.isEmpty());

    // Here the names come second and third, and the average is cut to 71, where the searches above
    // keep 71.8.
    const auto teamed =
        market.GetTeamedRiders(world.db, "SELECT 7, 'Ana', 'Ruiz', 4, 23, 71.8, 900, 'ABC', 33, 1");
    ASSERT_EQ(teamed.size(), 1);
    EXPECT_EQ(teamed[0].Average, 71);
    EXPECT_EQ(teamed[0].Spec, 4);
    EXPECT_EQ(teamed[0].Abb, "ABC");
    EXPECT_EQ(teamed[0].Scouted, 1);

    const auto freePortfolio =
        market.GetFreeRiders(world.db, "SELECT 7, 'Ana', 'Ruiz', 4, 23, 71.8, 900, 33, 1");
    ASSERT_EQ(freePortfolio.size(), 1);
    EXPECT_EQ(freePortfolio[0].Country, 33);
    EXPECT_EQ(freePortfolio[0].Scouted, 1);

    EXPECT_TRUE(log.errors().isEmpty());
    // A query that fails gives an empty list and one line in the log, but no exception.
    EXPECT_TRUE(market.GetFreeRiders(world.db, "SELECT 1 FROM Nowhere").isEmpty());
    EXPECT_EQ(log.errors(), QStringList{"no such table: Nowhere"});
}

TEST_F(MarketTest, TheShortlistKeepsACopyOfTheRider) {
    world.addTeam({.code = 4});
    world.addRider({.code = 1, .team = 4, .average = 71.8, .name = "Élia", .surname = "O'Hara"});
    world.addRider({.code = 2, .team = 1000, .average = 71.8});
    world.addRider({.code = 3, .team = 9});  // no such team
    // Rider 3 has a team that does not exist and 99 is nobody. Both calls succeed, yet neither
    // shows up in the list.
    for (const int code : {1, 2, 3, 99}) EXPECT_TRUE(market.AnadirACartera(world.db, code));

    const QList<RiderCarteraItem> list = market.ObtenerCiclistasCartera(world.db);
    ASSERT_EQ(list.size(), 2);
    // The initial is a whole letter, though É takes two bytes in UTF-8.
    EXPECT_EQ(list[0].Nombre, "É. O'Hara");
    EXPECT_EQ(list[0].Media, 71.8F);
    EXPECT_EQ(list[0].Equipo, "TEA");
    EXPECT_EQ(list[0].Sueldo, 72000);
    // The rider without a team has his average cut to 71, while the one above keeps 71.8.
    EXPECT_EQ(list[1].Media, 71);
    EXPECT_EQ(list[1].Equipo, "---");

    EXPECT_TRUE(market.EstaEnCartera(world.db, 1));
    EXPECT_TRUE(market.EliminarDeCartera(world.db, 1));
    EXPECT_FALSE(market.EstaEnCartera(world.db, 1));
    EXPECT_TRUE(market.EstaEnCartera(world.db, 2));
}
