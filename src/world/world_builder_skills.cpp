#include "world_builder_skills.h"

#include "random.h"
#include "rating_weights.h"
#include "rider_attributes.h"
#include "skills.h"
#include "table_file.h"

#include <cmath>
#include <functional>

namespace {

constexpr std::array columns = {"Endurance", "Recovery", "Medium",  "Flat",   "TimeTrial",
                                "High",      "Cobbles",  "Descent", "Sprint", "Explosive"};
static_assert(columns.size() == skills.size());

constexpr float least = 35;
constexpr float leastOnTheFlat = 65;  // luck helps nobody there: with less, a rider would lose hours
constexpr float most = 99;
constexpr float great = 86;  // from here on a point more counts half, and the top is left to a few

/// By how many points a skill differs from what his kind has: mostly by a few, and seldom by so many that a
/// rider stands out.
int ownWay() {
    constexpr int furthest = 12;
    const int drawn = Random::source().between(-furthest, furthest);
    return qRound(static_cast<double>(drawn * std::abs(drawn)) / furthest);
}

float skillOf(const Skill& skill, float points) {
    if (skill.value == &StatItem::Contra) points = againstTheClock(points);
    if (points > great) points = great + (points - great) / 2;
    return std::round(std::clamp(points, skill.value == &StatItem::Llano ? leastOnTheFlat : least, most));
}

/// Raises or lowers all skills alike, until their mean comes to the rating that is wanted.
void moveTo(int wanted, StatItem& stats, float StatItem::*Skill::*field,
            const std::function<double()>& rating) {
    const StatItem drawn = stats;
    int lift = 0;
    for (int tries = 0; tries < 20; ++tries) {
        for (const Skill& skill : skills) {
            stats.*(skill.*field) = skillOf(skill, drawn.*(skill.*field) + static_cast<float>(lift));
        }
        const int missing = wanted - static_cast<int>(rating());
        if (missing == 0) return;
        lift += missing;
    }
}

}  // namespace

SkillBook::SkillBook(const QString& sources) {
    const TableFile file(sources + "/specialities.tsv");
    for (const auto& row : file.rows()) {
        Shape& shape = shapes_.emplace_back();
        if (row.integer("Code") != static_cast<int>(shapes_.size())) row.fail("a gap in the codes");
        shape.most = row.integer("Most");
        for (size_t i = 0; i < columns.size(); ++i) {
            shape.points[i] = static_cast<float>(row.integer(columns[i]));
        }
    }
}

int SkillBook::averageFor(int speciality, int average) const {
    constexpr double bestOfAll = 90;
    constexpr double closer = 6;  // points below the best from which on they stand closer
    const double best = shapes_.at(speciality - 1).most;
    const double above = average - (best - closer);
    return above <= 0 ? average : qRound(best - closer + above * closer / (bestOfAll - best + closer));
}

void SkillBook::give(RiderItem& rider, int average, int potential) const {
    drawSeniorAttributes(rider, 0, 0);
    drawTraits(rider.Stats);
    StatItem& stats = rider.Stats;
    const Shape& shape = shapes_.at(rider.Spec - 1);
    for (size_t i = 0; i < skills.size(); ++i) {
        const float points = shape.points[i] + static_cast<float>(ownWay());
        stats.*skills[i].value += points;
        stats.*skills[i].potential += points;
    }
    moveTo(average, stats, &Skill::value, [&] { return ratingOf(stats, rider.Spec); });
    moveTo(potential, stats, &Skill::potential, [&] { return potentialRatingOf(stats, rider.Spec); });
    for (const Skill& skill : skills) {
        stats.*skill.potential = std::max(stats.*skill.potential, stats.*skill.value);
    }
    rider.Average = static_cast<float>(std::trunc(ratingOf(stats, rider.Spec)));
    rider.AveragePot = static_cast<float>(std::trunc(potentialRatingOf(stats, rider.Spec)));
}
