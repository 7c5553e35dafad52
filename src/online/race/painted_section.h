#pragma once

#include "section_riders.h"

#include <QPolygonF>
#include <QQuickWindow>
#include <QSGRenderNode>

/// Draws a RaceSection without a graphics chip. For a scene without one, each node costs more than its
/// picture, so this is a single one.
class PaintedSection : public QSGRenderNode {
public:
    PaintedSection(QQuickWindow& window, const RaceSection& section) : window_(window), riders_(section) {}

    bool suits(const RaceSection& section) const { return riders_.suits(section); }
    void show(const RaceSection& section, const RaceClient& client);

    void render(const RenderState* state) override;
    StateFlags changedStates() const override { return {}; }
    RenderingFlags flags() const override { return BoundedRectRendering; }
    QRectF rect() const override { return rect_; }

private:
    struct Stretch {
        QPolygonF shape;
        QColor color;
    };

    QQuickWindow& window_;
    SectionRiders riders_;
    std::vector<SectionRiders::Rider> shown_;
    std::vector<Stretch> road_;
    QRectF rect_;
    double scale_ = 1;
};
