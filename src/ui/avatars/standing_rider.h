#pragma once

#include "portrait_painter.h"
#include "standing_figure.h"

/// Somebody who is seen from head to foot.
struct StandingRider {
    static constexpr int underwear = -1;  ///< as `shorts`: he wears nothing else

    FaceLook face;  ///< with the jersey
    int shorts = 0;
    ClothColors shortsColors;
    InHand hand = InHand::nothing;

    /// Of his picture, for an `Image`.
    QString address() const;
};
