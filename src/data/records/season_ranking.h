#pragma once

/// The columns of `Team` that rank the teams of a season. No two teams tie on all of them.
inline constexpr auto teamRanking = "Points DESC, RaceWins DESC, StageWins DESC, Level DESC, TeamCode DESC";
/// The same of `Rider` for the riders.
inline constexpr auto riderRanking =
    "Rider.Points DESC, Rider.RaceWins DESC, Rider.StageWins DESC, Average DESC, RiderCode";
