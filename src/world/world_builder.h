#pragma once

#include <QString>

enum class World { men, women };

/// The name of the world's file in the package folder.
inline QString databaseOf(World world) { return world == World::men ? "Default.DB" : "DefaultF.DB"; }

/// The seed of the worlds that the game ships with.
constexpr quint64 shippedSeed = 1903;

/// Writes the databases that the game ships with from the tables in the folder `sources`: the catalogue
/// Main.DB, and the game worlds Default.DB (men) and DefaultF.DB (women). The same sources and seed give the
/// same bytes. Throws; a file is written whole or not at all.
void buildDatabases(const QString& sources, const QString& folder, quint64 seed = shippedSeed);
