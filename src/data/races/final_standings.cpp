/*
 * Works out the classifications of a race from its stored results. finalStandings joins results
 * with ages, drops riders who have none there, and orders the rest; the two other sorts reorder
 * such a list by points, and bestTeam reads it from the front. All three sorts are stable, so an
 * earlier order settles what the keys leave equal.
 */
#include "final_standings.h"

#include "stage_results.h"

#include <QHash>

#include <algorithm>

namespace {

constexpr int ridersOfTeam = 3;  // who count for the best team

/// The ages of all riders but those of teams that have withdrawn.
QHash<int, int> agesOfField(Connection& connection, int season, int raceCode) {
    // Also serves as the filter: finalStandings skips a rider whose code is missing here.
    QHash<int, int> ages;
    Statement riders = connection.query(
        "SELECT RiderCode, Age FROM Rider WHERE TeamCode NOT IN"
        " (SELECT TeamCode FROM RaceRegister WHERE RaceCode = ? AND Season = ? AND Exterminated = 1)",
        raceCode, season);
    while (riders.next()) ages.insert(riders.integer(0), riders.integer(1));
    return ages;
}

// Element 0 holds the totals, so it is skipped. Places of 3, 1 and 5 in a three-stage race give (3
// - 1) + (1 - 1) = 2, as the last stage doesn't count.
int placesBefore(int lastStage, const CiclistaResult& rider) {
    int places = 0;
    for (const EtapaItem& stage : rider.Resultados.mid(1)) {
        if (stage.etapa != lastStage) places += stage.puntometro - 1;
    }
    return places;
}

/// Sorts by `order`, and keeps the order of those who are equal.
template <class Order>
void sortBy(QList<FinalStanding>& standings, Order order) {
    std::stable_sort(standings.begin(), standings.end(),
                     [&](const FinalStanding& a, const FinalStanding& b) { return order(a) < order(b); });
}

}  // namespace

QList<FinalStanding> finalStandings(Connection& connection, int season, const FullRaceItem& race) {
    const QHash<int, int> ages = agesOfField(connection, season, race.RaceCode);
    const bool isOneDay = race.Stages == 1;
    QList<FinalStanding> standings;
    for (const CiclistaResult& rider : resultsOfRace(connection, race.RaceCode, season)) {
        if (!ages.contains(rider.RiderCode)) continue;
        // The results of a rider must not be empty, since the first entry is read unchecked.
        const EtapaItem& total = rider.Resultados.first();
        standings.append({.riderCode = rider.RiderCode,
                          .teamCode = rider.TeamCode,
                          .age = ages[rider.RiderCode],
                          .seconds = total.tiempo,
                          .mountainPoints = total.PuntosMontana,
                          .points = total.PuntosRegularidad,
                          .tieBreak = isOneDay ? total.tiempo : placesBefore(race.Stages, rider)});
    }
    if (isOneDay) return standings;  // as they came in
    // At equal time the lower sum of places wins, then the younger rider.
    sortBy(standings,
           [](const FinalStanding& rider) { return std::tuple(rider.seconds, rider.tieBreak, rider.age); });
    return standings;
}

// The minus sign puts the highest points first in an ascending sort.
void sortByMountainPoints(QList<FinalStanding>& standings) {
    sortBy(standings,
           [](const FinalStanding& rider) { return std::pair(-rider.mountainPoints, rider.tieBreak); });
}

void sortByPoints(QList<FinalStanding>& standings) {
    sortBy(standings, [](const FinalStanding& rider) { return std::pair(-rider.points, rider.tieBreak); });
}

// Needs the list in general classification order, because only the first three riders met of each
// team count. Teams with fewer never become `best`, and at equal totals the team that was complete
// first stays.
int bestTeam(const QList<FinalStanding>& generalClassification) {
    struct Team {
        int riders = 0;
        int seconds = 0;
    };
    QHash<int, Team> teams;
    int best = 0;
    for (const FinalStanding& rider : generalClassification) {
        Team& team = teams[rider.teamCode];
        if (team.riders == ridersOfTeam) continue;
        ++team.riders;
        team.seconds += rider.seconds;
        // Testing `best == 0` first means that teams[best] finds an existing entry. Inserting one
        // here could invalidate the reference `team`.
        if (team.riders == ridersOfTeam && (best == 0 || team.seconds < teams[best].seconds)) {
            best = rider.teamCode;
        }
    }
    return best;
}
