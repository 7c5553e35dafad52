/*
 * Checks that RaceMotion turns one state a second into smooth movement. For each second of the
 * host, read takes the new state, follow passes it to the motion, and thirty calls of advance
 * paint the time up to the next. The widest step and any backward stretch of road are gathered on
 * the way and judged at the end.
 */
#include "race_motion.h"
#include "practice_host.h"

#include <gtest/gtest.h>

#include <algorithm>

/// A whole race, seen thirty times a second: nobody jumps, and the road stays in order.
TEST(RaceMotion, GlidesThroughAWholeRace) {
    constexpr int mountain = 3;
    PracticeHost host(PACKAGE_FOLDER, mountain, 3);
    FollowedRace race;
    race.length = host.stage().length;
    race.user = PracticeLeague::firstUser;
    race.setPlayers(host.players());
    race.setRiders(host.riders(), "");
    ASSERT_EQ(race.riders().size(), 224);
    race.read(host.state());

    std::vector<double> heights;
    // Two heights for each km, both ends included: 150 km make 301, all between 300 and 1300.
    for (int i = 0; i <= 2 * host.stage().length; ++i) heights.push_back(800 + 500 * std::sin(i / 15.0));
    const RaceMotion::Room room{.left = 300, .right = 1150, .width = 1280, .bike = 36, .face = 46};
    RaceMotion motion;
    motion.begin(race, heights);
    motion.follow(race, room, 0);

    double seconds = 0, widestStep = 0, backwards = 0;
    std::vector<double> before;
    for (int text = 0; !host.isOver() && text < 3000; ++text) {
        host.second();
        race.read(host.state());
        motion.follow(race, room, seconds);
        for (int frame = 0; frame < 30; ++frame) {
            seconds += 1.0 / 30;
            motion.advance(seconds);
            const auto riders = motion.riders();
            // In the first frame there is nothing to compare with. Riders are matched by index, so
            // riders() has to keep its order, and whoever is now beyond the right edge may jump
            // unseen.
            for (std::size_t i = 0; i < before.size(); ++i) {
                if (riders[i].x < room.width) {
                    widestStep = std::max(widestStep, std::abs(riders[i].x - before[i]));
                }
            }
            before.clear();
            for (const RaceMotion::Rider& rider : riders) before.push_back(rider.x);
        }
        for (double x = 0; x < room.width; x += 40) {
            // Positive only where the road runs backwards: km 60.2 at x and 60.1 at x + 40 would
            // give 0.1.
            backwards = std::max(backwards, motion.kmAt(x) - motion.kmAt(x + 40));
        }
        if (text % 50 == 0 && !motion.groups().empty()) {
            EXPECT_LE(motion.groups().front().x, room.right + 1);
            EXPECT_GE(motion.groups().back().x, room.left - 1);
            EXPECT_NE(motion.names()[motion.groups().front().code - 1], RaceMotion::NoName);
        }
    }
    ASSERT_TRUE(host.isOver());
    EXPECT_LE(widestStep, 60) << "units in a frame";
    EXPECT_LE(backwards, 0) << "km";
    const auto isThere = [&](const RaceMotion::Rider& rider) { return rider.x > room.width; };
    EXPECT_GT(std::ranges::count_if(motion.riders(), isThere), 150)
        << "over the line, and out of the picture";
}
