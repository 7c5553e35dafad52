// The start of every test program.

#include "headless.h"
#include "log.h"
#include "random.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QFileInfo>

#include <cstdio>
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

/// Tells what the log said of a test that fails. Most tests keep the log to themselves, and with it the
/// reason.
class ReasonsInTheLog : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { log_.emplace(LogCapture::Quiet::no); }
    void OnTestEnd(const testing::TestInfo& test) override {
        if (test.result()->Failed()) {
            for (const QString& error : log_->errors()) std::printf("In the log: %s\n", qPrintable(error));
        }
        log_.reset();
    }

    std::optional<LogCapture> log_;
};

}  // namespace

/// Tests name files by their way from the project's folder. It is above the program, wherever that is
/// started.
void enterProjectsFolder(const char* program) {
    QDir folder = QFileInfo(program).absoluteDir();
    while (!folder.exists("tests/support/main.cpp") && folder.cdUp()) {
    }
    if (!folder.isRoot()) QDir::setCurrent(folder.path());
}

int main(int argc, char** argv) {
    enterProjectsFolder(argv[0]);
    testing::InitGoogleTest(&argc, argv);
    testing::TestEventListeners& listeners = testing::UnitTest::GetInstance()->listeners();
    listeners.Append(new SameChance);
    listeners.Append(new ReasonsInTheLog);
    return runHeadless(argc, argv, [] { return RUN_ALL_TESTS(); });
}
