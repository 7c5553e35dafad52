#pragma once

#include "club_records.h"
#include "database.h"
#include "day_phase.h"
#include "race_records.h"

/// The work of `ActualizarInscripciones`, on an open database.
void decideEntries(Connection& connection, int playerTeam, int today, int season);

/// What the player's team may have to pay for its stays once entries are decided on the day after `today`.
int mostForStays(Connection& connection, int today);

/// Races of category 1 invite the first division, those of category 3 the second, the others both.
constexpr bool invitesDivision(int raceCategory, int division) {
    return raceCategory == 2 || (raceCategory == 1) == (division == 1);
}

inline constexpr int tookPart = 8;  ///< in a race that is over

/// How far a club's entry in a race has come, for its screens: as `Estado`, but 6 or 7 if the race is open to
/// the first or the second division only, and the club rides in the other one.
constexpr int entryOf(const FullRaceItem& race, int division, bool isOver) {
    return isOver && race.Estado == 5                                     ? tookPart
           : race.Estado != 0 || invitesDivision(race.Category, division) ? race.Estado
           : race.Category == 1                                           ? 6
                                                                          : 7;
}

constexpr bool isForOtherDivision(int entry) { return entry == 6 || entry == 7; }

/// Whether the last stage is ridden, on this day of the season and in this phase.
constexpr bool isRaceOver(const FullRaceItem& race, int day, int phase) {
    const int lastDay = race.StartDate + race.Stages - 1;
    return lastDay < day || (lastDay == day && phase > DayPhase::dueFor(race.Category) + 1);
}

/// What a team pays for its stay at a race, on average. It can be a fifth more or less.
constexpr int averageStay(int stages) { return stages == 1 ? 6000 : 10000; }

/// Draws the 16 teams of each race that begins tomorrow.
class EntryDecisions : public virtual Database {
public:
    /// `today` is the day being entered. All or nothing; throws.
    void ActualizarInscripciones(const QString& db, const TeamItem& club, int today, int season);
    /// Charges the stay at a race of this category and gives the cost.
    int GastoEstancia(const QString& db, int category, int raceCode);
};
