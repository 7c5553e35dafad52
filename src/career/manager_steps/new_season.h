#pragma once

class Connection;

// What a season change does to the world, besides contracts and results.

/// Newcomers join a pool of free riders that has become too small; there are twice as many then.
void GenerateNewFreeRiders(Connection& connection);
/// The young get better, the old lose a little; how much, their age and potential decide.
void SeasonTraining(Connection& connection);
/// The other teams plan their riders' form over the season.
void planComputerForms(Connection& connection, int playerTeam);
/// A team's level is the average of its riders.
void UpdateAverages(Connection& connection);
