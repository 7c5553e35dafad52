#pragma once

#include "race_time.h"
#include "road_race.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>
#include <QStringList>

/// One of the player's riders, for his card and the strategy panel.
struct OwnRoadRider {
    Q_GADGET
    QML_VALUE_TYPE(ownRoadRider)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString fullName MEMBER fullName)
    Q_PROPERTY(QString portrait MEMBER portrait)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(int role MEMBER role)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(QString deedIcon MEMBER deedIcon)
    Q_PROPERTY(QString deed MEMBER deed)
    Q_PROPERTY(int condition MEMBER condition)
    Q_PROPERTY(int explosiveness MEMBER explosiveness)
    Q_PROPERTY(int effort MEMBER effort)
    Q_PROPERTY(bool overEffort MEMBER overEffort)
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(bool isSpent MEMBER isSpent)
    Q_PROPERTY(bool isIn MEMBER isIn)
    Q_PROPERTY(int arrival MEMBER arrival)
    Q_PROPERTY(bool canAnswer MEMBER canAnswer)
    Q_PROPERTY(bool canSprint MEMBER canSprint)
    Q_PROPERTY(bool isPulling MEMBER isPulling)
    Q_PROPERTY(bool hasFreeEffort MEMBER hasFreeEffort)
    Q_PROPERTY(int effortStep MEMBER effortStep)
    Q_PROPERTY(int limitStep MEMBER limitStep)
    Q_PROPERTY(bool isLocked MEMBER isLocked)
    Q_PROPERTY(bool mountain MEMBER mountain)
    Q_PROPERTY(bool points MEMBER points)
    Q_PROPERTY(bool escapes MEMBER escapes)
    Q_PROPERTY(QList<double> worth MEMBER worth)
    Q_PROPERTY(QList<int> bestAt MEMBER bestAt)
public:
    int code = 0;
    QString name;  ///< "T. Abraha"
    QString fullName;
    QString portrait;
    int speciality = 0;
    int role = 0;
    int place = 0;  ///< among the player's riders, the first group first
    int group = 0;
    QStringList jerseys;
    QString deedIcon;
    QString deed;  ///< what he does: a word
    int condition = 0;
    int explosiveness = 0;
    int effort = 0;  ///< percent of his own speed
    bool overEffort = false;
    double speed = 0;  ///< km/h
    bool isSpent = false;
    bool isIn = false;       ///< over the line, or nearly
    int arrival = 0;         ///< his place at the finish, once he is there; in an online time trial all along
    bool canAnswer = false;  ///< an attack, right now
    bool canSprint = false;  ///< for a point close ahead, and is the best one for it; nobody else does
    bool isPulling = false;
    bool hasFreeEffort = false;  ///< takes orders about his effort
    int effortStep = 0;          ///< 0 to 3
    int limitStep = 0;
    bool isLocked = false;  ///< his aims can't be changed now
    bool mountain = false;  ///< goes for the points on climbs
    bool points = false;    ///< at sprints
    bool escapes = false;   ///< with escapes
    QList<double> worth;    ///< at sprints, on climbs and leading out: 0 to 100
    QList<int> bestAt;      ///< of these, what none of those on the road can do better
    bool operator==(const OwnRoadRider&) const = default;
};

/// A group on the road.
struct RoadGroupFacts {
    Q_GADGET
    QML_VALUE_TYPE(roadGroupFacts)
    Q_PROPERTY(int number MEMBER number)
    Q_PROPERTY(int riders MEMBER riders)
    Q_PROPERTY(int own MEMBER own)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString slope MEMBER slope)
    Q_PROPERTY(QString gap MEMBER gap)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(bool isIn MEMBER isIn)
public:
    int number = 0;
    int riders = 0;
    int own = 0;       ///< the player's riders
    double km = 0;     ///< of its first rider
    QString slope;     ///< "−5 %"
    QString gap;       ///< to the head of the race, which has none
    QStringList jerseys;
    bool isIn = false;
    bool operator==(const RoadGroupFacts&) const = default;
};

struct RoadGroupMember {
    Q_GADGET
    QML_VALUE_TYPE(roadGroupMember)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(QString deedIcon MEMBER deedIcon)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(QString time MEMBER time)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int code = 0;
    QString name;
    QString team;
    int speciality = 0;
    QString deedIcon;  ///< of other teams, only attacks can be seen
    QStringList jerseys;
    int average = 0;  ///< 0 if the player doesn't know it
    QString time;     ///< in the general classification before the stage
    bool isOwn = false;
    bool operator==(const RoadGroupMember&) const = default;
};

/// A group's sign on the strip of the stage.
struct RoadGroupMark {
    Q_GADGET
    QML_VALUE_TYPE(roadGroupMark)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString icon MEMBER icon)
    Q_PROPERTY(bool isFirst MEMBER isFirst)
    Q_PROPERTY(bool isFollowed MEMBER isFollowed)
public:
    double km = 0;
    QString icon;
    bool isFirst = false;
    bool isFollowed = false;
    bool operator==(const RoadGroupMark&) const = default;
};

constexpr double kmhPerMs = 3.6;

/// The rider as he will be at the next tick of the race: what he was told since the last one is in force. In
/// a pause, the player sees his orders by it.
RoadRiderItem asTold(const RoadRiderItem& rider);

/// "−5 %", which reads from the left in every language.
QString slopeText(int slope);

/// The player's riders in the order of the start grid, so that each keeps his card; `place` tells where it
/// stands. Portraits are the caller's.
QList<OwnRoadRider> ownRiders(RoadRace& race);
QList<RoadGroupFacts> groupFacts(const RoadRace& race, RaceClock time);
/// Who stands for each of the groups while they get other numbers: the rider in its middle, who neither
/// attacks nor is dropped. `riders` has everybody's group and code, as they ride.
QList<int> middleRiders(const QList<RoadGroupFacts>& groups, const QList<std::pair<int, int>>& riders);
QList<int> middleRiders(const QList<RoadGroupFacts>& groups, const RoadRace& race);
QList<RoadGroupMember> groupMembers(RoadRace& race, int group, RaceClock time);
/// The number that a group has by now: of the one in which most of its `members` ride. 0 without members.
int groupNow(RoadRace& race, const QList<RoadGroupMember>& members);
/// The first group, the largest one and the followed one.
QList<RoadGroupMark> groupMarks(const RoadRace& race, int followed);
