/*
 * Paints a cyclist coming towards us in two parts that are joined at the end: bike, dressed body
 * and helmet from `BodyPainter`, the head from `RidersHead`. `kitRider` splits the name at its
 * slashes, works out the skin from the face and passes a shorter name for the body through
 * `dyedPicture`. `BodyPainter` works in units of a 92 by 146 picture and adds piece after piece,
 * so the order of calls in `paint` decides what covers what. The head is fetched from `Assets`
 * under a name of its own.
 */
#include "kit_rider.h"

#include "assets.h"
#include "dyed_picture.h"
#include "figure_painter.h"
#include "pictures.h"
#include "portrait_painter.h"

#include <QStringList>

namespace {

using Faces::Line;
using Faces::shape;
using Faces::Sheet;
using Faces::stroke;

// In units, the rider in the middle of the picture, the road at its lower edge
constexpr double width = 92;
constexpr double height = 146;
// Has to stay half of `width`: `torso` mirrors its outline with `width - x`, which keeps this line
// in place only while 2 * 46 = 92.
constexpr double middle = 46;
constexpr double ground = 143;
constexpr double bars = 66;

// The helmet's own units start here and `withHead` gets the same point, so moving it shifts helmet
// and head together.
constexpr QPointF eyes(middle - 0.8, 21.5);

const QColor black(0x14161f);
const QColor white(0xf2f5fa);

/// The bike and the body on it, up to the collar, and the helmet.
class BodyPainter : FigurePainter {
public:
    // Expects place, sex and skin, then a pattern and two colours for the jersey and the same for
    // the shorts. A missing part reads as empty text, which `toInt` turns into 0: pattern 0, or
    // the left foot down. Only the exact text "1" picks the woman's figure.
    BodyPainter(const QStringList& parts, QSize size)
        : FigurePainter({width, height}, size),
          figure_(parts.value(1) == "1" ? woman : man),
          skin_(Pictures::color(parts.value(2))),
          jersey_{Pictures::color(parts.value(4)), Pictures::color(parts.value(5))},
          shorts_{Pictures::color(parts.value(7)), Pictures::color(parts.value(8))},
          pattern_(KitPatterns::jersey(parts.value(3).toInt())),
          legPattern_(KitPatterns::leg(parts.value(6).toInt())),
          isLeftDown_(parts.value(0).toInt() % 2 == 0) {}

    // Goes from back to front: the bar has to follow the torso that it crosses, and the arms
    // follow the bar so that the gloves close over it. The two legs get opposite flags, so exactly
    // one foot is down.
    QImage paint() {
        shadow(ground);
        leg(isLeftDown_, {});
        leg(!isLeftDown_, mirror_);
        wheel();
        torso();
        bar();
        arm(pattern_.leftSleeve, {});
        arm(pattern_.rightSleeve, mirror_);
        const QColor color = pattern_.collar ? jersey_.second : jersey_.first;
        collar({color, color});
        helmet();
        return image_;
    }

private:
    /// The leg on the left; `side` mirrors it. If the foot is up, the thigh points towards us.
    void leg(bool isDown, const QTransform& side) {
        const QPointF hip(middle - 0.5 * figure_.hips, 70);
        const QPointF knee = isDown ? QPointF(middle - 9.0, 95) : QPointF(middle - 10.8, 86);
        const QPointF ankle = isDown ? QPointF(middle - 7.4, 126) : QPointF(middle - 7.6, 109);
        const double thick = figure_.leg;

        bareLeg(hip, knee, ankle, thick, skin_, side);
        sock(ankle, between(ankle, knee, 0.34), thick, side);
        shoe(ankle, side);

        // The shorts come after the bare leg to cover its top. A raised thigh spans only 16 units
        // of height (70 to 86) instead of 25, and its cuff sits at a smaller share of that.
        const QPointF cuff = between(hip, knee, isDown ? 0.78 : 0.66);
        shortsLeg(hip, cuff, thick, legPattern_, shorts_, side);
    }

    void shoe(QPointF ankle, const QTransform& side) {
        const double x = ankle.x(), y = ankle.y();
        Sheet foot = sheet({x - 7, y, 14, 11}, side);
        const QPainterPath leather = shape({{x - 2.9, y},
                                            {x - 3.9, y + 4},
                                            {x - 3.8, y + 7.8},
                                            {x - 0.4, y + 9.2},
                                            {x + 3.2, y + 7.6},
                                            {x + 3.3, y + 4},
                                            {x + 2.6, y},
                                            {x, y + 1.2}});
        foot.fill(leather, QColor(0x262b38));
        foot.within(true);
        light(foot, leather, !side.isIdentity());
        foot.glow({x - 1, y + 5.6}, 3, 2.4, QColor(255, 255, 255, 90));
        foot.within(false);
        // The sole runs down to y + 9.9, below the leather's y + 9.2, so `within` has to be off
        // before it is drawn.
        foot.line(stroke({{x - 3.2, y + 8.6}, {x - 0.2, y + 9.9}, {x + 2.8, y + 8.4}}), white, 0.8);
        add(foot);
    }

    void wheel() {
        Sheet bike = sheet({middle - 7, bars - 3, 14, ground - bars + 6});
        QPainterPath tyre;
        tyre.addRoundedRect(QRectF(middle - 1.9, 83, 3.8, ground - 83 + 1.2), 1.9, 1.9);
        bike.fill(tyre, black);
        bike.line(stroke({{middle - 0.9, 86}, {middle - 0.9, 140}}), QColor(255, 255, 255, 56), 0.6);
        const QColor metal(0x2a2f3f);
        for (const double side : {-1.0, 1.0})
            bike.line(
                stroke({{middle + side * 2.2, 82}, {middle + side * 3.0, 92}, {middle + side * 4.0, 113}}),
                metal, 1.9);
        bike.line(stroke({{middle - 5, 113}, {middle + 5, 113}}), QColor(0x8a93a6), 1.5);
        bike.line(stroke({{middle, bars}, {middle, 81}}), metal, 4.6);
        bike.line(stroke({{middle - 1.2, bars + 2}, {middle - 1.2, 80}}), QColor(255, 255, 255, 60), 0.8);
        add(bike);
    }

    void torso() {
        // Binds by position, so these names must follow the order of the fields in `Figure`. In
        // this method `arm` and `leg` are numbers that hide the methods of the same names.
        const auto [shoulders, chest, waist, hips, arm, leg] = figure_;
        const Line half = {{middle - 5.0, 34.4, true},   {middle - shoulders * 0.62, 37.2},
                           {middle - shoulders + 1, 41}, {middle - chest - 1, 47},
                           {middle - chest, 52},         {middle - waist, 63},
                           {middle - waist + 0.4, 70},   {middle - waist + 3.4, 75.4}};
        Line outline = half;
        // Walks the left contour back from hem to neck with x flipped: 41 at the neck becomes 51.
        // The point appended afterwards closes the outline and dips the neckline to 38.8 in the
        // middle.
        for (int i = half.size() - 1; i >= 0; --i)
            outline.append({width - half[i].x, half[i].y, half[i].corner});
        outline.append({middle, 38.8});
        const QPainterPath body = shape(outline);

        Sheet cloth = sheet(body.boundingRect());
        cloth.fill(body, jersey_.first);
        cloth.within(true);
        // Stretches the pattern's 60 by 100 units from shoulder to shoulder and from 35 down to
        // 76. The flat jersey picture uses the same units, so one pattern serves both.
        cloth.fill(KitPatterns::panelOn({60, 100}, {middle - shoulders, 35}, {middle + shoulders, 35},
                                        {middle - shoulders, 76})
                       .map(pattern_.body),
                   jersey_.second);
        light(cloth, body, false);
        cloth.glow({middle, 36}, 12, 6, QColor(0, 0, 0, 90));    // under the chin
        cloth.glow({middle, 76}, 20, 11, QColor(0, 0, 0, 150));  // bent forward, the belly lies in the shade
        for (const double side : {-1.0, 1.0}) {
            if (figure_.hips > figure_.waist + 2)
                cloth.glow({middle + side * 5.8, 55.4}, 5.6, 2.2, QColor(0, 0, 0, 52), -side * 8);
            cloth.glow({middle + side * (chest - 3), 58}, 7, 1.3, QColor(0, 0, 0, 56), side * 40);  // folds
        }
        cloth.line(stroke({{middle, 38}, {middle, 76}}), QColor(0, 0, 0, 90), 0.6);
        cloth.line(body, QColor(255, 255, 255, 50), 0.8);
        add(cloth);
    }

    void bar() {
        Sheet bike = sheet({middle - 25, bars - 2, 50, 17});
        QPainterPath bar({middle - 19.5, bars + 13});
        bar.cubicTo({middle - 23.6, bars + 10}, {middle - 22.6, bars + 0.4}, {middle - 18, bars});
        bar.lineTo(middle + 18, bars);
        bar.cubicTo({middle + 22.6, bars + 0.4}, {middle + 23.6, bars + 10}, {middle + 19.5, bars + 13});
        bike.line(bar, black, 2.8);
        bike.line(bar.translated(0, -0.6), QColor(255, 255, 255, 60), 0.5);
        add(bike);
    }

    /// The arm on the left, from the collar down to the brake lever.
    void arm(const QPainterPath& pattern, const QTransform& side) {
        const double left = middle - figure_.shoulders, thick = figure_.arm;
        // `this->` is needed because the new variable is already in scope in its own initialiser
        // and hides the method. The elbow moves with the figure's shoulders, while the hand stays
        // at the bar for both figures.
        const QPointF shoulder = this->shoulder(figure_), elbow(left - 2.6, 56.6),
                      hand(middle - 19.6, bars - 0.6);
        // Starts halfway down the upper arm, as the sleeve is painted over the top afterwards. The
        // next points lie at three quarters, at the elbow and 40 percent down the forearm. The
        // last width, 4.8, is not scaled by the figure, as the glove has one size.
        const QPainterPath skin = limb({{(shoulder + elbow) / 2, 5 * thick},
                                        {(shoulder + elbow * 3) / 4, 7.6 * thick},
                                        {elbow, 7.2 * thick},
                                        {elbow + (hand - elbow) * 0.4, 7 * thick},
                                        {hand, 4.8}});
        bare(skin, skin_, side);

        sleeve(figure_, elbow, 0.8, pattern, jersey_, side);

        Sheet glove = sheet({hand.x() - 4, hand.y() - 4, 8, 15}, side);
        glove.line(stroke({{hand.x() + 0.8, hand.y() + 2}, {hand.x() + 0.4, hand.y() + 9.4}}),
                   QColor(0x2a2f3f), 1.5);
        glove.fill(shape({{hand.x() - 2.8, hand.y() - 2.4},
                          {hand.x() + 1.2, hand.y() - 3},
                          {hand.x() + 3, hand.y() + 0.4},
                          {hand.x() + 2.2, hand.y() + 4.2},
                          {hand.x() - 1.2, hand.y() + 4.6},
                          {hand.x() - 3.2, hand.y() + 1.6}}),
                   black);
        glove.line(stroke({{hand.x() - 1.8, hand.y() - 1}, {hand.x() + 1.2, hand.y() - 1.5}}),
                   QColor(255, 255, 255, 80), 0.7);
        add(glove);
    }

    void helmet() {
        // Scales first and moves second, so that the point 0, 0 of the shapes below lands on
        // `eyes`.
        const QTransform onHead =
            QTransform::fromScale(headUnit, headUnit) * QTransform::fromTranslate(eyes.x(), eyes.y());
        const QRectF area = onHead.mapRect(QRectF(-26, -38, 52, 54));
        Sheet sheet(toImage_.mapRect(area).toAlignedRect().intersected(image_.rect()), onHead * toImage_);
        for (const Line& strap :
             {Line{{-18.4, -8}, {-17.6, 2}, {-13.6, 13.6}}, Line{{19.4, -8}, {18.8, 2}, {16.4, 11.6}}})
            sheet.line(stroke(strap), black, 1.3);
        const QPainterPath shell = shape({{-22.4, -6.4, true},
                                          {-23.4, -14},
                                          {-20.6, -25},
                                          {-12, -33.6},
                                          {1.4, -36.8},
                                          {14.8, -33.2},
                                          {22.8, -24.6},
                                          {24.4, -14},
                                          {23.2, -5.8, true},
                                          {14.4, -11.4},
                                          {1.6, -13.8},
                                          {-11.6, -11.8}});
        sheet.fill(shell, jersey_.first);
        sheet.within(true);
        // Leans towards the middle on its way up: x is multiplied by 1, 0.79 and 0.58, so the rib
        // at 10.4 passes 8.2 and ends near 6.0.
        const auto rib = [&](double x, double half) {  // from the brow over the crown
            const double lean = 0.42;
            return shape({{x - half, -16.4},
                          {x * (1 - lean * 0.5) - half * 0.9, -27},
                          {x * (1 - lean), -34.5},
                          {x * (1 - lean * 0.5) + half * 0.9, -27},
                          {x + half, -16.4},
                          {x, -14.9}});
        };
        // The helmet's middle lies at 1.5, not at 0: these two ribs are each 8.9 units away from
        // it.
        for (const double x : {-7.4, 10.4}) sheet.fill(rib(x, 3.4), jersey_.second);
        for (const double x : {-14.8, 1.5, 17.6}) {
            sheet.fill(rib(x, x == 1.5 ? 3.0 : 2.5), black);
            sheet.fill(rib(x, 0.9).translated(0.9, 0), QColor(255, 255, 255, 26));
        }
        light(sheet, shell, false);
        sheet.glow({-8, -30}, 9, 4, QColor(255, 255, 255, 90), -20);
        sheet.line(stroke({{-22.4, -6.4}, {-11.6, -11.8}, {1.6, -13.8}, {14.4, -11.4}, {23.2, -5.8}}), black,
                   2);
        add(sheet);
    }

    const Figure& figure_;
    const QColor skin_;
    const ClothColors jersey_, shorts_;
    const KitPatterns::Jersey pattern_;
    const QPainterPath legPattern_;
    const bool isLeftDown_;
};

/// "PLACE/SEX/SKIN/" and the kit.
QImage body(const QString& name, QSize size) { return BodyPainter(name.split('/'), size).paint(); }

// Takes face, sex and age in this order. The body's skin is thus worked out from the same look
// that the head is painted from.
FaceLook lookOf(const QStringList& parts) {
    return {.digits = parts.value(0), .sex = parts.value(1).toInt(), .age = parts.value(2).toInt()};
}

}  // namespace

QImage ridersHead(const QString& name, QSize size) {
    return RidersHead::paint(lookOf(name.split('/')), size.width());
}

QImage kitRider(const QString& name, QSize size) {
    const QStringList parts = name.split('/');
    const QStringList face = parts.mid(1, 3);
    // Keeps only what changes the body: "7/FACE/1/30/" and a kit becomes "1/1/SKIN/" and that kit,
    // so places 7 and 9 share one name. The age counts only through the skin, whose colour name
    // loses its leading "#".
    const QStringList dressed = QStringList{QString::number(parts.value(0).toInt() % 2), face.value(1),
                                            RidersHead::skin(lookOf(face)).name().mid(1)} +
                                parts.mid(4);
    const QImage dressedBody = dyedPicture(body, dressed.join('/'), size);

    // The kit is no part of this name, so riders who differ only in their kit ask for the same
    // head.
    return withHead(dressedBody, width, eyes, [&](int side) {
        return Assets::picture("RidersHead/" + face.join('/'), {side, side});
    });
}
