/*
 * Plays an `OlderLiveRace` with a `FirstRoadRace`, in which the player himself goes back to the
 * race once a point is decided.
 */
#include "race_controller.h"

#include "first_road_race.h"

std::unique_ptr<RoadRace> RaceController::makeRace() {
    return std::make_unique<FirstRoadRace>(FirstRoadRace::stageOf(morning), *course_, *chance_);
}

void RaceController::BackToRace() {
    if (!older() || older()->pointState() != OlderRoadRace::Decided) return;
    older()->BackToRace();
    watchPoint();
    // This comes after `BackToRace`, since `followNext` does nothing until the race is in the
    // state `Riding` again.
    const RoadRiderItem* rider = ownRider(chosen());
    if (!rider || !isRacing(*rider)) followNext();
}

void RaceController::CancelPopUp() {
    LiveRoadRace::CancelPopUp();
    setSpeed(1);
}

/// A finish is watched to its end.
void RaceController::followNext() {
    if (older()->pointState() == OlderRoadRace::Riding) OlderLiveRace::followNext();
}

#include "moc_race_controller.cpp"
