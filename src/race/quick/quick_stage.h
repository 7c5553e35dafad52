#pragma once

#include "stage_morning.h"

#include <array>

/// A rider in a simulated stage. The abilities are around 1 and hold for his form of today.
struct RaceRiderItem {
    int RiderCode = 0;
    int TeamCode = 0;
    int Spec = 0;
    int Role = 0;  ///< his orders for this stage; 1 in a time trial is full effort
    bool isPlayer = false;

    std::array<float, 7> Multipliers = {};  ///< by slope class
    float TT = 0;                           ///< time trial
    float Pavos = 0;                        ///< cobbles
    float MountMult = 0;                    ///< these two are around 100
    float SprintMult = 0;
    float Condition = 0;

    float SimulatedLevel = 0;  ///< for the stage as a whole
    float Position = 0;        ///< m from the start
    int TotalTime = 0;         ///< s
    int Points = 0;
    int MountainPoints = 0;
};

/// A stage that is simulated at once, with those who start in it.
struct QuickStage : StageMorning {
    QList<RaceRiderItem> raceRiders;
    int sprintsWon = 0;  ///< on the way, by the player's riders
};

/// Prepares the riders: form, morale, orders, and for the player's team bike, mechanic and bonuses. Without
/// riders there is nothing to ride.
QuickStage quickStage(const StageMorning& morning);

/// Rides the stage and gives the riders in the order of the finish, with times and points.
QList<RaceRiderItem> rideRoadStage(QuickStage& stage);
QList<RaceRiderItem> rideTimeTrial(const QuickStage& stage);

/// How hard a rider goes in a time trial, as he is told: a share of what he can do.
float trialEffort(const RaceRiderItem& rider);

/// The result as it is stored, with what the stage has cost the player's riders.
FinishedStage resultOf(const QuickStage& stage, const QList<RaceRiderItem>& finishedRiders);
