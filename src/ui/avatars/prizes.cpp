/*
 * Paints what somebody holds up: a cup or a bunch of flowers. Both are drawn around the point of
 * the hand, in the units of the caller's sheet, and are built from back to front. The sheet has to
 * leave room for them: the flowers reach about 30 units above the hand and 10 below it.
 */
#include "prizes.h"

#include <QLinearGradient>

#include <cmath>

using Faces::shape;
using Faces::Sheet;
using Faces::stroke;

void paintCup(Sheet& sheet, QPointF hand) {
    // The cup's own zero is at its foot. Moved down by 6, its thin stem, from -11.4 to -4.4, comes
    // to lie around the hand, from -5.4 to 1.6.
    const QTransform there = QTransform::fromTranslate(hand.x(), hand.y() + 6);
    const QPainterPath cup = there.map(shape({{-8, -31, true},
                                              {8, -31, true},
                                              {7.2, -21},
                                              {3.4, -14},
                                              {1.4, -11.4},
                                              {1.4, -4.4},
                                              {4.8, -1.6},
                                              {5.2, 0.6, true},
                                              {-5.2, 0.6, true},
                                              {-4.8, -1.6},
                                              {-1.4, -4.4},
                                              {-1.4, -11.4},
                                              {-3.4, -14},
                                              {-7.2, -21}}));
    const QPainterPath handle = stroke({{7.4, -28}, {12, -27}, {11, -20}, {5.6, -17}});
    // The handle is mirrored at the cup's own axis and only then moved to the hand. The other way
    // round it would be mirrored at the edge of the sheet's coordinates.
    for (const QTransform& side : {QTransform(), QTransform(-1, 0, 0, 1, 0, 0)}) {
        // A bright line on a broader dark one looks like a round bar with a rim. The handles come
        // before the cup, which covers their ends.
        sheet.line((side * there).map(handle), QColor(0xa86f12), 1.9);
        sheet.line((side * there).map(handle), QColor(0xf3c34a), 0.9);
    }
    // Only x changes, so the gleam runs in upright bands. They span 8 units to each side, the half
    // width of the cup's mouth.
    QLinearGradient gold(hand.x() - 8, 0, hand.x() + 8, 0);
    gold.setStops({{0, QColor(0xc98a1c)},
                   {0.28, QColor(0xfff0b8)},
                   {0.45, QColor(0xf2bd3c)},
                   {0.8, QColor(0xb5781a)},
                   {1, QColor(0x8a5710)}});
    sheet.fill(cup, gold);
    sheet.line(there.map(stroke({{-7.8, -30.2}, {0, -29.4}, {7.8, -30.2}})), QColor(255, 246, 210), 0.9);
}

void paintFlowers(Sheet& sheet, QPointF hand) {
    struct Blossom {
        double x, y, size;
        QRgb color;
    };
    // Places are relative to the hand, and later blossoms overlap earlier ones.
    constexpr Blossom blossoms[] = {{-7.6, -14, 3.2, 0xffe4572e},   {6.8, -13, 3.2, 0xffffc531},
                                    {-3.2, -19.6, 3.4, 0xfffff4e6}, {3.8, -20.4, 3.3, 0xffe8467c},
                                    {-9, -20.6, 2.8, 0xffffc531},   {8.6, -20, 2.8, 0xfffff4e6},
                                    {0.2, -13.4, 3.8, 0xffe8467c},  {0.4, -26, 3.0, 0xffe4572e}};
    const QTransform there = QTransform::fromTranslate(hand.x(), hand.y());
    // Each leaf starts near the hand and leans outwards with x: for -11 its tip is at (-12.1,
    // -27). Leaves on the left, nearer the light, are brighter.
    for (const double x : {-11.0, -7.0, -1.0, 6.0, 11.0})  // leaves
        sheet.fill(there.map(shape({{0, -4}, {x * 0.8 - 2.4, -15}, {x * 1.1, -27}, {x * 0.8 + 2.4, -15}})),
                   QColor(x < 0 ? 0x2f8f4e : 0x237540));
    // The wrapping hides the lower ends of the leaves. It is narrowest at y = 2, just below the
    // hand, and flares out again beneath.
    sheet.fill(
        there.map(shape(
            {{-10, -12, true}, {10, -12, true}, {2.4, 2}, {3.6, 10, true}, {-3.6, 10, true}, {-2.4, 2}})),
        QColor(0xf4f0e4));
    // A translucent strip darkens the right side of the wrapping.
    sheet.fill(
        there.map(shape({{2, -12, true}, {10, -12, true}, {2.4, 2}, {3.6, 10, true}, {0.6, 10, true}})),
        QColor(0, 0, 0, 40));
    for (const Blossom& blossom : blossoms) {
        QPainterPath petals;
        // Neighbouring petals overlap, and this rule keeps the overlaps filled.
        petals.setFillRule(Qt::WindingFill);
        const QPointF middle = hand + QPointF(blossom.x, blossom.y);
        for (int i = 0; i < 5; ++i) {
            // 1.2566 is a fifth of a full turn in radians. Adding x turns each blossom
            // differently, so they don't look stamped.
            const double angle = 1.2566 * i + blossom.x;
            // The radius equals the distance from the middle, so all petals meet there and reach
            // out to 1.12 of `size`.
            petals.addEllipse(middle + blossom.size * 0.56 * QPointF(std::cos(angle), std::sin(angle)),
                              blossom.size * 0.56, blossom.size * 0.56);
        }
        sheet.fill(petals.translated(0.4, 0.7), QColor(0, 0, 0, 60));
        sheet.fill(petals, QColor(blossom.color));
        sheet.glow(middle, blossom.size * 0.5, blossom.size * 0.5, QColor(120, 60, 20, 200));
    }
}
