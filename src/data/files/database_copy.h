#pragma once

#include <QString>

#include <functional>

class Connection;

// Database files as a whole, by their plain path. All of this throws.

void removeFile(const QString& path);  ///< if there is one
void renameFile(const QString& from, const QString& to);

/// Whether there is a database. An empty file is none: SQLite leaves one behind when it opens a path where
/// nothing was.
bool isDatabaseThere(const QString& path);

/// Puts the database that `fill` writes in the place of `path`. At every moment either the old file or the
/// whole new one is there, whatever happens.
void writeDatabase(const QString& path, const std::function<void(Connection&)>& fill);

/// The same with a copy of `from`.
void copyDatabase(const QString& from, const QString& to);

/// Puts a whole database that lies beside another one in its place.
void replaceDatabase(const QString& from, const QString& to);

/// With its journals, but not with its backups.
void deleteDatabase(const QString& path);

/// A backup, made before a repair, has its database's name, this and the time.
inline constexpr auto backUpEnding = ".before-fix-";
void deleteBackUps(const QString& path);

/// Has SQLite restore the file if a writer was interrupted.
void finishWriting(const QString& path);
/// What is stored in several databases at once has a mark beside the first of them, "Slot1.DB-mj" and a
/// number: whether it is there tells SQLite whether their journals count. Removes those that no journal waits
/// for. Nobody may be writing meanwhile.
void removeOldMarks(const QString& path);

/// The name for what lies in the place of `path` and has to go.
QString freeName(const QString& path);
/// Gives a database that is in the way another name, and tells which.
QString putAside(const QString& path);
