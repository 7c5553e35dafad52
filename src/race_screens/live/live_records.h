#pragma once

#include "race_records.h"
#include "race_standings.h"
#include "race_time.h"
#include "rider_records.h"
#include "standings_before.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>
#include <QStringList>

/// The stage that is ridden, as all screens over it name it.
struct LiveStage {
    Q_GADGET
    QML_VALUE_TYPE(liveStage)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int stage MEMBER stage)
    Q_PROPERTY(bool isOneDay MEMBER isOneDay)
    Q_PROPERTY(int day MEMBER day)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(int length MEMBER length)
    Q_PROPERTY(QString start MEMBER start)
    Q_PROPERTY(QString finish MEMBER finish)
public:
    int country = 0;
    QString name;
    int stage = 0;          ///< from 1
    bool isOneDay = false;  ///< a race without stages
    int day = 0;
    int type = 0;    ///< 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat, 5 time trial
    int length = 0;  ///< km
    QString start;   ///< towns
    QString finish;
    bool operator==(const LiveStage&) const = default;
};

struct LiveTeam {
    Q_GADGET
    QML_VALUE_TYPE(liveTeam)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString shortName MEMBER shortName)
    Q_PROPERTY(int level MEMBER level)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int country = 0;
    QString shortName;
    int level = 0;  ///< 0 to 100
    bool isOwn = false;
    bool operator==(const LiveTeam&) const = default;
};

/// A rider's place in the race before the stage.
struct LiveStanding {
    Q_GADGET
    QML_VALUE_TYPE(liveStanding)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString value MEMBER value)
    Q_PROPERTY(QStringList jerseys MEMBER jerseys)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int place = 0;  ///< in the general classification, in every list
    QString name;
    QString team;   ///< abbreviation
    QString value;  ///< time or points
    QStringList jerseys;
    bool isOwn = false;
    bool operator==(const LiveStanding&) const = default;
};

/// One of a rider's abilities, or how he is today.
struct LiveSkill {
    Q_GADGET
    QML_VALUE_TYPE(liveSkill)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(int value MEMBER value)
public:
    QString word;   ///< its key
    int value = 0;  ///< 0 to 100
    bool operator==(const LiveSkill&) const = default;
};

/// What a rider can do on each kind of road, and altogether.
struct LiveStats {
    Q_GADGET
    QML_VALUE_TYPE(liveStats)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(QList<int> slopes MEMBER slopes)
    Q_PROPERTY(int slope MEMBER slope)
    Q_PROPERTY(QList<LiveSkill> skills MEMBER skills)
public:
    int speciality = 0;
    QList<int> slopes;  ///< 0 to 100 of the best possible speed, by slope class
    int slope = 0;      ///< the class of the road under him
    QList<LiveSkill> skills;
    bool operator==(const LiveStats&) const = default;
};

/// A classification as it was in the morning. Puts `riders` into its order, in which they stay.
/// `marksClimber`: the leader in the mountains wears his jersey in the general one, too. `wholeTimes`: of
/// everybody, in place of the gaps to the first.
QList<LiveStanding> standingLines(RaceList::Type list, QList<RoadClasItem>& riders,
                                  RaceClock time = ReturnTime, bool marksClimber = false,
                                  bool wholeTimes = false);

/// Morale, form and tiredness in a block of days, then what he can do.
QList<LiveSkill> skillsOf(const RiderItem& rider, int block);

/// How a rider's speeds (m/s of the race, by slope class) compare with the best possible: 0 to 100.
QList<int> slopeLevels(const std::array<float, 7>& speeds);
