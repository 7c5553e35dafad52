#pragma once

#include "race_kits.h"
#include "standing_figure.h"

/// Whose picture it is.
struct PicturedRider {
    QString face;
    int age = 0;
    bool isWoman = false;
};

/// The address of his picture from head to foot.
QString standingFigure(const PicturedRider& rider, const PictureKit& kit, InHand hand = InHand::nothing);
/// The same on his bike.
QString ridingFigure(const PicturedRider& rider, const PictureKit& kit);
