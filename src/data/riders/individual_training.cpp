/*
 * Works out what one training brings a single rider, of the squad or the youths, and stores it. A
 * table of weights decides which skills a training works on; forecast and real result share one
 * calculation and differ in the luck passed in. In the database a training goes from running to
 * ready to collect to trained today, and updates that ask for the old state keep a result from
 * being stored twice. The team's training slot records the same training a second time, so both
 * have to change together.
 */
#include "individual_training.h"

#include "milestone_counters.h"
#include "random.h"
#include "rating_weights.h"
#include "rider_readers.h"
#include "skill_improvement.h"
#include "skills.h"
#include "timed_slots.h"
#include "training.h"
#include "training_slots.h"

#include <algorithm>

namespace {

// What a rider's `Training` says
constexpr int isTraining = 1;
// The Status of a training slot uses the same number, so finishTraining can write it to both
// tables.
constexpr int toCollect = 2;
constexpr int trainedToday = 3;

// clang-format off
constexpr std::array<std::array<int, 10>, individualTrainings + 1> trainingGains = {{
    // TT Medium High Desc Flat Sprint Endur Expl Cobble Recov
    {0,   0,     0,   0,   0,   0,     0,    0,   0,     0},
    {0,   2,     4,   3,   0,   0,     0,    0,   0,     1},  // 1 mountains
    {0,   0,     0,   0,   0,   1,     3,    2,   4,     0},  // 2 cobbles
    {0,   3,     1,   0,   0,   2,     0,    4,   0,     0},  // 3 attacks
    {4,   0,     0,   0,   1,   0,     0,    0,   2,     3},  // 4 time trial
    {2,   0,     0,   0,   4,   3,     0,    0,   0,     1},  // 5 speed
    {0,   0,     0,   3,   1,   0,     4,    0,   0,     2},  // 6 long rides
}};
// clang-format on

constexpr float bestEffect = 1.5F;   // of age and potential
// A floor for the percentages of age and potential; the gains themselves aren't raised by it.
constexpr float leastPercent = 5;    // of the same
constexpr float baseValue = 0.3F;    // what a training is worth before all effects
// A weight of 4 becomes a factor of 1, a weight of 3 one of 0.75.
constexpr float weightUnit = 0.25F;  // so that the main skill counts whole
constexpr double worstDay = 0.98;
constexpr double bestDay = 1.06;
// Halfway between the worst and the best day, so that a forecast uses the middle of what
// trainRider can draw.
constexpr float usualDay = 1.02F;

/// Every skill gains by how well the speciality suits medium mountains.
constexpr int deciding = 1;

template <class Luck>
QList<SkillGain> gainsOf(const RiderItem& rider, int training, Luck luck) {
    QList<SkillGain> gains;
    const std::array<int, 10>& weight = trainingWeights(training);
    for (int i = 0; i < static_cast<int>(weight.size()); ++i) {
        if (weight[i] == 0) continue;
        const float value = rider.Stats.*trainedSkills[i].value;
        const float potential = rider.Stats.*trainedSkills[i].potential;
        const float day = luck();
        const float whole =
            Training().IndividualTrain(rider.Spec - 1, deciding, value, potential, baseValue, rider.Age);
        const float gain = day * whole * (static_cast<float>(weight[i]) * weightUnit);
        gains.append({i, value, possibleGain(value, gain)});
    }
    return gains;
}

// Any team type but 1 means the youths. The names go into the SQL text because a placeholder can't
// stand for a table.
const char* ridersOf(int teamType) { return teamType == 1 ? "Rider" : "Juvenil"; }
const char* statsOf(int teamType) { return teamType == 1 ? "RiderStats" : "JuvenilStats"; }

RiderItem trainedRider(Connection& connection, int teamType, int code) {
    if (teamType == 1) return findRider(connection, code);
    Statement row = connection.query(
        "SELECT * FROM Juvenil INNER JOIN JuvenilStats ON JuvenilStats.RiderCode = Juvenil.RiderCode"
        " WHERE Juvenil.RiderCode = ?",
        code);
    // A youth who isn't found gives an empty record with code 0, at which collectIfOver stops.
    return row.next() ? readYouth(row, 0) : RiderItem();
}

}  // namespace

const std::array<int, 10>& trainingWeights(int training) {
    const bool exists = training >= 1 && training <= individualTrainings;
    // Row 0 is all zeros, so an unknown number works on no skill and can't reach outside the
    // table.
    return trainingGains[exists ? training : 0];
}

TrainingEfficiency efficiencyOf(const RiderItem& rider, int training) {
    const Training rules;
    // An effect of 0.75 is half of the best and gives 50 percent; one of 0.03 would give 2 and is
    // raised to 5.
    const auto percent = [](float effect) { return std::max(effect / bestEffect * 100, leastPercent); };
    TrainingEfficiency efficiency{.age = percent(rules.AgeMultiplier(rider.Age))};
    float speciality = 0;
    float potential = 0;
    int trained = 0;
    const std::array<int, 10>& weight = trainingWeights(training);
    for (int i = 0; i < static_cast<int>(weight.size()); ++i) {
        if (weight[i] == 0) continue;
        speciality += rules.Speciality(rider.Spec - 1, i);
        potential +=
            rules.Potential(rider.Stats.*trainedSkills[i].value, rider.Stats.*trainedSkills[i].potential);
        ++trained;
    }
    // Without a trained skill the means below would divide by zero, so just the age is filled in.
    if (trained == 0) return efficiency;
    // Measured against 1 and not against bestEffect, and without the floor of the other two.
    efficiency.speciality = speciality / static_cast<float>(trained) * 100;
    efficiency.potential = percent(potential / static_cast<float>(trained));
    return efficiency;
}

QList<SkillGain> expectedGains(const RiderItem& rider, int training) {
    return gainsOf(rider, training, [] { return usualDay; });
}

QList<SkillGain> trainRider(RiderItem& rider, int training) {
    const QList<SkillGain> gains =
        gainsOf(rider, training, [] { return static_cast<float>(Random::source().real(worstDay, bestDay)); });
    for (const auto& [skill, before, gain] : gains) {
        rider.Stats.*trainedSkills[skill].value = before + gain;
    }
    // Has to follow the loop, as it rates the new values. It throws for a speciality outside 1 to
    // 9, and the skills in the record have changed by then.
    rider.Average = static_cast<float>(ratingOf(rider.Stats, rider.Spec));
    return gains;
}

bool finishTraining(Connection& connection, int teamType, int riderCode) {
    // Test and change are one step: a second call changes no row, and so neither touches the slot
    // nor counts the milestone.
    const int finished = connection.run(
        QString("UPDATE %1 SET Training = ? WHERE RiderCode = ? AND Training = ?").arg(ridersOf(teamType)),
        toCollect, riderCode, isTraining);
    if (finished == 0) return false;
    connection.run("UPDATE Training SET Status = ? WHERE Code = ? AND RiderCode = ?", toCollect, teamType,
                   riderCode);
    countMilestone(connection, Milestone::trainingSpedUp, 1);
    return true;
}

void collectTraining(Connection& connection, int teamType, const RiderItem& rider,
                     const QList<SkillGain>& gains) {
    // Storing the average also moves the state on, so a repeated call finds no row and throws
    // before a skill is written.
    const int collected =
        connection.run(QString("UPDATE %1 SET Average = ?, Training = ? WHERE RiderCode = ? AND Training = ?")
                           .arg(ridersOf(teamType)),
                       rider.Average, trainedToday, rider.RiderCode, toCollect);
    if (collected == 0) throw Failure(QString("Rider %1 has no training to collect").arg(rider.RiderCode));
    for (const SkillGain& gain : gains) {
        const Skill& skill = trainedSkills[gain.skill];
        // The gains tell which columns to write, but the value comes from the record. One that
        // hasn't been through trainRider would store the old skills again.
        connection.run(
            QString("UPDATE %1 SET %2 = ? WHERE RiderCode = ?").arg(statsOf(teamType), skill.column),
            rider.Stats.*skill.value, rider.RiderCode);
    }
    clearTrainingSlot(connection, teamType);
    countMilestone(connection, Milestone::riderTrained, 1);
}

void collectIfOver(Connection& connection, int teamType, const QDateTime& now, int riderCode) {
    const TrainItem slot = trainingSlot(connection, teamType);
    // At exactly 0 seconds left the training still runs.
    const bool isOver = slot.Status == toCollect ||
                        (slot.Status == isTraining && secondsLeft(slot, individualTrainingTime, now) < 0);
    if (!isOver || slot.RiderCode == 0 || (riderCode != 0 && riderCode != slot.RiderCode)) return;
    RiderItem rider = trainedRider(connection, teamType, slot.RiderCode);
    if (rider.RiderCode == 0) return;
    // When the time has simply run out, the rider may still be marked as training. collectTraining
    // accepts him just in the state set here.
    connection.run(QString("UPDATE %1 SET Training = ? WHERE RiderCode = ?").arg(ridersOf(teamType)),
                   toCollect, rider.RiderCode);
    const QList<SkillGain> gains = trainRider(rider, slot.Type);
    collectTraining(connection, teamType, rider, gains);
}
