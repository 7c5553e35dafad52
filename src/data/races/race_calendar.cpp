/*
 * Reads races from the Races table and records the player's request to enter one. Functions that
 * take a connection work inside a caller's database session, while the RaceCalendar methods take a
 * path, open their own connection and start from a default that remains if reading throws. Whole
 * races pass through readInto, and single numbers through numberOf.
 */
#include "race_calendar.h"

#include <algorithm>

namespace {

// The fields are filled by position from SELECT *, so their order here must match the columns of
// Races. A column added or moved there has to be followed here.
void readInto(FullRaceItem& race, const Statement& row) {
    row.into(race.RaceCode, race.Name, race.Country, race.Level, race.Stages, race.Category, race.RaceStyle,
             race.Type, race.Continent, race.StartDate, race.EndDate, race.Points, race.Mountain, race.Young,
             race.StageProfiles, race.Estado);
}

Statement selectRace(Connection& connection, int raceCode) {
    return connection.query("SELECT * FROM Races WHERE RaceCode = ?", raceCode);
}

/// 0 if there is no such race.
int numberOf(const QString& db, const QString& column, int raceCode) {
    // A column name can't be bound as a parameter, so it is joined into the statement; callers
    // pass fixed names.
    return Connection(db).value("SELECT " + column + " FROM Races WHERE RaceCode = ?", raceCode).toInt();
}

template <class... Values>
QList<FullRaceItem> racesOf(const QString& db, const QString& sql, const Values&... values) {
    // Races are appended one by one, so those read before a failure stay in the list.
    QList<FullRaceItem> races;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(sql, values...);
        while (rows.next()) races.append(readRace(rows));
    });
    return races;
}

}  // namespace

FullRaceItem readRace(const Statement& row) {
    FullRaceItem race;
    readInto(race, row);
    return race;
}

FullRaceItem findRace(Connection& connection, int raceCode) {
    Statement row = selectRace(connection, raceCode);
    return row.next() ? readRace(row) : FullRaceItem();
}

// Both ends count: a race from day 10 to 12 is found on days 10, 11 and 12. decideEntries sets
// Estado to 5 once an accepted race has begun.
QList<FullRaceItem> playersRacesOn(Connection& connection, int day) {
    QList<FullRaceItem> races;
    Statement rows =
        connection.query("SELECT * FROM Races WHERE Estado = 5 AND StartDate <= ?1 AND EndDate >= ?1", day);
    while (rows.next()) races.append(readRace(rows));
    return races;
}

QString raceName(Connection& connection, int raceCode) {
    return connection.value("SELECT Name FROM Races WHERE RaceCode = ?", raceCode).toText();
}

bool hasGrandTourCode(int raceCode) {
    return std::find(grandTours.begin(), grandTours.end(), raceCode) != grandTours.end();
}

// The code alone isn't enough; a listed race outside category 1 is treated as an ordinary one.
bool isGrandTour(const FullRaceItem& race) { return race.Category == 1 && hasGrandTourCode(race.RaceCode); }

QList<FullRaceItem> RaceCalendar::GetRaces(const QString& db) {
    // The calendar has places for the other codes only.
    return racesOf(db, "SELECT * FROM Races WHERE RaceCode NOT IN (2, 4, 11, 31, 39, 53, 56, 66, 67, 69)");
}

FullRaceItem RaceCalendar::GetRace(const QString& db, int raceCode) {
    FullRaceItem race;
    attempt([&] {
        Connection connection(db);
        Statement row = selectRace(connection, raceCode);
        if (row.next()) readInto(race, row);
    });
    return race;
}

QString RaceCalendar::GetRaceName(const QString& db, int raceCode) {
    // Remains only if reading throws; otherwise it is replaced by whatever raceName gives.
    QString name = "No Race";
    attempt([&] {
        Connection connection(db);
        name = raceName(connection, raceCode);
    });
    return name;
}

int RaceCalendar::NumeroEtapas(const QString& db, int raceCode) {
    int stages = 0;
    attempt([&] { stages = numberOf(db, "Stages", raceCode); });
    return stages;
}

int RaceCalendar::RaceCategory(const QString& db, int raceCode) {
    int category = 0;
    attempt([&] { category = numberOf(db, "Category", raceCode); });
    return category;
}

bool RaceCalendar::PrimeraEtapa(const QString& db, int day, int raceCode) {
    bool isFirstDay = false;
    attempt([&] { isFirstDay = numberOf(db, "StartDate", raceCode) == day; });
    return isFirstDay;
}

QList<FullRaceItem> RaceCalendar::ObtenerCarrerasInscritasEnProgreso(const QString& db, int today) {
    QList<FullRaceItem> races;
    attempt([&] {
        Connection connection(db);
        // Assigned as a whole, so a failure midway leaves the list empty, unlike in racesOf.
        races = playersRacesOn(connection, today);
    });
    return races;
}

// Offers races two days ahead, because decideEntries draws the fields one day ahead. On day 10 the
// player sees races that start on day 12, and their fields are drawn when day 11 is entered.
QList<FullRaceItem> RaceCalendar::obtenerCarrerasParaInscribir(const QString& db, int today) {
    // Of several races of a category, this very statement decides which one is offered.
    return racesOf(db,
                   "Select * from (select * from Races where StartDate = ? ORDER by RaceCode desc)"
                   "  group by Category;",
                   today + 2);
}

// Estado 1 is only a request. decideEntries later turns it into 2 if the team is accepted, or 3 if
// not.
bool RaceCalendar::solicitarCarrera(const QString& db, int raceCode) {
    return succeeded(
        failureOf([&] { Connection(db).run("UPDATE Races SET Estado = 1 WHERE RaceCode = ?", raceCode); }),
        "Error al solicitar la carrera: ");
}
