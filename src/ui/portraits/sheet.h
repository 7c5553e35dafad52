#pragma once

#include "face_shapes.h"

#include <QImage>
#include <QPainter>
#include <QRadialGradient>

namespace Faces {

/// A sheet to paint on, which lies over a part of the picture. What is tinted stays within what is already
/// there.
class Sheet {
public:
    Sheet(const QRect& part, const QTransform& toPicture)
        : corner_(part.topLeft()), image_(part.size(), QImage::Format_ARGB32_Premultiplied) {
        image_.fill(Qt::transparent);
        painter_.begin(&image_);
        painter_.setRenderHint(QPainter::Antialiasing);
        painter_.setTransform(toPicture * QTransform::fromTranslate(-corner_.x(), -corner_.y()));
        painter_.setPen(Qt::NoPen);
    }
    void within(bool on) {
        painter_.setCompositionMode(on ? QPainter::CompositionMode_SourceAtop
                                       : QPainter::CompositionMode_SourceOver);
    }
    void fill(const QPainterPath& path, const QBrush& brush) { painter_.fillPath(path, brush); }
    void line(const QPainterPath& path, const QColor& color, double width,
              Qt::PenCapStyle cap = Qt::RoundCap) {
        painter_.strokePath(path, QPen(color, width, Qt::SolidLine, cap, Qt::RoundJoin));
    }
    /// A soft spot without an edge.
    void glow(QPointF at, double rx, double ry, const QColor& color, double turn = 0) {
        painter_.save();
        painter_.translate(at);
        painter_.rotate(turn);
        painter_.scale(rx, ry);
        QRadialGradient soft(0, 0, 1);
        soft.setColorAt(0, color);
        soft.setColorAt(0.5, alpha(color, color.alphaF() * 0.55));
        soft.setColorAt(0.8, alpha(color, color.alphaF() * 0.13));
        soft.setColorAt(1, alpha(color, 0));
        painter_.fillRect(QRectF(-1, -1, 2, 2), soft);
        painter_.restore();
    }
    QPainter& painter() { return painter_; }
    void onto(QPainter& other) {
        painter_.end();
        other.save();
        other.resetTransform();
        other.drawImage(corner_, image_);
        other.restore();
    }

private:
    QPoint corner_;
    QImage image_;
    QPainter painter_;
};

}  // namespace Faces
