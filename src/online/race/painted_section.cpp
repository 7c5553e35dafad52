#include "painted_section.h"

#include "race_section.h"

#include <QPainter>
#include <QSGRendererInterface>

#include <cmath>

void PaintedSection::show(const RaceSection& section, const RaceClient& client) {
    shown_ = riders_.follow(section, client);
    scale_ = section.motion().scale();
    road_.clear();
    const std::span<const RaceSection::RoadPoint> road = section.road();
    double top = section.bottom();
    for (const RaceSection::Band& band : section.bands()) {
        if (band.above.alpha() == 0) continue;  // for smooth edges, which the painter makes by itself
        for (std::size_t i = 0; i + 1 < road.size();) {
            std::size_t end = i + 1;
            while (end + 1 < road.size() && (!band.isSlope || road[end].steepness == road[i].steepness))
                ++end;
            Stretch& stretch =
                road_.emplace_back(Stretch{{}, band.isSlope ? section.colorOf(road[i]) : band.below});
            for (std::size_t k = i; k <= end; ++k) stretch.shape.append({road[k].x, road[k].y + band.from});
            for (std::size_t k = end + 1; k-- > i;) {
                // A little farther than it is wide, so that nothing shines through below it.
                stretch.shape.append({road[k].x, std::min(road[k].y + band.to + 1, section.bottom())});
            }
            i = end;
        }
    }
    for (const RaceSection::RoadPoint& point : road) top = std::min(top, point.y);
    const double above = 1.5 * section.bike();
    rect_ = QRectF(0, top - above, section.width(), section.bottom() - top + above);
    markDirty(DirtyMaterial | DirtyGeometry);
}

void PaintedSection::render(const RenderState* state) {
    auto* painter = static_cast<QPainter*>(
        window_.rendererInterface()->getResource(&window_, QSGRendererInterface::PainterResource));
    const QRegion* clip = state->clipRegion();
    if (clip && !clip->isEmpty()) painter->setClipRegion(*clip, Qt::ReplaceClip);  // before the transform
    painter->setTransform(matrix()->toTransform());
    painter->setOpacity(inheritedOpacity());

    painter->setRenderHint(QPainter::Antialiasing);
    painter->setPen(Qt::NoPen);
    for (const Stretch& stretch : road_) {
        painter->setBrush(stretch.color);
        painter->drawPolygon(stretch.shape);
    }
    painter->setRenderHint(QPainter::Antialiasing, false);
    painter->setRenderHint(QPainter::SmoothPixmapTransform, scale_ < 1);
    const auto draw = [&](const QPointF& place, const QRectF& frame, const QImage& image,
                          const QRect& source) {
        painter->drawImage(QRectF(place + frame.topLeft() * scale_, frame.size() * scale_), image, source);
    };
    for (const SectionRiders::Rider& rider : shown_) {
        if (!rider.clothes || rider.place.x() > rect_.right()) continue;
        draw(rider.place, riders_.frame(), *rider.clothes, rider.source);
        if (rider.mark) draw(rider.place, riders_.markFrame(), *rider.mark, rider.mark->rect());
    }
}
