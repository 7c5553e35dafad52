#pragma once

#include "save_records.h"

class Engine;

// Where a stage is ridden. As long as a scene isn't defined, its stages can only be simulated.
constexpr int roadRaceScene = 3;
constexpr int timeTrialScene = 4;

/// The stage that a race scene has to run, and for whom.
///
/// When the scene starts, the player's decisions are stored (`storeStageStart`). In the career's database,
/// `paths[0]` of the kept `SQLiteControl`, it finds
///     GetRaceTeamData(race)   the teams, each with its vehicle and staff
///     GetRaceRiders(…, true)  their riders
///     GetStrategy(stage)      role, orders, bike and bonuses of each rider
/// and the day in the phase of a race that is going on. `LoadingCanvas` covers the screen until the scene
/// closes its panel. If the game ends here, the next start of the management scene has the stage simulated; a
/// time trial goes on with the rides that are over.
///
/// Once the last rider is in, the scene calls `StoreFinishedStage`; when the player leaves, `EndRacePhase`,
/// but only if the stage is stored, and then it loads `managementScene`. Who leaves earlier has the rest of
/// it simulated there.
struct RiddenStage {
    UserTeam user;
    int race = 0;
    int stage = 0;  ///< from 1
};

/// Parts that nobody has handed over stay empty.
RiddenStage riddenStage(const Engine& engine);

/// Names the stage for the next scene.
void handOverStage(Engine& engine, int race, int stage);
/// Hands a stage over and goes to its scene.
void rideStage(Engine& engine, int race, int stage, bool isTimeTrial);
