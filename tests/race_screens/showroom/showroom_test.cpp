#include "calendar_races.h"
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

TEST_F(ShowroomTest, APressGoesToTheObjectUnderItOnAnyScreen) {
    constexpr double beside = 0.17;  // of the picture: so much lies below the panel, and behind the edge
    constexpr double shape = 2.15, tabletsShape = 1.61;
    for (const double screen : {shape, tabletsShape}) {
        std::set<int> found;
        for (double across = beside; across < 1 - beside; across += 0.01) {
            showroom.ResetCameraMode();
            showroom.Press(across, 0.55, screen);
            found.insert(showroom.nextPos());
        }
        EXPECT_EQ(found, (std::set<int>{Showroom::initG, Showroom::carG, Showroom::bikeG, Showroom::manG,
                                        Showroom::propG}))
            << screen;
        for (const double edge : {beside, 1 - beside}) {
            showroom.ResetCameraMode();
            showroom.Press(edge, 0.55, screen);
            EXPECT_EQ(showroom.nextPos(), Showroom::initG) << "things are seen whole on " << screen;
        }
    }
    showroom.GoTo(Showroom::casco);
    showroom.Press(0.5, 0.001, shape);  // nothing is there
    EXPECT_EQ(showroom.nextPos(), Showroom::casco);
}

class RiderViewerTest : public testing::Test {
protected:
    RiderViewerTest() {
        viewer.route = buildCalendar(WORLD_DATA).front().roads.front();
        viewer.wake();
    }
    void wait(float seconds) {
        for (float waited = 0; waited < seconds; waited += 0.02F) viewer.move(0.02);
    }

    CiclistSwitch viewer;
};

TEST_F(RiderViewerTest, RidersFollowTheRoad) {
    std::vector<int> begun;
    for (const MoveWaypoints& rider : viewer.field()) begun.push_back(rider.current());
    for (int second = 0; second < 60; ++second) {
        wait(1);
        for (const MoveWaypoints& rider : viewer.field())
            ASSERT_LE(std::abs(rider.offset()), MoveWaypoints::widest + 0.01F);
    }
    constexpr int least = 90;  // waypoints in a minute, at 7 m/s
    for (int rider = 0; rider < viewer.count(); ++rider)
        EXPECT_GT(viewer.field()[rider].current(), begun[rider] + least);
}

TEST(RiderViewer, WhereTheRoadEndsARiderBeginsAgain) {
    const std::vector<RingPlace> road = {{{0, 0}, {1, 0}}, {{0, -30}, {1, 0}}, {{0, -60}, {1, 0}}};
    SeededRandom chance(1);
    MoveWaypoints rider(road, 0, 0, 9, chance);
    bool hasEnded = false;
    for (int step = 0; step < 1000 && !hasEnded; ++step) {
        const QVector2D before = rider.at();
        rider.move(0.02F, {});
        hasEnded = (rider.at() - before).length() > 30;
    }
    ASSERT_TRUE(hasEnded);
    EXPECT_LT(rider.at().length(), MoveWaypoints::widest + 0.01F);
    EXPECT_LT(rider.ahead().y(), -0.99F) << "he looks along the road";
}

TEST_F(RiderViewerTest, TheFollowedRiderShowsWhatHeIsTold) {
    const auto sees = [this](RiderStance stance, float within) {
        for (float waited = 0; waited < within; waited += 0.1F) {
            if (viewer.stance() == stance) return true;
            wait(0.1F);
        }
        return false;
    };
    viewer.Attack();
    EXPECT_TRUE(sees(RiderStance::attacking, 2));
    EXPECT_TRUE(sees(RiderStance::riding, 12)) << "he gets tired";
    viewer.Sprint();
    EXPECT_TRUE(sees(RiderStance::sprinting, 3));
    viewer.Fall();
    EXPECT_EQ(viewer.stance(), RiderStance::fallen);
    wait(2);
    EXPECT_EQ(viewer.field()[0].speed(), 0);
    EXPECT_TRUE(sees(RiderStance::riding, 5));
    wait(3);
    EXPECT_GT(viewer.field()[0].speed(), 3);

    std::set<RiderStance> victories;
    for (int win = 0; win < 12; ++win) {
        viewer.Win();
        wait(10.5F);
        victories.insert(viewer.stance());
    }
    EXPECT_EQ(victories, (std::set{RiderStance::celebrating, RiderStance::greeting}));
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

TEST_F(RiderViewerTest, GoesFromRiderToRiderWithoutChangingTheirPlans) {
    wait(2);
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
