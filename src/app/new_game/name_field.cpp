/*
 * Puts a typed name right at each edit. A change of the input runs check(), which sends the text
 * through tidyName(): unwanted signs go first, then surplus words, then the capitals are set, and
 * last the length is cut. The result goes back into the field, and LastWord compares it with what
 * was typed to notice a player who types on past the last word. The caller's string behind stored_
 * gets either the trimmed name or invalidName, so it has to outlive the field.
 */
#include "name_field.h"

#include "compared_name.h"
#include "interface_language.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

using Letters = std::u32string;  // whole ones, also beyond what a QChar holds

const Language& gameLanguage() { return InterfaceLanguage::shared().current(); }

/// A Greek s at the end of a word has a shape of its own, wherever the word ended while it was typed.
void shapeGreekEnds(Letters& name) {
    constexpr char32_t sigma = 0x03C3, lastSigma = 0x03C2;
    // For the first letter, place i - 1 wraps round to the greatest size_t, which the bounds check
    // turns into "not in a word".
    const auto isInWord = [&](size_t place) {
        return place < name.size() && (QChar::isLetter(name[place]) || QChar::isMark(name[place]));
    };
    for (size_t i = 0; i < name.size(); ++i) {
        if (name[i] != sigma && name[i] != lastSigma) continue;
        // The last shape needs a letter before it and none behind it, so a sigma that stands alone
        // keeps the common shape. A last sigma is turned back once the word goes on.
        name[i] = isInWord(i - 1) && !isInWord(i + 1) ? lastSigma : sigma;
    }
}

// Only a blank begins a new word, so "mcDONALD" becomes "Mcdonald". Exceptions are judged by
// `typed`, since `name` changes during the loop.
QString withCapitals(const QString& text) {
    const Language& language = gameLanguage();
    const Letters typed = text.toStdU32String();
    Letters name = typed;
    const bool isDutch = language.locale.language() == QLocale::Dutch;
    constexpr size_t none = Letters::npos;
    size_t first = none;  // of this word's letters
    for (size_t i = 0; i < name.size(); ++i) {
        if (QChar::isSpace(name[i])) first = none;
        if (!QChar::isLetter(name[i])) continue;
        if (first == none) {
            first = i;
            name[i] = language.capital(typed[i]);
            continue;
        }
        // Looking back one place is in range here, as the word's first letter came earlier. The
        // Dutch J stays only if both letters were typed as capitals: "IJSSEL" gives "IJssel".
        const bool staysAsTyped =
            typed[i - 1] == '\'' ||                                              // O'Neill, Po'latov
            (isDutch && i == first + 1 && typed.compare(first, 2, U"IJ") == 0);  // IJssel
        if (!staysAsTyped) name[i] = language.small(typed[i]);
    }
    shapeGreekEnds(name);
    return QString::fromStdU32String(name);
}

}  // namespace

QString tidyText(const QString& typed, int mostSpaces, bool isPersons) {
    // Blanks of every width stay; Japanese keyboards type a wide one. So do the joiners of Persian and Indian
    // letters, U+200C and U+200D, behind a letter.
    static const QRegularExpression punctuation(
        "(?<![\\p{L}\\p{M}])[\\x{200C}\\x{200D}]|[^\\p{L}\\p{M}\\p{Nd}\\p{Pc}\\p{Z}\\s\\x{200C}\\x{200D}]");
    // An apostrophe stays only right behind a letter or mark: "O''Neill" loses the second one, and
    // "'Neill" its only one.
    static const QRegularExpression butApostrophes(
        "(?<![\\p{L}\\p{M}])['\\x{200C}\\x{200D}]|[^\\p{L}\\p{M}\\p{Nd}\\p{Pc}\\p{Z}\\s'\\x{200C}\\x{200D}]");
    QString name = typed;
    if (isPersons) name.replace(u'\u2019', '\'');  // as phones type it
    // A single sign stays even if it is punctuation; only a lone blank is cleared.
    if (name.size() != 1) {
        name.remove(isPersons ? butApostrophes : punctuation);
    } else if (name == " ") {
        name.clear();
    }
    // Finds the space after the last word allowed and cuts before it. With mostSpaces 1, "Juan
    // Carlos Maria" has spaces at 4 and 11, so 11 characters remain: "Juan Carlos".
    qsizetype end = -1;
    for (int space = 0; space <= mostSpaces; ++space) {
        end = name.indexOf(' ', end + 1);
        if (end < 0) return name;
    }
    return name.left(end);
}

// With mostSpaces 1, typing a blank behind "Juan Carlos" stores that text in full_ and is no error
// yet. The blank has been cut, so a following "M" arrives as "Juan CarlosM", which is longer than
// full_ and is reported. Deleting into the stored text clears full_, and the word may grow again.
bool LastWord::isPassed(const QString& typed, const QString& name, int mostSpaces) {
    if (typed.count(' ') > mostSpaces) {
        full_ = name;
    } else if (!name.startsWith(full_)) {
        full_.clear();
    }
    const bool goesOn = !full_.isEmpty() && name.size() > full_.size();
    return goesOn || typed.simplified().count(' ') > mostSpaces;
}

bool isLongEnough(const QString& text, int shortest) {
    const QString seen = text.simplified();
    return std::ranges::count_if(seen, [](QChar sign) { return !isInvisible(sign.unicode()); }) >= shortest;
}

// Goes letter by letter, so the number of letters stays the same.
QString inCapitals(const QString& text) {
    Letters letters = text.toStdU32String();
    for (char32_t& letter : letters) letter = gameLanguage().capital(letter);
    return QString::fromStdU32String(letters);
}

bool isTeamAbbreviation(const QString& text) {
    const auto isSeen = [](QChar character) { return character.isPrint() && !character.isSpace(); };
    return text.size() == 3 && std::all_of(text.begin(), text.end(), isSeen);
}

QString abbreviationOf(QString teamName) {
    teamName.removeIf([](QChar character) { return !character.isLetterOrNumber() && !character.isMark(); });
    return inCapitals(teamName.left(3));
}

QString tidyName(const QString& typed, NameRule rule) {
    QString name = withCapitals(tidyText(typed, rule.mostSpaces, rule.isPersons));
    name.truncate(rule.longest);
    // truncate() counts QChars and can split a surrogate pair, whose first half must not stay
    // behind.
    if (!name.isEmpty() && name.back().isHighSurrogate()) name.chop(1);  // half a character
    return name;
}

NameField::NameField(NameRule rule, QString& stored)
    : rule_(rule), mostSpaces_(rule.mostSpaces), stored_(stored) {
    input_.onChange([this] { check(); });
}

void NameField::begin(const QString& name) {
    input_.setQuietly(name);
    // A name in use may have more words than the rule allows: three spaces under a rule of two
    // raise the limit to three until the next begin().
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
    const QString tidy = tidyName(typed, rule);
    // Set quietly, or the correction would run check() again. A blank at the end stays in the
    // field, so that the player can begin the next word; name() trims it for storage.
    input_.setQuietly(tidy);
    hasWordTooMany_ = lastWord_.isPassed(typed, tidy, mostSpaces_);
    isWrong_ = !isLongEnough(input_.text(), rule_.shortest);
    stored_ = isWrong_ ? QString(invalidName) : name();
    emit changed();
    return !isWrong_;
}

#include "moc_name_field.cpp"
