#include "cam_position_controller.h"
#include "ciclist_switch.h"

#include <gtest/gtest.h>

namespace {

using Showroom = CamPositionController;

class ShowroomTest : public testing::Test {
protected:
    void wait(float seconds) {
        for (float waited = 0; waited < seconds; waited += 0.02F) showroom.move(0.02);
    }

    Showroom showroom;
};

TEST_F(ShowroomTest, BackClimbsOneLevelFromEachPart) {
    for (int object = Showroom::carG; object <= Showroom::propG; ++object) {
        showroom.GoTo(object);
        for (const QVariant& part : showroom.choices()) {
            showroom.GoTo(part.toMap()["place"].toInt());
            EXPECT_TRUE(showroom.choices().isEmpty());
            showroom.Back();
            EXPECT_EQ(showroom.nextPos(), object);
        }
        showroom.Back();
        EXPECT_EQ(showroom.nextPos(), Showroom::initG);
        EXPECT_EQ(showroom.choices().size(), 4);
    }
    showroom.Back();
    EXPECT_EQ(showroom.nextPos(), Showroom::initG);
}

TEST_F(ShowroomTest, TheCameraFliesToThePlaceAndJumpsBackAtAReset) {
    const QVector3D start = showroom.eye();
    showroom.GoTo(Showroom::capo);
    EXPECT_EQ(showroom.eye(), start);
    wait(0.3F);
    const float apart = (showroom.eye() - start).length();
    EXPECT_GT(apart, 1);
    wait(5);
    EXPECT_GT((showroom.eye() - start).length(), apart + 1);
    showroom.ResetCameraMode();
    EXPECT_EQ(showroom.eye(), start);
    EXPECT_EQ(showroom.nextPos(), Showroom::initG);
}

TEST_F(ShowroomTest, APressGoesToTheObjectUnderIt) {
    constexpr double shape = 16 / 9.0;
    std::set<int> found;
    for (double across = 0.02; across < 1; across += 0.02) {
        showroom.ResetCameraMode();
        showroom.Press(across, 0.55, shape);
        found.insert(showroom.nextPos());
    }
    EXPECT_EQ(found, (std::set<int>{Showroom::initG, Showroom::carG, Showroom::bikeG, Showroom::manG,
                                    Showroom::propG}));
    showroom.GoTo(Showroom::casco);
    showroom.Press(0.5, 0.001, shape);  // nothing is there
    EXPECT_EQ(showroom.nextPos(), Showroom::casco);
}

TEST(RiderViewer, RidersGoRoundAndRoundOnTheRing) {
    CiclistSwitch viewer;
    std::vector<int> rounds(viewer.count());
    std::vector<int> latest;
    for (const MoveWaypoints& rider : viewer.field()) latest.push_back(rider.current());
    for (int step = 0; step < 50 * 60; ++step) {
        viewer.move(0.02);
        for (int rider = 0; rider < viewer.count(); ++rider) {
            const MoveWaypoints& now = viewer.field()[rider];
            if (now.current() < latest[rider]) ++rounds[rider];
            latest[rider] = now.current();
            ASSERT_LE(std::abs(now.offset()), MoveWaypoints::widest + 0.01F);
            ASSERT_LT(now.at().length(), 36);
        }
    }
    for (const int round : rounds) EXPECT_GE(round, 2);  // 160 m each, in a minute
}

TEST(RiderViewer, ARiderBehindOthersKeepsHisLine) {
    const std::vector<RingPlace> road = {{{0, 0}, {1, 0}}, {{0, -100}, {1, 0}}, {{0, 100}, {1, 0}}};
    SeededRandom chance(1);
    const auto riderAt = [&](float side, float ahead, float speed) {
        MoveWaypoints rider(road, 0, side, speed, chance);
        for (float ridden = 0; ridden < ahead; ridden += 0.1F) rider.move(0.1F / speed, {});
        return rider;
    };
    // One ahead and one on either side
    std::vector<MoveWaypoints> riders = {riderAt(0, 0, 9), riderAt(0, 2.5F, 7), riderAt(-1, 0, 9),
                                         riderAt(1, 0, 9)};
    riders[1].nextSpeed = 7;
    riders[0].Detect(riders);
    EXPECT_EQ(riders[0].nextOffset, 0);
    EXPECT_EQ(riders[0].nextSpeed, 7);
    riders.pop_back();  // now there is room to the right
    riders[0].Detect(riders);
    EXPECT_GT(riders[0].nextOffset, 0);
}

TEST(RiderViewer, GoesFromRiderToRiderWithoutChangingTheirPlans) {
    CiclistSwitch viewer;
    for (int step = 0; step < 100; ++step) viewer.move(0.02);
    for (int rider = 1; rider <= viewer.count(); ++rider) {
        const int next = rider % viewer.count();
        const float plan = viewer.field()[next].nextOffset;
        viewer.Switch();
        EXPECT_EQ(viewer.followed(), next);
        EXPECT_EQ(viewer.field()[next].nextOffset, plan);
        EXPECT_FLOAT_EQ(static_cast<float>(viewer.offset()->value()), viewer.field()[next].offset());
    }
    viewer.offset()->drag(1.5);
    EXPECT_FLOAT_EQ(viewer.field()[0].nextOffset, 1.5F);
}

}  // namespace
