// How each language is written, from the tables of ICU, which Qt stands on as well.

#include "languages.h"

#include <QDateTime>
#include <QRegularExpression>

#include <unicode/brkiter.h>
#include <unicode/datefmt.h>
#include <unicode/locid.h>
#include <unicode/timezone.h>

#include <memory>

namespace {

// Both sides hold UTF-16, so an index into one string is valid in the other; `joinedPhrases`
// depends on that.
icu::UnicodeString toIcu(const QString& text) {
    return {reinterpret_cast<const char16_t*>(text.utf16()), static_cast<int32_t>(text.size())};
}

// The length is passed along because ICU's buffer need not end in a zero.
QString fromIcu(const icu::UnicodeString& text) {
    return QString::fromUtf16(text.getBuffer(), text.length());
}

icu::Locale icuLocale(const Language& language) {
    return icu::Locale(language.locale.name().toLatin1().constData());
}

// What is shorter than this fits into one line anyway; characters.
constexpr int shortestLong = 25;
// Holds for Chinese as well.
constexpr int shortestLongJapanese = 12;

// Turkish has two pairs of letters, i with İ and ı with I, which the language-neutral case
// functions of QChar don't know.
constexpr char32_t dottedCapitalI = 0x0130;
constexpr char32_t dotlessI = 0x0131;
constexpr QChar noBreakSpace(0x00A0);
constexpr QChar noBreakHyphen(0x2011);
// Has no width and forbids a line break where it stands.
constexpr QChar wordJoiner(0x2060);

bool isEastAsian(QChar character) { return character >= QChar(0x2E80); }

/// Whether a line may end between the two unless something forbids it.
bool isLoose(QChar before, QChar after) {
    // Pairs with a Latin letter don't count, nor do two digits, so a number gets no joiners inside
    // it.
    return (isEastAsian(before) && (isEastAsian(after) || after.isDigit())) ||
           (before.isDigit() && isEastAsian(after));
}

/// Joins all characters of a text without spaces, but for the places between phrases.
QString joinedPhrases(const QString& text, const icu::Locale& locale) {
    UErrorCode status = U_ZERO_ERROR;
    const std::unique_ptr<icu::BreakIterator> phrases(icu::BreakIterator::createLineInstance(locale, status));
    // Without the rules for breaking, the text stays as it is and may break anywhere.
    if (U_FAILURE(status)) return text;
    // Needs a name of its own: the iterator refers to this string while it looks for boundaries,
    // so a temporary would be gone too early.
    const icu::UnicodeString searched = toIcu(text);
    phrases->setText(searched);
    constexpr int shortestEnd = 4;  // characters in the last line
    QString joined = text.left(1);
    for (qsizetype i = 1; i < text.size(); ++i) {
        // A break is allowed only if at least four characters follow it. In a text of 20
        // characters the last possible place is before index 16.
        const bool mayBreak = phrases->isBoundary(static_cast<int32_t>(i)) && i <= text.size() - shortestEnd;
        // Joiners go only where a line could otherwise end, which keeps the text short.
        if (!mayBreak && isLoose(text[i - 1], text[i])) joined += wordJoiner;
        joined += text[i];
    }
    return joined;
}

/// Joins the last word, unless it is a long one, to the one before it.
QString joinedEnd(QString text) {
    constexpr int longestLonely = 12;
    // As in "e-mail"
    static const QRegularExpression letterAndHyphen("(?<=\\b\\p{L})-(?=\\p{L})",
                                                    QRegularExpression::UseUnicodePropertiesOption);
    text.replace(letterAndHyphen, noBreakHyphen);
    const qsizetype space = text.lastIndexOf(' ');
    // The difference counts the space too, so words of up to 11 characters are joined. A space at
    // the very start, or none at all, changes nothing.
    if (space > 0 && text.size() - space <= longestLonely) text[space] = noBreakSpace;
    return text;
}

}  // namespace

// The result can be longer than the text, as when ß becomes SS, so indexes into the old text don't
// carry over.
QString Language::capitals(const QString& text) const {
    return fromIcu(toIcu(text).toUpper(icuLocale(*this)));
}

char32_t Language::capital(char32_t letter) const {
    return letter == 'i' && locale.language() == QLocale::Turkish ? dottedCapitalI
                                                                  : QChar::toTitleCase(letter);
}

char32_t Language::small(char32_t letter) const {
    if (letter == dottedCapitalI) return 'i';
    return letter == 'I' && locale.language() == QLocale::Turkish ? dotlessI : QChar::toLower(letter);
}

QString Language::date(QDate day) const {
    UErrorCode status = U_ZERO_ERROR;
    // The skeleton names the parts wanted, a year, a short month and a day; ICU puts them in the
    // order and with the signs usual in the language.
    const std::unique_ptr<icu::DateFormat> format(
        icu::DateFormat::createInstanceForSkeleton("yMMMd", icuLocale(*this), status));
    if (U_FAILURE(status)) return locale.toString(day, QLocale::ShortFormat);
    // Must agree with the UTC midnight formatted below. In a zone west of Greenwich, midnight of 1
    // May would come out as 30 April.
    format->setTimeZone(*icu::TimeZone::getGMT());
    icu::UnicodeString text;
    format->format(static_cast<double>(day.startOfDay(Qt::UTC).toMSecsSinceEpoch()), text);
    return fromIcu(text);
}

QString Language::country(const QString& iso) const {
    const QString code = iso.toUpper();
    icu::UnicodeString name;
    icu::Locale("", code.toLatin1().constData()).getDisplayCountry(icuLocale(*this), name);
    // ICU returns the code itself when it knows no name for it. The capitals above make this
    // comparison work for codes in small letters too.
    return fromIcu(name) == code ? QString() : fromIcu(name);
}

QString Language::wellBroken(const QString& text) const {
    if (locale.language() == QLocale::Japanese || locale.language() == QLocale::Chinese) {
        if (text.size() < shortestLongJapanese) return text;
        // The keyword asks ICU for boundaries between phrases instead of between nearly all
        // characters.
        return joinedPhrases(text, icu::Locale((locale.name() + "@lw=phrase").toLatin1().constData()));
    }
    return text.size() < shortestLong ? text : joinedEnd(text);
}
