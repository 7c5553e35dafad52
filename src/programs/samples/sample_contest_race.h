#pragma once

#include "engine.h"

// The calm and the wild road race, as the player sees them
QObject* sampleWildChoice(Engine& engine);
QObject* sampleWildSprint(Engine& engine);
QObject* sampleWildOutcome(Engine& engine);
QObject* sampleWildRace(Engine& engine);
QObject* sampleWildFinish(Engine& engine);
QObject* sampleCalmRace(Engine& engine);
QObject* sampleCalmFromHelicopter(Engine& engine);
QObject* sampleCalmFromMotorbike(Engine& engine);
QObject* sampleCalmOrders(Engine& engine);
QObject* sampleCalmStrategy(Engine& engine);
QObject* sampleCalmAttack(Engine& engine);
QObject* sampleCalmSprint(Engine& engine);
