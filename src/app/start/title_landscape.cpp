/*
 * Paints the title picture as separate layers, each chosen by name and drawn in units that don't
 * depend on the image's size. layer() looks up the paint function, scales so that the asked strip
 * fills the image, and passes the width in units. What looks random comes from chance(), which
 * keeps no state, so a layer comes out the same each time and in whatever order. The mountains
 * share paintRange, which takes the shape from crestOf and the colours from faceOf; crowd, wall,
 * asphalt and grass follow road(), so they fit together although crowd and road are separate
 * layers.
 */
#include "title_landscape.h"

#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

namespace {

using TitleLandscape::height;

constexpr double horizon = 500;   // where the sky ends, if no mountain stood before it
constexpr QPointF sun{930, 478};  // just gone behind the peaks

/// A number from 0 to 1 that looks like chance, but is the same every time.
double chance(int x, int y) {
    // Unsigned arithmetic wraps, so overflow and negative places are well defined. The last 24
    // bits are divided by their highest value, so both 0 and 1 can come out; chance(0, 0) is
    // exactly 0. Callers use y as the number of a feature, such as 8 for a star's size and 9 for
    // its brightness: two features with the same number would vary together.
    quint32 bits = static_cast<quint32>(x) * 374761393U + static_cast<quint32>(y) * 668265263U;
    bits = (bits ^ (bits >> 13)) * 1274126177U;
    return static_cast<double>((bits ^ (bits >> 16)) & 0xffffffU) / 0xffffff;
}

double smooth(double share) { return share * share * (3 - 2 * share); }
double mix(double from, double to, double share) { return from + (to - from) * share; }

/// Rolling values from 0 to 1, one swing a unit.
double noise(double x, double y) {
    // Rounds down rather than towards zero, so that the share stays between 0 and 1 left of the
    // origin too: x = -0.5 lies in column -1 with share 0.5.
    const int column = static_cast<int>(std::floor(x));
    const int row = static_cast<int>(std::floor(y));
    const double across = smooth(x - column);
    return mix(mix(chance(column, row), chance(column + 1, row), across),
               mix(chance(column, row + 1), chance(column + 1, row + 1), across), smooth(y - row));
}

/// The same with finer and finer detail. `sharp` folds the swings to crests, as in rock.
double detailed(double x, double y, int octaves, bool sharp) {
    double sum = 0;
    double weight = 0.5;
    // The weights 1/2, 1/4 and so on add up to less than 1, to 63/64 with six octaves. The factor
    // 2.03 instead of 2 and the shift by i keep the grids of the octaves from lying on each other,
    // which would show as a pattern.
    for (int i = 0; i < octaves; ++i, x *= 2.03, y *= 2.03, weight /= 2) {
        const double value = noise(x + 17 * i, y + 31 * i);
        // Folded, a value of 0.5 gives 1, while 0 and 1 both give 0, so a sharp crest stands where
        // the noise passes through the middle.
        sum += weight * (sharp ? 1 - std::abs(2 * value - 1) : value);
    }
    return sum;
}

// A range of mountains, from its crest down to where the next one hides it.
struct Range {
    double crest;   // of its lowest parts, units from the top
    double rise;    // how far the summits stand above that
    double length;  // from one summit to the next
    int seed;
    double relief;  // how strongly the light shapes its faces
    double snow;    // from this far below a summit's top upwards
    QRgb lit;
    QRgb shaded;
    QRgb haze;    // what its foot fades into
    double foot;  // below this it is hidden
};

const Range peaks{440, 210, 300, 11, 1.0, 60, 0xffd98a86, 0xff5d4377, 0xffc9767f, 500};
const Range ridge{492, 110, 210, 47, 0.7, 0, 0xff7a4a72, 0xff362d58, 0xff6e456f, 570};
const Range hills{560, 70, 260, 83, 0.35, 0, 0xff3a3057, 0xff1d2142, 0xff262848, 690};

double crestOf(const Range& land, double x) {
    // y grows downwards, so the rise is subtracted: the peaks reach from 440 up to about 233 at
    // most, since six octaves end at 63/64. The seed picks the row of the noise, a different one
    // for each range. Snow also decides whether the crest is sharp.
    return land.crest - land.rise * detailed(x / land.length, land.seed, 6, land.snow > 0);
}

QRgb blend(QRgb from, QRgb to, double share) {
    const auto part = [&](int a, int b) { return static_cast<int>(std::lround(mix(a, b, share))); };
    return qRgb(part(qRed(from), qRed(to)), part(qGreen(from), qGreen(to)), part(qBlue(from), qBlue(to)));
}

/// The colour of a mountain's face at `below` units under its crest: gullies run down it, and the low sun
/// lights one side of them.
QRgb faceOf(const Range& land, double x, double below) {
    constexpr double depth = 170;  // over which a face sinks into the haze
    const double y = below + land.seed * 100;
    const double across = (x + 0.4 * below * std::sin(x / land.length * 5 + land.seed)) / 46;
    // Compares the rock with that about 5 units to the side (0.11 of 46), which gives the
    // steepness across the gullies.
    const double slope = detailed(across, y / 150, 3, true) - detailed(across + 0.11, y / 150, 3, true);
    const double light = std::clamp(0.45 + land.relief * slope * 4, 0.0, 1.0);
    QRgb color = blend(land.shaded, land.lit, light);
    if (land.snow > 0) {
        // On the peaks the snow ends 21 to 99 units below the crest, as the noise has it, and up
        // to 13 units lower on lit faces or higher on shaded ones. The next line fades it out over
        // the last 16 units.
        const double edge = land.snow * (0.35 + 1.3 * noise(x / 23, y / 40)) + 26 * (light - 0.5);
        const double cover = smooth(std::clamp((edge - below) / 16, 0.0, 1.0));
        color = blend(color, blend(0xff8d7fb0, 0xffffe6d2, smooth(std::clamp(2 * light - 0.45, 0.0, 1.0))),
                      cover);
    }
    // Stops at nine tenths, so a trace of the relief is left even in the deepest haze; 85 units
    // down the share is 0.45.
    return blend(color, land.haze, smooth(std::clamp(below / depth, 0.0, 1.0)) * 0.9);
}

/// A range from its crest down. The faces are soft, so every second unit is enough for them.
void paintRange(QPainter& painter, const Range& land, double width) {
    constexpr double cell = 2;
    const double top = land.crest - land.rise;
    QImage faces(static_cast<int>(width / cell) + 2, static_cast<int>((land.foot - top) / cell) + 1,
                 QImage::Format_RGB32);
    for (int column = 0; column < faces.width(); ++column) {
        // The middle of the column, as the image starts one cell left of the picture: column 0
        // covers -2 to 0 and is sampled at -1.
        const double x = (column - 0.5) * cell;
        const double crest = crestOf(land, x);
        const QRgb edge = faceOf(land, x, 0);
        for (int row = 0; row < faces.height(); ++row) {
            const double below = top + row * cell - crest;
            // Above the crest goes the colour of the crest itself, so the smooth scaling mixes in
            // nothing foreign along the outline, and no pixel stays unset.
            faces.setPixel(column, row, below > 0 ? faceOf(land, x, below) : edge);
        }
    }
    QPainterPath outline({-cell, height});
    for (double x = -cell; x <= width + cell; x += 1) outline.lineTo(x, crestOf(land, x));
    outline.lineTo(width + cell, height);
    outline.closeSubpath();
    painter.fillPath(outline, QColor(land.haze));
    QBrush rock(faces);
    rock.setTransform(QTransform::fromTranslate(-cell, top).scale(cell, cell));
    // A textured brush repeats, so below the image its top rows would come again. The clip ends
    // the rock at the foot, and the haze painted before shows from there down.
    painter.setClipRect(QRectF(0, 0, width, land.foot));
    painter.fillPath(outline, rock);
    painter.setClipping(false);
}

/// Long thin clouds that catch the last light from below.
void paintClouds(QPainter& painter, double width) {
    painter.setPen(Qt::NoPen);
    for (int i = 0; i < 26; ++i) {
        // The square root crowds the clouds towards the warm lower sky: a chance of 0.25 already
        // gives the middle height, 280.
        const double y = 150 + 260 * std::sqrt(chance(i, 1));
        const double length = 120 + 300 * chance(i, 2);
        const double x = (width + 400) * chance(i, 3) - 200;
        const double thickness = 2 + 7 * chance(i, 4);
        const double warmth = (y - 150) / 260;
        QRadialGradient wisp(0, 0, 1);
        const QColor color(static_cast<int>(mix(150, 255, warmth)), static_cast<int>(mix(90, 176, warmth)),
                           static_cast<int>(mix(150, 128, warmth)), 88);
        wisp.setColorAt(0, color);
        wisp.setColorAt(1, QColor(color.red(), color.green(), color.blue(), 0));
        painter.save();
        painter.translate(x, y);
        painter.scale(length, thickness);
        painter.fillRect(QRectF(-1, -1, 2, 2), wisp);
        painter.restore();
    }
}

void paintSky(QPainter& painter, double width) {
    QLinearGradient dusk(0, 0, 0, horizon);
    dusk.setStops({{0, 0xff0b1226},
                   {0.28, 0xff1a2148},
                   {0.5, 0xff43326a},
                   {0.68, 0xff8f4676},
                   {0.82, 0xffd9696a},
                   {0.93, 0xfff7a668},
                   {1, 0xffffd08a}});
    painter.fillRect(QRectF(0, 0, width, height), dusk);

    QRadialGradient glow(sun, 430);
    glow.setStops({{0, QColor(255, 236, 170, 235)},
                   {0.2, QColor(255, 196, 110, 150)},
                   {0.45, QColor(250, 120, 100, 66)},
                   {0.7, QColor(200, 70, 120, 22)},
                   {1, QColor(140, 50, 120, 0)}});
    painter.fillRect(QRectF(0, 0, width, height), glow);
    paintClouds(painter, width);
}

void paintPeaks(QPainter& painter, double width) { paintRange(painter, peaks, width); }
void paintRidge(QPainter& painter, double width) { paintRange(painter, ridge, width); }

void paintStars(QPainter& painter, double width) {
    painter.setPen(Qt::NoPen);
    for (int i = 0; i < 150; ++i) {
        const double depth = chance(i, 7);
        const double size = 0.5 + 0.9 * std::pow(chance(i, 8), 4);
        painter.setBrush(
            QColor(255, 244, 226, static_cast<int>(230 * (1 - depth) * (0.4 + 0.6 * chance(i, 9)))));
        painter.drawEllipse(QPointF(width * chance(i, 6), 330 * depth), size, size);
    }
}

/// Windows of the villages that the valley hides in its folds.
void paintLights(QPainter& painter, double) {
    painter.setPen(Qt::NoPen);
    const std::array<QPointF, 3> villages = {{{250, 596}, {700, 588}, {1130, 600}}};
    for (size_t village = 0; village < villages.size(); ++village) {
        for (int i = 0; i < 17; ++i) {
            const int seed = static_cast<int>(village) * 40 + i;
            // The sum of two chances gathers the lights in the middle of a village and thins them
            // out towards both ends, -1 and 1.
            const double spread = chance(seed, 21) + chance(seed, 22) - 1;
            const QPointF at =
                villages[village] + QPointF(62 * spread, 9 * chance(seed, 23) + 5 * std::abs(spread));
            QRadialGradient glow(at, 5);
            glow.setColorAt(0, QColor(255, 200, 110, 90));
            glow.setColorAt(1, QColor(255, 200, 110, 0));
            painter.fillRect(QRectF(at.x() - 5, at.y() - 5, 10, 10), glow);
            painter.setBrush(QColor(255, 222, 150, 220));
            painter.drawEllipse(at, 0.9, 0.9);
        }
    }
}

QPainterPath under(double width, double drop) {
    QPainterPath path({-10, height + 10});
    for (double x = -10; x <= width + 10; x += 8) path.lineTo(x, TitleLandscape::road(x) + drop);
    path.lineTo(width + 10, height + 10);
    path.closeSubpath();
    return path;
}

/// A line along the road.
QPainterPath along(double width, double drop) {
    QPainterPath path({-10, TitleLandscape::road(-10) + drop});
    for (double x = 0; x <= width + 10; x += 8) path.lineTo(x, TitleLandscape::road(x) + drop);
    return path;
}

/// Somebody who waits behind the wall; `head` is the middle of the head.
void paintSpectator(QPainter& painter, QPointF head, QRgb coat, int seed) {
    const QColor cloth(blend(coat, hills.shaded, 0.5));
    const QColor skin(0x8a5f5c);
    const auto arm = [&](int side, bool isUp) {
        const QPointF shoulder = head + QPointF(side * 4.2, 8.5);
        const QPointF elbow = shoulder + (isUp ? QPointF(side * 4.5, -5) : QPointF(side * 2.5, 8));
        const QPointF hand = elbow + (isUp ? QPointF(side * 0.5, -8) : QPointF(-side * 1.5, 8));
        painter.setPen(QPen(skin, 2.2, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(elbow, hand);
        painter.setPen(QPen(cloth, 3, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(shoulder, elbow);
        return hand;
    };
    arm(-1, chance(seed, 63) > 0.5);
    const QPointF hand = arm(1, chance(seed, 64) > 0.4);

    painter.fillRect(QRectF(head + QPointF(-4.4, 25), QSizeF(8.8, 28)), QColor(0x1b1c38));  // trousers
    QPainterPath body(head + QPointF(-5.6, 9));
    body.quadTo(head + QPointF(0, 4), head + QPointF(5.6, 9));
    body.lineTo(head + QPointF(4.8, 28));
    body.lineTo(head + QPointF(-4.8, 28));
    painter.fillPath(body, cloth);
    painter.setPen(Qt::NoPen);
    painter.setBrush(skin);
    painter.drawEllipse(head, 3.3, 4);
    painter.setBrush(QColor(blend(seed % 3 ? 0xff2a1f2b : coat, hills.shaded, 0.3)));
    painter.drawChord(QRectF(head - QPointF(3.7, 4.6), QSizeF(7.4, 8.4)), 0, 180 * 16);

    // A raised hand lies 4.5 above the middle of the head, a lowered one 24.5 below it, so this
    // tells which way the second arm went.
    if (hand.y() > head.y() || seed % 4) return;  // the others wave a flag
    painter.setPen(QPen(QColor(0x6b5a78), 1));
    painter.drawLine(hand + QPointF(0, 3), hand + QPointF(3, -24));
    QPainterPath flag(hand + QPointF(3, -24));
    flag.cubicTo(hand + QPointF(10, -29), hand + QPointF(14, -19), hand + QPointF(22, -24));
    flag.lineTo(hand + QPointF(20.5, -12));
    flag.cubicTo(hand + QPointF(13, -8), hand + QPointF(9, -17), hand + QPointF(1.7, -13));
    painter.fillPath(flag, QColor(blend(coat, 0xffffd105, 0.5)));
}

void paintCrowd(QPainter& painter, double) {
    constexpr std::array<QRgb, 6> coats = {0xffc0405a, 0xffe0a840, 0xff4a78c8,
                                           0xff4fa882, 0xffcfc8dc, 0xff8d55a8};
    constexpr std::array<std::array<double, 2>, 4> groups = {
        {{96, 240}, {430, 480}, {905, 1120}, {1290, 1400}}};
    for (const auto& [from, to] : groups) {
        for (double x = from; x < to; x += 10 + 12 * chance(static_cast<int>(x), 61)) {
            const int seed = static_cast<int>(x);
            // A figure ends 53 units below the middle of the head, so even the tallest, at 58,
            // reaches down to 5 above the road, behind the bank that begins at 12 above it. This
            // needs the road layer to lie over this one.
            const double size = 46 + 12 * chance(seed, 62);  // above the road
            paintSpectator(painter, {x, TitleLandscape::road(x) - size}, coats[seed % coats.size()], seed);
        }
    }
}

void paintRoad(QPainter& painter, double width) {
    using TitleLandscape::roadWidth;
    QLinearGradient bank(0, 600, 0, height);
    bank.setColorAt(0, 0xff1c2140);
    bank.setColorAt(1, 0xff0e1328);
    // The order is from back to front: the filled shapes reach down to the bottom edge, so each
    // later one covers the lower part of what came before. The asphalt, from 4 above the road's
    // line, thus hides the bank under the wall.
    painter.fillPath(under(width, -12), bank);  // the slope above the road, with the wall's top as its edge

    // A low wall of stones, lit along its top
    painter.strokePath(along(width, -9), QPen(QColor(0x4d4366), 9));
    painter.strokePath(along(width, -13.4), QPen(QColor(0xc98381), 1.4));
    for (double x = 0; x < width; x += 9 + 9 * chance(static_cast<int>(x), 31)) {
        const double y = TitleLandscape::road(x) - 9;
        painter.fillRect(QRectF(x, y - 4, 1, 4 + 4 * chance(static_cast<int>(x), 32)), QColor(0x352f52));
    }

    QLinearGradient asphalt(0, 0, width, 0);
    asphalt.setStops({{0, 0xff2b2c4b}, {0.7, 0xff50405f}, {1, 0xff37314f}});
    painter.fillPath(under(width, -4), asphalt);
    painter.strokePath(along(width, -1.5), QPen(QColor(255, 226, 205, 150), 1.3));
    painter.strokePath(along(width, roadWidth - 2), QPen(QColor(255, 226, 205, 190), 1.8));

    QLinearGradient verge(0, 640, 0, height);
    verge.setColorAt(0, 0xff191c36);
    verge.setColorAt(1, 0xff090d1b);
    painter.fillPath(under(width, roadWidth + 2), verge);
    for (int i = 0; i < width / 2; ++i) {  // grass against the light asphalt
        const double x = 2 * i + 2 * chance(i, 33);
        const double y = TitleLandscape::road(x) + roadWidth + 3;
        const double blade = 2 + 6 * std::pow(chance(i, 34), 2);
        painter.setPen(QPen(QColor(0x191c36), 1.1));
        painter.drawLine(QPointF(x, y), QPointF(x + 3 * chance(i, 35) - 1.5, y - blade));
    }
}

/// A spruce with its foot at the origin.
QPainterPath spruce(double size, int seed) {
    QPainterPath tree({0, -size});
    constexpr int storeys = 9;
    const auto side = [&](int sign) {
        std::vector<QPointF> points;
        for (int i = 1; i <= storeys; ++i) {
            const double y = -size * (1 - i / (storeys + 0.5));
            // Lower storeys reach further, up to 0.3 of the size at the ninth. 40 + sign gives the
            // two sides different numbers, so the tree isn't a mirror image.
            const double reach = size * 0.24 * i / storeys * (0.75 + 0.5 * chance(seed + i, 40 + sign));
            points.emplace_back(sign * reach, y + size * 0.025);
            points.emplace_back(sign * reach * 0.45, y);
        }
        return points;
    };
    for (const QPointF& point : side(1)) tree.lineTo(point);
    tree.lineTo(size * 0.02, size * 0.1);
    tree.lineTo(-size * 0.02, size * 0.1);
    const auto left = side(-1);
    // Backwards, because the outline comes up again from the trunk to the top; in the order of the
    // right side it would cross itself.
    std::for_each(left.rbegin(), left.rend(), [&](const QPointF& point) { tree.lineTo(point); });
    tree.closeSubpath();
    return tree;
}

void paintHills(QPainter& painter, double width) {
    paintRange(painter, hills, width);
    for (double x = -20; x < width + 20; x += 4 + 7 * chance(static_cast<int>(x), 51)) {
        const int seed = static_cast<int>(x) + 7;
        if (noise(x / 150, 5) < 0.4) continue;  // clearings
        const double size = 12 + 16 * chance(seed, 52);
        // The foot lies 6 to 20 units under the crest, so the trees stand on the slope and not on
        // its edge.
        const double foot = crestOf(hills, x) + 6 + 14 * chance(seed, 53);
        painter.fillPath(spruce(size, seed).translated(x, foot),
                         QColor(blend(hills.shaded, hills.lit, 0.5 * chance(seed, 54))));
    }
}

/// A clump of the nearest trees, darker than all the rest, for the picture's left side.
void paintTrees(QPainter& painter, double) {
    const std::array<std::array<double, 2>, 6> trees = {
        {{8, 250}, {-14, 300}, {66, 190}, {108, 120}, {36, 150}, {146, 74}}};  // place, size
    for (const auto& [x, size] : trees) {
        // The size is the seed too, so two trees of the same size would look alike. The foot is 12
        // below the picture, which hides the trunks.
        painter.fillPath(spruce(size, static_cast<int>(size)).translated(x, height + 12), QColor(0x070a16));
    }
}

}  // namespace

double TitleLandscape::road(double x) {
    // The line climbs by 0.03 a unit to the right, from about 657 at x = 0, with two waves of at
    // most 13 together. Wall, crowd and verge are placed from it, so a change moves them along,
    // but not the gradients or villages, which have fixed heights.
    return 634 - 0.03 * (x - 640) + 9 * std::sin(x / 260) + 4 * std::sin(x / 97 + 1);
}

QImage TitleLandscape::layer(const QString& name, QSize size) {
    using Paint = void (*)(QPainter&, double width);
    static const std::map<QString, Paint> layers = {
        {"sky", paintSky},     {"stars", paintStars}, {"peaks", paintPeaks},
        {"ridge", paintRidge}, {"hills", paintHills}, {"lights", paintLights},
        {"crowd", paintCrowd}, {"road", paintRoad},   {"trees", paintTrees}};
    const auto layer = layers.find(name.section('/', 0, 0));
    const double top = name.section('/', 1, 1).toDouble();
    const double bottom = name.section('/', 2, 2).toDouble();
    // A missing part of the name counts as 0, so "sky" alone, with 0 and 0, gives a null image
    // just like an unknown name.
    if (layer == layers.end() || bottom <= top) return {};
    QImage image(size,
                 layer->second == paintSky ? QImage::Format_RGB32 : QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    // For "sky/0/300" and a size of 1200 by 600 the unit is 2 pixels, and the paint function gets
    // a width of 600 units.
    const double unit = size.height() / (bottom - top);
    painter.scale(unit, unit);
    painter.translate(0, -top);
    layer->second(painter, size.width() / unit);
    return image;
}
