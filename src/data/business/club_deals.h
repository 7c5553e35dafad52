#pragma once

class Connection;

// Deals of the club, on an open database: what they cost can be part of the same transaction. They throw when
// there is nothing to be had, too.

inline constexpr int sponsorRoom = 5;  ///< places on the jersey

/// Signs a sponsor's offer at the club's level, in percent. What he pays at once is booked elsewhere.
void signSponsor(Connection& connection, int sponsorCode, int level);

/// Has a maker build the club's bikes, in a quality from 1 to 3. All research starts anew, and who was at it
/// is free again.
void signBikeMaker(Connection& connection, int code, int quality);

/// Raises the vehicles of line 1 or 2 by one level, at which a day costs `dailyCost`.
void improveFleet(Connection& connection, int line, int dailyCost);

inline constexpr int bestBikeGrade = 6;    ///< at the desk
inline constexpr int bikeImprovement = 2;  ///< percent more of an ability, by each grade

/// Raises a bike by one grade. `ability` (1 to 3) is the place in the bike's own list: what it is made for
/// first.
void improveBike(Connection& connection, int bikeCode, int ability);
