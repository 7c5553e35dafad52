// Stubble, beards and moustaches.

#include "portrait_artist.h"

#include <QLinearGradient>
#include <QRadialGradient>

namespace Faces {

/// The beard: 1 stubble, 2 around the mouth, 3 short, 4 moustache, 5 full.
void PortraitArtist::beard(Sheet& f) {
    // kind refers to shownBeard_, so the age limits below also change what other methods see,
    // while beard_ keeps the value that was chosen. A full beard (5) at 20 becomes stubble (1).
    int& kind = shownBeard_ = beard_;
    if (look_.age < 19)
        kind = 0;
    else if (look_.age < 22 && kind > 1)
        kind = 1;
    if (kind == 0) return;
    const double half = 6.8 + 1.4 * t_.mouth, m = mouthY_, n = noseY_;
    const bool full = kind == 5;
    const double more = full ? 1.5 : 0.1, below = full ? 3.5 : 0.3;
    const double far = headHalf_ - 4.1 + 0.6 * jawWeight_, near = -headHalf_ + 3.3 - 1.15 * jawWeight_;
    // The outer edge: down from the near sideburn, around the chin and up to the far sideburn. The
    // last two points already lead down again inside the far cheek and belong to the inner edge.
    const Line jaw = {{-cheekHalf_ + 0.9, -1, true},
                      {-cheekHalf_ + 0.9 - more * 0.2, 8.2},
                      {near - more * 0.7, jawY_ + 0.5},
                      {chinX_ - chinHalf_ - 5.6 - 1.6 * t_.mandible - more * 0.6, chinY_ - 3.6 + below * 0.5},
                      {chinX_ - chinHalf_ * 0.6, chinY_ + below},
                      {chinX_ + chinHalf_ * 0.66, chinY_ - 0.2 + below},
                      {chinX_ + chinHalf_ + 4.6 + 1.3 * t_.mandible + more * 0.4, chinY_ - 4 + below * 0.5},
                      {far + more * 0.4, jawY_ - 0.2},
                      {cheekHalf_ - 1.1, 8},
                      {cheekHalf_ - 0.8, 0, true},
                      {cheekHalf_ - 2.4, 5.5},
                      {cheekHalf_ - 4.6, 10.6}};
    // Gives the beard's area with its inner edge lowered by s, while jaw and chin stay. Filling
    // several of these over each other makes the beard fade softly towards the cheeks.
    const auto area = [&](double s) {
        const Line inner = {v(half + 1.9, n + 3.4 + s * 0.6, false, 1),
                            v(3.4, n + 2.5 + s * 0.3, false, 1.5),
                            v(0, n + 3.0 + s * 0.3, false, 1.5),
                            v(-3.4, n + 2.5 + s * 0.3, false, 1.5),
                            v(-half - 1.9, n + 3.4 + s * 0.6, false, 1),
                            {-11.4 - s * 0.25, 11.4 + s},
                            {-14.2 - s * 0.5, 6.4 + s * 0.8}};
        Line around = jaw;
        // Moves the two inner points at the end of jaw along with the rest of the inner edge;
        // otherwise the far cheek would keep a hard border.
        for (int i = around.size() - 2; i < around.size(); ++i) around[i].y += s, around[i].x += s * 0.3;
        return shape(around + inner);
    };
    const QPainterPath whole = area(0);
    // Never lighter than the skin
    const bool isFair = hairColor_.lightnessF() > 0.42 && grey_ < 0.3;
    const QColor tone = mix(hairColor_, mix(skin_.deep, QColor(60, 40, 30), 0.4),
                            kind == 1 ? 0.5
                            : isFair  ? 0.42
                                      : 0.22);
    // A tone as light as the shaded skin is pulled 0.48 of the way to the deep skin colour, one
    // darker by 0.16 or more not at all. Grey beards stop at 0.1, so that they stay grey.
    const QColor c = mix(
        tone, mul(skin_.deep, 1.1, 1.1, 1.1),
        std::clamp((tone.lightnessF() - skin_.shade.lightnessF() + 0.16) * 3, 0.0, grey_ > 0.3 ? 0.1 : 0.75));
    const double cover = kind == 1 ? (look_.age < 22 ? 0.2 : 0.44) : kind == 3 ? 0.80 : full ? 0.96 : 0;
    if (kind == 1) {  // the skin shows through: a warm shade rather than a colour of its own
        const QColor warm =
            mix(mul(skin_.base, 0.62, 0.47, 0.4), hairColor_, hairColor_.lightnessF() < 0.3 ? 0.4 : 0.12);
        // Five layers of this strength add up to cover where all of them overlap: for 0.44 each is
        // about 0.11, as 0.89 to the fifth power is 0.56.
        const double thin = 1 - std::pow(1 - cover, 0.2);
        for (int i = 0; i < 5; ++i) {
            QLinearGradient fade(0, 0, 0, 13);
            fade.setColorAt(0, alpha(warm, thin * 0.3));
            fade.setColorAt(0.8, alpha(warm, thin));
            f.fill(area(i * 0.9 - 0.8), fade);
        }
        return;
    }
    // These kinds have a cover of 0, so the cheeks get only this faint shadow; its four layers
    // reach about 0.2 together.
    if (kind == 2 || kind == 4)
        for (double s : {0.0, 1.0, 2.0, 3.0}) f.fill(area(s), alpha(mix(c, skin_.deep, 0.3), 0.055));
    if (cover > 0) {
        // A full beard hangs 3.5 below the chin, so it must not be held to the face already
        // painted. The limit is set again after the layers.
        f.within(!full);
        const int steps = full ? 2 : 4;
        // The same sum as for stubble: a full beard needs two layers of 0.8 to reach 0.96, a short
        // one four of about 0.33 to reach 0.80.
        const double thin = 1 - std::pow(1 - cover, 1.0 / steps);
        for (int i = 0; i < steps; ++i) {
            QLinearGradient fade(0, 0, 0, 13);
            fade.setColorAt(0, alpha(c, thin * 0.35));
            fade.setColorAt(0.75, alpha(c, thin));
            f.fill(i == 0 ? whole : area(i * (full ? 1.1 : 0.95)), fade);
        }
        f.within(true);
        // Rounded by the light from the near side above
        f.glow({chinX_ - 8, chinY_ - 7}, 8, 4.4, alpha(mix(c, QColor(255, 226, 190), 0.3), full ? 0.6 : 0.4),
               35);
        f.glow({chinX_ + 9, chinY_ - 3}, 8, 6, alpha(mul(c, 0.5, 0.46, 0.46), 0.4), -35);
    }
    const QPainterPath lip = shape({v(-half - 0.5, m - 0.3, true, 1.4), v(-half - 0.2, n + 3.6, false, 1.4),
                                    v(-3.2, n + 2.1, false, 1.6), v(0, n + 2.9, false, 1.6),
                                    v(3.2, n + 2.1, false, 1.6), v(half + 0.2, n + 3.6, false, 1.4),
                                    v(half + 0.5, m - 0.3, true, 1.4), v(half - 0.4, m - 0.9, false, 1.4),
                                    v(0, m - 0.9, false, 1.6), v(-half + 0.4, m - 0.9, false, 1.4)});
    if (kind != 3) f.fill(lip, alpha(c, kind == 4 ? 0.86 : 0.7));
    if (kind == 2) {
        // Runs below the lower lip from one corner of the mouth to the other, then back around the
        // chin, so the lips stay free.
        f.fill(shape({v(-half - 0.7, m - 0.6, true, 1.4),
                      v(-half + 0.5, m + 1.4, false, 1.2),
                      v(-2.6, m + 4.4, false, 1),
                      v(2.6, m + 4.4, false, 1),
                      v(half - 0.5, m + 1.4, false, 1.2),
                      v(half + 0.7, m - 0.6, true, 1.4),
                      v(half - 1.0, m + 4.6, false, 1),
                      {chinX_ + 3.6, chinY_ - 1},
                      {chinX_, chinY_ + 0.5},
                      {chinX_ - 3.8, chinY_ - 1},
                      v(-half + 1.0, m + 4.6, false, 1)}),
               alpha(c, 0.7));
    }
    // Below this scale the hairs, 0.28 units wide, would be less than half a pixel.
    if (pixels_ < 1.6) return;
    // Short hairs
    drawFrom({4});
    QPainterPath light, dark;
    for (int i = 0; i < 260; ++i) {
        const double x = uniform(-18, 19), y = uniform(4, 30);
        if (kind == 2 || kind == 4 ? std::abs(x - chinX_) > half || y < n + 2 : y < 4 + 0.02 * x * x)
            continue;
        QPainterPath& one = i % 2 ? light : dark;
        one.moveTo(x, y);
        // Full beards get hairs about twice as long. They lean away from the middle of the chin,
        // the more so the farther out they start.
        const double long_ = full ? uniform(1.2, 2.4) : uniform(0.5, 1.1);
        one.lineTo(x + (x - chinX_) * 0.05 * long_, y + long_);
    }
    if (kind == 2 || kind == 4) return;
    f.painter().save();
    // Hairs start at random places and may cross the edge, so they are cut to the beard. Without
    // the save and restore around it, the clip would also cut what is painted on this sheet later.
    f.painter().setClipPath(whole);
    f.line(dark, alpha(mul(c, 0.5, 0.5, 0.5), full ? 0.4 : 0.26), 0.28);
    f.line(light, alpha(mix(c, QColor(255, 226, 190), 0.35), full ? 0.45 : 0.24), 0.26);
    f.painter().restore();
}

}  // namespace Faces
