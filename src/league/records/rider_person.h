#pragma once

#include "league_records.h"
#include "rider_records.h"

class Connection;

/// The rider of a career or game world who is behind a user's rider. Code 0 if there is none: another career
/// has somebody else under his code.
RiderItem findPerson(Connection& world, const LeagueRider& rider);

/// The same for those whom nobody here knows, with a face that suits their country: the same for everybody.
RiderItem imaginedPerson(Connection& world, const LeagueRider& rider);
