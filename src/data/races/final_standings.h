#pragma once

#include "race_records.h"
#include "sql_connection.h"

/// What decides a rider's places in the classifications of a race.
struct FinalStanding {
    int riderCode = 0;
    int teamCode = 0;
    int age = 0;
    int seconds = 0;
    int mountainPoints = 0;
    int points = 0;
    int tieBreak = 0;  ///< the smaller wins: places in the stages before the last, seconds in a one-day race
};

/// The general classification of a race whose last stage is stored. Riders of withdrawn teams are out.
QList<FinalStanding> finalStandings(Connection& connection, int season, const FullRaceItem& race);

// They bring the winner to the front.

void sortByMountainPoints(QList<FinalStanding>& standings);
void sortByPoints(QList<FinalStanding>& standings);

/// The team whose first three riders have the lowest total; 0 if no team has three.
int bestTeam(const QList<FinalStanding>& generalClassification);
