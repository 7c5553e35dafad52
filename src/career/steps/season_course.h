#pragma once

#include "race_records.h"
#include "sql_connection.h"

/// A team's finest day of a season.
struct FinestDay {
    int day = 0;  ///< 0: it has finished no stage
    int raceCode = 0;
    int riderCode = 0;
    int place = 0;
    bool isRace = false;  ///< the place is that in the whole race, else that in a stage
    int stage = 0;
};

/// How a season went for a team, day by day.
struct SeasonCourse {
    QList<int> places;  ///< among all teams, at the end of each day
    QList<int> wins;    ///< the days on which it won a race
    FinestDay finest;
};

/// Works it out from the results that are stored, since nothing else keeps yesterday's places. Ask before
/// anybody goes up or down.
SeasonCourse courseOfSeason(Connection& connection, int season, int team);
