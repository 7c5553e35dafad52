/*
 * Checks that whole numbers joined by "!" turn into text and back, while malformed text, even an
 * empty one, is refused.
 */
#include "number_list.h"

#include "failure.h"

#include <gtest/gtest.h>

TEST(NumberList, TextAndListAreOne) {
    EXPECT_EQ(decodeList("12!7!-30"), QList({12, 7, -30}));
    EXPECT_EQ(decodeList(" 5 ! +6"), QList({5, 6}));
    EXPECT_EQ(encodeList({-3, 4}), "-3!4");
    EXPECT_EQ(encodeList({}), "");
    for (const char* text : {"", "1!!2", "1!2!", "1,2", "1!x"})
        EXPECT_THROW(decodeList(text), Failure) << text;
}
