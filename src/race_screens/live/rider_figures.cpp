/*
 * Builds the addresses under which pictures of a rider in his team's kit are requested, standing
 * or on his bike.
 */
#include "rider_figures.h"

#include "pictures.h"
#include "standing_rider.h"

QString standingFigure(const PicturedRider& rider, const PictureKit& kit, InHand hand) {
    // The standing figure takes colours converted by `Pictures::color`; the riding one below puts
    // the kit's own colour texts into its address.
    const auto color = [](const QString& text) { return Pictures::color(text); };
    return StandingRider{.face = {.digits = rider.face,
                                  .sex = rider.isWoman ? 1 : 0,
                                  .age = rider.age,
                                  .kit = {kit.jersey, color(kit.jerseyColor), color(kit.jerseyColor2)}},
                         .shorts = kit.shorts,
                         .shortsColors = {color(kit.shortsColor), color(kit.shortsColor2)},
                         .hand = hand}
        .address();
}

QString ridingFigure(const PicturedRider& rider, const PictureKit& kit) {
    // The parts have no names and count by their position, so whoever reads the address must
    // expect the same order. The sex is 1 for a woman and 0 for a man, as in the standing figure.
    return QStringList{"KitRider/0",
                       rider.face,
                       QString::number(rider.isWoman ? 1 : 0),
                       QString::number(rider.age),
                       QString::number(kit.jersey),
                       kit.jerseyColor,
                       kit.jerseyColor2,
                       QString::number(kit.shorts),
                       kit.shortsColor,
                       kit.shortsColor2}
        .join('/');
}
