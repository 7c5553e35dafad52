#pragma once

#include "desk.h"

/// The management scene "from headquarters": everything that waits for a decision stands on its home page.
///
/// Each of its screens is a `HubScreen`, listed in `hub_scene.cpp` with the windows that it shows.
class ManagerControl : public Desk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the scene's own")
public:
    /// Of the squad's 30 places: none is free this season, none the next one.
    bool& thisYearTransfersLocked = squadFull;
    bool& nextYearTransfersLocked = nextSquadFull;

    // The same lists as on the desk
    QList<RiderItem>& juvenilList = subSquadList;
    QList<RiderItem>& OtherSquadList = otherSquadList;

    void start() override;
    void LoadAndPrepareManager() override;
    void BackFromRecover() override;
    void takeNextStep() override;

    std::span<const Window> windows() const override;
    QString panels() const override { return "hub/HubPanels"; }

    /// The home page looks again at what waits for a decision.
    void ReloadHomeWarnings();
    void refreshHome() override { ReloadHomeWarnings(); }
    QString debtText() const override { return "txtInRedSoonText"; }
    int seasonsLeft() const override;

    /// A season begins with what no club can race without.
    void SceneLoaded() override;
    /// Opens the offers of what is missing of it: somebody who builds the bikes, then vehicles. False if
    /// nothing is.
    bool EquipClub();

private:
    void readSquad();
};
