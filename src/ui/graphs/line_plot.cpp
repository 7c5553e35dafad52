#include "line_plot.h"

#include <QPainter>
#include <QPainterPath>

LinePlot::LinePlot() {
    setAntialiasing(true);
    connect(this, &LinePlot::changed, this, [this] { update(); });
    connect(this, &LinePlot::textureSizeChanged, this, [this] { update(); });
}

void LinePlot::paint(QPainter* painter) {
    const double width = this->width();
    const double height = this->height();
    const double pixels =
        painter->transform().m22();  // of the picture for one unit: whole ones give sharp lines
    for (const double level : levels_) {
        const double y = std::round(height * (1 - level) * pixels) / pixels;
        painter->fillRect(QRectF(0, y, width, std::max(1.0, std::round(pixels)) / pixels), levelColor_);
    }
    if (points_.isEmpty()) return;

    // The line reaches both sides of the item, level with its first and its last point.
    const auto place = [&](QPointF point) { return QPointF(point.x() * width, (1 - point.y()) * height); };
    QPainterPath line({0, place(points_.first()).y()});
    for (const QPointF& point : points_) line.lineTo(place(point));
    line.lineTo(width, place(points_.last()).y());

    QPainterPath ground = line;
    ground.lineTo(width, height);
    ground.lineTo(0, height);
    ground.closeSubpath();
    QColor top = color_;
    QColor bottom = color_;
    top.setAlphaF(0.7F);
    bottom.setAlphaF(0.08F);
    QLinearGradient fill(0, line.boundingRect().top(), 0, height);
    fill.setStops({{0, top}, {1, bottom}});
    painter->fillPath(ground, fill);
    painter->strokePath(line, QPen(color_, thickness_, Qt::SolidLine, Qt::FlatCap, Qt::RoundJoin));
}

#include "moc_line_plot.cpp"
