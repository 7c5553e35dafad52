/*
 * Turns a list of whole numbers into one text and back, so {3, -1, 20} becomes "3!-1!20".
 */
#include "number_list.h"

#include "failure.h"

#include <QStringList>

QList<int> decodeList(const QString& text) {
    QList<int> numbers;
    // Empty text gives one empty piece, so it throws.
    for (const QString& piece : text.split('!')) {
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
