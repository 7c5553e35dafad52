#include "race_world.h"

#include "country_codes.h"

#include <algorithm>
#include <array>

namespace {

/// By the climate of most of the route: only the highest roads of a country lie in snow.
PartOfWorld partOf(const QList<RaceItem>& route, int country) {
    std::array<int, 6> points = {};
    for (const RaceItem& point : route) {
        if (point.Climate >= 0 && point.Climate < std::ssize(points)) ++points[point.Climate];
    }
    const auto climate = static_cast<int>(std::ranges::max_element(points) - points.begin());
    constexpr int snow = 2;
    return PartOfWorld::of(climate == snow ? QString() : isoCode(country), climate);
}

/// Always the same for a stage.
int lotOf(const QList<RaceItem>& route) {
    constexpr int lots = 10007;
    int heights = 0;
    for (const RaceItem& point : route) heights += point.Height;
    return heights % lots;
}

/// Some of the stages in lands where it rains often.
bool hasRain(const QList<RaceItem>& route, int lot, WorldRegion region) {
    constexpr std::array rainy = {WorldRegion::wet, WorldRegion::north, WorldRegion::highlands};
    constexpr float often = 0.25F;
    return std::ranges::count(rainy, region) > 0 && chanceAt(static_cast<int>(route.size()), lot) < often;
}

}  // namespace

RaceWorld::RaceWorld(const Course& course, const QList<RaceItem>& route, int country, bool isTimeTrial)
    : part(partOf(route, country)),
      lot(lotOf(route)),
      isRainy(hasRain(route, lot, part.region)),
      road(course, route, part),
      chosen(course),
      land(road, chosen),
      view(road),
      crowd(course, isTimeTrial) {}
