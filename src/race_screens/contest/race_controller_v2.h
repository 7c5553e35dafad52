#pragma once

#include "contest_race_screen.h"

/// The calm road race. It rides on while some sprint for a point.
class RaceControllerV2 : public ContestRaceScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the calm road race")
    Q_PROPERTY(double kmToAttack MEMBER kmToAttack_ NOTIFY ticked)
    Q_PROPERTY(double broomWagon MEMBER broomWagon_ NOTIFY ticked)

protected:
    std::unique_ptr<RoadRace> makeRace() override;
    bool standsStillAtPoints() const override { return false; }
    bool climbCountsAtFinish() const override { return false; }
    void refresh() override;

private:
    double kmToAttack_ = 0;  // how far attacks are still possible
    double broomWagon_ = 0;  // km
};
