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

// Alone or on the flat luck helps nobody: with less than this, a rider would lose hours.
constexpr float leastAlone = 65;
constexpr float least = 35;
constexpr float most = 98;
constexpr int ownWay = 7;  // points by which each rider's skills differ from those of his kind

float leastOf(const Skill& skill) {
    return skill.value == &StatItem::Contra || skill.value == &StatItem::Llano ? leastAlone : least;
}

/// Raises or lowers all skills alike, until their mean comes to the rating that is wanted.
void moveTo(int wanted, StatItem& stats, float StatItem::*Skill::*field,
            const std::function<double()>& rating) {
    for (int tries = 0; tries < 20; ++tries) {
        const int missing = wanted - static_cast<int>(rating());
        if (missing == 0 && tries > 0) return;
        for (const Skill& skill : skills) {
            float& value = stats.*(skill.*field);
            value = std::clamp(value + static_cast<float>(missing), leastOf(skill), most);
        }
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
        const float points = shape.points[i] + static_cast<float>(Random::source().between(-ownWay, ownWay));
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
