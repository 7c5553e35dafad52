/*
 * Paints one picture that holds a tile of cloth for each team and, below the tiles, the numbers
 * for the riders' backs. `paintKits` moves the painter to a tile and clips it there, so `paintKit`
 * can work in coordinates that begin at 0, 0. `paintKit` lays down plain colour, lets `sew` put
 * the patterned pieces on it and prints the sponsor on top, so later steps cover earlier ones. The
 * mesh of the rider relies on the same positions, so both have to change together.
 */
#include "kit_patterns.h"
#include "paintings.h"

#include <QFontMetricsF>
#include <QPainter>

#include <array>

namespace {

constexpr QSize atlas(2048, 2048), tile(256, 320);
constexpr int tilesInRow = 8, mostTiles = 40;
// Five rows of eight tiles end at 5 × 320 = 1600, where the numbers begin. Their ten rows of 24
// take 2040 × 440 pixels, which still fits.
constexpr int numbers = 240, numbersInRow = 24, numbersFrom = 1600;
constexpr QSize numberSize(85, 44);

// Where the pieces of cloth lie on a tile; rider_mesh.cpp lays them around the rider.
constexpr QRectF body(4, 4, 120, 200), leftSleeve(132, 4, 56, 112), rightSleeve(196, 4, 56, 112),
    leg(132, 124, 56, 112), helmet(4, 212, 120, 60), chest(134, 246, 116, 34);
// Pieces need at least twice this much between them: the body ends at 124 and the left sleeve
// begins at 132, so their margins meet at 128.
constexpr double overlap =
    4;  // pixels around each piece: smaller copies of the picture blend with what lies beside

/// Colours that can't be read are black.
QColor colourOf(const QString& digits) {
    const QColor colour('#' + digits);
    return colour.isValid() ? colour : QColor(Qt::black);
}

QColor blend(QColor from, QColor to, float part) {
    const auto mix = [part](float a, float b) { return a + (b - a) * part; };
    return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()),
                            mix(from.blueF(), to.blueF()));
}

void sew(QPainter& painter, const QRectF& at, QSizeF piece, const QPainterPath& pattern, QColor first,
         QColor second) {
    const QRectF whole = at.adjusted(-overlap, -overlap, overlap, overlap);
    painter.save();
    // Set before the transform, so it counts in tile pixels. It keeps a pattern that reaches
    // beyond its piece off the neighbours.
    painter.setClipRect(whole);
    painter.fillRect(whole, first);
    // Patterns are drawn in units of `piece`: the body's 60 × 100 come out doubled on 120 × 200
    // pixels. `true` adds this to the tile's shift instead of replacing it.
    painter.setTransform(KitPatterns::panelOn(piece, at.topLeft(), at.topRight(), at.bottomLeft()), true);
    painter.fillPath(pattern, second);
    painter.restore();
}

/// The sponsor over the number, on a quiet ground so that it can be read on any pattern.
void printSponsor(QPainter& painter, const PictureKit& kit, QColor ground, QPointF middle) {
    const QString word = kit.sponsor.section(' ', 0, 0).toUpper();
    if (word.isEmpty()) return;
    painter.save();
    painter.translate(middle);
    painter.scale(1, 1.2);
    const QFont font = fittedFont(word, 26, 92, true);
    // At the full 26 pixels the ground is 26 × 1.24 × 1.2, about 39 pixels high, and fits the
    // chest's 42 with its margins.
    const double width = QFontMetricsF(font).horizontalAdvance(word), height = font.pixelSize() * 1.24;
    painter.setPen(Qt::NoPen);
    painter.setBrush(ground);
    painter.drawRoundedRect(QRectF(-width / 2 - 4, -height / 2, width + 8, height), 4, 4);
    painter.setFont(font);
    painter.setPen(inkOn(ground));
    painter.drawText(QRectF(-70, -20, 140, 40), Qt::AlignCenter, word);
    painter.restore();
}

void paintKit(QPainter& painter, const PictureKit& kit) {
    const QColor first = colourOf(kit.jerseyColor), second = colourOf(kit.jerseyColor2);
    const QColor shorts = colourOf(kit.shortsColor), shorts2 = colourOf(kit.shortsColor2);
    painter.fillRect(QRect({0, 0}, tile), first);
    const KitPatterns::Jersey pattern = KitPatterns::jersey(kit.jersey);
    sew(painter, body, {60, 100}, pattern.body, first, second);
    painter.setPen(QPen(QColor(0, 0, 0, 70), 1.6));  // pockets
    painter.drawLine(8, 150, 120, 150);
    for (const int x : {44, 84}) painter.drawLine(x, 150, x, 202);
    constexpr int chestBand = 2;  // covers the place between the shoulders
    const QColor ground = kit.jersey == chestBand ? second : first;
    printSponsor(painter, kit, ground, {64, 98});
    painter.fillRect(chest.adjusted(-overlap, -overlap, overlap, overlap), ground);
    printSponsor(painter, kit, ground, chest.center());

    sew(painter, leftSleeve, {50, 100}, pattern.leftSleeve, first, second);
    sew(painter, rightSleeve, {50, 100}, pattern.rightSleeve, first, second);
    sew(painter, leg, {50, 100}, KitPatterns::leg(kit.shorts), shorts, shorts2);
    // It is as broad as the leg with both margins, 128 to 192, so no gap shows at the seam.
    painter.fillRect(QRectF(128, 214, 64, 5), blend(shorts, shorts2, 0.55F));  // the cuff

    painter.fillRect(helmet.adjusted(-overlap, -overlap, overlap, overlap), first);
    painter.fillRect(QRectF(46, 208, 36, 68), second);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(14, 16, 22));
    for (int vent = 0; vent < 5; ++vent)
        painter.drawRoundedRect(QRectF(20 + vent * 20.5, 226 + (vent % 2 ? -6 : 0), 6, 34), 3, 3);

    // A very dark jersey leaves the frame to the second colour: 000000 has grey 0 and is passed
    // over, FF0018 has 91 and stays.
    const QColor bike = qGray(first.rgb()) > 60 ? first : second;
    int x = 0;
    for (const QColor& swatch : {bike, second, first, QColor(22, 24, 30)}) {
        painter.fillRect(x, 280, 32, 40, swatch);
        x += 32;
    }
}

}  // namespace

QImage paintKits(const QList<PictureKit>& kits) {
    QImage image(atlas, QImage::Format_RGB32);
    image.fill(Qt::gray);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    // Kits after the fortieth get no tile, as they would run into the numbers. The kit with index
    // 10 lies in column 2 of row 1, at 512, 320.
    for (int number = 0; number < std::min(static_cast<int>(kits.size()), mostTiles); ++number) {
        painter.save();
        painter.translate(number % tilesInRow * tile.width(), number / tilesInRow * tile.height());
        painter.setClipRect(QRect({0, 0}, tile));
        paintKit(painter, kits[number]);
        painter.restore();
    }
    painter.setFont(signFont(36, QFont::Black));
    for (int number = 0; number < numbers; ++number) {
        const QRectF cloth(QPointF(number % numbersInRow * numberSize.width(),
                                   numbersFrom + number / numbersInRow * numberSize.height()),
                           numberSize);
        painter.fillRect(cloth, QColor(250, 250, 248));
        painter.fillRect(QRectF(cloth.left(), cloth.bottom() - 7, cloth.width(), 7), QColor("#ffd105"));
        painter.setPen(QColor(12, 14, 22));
        // Moved up by about half the height of the yellow strip, so that the number stands in the
        // middle of the white.
        painter.drawText(cloth.adjusted(0, -4, 0, -4), Qt::AlignCenter, QString::number(number + 1));
    }
    return image;
}
