#pragma once

#include <QChar>

/// Signs that nobody sees, but that turn around how the text behind them is read. In what players write for
/// each other, they would make one name look like another.
inline bool isDirectionMark(QChar letter) {
    const char16_t code = letter.unicode();
    const auto isWithin = [code](char16_t first, char16_t last) { return first <= code && code <= last; };
    return code == 0x061C || isWithin(0x200E, 0x200F) || isWithin(0x202A, 0x202E) || isWithin(0x2066, 0x2069);
}
