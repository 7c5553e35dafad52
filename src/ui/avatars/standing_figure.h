#pragma once

#include "figure_painter.h"

enum class InHand { nothing, flowers, cup };

/// Somebody who stands, and what he wears. The patterns of the cloth are in the units of `KitPatterns`; the
/// legs of the shorts are left and right in the picture.
struct StandingFigure {
    const Figure& figure = man;
    QColor skin;
    KitPatterns::Jersey jersey;
    QPainterPath leftLeg, rightLeg;
    ClothColors jerseyColors, shortsColors;
    ClothColors collar;
    ClothColors gloves;  ///< hand and cuff; bare hands if they have no colour
    ClothColors shoes{QColor(0x262b38), QColor(0xf2f5fa)};
    InHand hand = InHand::nothing;  ///< his right one, which he raises with it
    bool isUndressed = false;       ///< but for underwear
    bool isFromBehind = false;

    static constexpr QSizeF shape{96, 172};     ///< of the picture, in units
    static constexpr QPointF eyes{47.2, 21.5};  ///< where the head belongs, which is painted apart

    QImage paint(QSize size) const;
};
