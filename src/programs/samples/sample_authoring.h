#pragma once

#include "engine.h"

QObject* sampleStageChoice(Engine& engine);
QObject* sampleCircuit(Engine& engine);
QObject* sampleCircuitEdit(Engine& engine);
QObject* sampleSavedCircuit(Engine& engine);
QObject* sampleRoutePreview(Engine& engine);
QObject* sampleRiderImport(Engine& engine);
