// Hair: masses of strands, curls, braids.

#include "curls.h"
#include "portrait_artist.h"

#include <QLinearGradient>
#include <QRadialGradient>

namespace Faces {

/// Thin leaves that follow the key lines.
PortraitArtist::Strands PortraitArtist::strands(const QVector<Hair::Flow>& flows) {
    Strands s;
    // Leaves of one colour overlap a lot. Under Qt's default odd-even rule the overlaps would turn
    // into holes.
    s.light.setFillRule(Qt::WindingFill);
    s.dark.setFillRule(Qt::WindingFill);
    // A coarse portrait draws fewer but broader leaves. A flow with count 50 gives 40 leaves when
    // fine and 18 at 2.2 times the width otherwise, and no flow gives fewer than 4.
    const double coarse = fine_ ? 1 : 2.2;
    for (const Hair::Flow& flow : flows) {
        const int count = std::max(4, int(flow.count * 0.8 / coarse));
        for (int i = 0; i < count; ++i) {
            // Each leaf is shifted at random inside its own slot, so the spread stays even. t then
            // picks two neighbouring key lines and the blend between them: with 3 keys, 1.025
            // means 0.025 of the way from key 1 to key 2. A flow needs at least two keys, and
            // neighbours need equal numbers of points.
            const double t = (i + 0.15 + 0.7 * uniform(0, 1)) / count * (flow.keys.size() - 1);
            const int k = std::min<int>(int(t), flow.keys.size() - 2);
            const Line &a = flow.keys[k], &b = flow.keys[k + 1];
            const int n = a.size();
            QVector<QPointF> mid(n);
            for (int j = 0; j < n; ++j)
                mid[j] = {a[j].x + (b[j].x - a[j].x) * (t - k), a[j].y + (b[j].y - a[j].y) * (t - k)};
            // Strands begin and end at different places
            const double start = uniform(0, 0.25), end = uniform(0.75, 1.04);
            mid[0] += (mid[1] - mid[0]) * start;
            mid[n - 1] = mid[n - 2] + (mid[n - 1] - mid[n - 2]) * end;
            // One leaf in five is a broad lock and the rest are fine hairs. As 5 is odd, the broad
            // ones fall by turns into the dark and the light path.
            const double width = flow.width * coarse * (i % 5 == 0 ? uniform(2.0, 3.4) : uniform(0.3, 0.7));
            Line leaf;
            leaf.append({mid[0].x(), mid[0].y(), true});
            for (int side : {1, -1}) {
                // Goes down one side of the middle line, adds the tip and comes back up the other
                // side, each point pushed out by half the width. The end points stay on the line,
                // which makes the leaf pointed at both ends.
                for (int j = side > 0 ? 1 : n - 2; j > 0 && j < n - 1; j += side) {
                    const QPointF d = mid[j + 1] - mid[j - 1];
                    const double l = std::max(0.01, std::hypot(d.x(), d.y()));
                    leaf.append({mid[j].x() - d.y() / l * width * side * 0.5,
                                 mid[j].y() + d.x() / l * width * side * 0.5});
                }
                if (side > 0) leaf.append({mid[n - 1].x(), mid[n - 1].y(), true});
            }
            addSmooth(i % 2 ? s.light : s.dark, leaf, true);
        }
    }
    return s;
}

void PortraitArtist::braid(Sheet& h, const Hair::Braid& b, bool plaited) {
    const QColor c = hairColor_, lit = mix(c, QColor(255, 226, 190), 0.2 + 0.1 * c.lightnessF()),
                 dark = mul(c, 0.45, 0.42, 0.46);
    const QPainterPath along = stroke(b.line);
    const double broad = (b.from + b.to) / 2;
    if (!plaited && broad * pixels_ < 5) {  // too thin for its twists to be seen
        h.line(along, dark, broad + 0.5);
        h.line(along.translated(-broad * 0.1, -broad * 0.06), mix(c, lit, 0.25), broad * 0.62);
        return;
    }
    // The curve is flattened at six times its size to get finer segments, so lengths and positions
    // taken from points are divided by 6 again.
    const QPolygonF points = along.toSubpathPolygons(QTransform::fromScale(6, 6)).value(0);
    QVector<double> until = {0};
    for (int i = 1; i < points.size(); ++i)
        until.append(until.last() +
                     std::hypot(points[i].x() - points[i - 1].x(), points[i].y() - points[i - 1].y()) / 6);
    const double length = until.last();
    // Twists are spaced by the braid's breadth but never closer than 0.8, or 1.8 when coarse. A
    // plait 6 broad and 40 long has a step of 3.12 and 12 knots, and the loop below draws both
    // ends, so 13 lobes.
    const double step = std::max(fine_ ? 0.8 : 1.8, (plaited ? 0.52 : 0.8) * broad);
    const int knots = std::max(2, int(length / step));
    int segment = 1;
    QPainterPath edge, body, shine;
    // With winding fill two overlapping pieces that run in opposite directions can cancel out. The
    // lobes of a plait are mirrored from knot to knot, which flips their direction, so each goes
    // through clockwise() first.
    for (QPainterPath* p : {&edge, &body, &shine}) p->setFillRule(Qt::WindingFill);
    h.line(along, dark, broad * (plaited ? 0.8 : 1) + 0.5);
    if (!plaited) h.line(along, c, broad);
    for (int i = 0; i <= knots; ++i) {
        const double t = double(i) / knots;
        while (segment < until.size() - 1 && until[segment] < t * length) ++segment;
        // How far the knot lies along its segment. t only grows, so segment never has to go back;
        // the lower limit keeps a segment of no length from dividing by zero.
        const double part =
            (t * length - until[segment - 1]) / std::max(1e-6, until[segment] - until[segment - 1]);
        const QPointF ahead = (points[segment] - points[segment - 1]) / 6,
                      at = points[segment - 1] / 6 + ahead * part;
        const QPointF d = ahead / std::max(1e-6, std::hypot(ahead.x(), ahead.y())), n(-d.y(), d.x());
        const double w = (b.from + (b.to - b.from) * t) / 2;
        const double side = i % 2 ? 1 : -1;
        const auto q = [&](double u, double v) {
            const QPointF p = at + n * u + d * v;
            return V{p.x(), p.y()};
        };
        // Each lobe lies on the other side from the one before and is longer than two steps, so
        // neighbours overlap like plaited strands. A twist gets only slanting dark bands across
        // the line drawn above.
        if (plaited) {
            addSmooth(body,
                      clockwise({q(side * w * 0.7, -step * 1.1), q(side * w * 1.08, -step * 0.1),
                                 q(side * w * 0.5, step * 0.95), q(-side * w * 0.4, step * 1.5),
                                 q(-side * w * 0.12, step * 0.2)}),
                      true);
            addSmooth(edge,
                      clockwise({q(-side * w * 0.42, step * 1.55), q(side * w * 0.1, step * 0.9),
                                 q(side * w * 1.0, step * 0.15), q(side * w * 0.4, step * 1.15)}),
                      true);
            addSmooth(shine,
                      clockwise({q(side * w * 0.66, -step * 0.8), q(side * w * 0.86, -step * 0.1),
                                 q(side * w * 0.2, step * 0.6), q(side * w * 0.3, -step * 0.1)}),
                      true);
        } else {
            addSmooth(edge,
                      clockwise({q(-w * 0.95, -step * 0.1), q(0, step * 0.25), q(w * 0.95, step * 0.5),
                                 q(0, step * 0.02)}),
                      true);
        }
    }
    if (plaited) h.fill(body, c);
    h.fill(edge, alpha(dark, plaited ? 0.8 : 0.7));
    if (plaited)
        h.fill(shine, alpha(lit, 0.55));
    else
        h.line(along.translated(-broad * 0.16, -broad * 0.1), alpha(lit, 0.3), broad * 0.22);
}

void PortraitArtist::paintHair(QPainter& all, bool back) {
    const QPainterPath& mass = back ? hair_.back : hair_.front;
    const QVector<Hair::Flow>& flows = back ? hair_.backFlows : hair_.flows;
    const QVector<Hair::Braid>& braids = back ? hair_.backBraids : hair_.braids;
    // Rows and the band belong to the front only, so they can't keep the back pass going.
    if (mass.isEmpty() && braids.isEmpty() && (back || (hair_.rows.isEmpty() && hair_.band.isEmpty())))
        return;
    Sheet h(whole(), head_);
    const QColor c = back ? mul(hairColor_, 0.68, 0.66, 0.69) : hairColor_;
    const double light = c.lightnessF();
    const QColor lit = mix(c, QColor(255, 222, 180), 0.20 + 0.14 * light), dark = mul(c, 0.52, 0.48, 0.5);
    if (!mass.isEmpty()) {
        QLinearGradient fall(-16, -34, 20, 10);
        fall.setColorAt(0, mix(c, lit, 0.75));
        fall.setColorAt(0.45, c);
        fall.setColorAt(1, mix(c, dark, 0.75));
        h.fill(mass, fall);
        h.within(true);
        if (!back) {
            h.glow({-9, -24}, 12, 6, alpha(lit, 0.62), -34);
            h.glow({16, -6}, 8, 16, alpha(dark, 0.5));
        }
        drawFrom({3});
        const Strands s = strands(flows);
        // The first leaf of a flow is dark, so an empty dark path means there were no flows and
        // the light path is empty too.
        if (!s.dark.isEmpty()) {
            h.fill(s.dark, alpha(dark, 0.36));
            QLinearGradient shine(-18, -30, 18, 4);
            shine.setColorAt(0, alpha(mix(lit, Qt::white, 0.08), 0.46));
            shine.setColorAt(0.6, alpha(lit, 0.26));
            shine.setColorAt(1, alpha(lit, 0.08));
            h.fill(s.light, shine);
        }
        if (hair_.curl > 0) curl(h, mass, lit, dark);
        // Rows lie on the scalp and stay inside the mass. Without a mass they are drawn freely in
        // the branch below, while the loose braids further down wait until the limit is lifted, so
        // that they can hang past the hair.
        for (const Hair::Braid& row : back ? QVector<Hair::Braid>() : hair_.rows) braid(h, row, row.from > 4);
        if (hair_.curl == 0 || hair_.curl > 2) rim(h, mass, back ? 0.14 : hair_.curl > 0 ? 0.2 : 0.34);
        h.within(false);
    } else if (!back) {
        for (const Hair::Braid& row : hair_.rows) braid(h, row, row.from > 4);
    }
    for (const Hair::Braid& b : braids) braid(h, b, b.from > 4);
    // The cap erases from the finished hair sheet, so it must come after all strands and braids.
    // It also leaves the painter in its erasing mode, so nothing may be drawn on h after it; the
    // band is skipped.
    if (capped())
        tuckUnderCap(h);
    else if (!back && !hair_.band.isEmpty()) {
        QLinearGradient cloth(-18, -20, 20, -10);
        const QColor k = look_.kit.second;
        cloth.setColorAt(0, mix(k, Qt::white, 0.2));
        cloth.setColorAt(0.5, k);
        cloth.setColorAt(1, mul(k, 0.6, 0.6, 0.64));
        h.fill(hair_.band, cloth);
    }
    h.onto(all);
}

void PortraitArtist::curl(Sheet& h, const QPainterPath& mass, const QColor& lit, const QColor& dark) {
    h.painter().setRenderHint(QPainter::SmoothPixmapTransform);
    // The picture covers a fixed area, whatever the hairstyle, and relies on paintHair having
    // limited the sheet to the mass. The gradient on top is clear at 0.4, so the middle tones of
    // the curls stay as they are.
    h.painter().drawImage(curlArea, curls(hair_.curl * (fine_ ? 1 : 1.4), pixels_));
    QLinearGradient fall(-14, -32, 20, 14);
    fall.setStops({{0, alpha(lit, 0.4)}, {0.4, alpha(lit, 0)}, {1, alpha(dark, 0.6)}});
    h.fill(mass, fall);
}

/// Takes away what a cap covers.
void PortraitArtist::tuckUnderCap(Sheet& h) {
    // This mode takes away by the alpha of what is drawn, so the black is never seen. Hair is kept
    // below an arch that stands at -13 in the middle and drops to 5 at the sides.
    h.painter().setCompositionMode(QPainter::CompositionMode_DestinationOut);
    h.fill(shape({{-40, 16, true},
                  {-23.5, 5},
                  {-20.6, -4},
                  {-17, -9},
                  {0, -13},
                  {17, -9},
                  {20.6, -4},
                  {23.5, 5},
                  {40, 16, true},
                  {60, -80, true},
                  {-60, -80, true}}),
           Qt::black);
}

/// The cool light behind the rider, seen at the upper and far edge.
void PortraitArtist::rim(Sheet& h, const QPainterPath& edge, double strength) {
    // The outline is filled and then erased with a copy moved left and down by 0.75, which leaves
    // a thin sliver along the upper and right edges. It needs its own sheet, as the erasing would
    // otherwise take the hair with it.
    Sheet light(whole(), head_);
    QLinearGradient sky(-14, 2, 15, -20);
    const QColor blue(170, 198, 255);
    sky.setColorAt(0, alpha(blue, 0));
    sky.setColorAt(0.5, alpha(blue, strength * 0.4));
    sky.setColorAt(1, alpha(blue, strength));
    light.fill(edge, sky);
    light.painter().setCompositionMode(QPainter::CompositionMode_DestinationOut);
    light.fill(edge.translated(-0.75, 0.75), Qt::black);
    light.onto(h.painter());
}

void PortraitArtist::shadeShaved(Sheet& f) {
    if (hair_.shaved.isEmpty()) return;
    QLinearGradient fade(0, -14, 0, 5);
    const QColor c = mix(hairColor_, skin_.deep, 0.16);
    // The stubble is strongest at the top and keeps a fifth of its strength at y = 5, so it thins
    // out towards the ear. shavedStrength should lie between 0 and 1, as it scales alpha values
    // here and in the glow.
    fade.setColorAt(0, alpha(c, hair_.shavedStrength));
    fade.setColorAt(0.5, alpha(c, hair_.shavedStrength * 0.78));
    fade.setColorAt(1, alpha(c, hair_.shavedStrength * 0.2));
    f.fill(hair_.shaved, fade);
    f.glow({-9, -22}, 10, 5, QColor(255, 240, 220, int(52 * hair_.shavedStrength)), -32);
}

}  // namespace Faces
