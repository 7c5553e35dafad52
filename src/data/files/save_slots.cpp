/*
 * Keeps the catalogue at `mainDBPath`, which lists the career slots and the databases to start
 * from, in step with the career files, one for each slot. The free functions work on a connection
 * that the caller has opened and let failures through; most methods of `SaveSlots` open their own
 * and turn a failure into false or a default. A career's file can be marked as being deleted while
 * the catalogue still lists it. The mark wins: such a slot reads as empty until the deletion is
 * finished.
 */
#include "save_slots.h"

#include "arrived_world.h"
#include "career_row.h"
#include "database_copy.h"
#include "day_phase.h"
#include "deleted_career.h"
#include "file_marks.h"
#include "log.h"
#include "random.h"
#include "schema.h"
#include "storage_watch.h"

namespace {

/// "2021/03/07-02:05": twelve hours, without a mark for the afternoon.
QString saveTime(const QDateTime& time) {
    // Hour 0 gives 12, hour 12 gives 12, and hour 14 gives (14 + 11) % 12 + 1 = 2. So 02:05 and
    // 14:05 become the same text, and saves of one day can't be put in order by it.
    const int hour = (time.time().hour() + 11) % 12 + 1;
    return time.toString("yyyy/MM/dd-") +
           QString("%1:%2").arg(hour, 2, 10, QChar('0')).arg(time.time().minute(), 2, 10, QChar('0'));
}

QString newGameId(const QDateTime& now) {
    const QString characters = "abcdefghijklmnopqrstuvwxyz0123456789";
    Random& random = Random::source();
    QString id = "US-";
    for (int left = random.between(5, 9); left > 0; --left) {
        id += characters[random.below(static_cast<int>(characters.size()))];
    }
    // The id ends in twice the hour: 0 after midnight, 28 at 14:30, 46 at 23:00.
    return id + QString::number(now.time().hour() * 2);
}

}  // namespace

// Any number but the hub's gives the manager, so a stored value that no front end has does no
// harm.
FrontEnd frontEndOf(int stored) {
    return stored == static_cast<int>(FrontEnd::hub) ? FrontEnd::hub : FrontEnd::manager;
}

FrontEnd frontEnd(Connection& connection) {
    return frontEndOf(connection.value("SELECT FrontEnd FROM UserData").toInt());
}

// The update has no condition, so it reaches whatever row there is. Only if it changed none is the
// table empty and a row inserted.
void setFrontEnd(Connection& connection, FrontEnd frontEnd) {
    if (connection.run("UPDATE UserData SET FrontEnd = ?", frontEnd) == 0) {
        connection.run("INSERT INTO UserData (FrontEnd) VALUES (?)", frontEnd);
    }
}

// `list` is the name of a database within the connection, such as "catalogue" for an attached one.
// SQL can't bind such a name, so it is pasted into the text and must come from the code. Rows are
// added behind what `all` holds.
void readSlots(Connection& connection, QList<GameDataItem>& all, const char* list) {
    Statement rows = connection.query(QString("SELECT * FROM %1.GameData ORDER BY Code").arg(list));
    while (rows.next()) {
        GameDataItem slot;
        // Filled by position from `SELECT *`: the order here, in `storeSlot` and in the table's
        // declaration has to stay the same.
        rows.into(slot.Code, slot.Used, slot.TeamName, slot.GameID, slot.Season, slot.Day, slot.Status,
                  slot.MaillotType, slot.MaillotC1, slot.MaillotC2, slot.CulotteType, slot.CulotteC1,
                  slot.CulotteC2, slot.Country, slot.UsedDB, slot.LastSave, slot.ManagerName,
                  slot.ManagerSurname);
        all.append(slot);
    }
}

void readDatabases(Connection& catalogue, QList<DBDataItem>& databases) {
    Statement rows = catalogue.query("SELECT * FROM DBData ORDER BY Code");
    while (rows.next()) {
        DBDataItem one;
        rows.into(one.Code, one.Available, one.Name, one.User, one.Filename, one.Description);
        // The six columns above are 0 to 5, so `SharedID` is column 6 and `IsChanged` column 7.
        // Without them the two members keep their defaults.
        if (rows.columns() > 6)
            rows.intoFrom(6, one.SharedID, one.IsChanged);  // lists before version 2 have none
        databases.append(one);
    }
}

GameDataItem listedSlot(Connection& connection, int slot, const char* list) {
    QList<GameDataItem> all;
    readSlots(connection, all, list);
    const auto row = std::ranges::find(all, slot, &GameDataItem::Code);
    if (row == all.end()) throw Failure(QString("There is no slot %1").arg(slot));
    return *row;
}

// Replaces the row as a whole. Whoever wants to change one value reads the slot first, or the
// others are lost.
void storeSlot(Connection& connection, const GameDataItem& slot, const char* list) {
    connection.run(QString("INSERT OR REPLACE INTO %1.GameData"
                           " VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)")
                       .arg(list),
                   slot.Code, slot.Used, slot.TeamName, slot.GameID, slot.Season, slot.Day, slot.Status,
                   slot.MaillotType, slot.MaillotC1, slot.MaillotC2, slot.CulotteType, slot.CulotteC1,
                   slot.CulotteC2, slot.Country, slot.UsedDB, slot.LastSave, slot.ManagerName,
                   slot.ManagerSurname);
}

// The lookup makes an unknown slot throw; storing it directly would add a row for it. All but the
// code goes back to the defaults.
void clearSlot(Connection& catalogue, int slot) {
    storeSlot(catalogue, {.Code = listedSlot(catalogue, slot).Code});
}

// Needs a table with all eight columns. SQLite refuses the statement for a shorter, older one, so
// the list must be brought up to date before.
void storeDatabase(Connection& catalogue, const DBDataItem& database) {
    catalogue.run("INSERT OR REPLACE INTO DBData VALUES (?, ?, ?, ?, ?, ?, ?, ?)", database.Code,
                  database.Available, database.Name, database.User, database.Filename, database.Description,
                  database.SharedID, database.IsChanged);
}

// Leaves `Used` and the manager's names as they are; `UpdateGameData` marks the slot as used. The
// slot's row has to exist, since an update adds none.
void writeNewGame(Connection& catalogue, int slot, int originalDB, const TeamData& data,
                  const QDateTime& now) {
    catalogue.run(
        "UPDATE GameData SET TeamName = ?2, GameID = ?3, Season = 1, Day = 1, Status = 1,"
        " MaillotType = ?4, MaillotC1 = ?5, MaillotC2 = ?6, CulotteType = ?7, CulotteC1 = ?8,"
        " CulotteC2 = ?9, Country = ?10, UsedDB = ?11, LastSave = ?12 WHERE Code = ?1",
        slot, data.teamName, newGameId(now), data.mStyle, data.mColor1, data.mColor2, data.cStyle,
        data.cColor1, data.cColor2, data.country, originalDB, saveTime(now));
}

// Fills a row that exists already and makes it available, whatever `database.Available` says. The
// time goes behind the description: "My world" becomes "My world 2021/03/07-02:05".
void writeNewDatabase(Connection& catalogue, const DBDataItem& database, const QDateTime& now) {
    const QString sql =
        "UPDATE DBData SET Available = 1, Name = ?, User = ?, FileName = ?, Description = ?, SharedID = ?,"
        " IsChanged = ? WHERE Code = ?";
    Log::write("cmd.CommandText = " + sql + ';');
    catalogue.run(sql, database.Name, database.User, database.Filename,
                  database.Description + ' ' + saveTime(now), database.SharedID, database.IsChanged,
                  database.Code);
}

void setOwner(Connection& connection, const QString& owner) {
    if (connection.run("UPDATE UserData SET DataBaseOwner = ?", owner) == 0) {
        connection.run("INSERT INTO UserData (DataBaseOwner) VALUES (?)", owner);
    }
}

// Gives day, status and season, in this order. They stay 0 if the slot has no row or the catalogue
// can't be read.
std::array<int, 3> SaveSlots::GetDay(int slot) {
    std::array<int, 3> date{};
    attempt([&] {
        Connection connection(mainDBPath);
        Statement row = connection.query("SELECT Day, Status, Season FROM GameData WHERE Code = ?", slot);
        while (row.next()) row.into(date[0], date[1], date[2]);
    });
    return date;
}

int seasonOf(Connection& catalogue, int slot) {
    return catalogue.value("SELECT Season FROM GameData WHERE Code = ?", slot).toInt();
}

int SaveSlots::GetSeason(int slot) {
    int season = 0;
    attempt([&] {
        Connection connection(mainDBPath);
        season = seasonOf(connection, slot);
    });
    return season;
}

QList<GameDataItem> SaveSlots::GetUserBasicData() {
    QList<GameDataItem> saves;
    attempt([&] {
        Connection connection(mainDBPath);
        // It is still there if the device had no room for another one.
        if (isFromNewerGame(connection, catalogueSchema)) throw Failure("The list is from a newer game");
        readSlots(connection, saves);
    });
    // Deletion marks the file before it clears the catalogue, so the row may still show the old
    // career. Only its code is kept.
    for (GameDataItem& slot : saves) {
        if (isBeingDeleted(slotPath(slot.Code))) slot = {.Code = slot.Code};
    }
    return saves;
}

QList<DBDataItem> SaveSlots::GetDBBasicData() {
    QList<DBDataItem> databases;
    const bool isRead = attempt([&] {
        Connection connection(mainDBPath);
        readDatabases(connection, databases);
    });
    // A list that broke off halfway is not given out.
    if (!isRead) return {};
    for (DBDataItem& world : databases) {
        if (world.User == stockOwner) continue;
        // The name changes before the check below, which has to look for the file that will be
        // listed. Both changes are made to the returned list only; the catalogue keeps its row.
        if (world.Filename == arrivedName(world.Code)) world.Filename = customName(world.Code);
        if (!isDatabaseThere(saveFolder + '/' + world.Filename)) world.Available = 0;
    }
    return databases;
}

QString SaveSlots::CreateUserID() { return newGameId(deviceTime()); }

bool SaveSlots::UpdateGameData(int slot, int originalDB, const TeamData& data) {
    const auto failure = failureOf([&] {
        // One transaction for both, so that no slot is marked as used without the data of its
        // game.
        inTransaction(mainDBPath, [&](Connection& catalogue) {
            writeNewGame(catalogue, slot, originalDB, data, deviceTime());
            catalogue.run("UPDATE GameData SET Used = 1 WHERE Code = ?", slot);
        });
    });
    return succeeded(failure, "Error UpdateGame data: ");
}

bool SaveSlots::UpdateLastSave(int slot) {
    return attempt([&] {
        Connection(mainDBPath)
            .run("UPDATE GameData SET LastSave = ? WHERE Code = ?", saveTime(deviceTime()), slot);
    });
}

bool SaveSlots::InsertNewDB(int slot, const QString& name, const QString& user, const QString& fileName,
                            const QString& description) {
    return attempt([&] {
        Log::write("mainpath = " + mainDBPath + ';');
        Connection catalogue(mainDBPath);
        writeNewDatabase(catalogue, {slot, 1, name, user, fileName, description}, deviceTime());
    });
}

// Gives the address of a slot's career once its file is fit to play and agrees with the catalogue;
// throws if it can't be made so. The check for the file comes before the connection, because
// `OpenDatabase` creates a file that is missing.
QString SaveSlots::careerIn(int slot) {
    const QString path = slotPath(slot);
    const QString db = "URI=file:" + path;
    if (!GetUserID(slot)) throw Failure(QString("There is no career in slot %1").arg(slot));
    if (!isDatabaseThere(path)) throw Failure("There is no file " + path);
    Connection career(db);
    checkOwnFile(career, gameSchema);
    // This and `giveOwnNumber` may fail without keeping the player from his career. The check and
    // the update around them may not.
    attempt([&] { mendNames(career, gameSchema); });
    bringUpToDate(career, gameSchema);
    attempt([&] { giveOwnNumber(career); });
    Connection catalogue(mainDBPath);
    const GameDataItem listed = listedSlot(catalogue, slot);
    const auto found = CareerRow::read(career, listed);
    if (!found) throw Failure("The career in " + path + " was never finished");
    if (found->isRight()) return db;  // also a transaction without changes fails on a full device
    writeWithCatalogue(db, [&](Connection& connection) {
        // The career's own row is written first if it lacks one, so that the update below finds
        // it.
        if (!found->isInCareer()) found->toCareer(connection);
        // Older games and repairs knew phases behind the last one.
        connection.run("UPDATE main.GameData SET Status = ?1 WHERE Status > ?1", DayPhase::racesOver);
        // Read again, since `found` dates from before the changes above and may hold a phase that
        // has just been lowered.
        CareerRow::read(connection, listed)->toList(connection, "catalogue");
    });
    return db;
}

void SaveSlots::completeCareer(int slot, const QString& name, const QString& surname, FrontEnd frontEnd) {
    changeCareer("URI=file:" + slotPath(slot), slot, [&](Connection& career) {
        career.run("UPDATE UserData SET Name = ?, Surname = ?", name, surname);
        setFrontEnd(career, frontEnd);
    });
}

// Makes room for a new career. A deletion that was begun is finished first; then a half-made file
// is deleted, while one with a finished career is put aside and kept.
void SaveSlots::clearFreeSlot(int slot) {
    const QString path = slotPath(slot);
    if (isBeingDeleted(path)) {
        Connection catalogue(mainDBPath);
        finishDeletion(catalogue, slot, path);
    }
    // No file counts as half made too, and also goes through `deleteDatabase`.
    bool isHalfMade = !isDatabaseThere(path);
    const StorageWatch storage;
    const auto failure = failureOf([&] {
        if (isHalfMade) return;
        Connection career("URI=file:" + path);
        isHalfMade = !CareerRow::read(career, {});
    });
    // If the storage failed, nobody knows what the file holds, so it is left alone. After any
    // other failure `isHalfMade` is still false, and the unreadable file is put aside instead of
    // deleted.
    if (!succeeded(failure) && storage.hasFailed()) throw Failure(path + ": " + *failure);
    if (isHalfMade) {
        deleteDatabase(path);
    } else {
        Log::write("There was a file in the place of a new career; it is kept as " + putAside(path));
    }
}

bool SaveSlots::BorrarPartida(int slot) {
    const QString path = slotPath(slot);
    return attempt([&] {
        beginDeletion(path);
        const auto failure = failureOf([&] {
            Connection catalogue(mainDBPath);
            finishDeletion(catalogue, slot, path);
        });
        // Once the mark is there, the career counts as deleted even if the rest failed: the slot
        // reads as empty, and `clearFreeSlot` finishes the work later. Without the mark nothing
        // hides the old career, so that is a failure.
        if (!succeeded(failure) && !isBeingDeleted(path)) throw Failure(*failure);
        // What the old career left for its day step must not reach the next one.
        SuperShitSQL.removeIf([&](const DeferredSql& deferred) { return deferred.db == "URI=file:" + path; });
    });
}

// Gives -1 if the version can't be read.
int SaveSlots::Obtenerversion(const QString& db) {
    const QString sql = "SELECT Version from VersionDB";
    int version = -1;
    succeeded(failureOf([&] { version = Connection(db).value(sql).toInt(); }), sql + ' ');
    return version;
}

// Unlike its neighbours it lets a failure through to the caller. The two default names are for a
// slot without a row.
std::array<QString, 2> SaveSlots::GetManagerNS(int slot) {
    std::array<QString, 2> names = {"Manager", "ManagerSurname"};
    Connection connection(mainDBPath);
    Statement row = connection.query("SELECT ManagerName, ManagerSurname FROM GameData WHERE Code = ?", slot);
    while (row.next()) row.into(names[0], names[1]);
    return names;
}

// Gives the slot's own code if a career is in it, otherwise 0; `careerIn` uses it as yes or no.
// The mark is asked first, as the row may still say `Used` during a deletion.
int SaveSlots::GetUserID(int slot) {
    if (isBeingDeleted(slotPath(slot))) return 0;
    return EjecutarScalar(mainDBPath,
                          "SELECT Code FROM GameData WHERE Used = 1 AND Code = " + QString::number(slot))
        .toInt();
}

bool SaveSlots::AnadirOwnerColumnUserData(const QString& db) {
    const auto failure = failureOf([&] {
        inTransaction(db, [](Connection& connection) {
            const QString mentioned = "SELECT count(*) FROM sqlite_master WHERE sql LIKE '%DataBaseOwner%'";
            // SQLite refuses to add a column twice, so a second call ends here and still succeeds.
            if (connection.value(mentioned).toInt()) return;
            // SQLite adds a `NOT NULL` column only with a default that isn't null; the rows that
            // exist take that value.
            connection.run(
                "ALTER TABLE UserData ADD COLUMN DataBaseOwner TEXT NOT NULL DEFAULT 'Vorn studios'");
        });
    });
    return succeeded(failure, "Error AnadirOwneraUserData: ");
}

bool SaveSlots::SetOwnerUserData(const QString& db, const QString& owner) {
    const auto failure =
        failureOf([&] { inTransaction(db, [&](Connection& connection) { setOwner(connection, owner); }); });
    return succeeded(failure, "Error AnadirOwneraUserData: ");
}

// An empty text can also mean that the owner couldn't be read, for example because the column is
// missing.
QString SaveSlots::GetOwnerUserData(const QString& db) {
    QString owner;
    const auto failure =
        failureOf([&] { owner = Connection(db).value("SELECT DataBaseOwner FROM UserData").toText(); });
    succeeded(failure, "Error GetOwnerUserData: ");
    return owner;
}
