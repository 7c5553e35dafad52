#include "calendar_races.h"
#include "paintings.h"
#include "picture_scene.h"
#include "random.h"
#include "rider_mark.h"

#include <gtest/gtest.h>

namespace {

std::unique_ptr<PictureScene> sceneOf(int race, int stage) {
    static const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
    const auto found =
        std::ranges::find_if(calendar, [&](const CalendarRace& each) { return each.race.RaceCode == race; });
    const PictureLook look{.route = found->roads[stage - 1]};
    SeededRandom chance(static_cast<quint64>(stage));
    return std::make_unique<PictureScene>(
        std::make_unique<const RaceWorld>(Course(look.route, chance), look.route),
        std::make_shared<const Paintings>(std::map<QString, QImage>()), look);
}

/// 110 riders in 22 rows, on a flat road; the camera follows one of the first.
TEST(Framing, TheLastRowsOfABunchRideAboveTheCards) {
    constexpr int rows = 22, inRow = 5, tellings = 50;
    constexpr float gap = 1.1F, start = 2000;  // units
    struct ScreenRow {
        const char* what;
        double shape, covered;
    };
    for (const ScreenRow& screen : {ScreenRow{"desktop", 1280 / 720.0, 0.19}, {"phone", 844 / 390.0, 0.24}}) {
        const auto made = sceneOf(14, 1);
        PictureScene& scene = *made;
        scene.setCovered(screen.covered);
        std::vector<PictureRider> riders;
        for (int rider = 0; rider < rows * inRow; ++rider) {
            const auto row = static_cast<float>(rider / inRow), lane = static_cast<float>(rider % inRow - 2);
            riders.push_back({.code = rider + 1, .place = {.along = start - gap * row, .side = lane}});
        }
        for (int telling = 0; telling < tellings; ++telling) scene.take(riders, 1);
        scene.follow(3, true);
        for (int frame = 0; frame < 40; ++frame) scene.frame(0.05, screen.shape);
        int hidden = 0;
        for (const DrawnRider& rider : scene.riders().riders()) {
            const Vec3 wheels = scene.world().road.along(rider.along, rider.side).at;
            hidden += scene.camera().onScreen(wheels).y() > 1 - static_cast<float>(screen.covered);
        }
        EXPECT_EQ(hidden, 0) << "of " << riders.size() << ", " << screen.what;
    }
}

/// On the way to a summit the road bends, and people stand along it.
TEST(Framing, WhoComesToALineIsSeenOverTheRoad) {
    const auto made = sceneOf(14, 4);
    PictureScene& scene = *made;
    const auto finish = static_cast<float>(scene.finish());
    int looks = 0, hidden = 0;
    for (float along = finish - 190; along < finish - 45; along += 0.4F) {
        for (int telling = 0; telling < 2; ++telling) scene.take({{.code = 1, .place = {.along = along}}}, 1);
        if (along < finish - 189) {
            scene.follow(1, true);
            scene.lookFrom(RaceView::front);
        }
        scene.frame(0.05, 16 / 9.0);
        if (!scene.isAtLine() || along < finish - 185) continue;
        const Vec3 eye = scene.camera().eye(), rider = scene.world().road.along(along).at;
        for (const float part : {0.25F, 0.5F, 0.75F}) {
            const Vec3 between = mix(rider, eye, part);
            ++looks;
            hidden += scene.world().land.at(between.x(), between.z()).fromEdge > 0.9F;
        }
    }
    EXPECT_GT(looks, 900);
    EXPECT_LT(hidden, looks / 50);
}

/// The wild race stands at a line when it asks who sprints, and then begins the sprint far before it.
TEST(Framing, WhoIsPutBackForASprintIsSeenAtOnce) {
    const auto made = sceneOf(14, 1);
    PictureScene& scene = *made;
    const std::vector<RoadBanner>& banners = scene.world().road.banners();
    const float line = std::ranges::find(banners, RoadBanner::sprint, &RoadBanner::kind)->along;
    const auto ride = [&](float from) {
        for (int frame = 0; frame < 20; ++frame) {
            for (int telling = 0; telling < 3; ++telling) {
                const float along = from + static_cast<float>(3 * frame + telling) * 0.03F;
                scene.take({{.code = 1, .place = {.along = along}}}, 1);
            }
            scene.frame(0.06, 16 / 9.0);
        }
    };
    ride(line);
    scene.follow(1, true);
    scene.lookFrom(RaceView::front);
    ride(line - 145);
    ASSERT_TRUE(scene.isAtLine());
    const Vec3 rider = scene.world().road.along(scene.riders().riders().back().along).at,
               place = scene.camera().onScreen(rider);
    EXPECT_GT(place.z(), 0);
    EXPECT_LT(place.z(), 40) << "units away";
    EXPECT_NEAR(place.x(), 0.5F, 0.2F);
}

/// Behind a line on a summit the road is level, and whoever stands there looks over the brow.
TEST(Framing, WhoComesToASummitIsSeenDownToHisWheels) {
    for (const auto& [race, stage] : {std::pair(14, 4), {32, 10}}) {
        const auto made = sceneOf(race, stage);
        PictureScene& scene = *made;
        const RoadLine& road = scene.world().road;
        const auto finish = static_cast<float>(scene.finish());
        int looks = 0, hidden = 0;
        for (float along = finish - 42; along < finish; along += 0.4F) {
            for (int telling = 0; telling < 2; ++telling)
                scene.take({{.code = 1, .place = {.along = along}}}, 1);
            if (looks == 0) scene.follow(1, true);
            scene.frame(0.05, 16 / 9.0);
            const Vec3 eye = scene.camera().eye(), wheels = road.along(along).at;
            bool isHidden = false;
            for (float part = 0.05F; part < 0.95F; part += 0.05F) {
                const Vec3 between = mix(wheels, eye, part);
                const RoadLine::Near under = road.nearest(between.x(), between.z());
                isHidden |= under.height > between.y() + 0.1F;
            }
            ++looks;
            hidden += isHidden;
        }
        EXPECT_LT(hidden, looks / 20) << "of " << looks << ", race " << race;
    }
}

/// Where the road bends before a finish, somebody always stands near the straight way to the riders.
TEST(Framing, NobodyStandsLargeBeforeWhoComesToTheFinish) {
    constexpr float tall = 1.7F, large = 0.45F;  // units; of the picture's height
    for (const int stage : {1, 2, 4}) {          // flat, hilly, on a summit
        const auto made = sceneOf(14, stage);
        PictureScene& scene = *made;
        const RoadLine& road = scene.world().road;
        const auto finish = static_cast<float>(scene.finish());
        const auto pieceAt = [&](float along) {
            return static_cast<int>((along - road.begin()) / SceneryKey::roadPiece);
        };
        std::vector<SceneryThing> people;
        for (int piece = pieceAt(finish - 210); piece <= pieceAt(finish + 60); ++piece) {
            const SceneryPiece built = buildPiece(scene.world(), {SceneryKey::road, 0, piece, 0});
            const std::vector<SceneryThing>& here = built.of(SceneryKind::person);
            people.insert(people.end(), here.begin(), here.end());
        }
        int looks = 0, hidden = 0;
        for (float along = finish - 190; along < finish + 10; along += 0.6F) {
            for (int telling = 0; telling < 2; ++telling)
                scene.take({{.code = 1, .place = {.along = along}}}, 1);
            if (looks++ == 0) {
                scene.follow(1, true);
                scene.lookFrom(RaceView::front);
            }
            scene.frame(0.05, 16 / 9.0);
            hidden += std::ranges::any_of(people, [&](const SceneryThing& person) {
                const Vec3 foot = scene.camera().onScreen(person.at),
                           head = scene.camera().onScreen(person.at + Vec3(0, tall, 0));
                return head.z() > 0 && head.x() > 0.1F && head.x() < 0.9F && head.y() < 0.8F &&
                       foot.y() - head.y() > large;
            });
        }
        EXPECT_LT(hidden, looks / 50) << "of " << looks << ", stage " << stage;
    }
}

/// Along the stage, his mates ride 300 m and 6 km before the rider whom the camera follows.
TEST(Framing, NoSignFloatsWhereItsRiderIsTooFarAwayToBeSeen) {
    const auto made = sceneOf(14, 1);
    PictureScene& scene = *made;
    const auto& marks = dynamic_cast<const RiderMarks&>(*scene.marks());
    int near = 0, far = 0, looks = 0;
    for (float along = 1000; along < 9000; along += 200) {
        const std::vector<PictureRider> riders = {
            {.code = 1, .place = {.along = along}},
            {.code = 2, .place = {.along = along + 30}, .order = PictureOrder::attack},
            {.code = 3, .place = {.along = along + 600}, .order = PictureOrder::answer}};
        for (int telling = 0; telling < 3; ++telling) scene.take(riders, 1);
        scene.follow(1, true);
        for (int frame = 0; frame < 3; ++frame) scene.frame(0.05, 16 / 9.0);
        ++looks;
        for (const RiderMark& mark : marks.list()) {
            near += mark.order == PictureOrder::attack;
            far += mark.order == PictureOrder::answer;
        }
    }
    EXPECT_GT(near, looks / 2);
    EXPECT_EQ(far, 0);
}

}  // namespace
