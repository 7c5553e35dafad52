#pragma once

#include "race_records.h"

#include <optional>

class Connection;
class TrialRace;
struct StageMorning;

// The order of a time trial's starts and the rides that are over, kept in the career until the stage is
// stored or left: if the game ends before that, the trial goes on with them.

/// While nobody is on the road. Replaces what was kept before.
void keepRides(Connection& career, const TrialRace& race);
/// Before the first start.
void takeUpRides(Connection& career, TrialRace& race);
/// How a trial ends that the player comes back to no more: the rides that are over count, all others start at
/// once. Without such rides there is no result.
std::optional<FinishedStage> endKeptTrial(Connection& career, const StageMorning& morning);
