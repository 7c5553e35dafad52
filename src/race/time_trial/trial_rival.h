#pragma once

#include "trial_stage.h"

/// Rides the whole course at once, with the form of his day or at ease: sets his time, his splits and what is
/// left in his legs. `fatigueBonus` is a factor on what it costs him.
void rideAsRival(TrialRider& rider, const QList<RaceItem>& road, float fatigueBonus);
