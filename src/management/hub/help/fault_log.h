#pragma once

#include <array>

class Preferences;

/// What goes wrong in the nights of a career is noted in the preference "ErrorLog" and its slot, for a
/// report. Begins these notes when they are missing, on the season's second day, and when they have become
/// long. `day` as in `Desk`.
void tidyFaultLogs(Preferences& preferences, int slot, const std::array<int, 3>& day);
/// Logs if the last night or season's change of the slot was broken off. Nights note how far they are in
/// "LastAct" and "LastActSeason".
void logBrokenNight(Preferences& preferences, int slot, const std::array<int, 3>& day);
