#pragma once

#include <QList>
#include <QString>

#include <array>

/// Two of the seven bonuses, for a stage of this type.
QList<int> drawBonuses(int stageType);

constexpr int doubleBonusPrice = 5;  ///< tokens, for both bonuses together

/// The chosen bonuses as they are stored with a rider's orders, with their values.
std::array<QString, 2> bonusTexts(QList<int> bonuses);
