#include "catalogue_repair.h"

#include "database_copy.h"
#include "log.h"
#include "save_slots.h"
#include "schema.h"
#include "storage_watch.h"

#include <QDir>

namespace {

/// Throws if a reader of the catalogue would stumble.
void checkCatalogue(const QString& path) {
    Connection catalogue("URI=file:" + path);
    checkOwnFile(catalogue, catalogueSchema);
    bringUpToDate(catalogue, catalogueSchema);
    QList<GameDataItem> all;
    QList<DBDataItem> databases;
    readSlots(catalogue, all);
    readDatabases(catalogue, databases);
}

void raiseLevel(Connection& catalogue, const QString& source) {
    const int level = Connection("URI=file:" + source).value("SELECT Level FROM UserData").toInt();
    catalogue.run("UPDATE UserData SET Level = ?1 WHERE Level < ?1", level);
}

/// The career in the file, if it is a whole one.
std::optional<GameDataItem> findCareer(const QString& path) {
    QList<GameDataItem> found;
    const StorageWatch storage;
    const auto failure = failureOf([&] {
        Connection career("URI=file:" + path);
        checkOwnFile(career, gameSchema);
        readSlots(career, found);
    });
    if (failure && storage.hasFailed()) throw Failure(path + ": " + *failure);
    // A damaged career is listed as well, for the player to decide what becomes of it.
    if (failure) found = {{.TeamName = QFileInfo(path).fileName()}};
    return found.isEmpty() ? std::nullopt : std::optional(found[0]);
}

/// Lists the careers in slots that count as free; gives their number.
int listCareers(Connection& catalogue, const QDir& saves) {
    QList<GameDataItem> all;
    readSlots(catalogue, all);
    int found = 0;
    for (const GameDataItem& slot : all) {
        const QString path = saves.filePath(QString("Slot%1.DB").arg(slot.Code));
        if (slot.Used || !isDatabaseThere(path)) continue;
        std::optional<GameDataItem> career = findCareer(path);
        if (!career) continue;
        career->Code = slot.Code;
        career->Used = 1;
        storeSlot(catalogue, *career);
        attempt([&] { raiseLevel(catalogue, path); });
        ++found;
    }
    return found;
}

void listDatabases(Connection& catalogue, const QDir& saves) {
    QList<DBDataItem> databases;
    readDatabases(catalogue, databases);
    for (const DBDataItem& database : databases) {
        if (database.Available || !isDatabaseThere(saves.filePath(database.Filename))) continue;
        catalogue.run("UPDATE DBData SET Available = 1, Name = FileName, User = 'User' WHERE Code = ?",
                      database.Code);
    }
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

    Connection catalogue("URI=file:" + path);
    bringUpToDate(catalogue, catalogueSchema);
    Connection shipped("URI=file:" + package + "/Main.DB");
    addMissingRows(catalogue, shipped);
    if (!repair.oldCatalogue.isEmpty()) attempt([&] { raiseLevel(catalogue, repair.oldCatalogue); });
    repair.found = listCareers(catalogue, saves);
    listDatabases(catalogue, saves);
    return repair;
}
