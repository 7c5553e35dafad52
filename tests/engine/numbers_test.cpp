/*
 * Fixes how numbers are rounded, written as text and interpolated. The cases sit on the edges
 * where doubles mislead: exact halves, values just beside them, and values too large to have a
 * fraction.
 */
#include "numbers.h"

#include <gtest/gtest.h>

namespace {

TEST(Numbers, RoundHalvesToEvenOrAwayFromZero) {
    struct Case {
        double value, even, away;
    };
    for (const Case& c : {Case{0.5, 0, 1},
                          {1.5, 2, 2},
                          {2.5, 2, 3},
                          {2.4999, 2, 2},
                          {-0.5, 0, -1},
                          {-2.5, -2, -3},
                          {-3.5, -4, -4},
                          {0.49999999999999994, 0, 0},
                          {1e17, 1e17, 1e17}}) {
        // The list holds the largest double below 0.5, for which adding 0.5 and cutting off would
        // give 1. At 1e17 doubles have no fraction, so the value must come back unchanged.
        EXPECT_EQ(Numbers::roundHalfEven(c.value), c.even) << c.value;
        EXPECT_EQ(Numbers::roundHalfAway(c.value), c.away) << c.value;
    }
    EXPECT_EQ(Numbers::roundHalfEven(0.125, 2), 0.12);
    EXPECT_EQ(Numbers::roundHalfEven(74.55, 1), 74.6);  // 745.5 in doubles, to the even 746
}

TEST(Numbers, AreWrittenShort) {
    EXPECT_EQ(Numbers::shortest(0.1F), "0.1");
    // A float widened to double keeps its inexact value, so the shortest text that restores it is
    // longer. Floats must therefore be written as floats.
    EXPECT_EQ(Numbers::shortest(static_cast<double>(0.1F)), "0.10000000149011612");
    EXPECT_EQ(Numbers::shortest(16777216.0F), "16777216");
    EXPECT_EQ(Numbers::shortest(-73.7), "-73.7");
    EXPECT_EQ(Numbers::shortest(1500000.0), "1500000");
    EXPECT_EQ(Numbers::shortest(0.0), "0");
    // Rounds the half away from zero, unlike roundHalfEven, which gives 0.12 for the same value.
    EXPECT_EQ(Numbers::fixed(0.125, 2), "0.13");
    EXPECT_EQ(Numbers::fixed(-0.001, 2), "0.00");  // no "-0.00"
    EXPECT_EQ(Numbers::fixed(3, 1), "3.0");
}

TEST(Numbers, RunUpAndBack) {
    // Runs up to 3 and back to 0 in a period of 6: time 4 gives 2, and time 7 is time 1 again.
    for (const auto& [time, place] : {std::pair{0.0F, 0.0F}, {2, 2}, {3, 3}, {4, 2}, {6, 0}, {7, 1}}) {
        EXPECT_FLOAT_EQ(Numbers::pingPong(time, 3), place) << time;
    }
    // The fraction 1.5 is held at 1, so the result does not run past 20.
    EXPECT_FLOAT_EQ(Numbers::lerp(10, 20, 1.5F), 20);
}

}  // namespace
