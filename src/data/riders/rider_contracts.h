#pragma once

#include "database.h"
#include "market_records.h"
#include "rider_records.h"

/// Codes in `Rider.TeamCode` that are no team, and the highest one that a team can have: the game's own
/// worlds have 40 teams, others up to 42.
namespace TeamCodes {
constexpr int lastTeam = 42;
constexpr int none = 0;  ///< released, or in the player's reserve
constexpr int freePool = 1000;
constexpr int retired = 5000;
}  // namespace TeamCodes

/// The columns that `RiderContract` and `RiderFutureContract` have in common, but for the rider's code.
constexpr auto contractTerms = "Role, Seasons, StartSeason, Salary, Bonuses, Objetivo1, Objetivo2, Objetivo3";

/// Of a row of `RiderFutureContract` with its rider: he waits in the player's reserve. Whoever has signed for
/// a next season begins later.
constexpr auto isInReserve = "(TeamCode = 0 AND StartSeason = 1)";

// The work of the operations below, on an open database. Errors throw.

void renewContract(Connection& connection, const ContractItem& offer, int riderCode);
/// Signs a rider who isn't in the team: at once, or for the next season.
void hireNow(Connection& connection, const ContractItem& offer, int riderCode);
void hireNext(Connection& connection, const ContractItem& offer, int riderCode);
/// The same at headquarters, where it doesn't change what is known of him: at once if the offer begins in
/// `season`.
void hire(Connection& connection, const ContractItem& offer, int riderCode, int season);
void releaseRider(Connection& connection, int riderCode);  ///< into the pool of riders without a team
void dismissRider(Connection& connection, int riderCode);  ///< who comes into that pool when the season ends
/// Who leaves the player's reserve with a season, by name.
struct ReserveChange {
    QStringList joining;
    QStringList leaving;
};
/// At headquarters' season change, once contracts have run down: the best of the reserve join the squad, as
/// long as it has room, each for a season at least. Of the others, those whose contract is over leave.
ReserveChange settleReserve(Connection& connection);

/// Signing, renewing and releasing riders. The screens check money, roles and satisfaction first. Writers
/// tell whether it was stored; none of them books money.
class RiderContracts : public virtual Database {
public:
    bool Renew(const QString& db, const ContractItem& offer, int riderCode);
    /// At once if the offer begins in `season`, else for later.
    bool Fichar(const QString& db, const ContractItem& offer, int riderCode, int season);
    bool HireNow(const QString& db, const ContractItem& offer, int riderCode);
    bool HireNext(const QString& db, const ContractItem& offer, int riderCode);

    ContractBrief GetRiderFutureContract(const QString& db, int riderCode, int teamCode);
    bool tieneContratoFuturo(const QString& db, int riderCode);
    /// Who joins a team by this season, or after it.
    QList<RiderCarteraItem> ObtenerfichajesFuturos(const QString& db, bool nextSeason, int season, int team);
    /// Applies an agreed renewal at once; false if there is none.
    bool ActualizarContratoPorRenovacion(int riderCode);

    /// Moves the weakest available riders beyond 30 out of the player's squad, into the reserve. Throws.
    void colocarEnReserva(const QString& db);
    /// Tells the player who is in his reserve, if anybody is.
    bool SeQuedanEnReserva(const QString& db, int season, int day);
    bool DespedirDeReserva(const QString& db, int riderCode);

    bool Despedir(const QString& db, int riderCode);
    bool FireRider(const QString& db, int riderCode);
    bool RetireRider(const QString& db, int riderCode);
};
