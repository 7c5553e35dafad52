#pragma once

#include "club_records.h"
#include "database.h"

/// Training in real time: one rider (`teamType` 1) and one youth (2) at once.
class TrainingSlots : public virtual Database {
public:
    TrainItem GetCurrentTraining(const QString& db, int teamType);
    bool StartTraining(const QString& db, int teamType, int trainingType, int riderCode, int day);
    bool ChangeTrainingStatus(const QString& db, int teamType, int status, int riderCode);
};

TrainItem trainingSlot(Connection& connection, int teamType);
/// Empties the slot.
void clearTrainingSlot(Connection& connection, int teamType);
/// The same if this rider has it: he leaves the squad.
void leaveTraining(Connection& connection, int teamType, int riderCode);
