#include "kit_patterns.h"
#include "pictures.h"

#include <QPainterPath>
#include <QTransform>

#include <algorithm>

namespace {

// Drawn in units: a jersey is 100 wide and 92 high, shorts hang out 46 below it.
constexpr double kitWidth = 100;
constexpr double jerseyHeight = 92;
constexpr double outfitHeight = 138;
constexpr double detailFrom = 0.45;  // pixels a unit; in smaller pictures seams and folds would only blur

struct Colors {
    QColor first;
    QColor second;
};

/// A piece of cloth.
struct Piece {
    QPainterPath outline;
    QTransform panel;      ///< from the pattern's units to where the piece lies
    QPainterPath pattern;  ///< in the pattern's units
    QLineF light;          ///< across the piece: its sides turn away from the light
};

const QTransform mirror(-1, 0, 0, 1, kitWidth, 0);

/// A shape from its left half, which runs from the middle line above to the middle line below.
QPainterPath symmetric(const QPainterPath& leftHalf) {
    QPainterPath whole = leftHalf;
    whole.connectPath(mirror.map(leftHalf).toReversed());
    whole.closeSubpath();
    return whole;
}

/// The seam between body and sleeve, from the collar to the armpit.
QPainterPath raglan() {
    QPainterPath seam({40.3, 9.5});
    seam.cubicTo({37, 19}, {32, 28}, {28, 37.5});
    return seam;
}

Piece body(const QPainterPath& pattern) {
    QPainterPath half({50, 18});
    half.cubicTo({45, 17.5}, {41, 14}, {40.3, 9.5});
    half.connectPath(raglan());
    half.cubicTo({29, 50}, {30.8, 57}, {30.8, 67});
    half.cubicTo({30.8, 76}, {29.7, 82}, {29.5, 90});
    half.cubicTo({36, 91.6}, {43, 92}, {50, 92});
    return {symmetric(half),
            KitPatterns::panelOn({60, 100}, {27, 9}, {73, 9}, {27, 92}),
            pattern,
            {28, 0, 72, 0}};
}

/// The sleeve on the left of the picture.
Piece sleeve(const QPainterPath& pattern) {
    QPainterPath outline({41, 8.2});
    outline.cubicTo({34, 11.5}, {27, 13}, {21.5, 19.5});
    outline.cubicTo({15, 27}, {9.5, 35.5}, {4.5, 44});
    outline.cubicTo({7.5, 47}, {11, 49.5}, {16, 51});
    outline.cubicTo({20, 46}, {24.5, 42}, {30, 39});
    outline.lineTo(44, 12);
    outline.closeSubpath();
    return {outline,
            KitPatterns::panelOn({50, 100}, {20.5, 13.5}, {33.5, 21.3}, {2.5, 43.5}),
            pattern,
            {11, 28, 24, 36}};
}

/// A leg of the shorts on the left of the picture, seen below the jersey.
Piece leg(const QPainterPath& pattern) {
    QPainterPath outline({50, 86});
    outline.lineTo(30, 86);
    outline.cubicTo({27.5, 99}, {27.5, 114}, {30, 135});
    outline.cubicTo({35, 137}, {40, 137.4}, {45.5, 136.6});
    outline.cubicTo({47.5, 124}, {49.4, 114}, {50, 104});
    outline.closeSubpath();
    return {outline, KitPatterns::panelOn({50, 100}, {28, 86}, {51, 86}, {28, 137}), pattern, {27, 0, 50, 0}};
}

/// The inside of the back, seen through the neck.
QPainterPath neck() {
    QPainterPath half({50, 4.5});
    half.cubicTo({46, 4.5}, {43, 5}, {41.3, 6});
    half.cubicTo({42.5, 10}, {45.5, 13}, {50, 13.6});
    return symmetric(half);
}

QPainterPath collar() {
    QPainterPath half({50, 13.4});
    half.cubicTo({45.5, 13}, {42.5, 10}, {41.3, 5.8});
    half.lineTo(39.4, 8.6);
    half.cubicTo({40.5, 14}, {45, 18}, {50, 18.4});
    return symmetric(half);
}

/// Where the cloth pulls at the armpits and folds at the waist.
QPainterPath creases() {
    QPainterPath left({28.3, 39});
    left.cubicTo({33, 43}, {38, 45}, {45, 45.5});
    left.cubicTo({38, 46.5}, {33, 46}, {28.8, 43});
    left.closeSubpath();
    left.moveTo(31.5, 62);
    left.cubicTo({35, 66}, {39, 67.5}, {44, 67.5});
    left.cubicTo({39, 69}, {35, 69}, {31.5, 66});
    left.closeSubpath();
    QPainterPath both = left;
    both.addPath(mirror.map(left).translated(0, 2));
    return both;
}

QColor shade(double strength) { return QColor::fromRgbF(0, 0, 0, strength); }
QColor shine(double strength) { return QColor::fromRgbF(1, 1, 1, strength); }

/// Paints kits in one size.
class Tailor {
public:
    explicit Tailor(QImage& image, double height)
        : image_(image), scale_(image.height() / height), toImage_(QTransform::fromScale(scale_, scale_)) {}

    void add(const Piece& piece, const Colors& colors) {
        const QPainterPath outline = toImage_.map(piece.outline);
        const QRect area = outline.boundingRect().toAlignedRect();
        QImage cloth = Pictures::canvas(area.size());
        QPainter painter(&cloth);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.translate(-area.topLeft());
        painter.fillRect(area, colors.first);
        painter.fillPath((piece.panel * toImage_).map(piece.pattern), colors.second);

        QLinearGradient light(toImage_.map(piece.light.p1()), toImage_.map(piece.light.p2()));
        light.setStops({{0, shade(0.15)},
                        {0.18, shade(0)},
                        {0.3, shine(0.07)},
                        {0.5, shine(0)},
                        {0.75, shade(0.05)},
                        {1, shade(0.2)}});
        painter.fillRect(area, light);
        // Black cloth on a dark card is seen by its lit edge. Half of the line is cut away.
        painter.strokePath(outline, QPen(shine(0.2), std::max(0.9 * scale_, 1.6)));
        painter.end();
        Pictures::cutOut(cloth, outline.translated(-area.topLeft()));
        QPainter(&image_).drawImage(area.topLeft(), cloth);
    }

    /// Lines in `color`, `width` units broad.
    void line(const QPainterPath& path, QColor color, double width) {
        QPainter painter(&image_);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setTransform(toImage_);
        painter.strokePath(path, QPen(color, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    }
    void fill(const QPainterPath& path, QColor color) {
        QPainter painter(&image_);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.setTransform(toImage_);
        painter.fillPath(path, color);
    }
    bool hasDetails() const { return scale_ >= detailFrom; }

private:
    QImage& image_;
    double scale_;  // pixels a unit
    QTransform toImage_;
};

Piece mirrored(const Piece& piece) {
    // The light keeps coming from the same side.
    return {mirror.map(piece.outline), piece.panel * mirror, piece.pattern,
            QLineF(mirror.map(piece.light.p2()), mirror.map(piece.light.p1()))};
}

void sewJersey(Tailor& tailor, int number, const Colors& colors) {
    const KitPatterns::Jersey pattern = KitPatterns::jersey(number);
    const QColor collarColor = pattern.collar ? colors.second : colors.first;
    tailor.fill(neck(), collarColor.darker(230));
    const Piece left = sleeve(pattern.leftSleeve);
    const Piece right = mirrored(sleeve(pattern.rightSleeve));
    const Piece front = body(pattern.body);
    tailor.add(left, colors);
    tailor.add(right, colors);
    tailor.add(front, colors);
    tailor.fill(collar(), collarColor);
    if (!tailor.hasDetails()) return;

    QPainterPath seams = raglan();
    seams.addPath(mirror.map(raglan()));
    seams.addPath(collar());
    tailor.line(seams, shade(0.24), 0.6);

    QPainterPath zip({50, 14});
    zip.lineTo(50, 91.7);
    tailor.line(zip, shade(0.34), 0.9);
    tailor.line(zip.translated(0.8, 0), shine(0.2), 0.5);

    tailor.fill(creases(), shade(0.1));
}

void sewShorts(Tailor& tailor, int number, const Colors& colors) {
    const Piece left = leg(KitPatterns::leg(number));
    tailor.add(left, colors);
    tailor.add(mirrored(left), colors);
}

}  // namespace

QImage Pictures::kit(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    const bool withShorts = parts.size() >= 6;
    const double height = withShorts ? outfitHeight : jerseyHeight;
    QImage image = canvas(fitted({kitWidth, height}, size));
    Tailor tailor(image, height);
    if (withShorts) sewShorts(tailor, parts[3].toInt(), {color(parts[4]), color(parts[5])});
    const int jersey = parts[0].toInt();
    if (jersey >= 0) sewJersey(tailor, jersey, {color(parts.value(1)), color(parts.value(2))});
    return image;
}

QImage Pictures::colorChart(const QString& /*name*/, QSize size) {
    constexpr double greys = 1 / 16.0;  // of the width
    QImage image = canvas(size);
    for (int y = 0; y < size.height(); ++y) {
        const double light = 1 - (y + 0.5) / size.height();
        for (int x = 0; x < size.width(); ++x) {
            const double hue = (x + 0.5) / size.width() / (1 - greys);
            image.setPixelColor(x, y,
                                hue < 1 ? QColor::fromHslF(hue, 1, light) : QColor::fromHslF(0, 0, light));
        }
    }
    return image;
}
