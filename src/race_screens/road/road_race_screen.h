#pragma once

#include "calificar_juego.h"
#include "live_race.h"
#include "pictured_race.h"
#include "road_deeds.h"
#include "road_feed.h"
#include "road_point_page.h"
#include "road_rows.h"

#include <optional>

/// What the three road races have in common that the player watches and directs.
///
/// A `RoadRace` rides the stage; this shows it and hands it on to the 3D picture. Panels follow the race at
/// each of its ticks. Each race adds its orders.
class RoadRaceScreen : public LiveRace {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of a road race")
    Q_PROPERTY(RacePicture* picture READ picture NOTIFY prepared)
    Q_PROPERTY(int speed MEMBER speed_ NOTIFY speedChanged)
    Q_PROPERTY(QAbstractListModel* riders READ riderRows CONSTANT)
    Q_PROPERTY(QAbstractListModel* groups READ groupRows CONSTANT)
    Q_PROPERTY(QList<int> freshFrom READ freshFrom CONSTANT)
    Q_PROPERTY(int groupCount READ groupCount NOTIFY ticked)
    Q_PROPERTY(QList<int> groupOrder MEMBER groupOrder_ NOTIFY ticked)
    Q_PROPERTY(QList<RoadGroupMark> marks MEMBER marks_ NOTIFY ticked)
    Q_PROPERTY(QAbstractListModel* messages READ messageRows CONSTANT)
    Q_PROPERTY(bool canFinishEarly MEMBER canFinishEarly_ NOTIFY resultChanged)
    Q_PROPERTY(OwnRoadRider rider READ chosenRider NOTIFY ticked)
    Q_PROPERTY(RoadGroupFacts group READ chosenGroup NOTIFY ticked)
    Q_PROPERTY(bool ordersShown MEMBER ordersShown_ NOTIFY ticked)
    Q_PROPERTY(QAbstractListModel* offers READ offerRows CONSTANT)
    Q_PROPERTY(int lowestLimit READ lowestLimit NOTIFY ticked)
    Q_PROPERTY(int shownGroup MEMBER selectedGroup_ NOTIFY groupShown)
    Q_PROPERTY(RoadGroupFacts groupInPanel READ groupInPanel NOTIFY groupShown)
    Q_PROPERTY(QAbstractListModel* groupRiders READ memberRows CONSTANT)
    Q_PROPERTY(int pointToShow MEMBER pointToShow_ NOTIFY pointShown)
    Q_PROPERTY(int totalPoints MEMBER totalPoints_ NOTIFY pointShown)
    Q_PROPERTY(RoadPointPage point MEMBER point_ NOTIFY pointShown)
    Q_PROPERTY(QAbstractListModel* pointPlaces READ placeRows CONSTANT)
public:
    ~RoadRaceScreen() override;

    void physicsStep() override;

    Q_INVOKABLE virtual void ChangeSpeed(int speed);  ///< 0 pause, else 1 to 3 times
    Q_INVOKABLE void SelectRider(int riderCode);      ///< follows him; again, opens or closes his orders
    Q_INVOKABLE void YouCloseMyTralala();             ///< closes the orders and what belongs to them

    // Orders to the chosen rider, besides those of each race. A step is 0 for 70 % to 3 for 100 %.
    Q_INVOKABLE void Pull();
    Q_INVOKABLE void ChangeSliderEffort(int step);
    Q_INVOKABLE virtual void ChangeMaxEffort(int step) = 0;

    Q_INVOKABLE void ShowTeamStrat();
    Q_INVOKABLE void CloseTeamStrat();
    Q_INVOKABLE void ShowGroup(int number);          ///< again, closes it
    Q_INVOKABLE void ShowGroupPopup(int riderCode);  ///< the one in which he rides by now
    Q_INVOKABLE int groupOf(int riderCode) const;    ///< its number; 0 for nobody
    Q_INVOKABLE void OpenSpecialPoints();
    Q_INVOKABLE void CloseSpecialPoints();
    Q_INVOKABLE void NextPoint();
    Q_INVOKABLE void PrevPoint();

    void PopUpExit() override;  ///< the race waits meanwhile
    void CancelPopUp() override;
    void ForceExitSim() override;      ///< the race rides on to its end unseen, and the result opens
    Q_INVOKABLE void NoMeGustaNada();  ///< the same without a question, once enough riders are in

    RoadRace* race() const { return road_.get(); }

signals:
    void speedChanged();
    void ticked();  ///< the race has moved on, or the player has chosen somebody
    void groupShown();
    void pointShown();

protected:
    /// The race of the stage that is handed over, before its start.
    virtual std::unique_ptr<RoadRace> makeRace() = 0;
    virtual void refresh();  ///< shows the race as it is now

    /// Tells the chosen rider something, and shows what he makes of it.
    void order(const std::function<void(RoadRiderItem&)>& give);
    RoadRiderItem* ownRider(int code) const;  ///< null for everybody else
    int chosen() const { return rider3D_; }   ///< whom the camera follows, and who gets the orders
    bool areOrdersShown() const { return ordersShown_; }
    QString portraitOf(int code) const { return portraits_.value(code); }  ///< of one of the player's riders

    RacePicture* picture() const { return picture_.get(); }
    bool hasLeft() const { return hasLeft_; }  ///< the player; the rest is ridden unseen

    /// From which explosiveness on a rider is no longer spent, and from which on he is fresh.
    virtual QList<int> freshFrom() const { return {31, 70}; }
    virtual bool cardsStay() const { return false; }  ///< else the first group's riders come first
    virtual float pace() const { return static_cast<float>(speed_); }  ///< times the usual one
    void setSpeed(int speed);
    void FixCameraIn(int riderCode, bool atOnce = false);
    virtual void followNext();  ///< the rider whom the camera follows is in: it goes on with the foremost one
    virtual int lowestLimit() const { return 0; }  ///< step that his order leaves to the chosen rider
    void MineFinished() override;
    void pause() override;
    int fastest() const override { return 3; }
    virtual double messageTick() const;  ///< s; messages stay for six of them
    virtual QString nameInFeed(const RoadRiderItem& rider) const { return rider.Surname; }

    void LoadAndPrepareRaceData() override;
    void startStage() override;
    void PopulateStats() override;
    FinishedStage finishedStage() const override;

private:
    bool waits() const { return speed_ == 0 || !isWatched(); }  ///< while the player looks or reads
    void DelayCloseRaceInfo();
    void ask();
    void showPicture();
    void tell(const RoadMessage& message);
    void KillAsshole(const RoadRiderItem& rider);
    void leaveArrival();
    void countArrivals();
    void showRiders();
    void rideRest();
    const RoadRiderItem* foremost() const;
    void awaitArrival();
    void PopulateGroupData(int number);
    void followGroup();
    void PopulatePoint(int page);
    void endIfOver();
    void endNow();

    OwnRoadRider chosenRider() const;
    RoadGroupFacts chosenGroup() const;
    RoadGroupFacts groupInPanel() const { return groups_.list().value(selectedGroup_ - 1); }
    Rows<OwnRoadRider>* riderRows() { return &riders_; }
    Rows<RoadGroupFacts>* groupRows() { return &groups_; }
    Rows<RoadFeedLine>* messageRows() { return feed_.rows(); }
    Rows<RoadGroupMember>* memberRows() { return &members_; }
    Rows<RoadOffer>* offerRows() { return &offers_; }
    Rows<RoadPointPlace>* placeRows() { return &places_; }
    int groupCount() const { return groups_.size(); }

    CalificarJuego* Calificar_ = nullptr;
    bool hasAsked_ = false;
    std::unique_ptr<RoadRace> road_;
    std::unique_ptr<PicturedRace> pictured_;
    std::unique_ptr<RacePicture> picture_;
    QHash<int, RiderItem> ownSkills_;
    QHash<int, QString> portraits_;

    bool isRunning_ = false;
    bool hasLeft_ = false;
    int speed_ = 1;
    bool awaitsArrival_ = true;           // none of the player's riders has come near the line yet
    bool awaitsFinale_ = true;            // nor has one who can still win
    bool watchesArrival_ = false;         // the followed rider has just come in; panels wait
    std::optional<int> backToRaceSpeed_;  // while the player is asked whether to leave

    RoadFeed feed_;
    Rows<OwnRoadRider> riders_;
    Rows<RoadGroupFacts> groups_;
    QList<int> groupOrder_;  // codes of riders who stand for them
    QList<RoadGroupMark> marks_;
    int rider3D_ = 0;  // whom the camera follows, and who gets the orders
    bool ordersShown_ = false;
    Rows<RoadOffer> offers_;
    int selectedGroup_ = 0;
    Rows<RoadGroupMember> members_;
    int pointToShow_ = 0;
    int totalPoints_ = 0;
    RoadPointPage point_;
    Rows<RoadPointPlace> places_;
    bool canFinishEarly_ = false;
};
