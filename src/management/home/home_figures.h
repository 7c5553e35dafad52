#pragma once

#include <QObject>

struct ClasificationItem;

/// How full a room is: "11/30".
inline QString share(qsizetype number, int room) { return QString("%1/%2").arg(number).arg(room); }

/// A place in a ranking that the home page shows: a team's in the season, or a rider's in a race.
struct HomeStanding {
    Q_GADGET
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(int country MEMBER country)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString result MEMBER result)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int place = 0;
    int country = 0;
    QString name;
    QString result;      ///< points, or the time behind the first one
    bool isOwn = false;  ///< the player's team, or a rider of his
    bool operator==(const HomeStanding&) const = default;

    static HomeStanding of(const ClasificationItem& team, int playersTeam);
};
