#pragma once

class Connection;
struct CareerDay;

// What the season change does where a club is led from the manager's desk. `today` is the old season's last
// day.

/// Teams go up and down, and everything begins at 0. The player reads how the old season went.
void turnSeason(Connection& connection, const CareerDay& today);
/// A year later: riders change teams, and those without a contract go. The player reads who comes and goes.
void changeTeams(Connection& connection, const CareerDay& today);
/// Newcomers join a pool of free riders that has become too small; there are twice as many then.
void GenerateNewFreeRiders(Connection& connection);
/// The young get better, the old lose a little; how much, their age and potential decide.
void SeasonTraining(Connection& connection);
/// The other teams plan their riders' form over the season.
void planComputerForms(Connection& connection, int playerTeam);
/// A team's level is the average of its riders.
void UpdateAverages(Connection& connection);
