/*
 * Paints a cyclist in a row of crank positions, side by side in one image. For each cell strip()
 * sets the transform and calls paintRider() with the angle of the cranks, which moves the legs and
 * the wheels, while body, head and arms stay the same. What covers what follows from the order of
 * painting alone. All shapes are in centimetres; only the transform knows pixels.
 */
#include "title_rider.h"

#include "pictures.h"

#include <QPainterPath>

#include <cmath>
#include <numbers>

namespace {

// Joints and frame in centimetres, x to the front and y down, from the ground under the rear hub.
constexpr double wheel = 34;
// Since y grows downwards, points above the ground are negative: the hubs lie one wheel radius up.
constexpr QPointF rearHub{0, -wheel};
constexpr QPointF frontHub{99, -wheel};
constexpr QPointF crank{41, -27};
constexpr QPointF saddle{21, -97};
constexpr QPointF headTube{81, -91};
constexpr QPointF hoods{101, -97};
constexpr QPointF hip{25, -102};
constexpr QPointF shoulder{71, -139};
constexpr QPointF head{88, -153};
constexpr double crankLength = 17;
// Thigh and shin reach 92 together, and the ankle is at most about 84 from the hip, so the knee
// stays bent all the way round.
constexpr double thigh = 45;
constexpr double shin = 47;

const QColor skin(0xc98f6e);

/// Where the joint between two bones of these lengths is, bent to the front.
QPointF joint(QPointF from, QPointF to, double first, double second) {
    // The two ends must not coincide, as the steps below divide by their distance.
    const QPointF span = to - from;
    const double distance = std::min(std::hypot(span.x(), span.y()), first + second - 0.1);
    // The law of cosines gives how far along the span the joint lies, and Pythagoras how far
    // beside it. With the pedal at the bottom the distance is about 84.3, so the knee is 41 along
    // and 18.4 aside.
    const double along = (distance * distance + first * first - second * second) / (2 * distance);
    const double aside = std::sqrt(std::max(0.0, first * first - along * along));
    // The span turned by a quarter points to the front: straight down (0, 1) becomes (1, 0).
    return from + span / distance * along + QPointF(span.y(), -span.x()) / distance * aside;
}

// Round caps reach half the width past both ends and so close the gap where two limbs meet at an
// angle. The pen stays set afterwards.
void limb(QPainter& painter, QPointF from, QPointF to, double width, QColor color) {
    painter.setPen(QPen(color, width, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(from, to);
}

// At `turn` 0 the crank points to the front, and a growing angle moves it down first, as a rider
// facing right pedals.
void paintLeg(QPainter& painter, const TitleRider::Kit& kit, double turn, bool isFar) {
    const auto tone = [&](const QColor& color) { return isFar ? color.darker(170) : color; };
    const QPointF pedal = crank + crankLength * QPointF(std::cos(turn), std::sin(turn));
    // The heel gives a little: the ankle is 12 above the pedal at the top of the turn and 8 at the
    // bottom.
    const QPointF ankle = pedal + QPointF(-9, -10 + 2 * std::sin(turn));
    const QPointF knee = joint(hip, ankle, thigh, shin);
    limb(painter, crank, pedal, 3, tone(QColor(0x2a2d38)));
    limb(painter, knee, ankle, 9, tone(skin));
    limb(painter, ankle + (knee - ankle) * 0.28, ankle, 9, tone(QColor(0xf4f1ea)));  // sock
    limb(painter, hip, knee, 15, tone(skin));
    // Wider than the thigh beneath, so that no skin shows beside the cloth.
    limb(painter, hip, hip + (knee - hip) * 0.66, 17, tone(kit.shorts));
    limb(painter, ankle + QPointF(-2, 4), pedal + QPointF(7, -3), 6.5, tone(QColor(0xf4f1ea)));  // shoe
}

void paintWheel(QPainter& painter, QPointF hub, double turn) {
    painter.setBrush(QColor(20, 22, 34, 70));
    painter.setPen(QPen(QColor(0x14161f), 4.4));
    // Half the pen lies outside the ellipse: 31.8 + 2.2 makes the tyre end at exactly 34, on the
    // ground.
    painter.drawEllipse(hub, wheel - 2.2, wheel - 2.2);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor(0x3a3d4c), 3.4));
    painter.drawEllipse(hub, wheel - 6, wheel - 6);
    painter.setPen(QPen(QColor(200, 205, 225, 60), 0.8));
    for (int i = 0; i < 9; ++i) {
        const double angle = turn + i * std::numbers::pi / 9;
        const QPointF spoke = (wheel - 7) * QPointF(std::cos(angle), std::sin(angle));
        painter.drawLine(hub - spoke, hub + spoke);
    }
}

// One turn of the cranks rolls the wheels by 8/9 of pi, which is eight gaps between spokes, so the
// last picture leads back into the first without a jump.
void paintBike(QPainter& painter, const TitleRider::Kit& kit, double turn) {
    // The strip shows one turn of the cranks; spokes a ninth apart then look the same again.
    const double roll = turn * 2 / 9 * 2;
    paintWheel(painter, rearHub, roll);
    paintWheel(painter, frontHub, roll);
    const QPointF seat = saddle + (crank - saddle) * 0.16;
    painter.setPen(QPen(kit.bike.darker(120), 3, Qt::SolidLine, Qt::RoundCap));
    painter.drawPolyline(QPolygonF{{seat, rearHub, crank}});
    painter.setPen(QPen(kit.bike, 4.4, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPolyline(QPolygonF{{crank, seat, headTube, headTube + QPointF(3, 12), crank}});
    painter.setPen(QPen(kit.bike, 3.6, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(headTube + QPointF(3, 12), frontHub);
    const QColor black(0x14161f);
    limb(painter, saddle, seat, 3, black);
    limb(painter, saddle + QPointF(-11, 0), saddle + QPointF(13, 1), 4, black);
    QPainterPath bar(headTube + QPointF(-1, -3));
    bar.lineTo(hoods + QPointF(-6, 1));
    bar.cubicTo(hoods + QPointF(10, 2), hoods + QPointF(7, 17), hoods + QPointF(-7, 17));
    painter.strokePath(bar, QPen(black, 3.4, Qt::SolidLine, Qt::RoundCap));
}

void paintBody(QPainter& painter, const TitleRider::Kit& kit) {
    // Only the first point follows `hip`. The others are fixed, so whoever moves the hip or the
    // shoulder has to redraw these curves and the light along the back.
    QPainterPath torso({hip + QPointF(-10, 5)});
    torso.cubicTo({12, -122}, {38, -148}, {64, -150});
    torso.cubicTo({75, -151}, {82, -144}, {80, -133});
    torso.cubicTo({70, -120}, {52, -112}, {39, -96});
    torso.closeSubpath();
    QLinearGradient cloth(hip, shoulder);
    // The close pairs of stops, such as 0.42 and 0.44, give the band an edge about 1 cm soft
    // instead of a long blend.
    cloth.setStops(
        {{0, kit.jersey}, {0.42, kit.jersey}, {0.44, kit.band}, {0.66, kit.band}, {0.68, kit.jersey}});
    painter.fillPath(torso, cloth);

    // The evening light along the back
    QPainterPath back({hip + QPointF(-9, 0)});
    back.cubicTo({13, -122}, {38, -147}, {66, -149});
    painter.strokePath(back, QPen(QColor(255, 214, 170, 170), 2, Qt::SolidLine, Qt::RoundCap));
}

// Both arms share elbow and hand; the far one differs only in its shoulder and its darker tone.
void paintArm(QPainter& painter, const TitleRider::Kit& kit, bool isFar) {
    const auto tone = [&](const QColor& color) { return isFar ? color.darker(170) : color; };
    const QPointF from = shoulder + QPointF(isFar ? 5 : 0, isFar ? 2 : 4);
    const QPointF elbow(87, -113);
    limb(painter, elbow, hoods + QPointF(-1, -2), 7, tone(skin));
    limb(painter, from, elbow, 9.5, tone(skin));
    limb(painter, from, from + (elbow - from) * 0.7, 11.5, tone(kit.jersey));
}

void paintHead(QPainter& painter, const TitleRider::Kit& kit) {
    limb(painter, shoulder + QPointF(3, -3), head, 10, skin);
    // The neck has left its wide pen set, which would outline the face.
    painter.setPen(Qt::NoPen);
    painter.setBrush(skin);
    painter.drawEllipse(head + QPointF(2, 3), 9, 10);
    limb(painter, head + QPointF(5, 0), head + QPointF(11, 1), 4, QColor(0x14161f));  // glasses
    QPainterPath helmet(head + QPointF(-17, 2));
    helmet.cubicTo(head + QPointF(-14, -15), head + QPointF(9, -19), head + QPointF(13, -3));
    helmet.closeSubpath();
    painter.fillPath(helmet, kit.helmet);
    painter.strokePath(helmet, QPen(kit.helmet.darker(130), 1));
}

// Goes from the far side to the near one: the bike has to come between the legs, and the near arm
// over the body.
void paintRider(QPainter& painter, const TitleRider::Kit& kit, double turn) {
    QRadialGradient shadow(0, 0, 1);
    shadow.setColorAt(0, QColor(6, 8, 20, 150));
    shadow.setColorAt(1, QColor(6, 8, 20, 0));
    painter.save();
    // The unit circle becomes a flat ellipse from -42 to 142 across and -6 to 8 down. That touches
    // the left and bottom edges of the cell, so a larger shadow would be cut off.
    painter.translate(50, 1);
    painter.scale(92, 7);
    painter.fillRect(QRectF(-1, -1, 2, 2), shadow);
    painter.restore();

    paintArm(painter, kit, true);
    // The far crank is half a turn ahead, opposite the near one.
    paintLeg(painter, kit, turn + std::numbers::pi, true);
    paintBike(painter, kit, turn);
    paintLeg(painter, kit, turn, false);
    paintBody(painter, kit);
    paintHead(painter, kit);
    paintArm(painter, kit, false);
}

}  // namespace

// Rounds up to whole pixels, so that each cell starts on a pixel: at 0.45 pixels a centimetre,
// 84.6 by 83.7 becomes 85 by 84.
QSize TitleRider::cell(double pixelsPerCentimetre) {
    return {static_cast<int>(std::ceil((right - left) * pixelsPerCentimetre)),
            static_cast<int>(std::ceil((bottom - top) * pixelsPerCentimetre))};
}

QImage TitleRider::strip(const Kit& kit, double pixelsPerCentimetre) {
    const QSize size = cell(pixelsPerCentimetre);
    QImage image = Pictures::canvas({size.width() * phases, size.height()});
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int phase = 0; phase < phases; ++phase) {
        // Applies from the last step to the first: the cell's corner moves to the origin, is
        // scaled, then shifted to its place in the strip.
        painter.setTransform(QTransform::fromTranslate(phase * size.width(), 0)
                                 .scale(pixelsPerCentimetre, pixelsPerCentimetre)
                                 .translate(-left, -top));
        // Keeps a rider from painting into the neighbouring pictures.
        painter.setClipRect(QRectF(left, top, right - left, bottom - top));
        paintRider(painter, kit, 2 * std::numbers::pi * phase / phases);
    }
    return image;
}
