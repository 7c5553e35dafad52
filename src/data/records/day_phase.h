#pragma once

#include <array>

inline constexpr int daysOfSeason = 72;

/// A day's phases, as `GameDataItem::Status` has them. Phases 0, 2 and 4 are due for the race of category 3,
/// 2 and 1; while the player is in it, the phase is one higher.
namespace DayPhase {

constexpr int racesOver = 6;  ///< the last one: the day can end

/// The category whose race is due or being ridden.
constexpr int categoryOf(int phase) { return 3 - phase / 2; }
/// The phase in which a category's race is due.
constexpr int dueFor(int category) { return 2 * (3 - category); }
constexpr bool isInRace(int phase) { return phase < racesOver && phase % 2 == 1; }

}  // namespace DayPhase

/// The one rule for the evening of a season's last day, once its races are over: "now" means the next season.
/// Whatever is agreed on then lasts into it or isn't offered, and what the night books is the new season's.
/// `date` is day, phase and season, as `GameDate` reads them.
constexpr bool isSeasonOver(const std::array<int, 3>& date) {
    return date[0] == daysOfSeason && date[1] >= DayPhase::racesOver;
}
/// The shortest contract that begins now, in seasons: nobody signs for the last day alone.
constexpr int shortestContract(const std::array<int, 3>& date) { return date[0] == daysOfSeason ? 2 : 1; }
