#pragma once

#include "engine.h"

// A time trial of 27 km, the third stage of its race, from the start page to the result.
QObject* sampleTrialStart(Engine& engine);
QObject* sampleTrialFirst(Engine& engine);   ///< a rival waits for the start
QObject* sampleTrialNext(Engine& engine);    ///< one of the player's riders is next
QObject* sampleTrialRiding(Engine& engine);  ///< half-way, on good terms with the best time
QObject* sampleTrialHard(Engine& engine);    ///< too hard for too long; the last kilometre
QObject* sampleTrialStandings(Engine& engine);
QObject* sampleTrialStats(Engine& engine);
QObject* sampleTrialHelp(Engine& engine);
QObject* sampleTrialExit(Engine& engine);
QObject* sampleTrialResult(Engine& engine);
