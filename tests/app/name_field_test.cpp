/*
 * Checks how typed names are written, when a name is long enough, and how abbreviations get their
 * capitals. The same texts are tried under several system locales, because the result may depend
 * on the game's language but not on the device's.
 */
#include "name_field.h"

#include "interface_language.h"

#include <QLocale>

#include <gtest/gtest.h>

namespace {

class NameFieldTest : public testing::Test {
protected:
    ~NameFieldTest() override {
        // Locale and language are shared by the whole process, so both are put back for the tests
        // that follow.
        QLocale::setDefault(before_);
        speak("EN");
    }
    static void speak(const char* language) { InterfaceLanguage::shared().show(Languages::at(language)); }

private:
    const QLocale before_;
};

/// Languages with letters of their own, in which the game may be played in any other.
constexpr QLocale::Language devices[] = {QLocale::English, QLocale::Turkish, QLocale::Lithuanian,
                                         QLocale::Greek, QLocale::Azerbaijani};

TEST_F(NameFieldTest, WritesEachWordWithACapitalAndAsManyLettersAsWereTyped) {
    const struct {
        const char* game;
        QString typed, name;
    } cases[] = {
        {"EN", "ana DE lucas", "Ana De Lucas"},
        {"EN", "GARCÍA LÓPEZ", "García López"},
        {"EN", "irene", "Irene"},
        {"EN", "İpek", "İpek"},
        {"EN", "ALİ İPEK", "Ali İpek"},
        {"EN", "ßann weiß", "ßann Weiß"},
        {"EN", "o'NEILL", "O'Neill"},
        {"EN", "IJSBRAND", "Ijsbrand"},
        {"NE", "IJSBRAND bijl", "IJsbrand Bijl"},
        {"TR", "ipek IŞIK", "İpek Işık"},
        {"EL", "άννα ΝΊΚΟΣ", "Άννα Νίκος"},
        {"EL", "ΚΩςΤΑΣ", "Κωστας"},  // as Caps Lock and a field that goes along make it
        {"EN", "सचिन", "सचिन"},
        {"EN", "সুমিতা রায়", "সুমিতা রায়"},
        {"EN", "தமிழ்ச்செல்வி", "தமிழ்ச்செல்வி"},
        {"EN", "ශ්‍රීලාල්", "ශ්‍රීලාල්"},
        {"EN", "𐐨𐐩𐐪", "𐐀𐐩𐐪"},
    };
    for (const QLocale::Language device : devices) {
        QLocale::setDefault(device);
        for (const auto& [game, typed, name] : cases) {
            speak(game);
            EXPECT_EQ(tidyName(typed, surnameRule), name)
                << qPrintable(typed) << " on a device in " << qPrintable(QLocale::languageToString(device));
        }
    }
}

TEST_F(NameFieldTest, WhatCannotBeSeenIsNoName) {
    // The two joiners are invisible, so only one letter counts. The fillers on the next line look
    // blank and count for nothing.
    EXPECT_FALSE(isLongEnough(u"a\u200D\u200D"_qs, 2));
    EXPECT_FALSE(isLongEnough(u"\u3164\u3164"_qs, 2));
    EXPECT_TRUE(isLongEnough("Bo", 2));
}

/// "Exactly 3 characters" would be said of three.
TEST_F(NameFieldTest, AnAbbreviationHasAsManyLettersAsWereTyped) {
    for (const QLocale::Language device : devices) {
        QLocale::setDefault(device);
        // The full capital form of ß is SS, which would turn three letters into four.
        EXPECT_EQ(inCapitals("maß"), "MAß");
        EXPECT_EQ(inCapitals("éaø"), "ÉAØ");
        EXPECT_EQ(inCapitals("ίli"), "ΊLI");
    }
}

}  // namespace
