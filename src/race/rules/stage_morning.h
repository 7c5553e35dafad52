#pragma once

#include "standings_before.h"
#include "team_support.h"

/// What a stage starts with, the same for every kind of race: read once, on its morning.
struct StageMorning {
    FullRaceItem fullRace;
    int stage = 0;               ///< from 1
    int type = StageType::flat;  ///< never unknown
    int day = 0;                 ///< of the season
    int block = 0;               ///< of the season, for form and tiredness
    bool women = false;
    int playerTeam = 0;
    StageBasicItem stageBasic;
    QList<RaceItem> stageData;          ///< a point for each 500 m
    QList<SpecialPoint> specialPoints;  ///< the start town first, the finish last
    QList<RaceTeamItem> teamList;       ///< the player's is marked
    QList<StrategyItem> strategy;
    QList<RiderItem> riderList;      ///< the starters
    QList<RoadClasItem> globalClas;  ///< by time; empty on the first stage
    QSet<int> knownRiders;           ///< of whom the player knows what they can do
    TeamSupport support;             ///< for the player's team

    bool isTimeTrial() const { return type == StageType::timeTrial; }
    /// A rider's orders, the last that he was given; all 0 without any.
    StrategyItem ordersOf(int riderCode) const;
};

/// Reads a stage from the career in play. `playerTeam` is 0 if nobody plays.
StageMorning readMorning(SQLiteControl& sqLite, int raceCode, int stage, int playerTeam, int day, int season);
