// Merges the texts of words/*.tsv into the game's word table and checks them against the sources:
// words PROJECT [TABLE]. A text that isn't translated yet is in the table in English. Without a table it is a
// fault, and the keys that no source uses are listed.

#include "word_book.h"

#include <QDirIterator>
#include <QFile>
#include <QSaveFile>

#include <cstdio>

namespace {

QStringList filesIn(const QString& folder, const QStringList& patterns) {
    QStringList files;
    for (QDirIterator all(folder, patterns, QDir::Files, QDirIterator::Subdirectories); all.hasNext();) {
        files.append(all.next());
    }
    files.sort();
    return files;
}

/// An equal file stays untouched, so that nothing is built again.
bool write(const QString& path, const QByteArray& content) {
    QFile present(path);
    if (present.open(QIODevice::ReadOnly) && present.readAll() == content) return true;
    QSaveFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(content) == content.size() && file.commit();
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fprintf(stderr, "words PROJECT [TABLE]\n");
        return 2;
    }
    const QString project = QString::fromLocal8Bit(argv[1]);
    WordBook book;
    const QString womens = project + "/words/women.tsv";
    for (const QString& file : filesIn(project + "/words", {"*.tsv"})) {
        if (file != womens) book.read(file);
    }
    book.readWomens(womens);
    book.checkRunTimeKeys();
    for (const QString& file : filesIn(project + "/src", {"*.qml", "*.cpp", "*.h"})) book.checkUse(file);
    for (const QString& fault : book.faults() + book.untranslated())
        std::fprintf(stderr, "%s\n", qPrintable(fault));
    if (!book.faults().isEmpty()) return 1;

    if (argc < 3) {
        if (!book.untranslated().isEmpty()) return 1;
        std::printf("All texts are there. Not used yet:\n%s\n", qPrintable(book.unused().join('\n')));
        return 0;
    }
    const QString table = QString::fromLocal8Bit(argv[2]);
    if (write(table, book.xml())) return 0;
    std::fprintf(stderr, "%s can't be written\n", argv[2]);
    return 1;
}
