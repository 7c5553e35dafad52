#pragma once

#include "engine.h"

// The choice of a career in states worth looking at.

QObject* sampleSlotsEmpty(Engine& engine);
QObject* sampleSlots(Engine& engine);
QObject* sampleDeletion(Engine& engine);
QObject* sampleRepair(Engine& engine);
QObject* sampleNewGame(Engine& engine);
QObject* sampleBases(Engine& engine);
QObject* sampleTeams(Engine& engine);
QObject* sampleLockedTeams(Engine& engine);
QObject* sampleManagerName(Engine& engine);
/// All kits of a shipped world: "Default.DB" or "DefaultF.DB".
QObject* sampleTeamKits(Engine& engine, const QString& world);
