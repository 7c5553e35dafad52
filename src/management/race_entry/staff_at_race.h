#pragma once

#include "staff_records.h"

// What headquarters' staff are worth at a race.

/// A coach's rating for a kind of race; for his own one if `raceSpec` is 0.
int TrainerAverage(int raceSpec, const TrainerItem& trainer);
float MechanicAverage(const MechanicItem& mechanic);

// What they do for the riders: percent of what they can do, and points of condition a night. Coaches help at
// camps only.
float helpAtRace(const MechanicItem& mechanic);
float helpAtRace(const PhysioItem& physio);
