/*
 * Chooses the riders a team sends to a race. The race's kind selects a row of places per
 * speciality, the team's riders are read best first, and lineUp matches the two. The public
 * methods open the database and find the race, while chooseLineUp does the same work on a
 * connection that is already open.
 */
#include "computer_lineups.h"

#include "numbers.h"
#include "race_calendar.h"

#include <algorithm>

namespace {

constexpr int mostRiders = 8;

/// Places that a kind of race keeps for each speciality, 1 to 9. The best riders left get the others.
using Places = std::array<int, 9>;

constexpr Places grandTour = {1, 1, 1, 1, 1, 0, 1, 0, 1};
// No row may add up to more than mostRiders, because lineUp hands out these places without
// checking the total. The rows here hold 8, 6, 8 and 8.
constexpr Places stageRaces[] = {
    // by the race's style, 1 to 4
    {1, 1, 1, 1, 1, 0, 1, 1, 1},
    {0, 1, 1, 2, 0, 0, 1, 1, 0},
    {1, 0, 1, 0, 1, 1, 1, 1, 2},
    {1, 0, 0, 0, 0, 4, 1, 1, 1},
};
constexpr Places oneDayRaces[] = {
    {0, 0, 0, 1, 1, 1, 2, 1, 1},
    {0, 1, 1, 2, 0, 0, 1, 1, 0},
    {1, 0, 0, 0, 1, 1, 2, 1, 2},
    {1, 0, 0, 0, 0, 4, 1, 1, 1},
};

// A grand tour is recognised first, whatever its style. For other races a style outside 1 to 4
// gives no places, and chooseLineUp then returns an empty line without reading any riders.
std::optional<Places> placesIn(const FullRaceItem& race) {
    if (isGrandTour(race)) return grandTour;
    if (race.RaceStyle < 1 || race.RaceStyle > 4) return {};
    return (race.Stages >= 2 ? stageRaces : oneDayRaces)[race.RaceStyle - 1];
}

using Rider = std::array<int, 3>;

/// The riders who can race, best first.
QList<Rider> availableRiders(Connection& connection, int teamCode, const QList<int>& eliminated) {
    QList<Rider> riders;
    Statement rows = connection.query(
        "SELECT RiderCode, Spec, Average FROM Rider WHERE TeamCode = ? AND Status = 0 ORDER BY Average DESC",
        teamCode);
    while (rows.next()) {
        int code = 0;
        int speciality = 0;
        float average = 0;
        rows.into(code, speciality, average);
        if (eliminated.contains(code)) continue;
        // Rounded only after the query has sorted by the exact average, so riders with equal
        // rounded ratings still stand in their true order.
        riders.append({code, speciality, static_cast<int>(Numbers::roundHalfEven(average))});
    }
    return riders;
}

// `places` is a copy that counts down as riders take them. The first pass gives kept places to the
// best riders of each speciality, and the second fills up to 8 by rating alone. A row that keeps 6
// places thus leaves at least 2 open, if the team has enough riders.
QList<Rider> lineUp(const QList<Rider>& riders, Places places) {
    std::vector<bool> rides(riders.size());
    int chosen = 0;
    for (qsizetype i = 0; i < riders.size(); ++i) {
        const int speciality = riders[i][1];
        // A rider with a speciality outside 1 to 9 gets no kept place, but can still be taken in
        // the second pass.
        if (speciality < 1 || speciality > 9 || places[speciality - 1] == 0) continue;
        --places[speciality - 1];
        rides[i] = true;
        ++chosen;
    }
    QList<Rider> line;
    for (qsizetype i = 0; i < riders.size(); ++i) {
        if (!rides[i] && chosen < mostRiders) {
            rides[i] = true;
            ++chosen;
        }
        // Appending in a pass over `riders`, not at the moment of choice, keeps the line best
        // first.
        if (rides[i]) line.append(riders[i]);
    }
    return line;
}

}  // namespace

QList<std::array<int, 3>> chooseLineUp(Connection& connection, int teamCode, const FullRaceItem& race,
                                       const QList<int>& eliminated) {
    const auto places = placesIn(race);
    return places ? lineUp(availableRiders(connection, teamCode, eliminated), *places) : QList<Rider>();
}

QList<std::array<int, 3>> ComputerLineups::GetRidersToRace(const QString& db, int teamCode, int raceCode) {
    return GetRidersToRaceElimination(db, teamCode, raceCode, {});
}

QList<std::array<int, 3>> ComputerLineups::GetRidersToRaceElimination(const QString& db, int teamCode,
                                                                      int raceCode,
                                                                      const QList<int>& eliminated) {
    QList<Rider> line;
    attempt([&] {
        Connection connection(db);
        line = chooseLineUp(connection, teamCode, findRace(connection, raceCode), eliminated);
    });
    return line;
}
