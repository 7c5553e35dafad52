#pragma once

#include "engine.h"

// Races in states worth looking at, for `./draw`.

QObject* sampleQuickResult(Engine& engine);
QObject* sampleStageOnItsWay(Engine& engine);
