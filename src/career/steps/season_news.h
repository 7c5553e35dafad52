#pragma once

#include "sql_value.h"

#include <QStringList>

class Connection;
struct CareerDay;

// What the inbox tells at the beginning of a season.

/// How the old season went for the player's team.
struct SeasonReview {
    int place = 0;  ///< among all teams
    int raceWins = 0;
    int stageWins = 0;
    QString bestRider;     ///< who won most points; empty if nobody won any
    QString nextDivision;  ///< a word key if the team goes up or down, else empty
};
/// Reads it from the last day's standings, before anybody goes up or down.
SeasonReview reviewSeason(Connection& connection, int team);
void tellReview(Connection& connection, const CareerDay& today, const SeasonReview& review);

/// The riders who meet a condition, as the inbox lists them; youths stand in the table `Juvenil`.
QString namesWhere(Connection& connection, const QString& condition, const QList<SqlValue>& values,
                   const QString& table = "Rider");

/// Who comes and who goes.
struct SquadChanges {
    QString retired;
    QString ended;  ///< by their contract
    QString youths;
    QString arriving;
};
void tellSquadChanges(Connection& connection, const CareerDay& today, const SquadChanges& changes);
