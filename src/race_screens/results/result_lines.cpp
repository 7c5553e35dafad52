#include "result_lines.h"

#include "ranking_tables.h"
#include "sqlite_control.h"

#include <QHash>

#include <algorithm>
#include <tuple>

namespace {

/// Gives riders who were read by name what they have ridden, and the teams they rode for.
void addResults(QList<CiclistaResult>& riders, const QList<CiclistaResult>& results) {
    QHash<int, const CiclistaResult*> ofRider;
    for (const CiclistaResult& result : results) ofRider.insert(result.RiderCode, &result);
    QHash<int, std::pair<QString, QString>> teams;
    for (const CiclistaResult& rider : std::as_const(riders))
        teams.insert(rider.TeamCode, {rider.TeamName, rider.Abb});
    for (CiclistaResult& rider : riders) {
        const CiclistaResult* result = ofRider.value(rider.RiderCode);
        if (!result) continue;
        rider.Resultados = result->Resultados;
        rider.puntoMetro = result->puntoMetro;
        rider.eliminado = result->eliminado;
        if (rider.TeamCode == result->TeamCode) continue;
        rider.TeamCode = result->TeamCode;  // he has changed teams since, or has none
        std::tie(rider.TeamName, rider.Abb) = teams.value(result->TeamCode);
    }
}

}  // namespace

QStringList jerseysOf(bool general, bool mountain, bool points, bool young) {
    QStringList jerseys;
    if (general) jerseys.append("yellow");
    if (mountain) jerseys.append("red");
    if (points) jerseys.append("green");
    if (young) jerseys.append("white");
    return jerseys;
}

int rankedPlaces(RaceList::Type list, const FullRaceItem& race) {
    if (list != RaceList::Stage && list != RaceList::General) return 0;
    const RankingTable table = rankingTable(race);
    const bool isPart = list == RaceList::Stage && race.Stages > 1;
    return static_cast<int>((isPart ? table.stage : table.race).size());
}

QList<StageResultLine> jerseyWearers(const FullRaceItem& race, const QList<CiclistaResult>& riders, int stage,
                                     int playersTeam) {
    QList<StageResultLine> wearers;
    if (race.Stages < 2) return wearers;
    const QList<StageResultLine> lines = resultLines(RaceList::General, race, riders, stage, playersTeam);
    for (const char* jersey : {"yellow", "red", "green", "white"}) {
        const auto found = std::find_if(lines.begin(), lines.end(),
                                        [&](const auto& line) { return line.jerseys.contains(jersey); });
        wearers.append(found == lines.end() ? StageResultLine() : *found);
    }
    return wearers;
}

QList<StageResultLine> ownLines(const QList<StageResultLine>& lines, QString (*time)(int)) {
    QList<StageResultLine> own;
    for (StageResultLine line : lines) {
        if (!line.isOwn) continue;
        const int first = lines.first().seconds;
        if (line.time == "-") {
            line.time = line.seconds == first ? time(first) : raceGap(line.seconds, -1, first, time);
        }
        own.append(line);
    }
    return own;
}

QList<CiclistaResult> resultsWithNames(SQLiteControl& sqLite, int race, int slot) {
    const QString& db = sqLite.paths[0];
    const QList<CiclistaResult> results = sqLite.ObtenerResultadosCiclistas(db, race, sqLite.GetSeason(slot));
    QList<int> codes;
    for (const CiclistaResult& rider : results) codes.append(rider.RiderCode);
    QList<CiclistaResult> riders = sqLite.ObtenerDatosCiclistas(db, codes);
    addResults(riders, results);
    return riders;
}

QList<StageResultLine> resultLines(RaceList::Type list, const FullRaceItem& race,
                                   const QList<CiclistaResult>& riders, int stage, int playersTeam,
                                   QString (*time)(int)) {
    const bool showsWholeTimes = list == RaceList::Mountain || list == RaceList::Points;
    QList<StageResultLine> lines;
    for (const CiclistaResult& rider : standingsOf(list, race, riders, stage)) {
        const EtapaItem& result = shownResult(list, rider, stage);
        const int seconds = result.tiempo;
        lines.append({.riderCode = rider.RiderCode,
                      .place = static_cast<int>(lines.size()) + 1,
                      .country = rider.Country,
                      .name = rider.RiderName,
                      .team = rider.TeamName,
                      .abb = rider.Abb,
                      .seconds = seconds,
                      .time = lines.isEmpty() || showsWholeTimes
                                  ? time(seconds)
                                  : raceGap(seconds, lines.last().seconds, lines.first().seconds, time),
                      .points = result.PuntosRegularidad,
                      .mountain = result.PuntosMontana,
                      .jerseys = jerseysOf(rider.amarillo, rider.rojo, rider.verde, rider.blanco),
                      .isOwn = rider.TeamCode == playersTeam,
                      .portrait = {},
                      .counted = list == RaceList::Mountain ? result.PuntosMontana
                                 : list == RaceList::Points ? result.PuntosRegularidad
                                                            : -1});
    }
    return lines;
}

#include "moc_result_lines.cpp"
