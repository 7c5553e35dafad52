/*
 * Paints a person from head-less shoulders to feet, dressed or in underwear, as one picture.
 * `StandingFigure::paint` hands itself to a short-lived painter, which lays the parts over one
 * another from back to front, so the order of the calls decides what hides what. Shapes are worked
 * out for the left of the picture and reach the other side through `mirror_` or by reflecting
 * points about `middle_`. Heights grow downwards, and the shoulders, chest, waist and hips of
 * `Figure` are measured from the middle outwards.
 */
#include "standing_figure.h"

#include "prizes.h"

using Faces::Line;
using Faces::shape;
using Faces::Sheet;
using Faces::stroke;

namespace {

constexpr double ground = 167;
constexpr double hem = 85;

class StandingPainter : FigurePainter {
public:
    StandingPainter(const StandingFigure& who, QSize size)
        : FigurePainter(StandingFigure::shape, size), who_(who), figure_(who.figure) {}

    // Legs come first, shorts over them, the jersey over the shorts and the arms over the jersey;
    // the collar closes the neck last.
    QImage paint() {
        shadow(ground);
        for (const QTransform& side : {QTransform(), mirror_}) leg(side);
        if (who_.isUndressed) {
            undressed();
            return image_;
        }
        const QPointF cuff = between(hip(), knee, 0.66);
        shortsLeg(hip(), cuff, figure_.leg, who_.leftLeg, who_.shortsColors);
        shortsLeg(hip(), cuff, figure_.leg, who_.rightLeg, who_.shortsColors, mirror_);
        jersey();
        // Only the arm on the left of the picture can be raised, and it is whenever there is a
        // prize; the other one hangs.
        dressedArm({}, who_.jersey.leftSleeve, who_.hand == InHand::nothing ? hanging : raised);
        dressedArm(mirror_, who_.jersey.rightSleeve, hanging);
        collar(who_.collar);
        return image_;
    }

private:
    /// Where the joints of the arm on the left lie, from the end of the shoulder.
    struct Arm {
        // Only x counts from the shoulder's end. The offsets are added to a point with y = 0, so y
        // is a height in the picture: the hanging fingers at 90 reach below the hem at 85.
        QPointF elbow, wrist, hand, fingers;
        bool isRaised;
    };
    static constexpr Arm hanging{{-2.4, 62}, {-2.8, 80}, {-1.8, 85}, {-0.6, 90}, false};
    static constexpr Arm raised{{-5, 60}, {-9.4, 45.5}, {-10, 41.5}, {-10.4, 38.6}, true};
    static constexpr QPointF knee{40, 121};

    // `hips` is half the width of the hips, so half of it sets the leg midway between the middle
    // and the outer edge.
    QPointF hip() const { return {middle_ - 0.5 * figure_.hips, 86}; }
    double left() const { return middle_ - figure_.shoulders; }

    void leg(const QTransform& side) {
        const QPointF ankle(middle_ - 8.4, 155);
        const double x = ankle.x(), y = ankle.y();
        const QPainterPath foot = shape({{x - 2.7, y - 1},
                                         {x - 4.6, y + 5},
                                         {x - 5.2, y + 8.6},
                                         {x - 3.4, y + 10.8},
                                         {x + 0.6, y + 10.8},
                                         {x + 2.8, y + 8.4},
                                         {x + 3, y + 4},
                                         {x + 2.6, y - 1}});
        // A bare foot goes beneath the leg, so that the ankle covers its upper edge; a shoe is
        // painted later, over leg and sock.
        if (who_.isUndressed) bare(foot, who_.skin, side);
        bareLeg(hip(), knee, ankle, figure_.leg, who_.skin, side);
        if (who_.isUndressed) return;
        sock(ankle, between(ankle, knee, 0.3), figure_.leg, side);
        bare(foot, who_.shoes.first, side);
        Sheet details = sheet(foot.boundingRect(), side);
        details.glow({x - 2, y + 6.6}, 2.4, 2, QColor(255, 255, 255, 90));
        details.line(stroke({{x - 4.9, y + 9.6}, {x - 3.2, y + 10.9}, {x + 0.6, y + 10.9}, {x + 2.7, y + 9}}),
                     who_.shoes.second, 1.1);
        for (const double strap : {2.6, 4.6})
            details.line(stroke({{x - 3.4, y + strap}, {x + 2.4, y + strap - 0.5}}), who_.shoes.second, 0.7);
        add(details);
    }

    QPainterPath torso() const {
        // The names bind to the fields of `Figure` by position, so they must follow its
        // declaration, and a field added there must be added here.
        const auto [shoulders, chest, waist, hips, arm, leg] = figure_;
        const Line half = {{middle_ - 5.0, 34.4, true},   {middle_ - shoulders * 0.62, 37.2},
                           {middle_ - shoulders + 1, 41}, {middle_ - chest - 1, 47},
                           {middle_ - chest, 53},         {middle_ - waist, 67},
                           {middle_ - hips, 79},          {middle_ - hips - 0.8, hem, true}};
        Line outline = half;
        outline.append({middle_, hem + 1.2});
        // Runs backwards so that the outline goes on from the hem up the other side without
        // crossing itself; middle_ - 5 at the neck becomes middle_ + 5.
        for (int i = half.size() - 1; i >= 0; --i)
            outline.append({2 * middle_ - half[i].x, half[i].y, half[i].corner});
        outline.append({middle_, 38.8});
        return shape(outline);
    }

    void jersey() {
        const double wide = figure_.shoulders, hips = figure_.hips + 0.8;
        const QPainterPath body = torso();
        sew(body,
            KitPatterns::panelOn({60, 100}, {middle_ - wide, 35}, {middle_ + wide, 35},
                                 {middle_ - wide, hem}),
            who_.jersey.body, who_.jerseyColors);
        Sheet folds = sheet(body.boundingRect());
        // Shading can spread past the cloth, and the front line is drawn to hem + 2 while the
        // cloth ends at hem + 1.2; the clip cuts both off.
        folds.painter().setClipPath(body);
        folds.glow({middle_, 36}, 12, 6, QColor(0, 0, 0, 80));  // under the chin
        for (const double side : {-1.0, 1.0}) {
            folds.glow({middle_ + side * (figure_.chest - 2), 62}, 8, 1.4, QColor(0, 0, 0, 46), side * 34);
            folds.glow({middle_ + side * (hips - 3), 77}, 7, 1.2, QColor(0, 0, 0, 40), side * 24);
            // These folds need a figure that narrows at the waist: hips of 15 over a waist of 13
            // get none, over 12 they do.
            if (figure_.hips > figure_.waist + 2)
                folds.glow({middle_ + side * 5.8, 56}, 6, 2.4, QColor(0, 0, 0, 40), -side * 8);
        }
        if (who_.isFromBehind) {  // the pockets
            const QColor seam(0, 0, 0, 80);
            folds.line(stroke({{middle_ - hips, 71}, {middle_, 72}, {middle_ + hips, 71}}), seam, 0.7);
            for (const double x : {-4.6, 4.6})
                folds.line(stroke({{middle_ + x, 72}, {middle_ + x, hem}}), seam, 0.6);
        } else {
            folds.line(stroke({{middle_, 38}, {middle_, hem + 2}}), QColor(0, 0, 0, 90), 0.6);
        }
        add(folds);
    }

    /// From the shoulder, or from within the sleeve, to the fingers; a raised arm ends at the wrist.
    QPainterPath armShape(const Arm& arm, double from) const {
        // `from` is the share of the upper arm left out at the top: 0 for a whole arm, 0.56
        // beneath a sleeve. The second girth sits halfway along the rest, at (1 + 0.56) / 2 =
        // 0.78.
        const QPointF top = shoulder(figure_), out(left(), 0);
        const QPointF elbow = out + arm.elbow, wrist = out + arm.wrist, hand = out + arm.hand;
        const double thick = figure_.arm;
        QList<Girth> upper = {{between(top, elbow, from), 8 * thick},
                              {between(top, elbow, (1 + from) / 2), 7.8 * thick},
                              {elbow, 6.8 * thick}};
        QList<Girth> lower = {{between(elbow, wrist, 0.3), 7 * thick}, {wrist, 4.6 * thick}};
        // A hanging arm includes its hand; for a raised one `handShape` is painted separately,
        // over the prize.
        if (!arm.isRaised)
            return limb(upper + lower + QList<Girth>{{hand, 6.2 * thick}, {out + arm.fingers, 3.4 * thick}});
        // Too sharp a bend for one piece
        lower.prepend({elbow, 6.8 * thick});
        // Pushes the tip of the elbow past the joint, away from the wrist: for `raised` by 0.12 *
        // (4.4, 14.5), about half a unit sideways and 1.7 down.
        lower.prepend({elbow + (elbow - wrist) * 0.12, 5.4 * thick});
        return limb(upper).united(limb(lower));
    }
    QPainterPath handShape(const Arm& arm) const {
        const QPointF out(left(), 0);
        const double thick = figure_.arm;
        return limb({{out + arm.wrist, 4.4 * thick},
                     {out + arm.hand, 6.4 * thick},
                     {between(out + arm.hand, out + arm.fingers, 0.6), 5.4 * thick},
                     {out + arm.fingers, 3 * thick}});
    }

    void dressedArm(const QTransform& side, const QPainterPath& pattern, const Arm& arm) {
        const QPointF out(left(), 0), grip = out + arm.hand, wrist = out + arm.wrist;
        const bool hasGloves = who_.gloves.first.isValid();
        // Skin, sleeve, prize and hand are painted in this order: the sleeve hides where the skin
        // begins, and the hand closes over the prize.
        const QPainterPath hand = handShape(arm), skin = armShape(arm, 0.56);
        bare(skin, who_.skin, side);
        sleeve(figure_, out + arm.elbow, 0.66, pattern, who_.jerseyColors, side);
        if (arm.isRaised) {
            // Room for the prize: 18 to either side of the grip, 36 above it and 24 below.
            Sheet prize = sheet({grip.x() - 18, grip.y() - 36, 36, 60}, side);
            who_.hand == InHand::cup ? paintCup(prize, grip) : paintFlowers(prize, grip);
            add(prize);
        }
        // A bare hanging hand is already part of `skin`; a glove covers it, and a raised arm still
        // lacks its hand.
        if (hasGloves || arm.isRaised) bare(hand, hasGloves ? who_.gloves.first : who_.skin, side);

        Sheet details = sheet(hand.boundingRect(), side);
        const auto across = [&](QPointF at, double half) {
            return stroke({{at.x() - half, at.y()}, {at.x() + half, at.y() - 0.3}});
        };
        if (hasGloves)
            details.line(across(wrist + QPointF(0, 1), 1.9 * figure_.arm), who_.gloves.second, 1.8);
        // The same three numbers are heights of the lines across a raised hand, but sideways
        // offsets on a hanging one.
        for (const double finger : {-1.4, 0.4, 2.2})
            if (arm.isRaised)
                details.line(across(grip + QPointF(0, finger), 2.5), QColor(0, 0, 0, 60), 0.5);
            else
                details.line(
                    stroke({{grip.x() + finger - 0.4, grip.y() + 1.4}, {grip.x() + finger, grip.y() + 4}}),
                    QColor(0, 0, 0, 40), 0.4);
        add(details);
    }

    void undressed() {
        // Body and arms are joined before painting, so that no edge shows at the shoulders.
        const QPainterPath arm = armShape(hanging, 0);
        const QPainterPath body = torso().united(arm).united(mirror_.map(arm));
        bare(body, who_.skin);
        const double hips = figure_.hips;
        const Line half = {{middle_ - hips - 0.8, 80, true},
                           {middle_ - hips - 1.4, 88},
                           {middle_ - hips - 0.6, 100, true},
                           {middle_ - 1.2, 101.4, true}};
        Line briefs = half;
        briefs.append({middle_, 98.4, true});
        for (int i = half.size() - 1; i >= 0; --i) briefs.append({2 * middle_ - half[i].x, half[i].y, true});
        sew(shape(briefs), {}, {}, who_.shortsColors);

        Sheet muscles = sheet(body.boundingRect());
        const QColor soft(0, 0, 0, 44);
        muscles.glow({middle_, 36}, 12, 6, QColor(0, 0, 0, 70));
        for (const QTransform& side : {QTransform(), mirror_}) {
            muscles.line(side.map(stroke({{left() + 5, 45}, {left() + 4.4, 51}, {left() + 3, 57}})), soft,
                         0.7);
            muscles.line(side.map(stroke({{left() + 5.4, 53}, {middle_ - 7, 56}, {middle_ - 1, 54}})), soft,
                         0.7);
        }
        // It lies on the mirror axis, so it is drawn once, outside the loop; twice would make it
        // darker.
        muscles.line(stroke({{middle_, 46}, {middle_, 74}}), soft, 0.6);
        add(muscles);
    }

    // Both are references, so the painter must not outlive the figure it was given.
    const StandingFigure& who_;
    const Figure& figure_;
};

}  // namespace

QImage StandingFigure::paint(QSize size) const { return StandingPainter(*this, size).paint(); }
