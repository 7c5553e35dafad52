#include "database_copy.h"

#include "open_database.h"
#include "sql_connection.h"

#include <QFile>
#include <QFileInfo>
#include <QSaveFile>

namespace {

// Next to a database lies a journal while something is written. If the game ends then, SQLite restores the
// file from it at the next opening, so neither of the two means anything without the other.
QString journalOf(const QString& path) { return path + "-journal"; }

void removeFile(const QString& path) {
    QFile file(path);
    if (file.exists() && !file.remove()) throw Failure(path + ": " + file.errorString());
}

}  // namespace

bool isDatabaseThere(const QString& path) { return QFileInfo(path).size() > 0; }

void copyDatabase(const QString& from, const QString& to) {
    if (!isDatabaseThere(from)) throw Failure("There is no database " + from);
    // Reading finishes what an interrupted writer left, refuses what is no database, and holds off writers
    // until the copy is done.
    Connection reader("URI=file:" + from);
    reader.run("BEGIN; SELECT count(*) FROM sqlite_master");

    QFile source(from);
    if (!source.open(QIODevice::ReadOnly)) throw Failure(from + ": " + source.errorString());
    QSaveFile copy(to);
    if (!copy.open(QIODevice::WriteOnly)) throw Failure(to + ": " + copy.errorString());
    while (!source.atEnd()) {
        const QByteArray part = source.read(1 << 20);
        if (part.isEmpty()) throw Failure(from + ": " + source.errorString());
        if (copy.write(part) != part.size()) throw Failure(to + ": " + copy.errorString());
    }

    if (QFile::exists(journalOf(to))) {
        // It belongs to the old file and must not be played into the new one.
        failureOf([&] { Connection("URI=file:" + to).run("SELECT count(*) FROM sqlite_master"); });
        removeFile(journalOf(to));
    }
    OpenDatabase::closeIdle();
    if (!copy.commit()) throw Failure(to + ": " + copy.errorString());
}

void deleteDatabase(const QString& path) {
    OpenDatabase::closeIdle();
    removeFile(path);
    removeFile(journalOf(path));
}
