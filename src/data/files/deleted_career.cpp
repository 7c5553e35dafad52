#include "deleted_career.h"

#include "arrived_world.h"
#include "database_copy.h"
#include "open_database.h"
#include "save_slots.h"
#include "sql_connection.h"

#include <QFile>

namespace {

QString doomed(const QString& path) { return path + ".deleted"; }

/// The name stays, as the mark of what is left to do.
void giveRoomBack(const QString& path) {
    QFile file(path);
    if (file.resize(0)) return;
    removeFile(path);
    file.open(QFile::WriteOnly);
}

}  // namespace

void beginDeletion(const QString& path) {
    if (!QFile::exists(path)) return;
    OpenDatabase::closeIdle();
    renameFile(path, doomed(path));
    const auto failure = failureOf([&] { giveRoomBack(doomed(path)); });
    if (!failure) return;
    renameFile(doomed(path), path);
    throw Failure(*failure);
}

bool isBeingDeleted(const QString& path) { return QFile::exists(doomed(path)); }

void finishDeletion(Connection& catalogue, int slot, const QString& path) {
    if (isBeingDeleted(path)) giveRoomBack(doomed(path));
    if (!isDatabaseThere(path)) {  // else somebody has put one there since
        clearSlot(catalogue, slot);
        deleteDatabase(path);
        deleteBackUps(path);
    }
    removeFile(doomed(path));
}

void finishWorldDeletion(Connection& catalogue, int place, const QString& path) {
    if (isBeingDeleted(path)) giveRoomBack(doomed(path));
    storeDatabase(catalogue, deletedWorld(place));  // a file that was put there since is another world
    if (!isDatabaseThere(path)) deleteDatabase(path);
    removeFile(doomed(path));
}
