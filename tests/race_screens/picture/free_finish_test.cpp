#include "free_finish.h"

#include <gtest/gtest.h>

namespace {

TEST(FreeFinish, WhoIsInMakesRoomForThoseWhoComeLater) {
    constexpr float line = 1000, end = 1100, step = 0.02F;
    FreeFinish finish;
    std::vector<PictureRider> shown;
    float last = line;
    int steps = 0;
    do {  // the race lets him stand 12 units behind the line
        shown = {{.code = 1, .place = {.along = line + 12}, .speed = steps ? 0.0F : 9.0F},
                 {.code = 2, .place = {.along = line - 30}, .speed = 9}};
        finish.advance(shown, line, end, step);
        if (shown.size() < 2) break;
        EXPECT_GT(shown[0].place.along, last);
        last = shown[0].place.along;
    } while (++steps < 3000);
    ASSERT_EQ(shown.size(), 1);
    EXPECT_EQ(shown[0].code, 2);
    EXPECT_EQ(shown[0].place.along, line - 30);
}

}  // namespace
