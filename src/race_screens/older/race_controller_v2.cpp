/*
 * Plays an `OlderLiveRace` with a `SecondRoadRace` and adds two distances in km to each refresh.
 */
#include "race_controller_v2.h"

#include "second_road_race.h"

#include <algorithm>

std::unique_ptr<RoadRace> RaceControllerV2::makeRace() {
    return std::make_unique<SecondRoadRace>(SecondRoadRace::stageOf(morning), *course_, *chance_);
}

void RaceControllerV2::refresh() {
    constexpr double lastAttack = 5;  // km before the finish
    if (const RoadRiderItem* rider = ownRider(chosen())) {
        // The position is in metres: at 150000 of a 180 km stage, 30 km remain, and 25 to the last
        // attack. Without a chosen own rider the old value stays.
        const double toFinish = race()->stage().raceLength() - rider->lastVirtualPos / 1000.0;
        kmToAttack_ = std::max(0.0, toFinish - lastAttack);
    }
    broomWagon_ = static_cast<SecondRoadRace*>(race())->broomWagon() / 1000.0;
    OlderLiveRace::refresh();
}

#include "moc_race_controller_v2.cpp"
