#pragma once

#include <QLocale>
#include <QString>

#include <vector>

/// A language of the interface, and how it is written.
struct Language {
    QString tag;     ///< its column in the word table, and what "SLanguageL" stores
    QString name;    ///< as its speakers read it in the list of languages
    QLocale locale;  ///< a device with this language, in whatever country, is set to it
    QString family;  ///< the font of its script, for what Inter doesn't have
    bool rightToLeft = false;

    /// A Turkish i keeps its dot, Greek letters lose their accents.
    QString capitals(const QString& text) const;

    /// A single letter as a capital or a small one, with its accents. One that would become two stays, as ß.
    char32_t capital(char32_t letter) const;
    char32_t small(char32_t letter) const;

    /// "30 Dec 2026"
    QString date(QDate day) const;

    /// The country of an ISO 3166 code, such as "fr"; empty if there is none.
    QString country(const QString& iso) const;

    /// The text with its lines kept from ending where it looks bad: its last word never stands alone, and
    /// Japanese breaks between phrases.
    QString wellBroken(const QString& text) const;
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
