#pragma once

#include "contest_race_screen.h"

/// The wild road race. It stands still for each sprint of the player's riders.
class RaceController : public ContestRaceScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the wild road race")
public:
    Q_INVOKABLE void BackToRace();  ///< the sprint is over, and its outcome seen
    void CancelPopUp() override;

protected:
    std::unique_ptr<RoadRace> makeRace() override;
    bool standsStillAtPoints() const override { return true; }
    int fastest() const override { return 2; }
    int watchedSpeed() const override { return 1; }  ///< to which each attack brings it back
    RaceClock clock() const override { return raceTime; }
    void followNext() override;
    void onHeld() override { setSpeed(1); }  ///< and so it stays afterwards
};
