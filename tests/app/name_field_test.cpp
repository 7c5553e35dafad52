#include "name_field.h"

#include <QLocale>
#include <QScopeGuard>

#include <gtest/gtest.h>

namespace {

TEST(NameField, WritesEachWordWithACapitalAndAsManyLettersAsWereTyped) {
    const QLocale before;
    const auto back = qScopeGuard([&] { QLocale::setDefault(before); });
    const struct {
        QLocale::Language language;
        QString typed, name;
    } cases[] = {
        {QLocale::English, "ana DE lucas", "Ana De Lucas"},
        {QLocale::English, "İpek", "İpek"},
        {QLocale::English, "ALİ İPEK", "Ali İpek"},
        {QLocale::English, "ßann weiß", "ßann Weiß"},
        {QLocale::Greek, "ΝΙΚΟΣ", "Νικος"},
        {QLocale::Turkish, "ipek IŞIK", "İpek Işık"},
    };
    for (const auto& [language, typed, name] : cases) {
        QLocale::setDefault(language);
        EXPECT_EQ(tidyName(typed, surnameRule), name) << qPrintable(typed);
    }
}

/// "Exactly 3 characters" would be said of three.
TEST(NameField, AnAbbreviationHasAsManyLettersAsWereTyped) {
    EXPECT_EQ(inCapitals("maß"), "MAß");
    EXPECT_EQ(inCapitals("éaø"), "ÉAØ");
}

}  // namespace
