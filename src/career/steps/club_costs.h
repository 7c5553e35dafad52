#pragma once

class Connection;

// What the player's club pays and earns in a day. All of this throws.
//
//     inTransaction(manager->db(), UpdateSquadSalary);

int RecalculateSquadSalary(Connection& connection);
int RecalculateSubSalary(Connection& connection);  ///< of the youths
int CalculateFleetCost(Connection& connection);
int CalculateMaterialCost(Connection& connection);

constexpr int improvedBikeCost = 500;  ///< a day, for each grade above the first

/// What vehicles of a level (1 to 10) cost in a day.
int fleetCost(int level);

// They store today's figure, which moves no money. Call them when what they are about has changed.

void UpdateSquadSalary(Connection& connection);
void UpdateSubSalary(Connection& connection);
void UpdateSponsorShare(Connection& connection);
void UpdateMaterialAndFleetCost(Connection& connection);

// They pay, once a day.

void PaySquads(Connection& connection);
void PayMaterialAndFleets(Connection& connection);
