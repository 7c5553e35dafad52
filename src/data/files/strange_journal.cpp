#include "strange_journal.h"

#include "database_copy.h"
#include "log.h"

#include <QFile>
#include <QtEndian>

#include <optional>

namespace {

quint32 numberAt(const QByteArray& bytes, qint64 place) {
    constexpr qint64 length = 4;
    return place + length <= bytes.size() ? qFromBigEndian<quint32>(bytes.constData() + place) : 0;
}

/// SQLite counts the changes to a file at this place of its first page.
constexpr qint64 placeOfCount = 24;

/// The count before the change that the journal takes back; nothing if the first page isn't in it.
///
/// A journal consists of parts. Each begins a new sector with its magic number, the number of pages, a random
/// one, the file's length in pages, and the sizes of sectors and pages; a page lies between its number and a
/// checksum.
std::optional<quint32> countBefore(const QByteArray& journal) {
    const QByteArray magic = QByteArray::fromHex("d9d505f920a163d7");
    const qint64 sector = numberAt(journal, 20);
    const qint64 page = numberAt(journal, 24);
    if (sector < 32 || page < 512) return {};
    for (qint64 part = 0; journal.mid(part, magic.size()) == magic;) {
        const qint64 pages = numberAt(journal, part + magic.size());
        qint64 place = part + sector;
        for (qint64 i = 0; i < pages && place < journal.size(); ++i, place += page + 8) {
            if (numberAt(journal, place) == 1) return numberAt(journal, place + 4 + placeOfCount);
        }
        part = (place + sector - 1) / sector * sector;
    }
    return {};
}

}  // namespace

void putStrangeJournalAside(const QString& path) {
    QFile journal(path + "-journal");
    QFile database(path);
    if (!journal.open(QFile::ReadOnly) || !database.open(QFile::ReadOnly)) return;
    const std::optional<quint32> before = countBefore(journal.readAll());
    const quint32 now = numberAt(database.read(100), placeOfCount);
    if (!before || now == *before || now == *before + 1) return;
    journal.close();
    const QString aside = freeName(journal.fileName());
    renameFile(journal.fileName(), aside);
    Log::error("The journal beside " + path + " belongs to another file and is kept as " + aside);
}
