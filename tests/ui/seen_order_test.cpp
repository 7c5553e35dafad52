#include "seen_order.h"

#include <gtest/gtest.h>

namespace {

/// Somebody passes the first one, and falls back again.
TEST(SeenOrder, AFingerOnItsWayMeansWhatStoodThere) {
    const QList<int> before = {11, 12}, after = {12, 11, 13};
    SeenOrder order;
    EXPECT_EQ(order.meant(0, 0), 0);
    order.show(before, 0);
    order.show(before, 4000);
    order.show(after, 5000);
    const auto meant = [&](qint64 touched) {
        return QList{order.meant(0, touched), order.meant(1, touched), order.meant(2, touched)};
    };
    EXPECT_EQ(meant(5100), QList({11, 12, 0}));
    EXPECT_EQ(meant(5500), QList({12, 11, 13}));
    order.show(before, 5600);
    EXPECT_EQ(meant(5700), QList({12, 11, 13}));
    EXPECT_EQ(meant(5100), QList({11, 12, 0})) << "it has lain there since then";
    EXPECT_EQ(meant(60'000), QList({11, 12, 0})) << "in a pause";
}

}  // namespace
