// Neck, head, eyes, nose and mouth.

#include "portrait_artist.h"

#include <QLinearGradient>
#include <QRadialGradient>

namespace Faces {

// Paints the neck and head in layers, with y growing downwards and positive x on the far side of
// the turned face. skull() traces its outline from the crown down the far side, round the chin and
// back up the near side. paintHead fills that outline, confines later paint to it and passes one
// sheet from painter to painter, so order decides what covers what. eyes() hands its lid opening
// on to brows(). The traits in t_ and fields such as group_, old_ and smile_ are only read here,
// so they must be set before painting.
QPainterPath PortraitArtist::skull() const {
    // A heavier jaw pushes far outwards by 0.6 and near by 1.15 per unit of jawWeight_, so the
    // near side of the face shows more of the change.
    const double far = headHalf_ - (woman_ ? 5.4 : 4.1) + 0.6 * jawWeight_,
                 near = -headHalf_ + (woman_ ? 6.0 : 3.8) - 1.15 * jawWeight_;
    const double nearJawY = jawY_ - (woman_ ? 1.5 : 0.2);
    // The chin corners stay at least 3.4 inside the near jaw and 1.8 inside the far one, or a
    // broad chin would fold the outline over itself. With near at -12, a corner worked out as -10
    // is moved to -8.6.
    const double nearChin =
                     std::max(chinX_ - chinHalf_ - (woman_ ? 5.2 : 5.4) - 1.6 * t_.mandible, near + 3.4),
                 farChin = std::min(chinX_ + chinHalf_ + (woman_ ? 3.4 : 4.2) + 1.3 * t_.mandible, far - 1.8);
    return shape({{0.5, -27.3},
                  {10.6, -25.0},
                  {headHalf_ - 2.2, -17.4},
                  {headHalf_ - 0.1, -9},
                  {headHalf_ - 0.6, -2.2},
                  {cheekHalf_ - 0.3, 3.4},
                  {cheekHalf_ - 1.7, 9.2},
                  {far, jawY_ - 0.6},
                  {farChin, chinY_ - 4.4},
                  {chinX_ + chinHalf_ * 0.66, chinY_ - 0.35},
                  {chinX_ - chinHalf_ * 0.66, chinY_ - 0.1},
                  {nearChin, chinY_ - 3.9},
                  {near, nearJawY},
                  {-cheekHalf_ + (woman_ ? 1.7 : 1.1), 7.6},
                  {-headHalf_ + 0.5, 0},
                  {-headHalf_, -9},
                  {-headHalf_ + 2.1, -18},
                  {-9.8, -25}});
}

void PortraitArtist::paintNeck(QPainter& all) {
    Sheet sheet(whole(), body_);
    // A bodyMass of 0.5 gives a factor of exactly 1, so half is then 8.3 or 11.0. The outline, the
    // light and the shadows below all hang on x and half and follow the build.
    const double half = (woman_ ? 8.3 : 11.0) * (0.85 + 0.3 * look_.bodyMass);
    const double x = 49.6;
    const QPainterPath neck = shape({{x - half + 0.6, 58},
                                     {x - half, 68},
                                     {x - half - 0.8, 76},
                                     {x - half - 2.6, 82},
                                     {x - half - 4, 88},
                                     {x, 100, true},
                                     {x + half + 4, 88},
                                     {x + half + 2.6, 82},
                                     {x + half + 0.8, 76},
                                     {x + half, 68},
                                     {x + half - 0.6, 58}});
    QLinearGradient light(x - half, 0, x + half, 0);
    light.setColorAt(0, mix(skin_.base, skin_.lit, 0.35));
    light.setColorAt(0.4, skin_.base);
    light.setColorAt(1, mix(skin_.shade, skin_.deep, 0.18));
    sheet.fill(neck, light);
    sheet.within(true);
    // The chin's shadow
    const double cy = headY + chinY_ * scale_ + lift;
    // cy is the chin's height carried from head units into body units, so the shadow follows the
    // chin when its height or the head's scale changes. The top corners at 55 lie above the neck's
    // own top at 58, which leaves no lit strip under the jaw.
    const QPainterPath cast = shape({{x - 16, 55, true},
                                     {x - half - 1, cy - 4.5},
                                     {x - 4, cy + 4.6},
                                     {x + 5, cy + 6.6},
                                     {x + half + 2, cy + 4.5},
                                     {x + 18, 55, true}});
    sheet.fill(cast, alpha(mix(skin_.shade, skin_.deep, 0.42), 0.72));
    sheet.glow({x + 4, cy + 2}, 15, 9, alpha(skin_.deep, 0.4));
    // The muscles that run to the collar bones
    sheet.line(stroke({{x - half + 2.2, cy + 4}, {x - 5.5, cy + 11}, {x - 2.6, cy + 16}}),
               alpha(skin_.shade, woman_ ? 0.16 : 0.4), 1.3);
    sheet.line(stroke({{x + half - 1.2, cy + 5}, {x + 6.5, cy + 11}, {x + 3.4, cy + 16}}),
               alpha(skin_.deep, woman_ ? 0.08 : 0.2), 1.3);
    sheet.onto(all);
}

void PortraitArtist::paintHead(QPainter& all) {
    // The far ear is left out when the front hair already covers a point at its place. It gets a
    // sheet of its own that goes down before the face, so that the head hides its inner edge.
    if (!hair_.front.contains(QPointF(headHalf_ - 0.1, 4.5))) {
        Sheet far(whole(), head_);
        const double y = 2 - 2.2 * t_.earPlace, h = 6 + 1.1 * t_.earSize;
        far.fill(shape({{headHalf_ - 2, y - h},
                        {headHalf_ + 0.9 + 0.9 * t_.earTurn, y - h * 0.72},
                        {headHalf_ + 0.9 + 0.9 * t_.earTurn, y},
                        {headHalf_ - 0.9, y + h},
                        {headHalf_ - 3, y + h}}),
                 mix(skin_.shade, skin_.deep, 0.2));
        far.onto(all);
    }
    Sheet face(whole(), head_);
    const QPainterPath head = skull();
    QLinearGradient light(-16, -16, 20, 16);
    light.setColorAt(0, skin_.lit);
    light.setColorAt(0.42, mix(skin_.base, skin_.lit, 0.3));
    light.setColorAt(0.72, skin_.base);
    light.setColorAt(1, mix(skin_.base, skin_.shade, 0.75));
    face.fill(head, light);
    // From here on paint stays inside the head. shadeFace relies on this, as it fills a plain
    // rectangle wider than the skull. The beard comes before the mouth, so the lips lie on top of
    // it.
    face.within(true);
    shadeFace(face);
    beard(face);
    eyes(face);
    nose(face);
    mouth(face);
    details(face);
    shadeShaved(face);
    // The hair's own outline, moved right and down, serves as its shadow on the skin. Once
    // paintHair lays the front mass over it, only the shifted strip beyond the hair's edge is left
    // to see.
    if (!hair_.front.isEmpty()) {
        face.fill(hair_.front.translated(0.9, 1.7), alpha(mix(skin_.shade, skin_.deep, 0.4), 0.42));
    }
    // A cool light from behind on the far side
    face.within(false);
    // The near ear reaches out past the skull, so it can only be drawn after the limit to the head
    // has been lifted. It comes last because it overlaps the edge of the face.
    if (!hair_.front.contains(QPointF(-headHalf_ + 0.3, 4.5))) ear(face);
    face.onto(all);
}

void PortraitArtist::shadeFace(Sheet& f) {
    // The side turned away
    QPainterPath side;
    side.addRect(-24, -32, 50, 66);
    // Before its start near x = 10 the gradient carries on with zero alpha, so the big rectangle
    // leaves the near side and the middle of the face as they are and darkens only towards the far
    // edge.
    QLinearGradient dim(10, 0, headHalf_ + 0.5, 3);
    dim.setColorAt(0, alpha(skin_.shade, 0));
    dim.setColorAt(0.5, alpha(skin_.shade, 0.3));
    dim.setColorAt(1, alpha(mix(skin_.shade, skin_.deep, 0.3), 0.85));
    f.fill(side, dim);
    // Under the jaw on the near side, under the lower lip
    f.glow({-12.4, jawY_ + 6}, 11, 6, alpha(skin_.shade, 0.55), 38);
    f.glow({chinX_ + 1, chinY_ + 2.5}, 12, 4.6, alpha(skin_.shade, 0.9));
    // A chin that stands out catches more light: chinOut 1 gives an alpha of 0.5, chinOut -1 only
    // 0.1.
    const double ball = 0.30 + 0.2 * t_.chinOut;
    f.glow({chinX_ - 1.2, chinY_ - 3.1}, 1.7 + chinHalf_ * 0.42, 2.6,
           alpha(mix(skin_.lit, Qt::white, 0.35), ball));
    // Cheeks
    const double cy = 8 - 3.2 * t_.cheekPlace;
    const double red = woman_ ? 0.34 : 0.25;
    // The colour deepens with the distance of cheekPlace from zero, whether the cheeks sit high or
    // low: for a woman 0.34 becomes 0.39 at both 1 and -1.
    const QColor cheek =
        alpha(mix(skin_.shade, skin_.blush, 0.6 + 0.4 * t_.cheek), red + 0.05 * std::abs(t_.cheekPlace));
    // Only x goes through on(); the height stays cy. The near patch is 7.5 wide and the far one
    // 5.6, because the far cheek is turned away.
    f.glow({on(-10.5, cy).x(), cy}, 7.5, 5.2, cheek);
    f.glow({on(10.8, cy).x(), cy}, 5.6, 5.2, cheek);
    f.glow({on(-10.5, 0).x() - 1, cy - 3.2}, 6.4, 2.8 + 0.5 * t_.cheek,
           alpha(mix(skin_.lit, Qt::white, 0.4), 0.5 + 0.1 * std::abs(t_.cheekPlace)), -12);
    f.glow({-4, -15}, 11, 7, alpha(mix(skin_.lit, Qt::white, 0.35), 0.4));
    // Eye sockets
    f.glow(on(-7.4, -2.4), 8.0, 5.0, alpha(skin_.shade, 0.62), 4);
    f.glow(on(7.6, -2.4), 7.4, 5.2, alpha(skin_.shade, 0.74), -4);
}

void PortraitArtist::eyes(Sheet& f) {
    const bool narrow = group_ == 3;
    // How far the upper lid rises above the eye's axis. With all traits at zero a man has 2.4, or
    // 1.85 in group 3 and 2.15 in group 4; age takes off up to 0.25 as old_ goes to 1. brows()
    // gets the same number.
    const double open = (woman_ ? 2.75 : 2.4) + 0.3 * t_.eyeOpen + 0.42 * eyeSize_ + 0.3 * eyeShape_ -
                        (narrow        ? 0.55
                         : group_ == 4 ? 0.25
                                       : 0) -
                        0.25 * old_;
    // Since y grows downwards, subtracting tilt lifts the outer corner: a woman in group 3 with
    // eyeTilt 0 gets 1.1, which puts that corner at -1.05 while the inner one stays at 1.05.
    const double tilt = (group_ >= 3 ? 0.8 : 0.3) + 0.6 * t_.eyeTilt + (woman_ ? 0.3 : 0);
    const double gap = 4.55 + 0.6 * eyeGap_;
    const double length = 8.5 + 0.45 * eyeSize_ - 0.35 * eyeShape_ + (woman_ ? 0.45 : 0);
    const QColor ink = mix(skin_.deep, QColor(22, 13, 13), 0.72);
    for (const int side : {-1, 1}) {
        // Both eyes use the same measurements, mirrored by side. The far one is drawn 3.5 percent
        // closer in and narrower: an outer corner at 13.05 lands on 12.59 before v() places it.
        const double squeeze = side > 0 ? 0.965 : 1;
        const auto p = [&](double x, double y, bool corner = false) {
            return v(side * x * squeeze, y, corner);
        };
        const double in = gap, out = gap + length;
        const V inner = p(in, 1.05, true), outer = p(out, 0.05 - tilt, true);
        const double peak = (narrow ? 0.52 : 0.45) - 0.05 * eyeShape_;
        const Line upper = {inner, p(in + length * 0.17, -open * (narrow ? 0.36 : 0.45)),
                            p(in + length * peak, -open - tilt * 0.3),
                            p(in + length * 0.78, -open * 0.78 - tilt * 0.6), outer};
        // A smile pushes the lower lid up: low goes from 1.95 at smile_ 0 to 1.5 at smile_ 1.
        const double low = 1.95 - 0.45 * smile_;
        const Line lower = {outer, p(in + length * 0.72, low - tilt * 0.42),
                            p(in + length * 0.38, low + 0.16), inner};
        // upper already holds both corners, so only the two middle points of lower are added.
        // Adding the whole line would put each corner into the outline twice.
        Line around = upper;
        around.append({lower[1], lower[2]});
        const QPainterPath eye = shape(around);
        f.fill(eye, QColor(243, 237, 232));
        // Iris, pupil and lid shadow are cut off at the lids by this clip. The restore below must
        // come before the spark and the lashes, which are meant to lie over the edge of the eye
        // and would otherwise be trimmed.
        f.painter().save();
        f.painter().setClipPath(eye);
        const V mid = p(in + length * 0.5, 0);
        const double r = 2.62 + 0.1 * eyeSize_ + (woman_ ? 0.2 : 0);
        // The shift of -0.3 is not mirrored, so both eyes look the same way; the spark's offset is
        // not mirrored either, as if from one light. The iris is taller than the opening: for a
        // man in group 0 with zero traits its top is at -3.21 and the lid's peak at -2.49, so the
        // lid covers part of it.
        const QPointF c(mid.x - 0.3, -0.5 - tilt * 0.3);
        QPainterPath iris, pupil;
        iris.addEllipse(c, r * 0.97, r);
        pupil.addEllipse(c, r * 0.45, r * 0.47);
        QRadialGradient colour(c + QPointF(0.1, r * 0.5), r * 1.35);
        colour.setColorAt(0, mix(eyeColor_, QColor(255, 236, 190), 0.42));
        colour.setColorAt(0.55, eyeColor_);
        colour.setColorAt(0.95, mul(eyeColor_, 0.4, 0.4, 0.43));
        f.fill(iris, colour);
        f.fill(pupil, QColor(18, 13, 14));
        const QColor over = mix(skin_.deep, QColor(70, 60, 84), 0.5);
        QLinearGradient lidShadow(0, -open - 0.4, 0, 0.6);
        lidShadow.setColorAt(0, alpha(over, 0.72));
        lidShadow.setColorAt(0.55, alpha(over, 0.16));
        lidShadow.setColorAt(1, alpha(over, 0));
        f.fill(eye, lidShadow);
        f.painter().restore();
        QPainterPath spark;
        spark.addEllipse(c + QPointF(-0.9, -0.85), 0.68, 0.72);
        f.fill(spark, QColor(255, 255, 255, 245));
        // The lid's fold
        if (group_ != 3 || eyeShape_ > 0) {
            // The fold repeats the upper lid's curve, raised by about h. Age brings it closer to
            // the lid in groups 0 to 2, from 1.45 down to 1.15 at old_ 1.
            const double h = narrow ? 0.9 : group_ == 4 ? 1.1 : 1.45 - 0.3 * old_;
            const Line fold = {
                p(in + length * 0.14, -open * 0.5 - h * 0.7), p(in + length * peak, -open - tilt * 0.3 - h),
                p(in + length * 0.8, -open * 0.78 - tilt * 0.62 - h * 0.9), p(out + 0.5, -0.9 - tilt)};
            f.line(stroke(fold), alpha(mix(skin_.shade, skin_.deep, 0.6), 0.6), 0.42);
        }
        // Lashes: thin inside, broad outside
        const double thick = woman_ ? 1.0 : 0.7, wing = woman_ ? 1.0 : 0.1;
        // The band runs out along the upper lid to the wing and comes back through points 3, 2 and
        // 1, each raised by thick. Point 1 is raised by half of it, so the band thins out to
        // nothing at the inner corner.
        Line lash = upper;
        lash.last() = p(out + wing, -0.2 - tilt - wing * 0.6, true);
        for (int i = 3; i >= 1; --i) lash.append({upper[i].x, upper[i].y - thick * (i == 1 ? 0.5 : 1.0)});
        f.fill(shape(lash), ink);
        f.line(stroke({lower[0], lower[1], lower[2]}), alpha(skin_.deep, 0.42), 0.32);
        if (old_ > 0.25)
            f.line(stroke({p(in + 0.6, 3.3), p(in + length * 0.4, 4.6), p(in + length * 0.8, 3.7)}),
                   alpha(mix(skin_.shade, skin_.deep, 0.5), 0.5 * old_), 0.45);
    }
    // Called once, after the loop, as brows() draws both sides itself.
    brows(f, open);
}

void PortraitArtist::brows(Sheet& f, double open) {
    const QColor colour = mix(mix(hairColor_, skin_.deep, 0.4), QColor(34, 22, 18), woman_ ? 0.08 : 0.2);
    const double thick = (woman_ ? 1.2 : 1.85) + (woman_ ? 0.5 : 0.6) * brow_;
    // The brow is measured from the lid, so wide open eyes push it up and the two can't meet. A
    // man with open 2.4 and zero traits has it at -5.3; browArch_ and browLift_ raise it further.
    const double y = -open - (woman_ ? 2.95 : 2.9) - 0.3 * browArch_ - 0.45 * browLift_;
    const double arch = (woman_ ? 1.0 : 0.65) + 0.8 * browArch_;
    for (const int side : {-1, 1}) {
        const auto p = [&](double x, double dy, bool corner = false) { return v(side * x, y + dy, corner); };
        // The outline goes out along the upper edge to a sharp tip at 16 and back along the lower
        // edge. In the middle, at 9.2, the two edges lie 1.02 times thick apart, or 1.89 for a man
        // with brow_ at 0.
        f.fill(shape({p(3.9, 0.1 + thick * 0.25), p(4.5, -0.1 - thick * 0.42),
                      p(9.2, -arch * 0.9 - thick * 0.56), p(12.9, -arch * 0.9 - thick * 0.3),
                      p(16.0, 0.7, true), p(12.6, -arch * 0.8 + thick * 0.24),
                      p(9.2, -arch * 0.9 + thick * 0.46), p(5.0, -0.05 + thick * 0.58)}),
               alpha(colour, woman_ ? 0.85 : 0.9));
    }
}

void PortraitArtist::nose(Sheet& f) {
    const double size = 1 + 0.18 * t_.noseSize;
    // The group's share is added before size scales the sum: a man in group 1 has 4.5 + 1.15 =
    // 5.65, and with noseSize 1 that becomes 6.67. w is half the width, as the wings sit at -w and
    // w.
    const double w = ((woman_ ? 3.7 : 4.5) + 1.5 * t_.noseWidth +
                      (group_ == 1   ? 1.15
                       : group_ == 4 ? 0.6
                       : group_ == 2 ? 0.3
                                     : 0)) *
                     size;
    const double out = 2.4 + (group_ == 0 || group_ == 2 ? 0.6 : group_ == 1 ? -0.1 : -0.5);
    const double reach = 2.0 * t_.noseOut;  // of the tip, away from the face
    const double bump = 2.2 * t_.noseCurve + (group_ == 2 ? 0.25 : 0);
    // noseTilt moves the tip and the underside together. At 1 the tip rises from 1.7 to 3.4 above
    // noseY_ and below grows to 1.7, so the nostrils and the underside open up as the tip lifts.
    const double y = noseY_, tip = y - 1.7 - 1.7 * t_.noseTilt;
    const double below = 1 + 0.7 * t_.noseTilt;  // how much one sees of the nose from below
    // The far side of the bridge lies in the shade: a clear edge along the ridge, soft towards the cheek
    const QPointF root = on(1.2, -3.6, 0), ridge = on(0.9 + bump + 0.4 * reach, 3, out * 0.9),
                  top = on(0.9 + reach, tip, out * 2.2), under = on(1.2 + 0.5 * reach, y + 0.4, out);
    // Goes down the ridge, round the tip and back up on the cheek's side. The dim gradient reaches
    // zero alpha just past the wing, so only the ridge shows as an edge.
    const QPainterPath shade = shape({{on(3.6, -6).x(), -6.4, true},
                                      {root.x(), root.y()},
                                      {ridge.x(), ridge.y()},
                                      {top.x() + 0.5, top.y() - 0.6},
                                      {top.x() + 0.9, top.y() + 0.9},
                                      {under.x(), under.y(), true},
                                      {on(w + 0.6, 0).x(), y - 0.3},
                                      {on(w + 0.9, 0).x(), y - 2.8},
                                      {on(4.6, 0).x(), 3},
                                      {on(4.4, 0).x(), -2}});
    QLinearGradient dim(ridge.x() - 0.5, 0, on(w + 1.6, 0).x() + 0.8, 0);
    // noseFlat weakens the modelling: at 1 only 0.4 of the shade is left, 0.38 instead of 0.95 for
    // a man, while the light on the ridge below gets wider and fainter.
    const double depth = (woman_ ? 0.72 : 0.95) * (1 - 0.6 * t_.noseFlat);
    dim.setColorAt(0, alpha(skin_.shade, 0.74 * depth));
    dim.setColorAt(0.55, alpha(skin_.shade, 0.42 * depth));
    dim.setColorAt(1, alpha(skin_.shade, 0));
    f.fill(shade, dim);
    // Light along the ridge and on the tip
    f.line(stroke({{ridge.x() - 1.0, -1}, {ridge.x() - 1.0, 4}, {top.x() - 1.2, tip - 2}}),
           alpha(mix(skin_.lit, Qt::white, 0.4), 0.32 - 0.2 * t_.noseFlat), 1.1 + 0.5 * t_.noseFlat);
    f.glow({top.x() - 0.9, tip - 0.3}, 2.3 * size, 1.9 * size, alpha(Qt::white, 0.42));
    f.glow({top.x(), tip + 0.6}, 5.2, 3.4, alpha(skin_.blush, 0.2));
    // Underside with the nostrils
    const V left = v(-w, y - 0.9), right = v(w, y - 0.9);
    f.fill(shape({{left.x + 0.5, left.y + 0.7},
                  {on(-w * 0.5, 0).x() + 0.3, y - 0.25},
                  {top.x(), y + 0.1 - 0.5 * t_.noseTilt},
                  {on(w * 0.6, 0).x() + 0.2, y - 0.25},
                  {right.x - 0.2, right.y + 0.6},
                  {on(w * 0.5, 0).x(), y + 1.0 * below},
                  {top.x() - 0.6, y + 1.5 * below},
                  {on(-w * 0.5, 0).x(), y + 1.05 * below}}),
           alpha(mix(skin_.shade, skin_.deep, 0.45), 0.72));
    const QColor dark = alpha(mul(skin_.deep, 0.7, 0.6, 0.6), 0.85);
    // The near nostril spans 0.6 of w and the far one, drawn next, only 0.5, in keeping with the
    // turn of the head. Both open further with below.
    f.fill(shape({{on(-w * 0.74, 0).x() + 0.4, y + 0.2},
                  {on(-w * 0.42, 0).x() + 0.4, y - 0.35 * below},
                  {on(-w * 0.14, 0).x() + 0.5, y + 0.5 * below},
                  {on(-w * 0.45, 0).x() + 0.4, y + 0.65 * below}}),
           dark);
    f.fill(shape({{on(w * 0.74, 0).x(), y + 0.2},
                  {on(w * 0.5, 0).x() + 0.3, y - 0.3 * below},
                  {on(w * 0.24, 0).x() + 0.9, y + 0.45 * below},
                  {on(w * 0.5, 0).x() + 0.3, y + 0.65 * below}}),
           dark);
    // The wings
    f.line(stroke({{left.x + 0.35, y - 3.6},
                   {left.x - 0.4, y - 1.9},
                   {left.x + 0.3, y + 0.1},
                   {left.x + 1.4, y + 0.35}}),
           alpha(mix(skin_.shade, skin_.deep, 0.35), woman_ ? 0.5 : 0.66), 0.5);
    f.line(stroke({{right.x - 0.1, y - 3.0}, {right.x + 0.4, y - 1.6}, {right.x - 0.1, y + 0.1}}),
           alpha(mix(skin_.shade, skin_.deep, 0.5), woman_ ? 0.4 : 0.55), 0.45);
}

void PortraitArtist::mouth(Sheet& f) {
    static constexpr double fullness[5] = {0.6, 1.0, 0.8, 0.55, 0.75};
    // group_ is the index here, so it must stay within 0 to 4. A woman in group 1 with zero traits
    // gets 1.34, which makes the upper lip's h 2.16 and the lower lip's low 3.28.
    const double full = fullness[group_] * (1 + 0.3 * lips_ + 0.28 * t_.mouth) * (woman_ ? 1.34 : 0.98);
    const double half = (woman_ ? 6.2 : 6.9) + 1.9 * t_.mouth + 0.7 * smile_;
    const double up = 0.65 + 1.05 * smile_;
    const double y = mouthY_;
    // makeUp_ works in both directions from 0.5: above it the lips go towards red, below it
    // towards the skin. The amount is 0.06 at 0.5 and 0.31 at both 0 and 1.
    const QColor lip = woman_ ? mix(skin_.lip, makeUp_ > 0.5 ? QColor(176, 40, 62) : skin_.base,
                                    0.5 * std::abs(makeUp_ - 0.5) + 0.06)
                              : mix(skin_.lip, skin_.base, 0.22);
    const auto p = [&](double x, double dy, bool corner = false) { return v(x, y + dy, corner, 1.6); };
    const bool teeth = smile_ > 0.72;
    const double gape = teeth ? 1.7 : 0;
    // The beard is already on the sheet at this point, so for these beard values the soft skin
    // shadows round the mouth are left out; they would tint the hair.
    const bool bearded = shownBeard_ > 1 && shownBeard_ != 4;
    if (!bearded) f.glow(on(0, y + 3.9 + full + gape, 1), 6.0, 1.9, alpha(skin_.shade, 0.75));
    const V l = p(-half, -up, true), r = p(half, -up, true);
    const double h = 1.35 * full + 0.35, low = 2.15 * full + 0.4;
    // Upper lip, lower lip, the line between
    if (teeth) {
        // The opening and the teeth go down before the lips, whose edges overlap theirs slightly
        // and hide the seam. In the middle the teeth end at 1.73 and the lower lip starts at 2.15,
        // which leaves a dark gap between.
        const QPainterPath hole =
            shape({l, p(-half * 0.5, 0.05), p(0, 0.35), p(half * 0.5, 0.05), r, p(half * 0.55, gape * 0.75),
                   p(0, gape + 0.5), p(-half * 0.55, gape * 0.75)});
        f.fill(hole, QColor(92, 30, 32));
        f.fill(shape({p(-half * 0.86, -up * 0.72, true), p(-half * 0.5, 0.0), p(0, 0.3), p(half * 0.5, 0.0),
                      p(half * 0.86, -up * 0.72, true), p(half * 0.5, gape * 0.62), p(0, gape * 0.9 + 0.2),
                      p(-half * 0.5, gape * 0.62)}),
               QColor(250, 246, 240));
    }
    f.fill(shape({l, p(-half * 0.45, -h * 0.72 - 0.1), p(-1.25, -h - 0.1), p(0, -h * 0.68), p(1.25, -h - 0.1),
                  p(half * 0.45, -h * 0.72 - 0.1), r, p(half * 0.5, 0.1), p(0, 0.45), p(-half * 0.5, 0.1)}),
           mul(lip, 0.86, 0.8, 0.82));
    // gape moves the lower lip down and nothing else. With gape 0 its upper edge runs through the
    // same points as the lower edge of the upper lip, so a closed mouth has no gap.
    f.fill(shape({l, p(-half * 0.5, 0.1 + gape * 0.68), p(0, 0.45 + gape), p(half * 0.5, 0.1 + gape * 0.68),
                  r, p(half * 0.6, low * 0.72 + gape * 0.7), p(0, low + 0.35 + gape),
                  p(-half * 0.6, low * 0.72 + gape * 0.7)}),
           lip);
    f.glow({on(-1, 0).x() - 0.6, y + gape + 0.4 + low * 0.55}, 3.3, low * 0.42,
           QColor(255, 255, 255, woman_ ? 92 : 54));
    // Only closed lips need a drawn line; in an open mouth the dark opening already parts them.
    if (!teeth)
        f.line(stroke({{l.x, l.y}, p(-half * 0.5, 0.1), p(0, 0.45), p(half * 0.5, 0.1), {r.x, r.y}}),
               alpha(mul(skin_.deep, 0.8, 0.6, 0.6), 0.88), 0.5);
    // Corners and the folds of a smile
    if (!bearded) f.glow({l.x - 0.7, l.y + 0.1}, 2.0, 2.2, alpha(skin_.shade, 0.5));
    if (!bearded) f.glow({r.x + 0.6, r.y + 0.1}, 1.8, 2.2, alpha(skin_.shade, 0.6));
    // The strength of the folds from nose to mouth. A man showing teeth has 0.05 + 0.22 = 0.27,
    // and old_ 1 brings that to 0.69.
    const double fold =
        (woman_ ? 0.0 : 0.05) + (teeth ? (woman_ ? 0.13 : 0.22) : 0.08 * smile_) + 0.42 * old_;
    const QColor soft = alpha(mix(skin_.shade, skin_.deep, 0.25), fold);
    f.line(stroke({v(-6.0, noseY_ + 0.4), v(-half - 0.9, noseY_ + 3.0, false, 1),
                   v(-half - 1.7, y - 1.4, false, 1)}),
           soft, 0.75);
    f.line(stroke({v(6.0, noseY_ + 0.4), v(half + 0.8, noseY_ + 3.0, false, 1),
                   v(half + 1.5, y - 1.4, false, 1)}),
           soft, 0.75);
}

void PortraitArtist::details(Sheet& f) {
    // Wrinkles on the forehead need fine_ as well as age, so a coarse portrait goes without them
    // however old the face is.
    if (old_ > 0.3 && fine_) {
        const QColor line = alpha(mix(skin_.shade, skin_.deep, 0.45), 0.5 * old_);
        f.line(stroke({v(-8.5, -12.6), v(0, -13.4), v(8.5, -12.6)}), line, 0.45);
        f.line(stroke({v(-7, -15.4), v(0, -16.1), v(7, -15.4)}), line, 0.4);
    }
    if (group_ == 0 && freckles_ > 0.78) {
        // A local generator with a fixed seed gives the same freckles at each painting. A skipped
        // dot draws no size, so changing the skip rule below also moves the dots that come after
        // it.
        std::mt19937 r(77);
        QPainterPath dots;
        for (int i = 0; i < 46; ++i) {
            const double x = -12.5 + 25.0 * (r() % 1000) / 1000,
                         y = 5.6 + 5.4 * (r() % 1000) / 1000 - 0.12 * std::abs(x);
            // Keeps the area round the nose and mouth free. Two draws of 500 give x = 0 and y =
            // 8.3, which is dropped; the same height at x = 6 would stay.
            if (std::abs(x) < 4.6 && y > 7.4) continue;
            const double s = 0.13 + 0.13 * (r() % 100) / 100;
            dots.addEllipse(on(x, y, 1), s, s);
        }
        f.fill(dots, alpha(mul(skin_.shade, 0.9, 0.74, 0.62), 0.55));
    }
}

void PortraitArtist::ear(Sheet& f) {
    // earTurn stretches the ear sideways only, by 1.36 at a value of 1, while s scales both
    // directions.
    const double s = (woman_ ? 0.92 : 1.02) + 0.2 * t_.earSize, turn = 1 + 0.36 * t_.earTurn;
    const double x0 = -headHalf_ + 1.9, y0 = 2.4 - 2.2 * t_.earPlace;
    const auto p = [&](double x, double y, bool corner = false) {
        // The ear is placed straight from the near edge of the head, without v() or on(). Its
        // first and last points lie at positive x, inside the skull, so it joins the face without
        // a gap.
        return V{x0 + x * s * turn, y0 + y * s, corner};
    };
    const QPainterPath outer =
        shape({p(1.3, -4.6, true), p(-0.4, -7.2), p(-3.0, -7.1), p(-4.7, -4.4), p(-4.1, -0.4), p(-2.9, 3.0),
               p(-1.9, 5.9), p(0.0, 6.6), p(1.4, 4.6, true)});
    QLinearGradient light(x0 - 4.5, 0, x0 + 2, 0);
    light.setColorAt(0, mix(skin_.base, skin_.blush, 0.2));
    light.setColorAt(1, mix(skin_.base, skin_.lit, 0.42));
    f.fill(outer, light);
    f.within(true);
    f.fill(shape({p(0.6, -3.6), p(-0.9, -5.5), p(-2.9, -4.9), p(-3.3, -2.6), p(-2.5, 0.4), p(-1.3, 2.6),
                  p(0.2, 2.6), p(-0.5, 0.6), p(0.5, -0.8)}),
           alpha(mix(skin_.shade, skin_.deep, 0.3), 0.62));
    f.fill(shape({p(0.3, -2.2), p(-1.5, -3.6), p(-2.0, -1.6), p(-1.3, 1.0), p(-0.2, 1.8), p(-0.7, 0.2)}),
           alpha(skin_.deep, 0.42));
    // Lifts the limit that was set for the hollows of the ear, so the sheet goes back to paintHead
    // in the state it came in.
    f.within(false);
    // lips_ also decides who wears a stud, so a change to how its values are spread changes the
    // number of earrings too.
    if (woman_ && lips_ > 0.1) {
        QPainterPath stud;
        stud.addEllipse(QPointF(p(-0.8, 5.3).x, p(-0.8, 5.3).y), 0.62, 0.62);
        f.fill(stud, QColor(250, 236, 190));
    }
}

}  // namespace Faces
