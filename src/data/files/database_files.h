#pragma once

#include "database.h"
#include "save_records.h"

/// A first name that stands in table `Nombres` under `Codigo` 1 in women's databases only.
constexpr auto womensMarkerName = "Aitana";

/// Whether this is a women's database.
bool isWomens(Connection& connection);

/// How the catalogue calls the worlds that players make from the game's own: they have no name yet.
constexpr auto ownMensWorld = "Custom Men DB", ownWomensWorld = "Custom Women DB";

/// Whole database files: those of save slots, the players' own databases and the editor's scratch copy.
/// A copy is complete or not there at all, and the file that it replaces stays until then.
class DatabaseFiles : public virtual Database {
public:
    /// Puts a database into play that a new game can start from. Throws.
    void openBase(int originalDB);
    /// Makes the database of a new game, unless the slot has one already, and puts it into play. The slot
    /// counts as free until `completeCareer`.
    bool DuplicateDBforPlaying(int slot, int originalDB, const TeamData& data);
    /// Takes over a newer catalogue and men's template from the package; the save slots stay.
    void SustituirDBs();

    /// Deletes a player's own database; false if there is none.
    bool ConfirmarBorradoCustom(int number);
    bool CreateCustomTemp(int sex);                    ///< from a template; 1 the women's
    bool CreateCustomTemp(int customNumber, int sex);  ///< from a player's own database
    bool BorrarTemporal();
    /// Puts the scratch copy into play that an earlier game left. Throws.
    void openTemporal();
    /// Stores the scratch copy as a player's database. If that fails, the old one and its row stay. `changed`
    /// is the row of the world that it was made from: it keeps its name, and its author if that is somebody
    /// else.
    bool CopyTemptoCustom(int number, const DBDataItem& changed = {});
    /// Stores a world that another player shares in the place of the row's code. Throws if nobody can play in
    /// it or it can't be stored; all is as it was then.
    void takeSharedWorld(const DBDataItem& row, const QByteArray& file);
};
