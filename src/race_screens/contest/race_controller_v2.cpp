#include "race_controller_v2.h"

#include "calm_road_race.h"

#include <algorithm>

std::unique_ptr<RoadRace> RaceControllerV2::makeRace() {
    return std::make_unique<CalmRoadRace>(CalmRoadRace::stageOf(morning), *course_, *chance_);
}

void RaceControllerV2::refresh() {
    constexpr double lastAttack = 5;  // km before the finish
    if (const RoadRiderItem* rider = ownRider(chosen())) {
        const double toFinish = race()->stage().raceLength() - rider->lastVirtualPos / 1000.0;
        kmToAttack_ = std::max(0.0, toFinish - lastAttack);
    }
    broomWagon_ = static_cast<CalmRoadRace*>(race())->broomWagon() / 1000.0;
    ContestRaceScreen::refresh();
}

#include "moc_race_controller_v2.cpp"
