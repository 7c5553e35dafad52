#pragma once

#include "race_records.h"
#include "rider_records.h"
#include "sql_connection.h"

/// The season's results of the player's team; zeros if there is none.
ResultsItem playerResults(Connection& connection);
ResultsItem operator-(const ResultsItem& later, const ResultsItem& earlier);

/// What a stage has brought the player's team.
struct StageGains {
    ResultsItem results;  ///< what its counters have grown by
    int sprintsWon = 0;
    int mountainPoints = 0;
    int podiums = 0;          ///< places among the first three of the race
    bool isBestTeam = false;  ///< of the race
};
void countResultMilestones(Connection& connection, const FullRaceItem& race, const StageGains& gains);
