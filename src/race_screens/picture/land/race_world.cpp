#include "race_world.h"

#include <algorithm>
#include <array>

namespace {

/// That of most of the route: only the highest roads of other regions lie in snow.
WorldRegion regionOf(const QList<RaceItem>& route) {
    std::array<int, 6> points = {};
    for (const RaceItem& point : route) {
        if (point.Climate >= 0 && point.Climate < std::ssize(points)) ++points[point.Climate];
    }
    return static_cast<WorldRegion>(std::ranges::max_element(points) - points.begin());
}

}  // namespace

RaceWorld::RaceWorld(const Course& course, const QList<RaceItem>& route, bool isTimeTrial)
    : region(regionOf(route)),
      road(course, route),
      chosen(course),
      land(road, chosen),
      view(road),
      crowd(course, isTimeTrial) {}
