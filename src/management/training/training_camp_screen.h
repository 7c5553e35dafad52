#pragma once

#include "controls.h"
#include "manager_screen.h"
#include "rider_row.h"
#include "rows.h"
#include "staff_member.h"

/// Where a training camp can be.
struct CampPlace {
    Q_GADGET
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(QStringList skills MEMBER skills)
public:
    int code = 0;  ///< 0: no place
    QString name;
    QString word;        ///< key of what it is like there
    int type = 0;        ///< of the country, as of a stage, 1 to 5
    QStringList skills;  ///< word keys of what riders learn there

    bool operator==(const CampPlace&) const = default;
};

/// The training camp: planned with a place, riders, a coach and a number of days, or the one that runs.
class TrainingCampScreen : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    Q_PROPERTY(CampPlace place READ place NOTIFY changed)
    Q_PROPERTY(QList<CampPlace> places MEMBER places_ NOTIFY changed)
    Q_PROPERTY(QList<RiderRow> riders READ riders NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* squad READ squad CONSTANT)
    Q_PROPERTY(int chosenCount READ chosenCount NOTIFY changed)
    Q_PROPERTY(QList<StaffMember> trainers READ trainers NOTIFY changed)
    Q_PROPERTY(int trainer MEMBER selectedCampTrainer NOTIFY changed)
    Q_PROPERTY(SliderValue* daySlider READ daySlider CONSTANT)
    Q_PROPERTY(int days READ days NOTIFY changed)
    Q_PROPERTY(QString cost READ cost NOTIFY changed)
    Q_PROPERTY(bool isComplete READ isComplete NOTIFY changed)
    Q_PROPERTY(bool endsInSeason READ endsInSeason NOTIFY changed)
    Q_PROPERTY(int daysLeft READ daysLeft NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed)
    Q_PROPERTY(StaffMember member MEMBER member_ NOTIFY asked)
    Q_PROPERTY(int renewalCost READ renewalCost NOTIFY asked)
    Q_PROPERTY(Panel* renewTween READ renewPanel CONSTANT)
public:
    TrainingCampScreen();

    StageItem trainingCamp;           ///< the chosen place
    CurrentStageItem campInProgress;  ///< as last read
    int selectedCampTrainer = 0;      ///< 0 while none is chosen
    QList<int> selectedCampRiderList;
    int campCost = 0;

    Q_INVOKABLE void OpenTrainingCamp();
    void Close(int window) override;
    void LoadTrainingCamp();

    Q_INVOKABLE void OpenTrainingCampDestination();
    Q_INVOKABLE void LoadSelectedCamp(int campNumber);
    Q_INVOKABLE void SelectTrainerForCamp(int code);

    Q_INVOKABLE void OpenTrainingCampSquad();
    void LoadCampRiderList();
    Q_INVOKABLE void SelectCampRider(int index);
    Q_INVOKABLE void AcceptRidersForCamp();

    Q_INVOKABLE void StartTrainingCamp();
    Q_INVOKABLE void CampAccelToken();
    Q_INVOKABLE void CampAccelAd();

    Q_INVOKABLE void RenewCampStaffToken();
    Q_INVOKABLE void RenewCampStaffAd();

    bool isRunning() const { return campInProgress.CodigoStage != 0; }
    CampPlace place() const;
    QList<RiderRow> riders() const;  ///< who goes, or is there
    QAbstractListModel* squad() { return &squad_; }
    int chosenCount() const { return static_cast<int>(selectedCampRiderList.size()); }
    QList<StaffMember> trainers() const;
    SliderValue* daySlider() { return &daySlider_; }
    int days() const { return static_cast<int>(daySlider_.value()); }
    QString cost() const;
    bool isComplete() const;    ///< place, riders and coach are chosen
    bool endsInSeason() const;  ///< so many days are left
    int daysLeft() const { return campInProgress.NumeroDias; }
    double progress() const;  ///< of the running camp, 0 to 1
    int renewalCost() const;
    Panel* renewPanel() { return &campStaffRenew_; }

signals:
    void changed();
    void asked();

private:
    void CalculateCampCost();
    void RenewTrainerCamp(const StaffMember& trainer);
    void renew(const StaffMember& trainer, int tokens);
    void speedUp(int tokens);

    QList<CampPlace> places_;
    Rows<RiderRow> squad_;  // who can go
    SliderValue daySlider_{3, 30, 1};
    StaffMember member_;  // whose contract is too short
    Panel campStaffRenew_{*this};
};
