#pragma once

#include <QLocale>
#include <QString>

/// Numbers for the player, as their language writes them. Halves go away from zero.
namespace Numbers {

/// "12,345.6", "12.345,6", "−2"
QString written(double value, int digits = 0);
/// The same with its sign: "+2"
QString writtenChange(double value, int digits = 0);
/// Whose numbers are written from now on; at first those of English.
void writeLike(const QLocale& language);

}  // namespace Numbers
