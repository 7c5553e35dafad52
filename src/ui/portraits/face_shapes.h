/*
 * Provides the geometry and colour helpers for drawing heads. Lines are lists of points;
 * `addSmooth` makes Bézier curves of them, and `shape` and `stroke` wrap it for closed and open
 * paths.
 */
#pragma once
#include <QColor>
#include <QPainter>
#include <QPainterPath>
#include <QVector>
#include <algorithm>
#include <cmath>

namespace Faces {

/// A point a drawn line runs through; at a corner it may break.
struct V {
    double x, y;
    bool corner = false;
};
using Line = QVector<V>;

inline double dist(const V& a, const V& b) { return std::hypot(a.x - b.x, a.y - b.y); }

/// A smooth line through all points.
inline void addSmooth(QPainterPath& path, const Line& p, bool closed) {
    const int n = p.size();
    if (n < 2) return;
    // The direction at a smooth point is that from its neighbour before to the one after. At a
    // corner or an open end, just the neighbour on the asked side counts. For (0, 0), (10, 0),
    // (10, 10), the curve passes the middle at (0.71, 0.71); as a corner, it arrives at (1, 0) and
    // leaves at (0, 1).
    const auto tangent = [&](int i, bool out) -> QPointF {
        const int before = i - 1, after = i + 1;
        V a = p[i], b = p[i];
        const bool ends = !closed && (i == 0 || i == n - 1);
        if (p[i].corner || ends) {
            if (out)
                b = p[(after) % n];
            else
                a = p[(before + n) % n];
        } else {
            a = p[(before + n) % n];
            b = p[after % n];
        }
        // Two points in the same place give a zero direction, not a division by zero.
        const double length = std::max(1e-6, dist(a, b));
        return {(b.x - a.x) / length, (b.y - a.y) / length};
    };
    path.moveTo(p[0].x, p[0].y);
    const int last = closed ? n : n - 1;
    for (int i = 0; i < last; ++i) {
        const V& a = p[i];
        const V& b = p[(i + 1) % n];
        // The control points lie 0.36 of the distance from each end: 3.6 for points 10 apart.
        const double k = dist(a, b) * 0.36;
        const QPointF t1 = tangent(i, true), t2 = tangent((i + 1) % n, false);
        path.cubicTo(a.x + t1.x() * k, a.y + t1.y() * k, b.x - t2.x() * k, b.y - t2.y() * k, b.x, b.y);
    }
    if (closed) path.closeSubpath();
}
/// The same line, running clockwise: filled shapes may then overlap.
inline Line clockwise(Line p) {
    double area = 0;
    for (int i = 0; i < p.size(); ++i) {
        const V& a = p[i];
        const V& b = p[(i + 1) % p.size()];
        // Twice the signed area. As y grows downwards, it is positive for clockwise: (0, 0), (1,
        // 0), (1, 1) gives 1.
        area += a.x * b.y - b.x * a.y;
    }
    if (area < 0) std::reverse(p.begin(), p.end());
    return p;
}
inline QPainterPath shape(const Line& p) {
    QPainterPath path;
    path.setFillRule(Qt::WindingFill);
    addSmooth(path, p, true);
    return path;
}
inline QPainterPath stroke(const Line& p) {
    QPainterPath path;
    addSmooth(path, p, false);
    return path;
}

// At 0 this is `a`, at 1 `b`; the result is opaque, whatever the alpha of both.
inline QColor mix(const QColor& a, const QColor& b, double t) {
    return QColor::fromRgbF(a.redF() + (b.redF() - a.redF()) * t, a.greenF() + (b.greenF() - a.greenF()) * t,
                            a.blueF() + (b.blueF() - a.blueF()) * t, 1);
}
inline QColor mul(const QColor& c, double r, double g, double b) {
    return QColor::fromRgbF(std::min(1.0, c.redF() * r), std::min(1.0, c.greenF() * g),
                            std::min(1.0, c.blueF() * b));
}
inline QColor alpha(QColor c, double a) {
    c.setAlphaF(std::clamp(a, 0.0, 1.0));
    return c;
}

}  // namespace Faces
