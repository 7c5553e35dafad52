#include "standings_before.h"

#include "short_name.h"

#include <algorithm>
#include <tuple>

namespace {

RoadClasItem itemOf(const CiclistaResult& result, const RiderItem& rider) {
    const EtapaItem& total = result.Resultados.first();
    RoadClasItem item{.riderCode = result.RiderCode,
                      .teamCode = result.TeamCode,
                      .age = rider.Age,
                      .nameString = shortName(rider),
                      .time = total.tiempo,
                      .points = total.PuntosRegularidad,
                      .mountainPoints = total.PuntosMontana};
    for (const EtapaItem& stage : result.Resultados.mid(1)) item.pointMeter += stage.puntometro - 1;
    return item;
}

}  // namespace

QList<RoadClasItem> standingsBefore(const QList<CiclistaResult>& results, const QList<RiderItem>& riders,
                                    const QList<RaceTeamItem>& teams) {
    QList<RoadClasItem> standings;
    for (const CiclistaResult& result : results) {
        const auto rider = std::ranges::find(riders, result.RiderCode, &RiderItem::RiderCode);
        if (rider == riders.end()) continue;  // is out of the race
        RoadClasItem item = itemOf(result, *rider);
        const auto team = std::ranges::find(teams, result.TeamCode, &RaceTeamItem::TeamCode);
        if (team != teams.end()) {
            item.teamAbb = team->Abb;
            item.isPlayer = team->isPlayer;
        }
        standings.append(item);
    }
    if (standings.isEmpty()) return standings;

    const auto best = [&](auto key) -> RoadClasItem& {
        return *std::ranges::min_element(standings, {}, key);
    };
    RoadClasItem& fastest =
        best([](const RoadClasItem& rider) { return std::pair(-rider.points, rider.time); });
    fastest.isPoints = fastest.points > 0;
    RoadClasItem& climber =
        best([](const RoadClasItem& rider) { return std::pair(-rider.mountainPoints, rider.time); });
    climber.isMount = climber.mountainPoints > 0;
    std::ranges::stable_sort(standings, {}, [](const RoadClasItem& rider) {
        return std::tuple(rider.time, rider.pointMeter, rider.age);
    });
    standings.first().isLead = true;
    const auto young = std::ranges::find_if(
        standings, [](const RoadClasItem& rider) { return rider.age <= oldestYoungRider; });
    if (young != standings.end()) young->isYoung = true;
    int place = 0;
    for (RoadClasItem& rider : standings) rider.pos = ++place;
    return standings;
}
