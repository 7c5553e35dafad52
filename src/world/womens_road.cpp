/*
 * Cuts the women's road out of the men's: it starts at the town or sprint nearest to the wanted
 * distance from the finish and runs on to the same end.
 */
#include "womens_road.h"

#include "route_points.h"
#include "route_road.h"

#include <algorithm>

QList<RaceItem> womensRoad(const StageRecipe& recipe, const QList<RaceItem>& mensRoad, int firstCode) {
    const double wanted = recipe.length() * (1 - womensShare);  // km at which to start
    const auto distance = [&](const RouteFeature& feature) {
        const bool isTown =
            feature.kind == RouteFeature::Kind::town || feature.kind == RouteFeature::Kind::sprint;
        // Other features count as a whole stage away. Without a town or sprint all are equal, and
        // min_element takes the first, the start.
        return isTown ? std::abs(feature.km - wanted) : recipe.length();
    };
    const RouteFeature& start = *std::min_element(
        recipe.features.begin(), recipe.features.end(),
        [&](const auto& one, const auto& other) { return distance(one) < distance(other); });

    // Heights, slopes and the types of later points stay; only code and distance are counted anew.
    QList<RaceItem> road = mensRoad.mid(pointAt(start.km));
    for (qsizetype i = 0; i < road.size(); ++i) {
        road[i].Code = firstCode + static_cast<int>(i);
        road[i].Km = static_cast<float>(i * routeStep);
    }
    road.first().Type = PointType::start;
    road.first().Name = start.name;
    return road;
}
