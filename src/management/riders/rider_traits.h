#pragma once

#include "rider_records.h"

#include <QObject>

/// What a rider is like in one respect.
struct RiderTrait {
    Q_GADGET
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(int value MEMBER value)
public:
    QString word;   ///< key of its name
    int value = 3;  ///< 1 to 5; 3 is nothing special

    bool operator==(const RiderTrait&) const = default;
};

/// Nine, for a `TraitList`: three of his person, three of his health, three of the weather.
QList<RiderTrait> traitsOf(const StatItem& stats);
/// `row` is the place in that list.
void setTrait(StatItem& stats, int row, int value);
