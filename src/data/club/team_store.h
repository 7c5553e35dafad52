#pragma once

#include "club_records.h"
#include "database.h"
#include "race_records.h"
#include "save_records.h"

/// The code of the player's team, 0 if there is none.
inline int playerTeam(Connection& connection) {
    return connection.value("SELECT TeamCode FROM Team WHERE Player = 1").toInt();
}

/// The codes of all teams. In old worlds a row of the same table stands for the riders without one.
QList<int> teamCodes(Connection& connection);

/// Clubs get their level when a season begins. One that has too few riders for any race by then gets it with
/// the first who join, and so do contracts with sponsors that were signed without one. Whom it lacks for a
/// full team counts like the weakest club: sponsors don't pay for a single star. `areFirst` is what it gave
/// before: whether the level is still that of the first riders. Else releasing riders raises nothing.
bool rateFirstRiders(Connection& connection, bool areFirst);

// Changes that the list of careers shows too, for `Database::changeCareer`: what they cost can be part of the
// same transaction.

void renameTeam(Connection& career, int teamCode, const QString& name, const QString& abb);
/// Dresses the player's team, which is a milestone.
void changeKit(Connection& career, const TeamData& kit);

/// The teams and what they wear. No operation here throws; writers tell whether it was stored.
class TeamStore : public virtual Database {
public:
    QList<TeamDataItem> GetTeamData(const QString& db);  ///< the strongest first
    TeamItem GetClubData(const QString& db, int teamCode);
    QList<RaceTeamItem> GetRaceTeamData(const QString& db, int raceCode);
    QList<Historical> ObtenerHistorico(const QString& db, int teamCode);

    bool UpdateOutfit(const QString& db, int maillot, int culotte, const QString& m1, const QString& m2,
                      const QString& c1, const QString& c2);
    /// Stores names, country and kit of the team with the record's code.
    bool CambiarDatosEquipo(const QString& db, const TeamItem& team);
    /// Empty texts leave things as they are. The catalogue gets the names too.
    bool ActualizarDatosManager(const QString& db, const QString& teamName, const QString& teamAbb,
                                const QString& managerName, const QString& managerSurname, int slot);
    bool SaveTeamData(const QString& db, const QString& teamName, const QString& teamAbb, int slot,
                      int teamCode);
};
