#include "word_book.h"

#include "failure.h"

#include <QFile>
#include <QRegularExpression>
#include <QXmlStreamWriter>

#include <algorithm>

namespace {

QString contentOf(const QString& path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Failure(path + ": " + file.errorString());
    return QString::fromUtf8(file.readAll());
}

/// The places for values in a text: %1, %2… sorted, or in a message the signs | @ # ~ € as they stand,
/// since a message without a value loses the stretch up to its sign.
QStringList markersOf(const QString& key, const QString& text) {
    static const QRegularExpression numbered("%[1-9]");
    static const QRegularExpression signs("[|@#~€]");
    const bool isMessage = key.startsWith("msg");
    QStringList markers;
    for (auto found = (isMessage ? signs : numbered).globalMatch(text); found.hasNext();) {
        markers.append(found.next().captured());
    }
    if (!isMessage) markers.sort();
    return markers;
}

/// "txtSpec1..9" → txtSpec1, txtSpec2 … txtSpec9; any other text is one key.
QStringList keysOf(const QString& entry) {
    static const QRegularExpression range("^(.*?)(\\d+)\\.\\.(\\d+)$");
    const QRegularExpressionMatch found = range.match(entry);
    if (!found.hasMatch()) return {entry};
    QStringList keys;
    for (int i = found.captured(2).toInt(); i <= found.captured(3).toInt(); ++i) {
        keys.append(found.captured(1) + QString::number(i));
    }
    return keys;
}

}  // namespace

void WordBook::read(const QString& path) { forEachLine(path, &WordBook::readWord); }

void WordBook::readWomens(const QString& path) { forEachLine(path, &WordBook::readWomensWord); }

void WordBook::forEachLine(const QString& path, void (WordBook::*read)(const QStringList&, const QString&)) {
    const QStringList lines = contentOf(path).split('\n');
    bool isHeadRead = false;
    for (int i = 0; i < lines.size(); ++i) {
        const QString place = QString("%1:%2: ").arg(path).arg(i + 1);
        if (lines[i].startsWith('#')) {
            readRunTimeKeys(lines[i], place);
        } else if (!lines[i].isEmpty()) {
            const QStringList cells = lines[i].split('\t');
            isHeadRead ? (this->*read)(cells, place) : readLanguages(cells.mid(1), place);
            isHeadRead = true;
        }
    }
}

void WordBook::readLanguages(const QStringList& languages, const QString& place) {
    if (languages_.isEmpty()) languages_ = languages;
    if (languages != languages_) faults_.append(place + "the columns differ from those of the other files");
}

void WordBook::readWord(const QStringList& cells, const QString& place) {
    Word word{cells.first(), cells.mid(1)};
    if (places_.contains(word.key)) {
        faults_.append(place + word.key + " stands already in " + places_[word.key].chopped(2));
        return;
    }
    places_[word.key] = place;  // even if it has a fault: who uses it has none
    if (word.texts.value(0).trimmed().isEmpty()) {
        faults_.append(place + word.key + " has no text in " + languages_.value(0));
        return;
    }
    if (word.texts.size() > languages_.size())
        faults_.append(place + word.key + " has more texts than there are languages");
    word.texts.resize(languages_.size());
    QStringList missing;
    for (int i = 1; i < languages_.size(); ++i) {
        if (!word.texts[i].trimmed().isEmpty()) continue;
        word.texts[i] = word.texts.first();
        missing.append(languages_[i]);
    }
    if (!missing.isEmpty()) untranslated_.append(place + word.key + " has no text in " + missing.join(", "));
    checkMarkers(word, word.texts, place);
    words_.push_back(std::move(word));
}

void WordBook::readWomensWord(const QStringList& cells, const QString& place) {
    const auto word = std::find_if(words_.begin(), words_.end(),
                                   [&](const Word& each) { return each.key == cells.first(); });
    if (word == words_.end()) {
        faults_.append(place + "there is no word " + cells.first());
    } else if (!word->womens.isEmpty()) {
        faults_.append(place + word->key + " stands there twice");
    } else if (cells.size() > languages_.size() + 1) {
        faults_.append(place + word->key + " has more texts than there are languages");
    } else {
        word->womens = cells.mid(1);
        checkMarkers(*word, word->womens, place);
    }
}

/// Empty texts are those of another file.
void WordBook::checkMarkers(const Word& word, const QStringList& texts, const QString& place) {
    const QStringList expected = markersOf(word.key, word.texts.value(0));
    for (int i = 0; i < texts.size(); ++i) {
        const QStringList found = markersOf(word.key, texts[i]);
        if (texts[i].isEmpty() || found == expected) continue;
        faults_.append(place + word.key + " has the places [" + found.join(' ') + "] in " + languages_[i] +
                       ", but [" + expected.join(' ') + "] in " + languages_[0]);
    }
}

void WordBook::readRunTimeKeys(const QString& line, const QString& place) {
    const QString mark = "#run-time ";
    if (!line.startsWith(mark)) return;
    for (const QString& entry : line.mid(mark.size()).split(' ', Qt::SkipEmptyParts)) {
        for (const QString& key : keysOf(entry)) {
            runTimeKeys_.push_back({key, place});
            used_.insert(key);
        }
    }
}

void WordBook::checkRunTimeKeys() {
    for (const RunTimeKey& one : runTimeKeys_) {
        if (!places_.contains(one.key)) faults_.append(one.place + "there is no word " + one.key);
    }
}

void WordBook::checkUse(const QString& sourcePath) {
    static const QRegularExpression use(
        "^\\s*//.*$"  // a comment uses nothing
        "|(?:\\b(?:Words\\.(?:of|with)|Obtain|GetWord)\\(\\s*[\"']([^\"']+)[\"'])"
        "|[\"']((?:txt|msg|Inicio)\\w+)[\"']",
        QRegularExpression::MultilineOption | QRegularExpression::UseUnicodePropertiesOption);
    const QString source = contentOf(sourcePath);
    for (auto found = use.globalMatch(source); found.hasNext();) {
        const QRegularExpressionMatch match = found.next();
        const QString key = match.captured(1) + match.captured(2);
        if (key.isEmpty()) continue;
        used_.insert(key);
        if (places_.contains(key) || isBeginningOfRunTimeKey(key)) continue;
        const auto line = QStringView(source).left(match.capturedStart()).count('\n') + 1;
        faults_.append(QString("%1:%2: there is no word %3 in words/").arg(sourcePath).arg(line).arg(key));
    }
}

bool WordBook::isBeginningOfRunTimeKey(const QString& text) const {
    return std::any_of(runTimeKeys_.begin(), runTimeKeys_.end(),
                       [&](const RunTimeKey& one) { return one.key.startsWith(text); });
}

QStringList WordBook::unused() const {
    QStringList keys;
    for (const Word& word : words_) {
        if (!used_.contains(word.key)) keys.append(word.key);
    }
    return keys;
}

QByteArray WordBook::xml() const {
    QByteArray table;
    QXmlStreamWriter writer(&table);
    writer.writeStartDocument();
    writer.writeStartElement("Data");
    for (int language = 0; language < languages_.size(); ++language) {
        for (const Word& word : words_) {
            writer.writeCharacters("\n");
            writer.writeEmptyElement(languages_[language]);
            writer.writeAttribute("Key", word.key);
            writer.writeAttribute("Word", word.texts[language]);
            const QString womens = word.womens.value(language);
            if (!womens.isEmpty()) writer.writeAttribute("Women", womens);
        }
    }
    writer.writeEndDocument();
    return table;
}
