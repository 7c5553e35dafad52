#include "face_pictures.h"

#include "pictures.h"

#include <QLinearGradient>
#include <QRadialGradient>
#include <QStringList>

namespace {

constexpr int smallFace = 72;  // pixels; below it, the face alone is shown

/// A light ground, so that dark hair stands out.
void paintGround(QPainter& painter, const QRectF& area) {
    QLinearGradient sky(area.topLeft(), area.bottomLeft());
    sky.setColorAt(0, QColor("#32456b"));
    sky.setColorAt(1, QColor("#4a5f88"));
    painter.fillRect(area, sky);
    QRadialGradient glow(area.width() * 0.36, area.height() * 0.36, area.width() * 0.62);
    glow.setColorAt(0, QColor(150, 178, 226, 130));
    glow.setColorAt(1, QColor(150, 178, 226, 0));
    painter.fillRect(area, glow);
}

}  // namespace

QString faceAddress(const FaceLook& look) {
    return QString("image://assets/UI/Faces/%1/%2/%3/%4/%5/%6/%7/%8")
        .arg(look.digits)
        .arg(look.sex)
        .arg(look.age)
        .arg(look.kit.pattern)
        .arg(look.kit.first.name().mid(1), look.kit.second.name().mid(1))
        .arg(static_cast<int>(look.wear))
        .arg(look.staff ? 1 : 0);
}

QString riderFace(const QString& digits, int age, int sex, const KitLook& kit) {
    if (digits.isEmpty()) return {};
    // One in twelve comes with a cap, another one with glasses.
    const int habit = static_cast<int>(digits.right(4).toInt() % 12);
    const Wear wear = habit == 0 ? Wear::cap : habit == 1 ? Wear::glasses : Wear::nothing;
    return faceAddress({.digits = digits, .sex = sex, .age = age, .kit = kit, .wear = wear});
}

QImage Pictures::face(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    if (parts.size() != 8) return {};
    const FaceLook look{.digits = parts[0],
                        .sex = parts[1].toInt(),
                        .age = parts[2].toInt(),
                        .kit = {parts[3].toInt(), color(parts[4]), color(parts[5])},
                        .wear = static_cast<Wear>(parts[6].toInt()),
                        .staff = parts[7] == "1"};
    const int side = std::min(size.width(), size.height());
    QImage picture = canvas({side, side});
    QPainter painter(&picture);
    paintGround(painter, picture.rect());
    painter.drawImage(0, 0, paintPortrait(look, side, side < smallFace));
    return picture;
}
