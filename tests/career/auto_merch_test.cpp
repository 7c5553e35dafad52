/*
 * Checks which product AutoMerch orders, how many pieces, at what cost, and when it holds back.
 * The fixture tests fill the tables Merchandising and Finanzas, let AutoMerch work on them through
 * run() and read both back. A call orders one product at most in these tests, and its result says
 * whether to call again, which the loops rely on. MerchNeedTest asks scarcestProduct directly,
 * without a database.
 */
#include "auto_merch.h"

#include "merch_need.h"

#include "night_case.h"

namespace {

using AutoMerchTest = NightCase;

/// Stock and yesterday's sales of the products 0 to 7, and what is ordered: product, pieces and cost.
TEST_F(AutoMerchTest, OrdersWhatIsNeededMost) {
    struct Case {
        const char* state;
        std::array<int, 8> stock, sold;
        int product, pieces, cost;
    };
    // Of two products that are sold out, the one that sold more wins: 3 against 2. An order is
    // fifteen times yesterday's sales, 3 * 15 = 45 or 2 * 15 = 30, and 100 pieces where nothing
    // was sold. With 4 days of production and 2 sold a day, 9 pieces last 4.5 days and are too
    // few, while 10 last 5 and suffice.
    for (const Case& each : std::initializer_list<Case>{
             {"all there", {90, 90, 90, 90, 90, 90, 90, 90}, {1, 1, 1, 1, 1, 1, 1, 1}, -1, 0, 0},
             {"two sold out", {0, 90, 90, 90, 90, 90, 0, 90}, {2, 1, 1, 1, 1, 1, 3, 1}, 6, 45, 1995},
             {"never sold", {90, 90, 0, 90, 90, 90, 90, 90}, {1, 1, 0, 1, 1, 1, 1, 1}, 2, 100, 483},
             {"sold out before low", {90, 5, 90, 90, 0, 90, 90, 90}, {1, 1, 1, 1, 2, 1, 1, 1}, 4, 30, 149},
             {"low", {90, 90, 90, 90, 9, 90, 90, 90}, {1, 1, 1, 1, 2, 1, 1, 1}, 4, 30, 149},
             {"just enough", {90, 90, 90, 90, 10, 90, 90, 90}, {1, 1, 1, 1, 2, 1, 1, 1}, -1, 0, 0},
         }) {
        SCOPED_TRACE(each.state);
        // Clears what the case before has ordered and booked. Row 16 gets the money to spend, just
        // enough for the dearest order of 1995, and row 13 starts at 0, so that it shows this
        // order's cost alone.
        world.run("DELETE FROM Merchandising; UPDATE Finanzas SET Temporada = iif(Indice = 16, 2025, 0)");
        for (int product = 0; product < 8; ++product) {
            world.add("Merchandising", {{"CodigoProducto", product},
                                        {"TiempoProduccion", 4},
                                        {"Stock", each.stock[product]},
                                        {"Ventas1", each.sold[product]}});
        }
        run([](Connection& db) { AutoMerch(db, 10); });
        // Turns "nothing is being made" into -1, since 0 is a product.
        EXPECT_EQ(
            world.value("SELECT coalesce(max(CodigoProducto), -1) FROM Merchandising WHERE Produciendo = 1"),
            each.product);
        EXPECT_EQ(world.value("SELECT sum(Produccion) FROM Merchandising"), each.pieces);
        EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 13"), -each.cost);
    }
}

TEST(MerchNeedTest, ScarcestIsWhatLastsForTheFewestDays) {
    QList<ProductItem> products(8);
    for (ProductItem& product : products) product.Stock = 900, product.Ventas1 = 1;
    EXPECT_FALSE(scarcestProduct(products, 10, 72));
    products[1].Stock = 12, products[1].Ventas1 = 3;
    products[5].Stock = 30, products[5].Ventas1 = 15;
    // Days count, not pieces: 30 pieces at 15 a day last 2 days, 12 at 3 a day last 4.
    EXPECT_EQ(scarcestProduct(products, 10, 72)->product, 5);
    products[4].Stock = 0;
    EXPECT_EQ(scarcestProduct(products, 10, 72)->product, 4);
    EXPECT_EQ(scarcestProduct(products, 10, 72)->others, 0) << "the others are only low";
    products[2].Stock = products[3].Stock = 0;
    // Products 2, 3 and 4 are sold out now; one of them is chosen, which leaves two others.
    EXPECT_EQ(scarcestProduct(products, 10, 72)->others, 2);
}

/// The next season begins with other stocks.
TEST_F(AutoMerchTest, NothingIsMadeThatCannotBeSoldAnyMore) {
    for (int product = 0; product < 8; ++product) {
        world.add("Merchandising",
                  {{"CodigoProducto", product}, {"TiempoProduccion", product == 3 ? 5 : 15}});
    }
    world.run("UPDATE Finanzas SET Temporada = 10000 WHERE Indice = 16");
    // Five days of production from day 68 end on day 73, past the last day, 72. From day 67 they
    // end on day 72 itself, and a smaller order than the usual 100 pieces is made. The late day
    // has to be tried first, while nothing is in production.
    run([](Connection& db) { AutoMerch(db, 68); });
    EXPECT_EQ(world.value("SELECT sum(Produccion) FROM Merchandising"), 0);
    run([](Connection& db) { AutoMerch(db, 67); });
    EXPECT_EQ(world.value("SELECT Produccion FROM Merchandising WHERE CodigoProducto = 3"), 57)
        << "for one evening";
}

TEST_F(AutoMerchTest, WhatIsTooDearDoesNotKeepTheRestBack) {
    for (int product = 0; product < 8; ++product) world.add("Merchandising", {{"CodigoProducto", product}});
    world.run("UPDATE Finanzas SET Temporada = 1200 WHERE Indice = 16");
    run([](Connection& db) {
        while (AutoMerch(db, 10)) {
        }
    });
    // Products 0 and 1 can't be paid and are passed over. The two orders cost 1200 - 234 = 966,
    // twice the 483 that product 2 costs in the first test, and the 234 left buys nothing more.
    EXPECT_EQ(world.text("SELECT group_concat(CodigoProducto) FROM Merchandising WHERE Produciendo = 1"),
              "2,3");
    EXPECT_EQ(world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16"), 234);
}

TEST_F(AutoMerchTest, TheNightsCostsStayInHand) {
    for (int product = 0; product < 8; ++product) world.add("Merchandising", {{"CodigoProducto", product}});
    world.run(
        "UPDATE Finanzas SET Temporada = 110000 WHERE Indice = 16;"
        "UPDATE Finanzas SET Dia = iif(Indice = 1, 6000, -100000) WHERE Indice IN (1, 7)");
    run([](Connection& db) {
        while (AutoMerch(db, 10)) {
        }
    });
    // The night takes 100,000 and brings 6,000, so 94,000 must stay. A rest below 100,000 shows
    // that the income is counted as well and that the orders go on until the limit is near.
    const int left = world.value("SELECT Temporada FROM Finanzas WHERE Indice = 16");
    EXPECT_GE(left, 94'000);
    EXPECT_LT(left, 100'000);
}

TEST_F(AutoMerchTest, WhatIsBeingMadeIsNotOrderedAgain) {
    for (int product = 0; product < 8; ++product) {
        world.add("Merchandising", {{"CodigoProducto", product}, {"Produciendo", product != 3}});
    }
    run([](Connection& db) { AutoMerch(db, 9); });
    EXPECT_EQ(world.value("SELECT sum(Produccion) FROM Merchandising"), 0)
        << "nothing leads into debt by itself";
    world.run("UPDATE Finanzas SET Temporada = 10000 WHERE Indice = 16");
    // The order of day 10 puts the last idle product into production, so day 11 adds nothing: 100
    // pieces and not 200.
    for (int day = 10; day < 12; ++day) run([&](Connection& db) { AutoMerch(db, day); });
    EXPECT_EQ(world.value("SELECT sum(Produccion) FROM Merchandising"), 100);
}

}  // namespace
