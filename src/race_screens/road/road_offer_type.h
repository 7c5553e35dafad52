#pragma once

#include "road_deeds.h"

#include <QtQml/qqml.h>

/// The races know no QML; this is what they offer by the name that views give it.
struct RoadOfferType {
    Q_GADGET
    QML_FOREIGN(RoadOffer)
    QML_VALUE_TYPE(roadOffer)
};
