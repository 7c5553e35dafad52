#pragma once

#include "race_records.h"
#include "stage_bonus.h"

/// What a rider does for the team on a road stage, as stored.
enum class StageRole { none, leader, sprinter, domestique, freeRider, launcher };

constexpr int stageRoles = 5;

/// What a rider is told before a stage.
struct RiderOrders {
    int riderCode = 0;
    StageRole role = StageRole::none;
    bool mountain = false;  ///< rides for the mountain classification
    bool points = false;    ///< rides for the points classification
    bool escapes = false;   ///< joins breakaways
    bool attacks = false;
    bool fullEffort = false;  ///< in a time trial; the others go easy
    bool operator==(const RiderOrders&) const = default;
};

/// What the player has decided for a stage that his team rides. The steps on the way to the start fill it in.
struct StagePlan {
    FullRaceItem race;
    int stage = 0;
    QList<int> riderList;  ///< who rides the race, by code

    // Fixed with the race's first stage; 0 for none
    int trainerToRace = 0;
    int mechanicToRace = 0;
    int physioToRace = 0;
    int frontToRace = 0;  ///< vehicle 1 or 2

    int bikeToRace = 0;  ///< 1 standard, 2 mountain, 3 time trial
    QList<RiderOrders> orders;
    QList<int> bonuses;  ///< by code; two of them are the double bonus

    int stageType() const { return StageType::of(race.StageProfiles, stage); }
    bool isTimeTrial() const { return stageType() == StageType::timeTrial; }
};
