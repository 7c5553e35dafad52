/*
 * Supplies the parts from which hair styles are put together. A style derives from `Barber` and
 * calls its methods one after another; they add outlines, braids and guides for strands to the
 * shared `out`, which the style hands back at the end. Outlines are lists of points that
 * `addSmooth` bends into curves. As y grows downwards, heights are subtracted. Parts add up, but
 * `sameAs` replaces everything so far.
 */
#pragma once

#include "hair_styles.h"

#include <random>

namespace Faces::Hair {

inline Line join(std::initializer_list<Line> parts) {
    Line all;
    for (const Line& part : parts) all += part;
    return all;
}

Hair cutMensHair(const Style& style);
Hair cutMensCoils(const Style& style);
Hair cutWomensHair(const Style& style);
Hair cutWomensCoils(const Style& style);

/// What all styles are made of. All points in the units of the head: the middle between the eyes is 0, the
/// near side (with the ear) is left.
class Barber {
public:
    // The seed depends on digit and variant alone, so a style gets the same bumps each time it is
    // cut: digit 3, variant 1 has seed 7 + 39 + 1 = 47.
    explicit Barber(const Style& style)
        : s(style), W(style.width), random(7 + style.digit * 13 + style.variant) {
        // Parts overlap on purpose. With Qt's default odd-even rule, the overlaps would become
        // holes.
        out.front.setFillRule(Qt::WindingFill);
        out.back.setFillRule(Qt::WindingFill);
    }
    Hair out;

    // Parts

    /// From the far temple over the forehead to the near temple.
    Line hairline(double up = 0, double corners = 0, double peak = 0) const {
        // `corners` has no effect here. `up` lifts the middle fully and the temples less or not at
        // all, so that the line stays joined to the sides.
        if (s.woman)  // rounder
            return {
                {16.3, -6.6},       {14.6, -12.4 - up * 0.4},  {9.9, -16.7 - up}, {3.2, -18.6 + peak - up},
                {-4.0, -17.4 - up}, {-10.2, -13.9 - up * 0.6}, {-13.2, -8.2},     {-14.3, -2.4}};
        // `corners` pushes the hairline back beside the forehead while the middle stays: with 2,
        // the point (14.6, -14.6) moves to (14.0, -16.2). A positive `peak` pulls the middle down.
        return {{16.4, -8.2},
                {14.6 - 0.3 * corners, -14.6 - corners * 0.8 - up * 0.6},
                {9.8, -17.9 - corners * 1.1 - up},
                {3.2, -18.6 + peak - up},
                {-4.0, -18.0 - corners * 0.9 - up},
                {-10.4 + 0.3 * corners, -16.2 - corners - up * 0.8},
                {-13.6, -10.6},
                {-14.3, -4}};
    }
    /// Hair that follows the skull, `top` and `side` above it, with sideburns down to `burn`.
    Line cap(double top, double side, const Line& line, double burn = 3) const {
        // The outline climbs from the near sideburn over the crown to the far one, and `line`
        // closes it on the way back. So `line` must run from the far to the near temple, as
        // `hairline` does; the other way round, the outline would cross itself. A `top` of 7 puts
        // the highest point at -28.6 - 7 = -35.6.
        return join({s.woman ? Line{{-16.2, burn + 0.6, true}, {-17.4, -0.6}, {-17.9, -3.2}}
                             : Line{{-15.0, burn, true}, {-17.0, burn - 0.2, true}, {-17.3, -2.2}},
                     {{-19.0, -5.0},
                      {-W - 0.3 - side, -7.2},
                      {-W - 0.3 - side, -11.5},
                      {-W + 1.5 - side, -18.6},
                      {-12.6 - side * 0.5, -25.2 - top * 0.6},
                      {-5, -28.3 - top},
                      {3.5, -28.6 - top},
                      {11.6 + side * 0.5, -25.7 - top * 0.85},
                      {W - 2 + side * 0.95, -18.4 - top * 0.35},
                      {W + 0.3 + side, -9.5},
                      {W - 0.6 + side * 0.5, -3},
                      {W - 1.5, burn - 2, true},
                      {W - 2.7, -2.4}},
                     line});
    }
    // Turned clockwise, as Qt's ellipses are, so that overlapping parts add to the winding count
    // and don't cancel each other out.
    void front(const Line& line) { addSmooth(out.front, clockwise(line), true); }
    void back(const Line& line) { addSmooth(out.back, clockwise(line), true); }
    void nape(double side = 0.4, double down = 12) {
        back({{-W - 0.3 - side, -12},
              {-W - side, 0},
              {-W + 1.4, 7},
              {-14, down},
              {-5, down + 3},
              {10, 8},
              {14, -10},
              {0, -22}});
    }
    /// Hair that is left on top where the sides are shaved.
    void topOnly(double height) {
        // The lower edge is fixed. `height` counts in full at the middle and by 0.7 beside it,
        // which keeps the top round: 0.8 gives -30.8 and -27.56.
        front({{-14.4, -12.4},
               {-15.6, -19},
               {-10, -27 - height * 0.7},
               {2, -30 - height},
               {13, -27 - height * 0.7},
               {17, -19},
               {15.4, -12.6},
               {9, -16.4},
               {2, -17},
               {-6, -16.4}});
    }
    void shaved(double strength, const Line& line, double burn = 3) {
        // The areas add up, but there is one strength for them all: that of the last call.
        addSmooth(out.shaved, cap(0.6, 0.4, line, burn), true);
        out.shavedStrength = strength;
    }
    void flow(QVector<Line> keys, int count, double width = 0.8) { out.flows.append({keys, count, width}); }
    void backFlow(QVector<Line> keys, int count, double width = 0.9) {
        out.backFlows.append({keys, count, width});
    }
    void bumps(QPainterPath& path, const Line& guide, double radius, int count) {
        const QPainterPath along = stroke(guide);
        for (int i = 0; i < count; ++i) {
            // The middle of each of `count` equal stretches, so that no bump sits right on an end
            // of the guide.
            const QPointF at = along.pointAtPercent((i + 0.5) / count);
            // From 0.82 to about 1.18 of the radius: 2.5 gives 2.05 to 2.94. Each bump takes one
            // number from `random`, so another call in between changes all later bumps.
            const double r = radius * (0.82 + 0.36 * (random() % 100) / 100);
            path.addEllipse(at, r, r * 0.95);
        }
    }

    /// Braids close to the head, from the hairline back.
    void cornrows(int count, double width) {
        // `count` must be at least 2, as `t` is divided by one less. The sine lifts the middle
        // rows along the forehead: the fifth of nine has t = 0.5 and starts at (1.1, -18.6), on
        // the hairline, while the outer ones start at -7.
        for (int i = 0; i < count; ++i) {
            const double t = i / (count - 1.0), arch = std::sin(3.1416 * t);
            out.rows.append({{{-14.4 + 31 * t, -7 - 11.6 * arch},
                              {-17.2 + 33.4 * t, -12.6 - 12.6 * arch},
                              {-18.4 + 35 * t, -16 - 14 * arch}},
                             width,
                             width * 0.8});
        }
    }
    /// Thin braids or locs that hang from one line to another.
    void hanging(const Line& from, const Line& down, int count, double width) {
        // Both lines must run in the same direction, since a braid joins the points at the same
        // fraction of each; otherwise the braids would cross.
        const QPainterPath a = stroke(from), c = stroke(down);
        for (int i = 0; i < count; ++i) {
            // The sine of a step that doesn't fit the circle looks irregular, yet it is the same
            // at each painting.
            const double t = (i + 0.5) / count, sway = std::sin(i * 2.3);
            const QPointF p = a.pointAtPercent(t), q = c.pointAtPercent(t), middle = (p + q) / 2;
            // The middle is pushed 1.8 outwards, to the side on which the braid ends, so that it
            // hangs in a bow.
            out.backBraids.append({{{p.x(), p.y()},
                                    {middle.x() + (q.x() < 0 ? -1.8 : 1.8) + 0.5 * sway, middle.y() - 0.5},
                                    {q.x(), q.y() + 1.6 * sway}},
                                   width,
                                   width * 0.8});
        }
    }
    /// Braids side by side, from one key line to another.
    void side(QVector<Braid>& to, const Line& inner, const Line& outer, int count, double width) {
        // `outer` needs at least as many points as `inner`, which must not be empty. The outermost
        // braid is appended first: with a count of 5, `t` runs 0.9, 0.7, 0.5, 0.3, 0.1.
        for (int i = count - 1; i >= 0; --i) {
            const double t = (i + 0.5) / count;
            Line line;
            for (int j = 0; j < inner.size(); ++j)
                line.append(
                    {inner[j].x + (outer[j].x - inner[j].x) * t, inner[j].y + (outer[j].y - inner[j].y) * t});
            // Uneven ends, up to 1.6 higher or lower.
            line.last().y += 1.6 * std::sin(i * 2.3);
            to.append({line, width, width * 0.85});
        }
    }
    void curtains(double low, int count, double width) {
        // First the near side, then the far one, which has two thirds of the braids, rounded down
        // (5 and 3), and ends 3 units higher.
        side(out.braids, {{1.5, -24.5}, {-7, -20}, {-14.0, -10}, {-16.2, 3}, {-16.2, low}},
             {{2, -29.6}, {-13.4, -25.6}, {-21.6, -10}, {-22.6, 3}, {-23.4, low}}, count, width);
        side(out.braids, {{4, -24.5}, {10, -20}, {15.8, -10}, {18.6, 1}, {19, low - 3}},
             {{3.4, -29.6}, {14, -25.6}, {20.6, -10}, {21.6, 1}, {22.4, low - 3}}, count * 2 / 3, width);
    }

    // Strands
    void combedBack(int count = 26) {
        // The guides start at the hairline and lead up and back; `short_` runs the other way.
        flow({{{-14.4, -3}, {-17.5, -8}, {-19.5, -9}},
              {{-13.8, -10.6}, {-17, -16}, {-18.5, -19}},
              {{-10.4, -16.4}, {-12.5, -22.5}, {-12.5, -27}},
              {{-3, -18.2}, {-4.5, -25}, {-3.5, -31}},
              {{3.2, -18.8}, {3.2, -25}, {3.4, -31}},
              {{9.8, -18}, {11, -24}, {10, -29}},
              {{14.6, -14.6}, {17, -20}, {15, -25}},
              {{16.5, -7}, {19, -12}, {19, -17}}},
             count);
    }
    void short_(int count = 30) {  // falls forward from the crown
        flow({{{-19, -16}, {-18.5, -9}, {-15.6, -1}},
              {{-15, -24}, {-15, -17}, {-13.2, -11}},
              {{-6, -29}, {-8.5, -22.5}, {-8, -17}},
              {{2, -30}, {2, -23}, {3, -18}},
              {{9, -28}, {10.5, -22}, {10, -17}},
              {{16, -22}, {17, -14}, {16.4, -7}}},
             count, 0.7);
    }

    /// Two thin locks that have come loose at the temples.
    void looseStrands(double length) {
        // Each lock is a narrow closed shape that goes down to a sharp tip and back up. A length
        // of 1 ends at 13 on the near side and at 10 on the far side.
        const double low = 9 + 4 * length;
        front({{-14.0, -9.6, true}, {-15.9, 0}, {-14.6, low, true}, {-17.2, 1}, {-16.4, -10, true}});
        front({{16.2, -9, true}, {18.2, -1}, {17.6, low - 3, true}, {19.4, -1}, {17.8, -12, true}});
    }

    // Backs
    void bun(double x, double y, double r) {
        QPainterPath ball;
        ball.addEllipse(QPointF(x, y), r * 1.08, r);
        out.back.addPath(ball);
        // The guides are measured in `r` from the centre, so they fit a bun of any size in any
        // place.
        backFlow({{{x - r, y + r * 0.2}, {x - r * 0.3, y - r * 0.9}, {x + r * 0.9, y - r * 0.3}},
                  {{x - r * 0.8, y + r * 0.6}, {x, y - r * 0.1}, {x + r, y + r * 0.2}},
                  {{x - r * 0.3, y + r}, {x + r * 0.3, y + r * 0.5}, {x + r * 0.8, y + r * 0.6}}},
                 12, 0.8);
    }

    /// One of the women's smooth styles.
    void sameAs(int digit, int variant) {
        // Width, age and the rest of the style stay as they are. Since `out` is replaced as a
        // whole, call this before adding parts of one's own.
        Style other = s;
        other.digit = digit;
        other.variant = variant;
        out = cutWomensHair(other);
    }

    // `isSecond` is initialised from `s`, so `s` must stay declared above it.
    const Style s;
    // Half the width of the head: outlines reach from about -W to W.
    const double W;
    const bool isSecond = s.variant;
    std::mt19937 random;
};

}  // namespace Faces::Hair
