#pragma once

#include "squad_screen.h"

/// Headquarters' squad, and who rides for the team next season: each has a window of its own.
class Squad : public SquadScreen {
    Q_OBJECT
public:
    Q_INVOKABLE void OpenNextSeason();
    /// Opens the squad to choose what each rider trains.
    Q_INVOKABLE void OpenTrainingPlans();
    /// The rider in this row trains a skill from now on, 0 to 9.
    Q_INVOKABLE void TrainRider(int row, int skill);
    Q_INVOKABLE QList<RiderSkill> skillsIn(int row) const;
    void SwitchSquadTab(int tab) override;

    QList<int> tabs() const override { return {Form, NextSeason}; }

protected:
    void openCard(int riderCode) override;

private:
    RiderItem* riderIn(int row) const;  ///< null for who joins next season
};
