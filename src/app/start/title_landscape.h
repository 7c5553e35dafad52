#pragma once

#include <QImage>
#include <QString>

/// The mountain road at dusk behind the title, painted in layers that move against each other. It is 720
/// units high and as wide as the screen asks for.
namespace TitleLandscape {

constexpr double height = 720;

/// Height of the road's far edge at `x`, from the top.
double road(double x);
constexpr double roadWidth = 30;  ///< as it is seen, from the far to the near edge

/// A layer between two heights: "peaks/225/505". There are sky, stars, peaks, ridge, hills, lights, crowd,
/// road and trees.
QImage layer(const QString& name, QSize size);

}  // namespace TitleLandscape
