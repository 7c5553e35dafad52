#pragma once

#include "road_race.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// A rider who has taken a place at a point, or the place that is still free.
struct RoadPointPlace {
    Q_GADGET
    QML_VALUE_TYPE(roadPointPlace)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int points MEMBER points)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    QString rider;
    QString team;  ///< abbreviation
    int points = 0;
    bool isOwn = false;
    bool operator==(const RoadPointPlace&) const = default;
};

/// A page of the panel with sprints, climbs and the finish.
struct RoadPointPage {
    Q_GADGET
    QML_VALUE_TYPE(roadPointPage)
    Q_PROPERTY(int sign MEMBER sign)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double km MEMBER km)
public:
    int sign = 0;  ///< as RoadPointSign has them
    QString name;
    double km = 0;
    bool operator==(const RoadPointPage&) const = default;
};

/// One for each point in the order of the road, and a second one for a finish on a summit.
int pointPages(const RoadRace& race);
RoadPointPage pointPage(const RoadRace& race, int page);
/// All places that give points there, taken or not.
QList<RoadPointPlace> placesAt(RoadRace& race, int page);
/// The same and, up to the fifteenth, those that give none: each page lists as many.
QList<RoadPointPlace> listedPlaces(RoadRace& race, int page);
