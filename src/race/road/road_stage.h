#pragma once

#include "road_records.h"
#include "slope_skills.h"
#include "stage_morning.h"

#include <deque>

/// A road stage as it stands before the start: its riders know what they can do today.
struct RoadStage : StageMorning {
    std::deque<RoadRiderItem> riders;  ///< in the order of the start grid

    bool isHilly() const { return type == StageType::mediumMountains; }
    bool isHM() const { return type == StageType::mediumMountains || type == StageType::highMountains; }
    bool isPAVOS() const { return type == StageType::cobbles; }
    bool isFlat() const { return type == StageType::flat; }
    int raceLength() const { return static_cast<int>(stageData.size()) / 2; }  ///< km
};

/// What a rider brings to the start. Mechanic and shape are factors around 1.
struct RiderDay {
    const StatItem& skills;
    BikeShares bike;
    float mechanic = 1, shape = 1;
};

/// Fills in what a rider can do today. Each of the three races asks for something else.
using SetAbilities = void(RoadRiderItem& rider, const RiderDay& day, const RoadStage& stage);
SetAbilities setAbilities;  ///< of the live race

/// Prepares the riders of a stage. Draws their order at the start from the game's source of chance.
RoadStage roadStage(const StageMorning& morning, SetAbilities& abilities = setAbilities,
                    RivalsMorale rivals = RivalsMorale::good);

/// Ranks the riders of each role among all teams, the best one first.
void rankRoles(std::deque<RoadRiderItem>& riders);
