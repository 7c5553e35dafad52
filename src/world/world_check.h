#pragma once

#include "world_builder.h"

#include <QStringList>

class Connection;

/// What is wrong with a game world as the game ships it, a line for each fault. Everything that a code points
/// at has to be there, squads and contracts have to make sense, and every club can live on its sponsors.
QStringList checkWorld(Connection& connection, World world);
