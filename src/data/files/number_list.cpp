#include "number_list.h"

#include "failure.h"

#include <QStringTokenizer>

#include <algorithm>
#include <charconv>

namespace {

/// Most numbers are some digits, and each rider who is read has two lists of them.
int readNumber(QStringView text, bool& isNumber) {
    constexpr qsizetype mostDigits = 9;  // that surely fit
    const auto isDigit = [](QChar sign) { return sign >= u'0' && sign <= u'9'; };
    if (text.isEmpty() || text.size() > mostDigits || !std::ranges::all_of(text, isDigit))
        return text.toInt(&isNumber);
    isNumber = true;
    int number = 0;
    for (const QChar digit : text) number = 10 * number + digit.unicode() - u'0';
    return number;
}

}  // namespace

QList<int> decodeList(const QString& text) {
    QList<int> numbers;
    numbers.reserve(14);  // what most lists hold: the five-day blocks of a season
    for (const QStringView piece : qTokenize(text, u'!')) {
        bool isNumber = false;
        numbers.append(readNumber(piece, isNumber));
        if (!isNumber) throw Failure("No list of numbers: " + text);
    }
    return numbers;
}

QString encodeList(const QList<int>& numbers) {
    constexpr qsizetype longest = 12;  // characters of a number and its "!"
    QByteArray text(longest * numbers.size(), Qt::Uninitialized);
    char* end = text.data();
    for (const int number : numbers) {
        if (end != text.data()) *end++ = '!';
        end = std::to_chars(end, end + longest, number).ptr;
    }
    return QString::fromLatin1(text.data(), end - text.data());
}
