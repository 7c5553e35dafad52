#pragma once

struct CareerDay;
class Connection;
struct RiderWish;

/// Team 1 settles its squad on this day of the season, each other one a day after the one before.
constexpr int firstTransferDay = 6;

/// A computer team settles its squad of the next season: it renews, signs free riders and buys from others.
void OtherRenewAndTransfers(Connection& connection, const CareerDay& today, int team);

/// Before the season changes: teams that would begin the next one with fewer than 15 riders sign free ones.
void completeSquads(Connection& connection, const CareerDay& today);

/// A newcomer for the free pool, with a speciality, a country and some talent by chance.
RiderWish anyNewcomer();
