/*
 * Builds the address of a podium picture from the fields. Who is due a prize holds it only once
 * `Generate` has set `hasPrize_`; its `changed` makes a binding read `picture` again.
 */
#include "test_avatar.h"

#include "standing_rider.h"

void Test_Avatar::Generate() {
    hasPrize_ = true;
    emit changed();
}

QString Test_Avatar::picture() const {
    const InHand prize = place == Place::Winner  ? InHand::cup
                         : place == Place::Loser ? InHand::flowers
                                                 : InHand::nothing;
    return StandingRider{.face = {.digits = st1, .sex = sex, .kit = {tipoMallot, m1, m2}},
                         .shorts = tipoCullot,
                         .shortsColors = {c1, c2},
                         .hand = hasPrize_ ? prize : InHand::nothing}
        .address();
}
