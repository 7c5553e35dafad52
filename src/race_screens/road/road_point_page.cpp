/*
 * Turns the points of a race into numbered pages for a panel. A page number is an index into
 * `race.points()`, and one index past the end stands for the climb of a summit finish, so the last
 * point is read twice, with `points` and then with `climbPoints`. `pointPages` sets the range that
 * `pointPage` and `placesAt` check, and outside it they return empty values.
 */
#include "road_point_page.h"

#include "point_type.h"
#include "road_rows.h"
#include "short_name.h"
#include "stage_points.h"

#include <algorithm>

// With 4 points, the last of which has climb points, there are 5 pages: 3 is the finish, 4 its
// climb.
int pointPages(const RoadRace& race) {
    const QList<RoadPointItem>& points = race.points();
    const bool isOnSummit = !points.isEmpty() && !points.last().climbPoints.empty();
    return static_cast<int>(points.size()) + (isOnSummit ? 1 : 0);
}

RoadPointPage pointPage(const RoadRace& race, int page) {
    const QList<RoadPointItem>& points = race.points();
    if (page < 0 || page >= pointPages(race)) return {};
    const bool isSummit = page >= points.size();
    const RoadPointItem& point = isSummit ? points.last() : points[page];
    const RaceItem& road = race.stage().stageData[point.pointInDB];
    // A finish counts like a sprint; on a summit, its climb has a page of its own.
    const int type = !isSummit && PointType::isFinish(point.type) ? PointType::sprint : point.type;
    return {PointType::signOf(type), road.Name, road.Km};
}

QList<RoadPointPlace> placesAt(RoadRace& race, int page) {
    const QList<RoadPointItem>& points = race.points();
    if (page < 0 || page >= pointPages(race)) return {};
    const bool isSummit = page >= points.size();
    const RoadPointItem& point = isSummit ? points.last() : points[page];

    QList<RoadPointPlace> places;
    const QList<RaceTeamItem>& teams = race.stage().teamList;
    for (const int given : isSummit ? point.climbPoints : point.points) {
        RoadPointPlace place{.points = given};
        // Places fill in the order of passing. Beyond the last who passed, `value()` gives a
        // default code, and a place without a rider keeps its points but no name.
        const RoadRiderItem* rider = race.rider(point.passedPeople.value(places.size()));
        if (rider) {
            const auto team = std::ranges::find(teams, rider->teamID, &RaceTeamItem::TeamCode);
            place.rider = shortName(*rider);
            place.team = team == teams.end() ? QString() : team->Abb;
            place.isOwn = rider->isPlayer;
        }
        places.append(place);
    }
    return places;
}

QList<RoadPointPlace> listedPlaces(RoadRace& race, int page) {
    QList<RoadPointPlace> places = placesAt(race, page);
    // Missing rows are filled with default places, free and worth 0. An empty list stays empty.
    if (!places.isEmpty()) places.resize(std::ssize(pointsAtFinish()));  // nowhere else, more of them score
    return places;
}

#include "moc_road_point_page.cpp"
