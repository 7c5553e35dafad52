#pragma once

#include <QString>

struct RiderItem;

// A bonus raises one thing of the player's riders for a stage: 1 high mountains, 2 flat, 3 time trial, 4
// cobbles, 5 descending, 6 sprint, 7 condition.

constexpr int conditionBonus = 7;
constexpr int bonusPercent = 3;     ///< of a skill
constexpr int bonusCondition = 10;  ///< in points

/// What the bonus raises; null for other numbers.
float* raisedBy(int bonus, RiderItem& rider);
/// Raises it, to 100 at most.
void applyBonus(int bonus, RiderItem& rider);
/// The one that is stored with a rider's orders: "3-5" is bonus 3, an empty text none.
int storedBonus(const QString& text);
