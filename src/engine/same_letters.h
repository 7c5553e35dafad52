#pragma once

#include <QString>

/// A text as every search compares it: the same for each letter's cases, on every device. Whoever types
/// "istanbul" or "KIBRIS" finds "İstanbul" and "Kıbrıs": i, İ, ı and I are one letter.
inline QString inOneCase(const QString& text) {
    constexpr QChar dotAbove(0x0307);  // what a small İ has besides its i
    // By way of the capitals: as small letters, ß and ss are two, and so are i and ı.
    return text.toLower().toUpper().toLower().replace(QString("i") + dotAbove, "i");
}
