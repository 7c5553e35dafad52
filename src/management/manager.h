#pragma once

#include "desk.h"

/// The management scene "from the manager's desk": one room at a time, and one thing to do next.
class Manager : public Desk {
    Q_OBJECT
public:
    void start() override;
    void LoadAndPrepareManager() override;
    void BackFromRecover() override;
    void takeNextStep() override;

    /// Moves a phase without races on to the next one with some, also in the stored day.
    void normalisePhase();

    std::span<const Window> windows() const override;
    QString panels() const override { return "ManagerPanels"; }
    void refreshHome() override;
    QString debtText() const override { return "txtInRedText"; }

private:
    bool hasPrize() const;
    void RecoverRace();
    void SceneLoaded() override;
};
