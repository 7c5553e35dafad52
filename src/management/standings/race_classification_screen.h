#pragma once

#include "manager_screen.h"
#include "stage_classifications.h"

/// The classifications of a race of this season: the result of one of its stages, and how the race stood
/// after it.
class RaceClassificationScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int type MEMBER clasType NOTIFY filled)
    Q_PROPERTY(StageClassifications* result READ result CONSTANT)
    Q_PROPERTY(bool isRidden READ isRidden NOTIFY filled)
    Q_PROPERTY(QString race READ race NOTIFY filled)
    Q_PROPERTY(int country READ country NOTIFY filled)
    Q_PROPERTY(int category READ category NOTIFY filled)
    Q_PROPERTY(int stage MEMBER clasStage NOTIFY filled)
    Q_PROPERTY(int stages READ stages NOTIFY filled)
    Q_PROPERTY(int stageType READ stageType NOTIFY filled)
    Q_PROPERTY(int day READ day NOTIFY filled)
    Q_PROPERTY(QString length READ length NOTIFY filled)
    Q_PROPERTY(bool hasPrevious READ hasPrevious NOTIFY filled)
    Q_PROPERTY(bool hasNext READ hasNext NOTIFY filled)
public:
    int clasRace = 0;
    int clasStage = 1;
    int clasType = RaceList::Stage;

    /// Opens the result of a stage, which counts from 1.
    Q_INVOKABLE void OpenClasButton(int race, int stage);
    void FillRaceClas();
    void FillClasData();
    Q_INVOKABLE void SelectClasType(int type);
    Q_INVOKABLE void ShowPrev() { showStage(clasStage - 1); }
    Q_INVOKABLE void ShowNext() { showStage(clasStage + 1); }
    void CloseClas();
    void Close(int) override { CloseClas(); }

    StageClassifications* result() { return &result_; }
    const QString& race() const { return fullRace_.Name; }
    int country() const { return fullRace_.Country; }
    int category() const { return fullRace_.Category; }
    int stages() const { return fullRace_.Stages; }
    int stageType() const { return StageType::of(fullRace_.StageProfiles, clasStage); }
    int day() const { return fullRace_.StartDate + clasStage - 1; }  ///< of the season
    QString length() const;
    bool hasPrevious() const { return clasStage > 1; }
    bool hasNext() const { return clasStage < stages(); }

signals:
    void filled();

private:
    bool isRidden() const;
    void showStage(int stage);

    FullRaceItem fullRace_;
    StageBasicItem stageBasic_;
    QList<CiclistaResult> riderData_;  // all riders of the race
    StageClassifications result_;
};
