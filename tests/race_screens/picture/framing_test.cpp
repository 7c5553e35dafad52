#include "calendar_races.h"
#include "paintings.h"
#include "picture_scene.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

/// 110 riders in 22 rows, on a flat road; the camera follows one of the first.
TEST(Framing, TheLastRowsOfABunchRideAboveTheCards) {
    constexpr int rows = 22, inRow = 5, tellings = 50;
    constexpr float gap = 1.1F, start = 2000;  // units
    struct ScreenRow {
        const char* what;
        double shape, covered;
    };
    const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
    const auto race = std::ranges::find_if(
        calendar, [](const CalendarRace& each) { return each.race.RaceCode == 14; });  // a week in France
    const PictureLook look{.route = race->roads[0]};
    for (const ScreenRow& screen : {ScreenRow{"desktop", 1280 / 720.0, 0.19}, {"phone", 844 / 390.0, 0.24}}) {
        SeededRandom chance(1);
        PictureScene scene(std::make_unique<const RaceWorld>(Course(look.route, chance), look.route),
                           std::make_shared<const Paintings>(std::map<QString, QImage>()), look);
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
    const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
    const auto race =
        std::ranges::find_if(calendar, [](const CalendarRace& each) { return each.race.RaceCode == 14; });
    const PictureLook look{.route = race->roads[3]};
    SeededRandom chance(1);
    PictureScene scene(std::make_unique<const RaceWorld>(Course(look.route, chance), look.route),
                       std::make_shared<const Paintings>(std::map<QString, QImage>()), look);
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

/// Where the road bends before a finish, somebody always stands near the straight way to the riders.
TEST(Framing, NobodyStandsLargeBeforeWhoComesToTheFinish) {
    constexpr float tall = 1.7F, large = 0.45F;  // units; of the picture's height
    const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
    const auto race =
        std::ranges::find_if(calendar, [](const CalendarRace& each) { return each.race.RaceCode == 14; });
    for (const int stage : {1, 2, 4}) {  // flat, hilly, on a summit
        const PictureLook look{.route = race->roads[stage - 1]};
        SeededRandom chance(static_cast<quint64>(stage));
        PictureScene scene(std::make_unique<const RaceWorld>(Course(look.route, chance), look.route),
                           std::make_shared<const Paintings>(std::map<QString, QImage>()), look);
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

}  // namespace
