#include "database_files.h"

#include "catalogue_repair.h"
#include "database_copy.h"
#include "foreign_world.h"
#include "log.h"
#include "save_slots.h"
#include "schema.h"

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

QString ownerOf(int originalDB) { return originalDB <= 1 ? stockOwner : otherOwner; }

QString customName(int number) { return "Custom" + QString::number(number) + ".DB"; }

const QString scratchCopy = "/CustomTemp.DB";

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
        importWorld(saveFolder + name, saveFolder + name);
    } else if (!isDatabaseThere(saveFolder + name) || failureOf(check)) {
        copyDatabase(packageFolder + name, saveFolder + name);
    }
    paths[0] = db;
}

bool DatabaseFiles::DuplicateDBforPlaying(int slot, int originalDB, const TeamData& data) {
    const QString path = slotPath(slot);
    const QString source = saveFolder + '/' + sourceOf(originalDB);
    if (!isDatabaseThere(path)) (isCustom(originalDB) ? importWorld : copyDatabase)(source, path);
    defaultDBPath = paths[0] = "URI=file:" + path;

    return succeeded(failureOf([&] {
                         Connection connection(paths[0]);
                         bringUpToDate(connection, gameSchema);
                         setOwner(connection, ownerOf(originalDB));
                         Connection catalogue(mainDBPath);
                         writeNewGame(catalogue, slot, originalDB, data, deviceTime());
                     }),
                     "Error UpdateGame data: ");
}

void DatabaseFiles::SustituirDBs() {
    Connection newer("URI=file:" + packageFolder + "/Main.DB");
    Connection catalogue(mainDBPath);
    const int version = catalogue.value("SELECT Version FROM VersionDB").toInt();
    if (version >= newer.value("SELECT Version FROM VersionDB").toInt()) {
        Log::write("UltimaVersion de base de datos: " + QString::number(version));
        return;
    }
    copyDatabase(packageFolder + "/Default.DB", saveFolder + "/Default.DB");
    addMissingRows(catalogue, newer);
    // Last: until it is done, the next start tries again.
    catalogue.run("UPDATE VersionDB SET Version = ?", newer.value("SELECT Version FROM VersionDB"));
}

bool DatabaseFiles::ConfirmarBorradoCustom(int number) {
    const QString path = saveFolder + '/' + customName(number);
    if (!isDatabaseThere(path)) return false;
    if (!succeeded(failureOf([&] { deleteDatabase(path); }))) return false;
    EjecutarNonQuery(mainDBPath, "Update DBData set Available = 0  where Code = " + QString::number(number));
    return true;
}

bool DatabaseFiles::CreateCustomTemp(int sex) {
    const QString path = saveFolder + scratchCopy;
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
    paths[0] = defaultDBPath = "URI=file:" + saveFolder + scratchCopy;
    return true;
}

bool DatabaseFiles::BorrarTemporal() {
    const QString path = saveFolder + scratchCopy;
    Log::write(path);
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
    paths[0] = defaultDBPath = db;
}

/// The file and its row in the catalogue change together.
void DatabaseFiles::storeCustom(const QString& from, const DBDataItem& row) {
    inTransaction(mainDBPath, [&](Connection& catalogue) {
        writeNewDatabase(catalogue, row, deviceTime());
        copyDatabase(from, saveFolder + '/' + row.Filename);
    });
}

void DatabaseFiles::takeSharedWorld(const DBDataItem& row, const QByteArray& file) {
    const QString arrived = saveFolder + "/Arrived.DB";
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(arrived); }); });
    deleteDatabase(arrived);
    QFile world(arrived);
    const bool isWritten = world.open(QIODevice::WriteOnly) && world.write(file) == file.size();
    world.close();
    if (!isWritten || world.error() != QFileDevice::NoError)
        throw Failure(arrived + ": " + world.errorString());
    importWorld(arrived, arrived);
    DBDataItem stored = row;
    stored.Filename = customName(row.Code);
    storeCustom(arrived, stored);
}

bool DatabaseFiles::CopyTemptoCustom(int number, const DBDataItem& changed) {
    const QString scratch = saveFolder + scratchCopy;
    if (!isDatabaseThere(scratch)) throw Failure("There is no " + scratch);
    Connection connection("URI=file:" + scratch);
    const QString kind = isWomens(connection) ? ownWomensWorld : ownMensWorld;

    DBDataItem row{
        number,       1, changed.Name.isEmpty() ? kind : changed.Name, playerOwner, customName(number),
        "New " + kind};
    if (!changed.User.isEmpty() && changed.User != playerOwner) {
        row = changed;
        row.Description.chop(dateLength + 1);
        row.IsChanged = 1;
    }
    const bool isStored = attempt([&] { storeCustom(scratch, row); });
    defaultDBPath = "URI=file:" + packageFolder + "/Default.DB";
    return isStored;
}
