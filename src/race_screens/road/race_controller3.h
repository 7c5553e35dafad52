#pragma once

#include "road_race_screen.h"

/// The live road race, which never stops.
class RaceController3 : public RoadRaceScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the road race")
public:
    // Orders to the chosen rider. An attack can also be answered by another one.
    Q_INVOKABLE void PullAndMantain();
    Q_INVOKABLE void AttackOrder();
    Q_INVOKABLE void TryFastAnswer(int riderCode = 0);
    Q_INVOKABLE void SprintNow(int riderCode);  ///< for the point that lies ahead of him
    Q_INVOKABLE void FallBack();
    Q_INVOKABLE void CoverLeader();
    Q_INVOKABLE void CoverSprinter();
    void ChangeMaxEffort(int step) override;

    // What riders go for by themselves
    Q_INVOKABLE void ChangeMountStrat(int riderCode);
    Q_INVOKABLE void ChangePointStrat(int riderCode);
    Q_INVOKABLE void ChangeEscapeStrat(int riderCode);

protected:
    std::unique_ptr<RoadRace> makeRace() override;

private:
    void switchAim(int riderCode, bool RoadRiderItem::*aim);
};
