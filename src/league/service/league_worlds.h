#pragma once

#include "club_records.h"
#include "league_records.h"
#include "race_records.h"

#include <QHash>

/// What the league takes from one of the game's two shipped worlds, which it only reads.
class LeagueWorld {
public:
    struct Stage {
        int raceCode = 0;
        int stage = 0;   ///< from 1
        int length = 0;  ///< km
    };
    /// A point of the road, every 500 m.
    struct RoadPoint {
        double km = 0;
        int slope = 0;  ///< percent, rounded
        int kind = 0;
        QString name;
    };

    static constexpr int ridersInTeam = 8;

    explicit LeagueWorld(const QString& file);

    const QList<Stage>& stages() const {
        return stages_;
    }  ///< of the whole season, in the order of its calendar
    const Stage& stageOf(int raceCode, int stage) const;
    const FullRaceItem& race(int raceCode) const;  ///< code 0 if there is no such race
    const TeamItem& team(int code) const { return teams_.at(code - 1); }
    const QList<TeamItem>& otherTeams() const { return otherTeams_; }  ///< which ride no online races
    const QList<LeagueRider>& riders() const { return riders_; }       ///< of the computer teams
    QString faceOf(int riderCode) const { return faces_.value(riderCode); }
    QString faceOfUsers(const LeagueRider& rider) const;  ///< the same at every call
    QList<RoadPoint> road(int raceCode, int stage) const;

private:
    QString db_;
    QHash<int, FullRaceItem> races_;
    QList<Stage> stages_;
    QList<TeamItem> teams_;
    QList<TeamItem> otherTeams_;
    QList<LeagueRider> riders_;
    QHash<int, QString> faces_;
};

struct LeagueWorlds {
    LeagueWorld men;
    LeagueWorld women;

    explicit LeagueWorlds(const QString& packageFolder)
        : men(packageFolder + "/Default.DB"), women(packageFolder + "/DefaultF.DB") {}
    /// 1 the men's, 2 the women's
    const LeagueWorld& of(int division) const { return division == 2 ? women : men; }
};
