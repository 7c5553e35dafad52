/*
 * Paints a cyclist from the front as layered vector shapes, from a name that carries look,
 * patterns and colours. kitRider parses the name, scales the painter from 92 by 146 units to
 * pixels and calls the parts from back to front. Limbs share one tapering outline; patterned cloth
 * goes through sew and bare skin through skin, both ending in the same shading. Leg and arm are
 * described for the left of the picture only and repeated through mirrored.
 */
#include "kit_rider.h"

#include "kit_patterns.h"
#include "pictures.h"

#include <QPainter>
#include <QPainterPath>

#include <array>
#include <cmath>

namespace {

// Drawn in units, the rider in the middle of the picture, the road at its lower edge.
constexpr double width = 92;
constexpr double height = 146;

struct Colors {
    QColor first;
    QColor second;
};
struct Kit {
    int jersey;
    Colors jerseyColors;
    int shorts;
    Colors shortsColors;
};

// Maps x to 92 - x, so the hip at 38 lands at 54 and the middle, 46, stays put.
const QTransform mirror(-1, 0, 0, 1, width, 0);
const QColor black(0x14161f);
const std::array<QColor, 4> skins = {0xffe0a985, 0xffb97a55, 0xff7d4a30, 0xffeebf9d};

QPainterPath polygon(std::initializer_list<QPointF> corners) {
    QPainterPath path;
    path.addPolygon(QPolygonF(QList<QPointF>(corners)));
    path.closeSubpath();
    return path;
}

/// A limb that gets thinner, round at both ends.
QPainterPath limb(QPointF from, QPointF to, double widthThere, double widthHere) {
    const QPointF span = to - from;
    // Half a unit long and square to the limb, so times a width it reaches from the middle line to
    // the edge: from (0, 0) to (0, 10) it is (0.5, 0), and width 8 puts the corners at x = 4 and
    // -4. The two points must differ, or this divides by zero.
    const QPointF aside = QPointF(span.y(), -span.x()) / std::hypot(span.x(), span.y()) / 2;
    QPainterPath path = polygon({from + aside * widthThere, to + aside * widthHere, to - aside * widthHere,
                                 from - aside * widthThere});
    QPainterPath ends;
    ends.addEllipse(from, widthThere / 2, widthThere / 2);
    ends.addEllipse(to, widthHere / 2, widthHere / 2);
    // One merged outline, so that shading and stroking show no seams where the round ends meet the
    // middle.
    return path.united(ends);
}

/// The light comes from the left above.
void shade(QPainter& painter, const QPainterPath& outline) {
    const QRectF area = outline.boundingRect();
    QLinearGradient light(area.topLeft(), area.topRight());
    light.setStops({{0, QColor(0, 0, 0, 20)},
                    {0.25, QColor(255, 255, 255, 34)},
                    {0.55, QColor(0, 0, 0, 0)},
                    {1, QColor(0, 0, 0, 90)}});
    painter.fillPath(outline, light);
}

void sew(QPainter& painter, const QPainterPath& outline, const QTransform& panel, const QPainterPath& pattern,
         const Colors& colors) {
    painter.fillPath(outline, colors.first);
    // The pattern is cut to the cloth, as a panel may reach past it. Shading follows both colours
    // so that it darkens them alike.
    painter.fillPath(panel.map(pattern).intersected(outline), colors.second);
    shade(painter, outline);
    painter.strokePath(outline, QPen(QColor(255, 255, 255, 46), 0.5));
}

void skin(QPainter& painter, const QPainterPath& outline, const QColor& color) {
    painter.fillPath(outline, color);
    shade(painter, outline);
}

void paintShadow(QPainter& painter) {
    QRadialGradient shadow(0, 0, 1);
    shadow.setStops({{0, QColor(4, 6, 14, 170)}, {0.5, QColor(4, 6, 14, 90)}, {1, QColor(4, 6, 14, 0)}});
    painter.save();
    painter.translate(46, 142.4);
    painter.scale(30, 3.6);
    // The unit square becomes 60 by 7.2 units around (46, 142.4), so the shadow ends at 146, the
    // picture's lower edge.
    painter.fillRect(QRectF(-1, -1, 2, 2), shadow);
    painter.restore();
}

void paintWheel(QPainter& painter) {
    QPainterPath tyre;
    tyre.addRoundedRect(QRectF(43.4, 92, 5.2, 53), 2.6, 2.6);
    painter.fillPath(tyre, black);
    painter.fillRect(QRectF(44.3, 94, 0.9, 49), QColor(255, 255, 255, 50));
    for (const double side : {-1.0, 1.0}) {
        painter.setPen(QPen(QColor(0x2a2f3f), 2.2, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(46 + side * 2.4, 88), QPointF(46 + side * 4.4, 119));
    }
    painter.setPen(QPen(QColor(0x8a93a6), 1.6, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(41, 119), QPointF(51, 119));
}

/// The leg on the left of the picture. A foot that is down straightens it.
void paintLeg(QPainter& painter, const Kit& kit, const QColor& color, bool isDown) {
    const QPointF hip(38, 84);
    const QPointF knee = isDown ? QPointF(35, 106) : QPointF(31.5, 97);
    const QPointF ankle = isDown ? QPointF(38, 134) : QPointF(37, 118);
    skin(painter, limb(knee, ankle, 10, 5.6), color);
    // The sock starts 0.3 of the way up to the knee: for the foot that is down, ankle (38, 134)
    // and knee (35, 106) give (37.1, 125.6).
    const QPointF sock = ankle + (knee - ankle) * 0.3;
    painter.fillPath(limb(sock, ankle, 6.8, 5.8), QColor(0xf2f5fa));
    painter.fillPath(limb(ankle + QPointF(-0.4, 1.5), ankle + QPointF(-0.8, 6), 6.6, 7.4), QColor(0xf2f5fa));
    painter.fillRect(QRectF(ankle.x() - 3.6, ankle.y() + 8.2, 5.8, 1.5), black);
    // Painted over the shin, so that the thigh's round end covers the joint at the knee; the
    // shorts then cover most of the thigh.
    skin(painter, limb(hip, knee, 15, 11), color);

    const QPointF cuff = hip + (knee - hip) * 0.86;
    // The limb's round lower end is cut off 1.5 units below the cuff for a straight hem. With the
    // foot down the cuff lies at (35.42, 102.92), so the cloth ends at y = 104.42.
    const QPainterPath cloth = limb(hip, cuff, 16.5, 13.2)
                                   .subtracted(polygon({cuff + QPointF(-20, 1.5), cuff + QPointF(20, 1.5),
                                                        cuff + QPointF(20, 20), cuff + QPointF(-20, 20)}));
    const QTransform panel = KitPatterns::panelOn({50, 100}, {hip.x() - 9, hip.y() - 4},
                                                  {hip.x() + 9, hip.y() - 4}, {cuff.x() - 7.6, cuff.y() + 2});
    sew(painter, cloth, panel, KitPatterns::leg(kit.shorts), kit.shortsColors);
}

void paintTorso(QPainter& painter, const Kit& kit, const KitPatterns::Jersey& pattern) {
    QPainterPath torso({40.5, 39.5});
    torso.cubicTo({34, 41}, {28.5, 42}, {26, 47});
    torso.cubicTo({25.5, 56}, {30, 72}, {31.5, 87});
    torso.cubicTo({40, 90}, {52, 90}, {60.5, 87});
    torso.cubicTo({62, 72}, {66.5, 56}, {66, 47});
    torso.cubicTo({63.5, 42}, {58, 41}, {51.5, 39.5});
    torso.cubicTo({49, 43}, {43, 43}, {40.5, 39.5});
    sew(painter, torso, KitPatterns::panelOn({60, 100}, {26, 39}, {66, 39}, {26, 88}), pattern.body,
        kit.jerseyColors);
    painter.setPen(QPen(QColor(0, 0, 0, 80), 0.6));
    painter.drawLine(QPointF(46, 42.4), QPointF(46, 89));

    QPainterPath collar({39.6, 39.2});
    collar.cubicTo({42, 45}, {50, 45}, {52.4, 39.2});
    // A collar without the second colour takes a darker shade of the first, or it would vanish
    // into the jersey.
    painter.strokePath(
        collar, QPen(pattern.collar ? kit.jerseyColors.second : kit.jerseyColors.first.darker(115), 2.2,
                     Qt::SolidLine, Qt::RoundCap));
}

/// The arm on the left of the picture, down to the brake lever.
void paintArm(QPainter& painter, const Kit& kit, const QPainterPath& pattern, const QColor& color) {
    const QPointF shoulder(29.5, 47.5);
    const QPointF elbow(18.5, 66);
    const QPointF hand(24.5, 82);
    skin(painter, limb(elbow, hand, 7.4, 5.4), color);
    skin(painter, limb(shoulder, elbow, 9, 7.6), color);
    // The sleeve ends 0.78 of the way to the elbow, at about (20.9, 61.9), and leaves the skin
    // below it bare.
    const QPointF cuff = shoulder + (elbow - shoulder) * 0.78;
    const QTransform panel = KitPatterns::panelOn({50, 100}, {22, 41}, {33, 48}, {13, 58});
    sew(painter, limb(shoulder, cuff, 11.4, 9.6), panel, pattern, kit.jerseyColors);
    painter.fillPath(limb(hand + QPointF(0, -1), hand + QPointF(0.6, 3), 6.4, 6), black);
}

void paintBar(QPainter& painter) {
    // Drawn whole, not mirrored: its ends at 23.5 and 68.5 lie evenly about 46.
    QPainterPath bar({23.5, 97});
    bar.cubicTo({20.5, 93}, {21, 86}, {25.5, 85.5});
    bar.lineTo(66.5, 85.5);
    bar.cubicTo({71, 86}, {71.5, 93}, {68.5, 97});
    painter.strokePath(bar, QPen(black, 3, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.strokePath(bar.translated(0, -0.7), QPen(QColor(255, 255, 255, 50), 0.6));
}

void paintHead(QPainter& painter, const Kit& kit, const QColor& color) {
    skin(painter, limb({46, 32}, {46, 40}, 9, 10), color.darker(125));
    QPainterPath face({38.6, 22});
    face.cubicTo({38.2, 31}, {41, 37.5}, {46, 37.8});
    face.cubicTo({51, 37.5}, {53.8, 31}, {53.4, 22});
    face.closeSubpath();
    skin(painter, face, color);
    painter.setPen(QPen(color.darker(170), 0.8, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(QPointF(44, 33.6), QPointF(48, 33.6));

    QPainterPath glasses;
    glasses.addRoundedRect(QRectF(38.2, 22.6, 15.6, 5.4), 2.6, 2.6);
    painter.fillPath(glasses, black);
    painter.fillPath(polygon({{40, 23.6}, {45, 23.6}, {43, 27}, {40.4, 27}}), QColor(150, 205, 255, 110));

    QPainterPath helmet({35.8, 22.6});
    helmet.cubicTo({35.5, 9}, {40.5, 4.6}, {46, 4.6});
    helmet.cubicTo({51.5, 4.6}, {56.5, 9}, {56.2, 22.6});
    helmet.cubicTo({50, 19.8}, {42, 19.8}, {35.8, 22.6});
    painter.fillPath(helmet, kit.jerseyColors.first);
    for (const double x : {41.0, 46.0, 51.0}) {
        // The slits fan out downwards: x = 41 gives -0.7, so the line runs from 41.7 to 40.3; the
        // middle one stays upright.
        const double lean = (x - 46) * 0.14;
        painter.setPen(QPen(kit.jerseyColors.second, 2.5, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(x - lean, 9.5), QPointF(x + lean, 17));
        // Narrower than the stroke beneath it, which leaves a coloured rim of 0.6 on each side.
        painter.setPen(QPen(black, 1.3, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(x - lean, 10), QPointF(x + lean, 16.6));
    }
    shade(painter, helmet);
    painter.strokePath(helmet, QPen(QColor(0, 0, 0, 80), 0.5));
}

/// Paints with left and right exchanged.
template <class Paint>
void mirrored(QPainter& painter, Paint paint) {
    painter.save();
    // The argument true joins the mirror to the scale already set; replacing that scale would draw
    // the units as raw pixels.
    painter.setTransform(mirror, true);
    paint();
    painter.restore();
}

}  // namespace

QImage kitRider(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    // The parts are look, jersey, two colours, shorts, two colours. value() yields an empty string
    // for one that is missing, so a short name brings pattern 0 rather than an access out of
    // range.
    const auto colorsAt = [&](int at) {
        return Colors{Pictures::color(parts.value(at)), Pictures::color(parts.value(at + 1))};
    };
    const int look = parts.value(0).toInt();
    const Kit kit{parts.value(1).toInt(), colorsAt(2), parts.value(4).toInt(), colorsAt(5)};
    const KitPatterns::Jersey pattern = KitPatterns::jersey(kit.jersey);
    // Look 6 gives skin 2 and the left foot down, look 7 skin 3 and the right one. size() is
    // unsigned, so a negative look too lands between 0 and 3.
    const QColor& color = skins[look % skins.size()];
    const bool isLeftDown = look % 2 == 0;

    QImage image = Pictures::canvas(Pictures::fitted({width, height}, size));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(image.width() / width, image.height() / height);
    // The order of the calls is the depth: the wheel covers the legs, the torso covers the top of
    // the shorts, and the arms come last because the hands lie on the bar.
    paintShadow(painter);
    paintLeg(painter, kit, color, isLeftDown);
    mirrored(painter, [&] { paintLeg(painter, kit, color, !isLeftDown); });
    paintWheel(painter);
    paintTorso(painter, kit, pattern);
    paintHead(painter, kit, color);
    paintBar(painter);
    paintArm(painter, kit, pattern.leftSleeve, color);
    mirrored(painter, [&] { paintArm(painter, kit, pattern.rightSleeve, color); });
    return image;
}
