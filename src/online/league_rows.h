#pragma once

#include "league_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

/// What the world of a career or a race is called, by its riders' sex: the key of a text. Players meet only
/// in races of their own.
inline const char* worldWord(int sex) { return sex == 1 ? "txtWomen" : "txtMen"; }

/// Somebody of the league, as lists and cards show them. Players have no faces of their own: theirs are drawn
/// from their codes, always the same.
struct LeagueUserRow {
    Q_GADGET
    QML_VALUE_TYPE(leagueUserRow)
    Q_PROPERTY(int code READ code)
    Q_PROPERTY(QString name READ name)
    Q_PROPERTY(QString team READ team)
    Q_PROPERTY(QString abb READ abb)
    Q_PROPERTY(bool hasClan READ hasClan)
    Q_PROPERTY(QString clan READ clan)
    Q_PROPERTY(int points READ points)
    Q_PROPERTY(int week READ week)
    Q_PROPERTY(int races READ races)
    Q_PROPERTY(int wins READ wins)
    Q_PROPERTY(int position READ position)
    Q_PROPERTY(QString world READ world)
    Q_PROPERTY(QString jersey READ jersey)
    Q_PROPERTY(QString kit READ kit)
    Q_PROPERTY(QString face READ face)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(int figure MEMBER figure)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    LeagueUser user;
    int place = 0;   ///< in the list; 0 where there are no places
    int figure = 0;  ///< by which the list is ordered: points in all, or those of the week
    bool isOwn = false;
    bool operator==(const LeagueUserRow&) const = default;

    int code() const { return user.UserCode; }
    QString name() const { return user.UserName; }
    QString team() const { return user.TeamName; }
    QString abb() const { return user.Abb; }
    bool hasClan() const { return user.Clan > 0; }
    QString clan() const { return user.ClanName; }
    int points() const { return user.Points; }
    int week() const { return user.WeeklyPoints; }
    int races() const { return user.Races; }
    int wins() const { return user.RacesWon; }
    int position() const { return user.Position; }
    QString world() const { return worldWord(user.DBSex); }  ///< of his career: the key of a text
    QString jersey() const;                                  ///< as pictures name it: "PATTERN/RRGGBB/RRGGBB"
    QString kit() const;                                     ///< jersey and shorts
    QString face() const;                                    ///< for a `KitRider/` picture: "FACE/SEX/AGE"
};

/// The rows of a list, in which `own` is the player. With places if it `isRanked`.
QList<LeagueUserRow> rowsOf(const QList<LeagueUser>& users, int own, bool isRanked = false);

struct LeagueClanRow {
    Q_GADGET
    QML_VALUE_TYPE(leagueClanRow)
    Q_PROPERTY(int code READ code)
    Q_PROPERTY(QString name READ name)
    Q_PROPERTY(QString motto READ motto)
    Q_PROPERTY(int members READ members)
    Q_PROPERTY(int position READ position)
    Q_PROPERTY(int points READ points)
    Q_PROPERTY(bool isFull READ isFull)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    LeagueClan clan;
    int place = 0;
    bool isOwn = false;
    bool operator==(const LeagueClanRow&) const = default;

    int code() const { return clan.ClanCode; }
    QString name() const { return clan.ClanName; }
    QString motto() const { return clan.Description; }
    int members() const { return clan.Members; }
    int position() const { return clan.Position; }
    int points() const { return clan.Points; }
    bool isFull() const { return clan.Members >= LeagueRules::mostMembers; }
};

/// The same for clans, in which `own` is the player's.
QList<LeagueClanRow> rowsOf(const QList<LeagueClan>& clans, int own, bool isRanked = false);
