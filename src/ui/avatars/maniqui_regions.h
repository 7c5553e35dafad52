#pragma once

#include <QList>
#include <QRectF>

/// A part of the mannequin's kit whose patterns are chosen together.
struct ManiquiRegion {
    enum Cloth { body, sleeves, legs, leftLeg, rightLeg, collar, gloves, shoes };
    enum Seen { front = 1, back = 2, around = 3 };

    const char* name;
    Cloth cloth;
    Seen seen;
    QRectF piece;       ///< on the cloth in the units of `KitPatterns`; the left one, if there are two
    int usual;          ///< the layer that comes on if none is named
    QList<int> layers;  ///< the jersey pattern that each shows, or `whole`
};

namespace ManiquiRegions {

inline constexpr int whole = -1;

const QList<ManiquiRegion>& all();

}  // namespace ManiquiRegions
