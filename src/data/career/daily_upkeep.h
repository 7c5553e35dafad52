#pragma once

#include "database.h"

// The work of the operations below, on an open database. Errors throw.

/// Runs the statements in turn.
void runDeferred(Connection& connection, const QList<DeferredSql>& batch);
/// Today's results change the riders' morale.
void feelResults(Connection& connection);
/// What the signed youths earn in a day at headquarters.
int dailyYouthWages(Connection& connection, int seasonsAhead = 0);
/// Riders who race or are at a camp come a day closer to being available.
void countDownRiders(Connection& connection);
/// What the day does to the tiredness of a team's riders. Vehicles at a race spare the player's.
void tireRiders(Connection& connection, int team, int day);
/// A few of those who are available fall ill or get hurt. The player hears of his own riders.
void injureRiders(Connection& connection, int day, int season);

/// What each day does to the riders.
class DailyUpkeep : public virtual Database {
public:
    /// Stores what waits for the day's end: morale after results, line-ups and roles of the other teams.
    bool SuperShittyCommit();

    bool PagoDiaCiclistas(const QString& db);
    bool PagarCiclistas(const QString& db, int teamCode);
    void PagarJuveniles(const QString& db);        ///< throws
    void DesbloquearCiclistas(const QString& db);  ///< throws

    // Tiredness of the player's riders, of one team, and of all. They throw.

    void ActualizarCansancio(const QString& db, int day);
    void UpdateTiredness(const QString& db, int day, int teamCode);
    void ActualizarCansancioGood(const QString& db, int day);

    void Lesiones(const QString& db, int day, int season);  ///< throws
};
