#include "database_copy.h"

#include "open_database.h"
#include "sql_connection.h"

#include <QFile>
#include <QFileInfo>
#include <QScopeGuard>

namespace {

// Next to a database lies a journal while something is written. If the game ends then, SQLite restores the
// file from it at the next opening, so neither of the two means anything without the other.
QString journalOf(const QString& path) { return path + "-journal"; }

void removeFile(const QString& path) {
    QFile file(path);
    if (file.exists() && !file.remove()) throw Failure(path + ": " + file.errorString());
}

void rename(const QString& from, const QString& to) {
    std::error_code error;
    std::filesystem::rename(from.toStdU16String(), to.toStdU16String(), error);
    if (error) throw Failure(to + ": " + QString::fromStdString(error.message()));
}

/// Has SQLite restore the file that an interrupted writer left.
void finishWriting(const QString& path) {
    if (!QFile::exists(journalOf(path))) return;
    attempt([&] { Connection("URI=file:" + path).run("SELECT count(*) FROM sqlite_master"); });
}

}  // namespace

// Nothing here opens a database other than through SQLite: on many systems a program that closes a file loses
// all locks that it has on it.

bool isDatabaseThere(const QString& path) { return QFileInfo(path).size() > 0; }

void writeDatabase(const QString& path, const std::function<void(Connection&)>& fill) {
    const QString draft = path + ".draft";
    deleteDatabase(draft);
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(draft); }); });
    {
        Connection connection("URI=file:" + draft);
        fill(connection);
    }
    finishWriting(path);
    removeFile(journalOf(path));  // it must not be played into the new file
    OpenDatabase::closeIdle();
    rename(draft, path);
}

void copyDatabase(const QString& from, const QString& to) {
    if (!isDatabaseThere(from)) throw Failure("There is no database " + from);
    writeDatabase(to, [&](Connection& copy) { Connection("URI=file:" + from).copyTo(copy); });
}

void deleteDatabase(const QString& path) {
    OpenDatabase::closeIdle();
    removeFile(path);
    removeFile(journalOf(path));
}

QString putAside(const QString& path) {
    QString aside;
    for (int number = 1; aside.isEmpty() || QFile::exists(aside); ++number) {
        aside = path + ".aside" + QString::number(number);
    }
    finishWriting(path);
    OpenDatabase::closeIdle();
    rename(path, aside);
    if (QFile::exists(journalOf(path))) rename(journalOf(path), journalOf(aside));
    return aside;
}
