/*
 * Finds texts by key in an XML word table and keeps the choice of language in the preferences,
 * with `lang` as a copy of it. A lookup goes from `GetWord` to `find`, which calls `read` the
 * first time a language is needed and answers from the hashes after that. Each frame, and each
 * lookup that names no language, takes the preference anew, so a change made elsewhere needs no
 * call to this class.
 */
#include "localization_manager.h"

#include "engine.h"
#include "interface_language.h"
#include "languages.h"
#include "preferences.h"

#include <QFile>
#include <QXmlStreamReader>

namespace {

const QString objectsName = "LocalizationManager";
const QString tagPreference = "SLanguageL";

/// The part of the table from the first to the last word of a language. The game's own table is a flat list
/// with each language in one piece, so that this saves most of the reading. Any other table is taken whole.
QByteArray sectionOf(const QByteArray& table, const QString& tag) {
    // The space after the tag keeps a longer tag with the same beginning out: `<en ` doesn't match
    // `<eng `.
    const QByteArray element = '<' + tag.toUtf8() + ' ';
    const qsizetype first = table.indexOf(element);
    // With at most one closing tag, that of the root, the entries can't be nested, and the text
    // may be cut between them.
    const bool isFlat = table.indexOf("</") == table.lastIndexOf("</");
    if (first < 0 || !isFlat) return table;
    // The search starts one past the `<` of the language's last entry, so it stops at the next
    // entry or at the root's closing tag.
    const qsizetype end = table.indexOf('<', table.lastIndexOf(element) + 1);
    // The cut piece is a row of siblings, but XML allows one root only, hence the new element
    // around it.
    return "<Data>" + table.mid(first, end - first) + "</Data>";
}

}  // namespace

LocalizationManager::LocalizationManager() {
    for (const Language& language : Languages::all()) tags.append(language.tag);
}

void LocalizationManager::wake() {
    instance = this;
    if (engine().scene() <= 0) {
        if (auto* older = engine().find<LocalizationManager>(objectsName)) older->destroy();
        keep(objectsName);
    }
    follow();
}

// Writes the preference back even if it was unset, so the default language is stored from here on.
void LocalizationManager::start() { Lang(engine().preferences().text(tagPreference, tags.value(0))); }

void LocalizationManager::frame() { follow(); }

/// A switch of language, wherever it was made, takes effect with the next frame.
void LocalizationManager::follow() {
    lang = engine().preferences().text(tagPreference, tags.value(0));
    InterfaceLanguage::shared().show(Languages::at(lang));
}

void LocalizationManager::Lang(const QString& lan) {
    SetLang(lan);
    lang = lan;
}

// Leaves `lang` alone; it catches up at the next frame or at the next lookup in the present
// language.
void LocalizationManager::SetLang(const QString& lan) { engine().preferences().set(tagPreference, lan); }

QString LocalizationManager::GetWord(const QString& key) {
    return wordIn(InterfaceLanguage::shared().speaksOfWomen(), key);
}

QString LocalizationManager::GetWord(const QString& lan, const QString& key) {
    return find(lan, key, InterfaceLanguage::shared().speaksOfWomen());
}

QString LocalizationManager::wordIn(bool womensWorld, const QString& key) {
    // Read again here so that a word asked for in the same frame as a switch is already in the new
    // language.
    lang = engine().preferences().text(tagPreference, tags.value(0));
    return find(lang, key, womensWorld);
}

QString LocalizationManager::find(const QString& lan, const QString& key, bool womensWorld) {
    if (!tags.contains(lan)) throw Failure("There are no words in the language \"" + lan + '"');
    // An entry counts as read even if it is empty. After a failed reading the file isn't tried
    // again, and each key then ends in the Failure below.
    if (!languages.contains(lan)) read(lan);
    const QHash<QString, QString>& words = languages[lan];
    const auto word = words.constFind(key);
    if (word == words.constEnd()) throw Failure("There is no word \"" + key + "\" in " + lan);
    // Only words that differ are in `womens`, so the common word is the fallback.
    return womensWorld ? womens[lan].value(key, *word) : *word;
}

void LocalizationManager::read(const QString& tag) {
    QHash<QString, QString>& words = languages[tag];
    QFile file(languageFile);
    if (!file.open(QIODevice::ReadOnly)) {
        Log::error("The word table can't be read: " + file.errorString());
        return;
    }
    QXmlStreamReader table(sectionOf(file.readAll(), tag));
    while (!table.atEnd()) {
        if (table.readNext() != QXmlStreamReader::StartElement || table.name() != tag) continue;
        const QXmlStreamAttributes entry = table.attributes();
        const QString key = entry.value("Key").toString();
        // The first word of a repeated key stays. The raised error ends the reading and is logged
        // below, while the words read so far remain in use.
        if (words.contains(key)) {
            table.raiseError("the key \"" + key + "\" stands twice in " + tag);
            break;
        }
        words.insert(key, entry.value("Word").toString());
        if (entry.hasAttribute("Women")) womens[tag].insert(key, entry.value("Women").toString());
    }
    if (table.hasError()) Log::error("The word table ends early: " + table.errorString());
}

#include "moc_localization_manager.cpp"
