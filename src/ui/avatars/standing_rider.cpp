/*
 * Carries a standing rider through the address of his picture: `address` joins hand, shorts, two
 * shorts colours and the face's parts with slashes, and `Pictures::standing` reads them back by
 * position. The two must change together.
 */
#include "standing_rider.h"

#include "face_pictures.h"
#include "pictures.h"

QString StandingRider::address() const {
    const QStringList parts = {QString::number(static_cast<int>(hand)), QString::number(shorts),
                               shortsColors.first.name().mid(1), shortsColors.second.name().mid(1)};
    return "image://assets/Standing/" + (parts + faceParts(face)).join('/');
}

QImage Pictures::standing(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    // The first four parts are the body's, the rest the face's. A missing number reads as 0
    // through `value` and `toInt`, which for the hand means no prize.
    const FaceLook face = faceLook(parts.mid(4));
    const int shorts = parts.value(1).toInt();
    const KitPatterns::Jersey jersey = KitPatterns::jersey(face.kit.pattern);
    const QColor collar = jersey.collar ? face.kit.second : face.kit.first;
    const StandingFigure body{
        .figure = face.sex == 1 ? woman : man,
        .skin = RidersHead::skin(face),
        .jersey = jersey,
        .leftLeg = KitPatterns::leg(shorts),
        .rightLeg = KitPatterns::leg(shorts),
        .jerseyColors = {face.kit.first, face.kit.second},
        .shortsColors = {color(parts.value(2)), color(parts.value(3))},
        .collar = {collar, collar},
        .hand = static_cast<InHand>(parts.value(0).toInt()),
        .isUndressed = shorts == StandingRider::underwear,
    };
    return withHead(body.paint(size), StandingFigure::shape.width(), StandingFigure::eyes,
                    [&](int side) { return RidersHead::paint(face, side, false); });
}
