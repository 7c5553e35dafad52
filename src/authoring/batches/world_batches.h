#pragma once

#include <QStringList>
#include <QUrl>

/// What `author` can do to a game world without a window.
struct WorldBatch {
    const char* name;
    const char* help;  ///< which tables it changes, and how
};
const std::vector<WorldBatch>& worldBatches();

struct WorldOrder {
    QStringList batches;  ///< run in this order
    QString world;        ///< a database file
    QUrl service;         ///< for imports
};

/// Runs the batches on a copy of the world, which takes the world's place when all of them went well and the
/// game would take it. Throws otherwise. Gives a line for each.
QStringList runBatches(const WorldOrder& order);

/// Throws unless the game would take the world, as it takes all that players bring.
void checkForGame(const QString& world);

/// Throws unless there is a world that may be changed: one that lies in `package` belongs to the game.
void checkWorld(const QString& world, const QString& package, bool mayChangePackage);
