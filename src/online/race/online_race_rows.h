#pragma once

#include "followed_race.h"
#include "league_rows.h"
#include "road_rows.h"

/// One of the players of a race.
struct RacePlayerRow {
    Q_GADGET
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString player MEMBER player)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(QString abb MEMBER abb)
    Q_PROPERTY(QString clan MEMBER clan)
    Q_PROPERTY(QString jersey MEMBER jersey)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(bool isMate MEMBER isMate)
    Q_PROPERTY(bool isOnline MEMBER isOnline)
public:
    int code = 0;
    QString player;
    QString team;  ///< empty for a place that nobody has taken
    QString abb;
    QString clan;
    QString jersey;  ///< of a "Kit/" picture
    bool isOwn = false;
    bool isMate = false;    ///< of the player's clan
    bool isOnline = false;  ///< follows the race now
    bool operator==(const RacePlayerRow&) const = default;
};

/// A rider in a list over the race: the standings, or a group.
struct RaceListRider {
    Q_GADGET
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString team MEMBER team)
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(QString deedIcon MEMBER deedIcon)
    Q_PROPERTY(QString clan MEMBER clan)
    Q_PROPERTY(int average MEMBER average)
    Q_PROPERTY(int points MEMBER points)
    Q_PROPERTY(int mountain MEMBER mountain)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
    Q_PROPERTY(bool isMate MEMBER isMate)
public:
    int place = 0;  ///< 0 where there are no places
    QString name;
    QString team;
    int speciality = 0;
    QString deedIcon;
    QString clan;
    int average = 0;
    int points = 0;
    int mountain = 0;
    bool isOwn = false;
    bool isMate = false;
    bool operator==(const RaceListRider&) const = default;
};

/// What the chosen rider can do, and where he is.
struct OnlineStats {
    Q_GADGET
    Q_PROPERTY(int speciality MEMBER speciality)
    Q_PROPERTY(QList<int> slopes MEMBER slopes)
    Q_PROPERTY(int slope MEMBER slope)
    Q_PROPERTY(int sprint MEMBER sprint)
    Q_PROPERTY(int mountain MEMBER mountain)
    Q_PROPERTY(int group MEMBER group)
    Q_PROPERTY(double km MEMBER km)
    Q_PROPERTY(QString slopeText MEMBER slopeText)
    Q_PROPERTY(int speed MEMBER speed)
public:
    int speciality = 0;
    QList<int> slopes;  ///< 0 to 100, from steep descents to steep climbs
    int slope = 0;      ///< the one under him
    int sprint = 0;
    int mountain = 0;
    int group = 0;
    double km = 0;
    QString slopeText;
    int speed = 0;  ///< km/h
    bool operator==(const OnlineStats&) const = default;
};

enum class RaceOrder { position, points, mountain };

using RaceRider = FollowedRace::RaceRiderItem;

QString teamLabel(const LeagueRider& rider);  ///< "Papaya Works (PAP)"
OnlineStats statsOf(const RaceRider& rider);
QList<RoadGroupFacts> groupLines(const FollowedRace& race);
double kmOf(const FollowedRace& race, const RaceRider& rider);
/// The first group, the largest one and the chosen rider's; in a time trial, the first rider and the chosen
/// one.
QList<RoadGroupMark> groupMarks(const FollowedRace& race, const RaceRider* chosen);
QList<RaceListRider> groupMembers(const FollowedRace& race, int group);
QList<RaceListRider> standings(const FollowedRace& race, RaceOrder order);
