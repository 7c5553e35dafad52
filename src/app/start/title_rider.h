#pragma once

#include <QColor>
#include <QImage>

/// A rider from the side, as they cross the title: one strip of pictures in which the legs turn once.
namespace TitleRider {

constexpr int phases = 24;
// One picture of the strip, in the centimetres of the bike; the ground under the rear hub is the origin.
constexpr double left = -42, right = 146, top = -178, bottom = 8;

struct Kit {
    QColor jersey;
    QColor band;
    QColor shorts;
    QColor helmet;
    QColor bike;
};

/// The size of one picture of the strip.
QSize cell(double pixelsPerCentimetre);
QImage strip(const Kit& kit, double pixelsPerCentimetre);

}  // namespace TitleRider
