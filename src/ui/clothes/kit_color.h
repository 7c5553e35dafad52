#pragma once

#include <QColor>
#include <QString>

/// Kit colours as they are stored and sent: six upper-case hexadecimal digits, red, green and blue.
namespace KitColor {

/// Reads a colour; a leading "#" or "0x" doesn't matter. Too long or too short a text is logged and read as
/// far as it goes; one that holds no colour throws a Failure. `complaint` is what the log then says.
QColor Parse(const QString& hexstring, const QString& complaint = {});

QString ColorToHexidecimal(const QColor& color);

}  // namespace KitColor
