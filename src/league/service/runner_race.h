#pragma once

#include "league_call.h"
#include "league_races.h"

/// The race that a runner names by world, code ("Grupo"), race and, mostly, stage. Throws a BadValue if there
/// is none like it.
HostedRace raceOfRunner(League& league, const LeagueCall& call, const char* raceKey);
