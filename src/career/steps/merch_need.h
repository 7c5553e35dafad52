#pragma once

#include "business_records.h"

#include <optional>

/// The product that the fan shop needs most, and what a new production of it takes.
struct MerchNeed {
    int product = 0;
    int stock = 0;  ///< pieces; 0: it is sold out
    int quantity = 0;
    int cost = 0;
};
/// Nothing if all products are in stock or in production. Throws if one is missing.
std::optional<MerchNeed> merchNeed(const QList<ProductItem>& products);
/// The same for somebody who looks after one product only: the one that lasts for the fewest days.
std::optional<MerchNeed> scarcestProduct(const QList<ProductItem>& products);
