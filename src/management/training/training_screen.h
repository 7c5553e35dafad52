#pragma once

#include "countdown.h"
#include "manager_screen.h"
#include "rider_row.h"
#include "rows.h"
#include "trained_skill.h"

/// A rider who can train, with what he does or did today.
struct TrainingLine {
    Q_GADGET
    Q_PROPERTY(RiderRow rider MEMBER rider)
    Q_PROPERTY(int state MEMBER state)
public:
    RiderRow rider;
    int state = 0;  ///< a `TrainingScreen::State`
    bool operator==(const TrainingLine&) const = default;
};

/// What a collected training did to a rider.
struct TrainingResult {
    Q_GADGET
    QML_VALUE_TYPE(trainingResult)
    Q_PROPERTY(RiderRow rider MEMBER rider)
    Q_PROPERTY(float averageBefore MEMBER averageBefore)
    Q_PROPERTY(bool hasRisen MEMBER hasRisen)
    Q_PROPERTY(QList<TrainedSkill> skills MEMBER skills)
    Q_PROPERTY(float efficiency MEMBER efficiency)
    Q_PROPERTY(float age MEMBER age)
    Q_PROPERTY(float speciality MEMBER speciality)
    Q_PROPERTY(float potential MEMBER potential)
public:
    RiderRow rider;
    float averageBefore = 0;
    bool hasRisen = false;  ///< by a whole point or more
    QList<TrainedSkill> skills;
    float efficiency = 0;  ///< percent, like what it is made of
    float age = 0;
    float speciality = 0;
    float potential = 0;

    bool operator==(const TrainingResult&) const = default;
};

/// One rider of the squad or one youth trains for two and a half minutes of real time, also while the game is
/// closed, and is then collected.
class TrainingScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int teamType MEMBER teamType NOTIFY changed)
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(bool hasNoYouths READ hasNoYouths NOTIFY changed)
    Q_PROPERTY(int chosen READ chosen NOTIFY changed)
    Q_PROPERTY(RiderRow rider READ rider NOTIFY changed)
    Q_PROPERTY(QList<RiderSkill> skills READ skills NOTIFY changed)
    Q_PROPERTY(int training MEMBER currentTrainingType NOTIFY changed)
    Q_PROPERTY(QList<TrainedSkill> trained READ trained NOTIFY changed)
    Q_PROPERTY(float efficiency READ efficiency NOTIFY changed)
    Q_PROPERTY(bool isRunning MEMBER isRunning_ NOTIFY changed)
    Q_PROPERTY(bool isOver MEMBER isOver_ NOTIFY changed)
    Q_PROPERTY(int trainedToday READ trainedToday NOTIFY changed)
    Q_PROPERTY(int trainedAtMost READ trainedAtMost NOTIFY changed)
    Q_PROPERTY(Countdown* timer READ timer CONSTANT)
    Q_PROPERTY(TrainingResult result MEMBER result_ NOTIFY collected)
    Q_PROPERTY(Panel* resultTween READ resultPanel CONSTANT)
    Q_PROPERTY(Panel* skillsTween READ skillsPanel CONSTANT)
    Q_PROPERTY(Panel* infoTween READ infoPanel CONSTANT)
public:
    /// What a rider does or did today, as his `CurrentTraining` says.
    enum State { Free, Trains, ToCollect, HasTrained };
    Q_ENUM(State)

    /// Of the training in a slot; below 0 it waits to be collected.
    static double secondsLeft(const TrainItem& slot, const QDateTime& now);

    int teamType = 1;              ///< 1 the squad, 2 the youth squad
    int currentRiderCode = 0;      ///< 0 while nobody is chosen
    int currentTrainingType = -1;  ///< 1 to 6, −1 while none is chosen

    Q_INVOKABLE void OpenTraining();
    void CloseTraining();
    void Close(int) override { CloseTraining(); }
    /// Shows a team as it is now.
    Q_INVOKABLE void SwitchTrainingData(int type);

    Q_INVOKABLE void SwitchRiderToTrain(
        int index);  ///< the rider in this row; once more, and nobody is chosen
    Q_INVOKABLE void SwitchTraining(int trainingType);
    Q_INVOKABLE void TrainRider();
    Q_INVOKABLE void FinishTrainTokens();
    Q_INVOKABLE void FinishTrainAd();
    Q_INVOKABLE void CollectTrain();

    Q_INVOKABLE void ShowRiderSkills();

    QAbstractListModel* riders() { return &rows_; }
    bool hasNoYouths() const { return teamType == 2 && manager->subSquadList.isEmpty(); }  ///< to be trained
    int chosen() const;  ///< the chosen rider's row, or −1
    RiderRow rider() const;
    QList<RiderSkill> skills() const;
    QList<TrainedSkill> trained() const;  ///< what the chosen training will bring
    float efficiency() const;             ///< of the same, in percent
    int trainedToday() const;
    int trainedAtMost() const;
    Countdown* timer() { return &timer_; }
    Panel* resultPanel() { return &resultTween_; }
    Panel* skillsPanel() { return &skillsTween_; }
    Panel* infoPanel() { return &infoTween_; }

signals:
    void changed();
    void collected();

private:
    QList<RiderItem>& squad(int type) const;
    void readSquad(int type);
    void showTraining(RiderItem& rider, const TrainItem& slot);
    void finish(int riderCode, int type, int tokens);
    bool isLocked() const;  // nobody can be chosen now
    bool plans() const;     // rider and training are chosen

    QList<RiderItem> trainingList_;  // as the rows show them
    RiderItem selected_;
    bool isRunning_ = false;
    bool isOver_ = false;
    TrainingResult result_;
    Rows<TrainingLine> rows_;
    Countdown timer_{*this, 6};
    Panel resultTween_{*this};
    Panel skillsTween_{*this};
    Panel infoTween_{*this};
};
