#pragma once

#include "race_records.h"
#include "world_builder.h"

#include <QStringList>

/// What is wrong with the road of a stage, a line for each fault; empty when it can be ridden, shown and
/// simulated.
QStringList checkRoad(const FullRaceItem& race, int stage, const QList<RaceItem>& road,
                      World world = World::men);
