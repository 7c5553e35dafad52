/*
 * Checks that advance() takes seconds while now() counts milliseconds.
 */
#include "engine.h"
#include <gtest/gtest.h>
TEST(Engine, Runs) {
    Engine e;
    e.advance(1);
    EXPECT_EQ(e.now(), 1000);
}
