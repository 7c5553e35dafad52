/*
 * Puts a rider at chosen kilometres of calendar stages and reads how much snow and rain the scene
 * has there. A small helper builds the scene for one stage and moves the rider; the tests compare
 * high, wet and dry races by their codes.
 */
#include "calendar_races.h"
#include "paintings.h"
#include "picture_scene.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

/// A rider's picture on a stage of the shipped calendar.
class Weather {
public:
    // The race has to be in the calendar, which is built once for all tests. Stages count from 1,
    // so stage 5 takes the road at index 4. The fixed seed makes the same course each time.
    Weather(int race, int stage) {
        static const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
        const auto found = std::ranges::find_if(
            calendar, [race](const CalendarRace& each) { return each.race.RaceCode == race; });
        look_.route = found->roads[stage - 1];
        SeededRandom chance(1);
        scene_ = std::make_unique<PictureScene>(
            std::make_unique<const RaceWorld>(Course(look_.route, chance), look_.route, found->race.Country),
            std::make_shared<const Paintings>(std::map<QString, QImage>()), look_);
    }
    // Moves the one scene and returns it, so a reference from an earlier call shows the new place
    // as well. Kilometres become units of the course first.
    const PictureScene& at(float km) {
        constexpr int tellings = 50;  // a second: the picture runs after the race
        for (int telling = 0; telling < tellings; ++telling)
            scene_->take({{.code = 1, .place = {.along = km * Course::unitsPerKm}}}, 1);
        scene_->follow(1, true);
        return *scene_;
    }

private:
    PictureLook look_;
    std::unique_ptr<PictureScene> scene_;
};

TEST(Weather, SnowFallsWhereTheLandIsWhite) {
    Weather glaciers(46, 5);
    EXPECT_EQ(glaciers.at(20).snow(), 0);
    EXPECT_GT(glaciers.at(94).snow(), 0.9);
    EXPECT_EQ(glaciers.at(94).rain(), 0);
    Weather greatRift(7, 4);  // higher than the Alps, and under the sun
    // Looks at every tenth kilometre from 10 to 140.
    for (float km = 10; km < 150; km += 10) EXPECT_EQ(greatRift.at(km).snow(), 0) << km;
}

TEST(Weather, RainStaysForADayAndKeepsOutOfDryLands) {
    Weather stones(20, 1);
    // Full rain at the start, in the middle and late on: it does not change along the way.
    for (const float km : {5.0F, 100.0F, 180.0F}) EXPECT_EQ(stones.at(km).rain(), 1) << km;
    for (const int stage : {1, 2, 3, 4, 5}) {
        EXPECT_EQ(Weather(12, stage).at(10).rain(), 0);
        EXPECT_EQ(Weather(7, stage).at(10).rain(), 0);
    }
}

}  // namespace
