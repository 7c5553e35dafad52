#pragma once

#include "career_change.h"

/// The work between two days of a club led from headquarters, and between two seasons, in its order.
extern const QList<CareerChange::Step> hubNightSteps;
extern const QList<CareerChange::Step> hubSeasonSteps;

/// Stores what the coming night takes for staff, bikes and vehicles as the day's figures. After every deal.
void showNightCosts(Connection& connection);
/// The same for the season's last night, which pays next season's people, and no bikes or vehicles.
void showLastNightCosts(Connection& connection, const QList<RiderItem>& nextSquad);

/// Mends a season change that went wrong: runs its steps once more, from this one (1 to 12) on, in the season
/// that has begun. All of it or nothing; a step that fails is left out. Throws.
void repeatSeasonSteps(SQLiteControl& database, int slot, int from);
