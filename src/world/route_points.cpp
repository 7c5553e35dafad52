/*
 * Builds the points of a stage's road from its recipe. layRoute takes the altitudes from layRoad,
 * paints scenery and climate along the whole road, then lets place set types, names, surfaces and
 * streets for the features, and derives the slopes from the heights. Points are addressed by
 * index, with pointAt turning kilometres into one, so the road must hold one point for each half
 * kilometre from km 0.
 */
#include "route_points.h"

#include "random.h"
#include "route_road.h"

#include <array>
#include <cmath>

namespace {

using Kind = RouteFeature::Kind;

constexpr int village = 0;
constexpr int wood = 3;
constexpr int bareGround = 4;

constexpr int snow = 2;  // climate code

void paintScenery(QList<RaceItem>& road, const StageRecipe& recipe, int climate, const PartOfWorld& part,
                  Random& random) {
    const int treeLine = part.treeLine();
    const std::vector<const Land*> along = landAlong(recipe);
    int scenery = village;
    int left = 0;  // points until it changes
    for (qsizetype i = 0; i < road.size(); ++i) {
        // A draw of 2 keeps the scenery for three points: this one and the two after it.
        if (left-- == 0) {
            const std::string_view codes = along[i]->scenery;
            // A digit that is repeated comes up more often: in "2224461" the 2 has three chances
            // in seven.
            scenery = codes[random.below(static_cast<int>(codes.size()))] - '0';
            left = random.between(2, 8);
        }
        RaceItem& point = road[i];
        point.Environment = point.Height > treeLine ? bareGround : scenery;
        point.Climate = point.Height > part.snowLine ? snow : climate;
    }
    // Roads up a mountain lead through woods.
    for (const RouteFeature& feature : recipe.features) {
        if (!feature.rises() || feature.length < 3) continue;
        for (int i = pointAt(feature.foot()); i < pointAt(feature.km); ++i) {
            // About one point in four keeps what the land gave it, and above the tree line the
            // ground stays bare.
            if (road[i].Height <= treeLine && random.below(4) > 0) road[i].Environment = wood;
        }
    }
}

// Both ends are painted, and whatever sticks out beyond the road is cut off, so callers may reach
// past the start or finish.
void paint(QList<RaceItem>& road, int first, int last, int RaceItem::*column, int code) {
    const int end = std::min(last + 1, static_cast<int>(road.size()));
    for (int i = std::max(first, 0); i < end; ++i) road[i].*column = code;
}

int typeOf(const RouteFeature& feature, bool timeTrial) {
    const int climb = feature.rises() ? climbType(feature.length, feature.slope) : PointType::ordinary;
    switch (feature.kind) {
        case Kind::start:
            return PointType::start;
        case Kind::finish:
            // A finish on a counted climb carries the climb's type too: 10 km at 8 % give type 4,
            // hence atSummit + 4. In a time trial it is a plain finish.
            return timeTrial || climb == PointType::ordinary ? PointType::finish
                                                             : PointType::atSummit + climb;
        case Kind::sprint:
            return timeTrial ? PointType::ordinary : PointType::sprint;
        default:
            return timeTrial ? PointType::ordinary : climb;
    }
}

void place(QList<RaceItem>& road, const RouteFeature& feature, bool timeTrial) {
    const int here = pointAt(feature.km);
    if (feature.kind == Kind::cobbles || feature.kind == Kind::gravel) {
        const int surface = feature.kind == Kind::cobbles ? cobbledSurface : gravelSurface;
        // 2 km from km 100 on are the points 200 to 203, since each point stands for the 500 m
        // behind it.
        paint(road, here, here + pointAt(feature.length) - 1, &RaceItem::Extra1, surface);
        // A town or sprint placed earlier on the same point keeps its name; the features below
        // overwrite type and name instead.
        if (road[here].Name.isEmpty()) road[here].Name = feature.name;
        return;
    }
    road[here].Type = typeOf(feature, timeTrial);
    road[here].Name = feature.name;
    if (feature.cobbled) paint(road, pointAt(feature.foot()), here - 1, &RaceItem::Extra1, cobbledSurface);
    if (feature.rises()) return;
    // Streets begin before a sprint and lead up to a finish.
    const int before = feature.kind == Kind::finish ? 3 : 1;
    // Streets reach 1.5 km before a finish, 500 m before other places, and 1 km beyond. They
    // replace the scenery, so this must run after paintScenery.
    paint(road, here - before, here + 2, &RaceItem::Environment, townScenery);
}

}  // namespace

int climbType(double length, double slope) {
    struct Category {
        double difficulty;  // from here on
        int type;
    };
    // Hardest first, because the loop takes the first category that is reached. 10 km at 8 % have
    // a difficulty of about 226, too little for 240 but enough for 145; 5 km at 6 % have about 73
    // and land at 45.
    constexpr std::array categories = {
        Category{240, PointType::beyondCategory}, Category{145, 4}, Category{85, 5}, Category{45, 6},
        Category{12, PointType::fourthCategory},
    };
    for (const Category& category : categories) {
        if (climbDifficulty(length, slope) >= category.difficulty) return category.type;
    }
    return PointType::ordinary;
}

double gradientAt(const QList<RaceItem>& road, qsizetype point) {
    if (road.size() < 2) return 0;
    // Behind the finish the road goes on as it came.
    const qsizetype from = std::min(point, road.size() - 2);
    // Metres over 500 m, divided by 5, are per cent: 36 m make 7.2.
    return (road[from + 1].Height - road[from].Height) / (routeStep * 10);
}

QList<RaceItem> layRoute(const StageRecipe& recipe, bool timeTrial, int climate, int firstCode,
                         const PartOfWorld& part) {
    // Heights and scenery draw from this one generator in turn, so another draw in layRoad shifts
    // the scenery too. Race 12, stage 3 gets seed 1203; seeds of different races stay apart while
    // stages stay below 100.
    SeededRandom random(static_cast<std::uint64_t>(recipe.race) * 100 + recipe.stage);
    const std::vector<int> heights = layRoad(recipe, random);
    QList<RaceItem> road(static_cast<qsizetype>(heights.size()));
    for (qsizetype i = 0; i < road.size(); ++i) {
        RaceItem& point = road[i];
        point.Code = firstCode + static_cast<int>(i);
        point.Stage = recipe.stage;
        point.Km = static_cast<float>(i * routeStep);
        point.Height = heights[i];
        point.Type = PointType::ordinary;
        point.Name = "";
    }
    paintScenery(road, recipe, climate, part, random);
    for (const RouteFeature& feature : recipe.features) place(road, feature, timeTrial);
    for (qsizetype i = 0; i < road.size(); ++i) {
        // floor, because a cast alone rounds towards zero: −3.2 becomes −4, not −3.
        road[i].Slope = static_cast<int>(std::floor(gradientAt(road, i)));
    }
    return road;
}
