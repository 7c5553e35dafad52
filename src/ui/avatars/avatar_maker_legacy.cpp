/*
 * Composes a bald face of 27 digits, dresses it in white underwear, stores the resulting address
 * and emits made().
 */
#include "avatar_maker_legacy.h"

#include "standing_rider.h"

void AvatarMakerLegacy::GenerateAvatar() {
    const FaceLook bald{.digits = "10000" + QString(21, '5') + '6', .hair = Qt::black};
    avatar_ =
        StandingRider{
            .face = bald, .shorts = StandingRider::underwear, .shortsColors = {Qt::white, Qt::white}}
            .address();
    emit made();
}
