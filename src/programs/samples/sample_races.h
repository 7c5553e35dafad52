#pragma once

#include "engine.h"

// Races in states worth looking at, for `./draw`.

QObject* sampleQuickResult(Engine& engine);
QObject* sampleStageCutOff(Engine& engine);
QObject* sampleStageWon(Engine& engine);
QObject* sampleRaceWon(Engine& engine);
QObject* sampleOthersResult(Engine& engine);

/// The season's standings, and a tour of which five stages were ridden.
QObject* sampleTeamStandings(Engine& engine);
QObject* sampleRiderStandings(Engine& engine);
QObject* sampleSecondDivision(Engine& engine);
QObject* sampleStageClassification(Engine& engine);
QObject* sampleGeneralClassification(Engine& engine);
QObject* sampleStageToCome(Engine& engine);
