#pragma once

#include "race_records.h"
#include "rows.h"

#include <QObject>
#include <QPointF>
#include <QQmlEngine>

/// A sprint or the top of a climb on a stage's profile.
struct ProfileMarker {
    Q_GADGET
    QML_VALUE_TYPE(profileMarker)
    Q_PROPERTY(int icon MEMBER icon)
    Q_PROPERTY(bool isSprint READ isSprint)
    Q_PROPERTY(double place MEMBER place)
    Q_PROPERTY(double height MEMBER height)
    Q_PROPERTY(int lane MEMBER lane)
    Q_PROPERTY(QString name MEMBER name)
public:
    int icon = 0;       ///< `PointType::signOf`
    double place = 0;   ///< from 0 at the start to 1 at the finish
    double height = 0;  ///< of the road there, from 0 to 1 of the graph
    int lane = 0;       ///< counted down from the top, so that neighbours don't cover each other
    QString name;

    bool isSprint() const { return icon == 0; }
    bool operator==(const ProfileMarker&) const = default;
};

/// A stage's profile: altitudes on a scale that suits the stage, with its sprints and climbs.
/// `ProfileGraphView` shows it.
class ProfileGraph : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a part of its screen's controller")
    Q_PROPERTY(QList<QPointF> points READ points NOTIFY changed)
    Q_PROPERTY(QList<int> levels READ levels NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* markers READ markerRows CONSTANT)
    Q_PROPERTY(int scale READ scale NOTIFY changed)
    Q_PROPERTY(double relief READ relief NOTIFY changed)
    Q_PROPERTY(double length READ length NOTIFY changed)
    Q_PROPERTY(QList<double> grounds READ grounds NOTIFY changed)
public:
    /// `stage` holds a point for each 500 m; `topValue` is the altitude (m) that the scale must hold.
    void DrawProfile(const QList<RaceItem>& stage, int baseValue, int topValue);
    /// The same on a scale with some air above the stage's highest point.
    void DrawProfile(const QList<RaceItem>& stage);

    const QList<QPointF>& points() const { return points_; }  ///< as parts of width and height
    const QList<int>& levels() const { return levels_; }      ///< altitudes with a line across
    int scale() const { return scale_; }                      ///< the altitude at the upper edge, in m
    /// How much of a picture's height the scale may take, so that flat stages look flat beside mountains.
    double relief() const;
    QString topValueText() const;
    const Rows<ProfileMarker>& markers() const { return markers_; }
    Rows<ProfileMarker>* markerRows() { return &markers_; }
    double length() const { return length_; }  ///< km
    /// How much of the road climbs, is flat and descends, from 0 to 1 each.
    QList<double> grounds() const;

    /// Where a kilometre lies on the graph, from 0 to 1.
    Q_INVOKABLE double placeOf(double km) const;
    /// The road's altitude at a kilometre, in m.
    Q_INVOKABLE int altitudeAt(double km) const;

signals:
    void changed();

private:
    QList<int> heights_;
    QList<QPointF> points_;
    QList<int> levels_;
    Rows<ProfileMarker> markers_;
    int scale_ = 600;
    double length_ = 0;
};
