#pragma once

#include "rider_records.h"
#include "road_records.h"

#include <array>
#include <vector>

class SQLiteControl;

/// A rider of a time trial, with what he can do today.
struct TrialRider : StageStarter {
    int RiderCode = 0, TeamCode = 0;
    int General = 0;  ///< place in the race before the stage; 0 without one

    std::array<float, 7> Multipliers = {};  ///< on the best speed, by slope class
    float Endurance = 0, Recovery = 0;      ///< 0 to 1

    bool fullEffort = true;   ///< as ordered before the stage; the others go easy
    float OrderedEffort = 0;  ///< share of what he can do, of one of the player's riders who has started
    float Position = 0;       ///< m from the start line at the start; draws lots for the first stage's order
    int TotalTime = 0;        ///< s

    /// When he passed each point of the route, in s; the start first.
    std::vector<float> splits;
};

/// When a rider who is in was at `metres`, in s since his start.
float timeAt(const TrialRider& rider, float metres);

/// A time trial as it stands before the first rider starts.
struct TrialStage {
    int raceCode = 0;
    int stage = 0;                   ///< from 1
    QList<RaceItem> stageData;       ///< a point for each 500 m
    std::vector<TrialRider> riders;  ///< in the order of their starts
    QList<RiderItem> riderList;      ///< the same ones with their skills, raised by the stage's bonuses
    QList<RoadClasItem> globalClas;  ///< the race before the stage; empty on the first one
    float fatigueBonus = 1;          ///< on what the stage costs the rivals

    float length() const { return static_cast<float>(stageData.size() - 1) / 2; }  ///< km
};

/// Reads a time trial and prepares its riders. The race's leader starts last.
TrialStage loadTrialStage(SQLiteControl& sqLite, int raceCode, int stage, int playerTeam, int day,
                          int season);
