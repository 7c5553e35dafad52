#pragma once

#include <QColor>
#include <QPointF>
#include <QQmlEngine>
#include <QQuickPaintedItem>

/// A line over a filled ground and thin lines at given heights. Points and heights are parts of the item's
/// width and height, from 0 to 1, with 0 at the left and at the bottom.
class LinePlot : public QQuickPaintedItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QPointF> points MEMBER points_ NOTIFY changed)
    Q_PROPERTY(QList<double> levels MEMBER levels_ NOTIFY changed)
    Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
    Q_PROPERTY(QColor levelColor MEMBER levelColor_ NOTIFY changed)
    Q_PROPERTY(double thickness MEMBER thickness_ NOTIFY changed)
public:
    LinePlot();

    void paint(QPainter* painter) override;

signals:
    void changed();

private:
    QList<QPointF> points_;
    QList<double> levels_;
    QColor color_;
    QColor levelColor_;
    double thickness_ = 2;
};
