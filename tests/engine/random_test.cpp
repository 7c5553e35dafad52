/*
 * Checks the random source that the game draws from: repeatable by seed, even over its range, and
 * replaceable for tests. between() includes both ends, while below() leaves out the second.
 * RandomScope puts another source behind Random::source() until the scope ends. The statistical
 * tests use fixed seeds, so they give the same result on each run.
 */
#include "random.h"

#include <gtest/gtest.h>

#include <climits>
#include <map>

namespace {

TEST(RandomDraws, OfOneSeedAreTheSameEverywhere) {
    SeededRandom random(2026);
    std::vector<int> drawn;
    for (int i = 0; i < 6; ++i) drawn.push_back(random.between(1, 100));
    // Exact numbers, so that a change in the generator or in the way it maps to a range is
    // noticed. Saved seeds would otherwise give other games.
    EXPECT_EQ(drawn, std::vector<int>({2, 21, 42, 7, 75, 62}));
}

TEST(RandomDraws, ReachBothEndsAndFavourNone) {
    SeededRandom random(1);
    std::map<int, int> counts;
    for (int i = 0; i < 60'000; ++i) ++counts[random.between(-2, 3)];
    ASSERT_EQ(counts.size(), 6U);
    // The expected count is 10,000 with a standard deviation of about 91, so 400 leaves wide room
    // for chance but not for a favoured end.
    for (const auto& [value, count] : counts) EXPECT_NEAR(count, 10'000, 400) << value;
    for (int i = 0; i < 100; ++i) {
        const double real = random.real(5, -5);
        EXPECT_TRUE(real >= -5 && real <= 5);
    }
    // This range has 2^32 values, so its size does not fit an int.
    EXPECT_NE(random.between(INT_MIN, INT_MAX), random.between(INT_MIN, INT_MAX));
}

/// Draws with the upper end left out, also backwards and from nothing.
TEST(RandomDraws, BelowLeavesTheUpperEndOut) {
    struct Case {
        int low, high, least, most;
    };
    // Backwards the first bound is still the one included: from 3 to 0 gives 1 to 3. An empty
    // range gives its bound.
    for (const Case& c : {Case{0, 3, 0, 2}, {5, 5, 5, 5}, {3, 0, 1, 3}, {0, -2, -1, 0}, {7, 8, 7, 7}}) {
        SeededRandom random(3);
        int least = INT_MAX, most = INT_MIN;
        for (int i = 0; i < 200; ++i) {
            const int value = random.below(c.low, c.high);
            least = std::min(least, value);
            most = std::max(most, value);
        }
        EXPECT_EQ(least, c.least) << c.low << " to " << c.high;
        EXPECT_EQ(most, c.most) << c.low << " to " << c.high;
    }
}

TEST(RandomDraws, CanBeScriptedForATest) {
    ScriptedRandom script({4, 99, 0.25});
    {
        const RandomScope scope(script);
        EXPECT_EQ(Random::source().between(1, 6), 4);
        // The scripted 99 is brought down to the upper end, 6.
        EXPECT_EQ(Random::source().between(1, 6), 6);
        EXPECT_EQ(Random::source().real(0, 1), 0.25);
        // The script has run out, so the lower end comes back; the draw is still counted.
        EXPECT_EQ(Random::source().between(2, 6), 2);
        EXPECT_EQ(script.draws(), 4);
    }
    EXPECT_NE(&Random::source(), &script);
}

TEST(RandomDraws, ShuffleGivesEveryOrderItsChance) {
    SeededRandom random(8);
    std::map<std::string, int> counts;
    for (int i = 0; i < 6000; ++i) {
        std::string order = "abc";
        random.shuffle(order);
        ++counts[order];
    }
    ASSERT_EQ(counts.size(), 6U);
    for (const auto& [order, count] : counts) EXPECT_NEAR(count, 1000, 150) << order;
}

}  // namespace
