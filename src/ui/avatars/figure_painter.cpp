/*
 * Builds a person out of flat pieces in units of the figure. Each painting method makes an
 * outline, gets a sheet cropped to it from sheet(), fills and shades it there and lays it onto
 * image_ with add(). A later piece covers the earlier ones, so the order of the calls decides what
 * lies in front. limb() makes the outlines of legs, shorts and socks, and withHead() finally joins
 * a finished body with a head.
 */
#include "figure_painter.h"

#include "pictures.h"
#include "portrait_painter.h"

#include <QLinearGradient>

#include <cmath>

using Faces::Line;
using Faces::shape;
using Faces::Sheet;
using Faces::stroke;

QPainterPath limb(const QList<Girth>& girths, Ends ends) {
    Line left, right;
    for (int i = 0; i < girths.size(); ++i) {
        // The direction at a place runs from the neighbour before it to the one after it; the
        // first and last place stand in for the neighbour they lack. These two points must differ,
        // since their distance is the divisor below.
        const QPointF along =
            girths[std::min<int>(i + 1, girths.size() - 1)].at - girths[std::max(i - 1, 0)].at;
        // At right angles to the limb, half its width long. A limb that runs straight down with
        // along (0, 10) and a width of 12 gets aside (6, 0).
        const QPointF aside =
            QPointF(along.y(), -along.x()) / std::hypot(along.x(), along.y()) * girths[i].width / 2;
        const QPointF one = girths[i].at + aside, other = girths[i].at - aside;
        const bool isCorner = ends == Ends::cut && (i == 0 || i == girths.size() - 1);
        left.append({one.x(), one.y(), isCorner});
        // One side is appended and the other prepended, so that the joined list goes down the limb
        // and back up in a single loop without crossing itself.
        right.prepend({other.x(), other.y(), isCorner});
    }
    return shape(left + right);
}

QImage withHead(const QImage& body, double width, QPointF eyes, const std::function<QImage(int side)>& head) {
    QImage whole = Pictures::canvas(body.size());
    // `unit` is the number of pixels to a unit of the body, and `side` the edge of the head's
    // square in pixels.
    const double unit = whole.width() / width, side = RidersHead::side * headUnit * unit;
    QPainter painter(&whole);
    // RidersHead::eyes is a share of the head's square, so subtracting it puts the head's eyes
    // exactly on `eyes`. The head is painted in whole pixels, rounded up, and then shrunk to the
    // exact square. It has to come before the body, whose collar covers the neck.
    painter.drawImage(QRectF(eyes * unit - RidersHead::eyes * side, QSizeF(side, side)), head(qCeil(side)));
    painter.drawImage(0, 0, body);
    return whole;
}

// image_ must stay declared before toImage_, which reads its size. Both scales are taken from the
// real image, so the shape fills it even where whole pixels don't keep its proportions. mirror_
// turns x into width - x: in a shape 96 wide, 30 becomes 66.
FigurePainter::FigurePainter(QSizeF shape, QSize size)
    : image_(Pictures::canvas(Pictures::fitted(shape, size))),
      middle_(shape.width() / 2),
      toImage_(QTransform::fromScale(image_.width() / shape.width(), image_.height() / shape.height())),
      mirror_(-1, 0, 0, 1, shape.width(), 0) {}

Sheet FigurePainter::sheet(const QRectF& area, const QTransform& side) const {
    // The mirroring comes first, in units, and the scaling to pixels after it.
    const QTransform toPicture = side * toImage_;
    // One more unit on each side leaves room for lines and soft edges that hang over the outline.
    // What lies outside the image is cut off.
    const QRectF part = toPicture.mapRect(area.adjusted(-1, -1, 1, 1));
    return {part.toAlignedRect().intersected(image_.rect()), toPicture};
}

void FigurePainter::add(Sheet& sheet) {
    QPainter painter(&image_);
    sheet.onto(painter);
}

void FigurePainter::light(Sheet& sheet, const QPainterPath& outline, bool isMirrored) {
    const QRectF area = outline.boundingRect();
    // A mirrored sheet swaps left and right, so the gradient starts at the right edge of the
    // outline there and still begins on the left in the picture.
    QLinearGradient light(isMirrored ? area.topRight() : area.topLeft(),
                          isMirrored ? area.topLeft() : area.topRight());
    // A thin dark edge, the brightest strip at a quarter of the width, then bare colour that sinks
    // into the deepest shade on the far side.
    light.setStops({{0, QColor(0, 0, 0, 26)},
                    {0.25, QColor(255, 255, 255, 34)},
                    {0.55, QColor(0, 0, 0, 0)},
                    {1, QColor(0, 0, 0, 96)}});
    sheet.fill(outline, light);
}

void FigurePainter::shadow(double ground) {
    Sheet road = sheet({middle_ - 27, ground - 4, 54, 7});
    road.glow({middle_, ground - 0.4}, 27, 3.4, QColor(4, 6, 14, 190));
    add(road);
}

void FigurePainter::bare(const QPainterPath& outline, const QColor& skin, const QTransform& side) {
    Sheet body = sheet(outline.boundingRect(), side);
    body.fill(outline, skin);
    body.within(true);
    light(body, outline, !side.isIdentity());
    add(body);
}

void FigurePainter::bareLeg(QPointF hip, QPointF knee, QPointF ankle, double thick, const QColor& skin,
                            const QTransform& side) {
    // The outline begins 0.3 down the thigh, so shorts have to reach at least that far. The calf
    // swells again below the knee, from 9.4 to 10.2. The ankle ignores `thick` and is 5 wide for
    // everybody.
    const QPainterPath outline = limb({{between(hip, knee, 0.3), 11 * thick},
                                       {between(hip, knee, 0.6), 13 * thick},
                                       {knee, 10.4 * thick},
                                       {between(knee, ankle, 0.14), 9.4 * thick},
                                       {between(knee, ankle, 0.36), 10.2 * thick},
                                       {between(knee, ankle, 0.7), 7.0 * thick},
                                       {ankle, 5}});
    Sheet leg = sheet(outline.boundingRect(), side);
    leg.fill(outline, skin);
    leg.within(true);
    light(leg, outline, !side.isIdentity());
    // A shade below the kneecap and a gleam on its upper left make the knee stand out.
    leg.glow(knee + QPointF(0.8, 3.6), 6, 4, QColor(0, 0, 0, 36));
    leg.glow(knee + QPointF(-1.4, -0.6), 3.4, 4, QColor(255, 255, 255, 40));
    add(leg);
}

void FigurePainter::sew(const QPainterPath& outline, const QTransform& panel, const QPainterPath& pattern,
                        const ClothColors& colors, const QTransform& side) {
    // The first colour covers the whole piece and the pattern goes over it. The light comes after
    // both, so that it shades them alike, and the pale seam comes last to stay visible.
    Sheet cloth = sheet(outline.boundingRect(), side);
    cloth.fill(outline, colors.first);
    cloth.within(true);
    cloth.fill(panel.map(pattern), colors.second);
    light(cloth, outline, !side.isIdentity());
    cloth.line(outline, QColor(255, 255, 255, 50), 0.8);
    add(cloth);
}

void FigurePainter::sleeve(const Figure& figure, QPointF elbow, double cuff, const QPainterPath& pattern,
                           const ClothColors& colors, const QTransform& side) {
    // `left` is the outermost point of the shoulder: with middle_ at 48 it is 29 for a man and
    // 31.4 for a woman.
    const double left = middle_ - figure.shoulders, wide = 4.4 * figure.arm;
    const QPointF end = between(shoulder(figure), elbow, cuff);
    const QPainterPath outline = shape({{middle_ - 5.0, 34.6, true},
                                        {middle_ - figure.shoulders * 0.62, 36.8},
                                        {left + 0.6, 40.4},
                                        {left - 2.2 * figure.arm, 46.4},
                                        {end.x() - wide, end.y() - 1.4, true},
                                        {end.x() + wide, end.y() + 1.6, true},
                                        {middle_ - figure.chest + 0.4, 48.4},
                                        {middle_ - figure.chest * 0.62, 41.4}});
    // Three corners of the pattern's field of 50 by 100 are pinned to the sleeve: two along the
    // shoulder and one at the cuff. The pattern therefore slants with the arm.
    const QTransform panel = KitPatterns::panelOn({50, 100}, {left - 0.4, 38.4}, {left + 9, 42.6},
                                                  {end.x() - wide - 0.6, end.y() - 1.6});
    sew(outline, panel, pattern, colors, side);
}

void FigurePainter::collar(const ClothColors& colors) {
    const Line line = {{middle_ - 5.2, 34.0},
                       {middle_ - 3.4, 37.6},
                       {middle_, 38.9},
                       {middle_ + 3.4, 37.6},
                       {middle_ + 5.2, 34.0}};
    Sheet band = sheet({middle_ - 7, 32, 14, 10});
    // The band is 2.2 wide and so ends 1.1 below its line. The dark line lies on that edge and
    // peeks out as a shadow, while the edging, moved by 0.7 and 0.8 wide, ends flush with it.
    band.line(stroke(line).translated(0, 1.1), QColor(0, 0, 0, 70), 0.7);
    band.line(stroke(line), colors.first, 2.2);
    band.line(stroke(line).translated(0, 0.7), colors.second, 0.8);
    add(band);
}

void FigurePainter::shortsLeg(QPointF hip, QPointF cuff, double thick, const QPainterPath& pattern,
                              const ClothColors& colors, const QTransform& side) {
    // The field for the pattern starts above the outline and ends below the cuff, so that no strip
    // stays without pattern. Its width is fixed and doesn't grow with `thick`.
    const QTransform panel =
        KitPatterns::panelOn({50, 100}, {hip.x() - 7.6, hip.y() - 5}, {hip.x() + 7.6, hip.y() - 5},
                             {cuff.x() - 7.2, cuff.y() + 1});
    const QPainterPath outline = limb({{hip - QPointF(0, 4), 12 * thick},
                                       {hip, 14.8 * thick},
                                       {between(hip, cuff, 0.6), 15 * thick},
                                       {cuff, 13.4 * thick}},
                                      Ends::cut);
    sew(outline, panel, pattern, colors, side);
}

void FigurePainter::sock(QPointF ankle, QPointF top, double thick, const QTransform& side) {
    // At 6 units the sock is wider than the bare ankle of 5 and reaches one unit below it. It must
    // be painted after the leg to cover it.
    const QPainterPath outline = limb(
        {{top, 8 * thick}, {between(top, ankle, 0.5), 6.8 * thick}, {ankle + QPointF(0, 1), 6}}, Ends::cut);
    bare(outline, QColor(0xf2f5fa), side);
}
