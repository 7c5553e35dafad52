#pragma once

#include "club_records.h"
#include "database.h"

// The work of the operations below, on an open database.

StageItem campPlace(Connection& connection, int campCode);
CurrentStageItem runningCamp(Connection& connection);

class TrainingCamps : public virtual Database {
public:
    StageItem GetStageData(const QString& db, int campCode);  ///< throws
    CurrentStageItem GetCurrentStage(const QString& db);      ///< throws
    /// Sends riders and a trainer, and charges the cost: all of it, or nothing.
    bool StartTrainingCamp(const QString& db, const QList<int>& riders, int campCode, float days,
                           int trainerCode, int cost, int today);
    bool AccelerateCamp(const QString& db, int campCode, int trainerCode, int remainingDays);
};
