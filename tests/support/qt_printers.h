#pragma once

#include <QString>

#include <ostream>

/// How GoogleTest shows a QString, also one within a list.
inline void PrintTo(const QString& text, std::ostream* stream) {
    *stream << '"' << text.toStdString() << '"';
}
