#include "rider_motion.h"

#include "course.h"
#include "follow_camera.h"
#include "race_kits.h"
#include "random.h"
#include "road_line.h"

#include <gtest/gtest.h>

namespace {

QList<RaceItem> flatRoute() {
    QList<RaceItem> route;
    for (int point = 0; point < 60; ++point) {
        RaceItem item;
        item.Km = static_cast<float>(point) * 0.5F;
        item.Height = 100;
        item.Type = point == 59 ? 2 : -1;
        item.Environment = 2;
        route.append(item);
    }
    return route;
}

struct FlatStage {
    SeededRandom chance{3};
    const QList<RaceItem> route = flatRoute();
    const Course course{route, chance};
    const RaceWorld world{course, route};
};

TEST(RiderMotion, GoesOnEvenlyWhateverTheBurstsInWhichPlacesAreTold) {
    const FlatStage stage;
    RiderMotion motion(stage.world.road);
    constexpr float speed = 12, frame = 1 / 60.0F;  // units a second; s
    float told = 0, last = -1, slowest = 1e9F, fastest = 0;
    int steps = 0;
    for (int k = 0; k < 600; ++k) {
        const float now = static_cast<float>(k) * frame;
        const int due =
            static_cast<int>(now / 0.05F + 0.001F) * 5 / 2;  // the game's frames of 50 ms hold 2 or 3 steps
        for (; steps < due; ++steps) {
            told += speed * RiderMotion::step;
            motion.take({{.code = 7, .place = {told, 0}, .speed = speed}});
        }
        motion.advance(frame, 1);
        if (motion.riders().empty()) continue;
        const float along = motion.riders().front().along;
        if (k > 120) {
            slowest = std::min(slowest, (along - last) / frame);
            fastest = std::max(fastest, (along - last) / frame);
            EXPECT_LE(told - along, speed * 0.15F);
        }
        last = along;
    }
    EXPECT_GT(slowest, speed * 0.85F);
    EXPECT_LT(fastest, speed * 1.15F);
}

TEST(RiderMotion, RidersDoNotRideThroughEachOtherNorOffTheRoad) {
    const FlatStage stage;
    RiderMotion motion(stage.world.road);
    for (int step = 0; step < 200; ++step) {
        motion.take({{.code = 1, .place = {500, 1}},
                     {.code = 2, .place = {500.3F, 1}},
                     {.code = 3, .place = {520, 9}}});
        motion.advance(RiderMotion::step, 1);
    }
    const auto side = [&](int code) { return motion.find(code)->side; };
    EXPECT_GT(std::abs(side(1) - side(2)), 0.4F);
    EXPECT_LT(side(3), stage.world.road.half(520));
    motion.take({{.code = 2, .place = {500, 1}}, {.code = 3, .place = {-Course::unitsPerKm, 0}}});
    motion.advance(RiderMotion::step, 1);
    EXPECT_FALSE(motion.find(1));  // he has left the road
    EXPECT_FALSE(motion.find(3)) << "the race hides him";
}

TEST(FollowCamera, GlidesToNearRidersAndJumpsToFarOnes) {
    const FlatStage stage;
    struct Case {
        const char* what;
        float apart;  // units
        bool atOnce, jumps;
    };
    for (const Case& each :
         {Case{"12 waypoints away", 50, false, false}, Case{"13 waypoints away", 54.2F, false, true},
          Case{"near, at once", 20, true, true}}) {
        FollowCamera camera;
        camera.turnTo({500, 0}, true);
        camera.follow(stage.world, {500, 0}, 0.02F);
        const Vec3 before = camera.eye();
        camera.turnTo({500 + each.apart, 0}, each.atOnce);
        camera.follow(stage.world, {500 + each.apart, 0}, 0.02F);
        const float moved = (camera.eye() - before).length();
        if (each.jumps)
            EXPECT_GT(moved, each.apart * 0.7F) << each.what;
        else
            EXPECT_LT(moved, 2) << each.what;
        for (int frame = 0; frame < 200; ++frame) camera.follow(stage.world, {500 + each.apart, 0}, 0.02F);
        EXPECT_GT((camera.eye() - before).length(), each.apart * 0.7F) << each.what;
    }
}

TEST(FollowCamera, FliesInFromAboveToWhereItBelongs) {
    const FlatStage stage;
    FollowCamera usual, flying;
    for (FollowCamera* camera : {&usual, &flying}) {
        camera->turnTo({500, 0}, true);
        camera->follow(stage.world, {500, 0}, 0.02F);
    }
    const auto rest = [&] { return (flying.eye() - usual.eye()).length(); };
    flying.flyIn();
    float before = 1e9F;
    for (int frame = 0; flying.isFlying(); ++frame) {
        ASSERT_LT(frame, 50) << "5 s";
        flying.follow(stage.world, {500, 0}, 0.1F);
        EXPECT_LE(rest(), before);
        before = rest();
        if (frame == 0) {
            EXPECT_GT(before, 60);
            EXPECT_GT(flying.eye().y(), usual.eye().y() + 30);
        }
    }
    EXPECT_LT(rest(), 1);

    flying.flyIn();
    flying.endFlight();
    flying.follow(stage.world, {500, 0}, 0.02F);
    EXPECT_LT(rest(), 1) << "the player has pressed";
}

TEST(FollowCamera, PassesUnderTheBannersOverTheRoad) {
    const FlatStage stage;
    const RoadLine& road = stage.world.road;
    const std::vector<RoadBanner>& banners = road.banners();
    const auto banner = std::ranges::find(banners, RoadBanner::lastKilometre, &RoadBanner::kind);
    ASSERT_NE(banner, banners.end());
    constexpr float frame = 0.02F, beamFoot = 5.2F;
    FollowCamera camera;
    float before = 0, closest = 1e9F;
    for (float along = banner->along - 60; along < banner->along + 60; along += 12 * frame) {
        camera.follow(stage.world, {along, 0}, frame);
        const float height = camera.eye().y() - road.along(along).at.y();
        if (before > 0) {
            EXPECT_LT(std::abs(height - before), 0.1F) << "it jerks";
        }
        before = height;
        const RoadPlace under = road.along(banner->along);
        const float apart = std::abs(Vec3::dotProduct(camera.eye() - under.at, under.forward));
        closest = std::min(closest, apart);
        if (apart < 1) {
            EXPECT_LT(height, beamFoot - 0.6F);
        }
    }
    EXPECT_LT(closest, 1) << "it hasn't passed there";
}

TEST(RaceKits, JerseysHaveTheColoursOfTheirRaceAndTheShortsOfTheTeam) {
    const PictureKit team{3, "112233", "445566", 4, "778899", "AABBCC", "Nerva Bikes"};
    struct Case {
        int race;
        RaceJersey jersey;
        const char* color;
    };
    for (const Case& each : {Case{32, RaceJersey::leader, "FF56EE"}, Case{58, RaceJersey::leader, "FF0018"},
                             Case{45, RaceJersey::points, "32E100"}, Case{12, RaceJersey::leader, "FDEE0D"},
                             Case{12, RaceJersey::mountain, "FF0018"}}) {
        const PictureKit kit = jerseyKit(each.jersey, each.race, team);
        EXPECT_EQ(kit.jerseyColor, each.color) << each.race;
        EXPECT_EQ(kit.shorts, team.shorts);
        EXPECT_EQ(kit.shortsColor, team.shortsColor);
    }
}

}  // namespace
