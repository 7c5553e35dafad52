#include "race_kits.h"

#include <gtest/gtest.h>

#include <set>

namespace {

constexpr int bearded = 1 << 12, glasses = 1 << 13;

/// A face text whose first digits are these.
QString face(const QString& begin) { return begin.leftJustified(27, '0'); }

int redOf(int skin) { return skin >> 10; }

TEST(PictureFace, IsThatOfThePortrait) {
    const int european = redOf(pictureFace(face("10012"), false).skin),
              african = redOf(pictureFace(face("20012"), false).skin),
              asian = redOf(pictureFace(face("40012"), false).skin);
    EXPECT_GT(european, african + 8);
    EXPECT_GT(asian, african + 8);
    EXPECT_TRUE(pictureFace(face("10012"), false).head & bearded);
    EXPECT_FALSE(pictureFace(face("10010"), false).head & bearded);
    EXPECT_FALSE(pictureFace(face("10012"), true).head & bearded);
    EXPECT_LT(redOf(pictureFace(face("20012"), true).skin), european) << "women too";
}

TEST(PictureFace, NotEverybodyWearsGlasses) {
    std::set<int> worn;
    for (int beard = 0; beard < 5; ++beard)
        worn.insert(pictureFace(face("1001" + QString::number(beard)), false).head / glasses);
    EXPECT_EQ(worn, (std::set{0, 1, 2}));
}

}  // namespace
