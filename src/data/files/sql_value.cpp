/*
 * Converts between the game's numbers and texts and the kinds of value that SQLite holds, and
 * throws a Failure where a value has no fitting counterpart.
 */
#include "sql_value.h"

#include "failure.h"
#include "numbers.h"

#include <charconv>
#include <limits>

namespace {

int fitted(double value) {
    // Negated so that NaN, for which both comparisons are false, throws as well instead of
    // reaching the cast.
    if (!(value >= std::numeric_limits<int>::min() && value <= std::numeric_limits<int>::max())) {
        throw Failure("The value doesn't fit 32 bits: " + Numbers::shortest(value));
    }
    return static_cast<int>(value);
}

/// The number that the shortest text of it stands for: 0.1 for 0.1F, not 0.10000000149.
double asWritten(float value) {
    char text[32];
    const char* end = std::to_chars(text, text + sizeof text, value).ptr;
    // The text is read back as a double, so the digits that a plain widening would add never
    // appear.
    double written = value;
    std::from_chars(text, end, written);
    return written;
}

}  // namespace

SqlValue::SqlValue(float value) : value_(asWritten(value)) {}

int SqlValue::toInt() const {
    if (is<Nothing>()) return 0;
    if (is<qint64>()) return fitted(static_cast<double>(as<qint64>()));
    // 2.5 gives 2 and 3.5 gives 4. Rounding comes before the range check, so 2147483647.4 still
    // fits.
    if (is<double>()) return fitted(Numbers::roundHalfEven(as<double>()));
    if (is<QString>()) {
        bool isNumber = false;
        const int number = as<QString>().toInt(&isNumber);
        if (isNumber) return number;
        throw Failure("No whole number: " + as<QString>());
    }
    throw Failure(is<Failed>() ? "The query failed, so there is no number" : "No number: null or a blob");
}

QString SqlValue::toText() const {
    if (is<qint64>()) return QString::number(as<qint64>());
    if (is<double>()) return Numbers::shortest(as<double>());
    if (is<QString>()) return as<QString>();
    if (is<Nothing>() || is<Null>()) return {};
    throw Failure(is<Failed>() ? "The query failed, so there is no text" : "No text: a blob");
}
