#pragma once

#include <QString>

class Connection;

/// What was wrong with the list of careers when the game started.
struct CatalogueRepair {
    int found = 0;         ///< careers that the list had lost
    QString oldCatalogue;  ///< where it is now, if it could not be read
    bool isNeeded() const { return found > 0 || !oldCatalogue.isEmpty(); }
};

/// Makes the catalogue Main.DB readable, and lists in it every career and every player's own database that
/// lies in the folder `saves`. What can't be read is put aside, nothing is deleted. `package` holds the
/// catalogue that the game ships with. Throws.
CatalogueRepair repairCatalogue(const QString& saves, const QString& package);

/// Gives the catalogue the slots and databases that it lacks and the game's own one has.
void addMissingRows(Connection& catalogue, Connection& shipped);
