/*
 * Packs the look of a person into the text of an address and paints the portrait from that text
 * later. `faceParts` and `faceLook` are each other's reverse and share one order of twelve parts,
 * so a change to one needs the same change to the other. `Pictures::face` gets the parts back,
 * checks their number and lays the portrait over a light ground.
 */
#include "face_pictures.h"

#include "pictures.h"

#include <QLinearGradient>
#include <QRadialGradient>
#include <QStringList>

#include <cmath>

namespace {

constexpr int smallFace = 72;  // pixels; below it, the face alone is shown

/// A light ground, so that dark hair stands out.
void paintGround(QPainter& painter, const QRectF& area) {
    QLinearGradient sky(area.topLeft(), area.bottomLeft());
    sky.setColorAt(0, QColor("#32456b"));
    sky.setColorAt(1, QColor("#4a5f88"));
    painter.fillRect(area, sky);
    // The centre is counted from 0, so `area` must start at the origin.
    QRadialGradient glow(area.width() * 0.36, area.height() * 0.36, area.width() * 0.62);
    glow.setColorAt(0, QColor(150, 178, 226, 130));
    glow.setColorAt(1, QColor(150, 178, 226, 0));
    painter.fillRect(area, glow);
}

}  // namespace

QString faceAddress(const FaceLook& look) { return "image://assets/UI/Faces/" + faceParts(look).join('/'); }

QStringList faceParts(const FaceLook& look) {
    // The '#' is dropped, as it would begin a fragment in an address, and `faceLook` puts it back.
    // A colour that isn't set becomes "-", which reads back as an invalid colour for skin and
    // hair.
    const auto name = [](const QColor& color) { return color.isValid() ? color.name().mid(1) : "-"; };
    const auto number = [](auto value) { return QString::number(static_cast<int>(value)); };
    // Body mass travels in whole hundredths: 1.05 becomes 105.
    return {look.digits,          number(look.sex),
            number(look.age),     number(look.kit.pattern),
            name(look.kit.first), name(look.kit.second),
            number(look.wear),    number(look.dress),
            number(look.styles),  name(look.skin),
            name(look.hair),      number(std::lround(100 * look.bodyMass))};
}

FaceLook faceLook(const QStringList& parts) {
    return {.digits = parts.value(0),
            .sex = parts.value(1).toInt(),
            .age = parts.value(2).toInt(),
            .kit = {parts.value(3).toInt(), Pictures::color(parts.value(4)), Pictures::color(parts.value(5))},
            .wear = static_cast<Wear>(parts.value(6).toInt()),
            .dress = static_cast<Dress>(parts.value(7).toInt()),
            .styles = static_cast<Styles>(parts.value(8).toInt()),
            .skin = QColor('#' + parts.value(9)),
            .hair = QColor('#' + parts.value(10)),
            .bodyMass = parts.value(11).toInt() / 100.0};
}

QString riderFace(const QString& digits, int age, int sex, const KitLook& kit) {
    if (digits.isEmpty()) return {};
    // One in twelve comes with a cap, another one with glasses. Skin and lids decide.
    const int habit = (5 * digits.mid(1, 1).toInt() + digits.mid(26, 1).toInt()) % 12;
    const Wear wear = habit == 0 ? Wear::cap : habit == 1 ? Wear::glasses : Wear::nothing;
    return faceAddress({.digits = digits, .sex = sex, .age = age, .kit = kit, .wear = wear});
}

QImage Pictures::face(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    // Counting the parts of an empty look keeps this check in step with `faceParts`.
    if (parts.size() != faceParts({}).size()) return {};
    const int side = std::min(size.width(), size.height());
    QImage picture = canvas({side, side});
    QPainter painter(&picture);
    paintGround(painter, picture.rect());
    // The face alone is shown at 71 pixels, but no longer at 72.
    painter.drawImage(0, 0, paintPortrait(faceLook(parts), side, side < smallFace));
    return picture;
}
