#include "languages.h"

#include <algorithm>

const std::vector<Language>& Languages::all() {
    using L = QLocale;
    static const std::vector<Language> languages = {
        // tag   name          locale                               font
        {"EN", "English", L(L::English, L::UnitedKingdom), "Inter"},
        {"ES", "Español", L(L::Spanish), "Inter"},
        {"EU", "Euskera", L(L::Basque), "Inter"},
        {"FR", "Français", L(L::French), "Inter"},
        {"DE", "Deutsch", L(L::German), "Inter"},
        {"IT", "Italiano", L(L::Italian), "Inter"},
        {"PT", "Português", L(L::Portuguese, L::Portugal), "Inter"},
        {"CA", "Català", L(L::Catalan), "Inter"},
        {"CH", "简体中文", L(L::Chinese), "Noto Sans CJK SC"},
        {"NE", "Nederlands", L(L::Dutch), "Inter"},
        {"PL", "Polski", L(L::Polish), "Inter"},
        {"JP", "日本語", L(L::Japanese), "Noto Sans CJK JP"},
        {"CO", "한국어", L(L::Korean), "Noto Sans CJK KR"},
        // Where Arabic is written with the digits that the game uses
        {"AR", "العربية", L(L::Arabic, L::UnitedArabEmirates), "Noto Sans Arabic UI", true},
        {"CS", "Čeština", L(L::Czech), "Inter"},
        {"EL", "Ελληνικά", L(L::Greek), "Inter"},
        {"RU", "Русский", L(L::Russian), "Inter"},
        {"TR", "Türkçe", L(L::Turkish), "Inter"},
    };
    return languages;
}

const Language& Languages::at(int index) {
    return index >= 0 && index < static_cast<int>(all().size()) ? all()[index] : all().front();
}

const Language& Languages::at(const QString& tag) {
    const auto found =
        std::find_if(all().begin(), all().end(), [&](const Language& one) { return one.tag == tag; });
    return found != all().end() ? *found : all().front();
}

int Languages::ofDevice(int otherwise) {
    const auto found = std::find_if(all().begin(), all().end(), [](const Language& one) {
        return one.locale.language() == QLocale().language();
    });
    return found != all().end() ? static_cast<int>(found - all().begin()) : otherwise;
}
