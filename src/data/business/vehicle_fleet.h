#pragma once

#include "business_records.h"
#include "database.h"

#include <optional>

/// Vehicles at a race come a day closer to being available.
void countDownFleets(Connection& connection);
/// What the vehicles at a race do for the club's riders there.
struct VehiclesAtRace {
    int raceCode = 0;
    int fatigue = 0;  ///< percent less
    int morale = 0;
    int satisfaction = 0;
};
QList<VehiclesAtRace> vehiclesAtRaces(Connection& connection);
/// The club's riders who come home from a race tonight are happier for the vehicles that were there. Before
/// riders and vehicles are counted down.
void enjoyVehicles(Connection& connection);
/// `type` and `raceCode` say where a line's vehicles are for these days.
void blockFleet(Connection& connection, int line, int raceCode, int days, int type);
/// What both lines' contracted steps cost a day at headquarters.
int dailyFleetCost(Connection& connection);
/// Pays for the contracted steps of both lines, each night at headquarters.
void payFleets(Connection& connection);
/// What the vehicles that are at a race do there for recovery.
int fleetRecoveryAt(Connection& connection, int raceCode);

/// The club's two vehicle lines. Lists hold line 1 first, then line 2.
class VehicleFleet : public virtual Database {
public:
    QList<FleetItem> FleetBasicData(const QString& db);
    bool ImproveFleet(const QString& db, int line, int cost);
    bool BlockFleet(const QString& db, int line, int raceCode, int days, int type);
    void ActualizarDisponibilidadFrentes(const QString& db);  ///< once a day; throws
    /// Race and recovery for each line that is at one.
    QList<std::array<int, 2>> ObtenerRepercusionesFrentes(const QString& db);
    void PagarFrentes(const QString& db);  ///< throws

    QList<TransporteItem> GetTransportesParaContratar(const QString& db);  ///< throws
    std::array<std::optional<TransporteItem>, 2> GetTransportesContratados(const QString& db);
    std::array<std::optional<TransporteItem>, 2> GetSiguienteMejora(const QString& db);
    bool CerrarTratoTransporte(const QString& db, int line, int range);
    bool MejorarTransporte(const QString& db, int line);
    int obtenerPrecioMejora(const QString& db, int line);
};
