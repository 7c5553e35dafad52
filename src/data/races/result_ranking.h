#pragma once

#include "database.h"
#include "race_records.h"

/// Writes what a stage's result brings, on the connection that stores it: counters and ranking points of
/// riders and teams, the player's money, and what his riders feel about it at the end of the day. Each result
/// has a ranking of its own.
///
/// Call it for one classification after the other, each from the winner on: it numbers the places itself.
class ResultRanking {
public:
    ResultRanking(Connection& connection, const FullRaceItem& race);

    enum Award { place = 1, mountainJersey, pointsJersey };
    void UCIPoints(int riderCode, int teamCode, int points, Award award);
    /// A place in the race as a whole (`race`) or in the stage.
    void UCIStats(int riderCode, int teamCode, bool race, bool win);
    void UCIYoung(int riderCode, int teamCode);
    /// Counts the race or the stage for all teams that are still in it; the race pays start money.
    void UCITeam(bool race);

    /// Riders of the player among the first three of the race.
    int podiums() const { return podiums_; }

private:
    void Premios(bool race);

    Connection& connection_;
    const FullRaceItem race_;
    const int playerTeam_;
    Statement addToRider_;
    Statement addToTeam_;
    Statement changeMorale_;
    int posicion_ = 1;  ///< the place of the next UCIStats
    int podiums_ = 0;
};
