#include "auto_merch.h"

#include "merchandise_sales.h"

namespace {

/// The products in the order in which they are looked after. Stock and quantities are counted in times of
/// what was sold yesterday.
struct Reorder {
    int product;
    int soldOutQuantity;
    int lowStock;  ///< less than this is too little
    int quantity;
    int unitCost;
};
constexpr Reorder reorders[] = {
    // clang-format off
    {1, 15, 15, 15, 60},
    {6, 15, 15, 15, 45},
    {7, 15, 15, 15, 70},
    {0, 10, 10, 10, 35},
    {5, 10, 10, 10, 45},
    {2, 10,  5, 10,  5},
    {3,  5,  5,  5,  5},
    {4, 15,  5, 15,  5},
    // clang-format on
};
constexpr int firstQuantity = 100;  // of a product that is sold out without having been sold yesterday

}  // namespace

void AutoMerch(Connection& connection, int today) {
    const QList<ProductItem> products = merchandiseOnSale(connection);
    if (products.size() < static_cast<int>(std::size(reorders))) throw Failure("Products are missing");
    const auto order = [&](const Reorder& rule, int quantity) {
        startProduction(connection, rule.product, quantity, quantity * rule.unitCost, today);
    };
    for (const Reorder& rule : reorders) {
        const ProductItem& product = products[rule.product];
        if (product.Produciendo || product.Stock != 0) continue;
        return order(rule, product.Ventas1 ? rule.soldOutQuantity * product.Ventas1 : firstQuantity);
    }
    for (const Reorder& rule : reorders) {
        const ProductItem& product = products[rule.product];
        if (product.Produciendo || product.Stock >= rule.lowStock * product.Ventas1) continue;
        return order(rule, rule.quantity * product.Ventas1);
    }
}
