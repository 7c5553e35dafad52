/*
 * Works out what a day, a camp or a race adds to a skill. The daily gain is a product of four
 * factors: age, a base value from the caller, closeness to the potential, and how well the
 * training type suits the speciality. The three Train methods share this product and differ in
 * chance, cap and number of days. Nothing is stored here; the callers get plain numbers.
 */
#include "training.h"

#include "failure.h"
#include "random.h"
#include "skills.h"

#include <cmath>

namespace {

// clang-format off
/// How well each training type (0 to 9) works, by speciality.
constexpr std::array<std::array<float, 10>, 9> trainingEffects = {{
    // TT    Medium High  Desc  Flat  Sprint Endur Expl  Cobble Recov
    {1.0F, 0.8F, 0.6F, 0.8F, 1.0F, 0.6F, 0.8F, 0.8F, 0.6F, 0.8F},  // 1 time trial
    {1.0F, 0.8F, 1.0F, 0.8F, 0.8F, 0.6F, 1.0F, 0.8F, 0.6F, 1.0F},  // 2 three-week tours
    {0.8F, 1.0F, 0.8F, 0.8F, 0.8F, 0.6F, 0.8F, 0.8F, 0.6F, 0.8F},  // 3 one-week races
    {0.6F, 1.0F, 1.0F, 0.8F, 0.6F, 0.6F, 0.8F, 0.8F, 0.6F, 0.8F},  // 4 climber
    {0.8F, 0.6F, 0.6F, 0.8F, 0.8F, 1.0F, 0.8F, 1.0F, 0.8F, 0.6F},  // 5 sprinter
    {0.6F, 0.6F, 0.6F, 0.6F, 0.8F, 0.8F, 1.0F, 1.0F, 1.0F, 0.6F},  // 6 cobbles
    {0.6F, 0.8F, 0.6F, 0.8F, 0.8F, 0.8F, 1.0F, 1.0F, 0.6F, 0.6F},  // 7 classics
    {0.6F, 0.8F, 0.6F, 0.8F, 0.8F, 0.8F, 0.8F, 0.8F, 0.6F, 0.8F},  // 8 attacker
    {0.8F, 0.8F, 0.6F, 0.8F, 1.0F, 0.6F, 0.8F, 0.8F, 0.6F, 0.8F},  // 9 rouleur
}};

/// By age, from 16 to 36 and more.
constexpr int youngest = 16;
constexpr std::array ageEffects = {
    1.5F, 1.45F, 1.3F, 1.25F, 1.1F, 1.05F, 1.05F, 1.0F, 1.0F, 0.95F,
    0.9F, 0.85F, 0.8F, 0.7F,  0.6F, 0.5F,  0.4F,  0.3F, 0.2F, 0.1F, 0.05F,
};
// clang-format on

/// How much is left to gain below a share (%) of the potential.
struct PotentialBand {
    // In percent and exclusive: a share of exactly 80 already belongs to the next band. The bands
    // must stay in rising order, as the first match wins.
    float below;
    float effect;
};
constexpr std::array potentialBands = {
    PotentialBand{80, 1.5F},   PotentialBand{90, 1.3F},  PotentialBand{95, 1.0F},   PotentialBand{100, 0.85F},
    PotentialBand{105, 0.25F}, PotentialBand{110, 0.1F}, PotentialBand{120, 0.05F},
};
// Holds from 120 % of the potential on, so the gain shrinks but never quite ends.
constexpr float effectBeyond = 0.01F;

/// Null outside 0 to 9.
const Skill* skillOf(int training) {
    const bool exists = training >= 0 && training < static_cast<int>(trainedSkills.size());
    return exists ? &trainedSkills[training] : nullptr;
}

float dailyGain(const Training& rules, int spec, int ability, float baseAbility, float potential,
                float baseValue, int age) {
    // A climber (row 3) aged 20 in type 1, with 70 of a potential of 80 and a base value of 0.1:
    // 1.1 * 0.1 * 1.3 * 1.0 = 0.143.
    return rules.AgeMultiplier(age) * baseValue * rules.Potential(baseAbility, potential) *
           rules.Speciality(spec, ability);
}

}  // namespace

float Training::AgeMultiplier(int age) const {
    if (age < youngest) throw Failure(QString("Nobody trains at %1").arg(age));
    // Ages above 36 share the last entry: 40 would be index 24 and is held at 20, which gives
    // 0.05. The check above matters, since a negative difference would wrap to a huge index and
    // also end there.
    return ageEffects[std::min<size_t>(age - youngest, ageEffects.size() - 1)];
}

float Training::Potential(float current, float max) const {
    // Rounded down to whole percents: 70 of 80 is 87.5, counts as 87 and gives 1.3. With a
    // potential of 0 and a current value of 0 or more, the division gives infinity or NaN, which
    // is below no bound, so the last effect applies.
    const float share = std::floor(current / max * 100);
    for (const auto& [below, effect] : potentialBands) {
        if (share < below) return effect;
    }
    return effectBeyond;
}

float Training::Speciality(int spec, int ability) const { return trainingEffects.at(spec).at(ability); }

float Training::IndividualTrain(int spec, int ability, float baseAbility, float potential, float baseValue,
                                int age) const {
    return std::abs(dailyGain(*this, spec, ability, baseAbility, potential, baseValue, age));
}

float Training::StageTrain(int spec, int ability, float baseAbility, float potential, float baseValue,
                           int age, int dayNumber) const {
    // Drawn once for the whole stay and not for each day. Divided by 100 it shifts the daily gain
    // by -0.03 to 0.04: luck 2 with a gain of 0.143 over five days makes 0.163 * 5 = 0.815.
    const auto luck = static_cast<float>(Random::source().real(-3, 4));
    const float gain = dailyGain(*this, spec, ability, baseAbility, potential, baseValue, age);
    return std::abs((luck / 100 + gain) * static_cast<float>(dayNumber));
}

float Training::EtapaTrain(int spec, int ability, float baseAbility, float potential, float baseValue,
                           int age) const {
    // The cap comes before the division, so a call yields at most about 0.067; a daily gain of
    // 0.143 gives 0.048.
    return std::min(dailyGain(*this, spec, ability, baseAbility, potential, baseValue, age), 0.2F) / 3;
}

std::array<float, 3> Training::ReturnAbilitie(int index, const RiderItem& rider) const {
    const Skill* skill = skillOf(index);
    if (!skill) return {};
    const float value = rider.Stats.*skill->value;
    return {value, rider.Stats.*skill->potential, value - std::trunc(value)};
}

std::array<float, 2> Training::ValoresAtributoPotencia(int ability, const RiderItem& rider) const {
    // Type 0 or 11 falls outside the table after the shift and gives two zeros.
    const auto [value, potential, fraction] = ReturnAbilitie(ability - 1, rider);
    return {value, potential};
}

float Training::repercusionEntrenador(int speciality, int campType) const {
    // Trainers know all specialities of riders but the second.
    return trainingEffects.at(speciality < 1 ? speciality : speciality + 1).at(campType);
}

QString Training::ObtenerNombreEntrenamiento(int training) const {
    const Skill* skill = skillOf(training);
    return skill ? skill->word : QString();
}
