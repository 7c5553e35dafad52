#pragma once

#include <QString>

#include <array>

/// What stands over eight shops, as people write it there: bread, coffee, books, meals, food, bikes,
/// medicine, beds. Others where a few letters say more.
using ShopSigns = std::array<const char*, 8>;
const ShopSigns& shopSigns(const QString& country);  ///< by its ISO code; English where it isn't known
