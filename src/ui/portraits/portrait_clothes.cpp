// Jersey, cap and glasses.

#include "portrait_artist.h"

#include "kit_patterns.h"

#include <QLinearGradient>
#include <QRadialGradient>

namespace Faces {

/// A point of the body; women are a little narrower.
V PortraitArtist::shoulder(double x, double y, bool corner) const {
    // Narrows towards the middle line at x = 50, which stays in place: for a woman, 29 becomes
    // 31.1.
    return {50 + (x - 50) * (woman_ ? 0.9 : 1), y, corner};
}

/// Along the collar, from its near end (-1) to the far one (1).
double PortraitArtist::collarX(double side) const { return 49.6 + side * (woman_ ? 10.2 : 12.4); }

// All clothing is built on a sheet of its own in body coordinates, so it leans with the shoulders
// and reaches the picture in one step. The order matters: the cloth first, then pattern or logo,
// then the light over both, and at last the collar, which brings its own light.
void PortraitArtist::paintClothes(QPainter& all) {
    Sheet sheet(whole(), body_);
    // From the near side of the neck over the near shoulder, below the picture, up the far side
    // and back along the neckline. The lower edge at 108 lies outside the picture even after the
    // body has been lifted by 5.2.
    const QPainterPath cloth = shape({{collarX(-1), 78.5, true},
                                      shoulder(29, 85.2),
                                      shoulder(15, 89.8),
                                      shoulder(6.6, 96),
                                      shoulder(2.5, 108, true),
                                      shoulder(97.5, 108, true),
                                      shoulder(93.4, 96),
                                      shoulder(85, 89.8),
                                      shoulder(71, 85.2),
                                      {collarX(1), 78.5, true},
                                      {collarX(0.62), 84.6},
                                      {collarX(0), 87.4},
                                      {collarX(-0.62), 84.6}});
    const QColor first = avatar_.overlay(Avatar::torso, Overlay::cloth).color;
    // The last overlay alone decides on pattern, logo and collar; if it is of none of the kinds
    // asked for below, the plain cloth remains.
    const Overlay& top = avatar_.overlays(Avatar::torso).last();
    sheet.fill(cloth, first);
    sheet.within(true);
    if (top.kind == Overlay::jerseyPattern) jersey(sheet, first, top);
    if (top.kind == Overlay::teeLogo) logo(sheet, top.color);
    lightCloth(sheet, cloth);
    // Collars stand above the neckline, so they must not be held to the cloth.
    sheet.within(false);
    // The pattern says whether its collar has the kit's colour or that of the cloth.
    if (top.kind == Overlay::jerseyPattern)
        jerseyCollar(sheet, KitPatterns::jersey(top.shape).collar ? top.color : first);
    if (top.kind == Overlay::poloCollar) poloCollar(sheet, top.color);
    if (top.kind == Overlay::teeLogo) teeCollar(sheet, first);
    sheet.onto(all);
}

/// The kit's pattern on body and sleeves.
void PortraitArtist::jersey(Sheet& sheet, const QColor& cloth, const Overlay& kit) {
    const KitPatterns::Jersey pattern = KitPatterns::jersey(kit.shape);
    // Takes the pattern's corner points through shoulder, so the pattern narrows together with a
    // woman's body.
    const auto point = [&](double x, double y) {
        const V at = shoulder(x, y);
        return QPointF(at.x, at.y);
    };
    // Three points settle where the panel of 60 by 100 lies. It reaches down to y = 126, so the
    // lower part of the pattern falls outside the picture.
    const QTransform panel = KitPatterns::panelOn({60, 100}, point(21, 79), point(79, 79), point(21, 126));
    sheet.fill(panel.map(pattern.body), kit.color);

    // Mirrors about x = 50: a point at 31 goes to 69.
    const QTransform toFarSide(-1, 0, 0, 1, 100, 0);
    const QTransform sleeve = KitPatterns::panelOn({50, 100}, point(14, 84), point(31, 90), point(-2, 128));
    // Reaches far beyond the cloth above and outside; only the limit that paintClothes has set
    // keeps it on the jersey.
    const QPainterPath nearSleeve = shape({{collarX(-1) - 1, 76, true},
                                           shoulder(30, 88),
                                           shoulder(21.5, 108, true),
                                           shoulder(-6, 112, true),
                                           shoulder(-6, 76, true)});
    // The arm is first filled with plain cloth, because the body's pattern also runs across it.
    // The clip then keeps the sleeve's pattern off the body.
    const auto dress = [&](const QPainterPath& arm, const QPainterPath& colored) {
        sheet.fill(arm, cloth);
        sheet.painter().save();
        sheet.painter().setClipPath(arm);
        sheet.fill(colored, kit.color);
        sheet.painter().restore();
    };
    dress(nearSleeve, sleeve.map(pattern.leftSleeve));
    // The far sleeve is placed like the near one and then mirrored, but it has a pattern of its
    // own, so the two may differ.
    dress(toFarSide.map(nearSleeve), (sleeve * toFarSide).map(pattern.rightSleeve));
}

/// The light falls from the left above.
void PortraitArtist::lightCloth(Sheet& sheet, const QPainterPath& cloth) {
    QLinearGradient light(8, 84, 94, 100);
    // From a thin white on the near shoulder through nothing in the middle to a strong shadow on
    // the far one. Being translucent, it shades cloth and pattern alike.
    light.setStops({{0, QColor(255, 255, 255, 46)},
                    {0.3, QColor(255, 255, 255, 16)},
                    {0.5, QColor(0, 0, 0, 0)},
                    {0.8, QColor(0, 0, 0, 44)},
                    {1, QColor(0, 0, 0, 92)}});
    sheet.fill(cloth, light);
    sheet.glow({54, 87}, 24, 9, QColor(0, 0, 0, 74));  // under the head
    if (fine_) {
        const QPainterPath seams = stroke({{collarX(-1), 80}, shoulder(31, 89), shoulder(23, 106)});
        sheet.line(seams, QColor(0, 0, 0, 60), 0.45);
        sheet.line(QTransform(-1, 0, 0, 1, 99.4, 0).map(seams), QColor(0, 0, 0, 60), 0.45);
    }
    sheet.glow({33, 97}, 9, 2.4, QColor(0, 0, 0, 40), 36);
    sheet.glow({68, 97}, 9, 2.4, QColor(0, 0, 0, 46), -38);
    sheet.line(cloth, QColor(255, 255, 255, 44), 0.9);
}

/// A band that stands around the neck, and the zip below it.
void PortraitArtist::jerseyCollar(Sheet& sheet, const QColor& color) {
    // The inner edge runs from near to far and the outer one back, so that joined they enclose a
    // band. It is 5 units high at the throat and 3 at the sides, and its lower edge at 89.6 covers
    // the neckline of the cloth at 87.4.
    const Line inner = {{collarX(-1) + 0.5, 76.6, true},
                        {collarX(-0.62), 82.2},
                        {collarX(0), 84.6},
                        {collarX(0.62), 82.2},
                        {collarX(1) - 0.5, 76.6, true}};
    const Line outer = {{collarX(1) + 1.0, 79.6, true},
                        {collarX(0.66), 86.6},
                        {collarX(0), 89.6},
                        {collarX(-0.66), 86.6},
                        {collarX(-1) - 1.0, 79.6, true}};
    QLinearGradient light(collarX(-1), 0, collarX(1), 0);
    light.setColorAt(0, mix(color, Qt::white, 0.16));
    light.setColorAt(0.45, color);
    light.setColorAt(1, mul(color, 0.66, 0.66, 0.7));
    sheet.fill(shape(inner + outer), light);
    if (fine_) {
        sheet.line(stroke(outer), QColor(0, 0, 0, 80), 0.45);
        sheet.line(stroke(inner), QColor(255, 255, 255, 50), 0.4);
    }
    QPainterPath zip;
    zip.moveTo(49.6, 85);
    zip.lineTo(49.6, 110);
    // The flat end matters: a cap would add half the width, 0.45, and lift the zip from 85 over
    // the collar's upper edge at 84.6.
    sheet.line(zip, QColor(0, 0, 0, 96), 0.9, Qt::FlatCap);
    if (fine_) sheet.line(zip.translated(0.75, 0), QColor(255, 255, 255, 64), 0.4, Qt::FlatCap);
}

/// A wheel, which the game's own people wear on their chest.
void PortraitArtist::logo(Sheet& sheet, const QColor& color) {
    constexpr QPointF hub(67, 94.4);
    constexpr double radius = 3.3;
    QPainterPath wheel;
    wheel.addEllipse(hub, radius, radius);
    // Each line crosses the whole wheel, so three make six spokes. The angles are 1.05 apart,
    // about a sixth of a turn, which spaces them evenly.
    for (const double angle : {0.3, 1.35, 2.4}) {
        const QPointF spoke = radius * QPointF(std::cos(angle), std::sin(angle));
        wheel.moveTo(hub - spoke);
        wheel.lineTo(hub + spoke);
    }
    sheet.line(wheel, color, 0.9);
}

/// A round neck with a ribbed edge.
void PortraitArtist::teeCollar(Sheet& sheet, const QColor& color) {
    const Line neck = {{collarX(-1) - 0.8, 79, true},
                       {collarX(-0.7), 86},
                       {collarX(0), 89.4},
                       {collarX(0.7), 86},
                       {collarX(1) + 0.8, 79, true}};
    // The added point at y = 70 closes the neckline into an area of skin, which covers the cloth
    // down to 89.4. The ribbed edge is drawn afterwards and hides the border between them.
    sheet.fill(shape(neck + Line{{collarX(0), 70, true}}), mix(skin_.base, skin_.shade, 0.5));
    sheet.line(stroke(neck), mul(color, 0.84, 0.84, 0.88), 2.2);
    if (fine_) sheet.line(stroke(neck).translated(0, 1.2), QColor(0, 0, 0, 60), 0.4);
}

/// Two flaps that fall from the neck, open at the throat.
void PortraitArtist::poloCollar(Sheet& sheet, const QColor& color) {
    // A wedge of skin from the throat down to y = 99. It must come before the flaps, which cover
    // its sides and leave the opening between them.
    sheet.fill(shape({{collarX(-0.34), 84, true}, {collarX(0.34), 84, true}, {49.8, 99, true}}),
               mix(skin_.base, skin_.shade, 0.6));
    // The sign of side mirrors the flap about the middle of the collar; the 0.4 moves the upper
    // corner inwards on both sides.
    for (const int side : {-1, 1}) {
        const QPainterPath flap = shape({{collarX(side) - side * 0.4, 76.4, true},
                                         {collarX(side * 1.18), 82.6},
                                         {collarX(side * 0.94), 92.4, true},
                                         {collarX(side * 0.12), 98.4, true},
                                         {collarX(side * 0.3), 88.6},
                                         {collarX(side * 0.7), 82.6}});
        // The shadow is the flap itself, moved a little down and to the right, so it has to be
        // painted first.
        sheet.fill(flap.translated(0.5, 1.1), QColor(0, 0, 0, 66));
        // The light comes from the left, so the near flap is brightened and the far one darkened.
        sheet.fill(flap, side < 0 ? mix(color, Qt::white, 0.1) : mul(color, 0.76, 0.76, 0.8));
        if (fine_) sheet.line(flap, QColor(0, 0, 0, 50), 0.35);
    }
}

/// A racing cap with its small peak.
void PortraitArtist::cap(QPainter& all) {
    Sheet s(whole(), head_);
    const QColor k = look_.kit.first, stripe = look_.kit.second;
    // Follows the measured width of the head with up to a unit to spare, so the cap fits narrow
    // and wide heads.
    const QPainterPath crown = shape({{-headHalf_ - 0.9, -7.4, true},
                                      {-headHalf_ - 1.0, -14},
                                      {-headHalf_ + 1.0, -21.4},
                                      {-11, -28.2},
                                      {1, -31.2},
                                      {12.6, -28.2},
                                      {headHalf_ - 0.8, -20.6},
                                      {headHalf_ + 1.0, -12},
                                      {headHalf_ + 0.6, -6.8, true},
                                      {15, -12.6},
                                      {3, -15.2},
                                      {-9.4, -13.8}});
    QLinearGradient light(-16, -30, 20, -6);
    light.setColorAt(0, mix(k, Qt::white, 0.2));
    light.setColorAt(0.45, k);
    light.setColorAt(1, mul(k, 0.55, 0.55, 0.6));
    s.fill(crown, light);
    s.within(true);
    // The stripe begins at y = -33, above the crown, and ends below its front edge; the limit set
    // just before cuts it to the crown.
    s.fill(shape({{-1.6, -33, true}, {5.6, -33, true}, {8.4, -12, true}, {-0.6, -12, true}}), stripe);
    QLinearGradient round(-10, -30, 20, -8);
    round.setStops({{0, QColor(255, 255, 255, 30)}, {0.5, QColor(0, 0, 0, 0)}, {1, QColor(0, 0, 0, 70)}});
    // Lies over crown and stripe together, since the stripe was filled with one flat colour and
    // would look pasted on.
    s.fill(crown, round);
    if (fine_) {
        s.line(stroke({{-headHalf_, -11}, {-12, -25}, {-1.6, -31.4}}), QColor(0, 0, 0, 44), 0.4);
        s.line(stroke({{5.6, -31.2}, {14.6, -25}, {headHalf_, -11}}), QColor(0, 0, 0, 44), 0.4);
    }
    rim(s, crown, 0.3);
    // The peak reaches down below the crown, so the limit has to be lifted before it is filled.
    s.within(false);
    const QPainterPath peak = shape({{-11.6, -14.2, true},
                                     {-4, -16.6},
                                     {4.4, -17},
                                     {12, -15.8},
                                     {17.4, -12.2, true},
                                     {15.2, -9.4},
                                     {4.6, -10.8},
                                     {-7.6, -10.4}});
    QLinearGradient brim(-10, -16, 16, -9);
    brim.setColorAt(0, mix(k, Qt::white, 0.3));
    brim.setColorAt(0.5, mul(k, 0.94, 0.94, 0.94));
    brim.setColorAt(1, mul(k, 0.56, 0.56, 0.6));
    s.fill(peak, brim);
    s.within(true);
    // Carries on the stripe of the crown: at y = -18 that one lies between about -0.9 and 7.6,
    // almost the same as here. If one stripe is moved, the other must follow, or the line breaks
    // at the peak.
    s.fill(shape({{-0.95, -18, true}, {7.55, -18, true}, {9.0, -8, true}, {-0.3, -8, true}}),
           alpha(stripe, 0.95));
    s.line(stroke({{-7.6, -10.5}, {4.6, -10.9}, {15.2, -9.5}}), QColor(0, 0, 0, 70), 0.5);
    s.onto(all);
}

/// Racing glasses pushed up.
void PortraitArtist::glasses(QPainter& all, double y) {
    Sheet s(whole(), head_);
    // The lower edge rises to y - 0.4 at x = 3.6 to form the bridge. It isn't at 0 because the
    // face is turned: with a turn of 0.17 its middle lies at about 3.3.
    const QPainterPath lens = shape({{-15.6, y + 3.4, true},
                                     {-14.8, y - 2.4},
                                     {-8, y - 5.2},
                                     {3.4, y - 6.2},
                                     {13.4, y - 4.8},
                                     {18.4, y - 1.6},
                                     {18.6, y + 3.8, true},
                                     {14, y + 4},
                                     {8, y + 2.4},
                                     {3.6, y - 0.4},
                                     {-0.6, y + 2.2},
                                     {-8, y + 3.2}});
    s.fill(lens.translated(0.5, 1), QColor(0, 0, 0, 70));
    QLinearGradient mirror(-14, y - 5, 18, y + 4);
    // Nearly half of the tint is a dark blue, so that even a white kit gives a coloured lens.
    const QColor tint = mix(look_.kit.second, QColor(40, 60, 110), 0.45);
    mirror.setColorAt(0, mix(tint, Qt::white, 0.5));
    mirror.setColorAt(0.35, tint);
    mirror.setColorAt(1, mul(tint, 0.3, 0.3, 0.4));
    s.fill(lens, mirror);
    s.within(true);
    // Two slanting reflections, which run past the lower edge of the lens and are cut by the limit
    // set above.
    s.fill(shape({{-12.6, y - 3.4, true}, {-4, y - 5.8, true}, {-7, y + 4, true}, {-13.8, y + 4, true}}),
           QColor(255, 255, 255, 60));
    s.fill(shape({{-2.4, y - 6.6, true}, {-0.4, y - 6.8, true}, {-3.4, y + 4, true}, {-5.2, y + 4, true}}),
           QColor(255, 255, 255, 44));
    // Frame and arm lie partly outside the lens and would otherwise lose their outer half.
    s.within(false);
    s.line(stroke({{-15.7, y + 2.6},
                   {-14.8, y - 2.4},
                   {-8, y - 5.2},
                   {3.4, y - 6.2},
                   {13.4, y - 4.8},
                   {18.4, y - 1.6},
                   {18.7, y + 3}}),
           QColor(20, 24, 34), 1.1);
    // The near arm ends just beyond the side of the head, whose width it follows. The far one
    // isn't drawn, as the head is turned that way.
    s.line(stroke({{-15.4, y + 1}, {-18.2, y + 3.4}, {-headHalf_ - 0.6, y + 7}}), QColor(20, 24, 34), 1.2);
    s.onto(all);
}

}  // namespace Faces
