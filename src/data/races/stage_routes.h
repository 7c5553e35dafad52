#pragma once

#include "database.h"
#include "race_records.h"

/// The roads of the stages. No operation here throws.
class StageRoutes : public virtual Database {
public:
    QList<RaceItem> GetStageProfile(const QString& db, int raceCode, int stage);
    StageBasicItem GetStageBasicData(const QString& db, int raceCode, int stage);
    QList<SpecialPoint> GetStageSpecialPoints(const QString& db, int raceCode, int stage);
    /// "Name (stages)", "1" if there is no such race, "2" if it has no such stage.
    QString CircuitData(const QString& db, int raceCode, int stage);
};
