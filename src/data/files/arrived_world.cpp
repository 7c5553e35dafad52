/*
 * Replaces a player's world in two steps, with the file name in the catalogue row deciding which
 * file counts. takeArrived first stores the row under the waiting name, then moveIn puts the file
 * in the old one's place and corrects the row. finishArrivals repeats the second step for rows
 * that still have the waiting name.
 */
#include "arrived_world.h"

#include "database_copy.h"
#include "deleted_career.h"
#include "save_slots.h"
#include "sql_connection.h"

#include <QDir>
#include <QScopeGuard>

#include <algorithm>

namespace {

void moveIn(Connection& catalogue, const QDir& folder, int place) {
    // If the game ends after the file has moved, the row still names the waiting file. The next
    // call finds no such file and only corrects the row.
    const QString arrived = folder.filePath(arrivedName(place));
    if (isDatabaseThere(arrived)) replaceDatabase(arrived, folder.filePath(customName(place)));
    catalogue.run("UPDATE DBData SET FileName = ? WHERE Code = ?", customName(place), place);
}

}  // namespace

QString customName(int place) { return QString("Custom%1.DB").arg(place); }

QString arrivedName(int place) { return QString("Arrived%1.DB").arg(place); }

// Other free places have no changes.
DBDataItem deletedWorld(int place) { return {.Code = place, .Filename = customName(place), .IsChanged = 1}; }
bool isDeletedWorld(const DBDataItem& row) { return row == deletedWorld(row.Code); }

void takeArrived(Connection& catalogue, const QDir& folder, const DBDataItem& row, const QDateTime& now) {
    const QString arrived = folder.filePath(arrivedName(row.Code));
    // Up to dismiss() no row names the new file, so a failure deletes it.
    auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(arrived); }); });
    const QString old = folder.filePath(customName(row.Code));
    if (isBeingDeleted(old)) finishWorldDeletion(catalogue, row.Code, old);
    QList<DBDataItem> before;
    readDatabases(catalogue, before);
    DBDataItem waiting = row;
    waiting.Filename = arrivedName(row.Code);
    writeNewDatabase(catalogue, waiting, now);
    tidy.dismiss();

    const auto failure = failureOf([&] { moveIn(catalogue, folder, row.Code); });
    // If the waiting file is gone, it has already moved and only the row is behind, which
    // finishArrivals corrects.
    if (succeeded(failure) || !isDatabaseThere(arrived)) return;
    // The old row comes back before the file goes, so that no row names a deleted file.
    storeDatabase(catalogue, *std::ranges::find(before, row.Code, &DBDataItem::Code));
    deleteDatabase(arrived);
    throw Failure(*failure);
}

void finishArrivals(Connection& catalogue, const QDir& folder) {
    QList<DBDataItem> worlds;
    readDatabases(catalogue, worlds);
    for (const DBDataItem& world : worlds) {
        if (world.Filename == arrivedName(world.Code)) moveIn(catalogue, folder, world.Code);
    }
    for (const QString& name : folder.entryList({"Arrived*.DB"}, QDir::Files)) {
        deleteDatabase(folder.filePath(name));
    }
}
