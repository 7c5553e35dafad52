#pragma once

#include "sql_connection.h"

/// Leaves the running camp, its riders and its trainer this many days. On an open database; errors throw.
void shortenCamp(Connection& connection, int campCode, int trainerCode, int remainingDays);
