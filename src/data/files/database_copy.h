#pragma once

#include <QString>

#include <functional>

class Connection;

// Database files as a whole, by their plain path. All of this throws.

/// Whether there is a database. An empty file is none: SQLite leaves one behind when it opens a path where
/// nothing was.
bool isDatabaseThere(const QString& path);

/// Puts the database that `fill` writes in the place of `path`. At every moment either the old file or the
/// whole new one is there, whatever happens.
void writeDatabase(const QString& path, const std::function<void(Connection&)>& fill);

/// The same with a copy of `from`.
void copyDatabase(const QString& from, const QString& to);

void deleteDatabase(const QString& path);

/// Gives a database that is in the way another name, and tells which.
QString putAside(const QString& path);
