#include "numbers.h"

#include <charconv>

namespace {

template <class Number>
QString shortestText(Number value) {
    // Plain notation as far as players and the database ever see it, so that 1500000 isn't "1.5e+06".
    char text[400];
    const double size = std::abs(static_cast<double>(value));
    const auto format =
        size == 0 || (size >= 1e-5 && size < 1e15) ? std::chars_format::fixed : std::chars_format::general;
    const auto end = std::to_chars(text, text + sizeof text, value, format).ptr;
    return QString::fromLatin1(text, end - text);
}

}  // namespace

double Numbers::roundHalfEven(double value) {
    const double down = std::floor(value);
    const double rest = value - down;
    if (rest != 0.5) return std::round(value);
    return std::fmod(down, 2) == 0 ? down : down + 1;
}

double Numbers::roundHalfEven(double value, int digits) {
    const double scale = std::pow(10.0, digits);
    return roundHalfEven(value * scale) / scale;
}

QString Numbers::shortest(float value) { return shortestText(value); }
QString Numbers::shortest(double value) { return shortestText(value); }

QString Numbers::fixed(double value, int digits) {
    const double scale = std::pow(10.0, digits);
    const double rounded = std::round(value * scale) / scale;
    return QString::number(rounded == 0 ? 0.0 : rounded, 'f', digits);
}
