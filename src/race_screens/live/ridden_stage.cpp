/*
 * Passes the stage to ride from one scene to the next through a `RunRace` object in the engine,
 * which is written before the scene loads and looked up by its object name.
 */
#include "ridden_stage.h"

#include "engine.h"
#include "hand_over.h"

RiddenStage riddenStage(const Engine& engine) {
    RiddenStage ridden;
    if (const auto* user = engine.find<TempUserData>(TempUserData::objectName)) ridden.user = user->team();
    if (const auto* run = engine.find<RunRace>(RunRace::objectName)) {
        ridden.race = run->race;
        ridden.stage = run->stage;
    }
    return ridden;
}

void handOverStage(Engine& engine, int race, int stage) {
    // The earlier one goes first, so that a later search by name doesn't meet two.
    if (auto* earlier = engine.find<RunRace>(RunRace::objectName)) earlier->destroy();
    engine.create<RunRace>([&](RunRace& run) {
        run.race = race;
        run.stage = stage;
    });
}

void rideStage(Engine& engine, int race, int stage, bool isTimeTrial) {
    handOverStage(engine, race, stage);
    engine.loadScene(isTimeTrial ? timeTrialScene : roadRaceScene);
}
