/*
 * Builds a classification from a copy of the riders' results. standingsOf first drops riders
 * without this stage, because the later steps use it as an index into Resultados. It then rewrites
 * entry 0 with the totals up to the stage, finds the four leaders from these totals, and only then
 * filters and sorts the list that was asked for.
 */
#include "race_standings.h"

#include <algorithm>
#include <tuple>

namespace {

/// Puts the riders in the order of a list. Equal ones keep theirs.
void order(RaceList list, QList<CiclistaResult>& riders, int stage) {
    const auto key = [&](const CiclistaResult& rider) {
        const EtapaItem& race = rider.Resultados[0];
        const EtapaItem& today = rider.Resultados[stage];
        switch (list) {
            case RaceList::stage:
                // The 0 only fills up the pair: all returns of the lambda must give the same tuple
                // type.
                return std::tuple(today.puntometro, 0);
            case RaceList::general:
                return std::tuple(race.tiempo, today.puntometro);
            case RaceList::young:
                return std::tuple(race.tiempo, race.puntometro);
            case RaceList::mountain:
                // Negated because the sort is ascending: 12 points become -12 and come before -5.
                // Equal points go to the lower puntometro.
                return std::tuple(-race.PuntosMontana, race.puntometro);
            case RaceList::points:
                return std::tuple(-race.PuntosRegularidad, race.puntometro);
        }
        return std::tuple(0, 0);
    };
    if (list == RaceList::young) {
        riders.removeIf([](const CiclistaResult& rider) { return rider.Age >= youngAge; });
    }
    std::stable_sort(riders.begin(), riders.end(),
                     [&](const auto& first, const auto& second) { return key(first) < key(second); });
}

/// Whoever leads a list, 0 for nobody: without a point there is nothing to lead.
int leaderOf(RaceList list, QList<CiclistaResult> riders, int stage) {
    // Works on this function's own copy, as the list of the young loses its older riders here and
    // the caller still needs them.
    order(list, riders, stage);
    if (riders.isEmpty()) return 0;
    const EtapaItem& best = riders.first().Resultados[0];
    const bool isPointless = (list == RaceList::mountain && best.PuntosMontana == 0) ||
                             (list == RaceList::points && best.PuntosRegularidad == 0);
    return isPointless ? 0 : riders.first().RiderCode;
}

/// The totals as they were after this stage, also if others followed it.
void sumUpTo(int stage, CiclistaResult& rider) {
    EtapaItem& total = rider.Resultados[0];
    total.tiempo = total.PuntosMontana = total.PuntosRegularidad = 0;
    // Entry 0 is the total itself, so stage 3 adds up entries 1 to 3. puntometro is neither
    // cleared nor summed: the lists that break ties by it use the stored value.
    for (const EtapaItem& each : std::as_const(rider.Resultados).mid(1, stage)) {
        total.tiempo += each.tiempo;
        total.PuntosMontana += each.PuntosMontana;
        total.PuntosRegularidad += each.PuntosRegularidad;
    }
}

}  // namespace

QList<CiclistaResult> standingsOf(RaceList list, QList<CiclistaResult> results, int stage) {
    results.removeIf([&](const CiclistaResult& rider) { return rider.Resultados.size() <= stage; });
    for (CiclistaResult& rider : results) sumUpTo(stage, rider);
    const int yellow = leaderOf(RaceList::general, results, stage);
    const int white = leaderOf(RaceList::young, results, stage);
    const int red = leaderOf(RaceList::mountain, results, stage);
    const int green = leaderOf(RaceList::points, results, stage);
    for (CiclistaResult& rider : results) {
        rider.amarillo = rider.RiderCode == yellow;
        rider.blanco = rider.RiderCode == white;
        rider.rojo = rider.RiderCode == red;
        rider.verde = rider.RiderCode == green;
    }
    order(list, results, stage);
    return results;
}
