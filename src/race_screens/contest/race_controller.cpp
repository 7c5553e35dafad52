#include "race_controller.h"

#include "wild_road_race.h"

std::unique_ptr<RoadRace> RaceController::makeRace() {
    return std::make_unique<WildRoadRace>(WildRoadRace::stageOf(morning), *course_, *chance_);
}

void RaceController::BackToRace() {
    if (!contestRace() || contestRace()->pointState() != ContestRoadRace::Decided) return;
    contestRace()->BackToRace();
    watchPoint();
    const RoadRiderItem* rider = ownRider(chosen());
    if (!rider || !isRacing(*rider)) followNext();
}

void RaceController::CancelPopUp() {
    RoadRaceScreen::CancelPopUp();
    setSpeed(1);
}

/// A finish is watched to its end.
void RaceController::followNext() {
    if (contestRace()->pointState() == ContestRoadRace::Riding) ContestRaceScreen::followNext();
}

#include "moc_race_controller.cpp"
