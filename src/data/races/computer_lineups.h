#pragma once

#include "database.h"
#include "race_records.h"

/// The work of the operations below, on an open database.
QList<std::array<int, 3>> chooseLineUp(Connection& connection, int teamCode, const FullRaceItem& race,
                                       const QList<int>& eliminated);

/// Whom the other teams send to a race: rider code, speciality and rounded rating, best first, at most 8.
class ComputerLineups : public virtual Database {
public:
    QList<std::array<int, 3>> GetRidersToRace(const QString& db, int teamCode, int raceCode);
    /// The same without the riders `eliminated`, who race elsewhere that day.
    QList<std::array<int, 3>> GetRidersToRaceElimination(const QString& db, int teamCode, int raceCode,
                                                         const QList<int>& eliminated);
};
