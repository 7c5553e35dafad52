#include "season_news.h"

#include "career_change.h"
#include "inbox_messages.h"
#include "stage_results.h"

namespace {

constexpr int movingTeams = 4;  // as many go up as go down

QStringList orBlanks(QStringList values) {
    for (QString& each : values) {
        if (each.isEmpty()) each = " ";  // drops its part of the text
    }
    return values;
}

}  // namespace

SeasonReview reviewSeason(Connection& connection, int team) {
    SeasonReview review;
    Statement row = connection.query(
        "SELECT Place, RaceWins, StageWins, Category, DivisionPlace, Teams FROM (SELECT *,"
        " row_number() OVER (ORDER BY " +
            QString(teamRanking) +
            ") AS Place,"
            " row_number() OVER (PARTITION BY Category"
            "  ORDER BY Points DESC, RaceWins DESC, StageWins DESC, Races DESC, Stages DESC) AS "
            "DivisionPlace,"
            " count(*) OVER (PARTITION BY Category) AS Teams"
            " FROM Team WHERE Category IN (1, 2)) WHERE TeamCode = ?",
        team);
    if (!row.next()) return review;
    int division = 0;
    int place = 0;
    int teams = 0;
    row.into(review.place, review.raceWins, review.stageWins, division, place, teams);
    if (division == 2 && place <= movingTeams) review.nextDivision = "txtGoesUp";
    if (division == 1 && place > teams - movingTeams) review.nextDivision = "txtGoesDown";
    review.bestRider = connection
                           .value(
                               "SELECT Name || ' ' || Surname FROM Rider WHERE TeamCode = ? AND Points > 0"
                               " ORDER BY Points DESC, RiderCode LIMIT 1",
                               team)
                           .toText();
    return review;
}

void tellReview(Connection& connection, const CareerDay& today, const SeasonReview& review) {
    if (review.place == 0) return;
    postMessage(
        connection,
        {.title = "msgTSeasonReview",
         .body = "msgCSeasonReview",
         .sender = "txtDirectiva",
         .day = 1,
         .season = today.season + 1,
         .values = orBlanks({QString::number(review.place), QString::number(review.raceWins),
                             QString::number(review.stageWins), review.bestRider, review.nextDivision})});
}

QString namesWhere(Connection& connection, const QString& condition, const QList<SqlValue>& values,
                   const QString& table) {
    QStringList names;
    Statement riders =
        connection.queryAll("SELECT Name || ' ' || Surname FROM " + table + " WHERE " + condition, values);
    while (riders.next()) names.append(riders.text(0));
    return names.join(", ");
}

void tellSquadChanges(Connection& connection, const CareerDay& today, const SquadChanges& changes) {
    postMessage(connection,
                {.title = "msgTMovimientosCiclistas",
                 .body = "msgCMovimientosCiclistas",
                 .sender = "txtDirectiva",
                 .day = 1,
                 .season = today.season + 1,
                 .values = orBlanks({changes.retired, changes.ended, changes.youths, changes.arriving})});
}
