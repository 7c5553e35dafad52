#pragma once

class Connection;

/// What a milestone's prize is paid in.
enum class MilestonePrize { tokens = 1, money = 2 };

/// Adds the milestones that a save lacks, each with its own code, 1 to 43. Those that are there stay.
void addMissingMilestones(Connection& connection);
