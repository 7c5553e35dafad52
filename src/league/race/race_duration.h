#pragma once

/// Seconds of the race for each second of the host: the one that a road race starts with, and the least that
/// is usual. Long stages go by faster.
inline constexpr int usualSpeed = 20;
int roadRaceSpeed(int km);
inline constexpr int finaleSpeed = 5;  ///< in the last 10 km of a road race, which everybody watches
inline constexpr int timeTrialSpeed = 50;

/// About how many minutes players need for an online race, until its result is there. `stageType` is a
/// StageType.
int usualMinutes(int km, int stageType);
