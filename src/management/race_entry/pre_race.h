#pragma once

#include "desk.h"

/// The way to the start as a scene of its own, between headquarters and the race. It begins on the pages of
/// the stage that was handed over, and leads back to the club whichever way it ends.
class PreRace : public Desk {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("a scene")
public:
    int currentRace = 0;
    int todayStage = 0;

    void start() override;
    void LoadAndPrepareManager() override {}  // the club's scene does, once it is back
    void BackFromRecover() override {}
    void CloseAllPre() override { ReloadManager(); }
    QString nextStep() const override { return "txtContinue"; }
    void takeNextStep() override {}
    void refreshHome() override {}

    std::span<const Window> windows() const override;
    QString panels() const override { return "race_entry/PreRacePanels"; }
    QString debtText() const override { return "txtInRedSoonText"; }
};
