/*
 * Reads stage roads from a table for each race, and names and stage counts from `Races`. Each
 * method opens its own connection inside `attempt` and fills a result declared outside it, so a
 * failure leaves the caller the defaults or the rows read so far.
 */
#include "stage_routes.h"

#include <cmath>

namespace {

// A table name can't be bound like a value, so it is joined into the SQL: race 12 gives `X12`.
QString routeOf(int raceCode) { return "X" + QString::number(raceCode); }

// The indexes follow the column order of the SELECT in `GetStageProfile`; change both together.
RaceItem readPoint(const Statement& row) {
    RaceItem point;
    row.into(point.Code, point.Stage, point.Km, point.Height, point.Type, point.Name);
    // Descents round down too: -2.5 becomes -3, where the cast alone would give -2.
    point.Slope = static_cast<int>(std::floor(row.real(6)));
    row.intoFrom(7, point.Environment, point.Extra1, point.Extra2, point.Climate);
    return point;
}

SpecialPoint readSpecialPoint(const Statement& row) {
    SpecialPoint point;
    row.into(point.Km, point.Type, point.Name);
    return point;
}

}  // namespace

QList<RaceItem> StageRoutes::GetStageProfile(const QString& db, int raceCode, int stage) {
    QList<RaceItem> points;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT Code, Stage, Km, Height, Type, Name, Slope, Environment, Extra1, Extra2, Climate FROM " +
                routeOf(raceCode) + " WHERE Stage = ? ORDER BY Code",
            stage);
        while (rows.next()) points.append(readPoint(rows));
    });
    return points;
}

StageBasicItem StageRoutes::GetStageBasicData(const QString& db, int raceCode, int stage) {
    StageBasicItem summary;
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query(
            "SELECT min(Height), max(Height), max(Km) FROM " + routeOf(raceCode) + " WHERE Stage = ?", stage);
        // Without GROUP BY the query gives a row even for a stage without points, but with NULLs;
        // the zeros then stay.
        const bool hasPoints = row.next() && !row.isNull(0);
        if (hasPoints) row.into(summary.MinHeight, summary.MaxHeight, summary.Length);
    });
    return summary;
}

QList<SpecialPoint> StageRoutes::GetStageSpecialPoints(const QString& db, int raceCode, int stage) {
    QList<SpecialPoint> points;
    attempt([&] {
        Connection connection(db);
        Statement rows = connection.query(
            "SELECT Km, Type, Name FROM " + routeOf(raceCode) + " WHERE Type <> -1 AND Stage = ? ORDER BY Km",
            stage);
        while (rows.next()) points.append(readSpecialPoint(rows));
    });
    return points;
}

QString StageRoutes::CircuitData(const QString& db, int raceCode, int stage) {
    // Stays the answer when the reading fails, too.
    QString answer = "1";
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query("SELECT Name, Stages FROM Races WHERE RaceCode = ?", raceCode);
        if (!row.next()) return;
        const int stages = row.integer(1);
        // With 5 stages, 1 to 5 pass; 0 and 6 give "2".
        const bool hasStage = stage >= 1 && stage <= stages;
        answer = hasStage ? row.text(0) + " (" + QString::number(stages) + ')' : "2";
    });
    return answer;
}
