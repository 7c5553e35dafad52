#pragma once

#include "kit_patterns.h"
#include "sheet.h"

#include <QList>

#include <functional>

/// Half widths of a body, and how thick its limbs are. People who are seen whole are drawn in units: a metre
/// is 90 units.
struct Figure {
    double shoulders, chest, waist, hips;
    double arm, leg;
};
inline constexpr Figure man{19.0, 15.6, 12.6, 13.4, 1, 1};
inline constexpr Figure woman{16.6, 13.0, 10.2, 13.6, 0.84, 0.94};

inline constexpr double headUnit = 0.46;  ///< of the units in which heads are painted

/// A place along a limb.
struct Girth {
    QPointF at;
    double width;
};
enum class Ends { round, cut };
QPainterPath limb(const QList<Girth>& girths, Ends ends = Ends::round);

inline QPointF between(QPointF from, QPointF to, double share) { return from + (to - from) * share; }

/// Puts a body, `width` units wide, onto the head that looks out of its collar. `head` paints that one in a
/// square of so many pixels, as `RidersHead` does.
QImage withHead(const QImage& body, double width, QPointF eyes, const std::function<QImage(int side)>& head);

struct ClothColors {
    QColor first, second;
};

/// Paints somebody piece by piece, each on a sheet no larger than the piece. What stands on the left of the
/// picture is drawn; `side` mirrors it.
class FigurePainter {
protected:
    /// A picture of this shape, in units, as large as it fits into `size`.
    FigurePainter(QSizeF shape, QSize size);

    /// For something that lies in this area.
    Faces::Sheet sheet(const QRectF& area, const QTransform& side = {}) const;
    void add(Faces::Sheet& sheet);
    /// The light comes from the left above, on both sides of the body.
    static void light(Faces::Sheet& sheet, const QPainterPath& outline, bool isMirrored);

    void shadow(double ground);
    void bare(const QPainterPath& outline, const QColor& skin, const QTransform& side = {});
    void bareLeg(QPointF hip, QPointF knee, QPointF ankle, double thick, const QColor& skin,
                 const QTransform& side = {});
    /// A piece of cloth with the kit's pattern; `panel` leads from the pattern's units to where it lies.
    void sew(const QPainterPath& outline, const QTransform& panel, const QPainterPath& pattern,
             const ClothColors& colors, const QTransform& side = {});
    /// One piece from the collar to the cuff, as a raglan sleeve is cut. The cuff lies at this share of the
    /// way from the shoulder to the elbow.
    void sleeve(const Figure& figure, QPointF elbow, double cuff, const QPainterPath& pattern,
                const ClothColors& colors, const QTransform& side = {});
    /// `second` is the line along its lower edge.
    void collar(const ClothColors& colors);
    void shortsLeg(QPointF hip, QPointF cuff, double thick, const QPainterPath& pattern,
                   const ClothColors& colors, const QTransform& side = {});
    void sock(QPointF ankle, QPointF top, double thick, const QTransform& side = {});

    QPointF shoulder(const Figure& figure) const { return {middle_ - figure.shoulders + 3.6, 43}; }

    QImage image_;
    const double middle_;
    const QTransform toImage_;
    const QTransform mirror_;
};
