#pragma once

#include "race_records.h"
#include "rider_records.h"
#include "sql_connection.h"

/// The season's results of the player's team; zeros if there is none.
ResultsItem playerResults(Connection& connection);

/// Counts the club's milestones for what its results have gained in a stage of `race` since `before`.
/// `podiums`: how many of its riders are among the first three of the race.
void countResultMilestones(Connection& connection, const FullRaceItem& race, const ResultsItem& before,
                           int podiums);
