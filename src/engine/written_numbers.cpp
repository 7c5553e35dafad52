#include "written_numbers.h"

#include <cmath>

namespace {

/// That of the player.
QLocale& language() {
    static QLocale locale(QLocale::English);
    return locale;
}

}  // namespace

QString Numbers::written(double value, int digits) {
    const double scale = std::pow(10.0, digits);
    const double rounded = std::round(value * scale) / scale;
    constexpr double leastGrouped = 10'000;  // four digits are read at a glance
    QLocale locale = language();
    if (std::abs(rounded) < leastGrouped) locale.setNumberOptions(QLocale::OmitGroupSeparator);
    // A minus is as long as a plus.
    return (rounded < 0 ? QString("−") : QString()) + locale.toString(std::abs(rounded), 'f', digits);
}

QString Numbers::writtenChange(double value, int digits) {
    const QString text = written(value, digits);
    return value > 0 ? '+' + text : text;
}

void Numbers::writeLike(const QLocale& locale) { language() = locale; }
