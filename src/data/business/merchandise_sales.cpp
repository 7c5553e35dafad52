/*
 * Works out how many pieces of the club's eight products people buy, and keeps their prices, stock
 * and production in the table `Merchandising`. Demand is a random base for the product times a
 * factor for its price, rounded to whole pieces. `startProduction` sets a finishing day, and
 * `sellMerchandise`, run once a day, first sells from stock, then adds the runs that are finished
 * and books the takings. The free functions use an open connection, and the methods of
 * `MerchandiseSales` wrap them or run short statements of their own.
 */
#include "merchandise_sales.h"

#include "finance_ledger.h"
#include "milestone_counters.h"
#include "numbers.h"
#include "random.h"

namespace {

constexpr int products = 8;

/// How many pieces people want of each product at a fair price: any number from the first to the second.
constexpr int baseDemand[products][2] = {{16, 30}, {8, 15},  {16, 29}, {25, 47},
                                         {16, 30}, {16, 30}, {8, 15},  {8, 15}};

/// By what the demand changes at a price, from the dearest band down. A band begins at the price in the
/// product's column and ends where the one above begins.
struct PriceBand {
    double factor;
    // One place less than there are products, because product 3 has its own table. Later products
    // move down by one: product 5 is in column 4.
    int from[products - 1];
};
// Must stay sorted from dear to cheap, since `priceFactor` takes the first band that the price
// reaches. Product 0 at 73 misses 74 and reaches 70, which gives 1.00.
constexpr PriceBand priceBands[] = {
    // clang-format off
    // 0     1    2   4    5    6    7
    {0.40, {105, 200, 38, 30, 120, 135, 215}},
    {0.46, {102, 192, 36, 29, 116, 131, 208}},
    {0.52, { 98, 184, 35, 28, 112, 126, 200}},
    {0.58, { 95, 176, 34, 27, 108, 122, 193}},
    {0.64, { 91, 168, 33, 26, 104, 117, 185}},
    {0.70, { 88, 160, 31, 25, 100, 113, 178}},
    {0.76, { 84, 152, 30, 24,  96, 108, 170}},
    {0.82, { 81, 144, 29, 23,  92, 104, 163}},
    {0.88, { 77, 136, 28, 22,  88,  99, 155}},
    {0.94, { 74, 128, 26, 21,  84,  95, 148}},
    {1.00, { 70, 120, 25, 20,  80,  90, 140}},
    {1.06, { 66, 112, 24, 19,  76,  85, 132}},
    {1.12, { 63, 104, 22, 18,  72,  81, 125}},
    {1.18, { 59,  96, 21, 17,  68,  76, 117}},
    {1.24, { 56,  88, 20, 16,  64,  72, 110}},
    {1.30, { 52,  80, 19, 15,  60,  67, 102}},
    {1.36, { 49,  72, 17, 14,  56,  63,  95}},
    {1.42, { 45,  64, 16, 13,  52,  58,  87}},
    {1.48, { 42,  56, 15, 12,  50,  54,  80}},
    {1.54, { 39,  48, 14, 11,  44,  50,  73}},
    // clang-format on
};
// For prices under the last band, such as 38 for product 0.
constexpr double factorBelow = 1.60;

/// Product 3 is so cheap that each price has a factor of its own, from 23 (or more) down to 8 (or less).
constexpr int cheapProduct = 3;
constexpr double cheapFactors[] = {0.40, 0.46, 0.52, 0.61, 0.70, 0.76, 0.85, 0.94,
                                   1.00, 1.06, 1.15, 1.24, 1.30, 1.39, 1.48, 1.57};

double priceFactor(int product, int price) {
    // The clamp keeps the index between 0 and 15, the bounds of the table. A price of 15 gives
    // index 8, a factor of 1.00; 30 counts as 23 and gives 0.40.
    if (product == cheapProduct) return cheapFactors[23 - std::clamp(price, 8, 23)];
    const int column = product < cheapProduct ? product : product - 1;
    for (const PriceBand& band : priceBands) {
        if (price >= band.from[column]) return band.factor;
    }
    return factorBelow;
}

int demandFor(int product, int price, int base) {
    // Single precision makes a half of what is just below one: 45 × 0.70 counts as 31.5.
    const auto demand = static_cast<float>(base * priceFactor(product, price));
    // A half goes to the even neighbour: 31.5 becomes 32, but a base of 15 at 0.70 is 10.5 and
    // becomes 10.
    return static_cast<int>(Numbers::roundHalfEven(demand));
}

/// Zeros if there is no such product.
std::array<int, 2> priceAndStock(Connection& connection, int product) {
    std::array<int, 2> both{};
    Statement row =
        connection.query("SELECT Precio, Stock FROM Merchandising WHERE CodigoProducto = ?", product);
    if (row.next()) row.into(both[0], both[1]);
    return both;
}

}  // namespace

// Draws anew at each call, so two calls with the same price can differ. Unknown products sell
// nothing.
int SumarVenta(int product, int price) {
    if (product < 0 || product >= products) return 0;
    const auto [least, most] = baseDemand[product];
    return demandFor(product, price, Random::source().between(least, most));
}

// Gives the limits between which `SumarVenta` falls, by putting both ends of the base through the
// same rounding. Product 1 at 120 gives 8 and 15. The product must be from 0 to 7, as it is used
// as an index unchecked.
std::array<int, 2> demandAt(int product, int price) {
    const auto [least, most] = baseDemand[product];
    return {demandFor(product, price, least), demandFor(product, price, most)};
}

double costShare(int pieces) {
    constexpr int largestRun = 1000;
    const double part = static_cast<float>(1.0 * std::min(pieces, largestRun) / largestRun);
    // One piece costs practically the full price, 500 about 0.834 of it and 1000 about 0.667.
    // Beyond 1000 the share falls no further.
    return (part - 0.001) * -20 / 60 + 1;
}

int runCost(int pieces, int unitCost) {
    // 1000 pieces at 10 each come to 10000 × 0.667, so 6670.
    return static_cast<int>(Numbers::roundHalfEven(pieces * unitCost * costShare(pieces)));
}

QList<ProductItem> merchandiseOnSale(Connection& connection) {
    QList<ProductItem> all;
    Statement rows = connection.query(
        "SELECT CodigoProducto, Precio, TiempoProduccion, Stock, Produciendo, Ventas1, Ventas2"
        " FROM Merchandising ORDER BY CodigoProducto");
    while (rows.next()) {
        ProductItem product;
        rows.into(product.CodigoProducto, product.Precio, product.TiempoProduccion, product.Stock,
                  product.Produciendo, product.Ventas1, product.Ventas2);
        all.append(product);
    }
    return all;
}

QString startProduction(Connection& connection, int product, int quantity, int today) {
    // The update itself returns the production time, so one statement both starts the run and
    // tells whether the product exists: without a row there is no value.
    const SqlValue days = connection.value(
        "UPDATE Merchandising SET FechaFinalizacion = ? + TiempoProduccion, Produciendo = 1,"
        " Produccion = ? WHERE CodigoProducto = ? RETURNING TiempoProduccion",
        today, quantity, product);
    if (days.is<SqlValue::Nothing>()) throw Failure(QString("There is no product %1").arg(product));
    return days.toText();
}

void sellMerchandise(Connection& connection, int today) {
    // SQL reads the old values on the right-hand side throughout, so each day moves on by one
    // place and the oldest is dropped, whatever the order of the assignments.
    connection.run(
        "UPDATE Merchandising SET Ventas5 = Ventas4, Ventas4 = Ventas3, Ventas3 = Ventas2,"
        " Ventas2 = Ventas1, Ventas1 = 0");
    Statement sell = connection.prepare(
        "UPDATE Merchandising SET Stock = Stock - ?1, Ventas1 = ?1 WHERE CodigoProducto = ?2");
    int pieces = 0;
    int takings = 0;
    for (int product = 0; product < products; ++product) {
        const auto [price, stock] = priceAndStock(connection, product);
        // Sales can't exceed the stock. A product missing from the table has a stock of 0, so
        // nothing is sold and the update finds no row.
        const int sold = std::min(stock, SumarVenta(product, price));
        sell.run(sold, product);
        pieces += sold;
        takings += sold * price;
    }
    // What is finished today is sold from tomorrow on.
    connection.run(
        "UPDATE Merchandising SET Stock = Stock + Produccion, Produciendo = 0, Produccion = 0,"
        " FechaFinalizacion = 0 WHERE FechaFinalizacion <= ?",
        today);
    bookMoney(connection, Account::merchandiseSales, takings);
    if (pieces > 0) countMilestone(connection, Milestone::articlesSold, pieces);
}

int latestTakings(Connection& connection) {
    // `coalesce` is for an empty table, where the sum would be NULL.
    return connection.value("SELECT coalesce(sum(Ventas1 * Precio), 0) FROM Merchandising").toInt();
}

QList<ProductItem> MerchandiseSales::GetMerchProductDataList(const QString& db) {
    Connection connection(db);
    return merchandiseOnSale(connection);
}

ProductItem MerchandiseSales::GetMerchProductData(const QString& db, int product) {
    ProductItem found;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query("SELECT * FROM Merchandising WHERE CodigoProducto = ?", product);
        if (!row.next()) return;
        // Taken by position from all columns, so the order here must match the table's.
        row.into(found.CodigoProducto, found.Precio, found.CosteUnidad, found.TiempoProduccion, found.Stock,
                 found.Produciendo, found.Produccion, found.FechaFinalizacion, found.Ventas1, found.Ventas2,
                 found.Ventas3, found.Ventas4, found.Ventas5);
    });
    return found;
}

QString MerchandiseSales::StartMerchProduction(const QString& db, int product, int quantity, int cost,
                                               int today) {
    QString days;
    attempt([&] {
        // Payment and start share a transaction: if the product doesn't exist, `startProduction`
        // throws, the booking is undone too and `days` stays empty.
        days = inTransaction(db, [&](Connection& connection) {
            bookMoney(connection, Account::merchandiseProduction, -cost);
            return startProduction(connection, product, quantity, today);
        });
    });
    return days;
}

// Gives the quantity, the production time and the days left. An idle product has a finishing day
// of 0, so on day 40 its days left read -40; look at the quantity first.
std::array<int, 3> MerchandiseSales::ObtenerProgreso(const QString& db, int product, int today) {
    std::array<int, 3> progress{};
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query(
            "SELECT Produccion, TiempoProduccion, FechaFinalizacion - ? FROM Merchandising"
            " WHERE CodigoProducto = ?",
            today, product);
        if (row.next()) row.into(progress[0], progress[1], progress[2]);
    });
    return progress;
}

std::array<std::array<int, 8>, 4> MerchandiseSales::ObtenerProgresos(const QString& db, int today) {
    std::array<std::array<int, products>, 4> progress{};
    attempt([&] {
        Connection connection(db);
        // The limit keeps `place` within the arrays. The place is the rank by product code, which
        // equals the code as long as the table holds 0 to 7 without gaps.
        Statement rows = connection.query(
            "SELECT Produccion, TiempoProduccion, FechaFinalizacion - ?, Produciendo FROM Merchandising"
            " ORDER BY CodigoProducto LIMIT ?",
            today, products);
        for (int place = 0; rows.next(); ++place) {
            rows.into(progress[0][place], progress[1][place], progress[2][place], progress[3][place]);
        }
    });
    return progress;
}

bool MerchandiseSales::ModificarPrecio(const QString& db, int product, int price) {
    return attempt([&] {
        Connection(db).run("UPDATE Merchandising SET Precio = ? WHERE CodigoProducto = ?", price, product);
    });
}

void MerchandiseSales::ActualizarMerchandising(const QString& db) {
    inTransaction(db, [&](Connection& connection) { sellMerchandise(connection, nextDay); });
}

void MerchandiseSales::ActualizarMerchandising1(const QString& db) { ActualizarMerchandising(db); }
