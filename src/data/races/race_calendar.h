#pragma once

#include "database.h"
#include "race_records.h"

/// The race in the present row of a "SELECT * FROM Races".
FullRaceItem readRace(const Statement& row);
/// Code 0 if there is no such race.
FullRaceItem findRace(Connection& connection, int raceCode);
/// The empty text if there is no such race.
QString raceName(Connection& connection, int raceCode);
/// The races in which the player's team rides that day.
QList<FullRaceItem> playersRacesOn(Connection& connection, int day);
/// The codes of the grand tours, in the order of the season.
inline constexpr std::array grandTours = {32, 45, 58};
constexpr int grandTourStages = 12;
bool hasGrandTourCode(int raceCode);
/// A race with such a code is one only in category 1.
bool isGrandTour(const FullRaceItem& race);

/// The season's races, and how far the player's entry into each has come. No operation here throws.
class RaceCalendar : public virtual Database {
public:
    QList<FullRaceItem> GetRaces(const QString& db);  ///< those that the calendar shows
    FullRaceItem GetRace(const QString& db, int raceCode);
    QString GetRaceName(const QString& db, int raceCode);
    int NumeroEtapas(const QString& db, int raceCode);
    int RaceCategory(const QString& db, int raceCode);
    bool PrimeraEtapa(const QString& db, int day, int raceCode);
    QList<FullRaceItem> ObtenerCarrerasInscritasEnProgreso(const QString& db, int today);
    /// One race of each category that begins in two days.
    QList<FullRaceItem> obtenerCarrerasParaInscribir(const QString& db, int today);
    bool solicitarCarrera(const QString& db, int raceCode);
};
