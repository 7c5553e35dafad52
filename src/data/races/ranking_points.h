#pragma once

#include "database.h"

/// What a result brings: counters, ranking points, morale, prizes and the manager's level.
///
/// For a finished stage call the operations of each classification, its winner first, and last
/// SuperShittyUCI, or `runResults` together with the result. All but `runResults` open connections of their
/// own, so call them outside its transaction.
///
///     for (…) database.UCIStats(db, …);
///     database.UCITeam(db, isLastStage, race);
///     inTransaction(db, [&](Connection& connection) {
///         storeStageResult(connection, season, race, stage, result);
///         database.runResults(connection);
///     });
class RankingPoints : public virtual Database {
public:
    /// `type` 1 for a place, 2 and 3 for winning the mountain and the points classification.
    bool UCIPoints(const QString& db, int riderCode, int teamCode, int points, int type);
    /// `race`: a place in the race as a whole, else in a stage.
    bool UCIStats(const QString& db, int riderCode, int teamCode, bool race, bool win, int raceCode,
                  bool player);
    bool UCIYoung(const QString& db, int riderCode, int teamCode);
    bool UCITeam(const QString& db, bool race, int raceCode);
    bool Premios(const QString& db, bool race, bool win, int raceCode);

    bool SuperShittyUCI(const QString& db);  ///< stores the stage's counters and points
    bool SuperShittyCommit();                ///< stores what waited for the day step

    /// Runs the stage's counters and points on an open connection, to store them together with its result.
    void runResults(Connection& connection);

private:
    /// What is known of the stage result that is being written.
    struct Result {
        int raceCode = 0;
        int stages = 0;   ///< of the race; 0 until somebody asks
        int podiums = 0;  ///< riders of the player among the first three of the race
    };

    void beginResult(int raceCode);
    int stagesOfRace(const QString& db);
    void raiseLevel(Connection& connection, const FullRaceItem& won);  ///< of the manager

    int posicion_ = 1;  ///< place of the rider of the next UCIStats
    Result result_;
};
