#pragma once

#include "database.h"
#include "save_records.h"

/// The two ways to run a club. They read some columns differently, so a save belongs to one of them.
enum class FrontEnd { manager = 1, hub = 2 };

FrontEnd frontEndOf(int stored);  ///< the first one, unless the number names another
FrontEnd frontEnd(Connection& connection);
void setFrontEnd(Connection& connection, FrontEnd frontEnd);

// The catalogue has a row for each slot, and each career one of its own, which is right (`CareerRow`). `list`
// is the name by which a catalogue is attached.

/// Appends all slots of a catalogue, or the one that a whole career holds.
void readSlots(Connection& connection, QList<GameDataItem>& all, const char* list = "main");
GameDataItem listedSlot(Connection& connection, int slot, const char* list = "main");  ///< throws without one
void readDatabases(Connection& catalogue, QList<DBDataItem>& databases);
void storeSlot(Connection& connection, const GameDataItem& slot, const char* list = "main");
void clearSlot(Connection& catalogue, int slot);  ///< nothing is left there of the career that it had
void storeDatabase(Connection& catalogue, const DBDataItem& database);

/// Makes a slot of the catalogue a new game at season 1, day 1, phase 1. It stays free if it was.
void writeNewGame(Connection& catalogue, int slot, int originalDB, const TeamData& data,
                  const QDateTime& now);
/// Makes the row with the record's code an available database. Its description gets the date, behind a blank.
void writeNewDatabase(Connection& catalogue, const DBDataItem& database, const QDateTime& now);
constexpr int dateLength = 16;  ///< characters of a date there, "2021/03/07-02:05"

// Who made a save's database: the game's own are known by this very text.
constexpr auto stockOwner = "Vorn Studios";
constexpr auto otherOwner = "Other";
/// Who made a database of the catalogue: the player himself. Those from others have their name.
constexpr auto playerOwner = "User";
void setOwner(Connection& connection, const QString& owner);

/// The season that a slot is in; 0 if there is no such slot.
int seasonOf(Connection& catalogue, int slot);

/// The catalogue Main.DB: save slots, and the databases that a game can start from.
class SaveSlots : public virtual Database {
public:
    std::array<int, 3> GetDay(int slot);  ///< day, phase and season; zeros without such a slot
    int GetSeason(int slot);
    QList<GameDataItem> GetUserBasicData();
    QList<DBDataItem> GetDBBasicData();  ///< empty only if the list can't be read

    bool UpdateGameData(int slot, int originalDB, const TeamData& data);
    QString CreateUserID();
    bool UpdateLastSave(int slot);
    /// Makes the row `slot` of the databases an available one. True too if there is no such row.
    bool InsertNewDB(int slot, const QString& name, const QString& user, const QString& fileName,
                     const QString& description);
    /// The database of the slot's career; throws if there is none that can be played.
    QString careerIn(int slot);
    /// The last step of a new career: from now on it is whole, and its slot is taken. Throws.
    void completeCareer(int slot, const QString& name, const QString& surname, FrontEnd frontEnd);
    /// Makes room for a new career. What an interrupted one left is deleted; anything else that lies in the
    /// place of a free slot is put aside. Throws.
    void clearFreeSlot(int slot);
    /// Frees the slot and deletes its database.
    bool BorrarPartida(int slot);
    int Obtenerversion(const QString& db);          ///< of a catalogue; −1 after a failure
    std::array<QString, 2> GetManagerNS(int slot);  ///< first name and surname
    int GetUserID(int slot);                        ///< the slot's number, 0 if it is free

    bool AnadirOwnerColumnUserData(const QString& db);
    bool SetOwnerUserData(const QString& db, const QString& owner);
    QString GetOwnerUserData(const QString& db);
};
