#pragma once

#include "save_records.h"

#include <QDateTime>

class Connection;
class QDir;

// A player's world and its row in the catalogue are two files that have to change together, whenever the game
// may end. The new world waits beside the old one until the row names its file. From then on it counts, and
// takes the old one's place, at the next start at the latest.

QString customName(int place);   ///< the file of the world in this place
QString arrivedName(int place);  ///< where the next one waits
/// The row of a place whose world the player has deleted.
DBDataItem deletedWorld(int place);
bool isDeletedWorld(const DBDataItem& row);
/// Takes over the world that waits, with its row. Throws; all is as it was then, and nothing waits any more.
void takeArrived(Connection& catalogue, const QDir& folder, const DBDataItem& row, const QDateTime& now);
/// Finishes what an earlier game began, and deletes what had not fully arrived. Throws.
void finishArrivals(Connection& catalogue, const QDir& folder);
