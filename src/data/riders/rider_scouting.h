#pragma once

#include "database.h"
#include "rider_records.h"
#include "save_slots.h"

#include <QSet>

inline constexpr int untoldReport = 3;  ///< a mark at headquarters, until the player opens the rider's card

/// The work of `ScoutRider`, on an open database. Throws.
void scoutRider(Connection& connection, int riderCode, int mark = 1);

/// Whether such a mark means that the player knows what a rider can do.
bool isScouted(int mark, FrontEnd frontEnd);
/// All riders of whom he does: those who were scouted, and who ride for him or will.
QSet<int> knownRiders(Connection& connection, int playerTeam);

/// What the player knows of a rider: 0 nothing, 1 scouted; 2 is on the portfolio, or being scouted in the
/// second management front end, where 3 is scouted but not yet told.
class RiderScouting : public virtual Database {
public:
    bool ScoutRider(const QString& db, int riderCode);
    bool AddRiderToPortfolio(const QString& db, int riderCode);
    /// Begins to scout a rider, or ends all scouting and gives the rider's code, 0 if there was none. Throws.
    int Ojear(const QString& db, int riderCode, bool inProgress);
    /// A rider with this mark, without skills and contract.
    RiderItem ObtenerOjeoCiclista(const QString& db, int mark);
    QList<RiderItem> ObtenerOjeos(const QString& db, int scoutCode);
};
