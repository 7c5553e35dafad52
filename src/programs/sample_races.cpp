#include "sample_races.h"

#include "begun_career.h"
#include "mega_simulator.h"
#include "random.h"

namespace {

/// The fifth stage of a tour is simulated for the player's team.
Manager* simulate(Engine& engine, int stages) {
    constexpr int tour = 32;
    Career career(engine);
    career.enter(tour);
    for (int stage = 1; stage <= stages; ++stage) {
        engine.advance(1);
        career->SimulateStage(MegaSimulator::playersRace, tour, stage);
    }
    return career.manager();
}

}  // namespace

QObject* sampleQuickResult(Engine& engine) {
    SeededRandom random(3);
    const RandomScope scope(random);
    Manager* manager = simulate(engine, 5);
    engine.advance(1);
    return manager;
}

QObject* sampleStageOnItsWay(Engine& engine) { return simulate(engine, 1); }
