#pragma once

struct CareerDay;
class Connection;
struct RiderWish;

/// A computer team settles its squad of the next season: it renews, signs free riders and buys from others.
void OtherRenewAndTransfers(Connection& connection, const CareerDay& today, int team);

/// A newcomer for the free pool, with a speciality, a country and some talent by chance.
RiderWish anyNewcomer();
