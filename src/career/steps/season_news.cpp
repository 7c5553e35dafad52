/*
 * Writes the messages that greet the player on the first day of a season. The review comes in two
 * steps, since `reviewSeason` needs the old standings while `tellReview` can post later from what
 * was kept. `namesWhere` makes the lists of riders from which a caller can fill `SquadChanges`,
 * and `tellSquadChanges` posts them. Both messages are dated to day 1 of the season after today's.
 */
#include "season_news.h"

#include "career_change.h"
#include "inbox_messages.h"
#include "season_ranking.h"
#include "season_resets.h"

namespace {

QStringList orBlanks(QStringList values) {
    for (QString& each : values) {
        if (each.isEmpty()) each = " ";  // drops its part of the text
    }
    return values;
}

}  // namespace

SeasonReview reviewSeason(Connection& connection, int team) {
    SeasonReview review;
    // Places are numbered in the inner query, over both divisions; filtering by the team there
    // would make everybody first. The last column is the division for a team that moves, and 0 for
    // one that stays.
    Statement row = connection.query(
        QString("SELECT Place, RaceWins, StageWins, iif(TeamCode IN (%1), Category, 0) FROM"
                " (SELECT *, row_number() OVER (ORDER BY %2) AS Place FROM Team WHERE Category IN (1, 2))"
                " WHERE TeamCode = ?")
            .arg(movingTeamsSql(), teamRanking),
        team);
    // A team outside the two divisions keeps place 0, at which `tellReview` stays silent.
    if (!row.next()) return review;
    int leftDivision = 0;
    row.into(review.place, review.raceWins, review.stageWins, leftDivision);
    // The division is the one being left: whoever leaves the second goes up, whoever leaves the
    // first goes down.
    if (leftDivision == 2) review.nextDivision = "txtGoesUp";
    if (leftDivision == 1) review.nextDivision = "txtGoesDown";
    // Without a rider who has points the text stays empty, and `orBlanks` fills it in later.
    review.bestRider = connection
                           .value(
                               "SELECT Name || ' ' || Surname FROM Rider WHERE TeamCode = ? AND Points > 0"
                               " ORDER BY " +
                                   QString(riderRanking) + " LIMIT 1",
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
    // Condition and table become part of the SQL text, so they must come from the code; anything
    // variable belongs in `values`, one for each question mark.
    QStringList names;
    Statement riders =
        connection.queryAll("SELECT Name || ' ' || Surname FROM " + table + " WHERE " + condition, values);
    while (riders.next()) names.append(riders.text(0));
    return names.join(", ");
}

void tellSquadChanges(Connection& connection, const CareerDay& today, const SquadChanges& changes) {
    const QStringList names = {changes.retired, changes.ended, changes.youths, changes.arriving};
    // Has to look at the names as they came, for after `orBlanks` none of them is empty.
    if (names.join("").isEmpty()) return;  // the message would be blank
    postMessage(connection, {.title = "msgTMovimientosCiclistas",
                             .body = "msgCMovimientosCiclistas",
                             .sender = "Manager",
                             .day = 1,
                             .season = today.season + 1,
                             .values = orBlanks(names)});
}
