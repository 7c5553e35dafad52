#pragma once

#include <QtGlobal>

#include <array>

/// Game money that a club can buy.
struct ExchangeRate {
    int tokens;  ///< 0: for a video
    int money;
};
/// The more tokens at once, the more each of them brings.
constexpr std::array exchangeRates = {ExchangeRate{0, 10'000}, ExchangeRate{10, 100'000},
                                      ExchangeRate{50, 600'000}, ExchangeRate{100, 1'500'000}};

/// What so many tokens buy at best.
constexpr qint64 moneyFor(int tokens) {
    qint64 money = 0;
    for (auto rate = exchangeRates.rbegin(); rate->tokens > 0; ++rate) {
        money += qint64(tokens / rate->tokens) * rate->money;
        tokens %= rate->tokens;
    }
    return money;
}
