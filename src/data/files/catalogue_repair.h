#pragma once

#include <QString>

#include <optional>

class Connection;

/// What was wrong with the list of careers when the game started.
struct CatalogueRepair {
    int found = 0;                 ///< careers that the list had lost
    QString oldCatalogue;          ///< where it is now, if it could not be read
    bool isFromNewerGame = false;  ///< which is why it could not be read
    QString trouble;  ///< the text that tells why the list can't be put right now; empty if it could
    bool isNeeded() const { return found > 0 || !oldCatalogue.isEmpty(); }
};

/// Makes the catalogue Main.DB readable, and lists in it every career and every player's own database that
/// lies in the folder `saves`. What is damaged is put aside, nothing is deleted. `package` holds the
/// catalogue that the game ships with. Throws, also while another program holds a file or the disk is full:
/// then all stays where it is.
CatalogueRepair repairCatalogue(const QString& saves, const QString& package);

/// Waits until no other program has the catalogue in the folder `saves` open, and gives what it throws if
/// that takes too long.
std::optional<QString> waitForCatalogue(const QString& saves);

/// Gives the catalogue the slots and databases that it lacks and the game's own one has.
void addMissingRows(Connection& catalogue, Connection& shipped);
