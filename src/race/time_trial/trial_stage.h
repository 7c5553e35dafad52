#pragma once

#include "stage_morning.h"
#include "stage_starter.h"

#include <array>
#include <vector>

/// A rider of a time trial, with what he can do today.
struct TrialRider : StageStarter {
    int RiderCode = 0, TeamCode = 0;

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

/// A time trial as it stands before the first rider starts. The bonuses of the day have raised the skills in
/// its `riderList`.
struct TrialStage : StageMorning {
    std::vector<TrialRider> riders;  ///< in the order of their starts

    float length() const { return static_cast<float>(stageData.size() - 1) / 2; }  ///< km
};

/// Prepares the riders of a time trial. The race's leader starts last.
TrialStage trialStage(const StageMorning& morning);
