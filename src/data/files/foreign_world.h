#pragma once

#include <QString>

class Connection;

/// Puts the game world of a file in the place of `to`. The file may come from another player, or be damaged:
/// what gets in are the rows that a world consists of, each value checked, in tables of the game's own
/// making. Names that are too long are cut. Throws if that gives no world to play in; `to` is then as it was.
/// `from` and `to` may be the same.
void importWorld(const QString& from, const QString& to);

/// Throws unless a career can be played in the database's world.
void checkPlayable(Connection& connection);
