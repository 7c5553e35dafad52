#pragma once

class Connection;
class TrialRace;

// The order of a time trial's starts and the rides that are over, kept in the career until the stage is
// stored or left: if the game ends before that, the trial goes on with them.

/// While nobody is on the road. Replaces what was kept before.
void keepRides(Connection& career, const TrialRace& race);
/// Before the first start.
void takeUpRides(Connection& career, TrialRace& race);
