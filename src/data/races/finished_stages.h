#pragma once

#include "database.h"
#include "race_records.h"

enum class StageStorage {
    stored,
    storedBefore,  ///< this race has a result of this stage in this season; it stays, and nothing was written
    failed,        ///< nothing was written, and the reason is in the log; it may be tried again
};

/// Where every race ends, simulated or ridden.
class FinishedStages : public virtual Database {
public:
    /// Stores a stage with all that it brings, as a whole or not at all: the result, counters and ranking
    /// points of riders and teams, the player's prizes and milestones, and his riders' condition. After the
    /// last stage the race is ranked as well; won, it raises the manager's level. Morale follows with the day
    /// step.
    ///
    ///     FinishedStage stage{.raceCode = race, .stage = 3};
    ///     for (…) stage.finishers.append({.riderCode = …, .teamCode = …, .seconds = …});
    ///     if (sqLite->StoreFinishedStage(db, slot, stage) == StageStorage::failed) …;  // tell the player
    ///     else …;  // the day goes on
    ///
    /// The day's phase is the caller's. Whoever is about to run a stage asks `isStageStored` first.
    StageStorage StoreFinishedStage(const QString& db, int slot, const FinishedStage& stage);

private:
    /// Of the manager, in the catalogue.
    void raiseLevel(Connection& career, const FullRaceItem& won) const;
};
