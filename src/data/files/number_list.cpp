#include "number_list.h"

#include "failure.h"

#include <QStringList>
#include <QStringTokenizer>

QList<int> decodeList(const QString& text) {
    QList<int> numbers;
    numbers.reserve(14);  // what most lists hold: the five-day blocks of a season
    for (const QStringView piece : qTokenize(text, u'!')) {
        bool isNumber = false;
        numbers.append(piece.toInt(&isNumber));
        if (!isNumber) throw Failure("No list of numbers: " + text);
    }
    return numbers;
}

QString encodeList(const QList<int>& numbers) {
    QStringList pieces;
    for (const int number : numbers) pieces.append(QString::number(number));
    return pieces.join('!');
}
