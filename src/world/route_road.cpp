#include "route_road.h"

#include "random.h"

#include <QHash>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>
#include <numeric>
#include <optional>

namespace {

using Shape = RouteFeature::Shape;

constexpr int shore = 1;                   // metres: no road lies lower
constexpr double steepestWayDown = 0.075;  // of a whole descent; roads that must go down faster are rare

/// A place whose altitude is settled before the road between is drawn.
struct Anchor {
    double km;
    double height;
    bool top = false;  // the road climbs up to here
    Shape shape = Shape::steady;
};

/// The altitude of the land below the hills: a line through the places whose height the recipe gives.
class Ground {
public:
    explicit Ground(const StageRecipe& recipe) {
        for (const RouteFeature& feature : recipe.features) {
            if (!feature.height) continue;
            if (feature.rises()) {
                places_.emplace_back(feature.foot(), *feature.height - feature.gain());
            } else {
                places_.emplace_back(feature.km, *feature.height);
            }
        }
    }

    double at(double km) const {
        for (size_t i = 1; i < places_.size(); ++i) {
            if (km > places_[i].first) continue;
            const auto [fromKm, fromHeight] = places_[i - 1];
            const auto [toKm, toHeight] = places_[i];
            const double share = toKm > fromKm ? (km - fromKm) / (toKm - fromKm) : 1;
            return fromHeight + (toHeight - fromHeight) * std::clamp(share, 0.0, 1.0);
        }
        return places_.empty() ? 0 : places_.back().second;
    }

private:
    std::vector<std::pair<double, double>> places_;  // km, metres
};

/// The altitudes of the places of a stage, by name: where the road comes back to one, it lies as high as
/// before.
class Places {
public:
    explicit Places(const StageRecipe& recipe) {
        for (const RouteFeature& feature : recipe.features) ++visits_[feature.name];
    }

    std::optional<double> heightOf(const RouteFeature& feature) const {
        if (feature.height) return *feature.height;
        const auto known = heights_.constFind(feature.name);
        return known == heights_.constEnd() ? std::nullopt : std::optional(*known);
    }
    bool isPassedAgain(const RouteFeature& feature) const { return visits_[feature.name] > 1; }
    void settle(const RouteFeature& feature, double height) { heights_[feature.name] = height; }

private:
    QHash<QString, int> visits_;
    QHash<QString, double> heights_;  // metres
};

std::vector<Anchor> anchorsOf(const StageRecipe& recipe) {
    const Ground ground(recipe);
    Places places(recipe);
    std::vector<Anchor> anchors;
    for (const RouteFeature& feature : recipe.features) {
        std::optional<double> height = places.heightOf(feature);
        if (!feature.rises()) {
            if (!height && places.isPassedAgain(feature)) height = std::round(ground.at(feature.km));
            if (!height) continue;
            anchors.push_back({feature.km, *height});
            places.settle(feature, *height);
            continue;
        }
        double foot = height ? *height - feature.gain() : std::round(ground.at(feature.foot()));
        if (!height && !anchors.empty()) {
            // Between two hills close together the road doesn't get all the way down.
            const double down = (feature.foot() - anchors.back().km) * 1000 * steepestWayDown;
            foot = std::max(foot, std::round(anchors.back().height - down));
        }
        if (anchors.empty() || feature.foot() > anchors.back().km) {
            anchors.push_back({feature.foot(), foot});
        } else {
            foot = anchors.back().height;
        }
        anchors.push_back({feature.km, foot + feature.gain(), true, feature.shape});
        places.settle(feature, anchors.back().height);
    }
    return anchors;
}

/// A wavy line between −1 and 1, with something like `length` km from crest to crest.
class Waves {
public:
    Waves(double length, Random& random) : spacing_(length / 2) {
        for (double& knot : knots_) knot = random.real(-1, 1);
    }
    double at(double km) const {
        const double place = km / spacing_;
        const size_t knot = static_cast<size_t>(place);
        const double turn = (1 - std::cos((place - double(knot)) * std::numbers::pi)) / 2;
        return knots_[knot % knots_.size()] * (1 - turn) + knots_[(knot + 1) % knots_.size()] * turn;
    }

private:
    double spacing_;  // km
    std::array<double, 64> knots_{};
};

/// How much of the way up each of `steps` pieces of a climb takes.
std::vector<double> climbShares(int steps, Shape shape, Random& random) {
    const double roughness = shape == Shape::uneven ? 1.7 : 1;
    const Waves stretches(6, random);
    const Waves bends(1.8, random);
    std::vector<double> shares(steps);
    for (int i = 0; i < steps; ++i) {
        const double km = i * routeStep;
        const double way = (i + 0.5) / steps;
        const double lean = shape == Shape::late ? way - 0.5 : shape == Shape::early ? 0.5 - way : 0;
        shares[i] = 1 + 0.8 * lean + roughness * (0.2 * stretches.at(km) + 0.18 * bends.at(km));
    }
    return shares;
}

/// The same for a road from `from` to `to` that is no climb.
std::vector<double> roadShares(const Anchor& from, const Anchor& to, int steps, Random& random) {
    std::vector<double> shares(steps, 1);
    const double drop = from.height - to.height;
    const Waves waves(3, random);
    if (drop > 0 && from.top) {
        // Down at the gradient of a descent, then out along the valley.
        const double gradient = drop > 250 ? random.real(5, 7.2) : random.real(3, 6.5);
        const double descent = drop / 10 / gradient / routeStep;  // steps
        constexpr double fading = 3;                              // steps until the valley is flat
        const int ridge = random.below(4);  // steps along the top before the road tips over
        for (int i = 0; i < steps; ++i) {
            const double behind = std::max(0.0, i - ridge - std::max(0.0, descent - fading));
            shares[i] = std::max(0.03, std::exp(-behind / fading)) * (1 + 0.22 * waves.at(i * routeStep));
            if (i < ridge) shares[i] *= 0.3;
        }
    } else if (drop < 0) {
        // A valley steepens towards its head.
        for (int i = 0; i < steps; ++i) shares[i] = 0.4 + 1.2 * (i + 0.5) / steps;
    }
    return shares;
}

void fill(std::vector<double>& heights, const Anchor& from, const Anchor& to, Random& random) {
    const int first = pointAt(from.km);
    const int steps = pointAt(to.km) - first;
    const std::vector<double> shares =
        to.top ? climbShares(steps, to.shape, random) : roadShares(from, to, steps, random);
    const double all = std::accumulate(shares.begin(), shares.end(), 0.0);
    double height = from.height;
    for (int i = 0; i < steps; ++i) {
        height += (to.height - from.height) * shares[i] / all;
        heights[first + i + 1] = height;
    }
}

/// The waves of one kind of land: long ones and the bumps on them.
struct Rolling {
    Rolling(const Land& land, Random& random)
        : height(land.height), hills(land.length, random), bumps(land.length / 3, random) {}
    /// Metres above or below the `line`. Land near the sea has no room for valleys.
    double at(double km, double line) const {
        const double wave = hills.at(km) + 0.25 * bumps.at(km);
        return wave * (wave < 0 ? std::min(height, 0.6 * line) : height);
    }

    double height;
    Waves hills;
    Waves bumps;
};

/// Lets the road between two settled places roll with the land, less where it is steep anyway.
void roll(std::vector<double>& heights, const Anchor& from, const Anchor& to,
          const std::vector<const Land*>& along, const std::vector<Rolling>& rolling) {
    constexpr double blend = 3;      // steps in which the rolling sets in
    constexpr double steepest = 18;  // metres a step from which nothing rolls
    const int first = pointAt(from.km);
    const int last = pointAt(to.km);
    double before = heights[first];
    for (int i = first + 1; i < last; ++i) {
        const double slope = std::abs(heights[i + 1] - before) / 2;
        before = heights[i];
        const double calm = std::max(0.0, 1 - slope / steepest);
        const double edge = std::min({1.0, (i - first) / blend, (last - i) / blend});
        heights[i] += calm * edge * rolling[along[i] - lands].at(i * routeStep, heights[i]);
    }
}

}  // namespace

std::vector<const Land*> landAlong(const StageRecipe& recipe) {
    std::vector<const Land*> along;
    const Land* land = lands;
    for (const RouteFeature& feature : recipe.features) {
        along.resize(pointAt(feature.km), land);
        if (feature.land) land = feature.land;
    }
    along.push_back(land);
    return along;
}

std::vector<int> layRoad(const StageRecipe& recipe, Random& random) {
    const std::vector<Anchor> anchors = anchorsOf(recipe);
    const std::vector<const Land*> along = landAlong(recipe);
    std::vector<Rolling> rolling;
    for (const Land& land : lands) rolling.emplace_back(land, random);
    std::vector<double> heights(pointAt(recipe.length()) + 1, anchors.front().height);
    for (size_t i = 1; i < anchors.size(); ++i) {
        fill(heights, anchors[i - 1], anchors[i], random);
        if (!anchors[i].top) roll(heights, anchors[i - 1], anchors[i], along, rolling);
    }
    std::vector<int> rounded;
    for (const double height : heights) rounded.push_back(std::max(shore, qRound(height)));
    return rounded;
}
