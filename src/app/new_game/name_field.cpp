#include "name_field.h"

#include <QLocale>
#include <QRegularExpression>

#include <algorithm>

namespace {

QString withCapitals(const QString& text) {
    const QLocale locale;
    QString name = locale.toLower(text);
    bool begins = true;
    for (qsizetype i = 0; i < name.size(); ++i) {
        if (name[i].isSpace()) begins = true;
        if (!begins || !name[i].isLetter()) continue;
        const QString capital = locale.toUpper(name.mid(i, 1));
        if (capital.size() == 1) name[i] = capital[0];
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
    if (name.count(' ') > mostSpaces) name.chop(1);
    return name;
}

bool isLongEnough(const QString& text, int shortest) { return text.simplified().size() >= shortest; }

bool isTeamAbbreviation(const QString& text) {
    const auto isSeen = [](QChar character) { return character.isPrint() && !character.isSpace(); };
    return text.size() == 3 && std::all_of(text.begin(), text.end(), isSeen);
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
    isWrong_ = false;
    emit changed();
}

bool NameField::check() {
    input_.setQuietly(tidyName(input_.text(), rule_));
    isWrong_ = !isLongEnough(input_.text(), rule_.shortest);
    stored_ = isWrong_ ? QString(invalidName) : input_.text().trimmed();
    emit changed();
    return !isWrong_;
}

#include "moc_name_field.cpp"
