#pragma once

#include "league_records.h"

#include <QList>

class LeagueWorld;

/// How good a rider is in a time trial. No player sends that: his rating counts, and time trialists are
/// better than theirs, as who pulls a bunch over flat roads is no match for them.
int timeTrialOf(const LeagueRider& rider);

/// Lowers a user's riders to what the computer teams of the same world have. They come from his career, where
/// he can make them as good as he likes, and where nobody can check them.
void lowerToComputerTeams(QList<LeagueRider>& lineUp, const LeagueWorld& world);
