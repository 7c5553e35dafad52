#pragma once

#include "database.h"
#include "number_list.h"
#include "rider_records.h"

/// The columns of a whole rider, for a condition to follow: `Rider`, `RiderStats` and `RiderContract`.
extern const QString selectRiders;

/// Fills in name, ratings and the like, from a row that has at least the columns of `Rider`.
void readIdentity(const Statement& row, RiderItem& rider);
/// The youth in a row of `Juvenil` and `JuvenilStats`; `place` is his place in the list.
RiderItem readYouth(const Statement& row, int place);
/// The rider in a row of `selectRiders`.
RiderItem readRider(const Statement& row, int place);
/// Appends the riders of such a query. At a failure, those read before it are in the list.
void readRiders(Statement rows, QList<RiderItem>& riders);
/// Code 0 if there is no such rider.
RiderItem findRider(Connection& connection, int riderCode);

// The work of the operations below, on an open database. Errors throw.

/// A team's squad of the next season, by surname: with the player's reserve, as far as there is room.
QList<RiderItem> nextSeasonSquad(Connection& connection, int teamCode);
int sizeOfNextSquad(Connection& connection, int teamCode);
QList<RiderItem> ridersInLastYear(Connection& connection, int teamCode);
/// Whose contract can still be renewed before it ends with the season: there is room, and he doesn't retire.
QList<RiderItem> ridersToKeep(Connection& connection, int teamCode);

class RiderReaders : public virtual Database {
public:
    /// A team's riders, or all with team −1. `free` leaves out who is racing, at a camp or injured.
    QList<RiderItem> GetRiderData(const QString& db, int teamCode, bool free);
    /// Who rides in a race: of all teams, or of one.
    QList<RiderItem> GetRaceRiders(const QString& db, int teamCode, int raceCode, bool all);
    /// `nextSeasonSquad`. Throws.
    QList<RiderItem> GetNextSeasonRiderData(const QString& db, int teamCode);
    RiderItem GetOneRiderData(const QString& db, int riderCode, bool free);
    /// Riders whose contract ends this season, with nothing agreed yet.
    QList<RiderItem> GetLastYearRiderData(const QString& db, int teamCode);
    /// The three best of every team.
    QList<RiderDataItem> GetBestRiderData(const QString& db);
    int GetRiderTeam(const QString& db, int riderCode);
    QList<Historical> ObtenerHistoricoRider(const QString& db, int riderCode);

    QList<int> DecodeForm(const QString& text) { return decodeList(text); }
    QString EncodeForm(const QList<int>& form) { return encodeList(form); }
    QList<int> DecodeRiders(const QString& text) { return decodeList(text); }
    QString EncodeRiders(const QList<int>& riders) { return encodeList(riders); }
};
