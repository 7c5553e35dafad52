#include "result_milestones.h"

#include "milestone_counters.h"
#include "race_calendar.h"

namespace {

constexpr int winsInARow = 3;
constexpr int intermediateSprints = 4;
constexpr int mountainPoints = 5;
constexpr int grandTourPodiums = 11;
constexpr int bestTeamOfGrandTour = 16;
constexpr int tripleCrown = 17;

enum class Races { all, firstCategory, secondCategory, grandTours };

/// A milestone that grows with a counter of the team, in some races.
struct CounterMilestone {
    int milestone;
    int ResultsItem::*counter;
    Races races;
};
constexpr CounterMilestone counterMilestones[] = {
    {1, &ResultsItem::StageWins, Races::all},
    {2, &ResultsItem::StageWins, Races::all},  // this season
    {6, &ResultsItem::RaceWins, Races::all},
    {7, &ResultsItem::RaceWins, Races::all},  // this season
    {8, &ResultsItem::RaceWins, Races::firstCategory},
    {9, &ResultsItem::RaceWins, Races::secondCategory},
    {10, &ResultsItem::StageWins, Races::grandTours},
    {12, &ResultsItem::RaceWins, Races::grandTours},
    {13, &ResultsItem::PointWins, Races::grandTours},
    {14, &ResultsItem::MountainWins, Races::grandTours},
    {15, &ResultsItem::YoungWins, Races::grandTours},
    {18, &ResultsItem::Points, Races::all},
};

bool isAmong(const FullRaceItem& race, Races races) {
    switch (races) {
        case Races::firstCategory:
            return race.Category == 1;
        case Races::secondCategory:
            return race.Category == 2;
        case Races::grandTours:
            return isGrandTour(race);
        default:
            return true;
    }
}

/// All grand tours won in one season. Its streak counts them.
void countTripleCrown(Connection& connection) {
    connection.run("UPDATE Hitos SET VecesConsecutivas = VecesConsecutivas + 1 WHERE Hito = ?", tripleCrown);
    const int won =
        connection.value("SELECT VecesConsecutivas FROM Hitos WHERE Hito = ?", tripleCrown).toInt();
    if (won == static_cast<int>(grandTours.size())) countMilestone(connection, tripleCrown, 1);
}

}  // namespace

ResultsItem playerResults(Connection& connection) {
    ResultsItem results;
    Statement row = connection.query(
        "SELECT Points, Races, Stages, RaceWins, StageWins, MountainWins, PointWins, YoungWins FROM Team"
        " WHERE Player = 1");
    if (row.next()) {
        row.into(results.Points, results.Races, results.Stages, results.RaceWins, results.StageWins,
                 results.MountainWins, results.PointWins, results.YoungWins);
    }
    return results;
}

ResultsItem operator-(const ResultsItem& later, const ResultsItem& earlier) {
    return {.Points = later.Points - earlier.Points,
            .Races = later.Races - earlier.Races,
            .Stages = later.Stages - earlier.Stages,
            .RaceWins = later.RaceWins - earlier.RaceWins,
            .StageWins = later.StageWins - earlier.StageWins,
            .MountainWins = later.MountainWins - earlier.MountainWins,
            .PointWins = later.PointWins - earlier.PointWins,
            .YoungWins = later.YoungWins - earlier.YoungWins};
}

void countResultMilestones(Connection& connection, const FullRaceItem& race, const StageGains& gains) {
    if (gains.results.Stages == 0) return;  // the team wasn't there
    const auto count = [&](int milestone, int times) {
        if (times > 0) countMilestone(connection, milestone, times);
    };

    for (const auto& [milestone, counter, races] : counterMilestones) {
        if (isAmong(race, races)) count(milestone, gains.results.*counter);
    }
    count(intermediateSprints, gains.sprintsWon);
    count(mountainPoints, gains.mountainPoints);
    if (gains.results.StageWins > 0) {
        extendStreak(connection, winsInARow, 1);
    } else {
        endStreak(connection, winsInARow);
    }
    if (!isGrandTour(race) || gains.results.Races == 0) return;
    count(grandTourPodiums, gains.podiums);
    count(bestTeamOfGrandTour, gains.isBestTeam);
    if (gains.results.RaceWins > 0) countTripleCrown(connection);
}
