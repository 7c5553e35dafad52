#pragma once

#include <QImage>
#include <QRectF>

namespace Faces {

/// Where curls may lie, in the units of the head.
constexpr QRectF curlArea(-36, -46, 72, 100);

/// The light and the shadow of curls, to be laid over hair of any colour. `curl` is their size; from 2.5 on
/// they are loose. Painting them takes long, so that they are kept for the next head.
QImage curls(double curl, double pixelsPerUnit);

}  // namespace Faces
