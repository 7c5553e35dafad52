#pragma once

#include "database.h"
#include "market_records.h"
#include "rider_records.h"

// The work of the operations below, on an open database. Errors throw.

QList<RiderItem> bestFreeRiders(Connection& connection);
QList<RiderItem> ridersToBuy(Connection& connection, int ownTeam, int playerTeam, int levelMin, int levelMax);

/// Who can be signed, and the player's shortlist (`Cartera`). No operation here throws.
class TransferMarket : public virtual Database {
public:
    QList<RiderPortfolioItem> GetPortfolio(const QString& db);  ///< riders marked 2
    QList<RiderPortfolioItem> GetCartera(const QString& db);    ///< headquarters' shortlist
    QList<RiderPortfolioItem> GetReserve(const QString& db);    ///< who didn't fit into the player's squad
    QList<RiderItem> Get15Free(const QString& db);
    /// Two riders of other teams, at random, whose rating lies between the levels.
    QList<RiderItem> GetOthersTransfer(const QString& db, int ownTeam, int playerTeam, int levelMin,
                                       int levelMax);

    // The screens write these queries; the columns must come in the order that the source lists.

    QList<RiderCarteraItem> ObtenerCiclistasBusqueda(const QString& db, const QString& sql);
    QList<RiderCarteraItem> ObtenerCiclistasSinContrato(const QString& db, const QString& sql);
    QList<RiderPortfolioItem> GetFreeRiders(const QString& db, const QString& sql);
    QList<RiderPortfolioItem> GetTeamedRiders(const QString& db, const QString& sql);

    QList<RiderCarteraItem> ObtenerCiclistasCartera(const QString& db);
    bool AnadirACartera(const QString& db, int riderCode);
    bool EliminarDeCartera(const QString& db, int riderCode);
    bool EstaEnCartera(const QString& db, int riderCode);
};

/// The day of the season from which riders in the last one of their contract may talk with other teams.
constexpr int lastSeasonTalks = 50;

/// False if he has no contract, or is in a team that isn't there.
bool addToShortlist(Connection& connection, int riderCode);
void removeFromShortlist(Connection& connection, int riderCode);
