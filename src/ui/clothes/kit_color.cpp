/*
 * Reads a colour from six hexadecimal digits and writes it back as such.
 */
#include "kit_color.h"

#include "failure.h"
#include "log.h"

QColor KitColor::Parse(const QString& hexstring, const QString& complaint) {
    QString digits = hexstring;
    if (digits.startsWith('#')) digits.remove(0, 1);
    if (digits.startsWith("0x")) digits.remove(0, 2);
    if (digits.size() != 6) Log::write(complaint.isEmpty() ? "Error, color invalido:  " + digits : complaint);
    const QColor color('#' + digits.left(6));
    // Qt also reads three digits as a short form, so the length is tested as well: "abc" throws,
    // while "aabbccdd" is logged and cut to "aabbcc".
    if (digits.size() < 6 || !color.isValid()) throw Failure('"' + hexstring + "\" is no colour");
    return color;
}

QString KitColor::ColorToHexidecimal(const QColor& color) { return color.name().mid(1).toUpper(); }
