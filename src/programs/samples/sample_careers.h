#pragma once

#include "engine.h"

// The choice of a career in states worth looking at.

QObject* sampleSlotsEmpty(Engine& engine);
QObject* sampleSlots(Engine& engine);
QObject* sampleDeletion(Engine& engine);
QObject* sampleRepair(Engine& engine);
QObject* sampleListTrouble(Engine& engine);
QObject* sampleNewerCareer(Engine& engine);
QObject* sampleNewGame(Engine& engine);
QObject* sampleFrontEnd(Engine& engine);
QObject* sampleBases(Engine& engine);
QObject* sampleTeams(Engine& engine);
QObject* sampleLockedTeams(Engine& engine);
QObject* sampleManagerName(Engine& engine);
/// All kits of a shipped world: "Default.DB" or "DefaultF.DB".
/// The first riders of a world, or as many members of staff.
QObject* sampleFaces(Engine& engine, bool women, bool staff = false);
QObject* sampleTeamKits(Engine& engine, const QString& world);
