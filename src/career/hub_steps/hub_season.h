#pragma once

class Connection;
struct CareerDay;

// What the season change does where a club is led from headquarters. `today` is the old season's last day.

/// Remembers the season's results, and sends everybody home from races, camps and searches.
void closeSeason(Connection& connection, const CareerDay& today);
/// A year later: contracts end and begin, riders grow and retire, and the club's deals are over. The player
/// reads who comes and goes.
void changeSquads(Connection& connection, const CareerDay& today);
/// Each of the other teams has enough riders with a contract, and there are enough free ones.
void completeWorld(Connection& connection, const CareerDay& today);
