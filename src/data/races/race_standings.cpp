/*
 * Turns riders' stage results into the ordered lists of a race, with the jerseys marked, and finds
 * the best team. Each list starts from the general classification: riders without a result of the
 * stage go, totals are summed up to it, the rest are sorted and the jerseys given, and only then
 * is the order changed for the list wanted. Place 0 of a rider's results holds the totals and is
 * rewritten on the way, so the totals fit only the stage that was asked for.
 */
#include "race_standings.h"

#include "stage_results.h"

#include <QHash>

#include <algorithm>
#include <tuple>

namespace {

constexpr int ridersOfTeam = 3;  // who count for the best team

// The limit itself still counts as young. Age has to be filled in beforehand, as finalStandings
// does.
bool isYoung(const CiclistaResult& rider) { return rider.Age <= oldestYoungRider; }

/// What he did in a stage; null if he didn't finish it. The totals, which come first, are no stage.
const EtapaItem* resultIn(int stage, const CiclistaResult& rider) {
    for (qsizetype i = 1; i < rider.Resultados.size(); ++i) {
        if (rider.Resultados[i].etapa == stage) return &rider.Resultados[i];
    }
    return nullptr;
}

/// The totals as they were after this stage, also if others followed it.
void sumUpTo(int stage, CiclistaResult& rider) {
    // The stages have to be in rising order, as the first later one ends the sum. With times of
    // 100, 110 and 120, stage 2 gives 210. The old totals are skipped and then replaced, so a
    // repeated call counts nothing twice.
    EtapaItem total{.etapa = stage};
    for (const EtapaItem& each : std::as_const(rider.Resultados).mid(1)) {
        if (each.etapa > stage) break;
        total.tiempo += each.tiempo;
        total.PuntosMontana += each.PuntosMontana;
        total.PuntosRegularidad += each.PuntosRegularidad;
        total.puntometro += each.puntometro;
    }
    rider.Resultados[0] = total;
}

/// Without a point there is nothing to lead.
void giveJersey(QList<CiclistaResult>& general, int EtapaItem::*points, bool CiclistaResult::*jersey) {
    const auto score = [=](const CiclistaResult& rider) { return rider.Resultados[0].*points; };
    // Of equal scores max_element returns the first, so the rider better placed in the general
    // classification gets the jersey. The list must not be empty.
    CiclistaResult& best = *std::ranges::max_element(general, {}, score);
    best.*jersey = score(best) > 0;
}

/// Each to the leader of a classification that the race has. Races of one day have a winner, and no leader.
void giveJerseys(const FullRaceItem& race, QList<CiclistaResult>& general) {
    // Flags that the results bring along would otherwise stay beside the new ones.
    for (CiclistaResult& rider : general) rider.amarillo = rider.blanco = rider.rojo = rider.verde = false;
    if (general.isEmpty()) return;
    if (race.Mountain == 1) giveJersey(general, &EtapaItem::PuntosMontana, &CiclistaResult::rojo);
    if (race.Points == 1) giveJersey(general, &EtapaItem::PuntosRegularidad, &CiclistaResult::verde);
    if (race.Stages < 2) return;
    general.first().amarillo = true;
    if (race.Young != 1) return;
    // The list is in general order, so the first young rider found is the best of them; he may be
    // the overall leader too.
    const auto young = std::ranges::find_if(general, isYoung);
    if (young != general.end()) young->blanco = true;
}

}  // namespace

QList<CiclistaResult> standingsOf(RaceList::Type list, const FullRaceItem& race,
                                  QList<CiclistaResult> results, int stage) {
    // Has to come first: whoever stays has a totals entry for sumUpTo to replace, and placeToday
    // can follow its pointer without a test.
    results.removeIf([=](const CiclistaResult& rider) { return !resultIn(stage, rider); });
    for (CiclistaResult& rider : results) sumUpTo(stage, rider);
    const auto placeToday = [=](const CiclistaResult& rider) { return resultIn(stage, rider)->puntometro; };
    // Compared from left to right: with equal times, places of 3 + 5 = 8 fall behind 4 + 2 = 6;
    // after that the younger rider leads, then the better place in this stage.
    std::ranges::sort(results, {}, [=](const CiclistaResult& rider) {
        const EtapaItem& total = rider.Resultados[0];
        return std::tuple(total.tiempo, total.puntometro, rider.Age, placeToday(rider));
    });
    // Given while the list is in general order; the flags then move with the riders. A Young list
    // can therefore lack a jersey whose wearer isn't young.
    giveJerseys(race, results);

    const auto sortByPoints = [&](int EtapaItem::*points) {
        // Stable, so that riders level on points keep their general order.
        std::ranges::stable_sort(results, std::greater(),
                                 [=](const CiclistaResult& rider) { return rider.Resultados[0].*points; });
    };
    switch (list) {
        case RaceList::Stage:
            std::ranges::sort(results, {}, placeToday);
            break;
        case RaceList::General:
            break;
        case RaceList::Young:
            results.removeIf([](const CiclistaResult& rider) { return !isYoung(rider); });
            break;
        case RaceList::Mountain:
            sortByPoints(&EtapaItem::PuntosMontana);
            break;
        case RaceList::Points:
            sortByPoints(&EtapaItem::PuntosRegularidad);
            break;
    }
    return results;
}

// Looks at all riders, as one who gave up has fewer stages than the others. With results for
// stages 1, 2 and 4, asking for stage 3 gives 2.
int lastRidden(const QList<CiclistaResult>& results, int stage) {
    int last = 0;
    for (const CiclistaResult& rider : results) {
        for (const EtapaItem& each : std::as_const(rider.Resultados).mid(1)) {
            if (each.etapa <= stage) last = std::max(last, each.etapa);
        }
    }
    return last;
}

// For the stage's list the rider must have a result of this stage, as the pointer isn't tested.
// The reference points into the rider's own results and is valid only as long as they are.
const EtapaItem& shownResult(RaceList::Type list, const CiclistaResult& rider, int stage) {
    return list == RaceList::Stage ? *resultIn(stage, rider) : rider.Resultados[0];
}

QList<CiclistaResult> finalStandings(Connection& connection, int season, const FullRaceItem& race) {
    QHash<int, int> ages;
    Statement riders = connection.query("SELECT RiderCode, Age FROM Rider");
    while (riders.next()) ages.insert(riders.integer(0), riders.integer(1));
    QList<CiclistaResult> results = resultsOfRace(connection, race.RaceCode, season);
    // Drops riders who have no row in Rider; the lookup with [] below would otherwise give them
    // age 0.
    results.removeIf([&](const CiclistaResult& rider) { return !ages.contains(rider.RiderCode); });
    for (CiclistaResult& rider : results) rider.Age = ages[rider.RiderCode];
    return standingsOf(RaceList::General, race, results, race.Stages);
}

// Relies on the general order, in which a team's first three are its best three. Of totals 340 and
// 335 the second wins; on a tie, the team whose third rider comes earlier in the list stays ahead.
int bestTeam(const QList<CiclistaResult>& general) {
    struct Team {
        int riders = 0;
        int seconds = 0;
    };
    QHash<int, Team> teams;
    int best = 0;
    for (const CiclistaResult& rider : general) {
        Team& team = teams[rider.TeamCode];
        if (team.riders == ridersOfTeam) continue;
        ++team.riders;
        team.seconds += rider.Resultados[0].tiempo;
        // A best other than 0 is already in the table, so teams[best] inserts nothing and the
        // reference to the present team stays valid.
        if (team.riders == ridersOfTeam && (best == 0 || team.seconds < teams[best].seconds)) {
            best = rider.TeamCode;
        }
    }
    return best;
}

#include "moc_race_standings.cpp"
