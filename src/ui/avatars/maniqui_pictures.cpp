/*
 * Paints the mannequin that a path describes. Pictures::maniqui() takes the path apart and fills a
 * StandingFigure with the club's colours and basic patterns; dress() then adds the layers that are
 * on. Only after that is the body painted, since the layers change the figure and not the image.
 * Logos go onto the finished front, and the head is put behind the collar at the end.
 */
#include "assets.h"
#include "maniqui_regions.h"
#include "pictures.h"
#include "standing_figure.h"

namespace {

using Faces::shape;

// Skin and head share this colour, so that they look like one material.
const QColor plastic(0xc9d0dc);

/// The pattern of a layer on one piece of cloth. Legs are cut like sleeves.
QPainterPath print(int layer, QPainterPath KitPatterns::Jersey::*cloth, const QRectF& piece) {
    // Cutting the pattern with the region's piece leaves just the part of it that lies in this
    // region.
    QPainterPath area;
    area.addRect(piece);
    // The body's cloth is mirrored at x = 30, and regions name only their left piece. A piece from
    // 16 to 30 gets a partner from 30 to 44.
    if (cloth == &KitPatterns::Jersey::body)
        area.addRect(60 - piece.right(), piece.top(), piece.width(), piece.height());
    // Where the two pieces overlap, the area stays filled; the odd-even rule would make a hole
    // there.
    area.setFillRule(Qt::WindingFill);
    return layer == ManiquiRegions::whole ? area : area.intersected(KitPatterns::jersey(layer).*cloth);
}

/// Puts a layer of a region on, in the second colours.
void dress(StandingFigure& figure, const ManiquiRegion& region, int layer) {
    using Jersey = KitPatterns::Jersey;
    // `layer` counts from 0 here, unlike in Maniqui. For collar, gloves and shoes only the layer
    // matters, not this pattern.
    const int pattern = region.layers[layer];
    // The layer joins the pattern that is already there, so both come out in one second colour
    // without an edge between them.
    const auto add = [&](QPainterPath& cloth, QPainterPath Jersey::*cut) {
        cloth = cloth.united(print(pattern, cut, region.piece));
    };
    // Small pieces have an edge, which is their second layer.
    const auto dye = [&](ClothColors& piece) {
        (layer == 0 ? piece.first : piece.second) = figure.jerseyColors.second;
    };
    switch (region.cloth) {
        case ManiquiRegion::body:
            add(figure.jersey.body, &Jersey::body);
            break;
        case ManiquiRegion::sleeves:
            add(figure.jersey.leftSleeve, &Jersey::leftSleeve);
            add(figure.jersey.rightSleeve, &Jersey::rightSleeve);
            break;
        case ManiquiRegion::legs:
            add(figure.leftLeg, &Jersey::leftSleeve);
            add(figure.rightLeg, &Jersey::rightSleeve);
            break;
        case ManiquiRegion::leftLeg:
            add(figure.leftLeg, &Jersey::leftSleeve);
            break;
        case ManiquiRegion::rightLeg:
            add(figure.rightLeg, &Jersey::rightSleeve);
            break;
        case ManiquiRegion::collar:
            dye(figure.collar);
            break;
        case ManiquiRegion::gloves:
            dye(figure.gloves);
            break;
        case ManiquiRegion::shoes:
            dye(figure.shoes);
            break;
    }
}

/// The sponsors' places, in the units of the figure.
struct Place {
    // The middle of the logo, its width in units and its turn in degrees, clockwise if positive.
    QPointF middle;
    double width, turn;
};
// Three places lie below each other on the middle line at 48. The other two lie on the sleeves,
// 17.4 to either side of it, and turn in opposite directions.
constexpr Place places[] = {{{48, 50}, 19, 0},
                            {{48, 61}, 16, 0},
                            {{48, 71}, 13, 0},
                            {{30.6, 47.6}, 7.6, 18},
                            {{65.4, 47.6}, 7.6, -18}};

void printSponsors(QImage& picture, const QStringList& codes) {
    const double unit = picture.width() / StandingFigure::shape.width();
    QPainter painter(&picture);
    painter.setRenderHints(QPainter::SmoothPixmapTransform | QPainter::Antialiasing);
    // Codes beyond the fifth are ignored, and with fewer the last places stay empty.
    for (int i = 0; i < std::min<int>(codes.size(), std::size(places)); ++i) {
        const auto& [middle, width, turn] = places[i];
        // A logo's field is 0.42 as high as it is wide: 19 units give 7.98. At 10 pixels to a unit
        // that is rounded to 190 by 80.
        const QSizeF size = QSizeF(width, width * 0.42) * unit;
        const QImage logo = Assets::picture("UI/Sponsors/H/pb_" + codes[i], size.toSize());
        // The origin moves to the middle of the place and the axes turn around it, so drawing from
        // minus half the logo's size centres it. setTransform() replaces the transform of the logo
        // before.
        painter.setTransform(QTransform::fromTranslate(middle.x() * unit, middle.y() * unit).rotate(turn));
        painter.drawImage(QPointF(-logo.width(), -logo.height()) / 2, logo);
    }
}

/// A smooth head without a face.
QImage head(int side) {
    QImage image = Pictures::canvas({side, side});
    // The head is drawn in a square of 96 units, whatever its size in pixels.
    Faces::Sheet sheet(image.rect(), QTransform::fromScale(side / 96.0, side / 96.0));
    const QPainterPath neck = shape({{38, 54}, {37, 70}, {30, 84}, {66, 84}, {59, 70}, {58, 54}});
    const QPainterPath egg =
        shape({{48, 10}, {64, 18}, {68, 36}, {62, 54}, {48, 65}, {34, 54}, {28, 36}, {32, 18}});
    QLinearGradient light(28, 16, 70, 60);
    light.setStops({{0, plastic.lighter(118)}, {0.5, plastic}, {1, plastic.darker(150)}});
    // The darker neck comes first, so that the head overlaps it. Its lower end is wide because the
    // body is laid over it later.
    sheet.fill(neck, plastic.darker(140));
    sheet.fill(egg, light);
    sheet.glow({40, 26}, 9, 12, QColor(255, 255, 255, 110));
    QPainter painter(&image);
    sheet.onto(painter);
    return image;
}

}  // namespace

QImage Pictures::maniqui(const QString& name, QSize size) {
    // The name starts with the view, without "Maniqui/". value() gives an empty string for a part
    // that is absent, where an index would go out of range.
    const QStringList parts = name.split('/');
    const ClothColors jersey{color(parts.value(1)), color(parts.value(2))};
    const ClothColors shorts{color(parts.value(3)), color(parts.value(4))};
    const KitPatterns::Jersey pattern = KitPatterns::jersey(parts.value(5).toInt());
    const QPainterPath leg = KitPatterns::leg(parts.value(6).toInt());
    // Both colours of the collar start out the same, so its edge shows only once a layer dyes one
    // of them. The same goes for the gloves.
    const QColor collar = pattern.collar ? jersey.second : jersey.first;
    const bool isFromBehind = parts.value(0) == "back";
    StandingFigure figure{.skin = plastic,
                          .jersey = pattern,
                          .leftLeg = leg,
                          .rightLeg = leg,
                          .jerseyColors = jersey,
                          .shortsColors = shorts,
                          .collar = {collar, collar},
                          .gloves = {jersey.first, jersey.first},
                          .isFromBehind = isFromBehind};
    const QStringList layers = parts.value(7).split('-');
    const QList<ManiquiRegion>& regions = ManiquiRegions::all();
    // Letters belong to regions by position alone. The smaller size counts, so a text that is too
    // short or too long does no harm.
    for (int i = 0; i < std::min(regions.size(), layers.size()); ++i) {
        // `seen` is a set of bits: `around` is 3 and passes in both views, while `front` is 1 and
        // gives 0 against `back`, which is 2.
        if (!(regions[i].seen & (isFromBehind ? ManiquiRegion::back : ManiquiRegion::front))) continue;
        for (int layer = 0; layer < std::min(regions[i].layers.size(), layers[i].size()); ++layer)
            if (layers[i][layer] == '1') dress(figure, regions[i], layer);
    }
    QImage body = figure.paint(size);
    // The places are measured on the chest and the sleeves as seen from the front, so the back
    // gets no logos.
    if (!isFromBehind) printSponsors(body, parts.value(8).split('-'));
    return withHead(body, StandingFigure::shape.width(), StandingFigure::eyes, head);
}
