/*
 * Draws 20000 groups of roadside people for each density and size, and holds every group to its
 * limits and their average to the expected one.
 */
#include "roadside_chance.h"

#include <gtest/gtest.h>

namespace {

struct GroupRow {
    int density;
    bool isBig;
    int most;      // people
    int furthest;  // place in the row
    double usual;  // people on average
};

TEST(RoadsideChance, GroupsAreAsLargeAsTheirDensityAllows) {
    constexpr int groups = 20000;
    for (const GroupRow& row :
         {GroupRow{0, false, 4, 3, 4 / 3.0}, GroupRow{0, true, 6, 5, 2}, GroupRow{1, false, 1, 5, 0.986},
          GroupRow{1, true, 1, 10, 0.999}, GroupRow{5, false, 5, 15, 4.9}, GroupRow{50, false, 16, 15, 8},
          GroupRow{50, true, 21, 20, 35 / 3.0}}) {
        SCOPED_TRACE(testing::Message() << "density " << row.density << (row.isBig ? ", big" : ""));
        qsizetype people = 0;
        for (int place = 0; place < groups; ++place) {
            const std::vector<int> group = groupAt(place, row.density, row.isBig);
            // Empty groups count for the average too, so this stands before they are skipped.
            people += std::ssize(group);
            ASSERT_LE(std::ssize(group), row.most);
            if (group.empty()) continue;
            ASSERT_LE(group.back(), row.furthest);
            // Without density, a group that is not empty has to begin at place 0.
            ASSERT_TRUE(row.density > 0 || group.front() == 0);
        }
        // For a usual 4.9 people, 98000 are expected in all, and 2000 more or fewer still pass.
        EXPECT_NEAR(static_cast<double>(people) / groups, row.usual, 0.1);
    }
}

}  // namespace
