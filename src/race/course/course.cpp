#include "course.h"
#include "failure.h"
#include "laid_road.h"
#include "point_type.h"

#include <algorithm>

namespace {

constexpr int waypointsPerPoint = Course::waypointsPerKm / 2;

LaidRoad layCleanRoad(const QList<RaceItem>& route, Random& chance) {
    while (true) {
        LaidRoad road(route, chance);
        if (!road.touchesItself()) return road;
    }
}

}  // namespace

Course::Course(const QList<RaceItem>& route, Random& chance) {
    if (route.size() < 3) throw Failure("A stage without a road");
    LaidRoad road = layCleanRoad(route, chance);
    take(road);
    placeGates(route);
    placeSigns();
}

Course::Course(const QList<RaceItem>& route, const std::vector<CourseTile>& laid) {
    if (route.size() < 3) throw Failure("A stage without a road");
    LaidRoad road(route, laid);
    take(road);
    placeGates(route);
    placeSigns();
}

void Course::take(LaidRoad& road) {
    startWay_.assign(road.way.begin(), road.way.begin() + LaidRoad::leadIn);
    way_.assign(road.way.begin() + LaidRoad::leadIn, road.way.end());
    tiles_ = std::move(road.tiles);
}

void Course::placeGates(const QList<RaceItem>& route) {
    const int last = static_cast<int>(route.size()) - 1;
    for (int point = 1; point <= last; ++point) {
        if (PointType::signOf(route[point].Type) < 0 && point != last) continue;
        const int line = point * waypointsPerPoint;
        gates_.push_back({.point = point,
                          .waypoint = line,
                          .approach = std::max(line - waypointsPerKm, 0),
                          .finish = point == last});
    }
}

void Course::placeSigns() {
    for (const int km : {20, 10, 5}) {
        const int place = finish().waypoint - km * waypointsPerKm;
        const bool taken = std::ranges::count(gates_, place, &CourseGate::waypoint) > 0;
        if (place >= 0 && !taken) signs_.push_back({.waypoint = place, .kmToGo = km});
    }
}
