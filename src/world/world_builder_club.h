#pragma once

#include <QString>

class Connection;

/// What every club meets: sponsors, makers of bikes, camps, vehicles, the shop, the books, and the slots for
/// training and scouting.
void fillClubTables(Connection& connection, const QString& sources);
