#pragma once

class SQLiteControl;

// A career that goes on without a player, for tests and measurements of whole seasons. His club does what the
// others do. Stages aren't ridden.

/// Leads the save in play to its next day, or from the last one into the next season.
void playDay(SQLiteControl& database, int slot);
/// Plays to the first day of the next season.
void playSeason(SQLiteControl& database, int slot);

/// What the world has come to.
struct WorldSummary {
    int smallestSquad = 0, largestSquad = 0;
    int freeRiders = 0;
    double averageAge = 0;  ///< of the riders with a team, like the next ones
    int over35 = 0;
    int under45 = 0;  ///< rated so
    double bestRating = 0;
    int bestTeam = 0, middleTeam = 0, weakestTeam = 0;  ///< levels
};
WorldSummary summaryOf(SQLiteControl& database);
