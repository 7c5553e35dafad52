/*
 * Checks the club's shop: how demand follows the price, how a day's sales and deliveries are
 * worked out, and how productions are started and paid. SumarVenta draws the demand for one
 * product, and ActualizarMerchandising sells from the stock, books the income and takes in
 * finished productions. Chance is scripted where the exact demand matters. Dropped tables show
 * what is left behind when a step fails.
 */
#include "merchandise_sales.h"

#include "milestone_counters.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// Eight products at their fair prices, which take 5 days to make.
class ShopTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<MerchandiseSales> shop{world};

    ShopTest() {
        InWorld<MilestoneCounters>(world).CreateTableHitos(world.db);
        // The codes run from 0 to 7 in the order of the prices, so product 3 has a fair price of
        // 15.
        int product = 0;
        for (const int price : {70, 120, 25, 15, 20, 80, 90, 140}) {
            world.add("Merchandising",
                      {{"CodigoProducto", product++}, {"Precio", price}, {"TiempoProduccion", 5}});
        }
    }
    int account(int code) const {
        return world.value("SELECT Temporada FROM Finanzas WHERE Indice = " + QString::number(code));
    }
};

/// What the public wants when chance gives this base demand.
int demand(int product, int price, double base) {
    ScriptedRandom random({base});
    const RandomScope scope(random);
    return SumarVenta(product, price);
}

}  // namespace

TEST_F(ShopTest, DemandFallsAsThePriceRises) {
    struct Case {
        int product;
        int price;
        int base;
        int wanted;
    };
    // Small steps around the fair price change little: 127 for a product worth 120 still sells 8
    // of 8. The factor stays at 0.40 even for a price of 500 and at 1.60 even for -9. Halves go to
    // the even number, so 38.5 becomes 38 and 45.5 becomes 46. The scripted 50 for product 1
    // counts as 15.
    for (const auto& [product, price, base, wanted] : {Case{0, 70, 30, 30},
                                                       {1, 127, 8, 8},
                                                       {1, 128, 50, 14},    // 15 × 0.94
                                                       {1, 500, 8, 3},      // × 0.40
                                                       {3, 5, 47, 74},      // × 1.57
                                                       {3, 20, 47, 29},     // × 0.61
                                                       {3, 11, 35, 46},     // 45.5 to the even neighbour
                                                       {2, 24, 25, 26},     // 26.5 too
                                                       {3, 19, 45, 32},     // 31.5 in single precision
                                                       {5, 51, 25, 37},     // × 1.48
                                                       {5, 49, 25, 38},     // 38.5: × 1.54
                                                       {7, -9, 10, 16},     // × 1.60
                                                       {6, 134, 15, 7},     // × 0.46
                                                       {4, 10, 20, 32}}) {  // × 1.60
        EXPECT_EQ(demand(product, price, base), wanted) << product << " at " << price;
    }
    // Both ends take the factor 0.61: 25 gives 15.25 and 47 gives 28.67, rounded to 15 and 29.
    EXPECT_EQ(demandAt(3, 20), (std::array{15, 29})) << "25 to 47 at a fair price";
}

TEST_F(ShopTest, EachProductDrawsOnce) {
    ScriptedRandom random;
    const RandomScope scope(random);
    // Codes outside 0 to 7 sell nothing and use up no draw, so they don't shift the chances that
    // follow.
    EXPECT_EQ(SumarVenta(8, 10) + SumarVenta(-1, 10), 0);
    EXPECT_EQ(random.draws(), 0);
    shop.ActualizarMerchandising(world.db);
    EXPECT_EQ(random.draws(), 8);
}

TEST_F(ShopTest, SellsWhatIsThereAndThenFillsTheShelf) {
    // More is wanted than the 5 in stock, and 100 are due.
    world.run(
        "UPDATE Merchandising SET Stock = 5, Produccion = 100, Produciendo = 1, FechaFinalizacion = 2"
        " WHERE CodigoProducto = 0");
    shop.ActualizarMerchandising(world.db);
    const ProductItem product = shop.GetMerchProductData(world.db, 0);
    // The 5 are sold before the 100 arrive. In the other order the stock would be below 100 now.
    EXPECT_EQ((std::array{product.Stock, product.Ventas1, product.Produciendo, product.Produccion,
                          product.FechaFinalizacion}),
              (std::array{100, 5, 0, 0, 0}));
    // 5 sold at 70 are 350, booked in row 4 for the sales and in row 16 as well.
    EXPECT_EQ(account(4), 350);
    EXPECT_EQ(account(16), 350);
    EXPECT_EQ(world.value("SELECT VecesConseguido FROM Hitos WHERE Nombre = 'txtMerchVendido'"), 5);

    world.run("UPDATE Merchandising SET Stock = 0");
    const auto sales = [&] {
        return world.text(
            "SELECT Ventas1 || Ventas2 || Ventas3 || Ventas4 || Ventas5 FROM Merchandising"
            " WHERE CodigoProducto = 0");
    };
    // Each day moves the sales one column on, and after the fifth they drop out. With an empty
    // shelf each new day adds a 0.
    for (const QString expected : {"05000", "00500", "00050", "00005", "00000"}) {
        shop.ActualizarMerchandising(world.db);
        EXPECT_EQ(sales(), expected);
    }
    EXPECT_EQ(account(4), 350);
}

TEST_F(ShopTest, AProductionTakesItsDays) {
    EXPECT_EQ(shop.StartMerchProduction(world.db, 1, 30, 1800, 10), "5");
    EXPECT_EQ(shop.StartMerchProduction(world.db, 1, 40, 2400, 10), "5");  // takes the place of the other
    // The second order replaces the first but doesn't refund it: 1800 + 2400 = 4200.
    EXPECT_EQ(account(13), -4200);
    EXPECT_EQ(account(16), -4200);
    // Begun on day 10 and 5 days long, it ends on day 15, so 3 days are left on day 12.
    EXPECT_EQ(shop.ObtenerProgreso(world.db, 1, 12), (std::array{40, 5, 3}));
    const auto progress = shop.ObtenerProgresos(world.db, 12);
    EXPECT_EQ(progress[0], (std::array{0, 40, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(progress[1], (std::array{5, 5, 5, 5, 5, 5, 5, 5}));
    // Products that aren't being made have an end day of 0, hence 0 - 12. Only the last row tells
    // whether a production is running.
    EXPECT_EQ(progress[2], (std::array{-12, 3, -12, -12, -12, -12, -12, -12}));
    EXPECT_EQ(progress[3], (std::array{0, 1, 0, 0, 0, 0, 0, 0}));

    // Day 14 is one short of the end, so nothing arrives yet.
    shop.nextDay = 14;
    shop.ActualizarMerchandising(world.db);
    EXPECT_EQ(shop.GetMerchProductData(world.db, 1).Stock, 0);
    shop.nextDay = 15;
    shop.ActualizarMerchandising1(world.db);
    EXPECT_EQ(shop.GetMerchProductData(world.db, 1).Stock, 40);
}

TEST_F(ShopTest, NothingIsPaidForWhatWasNotStarted) {
    EXPECT_EQ(shop.StartMerchProduction(world.db, 8, 30, 1800, 10), "");
    EXPECT_EQ(account(16), 0);
    // Without the account the payment fails, and then the production must not be running either.
    world.run("DROP TABLE Finanzas");
    EXPECT_EQ(shop.StartMerchProduction(world.db, 1, 30, 1800, 10), "");
    EXPECT_EQ(shop.GetMerchProductData(world.db, 1).Produciendo, 0);
}

TEST_F(ShopTest, ADayWithoutABookSellsNothing) {
    world.run("UPDATE Merchandising SET Stock = 100; DROP TABLE Finanzas");
    EXPECT_THROW(shop.ActualizarMerchandising(world.db), Failure);
    // Eight products with 100 each are still 800: stock that couldn't be booked as sold stays on
    // the shelf.
    EXPECT_EQ(world.value("SELECT sum(Stock) FROM Merchandising"), 800);
}

TEST_F(ShopTest, ThePlayerSetsThePrice) {
    EXPECT_TRUE(shop.ModificarPrecio(world.db, 7, 99));
    EXPECT_EQ(shop.GetMerchProductData(world.db, 7).Precio, 99);
    const auto all = shop.GetMerchProductDataList(world.db);
    ASSERT_EQ(all.size(), 8);
    EXPECT_EQ(all[7].CodigoProducto, 7);
    world.run("DROP TABLE Merchandising");
    // A price that can't be stored is answered with false, while a list that can't be read throws.
    // Callers have to deal with both.
    EXPECT_FALSE(shop.ModificarPrecio(world.db, 7, 99));
    EXPECT_THROW(shop.GetMerchProductDataList(world.db), Failure);
}
