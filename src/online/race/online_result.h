#pragma once

#include "followed_race.h"
#include "result_lines.h"
#include "rows.h"

#include <QtQml/qqmlregistration.h>

struct OnlineResultTeam {
    Q_GADGET
    QML_VALUE_TYPE(onlineResultTeam)
    Q_PROPERTY(int place MEMBER place)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int league MEMBER league)
    Q_PROPERTY(int points MEMBER points)
    Q_PROPERTY(int mountain MEMBER mountain)
    Q_PROPERTY(bool leadsPoints MEMBER leadsPoints)
    Q_PROPERTY(bool leadsMountain MEMBER leadsMountain)
    Q_PROPERTY(bool isOwn MEMBER isOwn)
public:
    int place = 0;
    QString name;
    int league = 0;  ///< points for the league
    int points = 0;
    int mountain = 0;
    bool leadsPoints = false;
    bool leadsMountain = false;
    bool isOwn = false;
    bool operator==(const OnlineResultTeam&) const = default;
};

/// How an online race has ended.
class OnlineResult : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("part of a page's controller")
    Q_PROPERTY(QAbstractListModel* riders READ riderRows CONSTANT)
    Q_PROPERTY(QAbstractListModel* teams READ teamRows CONSTANT)
    Q_PROPERTY(bool isTeams MEMBER isTeams NOTIFY changed)
    Q_PROPERTY(StageResultLine best MEMBER best_ NOTIFY changed)
    Q_PROPERTY(int leaguePoints MEMBER leaguePoints_ NOTIFY changed)
    Q_PROPERTY(bool hasPodium READ hasPodium NOTIFY changed)
public:
    QByteArray Clas;     ///< riders by place: code, team, s, points, mountain points
    QByteArray Players;  ///< teams, the best first: code, league points, points, mountain points
    int PointCode = 0, MountainCode = 0;  ///< the teams that lead
    bool isTeams = false;                 ///< whether the teams are shown

    /// `portraits` are those of the player's riders, by their codes in the race.
    void fill(const FollowedRace& race, const QHash<int, QString>& portraits);

    Rows<StageResultLine>* riderRows() { return &riders_; }
    Rows<OnlineResultTeam>* teamRows() { return &teams_; }
    const StageResultLine& best() const { return best_; }
    int leaguePoints() const { return leaguePoints_; }
    bool hasPodium() const { return riders_.size() >= 3; }

signals:
    void changed();

private:
    void fillRiders(const FollowedRace& race, const QHash<int, QString>& portraits);
    void fillTeams(const FollowedRace& race);

    Rows<StageResultLine> riders_;
    Rows<OnlineResultTeam> teams_;
    StageResultLine best_;  // of the player's
    int leaguePoints_ = 0;  // the player's
};
