#include "database_copy.h"

#include "open_database.h"
#include "sql_connection.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QScopeGuard>

namespace {

// Next to a database lies a journal while something is written. If the game ends then, SQLite restores the
// file from it at the next opening, so neither of the two means anything without the other.
QString journalOf(const QString& path) { return path + "-journal"; }

/// The files beside a database whose names begin with its own and this.
QStringList filesBeside(const QString& path, const QString& ending) {
    const QFileInfo database(path);
    QStringList paths;
    for (const QString& name : database.dir().entryList(QDir::Files)) {
        if (name.startsWith(database.fileName() + ending)) paths.append(database.dir().filePath(name));
    }
    return paths;
}

QByteArray contentOf(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

/// Whether a journal that SQLite hasn't played back yet waits for this mark.
bool isMarkNeeded(const QString& mark) {
    // The mark lists the journals. Each that has learnt of it has its name at the end. One that begins with a
    // zero doesn't count any more, or not yet.
    constexpr int longestEnd = 5000;  // bytes
    for (const QByteArray& journal : contentOf(mark).split('\0')) {
        QFile file(QString::fromUtf8(journal));
        if (journal.isEmpty() || !file.open(QIODevice::ReadOnly) || file.peek(1) == QByteArray(1, 0))
            continue;
        file.seek(std::max<qint64>(0, file.size() - longestEnd));
        if (file.readAll().contains(QFileInfo(mark).fileName().toUtf8())) return true;
    }
    return false;
}

}  // namespace

void removeFile(const QString& path) {
    QFile file(path);
    if (file.exists() && !file.remove()) throw Failure(path + ": " + file.errorString());
}

void renameFile(const QString& from, const QString& to) {
    std::error_code error;
    std::filesystem::rename(from.toStdU16String(), to.toStdU16String(), error);
    if (error) throw Failure(to + ": " + QString::fromStdString(error.message()));
}

// Nothing here opens a database other than through SQLite: on many systems a program that closes a file loses
// all locks that it has on it.

bool isDatabaseThere(const QString& path) { return QFileInfo(path).size() > 0; }

void finishWriting(const QString& path) {
    const bool isLeft = QFile::exists(journalOf(path)) || QFile::exists(path + "-wal");
    if (isLeft) attempt([&] { Connection("URI=file:" + path).run("SELECT count(*) FROM sqlite_master"); });
}

void removeOldMarks(const QString& path) {
    for (const QString& mark : filesBeside(path, "-mj")) {
        if (!isMarkNeeded(mark)) removeFile(mark);
    }
}

void writeDatabase(const QString& path, const std::function<void(Connection&)>& fill) {
    const QString draft = path + ".draft";
    deleteDatabase(draft);
    const auto tidy = qScopeGuard([&] { attempt([&] { deleteDatabase(draft); }); });
    {
        Connection connection("URI=file:" + draft);
        fill(connection);
    }
    replaceDatabase(draft, path);
}

void replaceDatabase(const QString& from, const QString& to) {
    finishWriting(to);
    removeFile(journalOf(to));  // it must not be played into the new file
    OpenDatabase::closeIdle();
    renameFile(from, to);
}

void copyDatabase(const QString& from, const QString& to) {
    if (!isDatabaseThere(from)) throw Failure("There is no database " + from);
    writeDatabase(to, [&](Connection& copy) { Connection("URI=file:" + from).copyTo(copy); });
}

void deleteDatabase(const QString& path) {
    OpenDatabase::closeIdle();
    removeFile(path);
    for (const char* ending : {"-journal", "-wal", "-shm"}) removeFile(path + ending);
    for (const QString& aside : filesBeside(path, "-journal.aside")) removeFile(aside);
    removeOldMarks(path);
}

void deleteBackUps(const QString& path) {
    for (const QString& copy : filesBeside(path, backUpEnding)) removeFile(copy);
}

QString freeName(const QString& path) {
    for (int number = 1;; ++number) {
        const QString aside = path + ".aside" + QString::number(number);
        if (!QFile::exists(aside)) return aside;
    }
}

QString putAside(const QString& path) {
    const QString aside = freeName(path);
    finishWriting(path);
    OpenDatabase::closeIdle();
    renameFile(path, aside);
    if (QFile::exists(journalOf(path))) renameFile(journalOf(path), journalOf(aside));
    return aside;
}
