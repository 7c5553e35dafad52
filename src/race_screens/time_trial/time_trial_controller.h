#pragma once

#include "live_race.h"
#include "race_picture.h"
#include "trial_rows.h"

/// A time trial in which the player rides his own riders, one after the other.
///
/// `TrialRace` knows the rules; this sends the rivals off, hands the player's presses on to the ride, and
/// shows both. The race's speed changes nothing but how often a ride moves on in each step.
class TimeTrialController : public LiveRace {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the time trial")
    Q_PROPERTY(RacePicture* picture READ picture NOTIFY prepared)
    Q_PROPERTY(bool racingYours READ isRiding NOTIFY nextChanged)
    Q_PROPERTY(int speed MEMBER speed_ NOTIFY speedChanged)
    Q_PROPERTY(TrialStarter next MEMBER next_ NOTIFY nextChanged)
    Q_PROPERTY(QAbstractListModel* riders READ riderRows CONSTANT)
    Q_PROPERTY(QAbstractListModel* arrivals READ arrivalRows CONSTANT)
    Q_PROPERTY(QAbstractListModel* podium READ podiumRows CONSTANT)
    Q_PROPERTY(TrialGauges ride MEMBER gauges_ NOTIFY rode)
public:
    ~TimeTrialController() override;

    void physicsStep() override;
    void frame() override;

    Q_INVOKABLE void SimulateFirstRival();    ///< sends the rival who waits, and those behind him
    Q_INVOKABLE void StartMyRider();          ///< no effect while somebody is on the road
    Q_INVOKABLE void ChangeSpeed(int speed);  ///< 0 pause, 1 or 2 times
    Q_INVOKABLE void Left();
    Q_INVOKABLE void Right();
    Q_INVOKABLE void ChangeEffort(int percent);  ///< 90 to 110

    /// The rides that are over count; all others are simulated, and the result opens.
    void ForceExitSim() override;

    TrialRace* race() { return trial_.get(); }

signals:
    void speedChanged();
    void nextChanged();
    void rode();

protected:
    void LoadAndPrepareRaceData() override;
    void startStage() override;
    void PopulateStats() override;
    FinishedStage finishedStage() const override;
    bool goesOnLater() const override { return true; }
    bool marksClimber() const override { return true; }
    void pause() override { ChangeSpeed(0); }

private:
    void PrepareNextRider();
    void SimulateRival();
    void DelayedStartMyRider();
    void ReturnFromRider();
    void ReturnControl();

    void dress();
    void showPicture();
    void showArrivals();
    void showNext();
    void followStats();
    void showRide();

    int pace() const { return exitPanel_.isOpen() || !isWatched() ? 0 : speed_; }
    bool isRiding() const { return trial_ && trial_->ride(); }
    RacePicture* picture() const { return picture_.get(); }
    Rows<TrialOwnRider>* riderRows() { return &riders_; }
    Rows<TrialArrival>* arrivalRows() { return &arrivals_; }
    Rows<TrialMark>* podiumRows() { return &podium_; }

    std::unique_ptr<TrialRace> trial_;
    std::unique_ptr<RacePicture> picture_;
    QHash<int, PictureRider> look_;  // what stays the same
    QHash<int, QString> portraits_;
    QHash<int, QString> figures_;
    int rider3D_ = 0;  // whom the camera follows

    int speed_ = 1;
    TrialStarter next_;
    Rows<TrialOwnRider> riders_;
    Rows<TrialArrival> arrivals_;
    Rows<TrialMark> podium_;
    TrialGauges gauges_;
};
