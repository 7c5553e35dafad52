#pragma once

#include "race_records.h"
#include "rider_records.h"

struct Skill;

/// A rider's average as form, tiredness and morale leave it today. `block` are the five days of today.
float raceDayAverage(const RiderItem& rider, int block);

constexpr int stageTypes = 5;
/// The skill that decides a stage of this type, 1 to 5.
const Skill& decisiveSkill(int stageType);

/// Whom to send to a race: for each stage in turn, the best rider left for it in his form of today, until
/// `most` have a place.
QList<int> suggestLineUp(const QList<RiderItem>& riders, const FullRaceItem& race, int block, int most);
