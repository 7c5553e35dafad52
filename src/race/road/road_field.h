#pragma once

#include "road_state.h"

/// How a computer's rider sees his day. The player's riders have little use for it.
struct RoadTactics {
    enum Aggressiveness { VeryAggresive, Aggresive, Economy, Normal };
    enum Objective { WinStage, CutTime, MaintainTime, Sacrifice };

    Aggressiveness currentOrder = VeryAggresive;
    Objective stageObjective = WinStage;
    int myBotZone = 0;       ///< 0 the start, 4 the run-in
    int lastAttackTime = 0;  ///< s since the start
    bool escalator = false;  ///< a climber in high mountains
    bool pavo = false;       ///< a rider for cobbles on them
};

/// The live race in the middle of it.
struct RoadField : RoadState {
    RoadField(RoadStage stageToRide, const Course& course, Random& chance)
        : RoadState(std::move(stageToRide), course, chance), tactics(stage.riders.size()) {}

    std::vector<RoadTactics> tactics;  ///< by rider
    RoadTactics& tacticsOf(const RoadRiderItem& rider) { return tactics[rider.gridPlace]; }
};

// The start
void linkRoles(RoadField& race);      ///< helpers with those whom they serve
void setAims(RoadField& race);        ///< who fights for points and on climbs; the player may change it
void setObjectives(RoadField& race);  ///< of the computer's riders
void placeAtStart(RoadField& race);

// A tick, in this order
void takeOrders(RoadField& race);  ///< what riders were told since the last one
void formGroups(RoadField& race);
void setGroupSpeeds(RoadField& race);
void chooseLanes(RoadField& race);
void setEfforts(RoadField& race);
void decide(RoadField& race);  ///< of the computer's riders

// Lines across the road
void enterZones(RoadField& race, RoadRiderItem& rider);  ///< where he decides whether to sprint
void crossLine(RoadField& race, RoadRiderItem& rider);   ///< of his next point, in the order of crossing
