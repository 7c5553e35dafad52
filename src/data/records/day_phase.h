#pragma once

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
