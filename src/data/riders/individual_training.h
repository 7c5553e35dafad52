#pragma once

#include "rider_records.h"
#include "sql_connection.h"

#include <QDateTime>

#include <array>

// One rider trains alone, in one of six ways that each work on four skills. Skills are counted as in
// `trainedSkills`. `teamType` is 1 for a rider of the squad and 2 for a youth.

constexpr int individualTrainings = 6;
constexpr int individualTrainingTime = 150;  ///< seconds

/// How much a training (1 to 6) works on each skill, from 0 to 4.
const std::array<int, 10>& trainingWeights(int training);

/// How well a training suits a rider, in percent.
struct TrainingEfficiency {
    float age = 0;
    float speciality = 0;
    float potential = 0;
    float mean() const { return (age + speciality + potential) / 3; }
};
TrainingEfficiency efficiencyOf(const RiderItem& rider, int training);

struct SkillGain {
    int skill = 0;
    float before = 0;
    float gain = 0;
};
/// What a training brings at an average day.
QList<SkillGain> expectedGains(const RiderItem& rider, int training);
/// The same with the luck of the day; it goes into the rider's record, with his new average.
QList<SkillGain> trainRider(RiderItem& rider, int training);

// On an open database. Errors throw.

/// Ends a running training early. False, and nothing else, if the rider isn't training any more.
bool finishTraining(Connection& connection, int teamType, int riderCode);
/// Stores what a training that is over has brought, once.
void collectTraining(Connection& connection, int teamType, const RiderItem& rider,
                     const QList<SkillGain>& gains);
/// The same for whoever has trained in this team, or for him only if he is `riderCode`, before something else
/// empties the slot. `now` is the device's time.
void collectIfOver(Connection& connection, int teamType, const QDateTime& now, int riderCode = 0);
