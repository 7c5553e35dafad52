#pragma once

#include "engine.h"

#include <functional>

/// What the import of riders is shown with.
enum class SheetState { right, faulty, comesIn };

QObject* sampleStageChoice(Engine& engine);
QObject* sampleCircuit(Engine& engine);
QObject* sampleCircuitEdit(Engine& engine);
QObject* sampleSavedCircuit(Engine& engine);
QObject* sampleRoutePreview(Engine& engine);
std::function<QObject*(Engine&)> sampleRiderImport(SheetState state);
