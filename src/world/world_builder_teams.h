#pragma once

#include "world_builder_people.h"

/// The teams of the world with their squads, and the riders who are free. Needs the countries.
void fillTeams(Connection& connection, const QString& sources, World world, PeopleBook& people);
