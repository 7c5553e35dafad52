#pragma once

#include "road_race.h"

/// More than that has to be left of a rider's explosiveness for an answer.
inline constexpr float explosivenessToFollow = 15;

/// What the player can tell one of his riders. Each order says whether it was taken; a refused one changes
/// nothing. Given again, pulling, holding a gap, falling back and covering end.
bool AttackOrder(RoadRiderItem& rider);      ///< in a sprint zone: sprints
bool canSprint(const RoadRiderItem& rider);  ///< for a point close ahead, also in the last kilometre
bool TryFastAnswer(RoadRace& race, RoadRiderItem& rider);
bool PullOrder(RoadRiderItem& rider);
bool PullAndMantainOrder(const RoadRace& race, RoadRiderItem& rider);
bool FallBack(RoadRiderItem& rider);
bool CoverTeamMate(RoadRiderItem& rider);  ///< a domestique his leader, a lead-out rider his sprinter
void ChangeSliderEffort(RoadRiderItem& rider, int step);  ///< 0 to 3: 70, 80, 90 and 100 %
void ChangeMaxEffort(RoadRiderItem& rider, int step);

bool isStrategyLocked(const RoadRiderItem& rider);  ///< while he takes no orders

/// What the player can tell him now, always in the same order.
QList<RoadOffer> offersTo(const RoadRiderItem& rider);
