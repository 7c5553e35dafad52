#pragma once

#include "club_records.h"
#include "database.h"

// The work of the operations below, on an open database.

StageItem campPlace(Connection& connection, int campCode);
CurrentStageItem runningCamp(Connection& connection);
/// Sends riders and a trainer; throws if somebody can't go. The camp tells its cost, which is paid elsewhere.
void startCamp(Connection& connection, const QList<int>& riders, int campCode, int days, int trainerCode,
               int cost, int today);

class TrainingCamps : public virtual Database {
public:
    StageItem GetStageData(const QString& db, int campCode);  ///< throws
    CurrentStageItem GetCurrentStage(const QString& db);      ///< throws
    /// Sends riders and a trainer, and charges the cost: all of it, or nothing.
    bool StartTrainingCamp(const QString& db, const QList<int>& riders, int campCode, float days,
                           int trainerCode, int cost, int today);
    bool AccelerateCamp(const QString& db, int campCode, int trainerCode, int remainingDays);
};
