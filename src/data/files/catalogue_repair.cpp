#include "catalogue_repair.h"

#include "arrived_world.h"
#include "career_row.h"
#include "database_copy.h"
#include "database_files.h"
#include "deleted_career.h"
#include "file_marks.h"
#include "log.h"
#include "open_database.h"
#include "save_slots.h"
#include "schema.h"
#include "storage_watch.h"
#include "strange_journal.h"

#include <QDir>
#include <QRegularExpression>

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
    for (const QString& name : careers) {
        putStrangeJournalAside(saves.filePath(name));
        finishWriting(saves.filePath(name));
    }
    for (const QString& name : careers) attempt([&] { removeOldMarks(saves.filePath(name)); });
}

QString careerPath(const QDir& saves, int slot) { return saves.filePath(QString("Slot%1.DB").arg(slot)); }

/// `source` is a career, or another list.
void raiseLevel(Connection& catalogue, Connection& source) {
    constexpr int highest = 3;  // that can be won
    const int level = std::min(source.value("SELECT max(Level) FROM UserData").toInt(), highest);
    catalogue.run("UPDATE UserData SET Level = ?1 WHERE Level < ?1", level);
}

/// Lists a career as its own file has it. Tells whether the list had lost it.
bool listCareer(Connection& catalogue, const QString& path, const GameDataItem& slot) {
    std::optional<CareerRow> row;
    const StorageWatch storage;
    const auto failure = failureOf([&] {
        if (!slot.Used) {
            Connection career("URI=file:" + path);
            if (!isFromNewerGame(career, gameSchema)) checkOwnFile(career, gameSchema);
        }
        // Without a lock, so that nobody has to wait for it
        Connection career(OpenDatabase::openForeign(path));
        // A free slot's row may be that of a career which was never finished being made.
        row = CareerRow::read(career, slot.Used ? slot : GameDataItem{.Code = slot.Code});
        if (row && row->toList(catalogue)) attempt([&] { raiseLevel(catalogue, career); });
    });
    if (slot.Used) return false;
    if (failure && storage.hasFailed()) throw Failure(path + ": " + *failure);
    // A damaged career is listed as well, for the player to decide what becomes of it.
    if (failure) storeSlot(catalogue, {.Code = slot.Code, .Used = 1, .TeamName = QFileInfo(path).fileName()});
    return failure || row;
}

/// Gives the number of careers that the list had lost.
int listCareers(Connection& catalogue, const QDir& saves) {
    QList<GameDataItem> all;
    readSlots(catalogue, all);
    int found = 0;
    for (const GameDataItem& slot : all) {
        const QString path = careerPath(saves, slot.Code);
        if (isBeingDeleted(path)) attempt([&] { finishDeletion(catalogue, slot.Code, path); });
        if (isDatabaseThere(path)) found += listCareer(catalogue, path, slot);
    }
    return found;
}

/// Nothing of a deleted career stays, nor of one that was never finished being made. A career whose file is
/// missing stays listed, since the file may be put back; but nobody has ever played in one that has no date.
void tidySlots(Connection& catalogue, Connection& shipped, const QDir& saves) {
    QList<GameDataItem> all;
    readSlots(catalogue, all);
    for (const GameDataItem& slot : all) {
        const bool isThere = isDatabaseThere(careerPath(saves, slot.Code));
        const bool isKnown =
            shipped.value("SELECT count(*) FROM GameData WHERE Code = ?", slot.Code).toInt() == 1;
        const bool isFree = !slot.Used || (!isThere && slot.Season < 1);
        if (!isThere && !isKnown) {
            catalogue.run("DELETE FROM GameData WHERE Code = ?", slot.Code);
        } else if (isFree && slot != GameDataItem{.Code = slot.Code}) {
            clearSlot(catalogue, slot.Code);
        }
    }
}

/// What lists that were put aside still tell: the manager's level, and the players' worlds, of which the
/// latest list knows best. Also an earlier start may have put them there, which had no room for a new list or
/// was killed, or an older game.
QList<DBDataItem> readPutAside(Connection& catalogue, const QDir& saves) {
    static const QRegularExpression ending("aside\\d+$");
    QList<DBDataItem> worlds;
    for (const QString& name : saves.entryList({"Main.DB.aside*"}, QDir::Files, QDir::Time).filter(ending)) {
        attempt([&] {
            Connection old(OpenDatabase::openForeign(saves.filePath(name)));
            attempt([&] { raiseLevel(catalogue, old); });
            readDatabases(old, worlds);
        });
    }
    return worlds;
}

/// The world in the place that `free` describes, as the first row has it that knows it.
DBDataItem worldIn(const DBDataItem& free, const QList<DBDataItem>& rows, const QDir& saves) {
    const auto knowsIt = [&](const DBDataItem& row) {
        const bool isNamed = !row.Name.isEmpty() && row.Name != row.Filename;
        return (isNamed || isDeletedWorld(row)) && (row.Code == free.Code || row.Filename == free.Filename);
    };
    const auto row = std::ranges::find_if(rows, knowsIt);
    const bool isThere = isDatabaseThere(saves.filePath(free.Filename));
    DBDataItem world = row != rows.end() ? *row : free;
    if (isThere && isDeletedWorld(world)) {
        world = free;
        world.Name = ownMensWorld;  // has no name; older lists would know the deleted one's
        world.User = playerOwner;
    } else if (row == rows.end() && isThere) {
        world.Name = free.Filename;
        world.User = playerOwner;
    }
    world.Code = free.Code;
    world.Available = isThere;
    world.Filename = free.Filename;
    return world;
}

/// Lists the game's own worlds as it ships them, and the players' as they were listed; `rest` is what other
/// lists tell of them.
void listDatabases(Connection& catalogue, Connection& shipped, const QList<DBDataItem>& rest,
                   const QDir& saves) {
    QList<DBDataItem> listed;
    QList<DBDataItem> places;
    readDatabases(shipped, places);
    for (const DBDataItem& place : places) {
        const QString path = saves.filePath(place.Filename);
        if (isBeingDeleted(path)) finishWorldDeletion(catalogue, place.Code, path);
    }
    readDatabases(catalogue, listed);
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
    putStrangeJournalAside(path);
    const StorageWatch storage;
    const auto failure = failureOf([&] { Connection("URI=file:" + path).run("BEGIN EXCLUSIVE; ROLLBACK"); });
    return storage.isBusy() ? failure : std::nullopt;
}

CatalogueRepair repairCatalogue(const QString& saves, const QString& package) {
    const QString path = saves + "/Main.DB";
    CatalogueRepair repair;
    std::optional<QString> fault;
    if (isDatabaseThere(path)) {
        putStrangeJournalAside(path);
        const StorageWatch storage;
        fault = failureOf([&] { checkCatalogue(path); });
        if (fault && storage.hasFailed()) throw Failure(path + ": " + *fault);
    }
    if (fault) {
        attempt([&] {
            Connection list("URI=file:" + path);
            repair.isFromNewerGame = isFromNewerGame(list, catalogueSchema);
        });
    }
    if (fault || !isDatabaseThere(path)) {
        writeDatabase(path, [&](Connection& fresh) {
            Connection("URI=file:" + package + "/Main.DB").copyTo(fresh);
            // Not before there is room for the new one: the next start has to know what was wrong.
            if (fault) repair.oldCatalogue = putAside(path);
        });
    }
    if (fault) {
        Log::error("The list of careers can't be read (" + *fault + ") and is kept as " +
                   repair.oldCatalogue);
    }

    finishAll(saves);
    Connection catalogue("URI=file:" + path);
    bringUpToDate(catalogue, catalogueSchema);
    Connection shipped("URI=file:" + package + "/Main.DB");
    const int rows = catalogue.value("SELECT count(*) FROM GameData").toInt();
    const int used = catalogue.value("SELECT count(*) FROM GameData WHERE Used = 1").toInt();
    // The first start gives the list its number: one without is new, in the place of a lost one.
    const bool isWhole = used > 0 || (rows > 0 && fileMark(catalogue, ownNumberMark));
    addMissingRows(catalogue, shipped);
    const int found = listCareers(catalogue, saves);
    if (!isWhole) repair.found = found;  // else somebody has put a career's file there
    tidySlots(catalogue, shipped, saves);
    finishArrivals(catalogue, saves);
    listDatabases(catalogue, shipped, readPutAside(catalogue, saves), saves);
    attempt([&] { giveOwnNumber(catalogue); });
    return repair;
}
