#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What a rider is like in one respect.
struct RiderTrait {
    Q_GADGET
    QML_VALUE_TYPE(riderTrait)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(int value MEMBER value)
    Q_PROPERTY(int effect READ effect)
public:
    QString word;           ///< key of its name
    int value = 3;          ///< 1 to 5; 3 is nothing special
    bool isBurden = false;  ///< the less of it, the better

    int effect() const { return isBurden ? 3 - value : value - 3; }  ///< above 0 it helps the rider

    bool operator==(const RiderTrait&) const = default;
};

/// Nine, for a `TraitList`: three of his person, three of his health, three of the weather.
QList<RiderTrait> traitsOf(const StatItem& stats);
/// `row` is the place in that list.
void setTrait(StatItem& stats, int row, int value);
