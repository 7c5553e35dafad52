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
    QLocale locale = language();
    locale.setNumberOptions(QLocale::OmitGroupSeparator);
    QString text = locale.toString(std::abs(rounded), 'f', digits);
    // From 1,000 on in every language: Spanish or Polish alone would begin at 10,000.
    for (qsizetype place = text.size() - (digits ? digits + 1 : 0) - 3; place > 0; place -= 3)
        text.insert(place, locale.groupSeparator());
    // A minus is as long as a plus.
    return (rounded < 0 ? QString("−") : QString()) + text;
}

QString Numbers::writtenChange(double value, int digits) {
    const QString text = written(value, digits);
    return value > 0 ? '+' + text : text;
}

void Numbers::writeLike(const QLocale& locale) { language() = locale; }
