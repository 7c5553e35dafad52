#pragma once

#include "career_change.h"

/// The work between two days, and between two seasons, in its order.
extern const QList<CareerChange::Step> daySteps;
extern const QList<CareerChange::Step> seasonSteps;
