#pragma once

#include "database.h"

// The work of the operations below, on an open database or as SQL.

void beginSeason(Connection& connection, int season);
int countFreeRiders(Connection& connection);
QString teamChangesSql();
QString arrivalsSql();                     ///< of the riders signed for season ?1
void purgeYouths(Connection& connection);  ///< those who are too old by now

/// What the season change does with contracts, and the clean start of the first management front end.
class SeasonTransfers : public virtual Database {
public:
    /// Riders signed for this season arrive, if the player's squad has room. Gives the names for the inbox.
    QString IncorporarFichajes(const QString& db, int squadCount, int season);
    /// Arrivals, ages, ended contracts and retirements of the first management front end.
    bool TeamChanges(const QString& db);
    void DatabaseResets(const QString& db, int season);  ///< throws
    int GetFreeRiders(const QString& db);                ///< free agents who don't retire
    void PurgeYouthRiders(const QString& db);            ///< throws
};
