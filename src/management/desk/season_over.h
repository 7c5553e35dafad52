#pragma once

#include "day_phase.h"
#include "desk.h"

/// Whether all races of the season are over. What ends with the season would bring nothing any more.
inline bool isSeasonOver(const Desk& desk) {
    return desk.dayOfSeason() == desk.lastDay() && desk.day[1] == DayPhase::racesOver;
}
