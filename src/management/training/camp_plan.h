#pragma once

#include "controls.h"
#include "manager_screen.h"
#include "rider_row.h"
#include "rider_sort.h"
#include "rows.h"

/// Where a training camp can be.
struct CampPlace {
    Q_GADGET
    QML_VALUE_TYPE(campPlace)
    Q_PROPERTY(int code MEMBER code)
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QString word MEMBER word)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(QStringList skills MEMBER skills)
    Q_PROPERTY(int price MEMBER price)
public:
    int code = 0;  ///< 0: no place
    QString name;
    QString word;        ///< key of what it is like there
    int type = 0;        ///< of the country, as of a stage, 1 to 5
    QStringList skills;  ///< word keys of what riders learn there
    int price = 0;       ///< for a person and a day

    bool operator==(const CampPlace&) const = default;
};

/// The training camp: planned with a place, riders, a coach and a number of days, or the one that runs. Its
/// windows show the plan, the choice of riders and the choice of the place, in this order.
class CampPlan : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool isRunning READ isRunning NOTIFY changed)
    Q_PROPERTY(CampPlace place READ place NOTIFY changed)
    Q_PROPERTY(QList<CampPlace> places MEMBER places_ NOTIFY changed)
    Q_PROPERTY(QList<RiderRow> riders READ riders NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* squad READ squad CONSTANT)
    Q_PROPERTY(int lastOrder READ lastOrder NOTIFY changed)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc_ NOTIFY changed)
    Q_PROPERTY(int chosenCount READ chosenCount NOTIFY changed)
    Q_PROPERTY(int trainer MEMBER selectedCampTrainer NOTIFY changed)
    Q_PROPERTY(SliderValue* daySlider READ daySlider CONSTANT)
    Q_PROPERTY(int days READ days NOTIFY changed)
    Q_PROPERTY(QString cost READ cost NOTIFY changed)
    Q_PROPERTY(bool isComplete READ isComplete NOTIFY changed)
    Q_PROPERTY(bool endsInSeason READ endsInSeason NOTIFY changed)
    Q_PROPERTY(int daysLeft READ daysLeft NOTIFY changed)
    Q_PROPERTY(double progress READ progress NOTIFY changed)
public:
    CampPlan();

    StageItem trainingCamp;           ///< the chosen place
    CurrentStageItem campInProgress;  ///< as last read
    int selectedCampTrainer = 0;      ///< 0 while none is chosen
    QList<int> selectedCampRiderList;
    int campCost = 0;

    Q_INVOKABLE void OpenTrainingCamp();
    void Close(int window) override;
    void showAgain() override { emit changed(); }  ///< maybe with a new coach
    void LoadTrainingCamp();

    Q_INVOKABLE void OpenTrainingCampDestination();
    Q_INVOKABLE void LoadSelectedCamp(int campNumber);
    Q_INVOKABLE void SelectTrainerForCamp(int code);
    Q_INVOKABLE virtual void OpenCoaches() = 0;  ///< the room of the staff

    Q_INVOKABLE void OpenTrainingCampSquad();
    void LoadCampRiderList();
    Q_INVOKABLE void SelectCampRider(int index);
    /// A column's first press brings the largest to the top, the next one the smallest.
    Q_INVOKABLE void ReorderCampSquad(int type);
    Q_INVOKABLE void AcceptRidersForCamp();

    Q_INVOKABLE void StartTrainingCamp();

    bool isRunning() const { return campInProgress.CodigoStage != 0; }
    CampPlace place() const;
    QList<RiderRow> riders() const;  ///< who goes, or is there
    QAbstractListModel* squad() { return &squad_; }
    int lastOrder() const { return lastOrder_; }
    int chosenCount() const { return static_cast<int>(selectedCampRiderList.size()); }
    SliderValue* daySlider() { return &daySlider_; }
    int days() const { return static_cast<int>(daySlider_.value()); }
    virtual QString cost() const;
    bool isComplete() const;    ///< place, riders and coach are chosen
    bool endsInSeason() const;  ///< so many days are left
    int daysLeft() const { return campInProgress.NumeroDias; }
    double progress() const;  ///< of the running camp, 0 to 1

signals:
    void changed();

protected:
    virtual void readTrainers() = 0;
    virtual bool showsAway() const = 0;  ///< the choice also shows riders who can't come
    /// Whether the chosen coach can stay that long; if not, the player has been asked what to do.
    virtual bool staysToTheEnd(const TrainerItem&) { return true; }

private:
    void CalculateCampCost();

    QList<CampPlace> places_;
    Rows<RiderRow> squad_;
    RiderSort::Key lastOrder_ = RiderSort::Surname;
    bool lastAsc_ = false;
    SliderValue daySlider_{3, 30, 1};
};
