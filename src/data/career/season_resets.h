#pragma once

#include "database.h"
#include "rider_records.h"

/// Clears what a team or a rider has reached in the season, in an UPDATE of either.
constexpr auto noResults =
    "Points = 0, Races = 0, Stages = 0, RaceWins = 0, StageWins = 0, MountainWins = 0, PointWins = 0,"
    " YoungWins = 0, Tour = 0, Giro = 0, Vuelta = 0";

// The work of the operations below, as SQL or on an open database. Errors throw.

extern const char* const releaseRidersSql;
extern const char* const growOlderSql;
extern const char* const countDownContractsSql;
extern const char* const returnVehiclesSql;
extern const char* const restartBookSql;
extern const char* const endBikeMakerSql;
extern const char* const endScoutingSql;
extern const char* const restartRacesSql;
extern const char* const endCampsSql;
extern const char* const resetVehiclesAndBikesSql;
extern const char* const resetMerchandiseSql;

/// Selects the codes of the teams that change divisions: the last four of the first, the first four of the
/// second. Among equals in points and wins, whoever rode more races and stages stands before the others.
QString movingTeamsSql();
QString changeDivisionsSql();
QString restartStandingsSql();
/// Gives the names of the player's riders who leave, and of the youths who stop.
std::array<QString, 2> endContracts(Connection& connection);
void writeHistory(Connection& connection, int season);
/// Free riders join the other teams, the best first, until each has 20. Gives a team's code for each rider
/// that still lacks.
QList<int> fillSquads(Connection& connection);

/// The season change, step by step. Most steps are all or nothing and throw.
class SeasonResets : public virtual Database {
public:
    void LiberarCiclistas(const QString& db);
    void ActualizarEdades(const QString& db);
    void RestarTemporadasContratos(const QString& db);
    std::array<QString, 2> DespedirFinContrato(const QString& db);
    void TerminarStages(const QString& db);
    void LiberarFrentes(const QString& db);
    void ReiniciarFrentes(const QString& db);
    void ResetFleetsAndMaterial(const QString& db);
    void ReiniciarFinanzas(const QString& db);
    void ReiniciarPatrocinadores(const QString& db);
    void ReiniciarMerchandising(const QString& db);
    void BorrarOjeos(const QString& db);
    void BorrarCartera(const QString& db);
    void ActualizarCartera(const QString& db);
    void ReiniciarInscripciones(const QString& db);
    void CrearHistoricoClubyRider(const QString& db, int newSeason);
    void AscensosYDescensosEquipos(const QString& db);
    void ReiniciarClasificaciones(const QString& db);
    QList<int> ReequilibrarEquipos(const QString& db);
    QList<ContractItem> ContratosARealizar(const QString& db, const QString& sql);
};
