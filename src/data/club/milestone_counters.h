#pragma once

#include "club_records.h"
#include "database.h"
#include "milestone_rows.h"

#include <optional>

/// The counts that brought the last prize and that will bring the next one.
struct PrizeSteps {
    int from = 0;
    int to = 0;
};
/// After so many times. `steps` are the counts that bring a prize; beyond the last one they come at its
/// multiples. Nothing if they make no sense.
std::optional<PrizeSteps> nextPrize(int reached, const QString& steps);

/// Counts a milestone; at most one prize comes of it. Call it where the event is stored. False, and
/// nothing else, if the save has no such milestone.
bool countMilestone(Connection& connection, Milestone milestone, int times);
/// Makes the milestone's streak longer; a new best one brings a prize.
bool extendStreak(Connection& connection, Milestone milestone, int times);
void endStreak(Connection& connection, Milestone milestone);

// At the season's end, before the results are cleared

/// Counts what the club has reached in the season.
void countSeasonMilestones(Connection& connection);
/// What counts within a season begins anew: stages and races won, and grand tours in a row.
QString restartSeasonMilestonesSql();

/// The club's 43 milestones and their prizes.
class MilestoneCounters : public virtual Database {
public:
    bool CreateTableHitos(const QString& db);
    QList<HitoItem> ObtenerDatosHitos(const QString& db);
    int ObtenerHitosSinReclamar(const QString& db);  ///< throws
    /// Pays the prizes that wait: tokens or money.
    bool recogerRecompensaHitos(const QString& db, int milestone);

    bool SumarHitos(const QString& db, int milestone, int times);
    bool sumarHitosConsecutivos(const QString& db, int milestone, int times);
    bool reiniciarConsecutividad(const QString& db, int milestone);
    bool ConteoGrandesVueltas(const QString& db, int milestone);

    /// Counts in memory only; any thread may call it.
    void AcumularHitos(int milestone, int times);
    /// Moves what was counted in memory into the database.
    bool UpdateHitosAcumulados(const QString& db);

    // At the season's end

    bool HitoMejorCorredor(const QString& db);
    bool HitoMejorEquipo(const QString& db);
    bool HitoMediaPersonal(const QString& db);
    bool HitoTopCiclistasUCI(const QString& db);
    bool HitoTopEquiposUCI(const QString& db);
};
