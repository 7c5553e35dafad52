#pragma once

#include "career_change.h"

/// The work between two days of a club led from headquarters, and between two seasons, in its order.
extern const QList<CareerChange::Step> hubNightSteps;
extern const QList<CareerChange::Step> hubSeasonSteps;

/// Mends a season change that went wrong: runs its steps once more, from this one (1 to 12) on, in the season
/// that has begun. All of it or nothing; a step that fails is left out. Throws.
void repeatSeasonSteps(SQLiteControl& database, int slot, int from);
