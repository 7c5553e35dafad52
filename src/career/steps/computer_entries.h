#pragma once

#include "race_records.h"

#include <array>

class Connection;

/// The other teams choose their riders for the races that begin on `dia`, with their roles in the first
/// stage.
void RegisterTeams(Connection& connection, int dia, int temp, int playerTeam);

/// The same on the morning of a race, if nobody has come because that part of the night failed.
void registerOtherTeams(Connection& connection, int raceCode, int season, int playerTeam);

/// The roles (1 leader, 2 sprinter, 3 helper, 4 free rider, 5 lead-out rider) of a computer team's riders,
/// each with his code, speciality and rating.
QList<int> computerRoles(const FullRaceItem& race, const QList<std::array<int, 3>>& riders);
