#include "calendar_races.h"
#include "follow_camera.h"
#include "random.h"
#include "scenery_piece.h"
#include "team_cars.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

/// Shipped stages whose roads ask most of the land.
struct StageRow {
    int race, stage;
    const char* what;
};
class RaceWorldTest : public testing::TestWithParam<StageRow> {
protected:
    static QList<RaceItem> routeOf(const StageRow& row) {
        static const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
        const auto race = std::ranges::find_if(
            calendar, [&](const CalendarRace& each) { return each.race.RaceCode == row.race; });
        return race->roads[row.stage - 1];
    }

    const QList<RaceItem> route = routeOf(GetParam());
    SeededRandom chance{static_cast<quint64>(GetParam().race)};
    const Course course{route, chance};
    const RaceWorld world{course, route};
};

/// The land as it is drawn, between the corners of its mesh.
float drawnLand(const RoadLand& land, Vec3 place, float cell) {
    const float u = place.x() / cell, v = place.z() / cell, left = std::floor(u), top = std::floor(v);
    const float a = u - left, b = v - top;
    const auto corner = [&](float i, float j) {
        return land.at((left + i) * cell, (top + j) * cell, cell).height;
    };
    const float first = corner(0, 0), last = corner(1, 1);  // a square is two triangles
    if (a > b) return first + a * (corner(1, 0) - first) + b * (last - corner(1, 0));
    return first + b * (corner(0, 1) - first) + a * (last - corner(0, 1));
}

TEST_P(RaceWorldTest, NoLandLiesOverTheRoad) {
    const RoadLine& road = world.road;
    for (int size = SceneryKey::smallestLand; size <= 4 * SceneryKey::smallestLand; size *= 2) {
        const float cell = static_cast<float>(size) / 24;
        int buried = 0;
        float worst = 0, worstAt = 0;
        for (float along = road.begin() + 10; along < road.end() - 10; along += 3.7F) {
            for (const float part : {-1.0F, -0.5F, 0.0F, 0.5F, 1.0F}) {
                const Vec3 place = road.along(along, part * road.half(along)).at;
                const float over = drawnLand(world.land, place, cell) - place.y();
                if (over <= 0) continue;
                ++buried;
                if (over > worst) worst = over, worstAt = along;
            }
        }
        EXPECT_EQ(buried, 0) << "squares of " << size << ": at most " << worst << " units, at " << worstAt;
    }
}

/// Is a place inside of a house, or so near to it, or in the crown of a tree?
bool isInside(const SceneryThing& house, Vec3 place, float margin = 0) {
    const Vec3 way = place - house.at, forward(std::sin(house.turn), 0, -std::cos(house.turn));
    const float deep = Vec3::dotProduct(way, forward);  // it stands behind its front
    const float across = std::abs(way.x() * forward.z() - way.z() * forward.x());
    return deep > -margin && deep < house.size.z() + margin && across < house.size.x() / 2 + margin &&
           way.y() > 0 && way.y() < house.size.y() * 1.1F;
}
bool isInCrown(const SceneryThing& tree, Vec3 place) {
    const Vec3 way = place - tree.at;
    return std::hypot(way.x(), way.z()) < 1.7F * tree.size.x() && way.y() > 1.5F * tree.size.y() &&
           way.y() < 8.2F * tree.size.y();  // those of avenues are higher
}

TEST_P(RaceWorldTest, NothingHidesTheRiderOfTheCamera) {
    std::map<SceneryKey, SceneryPiece> pieces;
    const auto pieceOf = [&](const SceneryKey& key) -> const SceneryPiece& {
        const auto found = pieces.find(key);
        return found != pieces.end() ? found->second
                                     : pieces.emplace(key, buildPiece(world, key)).first->second;
    };
    FollowCamera camera;
    camera.turnTo({0, 0}, true);
    int places = 0, hills = 0, houses = 0, trees = 0;
    float lastHill = 0, lastHouse = 0, lastTree = 0;
    constexpr float stride = 3.3F;  // units in 0.3 s
    for (float along = 0; along < world.road.finish(); along += stride) {
        camera.follow(world, {along, 0}, 0.3F);
        ++places;
        const Vec3 eye = camera.eye(),
                   rider = world.road.along(along + mostRoom(world.road, along)).at + Vec3(0, 1.5F, 0);
        std::vector<const SceneryPiece*> near;
        const int number = static_cast<int>((along - world.road.begin()) / SceneryKey::roadPiece);
        for (int k = std::max(0, number - 2); k <= number + 1; ++k)
            near.push_back(&pieceOf({SceneryKey::road, 0, k, 0}));
        const Vec3 middle = (eye + rider) / 2;
        const auto square = [](float place) {
            return static_cast<int>(std::floor(place / SceneryKey::groveSize));
        };
        for (int j = square(middle.z() - 30); j <= square(middle.z() + 30); ++j) {
            for (int i = square(middle.x() - 30); i <= square(middle.x() + 30); ++i) {
                near.push_back(&pieceOf({SceneryKey::grove, SceneryKey::groveSize, i, j}));
            }
        }
        bool hasHill = false, hasHouse = false, hasTree = false;
        for (int k = 0; k < 24; ++k) {
            const Vec3 between = mix(eye, rider, static_cast<float>(k) / 25);
            const RoadLand::Spot spot = world.land.at(between.x(), between.z());
            hasHill |= spot.fromEdge > 0 && spot.height > between.y();
            for (const SceneryPiece* piece : near) {
                for (const SceneryKind kind : {SceneryKind::house, SceneryKind::hall}) {
                    for (const SceneryThing& house : piece->of(kind)) hasHouse |= isInside(house, between);
                }
                for (const SceneryKind kind :
                     {SceneryKind::spruce, SceneryKind::broadleaf, SceneryKind::palm}) {
                    for (const SceneryThing& tree : piece->of(kind)) hasTree |= isInCrown(tree, between);
                }
            }
        }
        if (hasHill) ++hills, lastHill = along;
        if (hasHouse) ++houses, lastHouse = along;
        if (hasTree) ++trees, lastTree = along;
        if (pieces.size() > 300) pieces.clear();
    }
    EXPECT_EQ(hills, 0) << "of " << places << ", last at " << lastHill;
    EXPECT_EQ(houses, 0) << "of " << places << ", last at " << lastHouse;
    EXPECT_EQ(trees, 0) << "of " << places << ", last at " << lastTree;
}

/// Wherever on the road its rider is, and whatever it looks from.
TEST_P(RaceWorldTest, TheCameraStandsInNoWall) {
    for (const RaceView view : {RaceView::behind, RaceView::motorbike, RaceView::helicopter}) {
        for (const float side : {-4.0F, 4.0F}) {
            std::map<int, SceneryPiece> pieces;
            FollowCamera camera;
            camera.lookFrom(view);
            camera.turnTo({0, side}, true);
            int inside = 0;
            float last = 0;
            constexpr float stride = 3.3F;  // units in 0.3 s
            for (float along = 0; along < world.road.finish(); along += stride) {
                camera.follow(world, {along, side}, 0.3F);
                const int number = static_cast<int>((along - world.road.begin()) / SceneryKey::roadPiece);
                bool isIn = false;
                for (int k = std::max(0, number - 2); k <= number; ++k) {
                    if (!pieces.contains(k))
                        pieces.emplace(k, buildPiece(world, {SceneryKey::road, 0, k, 0}));
                    for (const SceneryKind kind : {SceneryKind::house, SceneryKind::hall})
                        for (const SceneryThing& house : pieces.at(k).of(kind))
                            isIn |= isInside(house, camera.eye(), 0.8F);
                }
                pieces.erase(number - 4);
                if (isIn) ++inside, last = along;
            }
            EXPECT_EQ(inside, 0) << "view " << static_cast<int>(view) << ", side " << side << ", last at "
                                 << last;
        }
    }
}

/// Whoever rides against the clock steers from one edge of the road to the other.
TEST_P(RaceWorldTest, NoTeamCarHidesTheTimeTrialist) {
    FollowCamera camera;
    constexpr float room = 5, stride = 3.3F;  // units that the camera stays further back; in 0.3 s
    int hidden = 0, places = 0;
    for (float along = 20; along < world.road.finish() - 30; along += stride, ++places) {
        const float side = 3.5F * std::sin(along / 60);
        const std::vector<TeamCar> cars =
            teamCarsBehind({{.along = along, .side = side}}, true, world.road.finish());
        ASSERT_EQ(cars.size(), 1);
        const Vec3 car = world.road.along(cars[0].along, cars[0].side).at;
        camera.setCars({car});
        camera.follow(world, {along - room, side, room}, 0.3F);
        const Vec3 rider = world.road.along(along, side).at + Vec3(0, 0.7F, 0), way = rider - camera.eye();
        const float part = Vec3::dotProduct(car - camera.eye(), way) / way.lengthSquared();
        const Vec3 apart = camera.eye() + way * part - car;
        hidden += std::hypot(apart.x(), apart.z()) < 0.9F && apart.y() < 2.1F;  // the bikes on its roof
    }
    EXPECT_LE(hidden, places / 200) << "of " << places;
}

TEST_P(RaceWorldTest, NoArchHidesWhoRidesBehindABend) {
    constexpr float column = 6, halfColumn = 0.55F;  // units from the road's middle
    for (const RoadBanner& banner : world.road.banners()) {
        if (banner.kind == RoadBanner::distance) continue;  // a sign beside the road
        for (const float side : {-column, column}) {
            const Vec3 at = world.road.along(banner.along, side).at;
            EXPECT_TRUE(world.view.isFree(at.x(), at.z(), halfColumn)) << banner.text.toStdString();
        }
    }
}

TEST_P(RaceWorldTest, ThingsStandOnTheGround) {
    struct KindRow {
        SceneryKind kind;
        float deepest;  // units below the ground: houses reach into a slope
    };
    constexpr float highest = 0.35F, cell = RoadLand::finestCell;
    for (int number = 4; number < 600; number += 7) {
        const SceneryPiece piece = buildPiece(world, {SceneryKey::road, 0, number, 0});
        for (const KindRow& row : {KindRow{SceneryKind::person, 0.6F},
                                   {SceneryKind::broadleaf, 0.9F},
                                   {SceneryKind::house, 4},
                                   {SceneryKind::hall, 4},
                                   {SceneryKind::tent, 0.7F},
                                   {SceneryKind::car, 0.7F},
                                   {SceneryKind::billboard, 0.7F},
                                   {SceneryKind::pole, 0.7F},
                                   {SceneryKind::rock, 1.2F},
                                   {SceneryKind::camper, 0.7F}}) {
            for (const SceneryThing& thing : piece.of(row.kind)) {
                const RoadLand::Spot spot = world.land.ground(thing.at.x(), thing.at.z());
                EXPECT_GT(spot.fromEdge, 0.5F)
                    << static_cast<int>(row.kind) << " stands on the road at piece " << number;
                const float ground =
                    spot.fromEdge < 2.1F ? spot.near.height : drawnLand(world.land, thing.at, cell);
                EXPECT_LT(thing.at.y(), ground + highest)
                    << static_cast<int>(row.kind) << " floats at piece " << number;
                EXPECT_GT(thing.at.y(), ground - row.deepest)
                    << static_cast<int>(row.kind) << " is buried at piece " << number;
            }
        }
    }
}

TEST_P(RaceWorldTest, StartsUnderTheTownsNameBetweenPeople) {
    const std::vector<RoadBanner>& banners = world.road.banners();
    const auto start = std::ranges::find(banners, RoadBanner::start, &RoadBanner::kind);
    ASSERT_NE(start, banners.end());
    EXPECT_EQ(start->along, 0);
    EXPECT_EQ(start->text, route.first().Name);
    constexpr size_t crowd = 100;
    size_t people = 0, cars = 0;
    const int line = static_cast<int>(-world.road.begin()) / SceneryKey::roadPiece;
    for (int number = line - 2; number < line + 2; ++number) {
        const SceneryPiece piece = buildPiece(world, {SceneryKey::road, 0, number, 0});
        people += piece.of(SceneryKind::person).size();
        cars += piece.of(SceneryKind::car).size();
    }
    EXPECT_GT(people, crowd);
    EXPECT_EQ(cars, 0);
}

INSTANTIATE_TEST_SUITE_P(Stages, RaceWorldTest,
                         testing::Values(StageRow{45, 10, "HighPasses"}, StageRow{55, 1, "ThreePasses"},
                                         StageRow{27, 1, "ShortHills"}, StageRow{17, 1, "Polder"},
                                         StageRow{12, 4, "Desert"}, StageRow{32, 1, "Town"}),
                         [](const auto& row) { return row.param.what; });

}  // namespace
