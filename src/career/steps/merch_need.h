#pragma once

#include "business_records.h"

#include <optional>

class Connection;

/// The product that the fan shop needs most, and what a new production of it takes.
struct MerchNeed {
    int product = 0;
    int stock = 0;  ///< pieces; 0: it is sold out
    int quantity = 0;
    int cost = 0;
    int others = 0;  ///< further products that are sold out as well, or nearly so as well
};
/// The last day of the season whose evening brings sales; the next season begins with other stocks.
int lastSaleDay(Connection& connection);
/// On how many evenings until then pieces can be sold whose production begins today.
int eveningsOfSale(const ProductItem& product, int today, int lastSale);
/// How many of them people will want at the present price, besides those in stock.
int sellableRun(const ProductItem& product, int today, int lastSale);
/// The first one that can be had for the money: what is sold out comes before what is low. Nothing if all
/// products that could still be sold are in stock or in production. Throws if one is missing.
std::optional<MerchNeed> merchNeed(const QList<ProductItem>& products, int today, int lastSale, int money);
/// For somebody who looks after one product only: the one that lasts for the fewest days, at any cost.
std::optional<MerchNeed> scarcestProduct(const QList<ProductItem>& products, int today, int lastSale);
