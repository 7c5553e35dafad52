#pragma once

#include <QObject>
#include <QPointF>
#include <QQmlEngine>

/// How a rider's tiredness went through the season. `DataGraphView` shows it.
class DataGraph : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of its screen's controller")
    Q_PROPERTY(QList<QPointF> points READ points NOTIFY changed)
public:
    static constexpr int least = 50;  ///< tiredness up to here lies on the ground line
    static constexpr int most = 150;

    /// One value for each block of five days.
    void DrawTiredness(const QList<int>& tiredness);

    const QList<QPointF>& points() const { return points_; }  ///< as parts of width and height

signals:
    void changed();

private:
    QList<QPointF> points_;
};
