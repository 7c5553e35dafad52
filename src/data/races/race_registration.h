#pragma once

#include "database.h"
#include "race_records.h"

/// Gives a team its place in a race, without a line-up: run it with team, its category, season and race.
Statement preRegistration(Connection& connection);
void preRegister(Connection& connection, int teamCode, int category, int season, int raceCode);
// What a race's `Estado` says: has the player's team entered it, or has he at least asked to?
inline bool isEntered(int state) { return state == 2 || state == 5; }
inline bool isEntryRequested(int state) { return state == 1 || isEntered(state); }
/// Whether the player's team is in the race and has not withdrawn.
bool isPlayerRegistered(Connection& connection, int raceCode);
/// The player's team leaves the race, which goes on without it. Throws if it isn't registered.
void renunciarACarrera(Connection& connection, int raceCode, int teamCode);

/// The teams of a race, in the order in which they were registered.
QList<int> teamsOfRace(Connection& connection, int raceCode, int season);

/// The stages that a team rides that day.
QList<RaceTrainItem> stagesOfTeam(Connection& connection, int teamCode, int day);

/// Who brings whom to a race.
struct RaceEntry {
    int teamCode = 0;
    int season = 0;
    int raceCode = 0;
    QList<int> riders;
    int fleet = 0;  ///< 0 for none, like the staff
    int trainer = 0;
    int mechanic = 0;
    int physio = 0;
};

/// The statements that store a line-up and keep its riders busy for the length of the race. Numbers only.
QString registrationSql(const RaceEntry& entry);

class RaceRegistration : public virtual Database {
public:
    bool PreRegisterInRace(const QString& db, int teamCode, int category, int season, int raceCode);
    /// Stores the line-up and gives the SQL text, which may run once more. Throws.
    QString RegisterInRace(const QString& db, const RaceEntry& entry);
    /// The same with the day's other deferred statements; riders who are racing stay as they are.
    QString RegisterInRace1(const QString& db, const RaceEntry& entry);
    /// The text with parameters from `parameterIndex` on, then their values. Runs nothing.
    QStringList RegisterInRaceParametric(const RaceEntry& entry, int parameterIndex);

    QList<int> GetRegisteredTeams(const QString& db, int raceCode, int season);
    QList<int> ObtenerCorredoresCarrera(const QString& db, int raceCode, int season);
    bool AmIRegistered(const QString& db, int raceCode);  ///< throws
    bool EstoyInscrito(const QString& db, int raceCode);  ///< has at least asked to enter
    bool Inscrito(const QString& db, int raceCode);
    /// The races in which the team rides that day.
    QList<RaceTrainItem> TodayRaces(const QString& db, int teamCode, int day);
};
