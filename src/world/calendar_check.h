#pragma once

#include "calendar_races.h"

#include <QStringList>

/// What is wrong with the dates and definitions of a season's races, a line for each fault.
QStringList checkSeason(const std::vector<FullRaceItem>& races);

/// The same for the races and all their roads.
QStringList checkCalendar(const std::vector<CalendarRace>& calendar, World world = World::men);
