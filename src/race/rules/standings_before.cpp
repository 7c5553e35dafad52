/*
 * Turns the stored results into the general classification that the riders start the stage with.
 * Results of riders who don't start are dropped, the others are ranked by standingsOf, and each
 * ranked rider becomes one item with his name, totals, jerseys and team.
 */
#include "standings_before.h"

#include "race_standings.h"
#include "short_name.h"

#include <QHash>

#include <algorithm>

QList<RoadClasItem> standingsBefore(int stage, const FullRaceItem& race, QList<CiclistaResult> results,
                                    const QList<RiderItem>& riders, const QList<RaceTeamItem>& teams) {
    QHash<int, const RiderItem*> starters;
    // The hash points into riders, which must stay unchanged while it is in use.
    for (const RiderItem& rider : riders) starters.insert(rider.RiderCode, &rider);
    // Has to come first: the lookups below dereference the pointer from the hash, which is null
    // for a rider who isn't in it.
    results.removeIf([&](const CiclistaResult& result) { return !starters.contains(result.RiderCode); });
    for (CiclistaResult& result : results) result.Age = starters[result.RiderCode]->Age;

    QList<RoadClasItem> standings;
    const int last = lastRidden(results, stage - 1);
    for (const CiclistaResult& result : standingsOf(RaceList::General, race, results, last)) {
        const EtapaItem& total = result.Resultados.first();
        // The place is counted from the items already there, so those who have left make no gap:
        // if the second of the race is out, the third gets 2.
        RoadClasItem item{.riderCode = result.RiderCode,
                          .teamCode = result.TeamCode,
                          .age = result.Age,
                          .nameString = shortName(*starters[result.RiderCode]),
                          .time = total.tiempo,
                          .points = total.PuntosRegularidad,
                          .mountainPoints = total.PuntosMontana,
                          .pos = static_cast<int>(standings.size()) + 1,
                          .isLead = result.amarillo,
                          .isYoung = result.blanco,
                          .isPoints = result.verde,
                          .isMount = result.rojo};
        const auto team = std::ranges::find(teams, result.TeamCode, &RaceTeamItem::TeamCode);
        // A rider whose team isn't in the list stays in the standings, without an abbreviation.
        if (team != teams.end()) {
            item.teamAbb = team->Abb;
            item.isPlayer = team->isPlayer;
        }
        standings.append(item);
    }
    return standings;
}
