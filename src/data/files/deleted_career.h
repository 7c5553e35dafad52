#pragma once

#include <QString>

class Connection;

// Careers and players' worlds are deleted in two steps, because the device may be full or the game may end at
// any moment. First the file gives its room back and gets another name: from then on there is no such career.
// The list of careers, journals and backups follow, at the next start at the latest.

/// Throws if the file can't be deleted: then all is as it was. Without a file there is nothing to do.
void beginDeletion(const QString& path);
/// Whether a deletion has begun that hasn't come to its end.
bool isBeingDeleted(const QString& path);
/// Frees the slot in the list of careers, and leaves nothing of the career in the file `path`. Throws.
void finishDeletion(Connection& catalogue, int slot, const QString& path);
/// The same for a player's world. Its place in the list remembers that nothing older is known of it.
void finishWorldDeletion(Connection& catalogue, int place, const QString& path);
