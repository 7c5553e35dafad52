#pragma once

#include "league_records.h"

struct RiderItem;

/// A career's rider as he rides in the league: his skills as they are today, weighted for each kind of road.
/// The game rates its player's riders with it, and the service those of the computer teams, so that both
/// sides are rated alike. His codes and his team are left to the caller.
LeagueRider ratedForLeague(const RiderItem& rider);
