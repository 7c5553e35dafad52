/*
 * Keeps the one list of interface languages and finds entries in it by index, by tag or by the
 * device's locale. Each lookup goes through `all`, so a position means the same to every caller. A
 * lookup by index or tag always ends in a valid entry, while the one by device hands back the
 * caller's own number if nothing fits.
 */
#include "languages.h"

#include <algorithm>

const std::vector<Language>& Languages::all() {
    // Add a language at the end only: one put in between would shift the stored indexes after it.
    // English must stay first, as both `at` fall back to the front.
    static const std::vector<Language> languages = {
        // tag   name          device               font
        {"EN", "English", QLocale::English, "Inter"},
        {"ES", "Español", QLocale::Spanish, "Inter"},
        {"EU", "Euskera", QLocale::Basque, "Inter"},
        {"FR", "Français", QLocale::French, "Inter"},
        {"DE", "Deutsch", QLocale::German, "Inter"},
        {"IT", "Italiano", QLocale::Italian, "Inter"},
        {"PT", "Português", QLocale::Portuguese, "Inter"},
        {"CA", "Català", QLocale::Catalan, "Inter"},
        {"CH", "简体中文", QLocale::Chinese, "Noto Sans CJK SC"},
        {"NE", "Nederlands", QLocale::Dutch, "Inter"},
        {"PL", "Polski", QLocale::Polish, "Inter"},
        {"JP", "日本語", QLocale::Japanese, "Noto Sans CJK JP"},
        {"CO", "한국어", QLocale::Korean, "Noto Sans CJK KR"},
        {"AR", "العربية", QLocale::Arabic, "Noto Sans Arabic UI", true},
        {"CS", "Čeština", QLocale::Czech, "Inter"},
        {"EL", "Ελληνικά", QLocale::Greek, "Inter"},
        {"RU", "Русский", QLocale::Russian, "Inter"},
        {"TR", "Türkçe", QLocale::Turkish, "Inter"},
    };
    return languages;
}

const Language& Languages::at(int index) {
    return index >= 0 && index < static_cast<int>(all().size()) ? all()[index] : all().front();
}

const Language& Languages::at(const QString& tag) {
    // The tag must match exactly, capitals included: "es" isn't "ES" and gives English.
    const auto found =
        std::find_if(all().begin(), all().end(), [&](const Language& one) { return one.tag == tag; });
    return found != all().end() ? *found : all().front();
}

int Languages::ofDevice(int otherwise) {
    // Compares the language alone, so Portuguese of any country gives 6.
    const auto found = std::find_if(all().begin(), all().end(),
                                    [](const Language& one) { return one.code == QLocale().language(); });
    return found != all().end() ? static_cast<int>(found - all().begin()) : otherwise;
}
