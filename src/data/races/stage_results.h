#pragma once

#include "database.h"
#include "race_records.h"
#include "season_ranking.h"

/// Whether a stage was ridden this season. Ask before running one: each is stored once.
bool isStageStored(Connection& connection, int season, int raceCode, int stage);
/// `result` is a line as in InRaceClasItem. Throws if the stage is stored already.
void storeStageResult(Connection& connection, int season, int raceCode, int stage, const QString& result);
/// Each rider's totals and stages, in the order of the first stage. A broken line ends the reading.
QList<CiclistaResult> resultsOfRace(Connection& connection, int raceCode, int season);

class StageResults : public virtual Database {
public:
    bool InsertStageResults(const QString& db, int raceCode, int stage, int slot,
                            const QString& result);  ///< throws
    QList<InRaceClasItem> GetRaceClasification(const QString& db, int raceCode);
    QList<CiclistaResult> ObtenerResultadosCiclistas(const QString& db, int raceCode, int season);
    /// Names and teams of riders, without results. Throws.
    QList<CiclistaResult> ObtenerDatosCiclistas(const QString& db, const QList<int>& riderCodes);
    /// The season's ranking: `classification` 1 of teams, else of riders; category 3 stands for 1 and 2.
    QList<ClasificationItem> LoadClas(const QString& db, int classification, int category);
    bool UpdateRaceCondition(const QString& db, const QString& sql);
};
