// The start of every test program.

#include "headless.h"
#include "random.h"

#include <gtest/gtest.h>

#include <deque>
#include <optional>

namespace {

/// Gives a test the same chance in every run, whatever ran before it. `--gtest_random_seed=7` gives another
/// one: what holds in the game has to hold with any.
class SameChance : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        scope_.reset();
        scope_.emplace(chances_.emplace_back(GTEST_FLAG_GET(random_seed)));
    }

    std::deque<SeededRandom> chances_;  // threads of the test before may still draw
    std::optional<RandomScope> scope_;
};

}  // namespace

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new SameChance);
    return runHeadless(argc, argv, [] { return RUN_ALL_TESTS(); });
}
