/*
 * Sets the language once per case and compares the whole numbers, decimals and changes then
 * written with the expected text. Russian groups its digits with no-break spaces. The language
 * outlasts a case, so English is set again at the end.
 */
#include "written_numbers.h"

#include <gtest/gtest.h>

TEST(WrittenNumbers, FollowThePlayersLanguage) {
    struct Case {
        QLocale::Language language;
        QString large;
        QString four;
        QString small;
    };
    for (const auto& [language, large, four, small] :
         {Case{QLocale::English, "1,234,567", "9,876", "−2.50"},
          {QLocale::German, "1.234.567", "9.876", "−2,50"},
          {QLocale::Spanish, "1.234.567", "9.876", "−2,50"},
          {QLocale::Russian, "1\u00a0234\u00a0567", "9\u00a0876", "−2,50"}}) {
        Numbers::writeLike(language);
        EXPECT_EQ(Numbers::written(1234567), large);
        EXPECT_EQ(Numbers::written(-2.5, 2), small);
        EXPECT_EQ(Numbers::written(9876), four);
        EXPECT_EQ(Numbers::writtenChange(2.4), "+2");
        // Rounded to two places, -0.004 is 0.00.
        EXPECT_EQ(Numbers::written(-0.004, 2).left(1), "0") << "nothing has no sign";
    }
    Numbers::writeLike(QLocale::English);
}
