#pragma once

#include <QLocale>
#include <QString>

#include <vector>

/// A language of the interface.
struct Language {
    QString tag;             ///< its column in the word table, and what "SLanguageL" stores
    QString name;            ///< as its speakers read it in the list of languages
    QLocale::Language code;  ///< of a device that is set to it
    QString family;          ///< the font of its script, for what Inter doesn't have
    bool rightToLeft = false;

    /// A Turkish i keeps its dot.
    QString capitals(const QString& text) const { return QLocale(code).toUpper(text); }
};

namespace Languages {

/// All of them, in the order of their index, which "LANG" and "Lang" store.
const std::vector<Language>& all();

/// English for an index outside the list.
const Language& at(int index);
/// English for an unknown tag.
const Language& at(const QString& tag);

/// The index of the device's language, or `otherwise` if the game doesn't speak it.
int ofDevice(int otherwise);

}  // namespace Languages
