#include "name_field.h"

#include <QLocale>
#include <QRegularExpression>

#include <algorithm>

namespace {

constexpr QChar dottedI = u'\u0130';

/// The letter as a capital, unless that would be two, as of ß.
QChar capitalOf(QChar letter) {
    const QString capital = QLocale().toUpper(QString(letter));
    return capital.size() == 1 ? capital[0] : letter;
}

/// In small letters, as many as before: outside Turkish, İ would become an i and a dot.
QString inSmallLetters(const QString& text) {
    const QString small = QLocale().toLower(text);
    return small.size() == text.size() ? small : QLocale().toLower(QString(text).replace(dottedI, 'i'));
}

QString withCapitals(const QString& text) {
    QString name = inSmallLetters(text);
    bool begins = true;
    for (qsizetype i = 0; i < name.size(); ++i) {
        if (name[i].isSpace()) begins = true;
        if (!name[i].isLetter()) continue;
        if (begins) {
            name[i] = capitalOf(text[i]);
        } else if (name[i - 1] == '\'') {
            name[i] = text[i];  // O'Neill, Po'latov
        }
        begins = false;
    }
    return name;
}

}  // namespace

QString tidyText(const QString& typed, int mostSpaces, bool isPersons) {
    // Blanks of every width stay; Japanese keyboards type a wide one.
    static const QRegularExpression punctuation("[^\\p{L}\\p{Mn}\\p{Nd}\\p{Pc}\\p{Z}\\s]");
    static const QRegularExpression butApostrophes(
        "(?<![\\p{L}\\p{Mn}])'|[^\\p{L}\\p{Mn}\\p{Nd}\\p{Pc}\\p{Z}\\s']");
    QString name = typed;
    if (isPersons) name.replace(u'\u2019', '\'');  // as phones type it
    if (name.size() != 1) {
        name.remove(isPersons ? butApostrophes : punctuation);
    } else if (name == " ") {
        name.clear();
    }
    qsizetype end = -1;
    for (int space = 0; space <= mostSpaces; ++space) {
        end = name.indexOf(' ', end + 1);
        if (end < 0) return name;
    }
    return name.left(end);
}

bool LastWord::isPassed(const QString& typed, const QString& name, int mostSpaces) {
    if (typed.count(' ') > mostSpaces) {
        full_ = name;
    } else if (!name.startsWith(full_)) {
        full_.clear();
    }
    const bool goesOn = !full_.isEmpty() && name.size() > full_.size();
    return goesOn || typed.simplified().count(' ') > mostSpaces;
}

bool isLongEnough(const QString& text, int shortest) { return text.simplified().size() >= shortest; }

QString inCapitals(QString text) {
    for (QChar& letter : text) letter = capitalOf(letter);
    return text;
}

bool isTeamAbbreviation(const QString& text) {
    const auto isSeen = [](QChar character) { return character.isPrint() && !character.isSpace(); };
    return text.size() == 3 && std::all_of(text.begin(), text.end(), isSeen);
}

QString abbreviationOf(QString teamName) {
    teamName.removeIf([](QChar character) { return !character.isLetterOrNumber(); });
    return inCapitals(teamName.left(3));
}

QString tidyName(const QString& typed, NameRule rule) {
    QString name = withCapitals(tidyText(typed, rule.mostSpaces, rule.isPersons));
    name.truncate(rule.longest);
    if (!name.isEmpty() && name.back().isHighSurrogate()) name.chop(1);  // half a character
    return name;
}

NameField::NameField(NameRule rule, QString& stored)
    : rule_(rule), mostSpaces_(rule.mostSpaces), stored_(stored) {
    input_.onChange([this] { check(); });
}

void NameField::begin(const QString& name) {
    input_.setQuietly(name);
    mostSpaces_ = std::max(rule_.mostSpaces, static_cast<int>(name.count(' ')));
    stored_.clear();
    lastWord_ = {};
    isWrong_ = hasWordTooMany_ = false;
    emit changed();
}

bool NameField::check() {
    const QString typed = input_.text();
    NameRule rule = rule_;
    rule.mostSpaces = mostSpaces_;
    const QString name = tidyName(typed, rule);
    input_.setQuietly(name);
    hasWordTooMany_ = lastWord_.isPassed(typed, name, mostSpaces_);
    isWrong_ = !isLongEnough(input_.text(), rule_.shortest);
    stored_ = isWrong_ ? QString(invalidName) : input_.text().trimmed();
    emit changed();
    return !isWrong_;
}

#include "moc_name_field.cpp"
