/*
 * Keeps stage results as one line of text per stage and builds the standings of a race from them.
 * In a line the finishers stand in order, separated by '!', and their fields by '-'; the place
 * isn't stored but follows from the position. Reading a race goes through its lines by season and
 * stage and adds each entry to its rider's totals. The rest reads riders and teams for the ranking
 * lists and runs statements on a race for callers.
 */
#include "stage_results.h"

#include "log.h"

#include <QHash>

namespace {

const QString resultsInOrder = " ORDER BY Season, Stage";  // as the stages were ridden

struct Finisher {
    int rider = 0;
    int team = 0;
    EtapaItem result;
};

/// An entry of a stored line: rider, team, seconds, mountain points and points.
Finisher readFinisher(const QString& entry, int stage, int place) {
    // \"12-3-14400-5-20\" is rider 12 of team 3 with 14400 seconds, 5 mountain points and 20
    // points. As '-' separates the fields, a negative number can't be stored: it would leave an
    // empty field.
    const QStringList texts = entry.split('-');
    const auto field = [&](int index) {
        bool isNumber = false;
        // `value` gives an empty text beyond the end, so an entry that is too short fails the same
        // way as one that isn't a number.
        const int number = texts.value(index).toInt(&isNumber);
        if (!isNumber) throw Failure("No result of a rider: " + entry);
        return number;
    };
    return {field(0), field(1), {stage, field(2), field(3), field(4), place}};
}

/// The rider after the first stage. His totals, which come first, begin with it.
CiclistaResult riderOf(const Finisher& finisher) {
    CiclistaResult rider;
    rider.RiderCode = finisher.rider;
    rider.TeamCode = finisher.team;
    // Index 0 holds the totals and index 1 the first stage, so both start with the same values and
    // later stages are appended behind them.
    rider.Resultados = {finisher.result, finisher.result};
    return rider;
}

void addStage(CiclistaResult& rider, const EtapaItem& stage) {
    rider.Resultados.append(stage);
    // Takes the value of the latest stage; it isn't summed.
    rider.puntoMetro = stage.puntometro;
    // Taken after the append, which may move the list's memory and would leave an earlier
    // reference dangling. Just time and points are added: 14400 and then 15000 seconds make 29400,
    // while the other fields keep those of the first stage.
    EtapaItem& total = rider.Resultados.first();
    total.tiempo += stage.tiempo;
    total.PuntosMontana += stage.PuntosMontana;
    total.PuntosRegularidad += stage.PuntosRegularidad;
}

// The columns must stay in the order in which readTeam takes them.
QString teamsSql(const QString& categories) {
    return "SELECT Name, StageWins, RaceWins, Points, Country, TeamCode FROM Team WHERE Category IN " +
           categories + " ORDER BY " + teamRanking;
}

QString ridersSql(const QString& categories) {
    // The inner join leaves out riders whose team doesn't exist. A team without an abbreviation
    // shows '---'.
    return "SELECT substr(Rider.Name, 1, 1) || '. ' || Surname, Rider.StageWins, Rider.RaceWins, "
           "Rider.Points,"
           " Rider.Country, Rider.TeamCode, RiderCode, Scouted, ifnull(Abb, '---')"
           " FROM Rider JOIN Team ON Team.TeamCode = Rider.TeamCode WHERE Category IN " +
           categories + " ORDER BY " + riderRanking;
}

ClasificationItem readTeam(const Statement& row, int place) {
    ClasificationItem team;
    row.into(team.Nombre, team.StageWins, team.RaceWins, team.Points, team.Pais, team.TeamCode);
    team.Posicion = place;
    return team;
}

ClasificationItem readRider(const Statement& row) {
    ClasificationItem rider;
    // Reads by position, in the order of ridersSql. Unlike in readTeam, no place is set.
    row.into(rider.Nombre, rider.StageWins, rider.RaceWins, rider.Points, rider.Pais, rider.TeamCode,
             rider.RiderCode, rider.Scouted, rider.TeamName);
    return rider;
}

}  // namespace

bool isStageStored(Connection& connection, int season, int raceCode, int stage) {
    return connection
               .value("SELECT count(*) FROM RaceStageResults WHERE Race = ? AND Season = ? AND Stage = ?",
                      raceCode, season, stage)
               .toInt() != 0;
}

void storeStageResult(Connection& connection, int season, int raceCode, int stage, const QString& result) {
    // The category is copied from the race when the stage is stored; a race missing from Races
    // gets 0.
    connection.run(
        "INSERT INTO RaceStageResults (Season, Category, Race, Stage, Result)"
        " VALUES (?1, ifnull((SELECT Category FROM Races WHERE RaceCode = ?2), 0), ?2, ?3, ?4)",
        season, raceCode, stage, result);
}

QList<CiclistaResult> resultsOfRace(Connection& connection, int raceCode, int season) {
    QList<CiclistaResult> riders;
    // Stores positions and not pointers, as the list may move its elements when it grows.
    QHash<int, qsizetype> places;  // of the riders in the list
    attempt([&] {
        Statement rows = connection.query(
            "SELECT Stage, Result FROM RaceStageResults WHERE Race = ? AND Season = ?" + resultsInOrder,
            raceCode, season);
        int first = 0;
        while (rows.next()) {
            const int stage = rows.integer(0);
            // The first stored stage decides who is in the race, whatever its number.
            if (first == 0) first = stage;
            int place = 0;
            // An empty part isn't skipped: a line ending in '!' would yield an empty entry, and
            // readFinisher throws on it.
            for (const QString& entry : rows.text(1).split('!')) {
                const Finisher finisher = readFinisher(entry, stage, ++place);
                const auto known = places.constFind(finisher.rider);
                // With riders 12 and 15 in the first stage and 15 and 20 in the second, 15 gets a
                // second stage, 12 stays in the list with one, and 20 is ignored.
                if (known != places.constEnd()) {
                    addStage(riders[*known], finisher.result);
                } else if (stage == first) {  // who didn't finish it is out of the race
                    places.insert(finisher.rider, riders.size());
                    riders.append(riderOf(finisher));
                }
            }
        }
    });
    return riders;
}

bool StageResults::InsertStageResults(const QString& db, int raceCode, int stage, int slot,
                                      const QString& result) {
    // The season comes from the main database, by the slot of the game, while the result goes into
    // the save. Failures aren't caught here and reach the caller.
    const int season =
        Connection(mainDBPath).value("SELECT Season FROM GameData WHERE Code = ?", slot).toInt();
    Connection connection(db);
    storeStageResult(connection, season, raceCode, stage, result);
    return true;
}

QList<InRaceClasItem> StageResults::GetRaceClasification(const QString& db, int raceCode) {
    QList<InRaceClasItem> stages;
    attempt([&] {
        Connection connection(db);
        // There is no filter on the season, so earlier editions of the race come first in the
        // list.
        Statement rows = connection.query(
            "SELECT Code, Race, Stage, Result FROM RaceStageResults WHERE Race = ?" + resultsInOrder,
            raceCode);
        while (rows.next()) {
            InRaceClasItem stage;
            rows.into(stage.Code, stage.Race, stage.Stage, stage.Result);
            stages.append(stage);
        }
    });
    return stages;
}

QList<CiclistaResult> StageResults::ObtenerResultadosCiclistas(const QString& db, int raceCode, int season) {
    QList<CiclistaResult> riders;
    attempt([&] {
        Connection connection(db);
        riders = resultsOfRace(connection, raceCode, season);
    });
    return riders;
}

QList<CiclistaResult> StageResults::ObtenerDatosCiclistas(const QString& db, const QList<int>& riderCodes) {
    QList<CiclistaResult> riders;
    // Without codes there is nothing to look up, and the database isn't opened.
    if (riderCodes.isEmpty()) return riders;
    QStringList codes;
    for (const int code : riderCodes) codes.append(QString::number(code));

    const auto failure = failureOf([&] {
        Connection connection(db);
        // The codes are numbers turned into text, so joining them can't break the statement. The
        // left join keeps riders without a team, with empty names. The list comes back by rider
        // code, not in the order asked for.
        Statement rows = connection.query(
            "SELECT RiderCode, substr(Rider.Name, 1, 1) || '. ' || Surname, Age, Rider.Country, "
            "Rider.TeamCode,"
            " ifnull(Team.Name, ''), ifnull(Abb, '') FROM Rider LEFT JOIN Team USING (TeamCode) WHERE "
            "RiderCode IN (" +
            codes.join(',') + ") ORDER BY RiderCode");
        while (rows.next()) {
            CiclistaResult rider;
            rider.index = static_cast<int>(riders.size()) + 1;
            rows.into(rider.RiderCode, rider.RiderName, rider.Age, rider.Country, rider.TeamCode,
                      rider.TeamName, rider.Abb);
            riders.append(rider);
        }
    });
    // Thrown on after it has been reported, so a caller can tell a failed query from riders that
    // weren't found.
    if (!succeeded(failure)) throw Failure(*failure);
    return riders;
}

QList<ClasificationItem> StageResults::LoadClas(const QString& db, int classification, int category) {
    const bool ofTeams = classification == 1;
    // Category 3 stands for the first two together; any other number is looked up as it is.
    const QString categories = category == 3 ? "(1, 2)" : '(' + QString::number(category) + ')';
    const QString sql = ofTeams ? teamsSql(categories) : ridersSql(categories);
    QList<ClasificationItem> lines;
    const auto failure = failureOf([&] {
        Connection connection(db);
        Statement rows = connection.query(sql);
        while (rows.next()) {
            // Teams are numbered from 1 in the order of the query, the size being read before the
            // line is appended.
            lines.append(ofTeams ? readTeam(rows, static_cast<int>(lines.size()) + 1) : readRider(rows));
        }
    });
    if (failure) Log::error("Version_menor: True, Sql: " + sql);
    succeeded(failure);
    return lines;
}

bool StageResults::UpdateRaceCondition(const QString& db, const QString& sql) {
    // Logged before it runs, so the statement can be found even if it fails.
    Log::write(sql);
    return attempt([&] { Connection(db).run(sql); });
}
