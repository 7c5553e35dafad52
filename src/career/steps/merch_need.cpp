/*
 * Finds which merchandise to produce next, and how much of it. `allNeeds` goes through a fixed
 * order of products twice, first for what is sold out and then for what is scarce, and cuts the
 * quantity down to what can still be sold by the last sale. From its list `merchNeed` takes the
 * first entry that the money covers, `scarcestProduct` the one that runs out soonest, whatever it
 * costs.
 */
#include "merch_need.h"

#include "career_change.h"
#include "failure.h"
#include "merchandise_sales.h"
#include "save_slots.h"

#include <algorithm>
#include <vector>

namespace {

/// The products in the order in which they are looked after. Stock and quantities are counted in times of
/// what was sold yesterday.
struct Reorder {
    // Used as the index into the list of products, so that list must hold at least eight in a
    // fixed order.
    int product;
    int lowStock;  ///< less than this is too little
    int quantity;
    int unitCost;
};
constexpr Reorder reorders[] = {
    // clang-format off
    {1, 15, 15, 60},
    {6, 15, 15, 45},
    {7, 15, 15, 70},
    {0, 10, 10, 35},
    {5, 10, 10, 45},
    {2,  5, 10,  5},
    {3,  5,  5,  5},
    {4,  5, 15,  5},
    // clang-format on
};
constexpr int firstQuantity = 100;  // of a product that is sold out without having been sold yesterday

/// What is missing, first what is sold out.
std::vector<MerchNeed> allNeeds(const QList<ProductItem>& products, int today, int lastSale) {
    if (products.size() < static_cast<int>(std::size(reorders))) throw Failure("Products are missing");
    std::vector<MerchNeed> needs;
    for (const bool isSoldOut : {true, false}) {
        for (const Reorder& rule : reorders) {
            const ProductItem& product = products[rule.product];
            // With 5 sold yesterday and a `lowStock` of 15, a stock under 75 is too little.
            // Without a sale yesterday that limit is 0, so a product still in stock isn't needed.
            const bool isNeeded = isSoldOut
                                      ? product.Stock == 0
                                      : product.Stock > 0 && product.Stock < rule.lowStock * product.Ventas1;
            if (product.Produciendo || !isNeeded) continue;
            const int usual = product.Ventas1 ? rule.quantity * product.Ventas1 : firstQuantity;
            const int quantity = std::min(usual, sellableRun(product, today, lastSale));
            if (quantity == 0) continue;
            needs.push_back({rule.product, product.Stock, quantity, runCost(quantity, rule.unitCost)});
        }
    }
    return needs;
}

}  // namespace

int lastSaleDay(Connection& connection) {
    return CareerChange::lastDay - (frontEnd(connection) == FrontEnd::hub ? 1 : 0);
}

int eveningsOfSale(const ProductItem& product, int today, int lastSale) {
    // The evening on which the run is ready counts too: with the last sale on day 50, today 40 and
    // 3 days of production, 8 are left.
    return std::max(0, lastSale - today - product.TiempoProduccion + 1);
}

int sellableRun(const ProductItem& product, int today, int lastSale) {
    const auto [least, most] = demandAt(product.CodigoProducto, product.Precio);
    // Rounded up: a demand of 4 to 7 gives 6 a day. Of 20 in stock 2 are left after 3 days of
    // production, so for 8 evenings 48 - 2 = 46 can be sold.
    const int daily = (least + most + 1) / 2;
    const int stockThen = std::max(0, product.Stock - daily * product.TiempoProduccion);
    return std::max(0, daily * eveningsOfSale(product, today, lastSale) - stockThen);
}

std::optional<MerchNeed> merchNeed(const QList<ProductItem>& products, int today, int lastSale, int money) {
    const auto needs = allNeeds(products, today, lastSale);
    // A need that is too dear is passed over for a later one in the order. If the money covers
    // none, nothing is returned.
    const auto affordable =
        std::ranges::find_if(needs, [&](const MerchNeed& need) { return need.cost <= money; });
    return affordable == needs.end() ? std::optional<MerchNeed>() : *affordable;
}

std::optional<MerchNeed> scarcestProduct(const QList<ProductItem>& products, int today, int lastSale) {
    const auto needs = allNeeds(products, today, lastSale);
    const auto daysLeft = [&](const MerchNeed& need) {
        // Never divides by 0: `allNeeds` lists a product in stock only if it was sold yesterday.
        return need.stock ? 1.0 * need.stock / products[need.product].Ventas1 : 0;
    };
    const auto scarcest = std::ranges::min_element(needs, {}, daysLeft);
    if (scarcest == needs.end()) return {};
    MerchNeed found = *scarcest;
    const auto isLike = [&](const MerchNeed& need) { return (need.stock == 0) == (found.stock == 0); };
    // The others of the same sort, sold out or merely scarce; the one found is taken off.
    found.others = static_cast<int>(std::ranges::count_if(needs, isLike)) - 1;
    return found;
}
