#include "result_lines.h"

#include "race_time.h"

#include <QHash>

#include <algorithm>

namespace {

QStringList jerseysOf(const CiclistaResult& rider) {
    QStringList jerseys;
    if (rider.amarillo) jerseys.append("yellow");
    if (rider.rojo) jerseys.append("red");
    if (rider.verde) jerseys.append("green");
    if (rider.blanco) jerseys.append("white");
    return jerseys;
}

}  // namespace

void addResults(QList<CiclistaResult>& riders, const QList<CiclistaResult>& results) {
    QHash<int, const CiclistaResult*> ofRider;
    for (const CiclistaResult& result : results) ofRider.insert(result.RiderCode, &result);
    for (CiclistaResult& rider : riders) {
        const CiclistaResult* result = ofRider.value(rider.RiderCode);
        if (!result) continue;
        rider.Resultados = result->Resultados;
        rider.puntoMetro = result->puntoMetro;
        rider.eliminado = result->eliminado;
    }
}

QList<StageResultLine> jerseyWearers(const QList<StageResultLine>& lines) {
    QList<StageResultLine> wearers;
    for (const char* jersey : {"yellow", "red", "green", "white"}) {
        const auto found = std::find_if(lines.begin(), lines.end(),
                                        [&](const auto& line) { return line.jerseys.contains(jersey); });
        wearers.append(found == lines.end() ? StageResultLine() : *found);
    }
    return wearers;
}

QList<StageResultLine> resultLines(RaceList list, const QList<CiclistaResult>& riders, int stage,
                                   int playersTeam) {
    const bool showsWholeTimes = list == RaceList::mountain || list == RaceList::points;
    QList<StageResultLine> lines;
    for (const CiclistaResult& rider : standingsOf(list, riders, stage)) {
        const EtapaItem& result = shownResult(list, rider, stage);
        const int seconds = result.tiempo;
        lines.append({.riderCode = rider.RiderCode,
                      .place = static_cast<int>(lines.size()) + 1,
                      .name = rider.RiderName,
                      .team = rider.TeamName,
                      .seconds = seconds,
                      .time = lines.isEmpty() || showsWholeTimes
                                  ? raceTime(seconds)
                                  : raceGap(seconds, lines.last().seconds, lines.first().seconds),
                      .points = result.PuntosRegularidad,
                      .mountain = result.PuntosMontana,
                      .jerseys = jerseysOf(rider),
                      .isOwn = rider.TeamCode == playersTeam,
                      .portrait = {}});
    }
    return lines;
}

#include "moc_result_lines.cpp"
