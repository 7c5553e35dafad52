#pragma once

#include "road_records.h"

#include <QObject>

/// What a rider does, as a sign and a word. The same sign stands over him on the road, on his card and on the
/// order that leads to it.
struct RoadDeed {
    const char* icon;  ///< "" for who just rides along
    const char* word;
};

const RoadDeed& deedOf(const RoadRiderItem& rider);

/// An order that the player can give. While it can't be given, `lock` says why.
struct RoadOffer {
    Q_GADGET
    Q_PROPERTY(QString operation MEMBER operation)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(bool isActive MEMBER isActive)
    Q_PROPERTY(bool isUrgent MEMBER isUrgent)
    Q_PROPERTY(QString lock MEMBER lock)
public:
    QString operation;  ///< of the controller; given again, it ends an active order
    QString icon;
    QString word;
    bool isActive = false;
    bool isUrgent = false;  ///< the chance is short
    QString lock;           ///< a word, or empty
    bool operator==(const RoadOffer&) const = default;
};

/// What the player can tell a rider now, always in the same order.
QList<RoadOffer> offersTo(const RoadRiderItem& rider);

/// Steps of the two efforts, from 0 for 70 % to 3 for 100 %.
int effortStep(float effort);
