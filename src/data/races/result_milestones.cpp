/*
 * Advances the milestones of the player's team after a stage. Team counters read by playerResults
 * at two moments are subtracted to give the gains, and countResultMilestones works from those
 * gains and never from season totals. A table links counters to milestones; streaks, podiums and
 * the grand tours of a season follow their own rules after it.
 */
#include "result_milestones.h"

#include "milestone_counters.h"
#include "race_calendar.h"

namespace {

enum class Races { all, firstCategory, secondCategory, grandTours };

/// A milestone that grows with a counter of the team, in some races.
struct CounterMilestone {
    Milestone milestone;
    int ResultsItem::*counter;
    Races races;
};
// One gain can feed several rows: a stage won in a grand tour counts for stagesWon,
// stagesWonThisSeason and grandTourStagesWon.
constexpr CounterMilestone counterMilestones[] = {
    {Milestone::stagesWon, &ResultsItem::StageWins, Races::all},
    {Milestone::stagesWonThisSeason, &ResultsItem::StageWins, Races::all},
    {Milestone::racesWon, &ResultsItem::RaceWins, Races::all},
    {Milestone::racesWonThisSeason, &ResultsItem::RaceWins, Races::all},
    {Milestone::firstCategoryRacesWon, &ResultsItem::RaceWins, Races::firstCategory},
    {Milestone::secondCategoryRacesWon, &ResultsItem::RaceWins, Races::secondCategory},
    {Milestone::grandTourStagesWon, &ResultsItem::StageWins, Races::grandTours},
    {Milestone::grandToursWon, &ResultsItem::RaceWins, Races::grandTours},
    {Milestone::grandTourPointsJerseys, &ResultsItem::PointWins, Races::grandTours},
    {Milestone::grandTourMountainJerseys, &ResultsItem::MountainWins, Races::grandTours},
    {Milestone::grandTourYouthJerseys, &ResultsItem::YoungWins, Races::grandTours},
    {Milestone::pointsWon, &ResultsItem::Points, Races::all},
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
    // The win is added first and then read back, so the comparison below already includes it.
    connection.run("UPDATE Hitos SET VecesConsecutivas = VecesConsecutivas + 1 WHERE Hito = ?",
                   Milestone::tripleCrown);
    const int won =
        connection.value("SELECT VecesConsecutivas FROM Hitos WHERE Hito = ?", Milestone::tripleCrown)
            .toInt();
    // Compares for equality, so the milestone counts at the win that completes the set and not
    // again if the number grows further.
    if (won == static_cast<int>(grandTours.size())) countMilestone(connection, Milestone::tripleCrown, 1);
}

}  // namespace

ResultsItem playerResults(Connection& connection) {
    ResultsItem results;
    // The columns are read by position, so their order must match the fields passed to `into`.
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
    // Leaving here also spares the streak below: a stage without the team doesn't end it.
    if (gains.results.Stages == 0) return;  // the team wasn't there
    const auto count = [&](Milestone milestone, int times) {
        // Keeps milestones without a gain untouched, so the table can be run through without
        // testing each counter.
        if (times > 0) countMilestone(connection, milestone, times);
    };

    for (const auto& [milestone, counter, races] : counterMilestones) {
        if (isAmong(race, races)) count(milestone, gains.results.*counter);
    }
    count(Milestone::intermediateSprintsWon, gains.sprintsWon);
    count(Milestone::mountainPoints, gains.mountainPoints);
    if (gains.results.StageWins > 0) {
        // Grows by one for the stage, whatever the size of the gain.
        extendStreak(connection, Milestone::stageWinsInARow, 1);
    } else {
        endStreak(connection, Milestone::stageWinsInARow);
    }
    // Races grows when the race as a whole is counted, so what follows waits for the end of a
    // grand tour that the team has finished.
    if (!isGrandTour(race) || gains.results.Races == 0) return;
    count(Milestone::grandTourPodiums, gains.podiums);
    // The bool counts as 1 or 0, and `count` skips the 0.
    count(Milestone::grandTourTeamPrizes, gains.isBestTeam);
    if (gains.results.RaceWins > 0) countTripleCrown(connection);
}
