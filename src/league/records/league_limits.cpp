/*
 * Checks one limit given as an option: text that is no whole number, overflows an int or lies
 * outside 1 to 1,000,000 throws.
 */
#include "league_limits.h"

#include "failure.h"

int readLimit(const QString& name, const QString& text) {
    constexpr int most = 1'000'000;
    bool isNumber = false;
    const int limit = text.toInt(&isNumber);
    if (!isNumber || limit < 1 || limit > most) {
        throw Failure("--" + name + " takes a number from 1 to " + QString::number(most) + ", not " + text);
    }
    return limit;
}
