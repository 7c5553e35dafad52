/*
 * Paints the wall of a team's hall and, apart from it, the team's name on a clear ground. Both
 * take their colours from the team's paint and choose the letters by the same test of contrast. On
 * the wall each team colour is first mixed with the hall's darkness, while the separate name keeps
 * its full colour.
 */
#include "paintings.h"
#include "race_kits.h"

#include <QPainter>

#include <cmath>

namespace {

/// The band's colour, if it can be read on the other one.
QColor lettersOf(const TeamPaint& paint) {
    constexpr int readable = 70;
    // Compares brightness alone: two strong colours of equal grey, such as a red and a green,
    // count as unreadable, and the ink for the body's colour is taken.
    const bool isReadable = std::abs(qGray(paint.band.rgb()) - qGray(paint.body.rgb())) > readable;
    return isReadable ? paint.band : inkOn(paint.body);
}

/// As it looks in the dark of the hall; `part` 1 is its own colour.
QColor dimmed(const QColor& colour, qreal part) {
    const QColor dark = hallDark();
    // Goes in a straight line from the dark to the colour: a red of 200 at part 0.12 gives 12 +
    // 188 × 0.12, cut to 34.
    const auto between = [part](int from, int to) { return static_cast<int>(from + (to - from) * part); };
    return {between(dark.red(), colour.red()), between(dark.green(), colour.green()),
            between(dark.blue(), colour.blue())};
}

}  // namespace

QColor hallDark() { return "#0c151d"; }

QImage paintHallWall(const PictureKit& kit) {
    // Two panels side by side: the name on the left one, the slanting bands on the right one, a
    // lamp over each.
    constexpr int panel = 768, height = 640;
    const TeamPaint paint = teamPaint(kit);
    QImage image(2 * panel, height, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    QLinearGradient wall(0, 0, 0, height);
    wall.setColorAt(0, hallDark());
    wall.setColorAt(0.25, dimmed(paint.body, 0.12));
    wall.setColorAt(0.8, dimmed(paint.body, 0.46));
    wall.setColorAt(1, dimmed(paint.body, 0.2));
    painter.fillRect(image.rect(), wall);

    const QString name = kit.sponsor.toUpper();
    painter.setPen(dimmed(lettersOf(paint), 0.94));
    painter.setFont(fittedFont(name, 118, panel * 0.86, true));
    painter.drawText(QRectF(0, height * 0.30, panel, height * 0.34), Qt::AlignCenter, name);

    // The name needed a pen; without this the bands and lamps would get outlines.
    painter.setPen(Qt::NoPen);
    constexpr qreal top = height * 0.2, slant = 130;
    const auto band = [&](qreal left, qreal wide, const QColor& colour) {
        QLinearGradient shine(0, top, 0, height);
        shine.setColorAt(0, dimmed(colour, 0.55));
        shine.setColorAt(0.7, dimmed(colour, 0.95));
        shine.setColorAt(1, dimmed(colour, 0.6));
        painter.setBrush(shine);
        // Leans to the right by `slant` at the top. The two bands stand 18 pixels apart, as 408 −
        // (200 + 190) = 18.
        painter.drawPolygon(QPolygonF(
            {{left + slant, top}, {left + slant + wide, top}, {left + wide, height}, {left, height}}));
    };
    band(panel + 200, 190, paint.body);
    band(panel + 408, 56, paint.band);

    constexpr qreal lamp = height * 0.11;
    for (const int left : {0, panel}) {
        painter.setBrush(QColor(190, 215, 245, 9));
        // Thirteen faint shapes lie over one another, so the glow is strongest at the tube, where
        // all of them overlap. The widest ends 6 pixels inside the panel and just above the bands.
        for (int wide = 6; wide <= 54; wide += 4)
            painter.drawRoundedRect(
                QRectF(left + 60, lamp, panel - 120, 0).adjusted(-wide, -wide, wide, wide), wide, wide);
        painter.setBrush(QColor(244, 249, 255));
        painter.drawRoundedRect(QRectF(left + 60, lamp - 5, panel - 120, 10), 5, 5);
    }
    return image;
}

QImage paintTeamName(const PictureKit& kit) {
    constexpr QSize size(1024, 256);
    const QColor letters = lettersOf(teamPaint(kit));
    QImage image(size, QImage::Format_ARGB32);
    // Clear, but in the letters' own colour, so their soft edges don't mix with a foreign one.
    image.fill(QColor(letters.red(), letters.green(), letters.blue(), 0));
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::TextAntialiasing);
    painter.setPen(letters);
    const QString name = kit.sponsor.toUpper();
    painter.setFont(fittedFont(name, 170, size.width() * 0.94, true));
    painter.drawText(image.rect(), Qt::AlignCenter, name);
    return image;
}
