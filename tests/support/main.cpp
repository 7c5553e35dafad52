// The start of every test program.

#include "headless.h"

#include <gtest/gtest.h>

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    return runHeadless(argc, argv, [] { return RUN_ALL_TESTS(); });
}
