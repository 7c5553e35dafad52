#pragma once

#include "contest_road_race.h"
#include "road_point_page.h"

#include <QtQml/qqmlregistration.h>
#include <QStringList>

/// The sprint, climb or finish that the race has come to.
struct ContestedPoint {
    Q_GADGET
    QML_VALUE_TYPE(contestedPoint)
    Q_PROPERTY(int sign MEMBER sign)
    Q_PROPERTY(int category MEMBER category)
    Q_PROPERTY(bool isFinish MEMBER isFinish)
    Q_PROPERTY(bool isClimb MEMBER isClimb)
    Q_PROPERTY(QString jersey MEMBER jersey)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString slope MEMBER slope)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(int riders MEMBER riders)
    Q_PROPERTY(int passed MEMBER passed)
public:
    int sign = -1;     ///< as RoadPointSign has them; −1 for a flat finish
    int category = 0;  ///< of a climb: 0 for the highest
    bool isFinish = false;
    bool isClimb = false;      ///< climbers are at home there
    QString jersey = "green";  ///< of the classification that it counts for first of all
    QString name;
    double km = 0;
    QString slope;  ///< "−5 %"
    int group = 0;
    int riders = 0;  ///< of the group
    int passed = 0;  ///< of them, over the line
    bool operator==(const ContestedPoint&) const = default;
};

/// One of the player's riders before the point: what he can do there, and what he is to do. Speeds in km/h.
struct OwnContestant {
    Q_GADGET
    QML_VALUE_TYPE(ownContestant)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(int standing MEMBER standing)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(double lead MEMBER lead)
    Q_PROPERTY(double ability MEMBER ability)
    Q_PROPERTY(double launch MEMBER launch)
    Q_PROPERTY(int part MEMBER part)
    Q_PROPERTY(int arrival MEMBER arrival)
public:
    int code = 0;
    QString name;
    QString portrait;
    int speciality = 0;
    int standing = 0;  ///< points so far in the classification that this is about
    QStringList jerseys;
    double speed = 0;    ///< when he goes for it alone
    double lead = 0;     ///< what he adds to the other's speed by leading him out
    double ability = 0;  ///< behind `speed`: 0 to 100
    double launch = 0;   ///< behind `lead`: 0 to 100
    int part = 0;        ///< 0 in the bunch, 1 goes for it, 2 leads out
    int arrival = 0;     ///< his place there, if he is among the first
    bool operator==(const OwnContestant&) const = default;
};

/// The strongest man of another team.
struct PointRival {
    Q_GADGET
    QML_VALUE_TYPE(pointRival)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(QStringList kit MEMBER kit)
public:
    QString name;
    QString team;     ///< abbreviation
    int average = 0;  ///< 0 if the player doesn't know it
    QStringList jerseys;
    QStringList kit;  ///< pattern and two colours
    bool operator==(const PointRival&) const = default;
};

/// What a place there gives, and who has taken it.
struct ContestedPlace : RoadPointPlace {
    Q_GADGET
    QML_VALUE_TYPE(contestedPlace)
    Q_PROPERTY(int climb MEMBER climb)
    Q_PROPERTY(QString figure MEMBER figure)
public:
    int climb = 0;   ///< points besides, at a finish on a summit
    QString figure;  ///< the rider's picture, in his team's kit
    bool operator==(const ContestedPlace&) const = default;
};

/// An attack that is announced.
struct AnnouncedAttack {
    Q_GADGET
    QML_VALUE_TYPE(announcedAttack)
    Q_PROPERTY(QString rider MEMBER rider)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(int seconds MEMBER seconds)
public:
    QString rider;  ///< empty without one
    QString team;
    int group = 0;
    int seconds = 0;  ///< left to answer, of five
    bool operator==(const AnnouncedAttack&) const = default;
};

ContestedPoint contestedPoint(const ContestRoadRace& race);
/// The player's riders, the strongest there first. Portraits are the caller's.
QList<OwnContestant> ownContestants(const ContestRoadRace& race);
QList<PointRival> rivalsAt(const ContestRoadRace& race);
QList<ContestedPlace> contestedPlaces(ContestRoadRace& race);
AnnouncedAttack announcedAttack(const ContestRoadRace& race);
