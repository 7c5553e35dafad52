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
        if (!begins || !name[i].isLetter()) continue;
        name[i] = capitalOf(text[i]);
        begins = false;
    }
    return name;
}

}  // namespace

QString tidyText(const QString& typed, int mostSpaces) {
    // Blanks of every width stay; Japanese keyboards type a wide one.
    static const QRegularExpression punctuation("[^\\p{L}\\p{Mn}\\p{Nd}\\p{Pc}\\p{Z}\\s]");
    QString name = typed;
    if (name.size() != 1) {
        name.remove(punctuation);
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
    QString name = withCapitals(tidyText(typed, rule.mostSpaces));
    name.truncate(rule.longest);
    if (!name.isEmpty() && name.back().isHighSurrogate()) name.chop(1);  // half a character
    return name;
}

NameField::NameField(NameRule rule, QString& stored) : rule_(rule), stored_(stored) {
    input_.onChange([this] { check(); });
}

void NameField::begin(const QString& name) {
    input_.setQuietly(name);
    stored_.clear();
    full_.clear();
    isWrong_ = hasWordTooMany_ = false;
    emit changed();
}

bool NameField::check() {
    const QString typed = input_.text();
    const QString name = tidyName(typed, rule_);
    input_.setQuietly(name);
    if (typed.count(' ') > rule_.mostSpaces) {
        full_ = name;
    } else if (!name.startsWith(full_)) {
        full_.clear();
    }
    const bool goesOn = !full_.isEmpty() && name.size() > full_.size();
    hasWordTooMany_ = goesOn || typed.simplified().count(' ') > rule_.mostSpaces;
    isWrong_ = !isLongEnough(input_.text(), rule_.shortest);
    stored_ = isWrong_ ? QString(invalidName) : input_.text().trimmed();
    emit changed();
    return !isWrong_;
}

#include "moc_name_field.cpp"
