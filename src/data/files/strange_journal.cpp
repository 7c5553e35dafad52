#include "strange_journal.h"

#include "database_copy.h"
#include "file_marks.h"
#include "log.h"

#include <QFile>
#include <QtEndian>

#include <optional>

namespace {

quint32 numberAt(const QByteArray& bytes, qint64 place) {
    constexpr qint64 length = 4;
    return place + length <= bytes.size() ? qFromBigEndian<quint32>(bytes.constData() + place) : 0;
}

/// What the first page tells of a file.
struct FirstPage {
    explicit FirstPage(const QByteArray& page)
        : changes(numberAt(page, 24)), ownNumber(numberAt(page, 68) & ownNumberMark) {}

    /// Whether the file is this one after one change at most. Careers that began alike may have changed
    /// equally often; but one that has no number yet may just get it.
    bool leadsTo(const FirstPage& now) const {
        const bool isSameFile = ownNumber == 0 || ownNumber == now.ownNumber;
        return isSameFile && (now.changes == changes || now.changes == changes + 1);
    }

    quint32 changes;  ///< how often the file was changed
    quint32 ownNumber;
};

/// The first page before the change that the journal takes back; nothing if it isn't in it.
///
/// A journal consists of parts. Each begins a new sector with its magic number, the number of pages, a random
/// one, the file's length in pages, and the sizes of sectors and pages; a page lies between its number and a
/// checksum.
std::optional<FirstPage> pageBefore(const QByteArray& journal) {
    const QByteArray magic = QByteArray::fromHex("d9d505f920a163d7");
    const qint64 sector = numberAt(journal, 20);
    const qint64 page = numberAt(journal, 24);
    if (sector < 32 || page < 512) return {};
    for (qint64 part = 0; journal.mid(part, magic.size()) == magic;) {
        const qint64 pages = numberAt(journal, part + magic.size());
        qint64 place = part + sector;
        for (qint64 i = 0; i < pages && place < journal.size(); ++i, place += page + 8) {
            if (numberAt(journal, place) == 1) return FirstPage(journal.mid(place + 4, page));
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
    const std::optional<FirstPage> before = pageBefore(journal.readAll());
    if (!before || before->leadsTo(FirstPage(database.read(100)))) return;
    journal.close();
    const QString aside = freeName(journal.fileName());
    renameFile(journal.fileName(), aside);
    Log::error("The journal beside " + path + " belongs to another file and is kept as " + aside);
}
