#pragma once

#include "squad_screen.h"

/// Headquarters' squad, and who rides for the team next season: each has a window of its own.
class Squad : public SquadScreen {
    Q_OBJECT
public:
    Q_INVOKABLE void OpenNextSeason();
    /// Opens the squad to choose what each rider trains.
    Q_INVOKABLE void OpenTrainingPlans();
    void TrainRider(int riderCode, int skill) override;
    void SwitchSquadTab(int tab) override;

    QList<int> tabs() const override { return {Form, NextSeason}; }

protected:
    void openCard(int riderCode) override;
};
