#include "catalogue_repair.h"

#include "career_row.h"
#include "database_copy.h"
#include "log.h"
#include "open_database.h"
#include "save_slots.h"
#include "schema.h"
#include "storage_watch.h"

#include <QDir>

namespace {

/// Throws if a reader of the catalogue would stumble.
void checkCatalogue(const QString& path) {
    Connection catalogue("URI=file:" + path);
    checkOwnFile(catalogue, catalogueSchema);
    mendNames(catalogue, catalogueSchema);
    bringUpToDate(catalogue, catalogueSchema);
    mendValues(catalogue, catalogueSchema);
    QList<GameDataItem> all;
    QList<DBDataItem> databases;
    readSlots(catalogue, all);
    readDatabases(catalogue, databases);
}

/// Has SQLite restore what was being written when the game ended: careers are looked at without their
/// journals.
void finishAll(const QDir& saves) {
    const QStringList careers = saves.entryList({"Slot*.DB"}, QDir::Files);
    for (const QString& name : careers) finishWriting(saves.filePath(name));
    for (const QString& name : careers) attempt([&] { removeOldMarks(saves.filePath(name)); });
}

void raiseLevel(Connection& catalogue, const QString& source) {
    const int level = Connection("URI=file:" + source).value("SELECT Level FROM UserData").toInt();
    catalogue.run("UPDATE UserData SET Level = ?1 WHERE Level < ?1", level);
}

/// The row of a career that the list has lost, if there is a whole one in the file.
std::optional<GameDataItem> findCareer(const QString& path) {
    std::optional<GameDataItem> found;
    const StorageWatch storage;
    const auto failure = failureOf([&] {
        Connection career("URI=file:" + path);
        checkOwnFile(career, gameSchema);
        found = rowOfCareer(career);
    });
    if (failure && storage.hasFailed()) throw Failure(path + ": " + *failure);
    // A damaged career is listed as well, for the player to decide what becomes of it.
    if (failure) found = {.Used = 1, .TeamName = QFileInfo(path).fileName()};
    return found;
}

/// The same for one that is listed. It is looked at without a lock, so that nobody has to wait for it.
std::optional<GameDataItem> lookUpCareer(const QString& path, const GameDataItem& listed) {
    std::optional<GameDataItem> row;
    attempt([&] {
        Connection career(OpenDatabase::openForeign(path));
        row = rowOfCareer(career, listed);
    });
    return row;
}

/// Lists each career as its own file has it. Gives the number of those that the list had lost.
int listCareers(Connection& catalogue, const QDir& saves) {
    QList<GameDataItem> all;
    readSlots(catalogue, all);
    int found = 0;
    for (const GameDataItem& slot : all) {
        const QString path = saves.filePath(QString("Slot%1.DB").arg(slot.Code));
        if (!isDatabaseThere(path)) continue;
        std::optional<GameDataItem> career = slot.Used ? lookUpCareer(path, slot) : findCareer(path);
        if (!career) continue;
        career->Code = slot.Code;
        if (*career == slot) continue;
        storeSlot(catalogue, *career);
        attempt([&] { raiseLevel(catalogue, path); });
        found += !slot.Used;
    }
    return found;
}

/// Slots without a file: nobody has ever played in one that has no date, and nothing of a deleted career
/// stays.
void tidySlots(Connection& catalogue, Connection& shipped, const QDir& saves) {
    QList<GameDataItem> all;
    readSlots(catalogue, all);
    for (const GameDataItem& slot : all) {
        const QString path = saves.filePath(QString("Slot%1.DB").arg(slot.Code));
        if (isDatabaseThere(path)) continue;
        const bool isKnown =
            shipped.value("SELECT count(*) FROM GameData WHERE Code = ?", slot.Code).toInt() == 1;
        if (!isKnown) {
            catalogue.run("DELETE FROM GameData WHERE Code = ?", slot.Code);
        } else if (slot.Used && slot.Season < 1) {
            clearSlot(catalogue, slot.Code);
        } else if (!slot.Used) {
            deleteBackUps(path);
        }
    }
}

/// What a list that can't be read as a whole still tells of the players' worlds.
QList<DBDataItem> readRest(const QString& oldCatalogue) {
    QList<DBDataItem> worlds;
    if (oldCatalogue.isEmpty()) return worlds;
    attempt([&] {
        Connection old(OpenDatabase::openForeign(oldCatalogue));
        readDatabases(old, worlds);
    });
    return worlds;
}

/// The world in the place that `free` describes, as one of the rows has it.
DBDataItem worldIn(const DBDataItem& free, const QList<DBDataItem>& rows, const QDir& saves) {
    const auto isIt = [&](const DBDataItem& row) {
        return row.Available && (row.Code == free.Code || row.Filename == free.Filename);
    };
    DBDataItem world = free;
    const auto row = std::ranges::find_if(rows, isIt);
    if (row != rows.end()) {
        world = *row;
    } else if (isDatabaseThere(saves.filePath(free.Filename))) {
        world.Name = free.Filename;
        world.User = playerOwner;
    } else {
        return free;
    }
    world.Code = free.Code;
    world.Available = 1;
    world.Filename = free.Filename;
    return world;
}

/// Lists the game's own worlds as it ships them, and the players' as they were listed; `rest` is what another
/// list tells of them.
void listDatabases(Connection& catalogue, Connection& shipped, const QList<DBDataItem>& rest,
                   const QDir& saves) {
    QList<DBDataItem> listed;
    QList<DBDataItem> places;
    readDatabases(catalogue, listed);
    readDatabases(shipped, places);
    QList<DBDataItem> right;
    for (const DBDataItem& place : places) {
        right.append(place.User == stockOwner ? place : worldIn(place, listed + rest, saves));
    }
    if (right == listed) return;
    Transaction transaction(catalogue);
    catalogue.run("DELETE FROM DBData");
    for (const DBDataItem& database : right) storeDatabase(catalogue, database);
    transaction.commit();
}

}  // namespace

void addMissingRows(Connection& catalogue, Connection& shipped) {
    Transaction transaction(catalogue);
    Statement add = catalogue.prepare("INSERT OR IGNORE INTO GameData (Code) VALUES (?)");
    for (Statement rows = shipped.query("SELECT Code FROM GameData"); rows.next();) add.run(rows.integer(0));
    add = catalogue.prepare(
        "INSERT OR IGNORE INTO DBData (Code, Available, Name, User, FileName, Description)"
        " VALUES (?, ?, ?, ?, ?, ?)");
    for (Statement rows = shipped.query("SELECT * FROM DBData"); rows.next();) {
        add.run(rows.value(0), rows.value(1), rows.value(2), rows.value(3), rows.value(4), rows.value(5));
    }
    transaction.commit();
}

std::optional<QString> waitForCatalogue(const QString& saves) {
    const QString path = saves + "/Main.DB";
    if (!isDatabaseThere(path)) return {};
    const StorageWatch storage;
    const auto failure = failureOf([&] { Connection("URI=file:" + path).run("BEGIN EXCLUSIVE; ROLLBACK"); });
    return storage.isBusy() ? failure : std::nullopt;
}

CatalogueRepair repairCatalogue(const QString& saves, const QString& package) {
    const QString path = saves + "/Main.DB";
    CatalogueRepair repair;
    if (isDatabaseThere(path)) {
        const StorageWatch storage;
        if (const auto fault = failureOf([&] { checkCatalogue(path); })) {
            if (storage.hasFailed()) throw Failure(path + ": " + *fault);
            repair.oldCatalogue = putAside(path);
            Log::error("The list of careers can't be read (" + *fault + ") and is kept as " +
                       repair.oldCatalogue);
        }
    }
    if (!isDatabaseThere(path)) copyDatabase(package + "/Main.DB", path);

    finishAll(saves);
    Connection catalogue("URI=file:" + path);
    bringUpToDate(catalogue, catalogueSchema);
    Connection shipped("URI=file:" + package + "/Main.DB");
    addMissingRows(catalogue, shipped);
    if (!repair.oldCatalogue.isEmpty()) attempt([&] { raiseLevel(catalogue, repair.oldCatalogue); });
    repair.found = listCareers(catalogue, saves);
    tidySlots(catalogue, shipped, saves);
    listDatabases(catalogue, shipped, readRest(repair.oldCatalogue), saves);
    return repair;
}
