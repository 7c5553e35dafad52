#pragma once

#include "team_grid.h"

#include <QtQml/qqmlregistration.h>

class CareerMaker;

/// The level that a manager needs for the `place`th strongest team (from 0) of a category; 0 if the team is
/// open at his own level.
int neededLevel(int playerLevel, int category, int place);

/// The choice of a team to take over, of which the better ones have to be earned.
class TeamChoice : public TeamGrid {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a controller's")
    Q_PROPERTY(int playerLevel MEMBER playerLevel NOTIFY changed)
public:
    explicit TeamChoice(CareerMaker& career) : career_(career) {}

    int playerLevel = 0;

    /// Shows the teams of the database in play.
    void read();

protected:
    int levelFor(int place) const override { return neededLevel(playerLevel, category, place); }
    void LoadTeamBrief() override;

private:
    CareerMaker& career_;
};
