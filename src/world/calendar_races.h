#pragma once

#include "race_records.h"
#include "world_builder.h"

#include <vector>

class Connection;

/// A race of the season with the roads of all its stages.
struct CalendarRace {
    FullRaceItem race;
    QString character;             ///< what a rider would say of it, in English
    QList<QList<RaceItem>> roads;  ///< a point every 500 m, for each stage
};

/// The whole season in the order of the races' codes, from the folder with `races.tsv`, `stages*.tsv` and
/// `countries.tsv`. Men and women ride the same races on roads of their own length. Always the same for the
/// same files. Throws a Failure that names file and line.
std::vector<CalendarRace> buildCalendar(const QString& worldData, World world = World::men);

/// Writes the races and their route tables into a database that has none yet.
void storeCalendar(Connection& connection, const std::vector<CalendarRace>& calendar);
