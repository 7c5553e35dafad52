/*
 * Creates, replaces and removes whole database files in the save folder and enters the result in
 * the catalogue. Files from the package are copied as they are, while players' databases go
 * through `importWorld`, which rebuilds and checks them. `paths[0]` decides which file the rest of
 * the game works on. The editor works on one scratch copy: `CreateCustomTemp` makes it or
 * `openTemporal` takes up an earlier one, `CopyTemptoCustom` stores it as a player's database, and
 * `BorrarTemporal` deletes it.
 */
#include "database_files.h"

#include "arrived_world.h"
#include "catalogue_repair.h"
#include "database_copy.h"
#include "deleted_career.h"
#include "file_marks.h"
#include "foreign_world.h"
#include "log.h"
#include "save_slots.h"
#include "schema.h"
#include "storage_watch.h"

#include <QDir>
#include <QFile>
#include <QScopeGuard>

namespace {

/// The databases that a game can start from, by their code; all other codes mean the men's template.
QString sourceOf(int originalDB) {
    switch (originalDB) {
        case 1:
            return "DefaultF.DB";
        case 3:
            return "Custom3.DB";
        case 4:
            return "Custom4.DB";
        default:
            return "Default.DB";
    }
}

/// Whether a player made the database, who may be anybody.
bool isCustom(int originalDB) { return originalDB == 3 || originalDB == 4; }

// Codes 0 and 1 belong to the stock owner. Code 2 takes the men's template too, but counts as
// another's, like 3 and 4.
QString ownerOf(int originalDB) { return originalDB <= 1 ? stockOwner : otherOwner; }

const QString scratchCopy = "/CustomTemp.DB";

void writeFile(const QString& path, const QByteArray& content) {
    QFile file(path);
    // −1 stands for a file that didn't open and never equals a size, so even empty content isn't
    // taken for written then.
    const qint64 written = file.open(QFile::WriteOnly) ? file.write(content) : -1;
    // `write` may only fill a buffer, so a full device can show itself as late as `flush`: 1000 of
    // 1000 bytes are taken, the flush fails, and as `written` isn't negative this counts as full.
    if (written == content.size() && file.flush()) return;
    const bool isFull = written >= 0 || file.error() == QFile::ResourceError;  // it takes a part first
    StorageWatch::latest() = isFull ? StorageWatch::full : StorageWatch::refused;
    throw StorageFailure(path + ": " + (isFull ? "the device is full" : file.errorString()));
}

}  // namespace

bool isWomens(Connection& connection) {
    return connection.value("SELECT count(*) FROM Nombres WHERE Codigo = 1 AND Nombre = ?", womensMarkerName)
               .toInt() > 0;
}

void DatabaseFiles::openBase(int originalDB) {
    const QString name = '/' + sourceOf(originalDB);
    const QString db = "URI=file:" + saveFolder + name;
    const auto check = [&] {
        Connection connection(db);
        checkOwnFile(connection, gameSchema);
    };
    if (isCustom(originalDB)) {
        // Source and target are the same file. That works because the new world is written to a
        // draft beside it, which takes its place only when it is complete and has passed the
        // checks.
        importWorld(saveFolder + name, saveFolder + name);
    } else if (!isDatabaseThere(saveFolder + name) || failureOf(check)) {
        // Replaces a template that is missing, empty or fails its check; one that passes stays as
        // it is.
        copyDatabase(packageFolder + name, saveFolder + name);
    }
    // Set last, so that a throw above leaves the former database in play.
    paths[0] = db;
}

bool DatabaseFiles::DuplicateDBforPlaying(int slot, int originalDB, const TeamData& data) {
    const QString path = slotPath(slot);
    const QString source = saveFolder + '/' + sourceOf(originalDB);
    // A file that is there already is used as it is, so a second try after a failure below goes on
    // with it. A failure of this copy throws, while one in the steps below gives false, with the
    // slot's file already in play.
    if (!isDatabaseThere(path)) (isCustom(originalDB) ? importWorld : copyDatabase)(source, path);
    defaultDBPath = paths[0] = "URI=file:" + path;

    return succeeded(failureOf([&] {
                         Connection connection(paths[0]);
                         bringUpToDate(connection, gameSchema);
                         setOwner(connection, ownerOf(originalDB));
                         giveOwnNumber(connection);
                         // The catalogue comes last: it hears of the game only once the file has
                         // its tables, owner and number.
                         Connection catalogue(mainDBPath);
                         writeNewGame(catalogue, slot, originalDB, data, deviceTime());
                     }),
                     "Error UpdateGame data: ");
}

void DatabaseFiles::SustituirDBs() {
    Connection newer("URI=file:" + packageFolder + "/Main.DB");
    Connection catalogue(mainDBPath);
    const int version = catalogue.value("SELECT Version FROM VersionDB").toInt();
    // Equal versions count as up to date: 12 against 12 changes nothing, 11 against 12 goes on.
    if (version >= newer.value("SELECT Version FROM VersionDB").toInt()) {
        Log::write("UltimaVersion de base de datos: " + QString::number(version));
        return;
    }
    copyDatabase(packageFolder + "/Default.DB", saveFolder + "/Default.DB");
    // The catalogue isn't replaced like the template, because it holds the list of save slots; it
    // only receives rows from the newer one.
    addMissingRows(catalogue, newer);
    // Last: until it is done, the next start tries again.
    catalogue.run("UPDATE VersionDB SET Version = ?", newer.value("SELECT Version FROM VersionDB"));
}

bool DatabaseFiles::ConfirmarBorradoCustom(int number) {
    const QString path = saveFolder + '/' + customName(number);
    // A deletion that can't begin puts the file back under its name, so false means that the
    // world, if there was one, is still there.
    if (!isDatabaseThere(path) || !attempt([&] { beginDeletion(path); })) return false;
    // On a full device the list may not take it now; without its file there is no such world any more.
    attempt([&] {
        Connection catalogue(mainDBPath);
        finishWorldDeletion(catalogue, number, path);
    });
    return true;
}

bool DatabaseFiles::CreateCustomTemp(int sex) {
    const QString path = saveFolder + scratchCopy;
    // Has to be asked before the copy. A failed copy leaves an earlier scratch file whole: then
    // the method gives false and `defaultDBPath` names that file, while `paths[0]` stays. Without
    // an earlier one it throws.
    const bool hadOne = isDatabaseThere(path);
    const auto failure =
        failureOf([&] { copyDatabase(packageFolder + (sex == 1 ? "/DefaultF.DB" : "/Default.DB"), path); });
    if (failure && !hadOne) throw Failure(*failure);
    defaultDBPath = "URI=file:" + path;
    if (!succeeded(failure)) return false;
    paths[0] = defaultDBPath;
    return true;
}

bool DatabaseFiles::CreateCustomTemp(int customNumber, int) {
    Log::write("custom number: " + QString::number(customNumber));
    importWorld(saveFolder + '/' + customName(customNumber), saveFolder + scratchCopy);
    // Reached only after a complete import; a failure arrives as an exception, never as false.
    paths[0] = defaultDBPath = "URI=file:" + saveFolder + scratchCopy;
    return true;
}

bool DatabaseFiles::BorrarTemporal() {
    const QString path = saveFolder + scratchCopy;
    Log::write(path);
    // Nothing to delete counts as success.
    if (!isDatabaseThere(path)) {
        Log::write("No existe/se encuentra la base de datos");
        return true;
    }
    return succeeded(failureOf([&] { deleteDatabase(path); }),
                     "Error al borrar base de: " + path + " Error: ");
}

void DatabaseFiles::openTemporal() {
    const QString path = saveFolder + scratchCopy;
    if (!isDatabaseThere(path)) throw Failure("There is no " + path);
    const QString db = "URI=file:" + path;
    Connection connection(db);
    checkOwnFile(connection, gameSchema);
    // Only a file that passed the check gets into play; otherwise both paths keep their values.
    paths[0] = defaultDBPath = db;
}

void DatabaseFiles::takeSharedWorld(const DBDataItem& row, const QByteArray& file) {
    const QString download = saveFolder + "/Arrived.DB";
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(download); }); });
    // Clears what an interrupted earlier download left, its journal included, which SQLite would
    // otherwise play into the new file. The guard above removes the download on every way out.
    deleteDatabase(download);
    writeFile(download, file);
    // The world first gets its arrival name, and `takeArrived` follows with the row, so a file
    // that fails the import never reaches the catalogue.
    importWorld(download, saveFolder + '/' + arrivedName(row.Code));
    Connection catalogue(mainDBPath);
    takeArrived(catalogue, QDir(saveFolder), row, deviceTime());
}

bool DatabaseFiles::CopyTemptoCustom(int number, const DBDataItem& changed) {
    const QString scratch = saveFolder + scratchCopy;
    if (!isDatabaseThere(scratch)) throw Failure("There is no " + scratch);
    Connection connection("URI=file:" + scratch);
    const QString kind = isWomens(connection) ? ownWomensWorld : ownMensWorld;

    DBDataItem row{
        number,       1, changed.Name.isEmpty() ? kind : changed.Name, playerOwner, customName(number),
        "New " + kind};
    // For a world by somebody else the given row replaces the one built above, with its name,
    // author and code. That code has to fit `number`, which names the file.
    if (!changed.User.isEmpty() && changed.User != playerOwner) {
        row = changed;
        // Cuts `dateLength` characters and one more off the end; a shorter description becomes
        // empty.
        row.Description.chop(dateLength + 1);
        row.IsChanged = 1;
    }
    const bool isStored = attempt([&] {
        copyDatabase(scratch, saveFolder + '/' + arrivedName(number));
        Connection catalogue(mainDBPath);
        takeArrived(catalogue, QDir(saveFolder), row, deviceTime());
    });
    // Set whether or not the world was stored. `paths[0]` isn't touched, so the database in play
    // stays the same.
    defaultDBPath = "URI=file:" + packageFolder + "/Default.DB";
    return isStored;
}
