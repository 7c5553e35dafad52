#include "rider_attributes.h"

#include "random.h"
#include "rating_weights.h"
#include "skills.h"

#include <cmath>

namespace {

using SkillValues = std::array<int, skills.size()>;

/// Where a skill is drawn, from the base value on: from the first bound up to but without the second.
constexpr std::array<std::array<int, 2>, 7> ranges = {{
    {-40, -30},  // a
    {-30, -20},  // b
    {-25, -15},  // c
    {-20, -10},  // d
    {-10, 0},    // e
    {0, 5},      // f
    {0, -5},     // g: backwards, from four below the base to the base
}};

/// What the riders of a speciality are like. Skills stand in the order in which they are stored: endurance,
/// recovery, medium mountain, flat, time trial, high mountain, cobbles, descent, sprint, explosiveness.
struct Profile {
    const char* ranges;  ///< a letter for each skill
    const char* keys;    ///< x: one of the skills that his speciality lives on
    const char* roles;   ///< in his team, each equally likely
    SkillValues floors;  ///< what each skill can grow to at least
};

// clang-format off
constexpr std::array<Profile, 9> profiles = {{
    {"eccffacbae", "x--xx----x", "112366", {75, 60, 60, 75, 80, 55, 65, 60, 55, 75}},  // 1 time trial
    {"eeddefadaa", "xxx-xx----", "222364", {75, 75, 65, 65, 75, 80, 55, 65, 55, 55}},  // 2 three-week tours
    {"eegdedadaa", "xxx-x-----", "333261", {75, 75, 80, 65, 75, 65, 55, 65, 55, 55}},  // 3 one-week races
    {"ebebafaaae", "x-x--x---x", "666231", {75, 60, 75, 60, 55, 80, 55, 55, 55, 75}},  // 4 climber
    {"baadaaabfe", "--------xx", "444611", {60, 55, 55, 65, 55, 55, 55, 60, 80, 75}},  // 5 sprinter
    {"eabcabfbee", "x-----x-xx", "666511", {75, 55, 60, 65, 55, 60, 80, 60, 75, 75}},  // 6 cobbles
    {"daccabbdee", "--x----xxx", "555361", {65, 55, 65, 65, 55, 60, 60, 65, 75, 75}},  // 7 classics
    {"baccaaadad", "--xx-----x", "111651", {60, 55, 65, 65, 55, 55, 55, 65, 55, 65}},  // 8 attacker
    {"ebbfbabbae", "x--x-----x", "111651", {75, 60, 60, 80, 60, 55, 60, 60, 55, 75}},  // 9 rouleur
}};
// Attackers are made with the years: the young ones are more alike.
constexpr Profile youngAttacker =
    {"bbccbbbdad", "--xx-----x", "",       {60, 55, 70, 70, 55, 55, 55, 65, 55, 70}};
// clang-format on

bool hasProfile(const RiderItem& rider) { return rider.Spec >= 1 && rider.Spec <= 9; }

int baseValue(const RiderItem& rider, int type) { return type == 0 ? 90 : rider.Age * 5 - 30; }

void drawSkills(RiderItem& rider, const Profile& profile, int base, int bonus) {
    constexpr int least = 10;
    int sumOfKeys = 0;
    int keys = 0;
    for (size_t i = 0; i < skills.size(); ++i) {
        const auto& [first, last] = ranges[profile.ranges[i] - 'a'];
        const int value = bonus + std::max(Random::source().below(base + first, base + last), least);
        rider.Stats.*skills[i].value = static_cast<float>(value);
        if (profile.keys[i] != 'x') continue;
        sumOfKeys += value;
        ++keys;
    }
    rider.EstimatedAverage = static_cast<float>(sumOfKeys / keys);
}

/// A skill can grow by up to 29 over `reach`, but not over a ceiling of its own.
void drawPotentials(StatItem& stats, const SkillValues& floors, const SkillValues& reach, int moreReach) {
    Random& random = Random::source();
    for (size_t i = 0; i < skills.size(); ++i) {
        const double value = stats.*skills[i].value;
        const double ceiling = random.real(89, 96);
        const double grown = reach[i] + random.below(30) + moreReach;
        const double low = std::max<double>(floors[i], value);
        const double high = std::min(ceiling, std::max(value, grown));
        stats.*skills[i].potential = static_cast<float>(std::trunc(random.real(low, high)));
    }
}

/// Nobody begins at the end of his road: a skill stays below its potential.
void leaveRoomToGrow(StatItem& stats) {
    constexpr float room = 5;
    for (const Skill& skill : skills) {
        float& potential = stats.*skill.potential;
        float& value = stats.*skill.value;
        potential = std::min(potential, 100.0F);
        const bool mayBeReached = skill.value == &StatItem::Llano || skill.value == &StatItem::Paves;
        if (value > (mayBeReached ? potential : potential - room)) value = potential - room;
    }
}

/// The plain mean, for who has no speciality.
double meanOf(const StatItem& stats, float StatItem::*Skill::*field) {
    double sum = 0;
    for (const Skill& skill : skills) sum += stats.*(skill.*field);
    return sum / skills.size();
}

void finish(RiderItem& rider) {
    leaveRoomToGrow(rider.Stats);
    const StatItem& stats = rider.Stats;
    const bool known = hasProfile(rider);
    const double rating = known ? ratingOf(stats, rider.Spec) : meanOf(stats, &Skill::value);
    const double best = known ? potentialRatingOf(stats, rider.Spec) : meanOf(stats, &Skill::potential);
    rider.Average = static_cast<float>(std::trunc(rating));
    rider.AveragePot = static_cast<float>(std::trunc(best));
}

}  // namespace

void drawSeniorAttributes(RiderItem& rider, int type, int bonus) {
    rider.Stats = {};
    rider.Contract = {};
    rider.Contract.Role = 1;
    if (hasProfile(rider)) {
        const Profile& profile = profiles[rider.Spec - 1];
        rider.Contract.Role = profile.roles[Random::source().below(6)] - '0';
        drawSkills(rider, profile, baseValue(rider, type), bonus);
        drawPotentials(rider.Stats, profile.floors, profile.floors, 0);
        for (const Skill& skill : skills) rider.Stats.*skill.potential += static_cast<float>(bonus);
    }
    finish(rider);
}

void drawYouthAttributes(RiderItem& rider, int type, int bonus) {
    rider.Stats = {};
    if (hasProfile(rider)) {
        const Profile& grown = profiles[rider.Spec - 1];
        const Profile& young = rider.Spec == 8 ? youngAttacker : grown;
        drawSkills(rider, young, baseValue(rider, type), bonus);
        drawPotentials(rider.Stats, young.floors, grown.floors, static_cast<int>(std::ceil(bonus * 0.5)));
        drawTraits(rider.Stats);
    }
    finish(rider);
}

float againstTheClock(float skill) {
    constexpr float good = 90;
    return skill >= good ? skill : std::max<float>(good - (good - skill) / 5, leastAgainstTheClock);
}

void drawTraits(StatItem& stats) {
    // Three come up twice; the second draw counts.
    for (const auto trait :
         {&StatItem::Ambicion, &StatItem::Caidas, &StatItem::Calor, &StatItem::Enfermedad, &StatItem::Frio,
          &StatItem::Lealtad, &StatItem::Lesion, &StatItem::Frio, &StatItem::Lealtad, &StatItem::Lesion,
          &StatItem::Lluvia, &StatItem::Profesionalidad}) {
        stats.*trait = Random::source().below(1, 5);
    }
}
