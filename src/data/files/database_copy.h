#pragma once

#include <QString>

// Database files as a whole, by their plain path. All of this throws.

/// Whether there is a database. An empty file is none: SQLite leaves one behind when it opens a path where
/// nothing was.
bool isDatabaseThere(const QString& path);

/// Puts a copy of `from` in the place of `to`. At every moment either the old file or the whole new one
/// is there, whatever happens.
void copyDatabase(const QString& from, const QString& to);

void deleteDatabase(const QString& path);
