#include "number_list.h"

#include "failure.h"

#include <QStringTokenizer>

#include <string>

namespace {

/// Two digits, as most numbers in a list have, read at once.
int readNumber(QStringView text, bool& isNumber) {
    const auto digit = [&](qsizetype place) { return text[place].unicode() - u'0'; };
    if (text.size() != 2 || digit(0) < 0 || digit(0) > 9 || digit(1) < 0 || digit(1) > 9)
        return text.toInt(&isNumber);
    isNumber = true;
    return 10 * digit(0) + digit(1);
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
    std::string text;
    for (const int number : numbers) text += (text.empty() ? "" : "!") + std::to_string(number);
    return QString::fromStdString(text);
}
