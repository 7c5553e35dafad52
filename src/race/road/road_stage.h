#pragma once

#include "rider_records.h"
#include "road_records.h"

#include <deque>

class SQLiteControl;

/// A stage as it stands before the start: its road, its teams, and its riders with what they can do today.
struct RoadStage {
    FullRaceItem fullRace;
    int stage = 0;  ///< from 1
    int type = 0;   ///< 1 medium mountains, 2 high mountains, 3 cobbles, 4 flat
    bool women = false;
    QList<RaceItem> stageData;  ///< a point for each 500 m
    StageBasicItem stageBasic;
    QList<SpecialPoint> specialPoints;  ///< the start town first, the finish last
    QList<RaceTeamItem> teamList;
    QList<StrategyItem> strategy;
    QList<RoadClasItem> globalClas;    ///< by time; empty on the first stage
    std::deque<RoadRiderItem> riders;  ///< in the order of the start grid
    float fatigueBonus = 1;            ///< on what the stage costs the player's riders

    bool isHilly() const { return type == 1; }
    bool isHM() const { return type == 1 || type == 2; }
    bool isPAVOS() const { return type == 3; }
    bool isFlat() const { return type == 4; }
    int raceLength() const { return static_cast<int>(stageData.size()) / 2; }  ///< km
};

/// What the bike leaves of its rider's skills, as shares. Other teams' bikes take nothing.
struct BikeShares {
    float mountain = 1, flat = 1, cobbles = 1, sprint = 1;
};

/// What a rider brings to the start. Mechanic and shape are factors around 1.
struct RiderDay {
    const StatItem& skills;
    BikeShares bike;
    float mechanic = 1, shape = 1;
};

/// Fills in what a rider can do today. Each of the three races asks for something else.
using SetAbilities = void(RoadRiderItem& rider, const RiderDay& day, const RoadStage& stage);
SetAbilities setAbilities;  ///< of today's race

/// Reads a stage and prepares its riders. Draws their order at the start from the game's source of chance.
RoadStage loadRoadStage(SQLiteControl& sqLite, int raceCode, int stage, int playerTeam, int day, int season,
                        SetAbilities& abilities = setAbilities);

/// Ranks the riders of each role among all teams, the best one first.
void rankRoles(std::deque<RoadRiderItem>& riders);
