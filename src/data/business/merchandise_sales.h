#pragma once

#include "business_records.h"
#include "database.h"

/// How many pieces of a product (0 to 7) people want today at this price.
int SumarVenta(int product, int price);
/// The fewest and the most that they want in a day.
std::array<int, 2> demandAt(int product, int price);

/// What is left of a piece's cost in a run of so many: large ones are cheaper, by up to a third.
double costShare(int pieces);
int runCost(int pieces, int unitCost);

// The work of the operations below, on an open database. Errors throw.

QList<ProductItem> merchandiseOnSale(Connection& connection);
/// Gives the days that it takes. What it costs is paid elsewhere.
QString startProduction(Connection& connection, int product, int quantity, int today);
void sellMerchandise(Connection& connection, int today);
/// What the latest day's sales bring at the present prices.
int latestTakings(Connection& connection);

class MerchandiseSales : public virtual Database {
public:
    QList<ProductItem> GetMerchProductDataList(const QString& db);  ///< throws
    ProductItem GetMerchProductData(const QString& db, int product);
    /// Gives the days that it takes, as a text; an empty one if nothing was started, or charged.
    QString StartMerchProduction(const QString& db, int product, int quantity, int cost, int today);
    std::array<int, 3> ObtenerProgreso(const QString& db, int product, int today);
    /// Quantity, production time, days left and whether it runs, each for all products.
    std::array<std::array<int, 8>, 4> ObtenerProgresos(const QString& db, int today);
    bool ModificarPrecio(const QString& db, int product, int price);
    /// Sells, once a day; the takings are stored with the sales. Throws.
    void ActualizarMerchandising(const QString& db);
    void ActualizarMerchandising1(const QString& db);  ///< the same, by another name
};
