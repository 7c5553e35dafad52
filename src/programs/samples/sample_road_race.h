#pragma once

#include "engine.h"

class LiveRoadRace;

/// A stage that can start. `make` makes its scene.
LiveRoadRace* sampleStageScene(Engine& engine, int stage, const std::function<LiveRoadRace*(Engine&)>& make);

int codeOf(const LiveRoadRace& scene, int index);  ///< of one of the player's riders

// The road race, as the player sees it
QObject* sampleRaceStart(Engine& engine);
QObject* sampleRaceRiding(Engine& engine);
QObject* sampleRaceOrders(Engine& engine);
QObject* sampleRaceAnswer(Engine& engine);
QObject* sampleRaceSprint(Engine& engine);
QObject* sampleRaceGroup(Engine& engine);
QObject* sampleRaceStrategy(Engine& engine);
QObject* sampleRacePoints(Engine& engine);
QObject* sampleRaceStandings(Engine& engine);
QObject* sampleRaceStats(Engine& engine);
QObject* sampleRaceAbilities(Engine& engine);
QObject* sampleRaceHelp(Engine& engine);
QObject* sampleRaceExit(Engine& engine);
QObject* sampleRaceEnding(Engine& engine);
QObject* sampleRaceResult(Engine& engine);
