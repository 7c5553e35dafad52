#pragma once

#include "database.h"
#include "rider_records.h"

/// The work of `ScoutRider`, on an open database. `mark` is what the player knows then. Throws.
void scoutRider(Connection& connection, int riderCode, int mark = 1);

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
