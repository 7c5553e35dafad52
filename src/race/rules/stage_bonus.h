#pragma once

#include <QList>
#include <QString>

#include <array>

struct RiderItem;

// A bonus raises one thing of the player's riders for a stage: 1 high mountains, 2 flat, 3 time trial, 4
// cobbles, 5 descending, 6 sprint, 7 condition.

constexpr int conditionBonus = 7;
constexpr int bonusPercent = 3;      ///< of a skill
constexpr int bonusCondition = 10;   ///< in points
constexpr int doubleBonusPrice = 5;  ///< tokens, for two bonuses together

/// What the bonus raises; null for other numbers.
float* raisedBy(int bonus, RiderItem& rider);
/// Raises it, to 100 at most.
void applyBonus(int bonus, RiderItem& rider);
/// What it adds to what a rider can do, in percent of it: nothing where he can't get better.
float gainFrom(int bonus, const RiderItem& rider);
/// The one that is stored with a rider's orders: "3-5" is bonus 3, an empty text none.
int storedBonus(const QString& text);

/// The two that the player can choose from, for a stage of this type.
QList<int> drawBonuses(int stageType);
/// The chosen bonuses as they are stored with a rider's orders, with their values.
std::array<QString, 2> bonusTexts(QList<int> bonuses);
