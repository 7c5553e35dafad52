/*
 * Checks the road of a stage against the limits of the road scene, the calendar and plausible
 * terrain, and gives back the faults as lines of text. checkRoad makes one Complaints object for
 * the stage and hands it to each check in turn; a fault doesn't stop the checks, so one call can
 * report many. Only a road with too few points ends the work early. The checks read the road and
 * never change it.
 */
#include "route_check.h"

#include "calendar_races.h"
#include "route_points.h"
#include "route_road.h"
#include "womens_road.h"

#include <QHash>

#include <algorithm>
#include <array>
#include <cmath>

namespace {

using Road = QList<RaceItem>;

constexpr int steepestUp = 20;         // per cent over 500 m
constexpr int steepestDown = 14;       // per cent over 500 m
constexpr int steepestDescent = 10;    // per cent over 3 km
constexpr int highestRoad = 4200;      // metres
constexpr int mostSpecialPoints = 18;  // start and finish with them; profiles have no room for more
constexpr int fewestPoints = 10;
// Counted from the start at index 0, so the first prize can stand at km 2.
constexpr int firstPrize = 4;  // points of road before a sprint or climb can be prepared

/// What the digit in a race's `StageProfiles` promises the men; the women get their share of it.
struct Promise {
    int profile;
    // For the women both lengths, the least ascent and the cobbles are scaled; the most ascent and
    // the hard climbs hold for them unchanged.
    int shortest, longest;        // km
    int leastAscent, mostAscent;  // metres climbed in all
    int leastHard, mostHard;      // climbs of the first category or beyond
    int cobbles;                  // km at least
};
constexpr std::array promises = {
    //      profile  km        ascent       hard  cobbles
    Promise{1, 120, 260, 850, 4200, 0, 3, 0},   // hilly
    Promise{2, 120, 240, 1500, 6000, 1, 9, 0},  // mountains
    Promise{3, 140, 270, 400, 3000, 0, 0, 8},   // cobbles
    Promise{4, 120, 275, 0, 1900, 0, 0, 0},     // flat
    Promise{5, 10, 50, 0, 900, 0, 9, 0},        // time trial
};

/// Faults of one stage, each with its place.
class Complaints {
public:
    Complaints(QStringList& lines, const QString& place) : lines_(lines), place_(place) {}

    // Takes the condition that should hold, not the fault. The text is built by the caller even
    // when all is fine.
    void unless(bool fine, const QString& fault) {
        if (!fine) lines_ << place_ + ": " + fault;
    }
    void unless(bool fine, const RaceItem& point, const QString& fault) {
        if (!fine) lines_ << QString("%1, km %2: %3").arg(place_).arg(point.Km).arg(fault);
    }

private:
    // A reference to the caller's list, which must outlive this object.
    QStringList& lines_;
    QString place_;
};

/// The points at which the road scene sets up a banner, in the order in which it lays its pieces: streets and
/// hairpins span two points, and on the way down only the first of them can hold one.
std::vector<bool> bannersAlong(const Road& road) {
    const int last = static_cast<int>(road.size()) - 1;
    std::vector<bool> banners(static_cast<size_t>(road.size()), false);
    // With way -1 a descent counts as positive. As slopes are rounded down, 2.5 % up gives 2 and
    // isn't steep, while 2.5 % down gives -3 and is.
    const auto steep = [&](int point, int way) { return road[point].Slope * way > 2; };
    int point = road[0].Environment == townScenery ? 2 : 1;
    // Stopping here keeps point + 1 before the finish: with ten points, point is at most 7 and its
    // partner 8.
    while (point < last - 1) {
        const bool town = road[point].Environment == townScenery;
        const bool up = steep(point, 1) && steep(point + 1, 1);
        const bool down = steep(point, -1) && steep(point + 1, -1);
        const bool firstHolds = road[point].Type >= PointType::sprint;
        banners[point] = firstHolds;
        // A piece has one banner. If its first point is a sprint or climb, the second gets none;
        // otherwise the second is marked as able to hold one, whatever its type. In a town piece
        // from 12 to 13, prizes at both points mean a fault at 13.
        if (town || up) banners[point + 1] = !firstHolds;
        point += town || up || down ? 2 : 1;
    }
    return banners;
}

void checkPoints(const Road& road, Complaints& complaints) {
    for (qsizetype i = 0; i < road.size(); ++i) {
        const RaceItem& point = road[i];
        const double gradient = gradientAt(road, i);
        // An exact comparison works because multiples of half a kilometre have no rounding error
        // in floating point.
        complaints.unless(point.Km == static_cast<float>(i * routeStep), point,
                          "the points are not 500 m apart");
        complaints.unless(point.Height >= 0 && point.Height <= highestRoad, point,
                          "no road lies this high or low");
        complaints.unless(gradient <= steepestUp, point, QString("%1 % up").arg(gradient));
        complaints.unless(gradient >= -steepestDown, point, QString("%1 % down").arg(-gradient));
        if (i + 6 < road.size()) {
            // Six steps are 3000 m, so metres divided by 30 are per cent: a drop of 300 m gives
            // 10, which still passes.
            const double descent = (point.Height - road[i + 6].Height) / 30.0;
            complaints.unless(descent <= steepestDescent, point, QString("3 km at %1 % down").arg(descent));
        }
        // Rounded down, not towards zero: -2.5 must be stored as -3. bannersAlong depends on this.
        complaints.unless(point.Slope == static_cast<int>(std::floor(gradient)), point,
                          "the slope is another one");
        complaints.unless(point.Environment >= 0 && point.Environment <= townScenery, point,
                          "no such scenery");
        complaints.unless(point.Climate >= 0 && point.Climate <= 5, point, "no such climate");
    }
}

void checkSpecialPoints(const Road& road, bool timeTrial, Complaints& complaints) {
    const int last = static_cast<int>(road.size()) - 1;
    const std::vector<bool> banners = bannersAlong(road);
    complaints.unless(road[0].Type == PointType::start, "no start");
    complaints.unless(PointType::isFinish(road[last].Type), "no finish");
    int specials = 0;
    for (int i = 0; i <= last; ++i) {
        const RaceItem& point = road[i];
        if (point.Type == PointType::ordinary) continue;
        ++specials;
        complaints.unless(!point.Name.isEmpty(), point, "a special point without a name");
        // Start and finish need a name and count as special, but the rules for prizes on the way
        // don't apply to them.
        if (i == 0 || i == last) continue;
        complaints.unless(!timeTrial, point, "a time trial has no prizes on the way");
        complaints.unless(point.Type == PointType::sprint || PointType::isClimb(point.Type), point,
                          QString("type %1 can't stand on the road").arg(point.Type));
        complaints.unless(i >= firstPrize, point, "too near to the start for a sprint or climb");
        complaints.unless(banners[i], point, point.Name + " gets no banner in the road scene");
    }
    complaints.unless(specials <= mostSpecialPoints, QString("%1 special points").arg(specials));
}

/// A place that the road passes twice lies where it lay.
void checkPlaces(const Road& road, Complaints& complaints) {
    QHash<QString, int> heights;
    for (const RaceItem& point : road) {
        if (point.Name.isEmpty()) continue;
        // On the first pass the default is the point's own height, so nothing is reported.
        const int before = heights.value(point.Name, point.Height);
        complaints.unless(before == point.Height, point,
                          point.Name + QString(" lay at %1 m before").arg(before));
        // The latest height replaces the older one: a place at 100, 120 and 120 m gives one fault,
        // not two.
        heights[point.Name] = point.Height;
    }
}

/// Long or steep roads up must be climbs with a name and a prize.
void checkForgottenClimbs(const Road& road, Complaints& complaints) {
    constexpr int dip = 25;          // metres down that end a climb
    constexpr double falseFlat = 3;  // per cent up to which nobody speaks of a climb
    // Tries each point from the foot as a beginning, since a gentle run-in would hide a steep end.
    // With 100 m gained over 5 km and then 240 m over 3 km, the whole has 4.25 %, but the last
    // part 8 %.
    const auto check = [&](qsizetype foot, qsizetype top) {
        bool hard = false;
        for (qsizetype i = foot; i < top; ++i) {
            const double length = (top - i) * routeStep;
            const double slope = (road[top].Height - road[i].Height) / (length * 10);
            const int type = slope > falseFlat ? climbType(length, slope) : PointType::ordinary;
            hard = hard || (type != PointType::ordinary && type != PointType::fourthCategory);
        }
        // The name may stand up to three points past the top; the minimum keeps the search within
        // the road.
        const auto end = road.begin() + std::min(road.size(), top + 4);
        const bool named = std::any_of(road.begin() + foot, end, [](const RaceItem& point) {
            return PointType::climbOf(point.Type) != 0;
        });
        complaints.unless(!hard || named, road[top], "a climb without a name");
    };
    qsizetype foot = 0;
    qsizetype top = 0;
    for (qsizetype i = 0; i < road.size(); ++i) {
        if (road[i].Height > road[top].Height) top = i;
        // A dip of exactly 25 m still belongs to the climb: after a top at 800 m, 775 goes on and
        // 774 ends it.
        const bool over = road[i].Height < road[top].Height - dip;
        // The last point ends a climb too, or one that rises to the finish would never be checked.
        if (over || i + 1 == road.size()) check(foot, top);
        // A point as low as the foot starts anew. If no check came before, the road had risen by
        // 25 m at most, so little is passed over.
        if (over || road[i].Height <= road[foot].Height) foot = top = i;
    }
}

void checkPromise(const Road& road, int profile, World world, Complaints& complaints) {
    const auto promise = std::find_if(promises.begin(), promises.end(),
                                      [&](const Promise& candidate) { return candidate.profile == profile; });
    // Without a promise there are no bounds to compare with, so the rest is left out.
    if (promise == promises.end()) {
        complaints.unless(false, QString("no stage is of type %1").arg(profile));
        return;
    }
    int ascent = 0;
    int hard = 0;
    int cobbles = 0;  // points
    for (qsizetype i = 0; i < road.size(); ++i) {
        // Only rises are added; descents don't reduce the sum.
        if (i > 0) ascent += std::max(0, road[i].Height - road[i - 1].Height);
        const int climb = PointType::climbOf(road[i].Type);
        if (climb == PointType::firstCategory || climb == PointType::beyondCategory) ++hard;
        if (road[i].Extra1 == cobbledSurface) ++cobbles;
    }
    const double length = road.back().Km;
    // Both bounds are allowed values: a flat stage of exactly 120 km passes for the men.
    const auto within = [&](double value, double least, double most, const char* what) {
        complaints.unless(
            value >= least && value <= most,
            QString("%1 %2, type %3 has %4 to %5").arg(value).arg(what).arg(profile).arg(least).arg(most));
    };
    complaints.unless(length == std::floor(length), "the length is no whole number of km");
    const double share = world == World::men ? 1 : womensShare;
    within(length, share * promise->shortest, share * promise->longest, "km");
    within(ascent, share * promise->leastAscent, promise->mostAscent, "m climbed");
    within(hard, promise->leastHard, promise->mostHard, "hard climbs");
    // Each cobbled point stands for one step of road, so the 8 km of type 3 need 16 points for the
    // men.
    complaints.unless(cobbles * routeStep >= share * promise->cobbles,
                      QString("only %1 km of cobbles").arg(cobbles * routeStep));
}

}  // namespace

QStringList checkRoad(const FullRaceItem& race, int stage, const QList<RaceItem>& road, World world) {
    QStringList lines;
    Complaints complaints(lines, QString("%1 %2, stage %3").arg(race.RaceCode).arg(race.Name).arg(stage));
    // Must come first: the later checks read the first and last point without asking whether they
    // exist.
    if (road.size() < fewestPoints) {
        complaints.unless(false, "no road");
        return lines;
    }
    const int profile = StageType::of(race.StageProfiles, stage);
    checkPoints(road, complaints);
    checkSpecialPoints(road, profile == StageType::timeTrial, complaints);
    checkPlaces(road, complaints);
    // A time trial may have no climb prizes on the way, so a demand for them would contradict
    // checkSpecialPoints.
    if (profile != StageType::timeTrial) checkForgottenClimbs(road, complaints);
    checkPromise(road, profile, world, complaints);
    return lines;
}
