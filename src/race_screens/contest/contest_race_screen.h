#pragma once

#include "point_rows.h"
#include "road_race_screen.h"

/// What the screens of the calm and the wild race have in common: the choice before a sprint, a climb or the
/// finish, attacks that can be answered, and cameras.
class ContestRaceScreen : public RoadRaceScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the calm or the wild road race")
    Q_PROPERTY(int pointState MEMBER pointState_ NOTIFY contested)
    Q_PROPERTY(ContestedPoint contest MEMBER contest_ NOTIFY contested)
    Q_PROPERTY(QList<OwnContestant> contestants MEMBER contestants_ NOTIFY contested)
    Q_PROPERTY(QList<PointRival> rivals MEMBER rivals_ NOTIFY contested)
    Q_PROPERTY(QList<ContestedPlace> places MEMBER places_ NOTIFY contested)
    Q_PROPERTY(AnnouncedAttack attack MEMBER attack_ NOTIFY ticked)
    Q_PROPERTY(int attacks MEMBER attacks_ NOTIFY ticked)
    Q_PROPERTY(int camera MEMBER camera_ NOTIFY cameraChanged)
    Q_PROPERTY(bool botsOn READ botsOn NOTIFY ticked)
public:
    /// `ContestRoadRace::PointState` and `ContestPart`, for the QML.
    enum PointState { Riding, Choosing, Contesting, Decided };
    Q_ENUM(PointState)
    enum Part { InBunch, GoesForIt, LeadsOut };
    Q_ENUM(Part)

    void physicsStep() override;
    void ChangeSpeed(int speed) override;
    void PopUpExit() override;

    // Orders to the chosen rider
    Q_INVOKABLE void TM();
    Q_INVOKABLE void Escapes();
    Q_INVOKABLE void Ab();
    Q_INVOKABLE void Attack();
    Q_INVOKABLE void Answer();
    Q_INVOKABLE void AnswerInGroup(int riderCode);
    void ChangeMaxEffort(int step) override;

    // Before a point
    Q_INVOKABLE void Contest(int riderCode);
    Q_INVOKABLE void LeadOut(int riderCode);
    Q_INVOKABLE void CreatePeople();

    Q_INVOKABLE void BtnCam();
    Q_INVOKABLE void BtnCamHeli();
    Q_INVOKABLE void BtnCamMoto();
    Q_INVOKABLE void BotsOnOff();

signals:
    void contested();
    void cameraChanged();

protected:
    virtual bool standsStillAtPoints() const = 0;  ///< or rides on while some sprint
    void refresh() override;
    void pause() override;
    int lowestLimit() const override;
    float pace() const override;
    QString nameInFeed(const RoadRiderItem& rider) const override;
    bool cardsStay() const override { return true; }
    double messageTick() const override { return 1; }
    bool marksClimber() const override { return true; }
    bool showsWholeTimes() const override { return true; }
    QList<int> freshFrom() const override { return {40, 50}; }  ///< he can answer, and attack
    virtual void onHeld() {}                                    ///< somebody attacks

    ContestRoadRace* contestRace() const;
    void watchPoint();  ///< whether the race has come to one, or left it
    /// While somebody attacks or sprints, the race goes at its usual speed, and nobody leaves.
    bool isHeld() const;

private:
    void showPoint();
    void followContester(bool atOnce);
    void orderAndClose(const std::function<void(RoadRiderItem&)>& give);
    void showFrom(int camera);
    bool botsOn() const;

    int pointState_ = ContestRoadRace::Riding;
    int sinceShown_ = 0;  // physics steps
    ContestedPoint contest_;
    QList<OwnContestant> contestants_;
    QList<PointRival> rivals_;
    QList<ContestedPlace> places_;
    AnnouncedAttack attack_;
    int attacks_ = 0;
    int camera_ = 0;
};
