#pragma once

#include "countdown.h"
#include "home_figures.h"
#include "home_notice.h"
#include "manager_screen.h"
#include "next_stage.h"
#include "rows.h"

/// The club's home: the one thing to do next, where the club stands, and the ways to all of its rooms.
class HomeScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(int next MEMBER next_ NOTIFY nextChanged)
    Q_PROPERTY(NextStage* stage READ stage CONSTANT)
    Q_PROPERTY(bool ridesToday READ ridesToday NOTIFY nextChanged)

    Q_PROPERTY(QString squad READ squad NOTIFY refreshed)
    Q_PROPERTY(QString nextSquad READ nextSquad NOTIFY refreshed)
    Q_PROPERTY(QString youthSquad READ youthSquad NOTIFY refreshed)
    Q_PROPERTY(QStringList faces READ faces NOTIFY refreshed)
    Q_PROPERTY(QList<double> vehicles MEMBER vehicles_ NOTIFY refreshed)
    Q_PROPERTY(QList<double> bikes MEMBER bikes_ NOTIFY refreshed)
    Q_PROPERTY(QString sponsors READ sponsors NOTIFY refreshed)
    Q_PROPERTY(bool isTrainingOver MEMBER isTrainingOver_ NOTIFY refreshed)
    Q_PROPERTY(Countdown* training READ training CONSTANT)
    Q_PROPERTY(QList<HomeNotice> decisions MEMBER decisions_ NOTIFY refreshed)
    Q_PROPERTY(int unread MEMBER unread_ NOTIFY refreshed)
    Q_PROPERTY(QAbstractListModel* standings READ standings CONSTANT)

    Q_PROPERTY(Panel* redTween READ redPanel CONSTANT)
    Q_PROPERTY(Panel* notEnoughTween READ notEnoughPanel CONSTANT)
    Q_PROPERTY(QString freeRiders MEMBER freeRiders_ NOTIFY nextChanged)
public:
    /// What moves the game on.
    enum Next { Nothing, NextDay, NextRace, NextSeason };
    Q_ENUM(Next)

    void wake() override;

    void LoadCurrentStatus(int day, int status);
    /// Finds the race of the day's phase. Without one the phase moves on; the player is told if one was
    /// planned.
    void FillNextRaceData();

    void RefreshHomeData();                     ///< all below, and tells the page once
    void LoadClubHome() { emit refreshed(); }   ///< its name or its kit has changed
    void LoadSquadHome() { emit refreshed(); }  ///< somebody has come or gone
    void LoadHomeClas();
    void LoadFleetStatus();
    void LoadMaterialHome();
    void LoadSponsorCount();
    void LoadMessageCount();
    void LoadDecisions();
    void LoadTraining();

    Q_INVOKABLE void PlayNext();
    void OpenNotEnoughPopUp(int free, int min);
    Q_INVOKABLE void CloseNotEnoughPopUp() { notEnoughTween_.close(); }
    Q_INVOKABLE void DeclineRace();
    void OpenRed() { redTween_.open(); }  ///< the balance keeps the next day from coming
    Q_INVOKABLE void CloseRed() { redTween_.close(); }
    /// To what brings most.
    Q_INVOKABLE void GetOutOfRed();

    int next() const { return next_; }
    NextStage* stage() { return &coming_; }
    bool ridesToday() const;

    QString squad() const;
    QString nextSquad() const;
    QString youthSquad() const;
    QStringList faces() const;
    QString sponsors() const;
    Countdown* training() { return &training_; }  ///< the one that runs; the night would end it
    QAbstractListModel* standings() { return &standings_; }
    Panel* redPanel() { return &redTween_; }
    Panel* notEnoughPanel() { return &notEnoughTween_; }

signals:
    void nextChanged();
    void refreshed();

private:
    bool isRacePlanned(int category) const;  ///< for today

    int next_ = Nothing;
    NextStage coming_;

    QList<double> vehicles_;  // level of each line, from 0 to 1
    QList<double> bikes_;
    int sponsorCount_ = 0;
    int unread_ = 0;
    Countdown training_{*this, 0};
    bool isTrainingOver_ = false;  // and waits to be collected
    QList<HomeNotice> decisions_;
    Rows<HomeStanding> standings_;

    QString freeRiders_;
    Panel redTween_{*this};
    Panel notEnoughTween_{*this};
};

/// Takes the step that a home page shows as the next one: its race, or the night.
template <class Home, class Night>
void takeStep(Home& home, Night& night) {
    if (home.next() == HomeScreen::NextRace) {
        home.PlayNext();
    } else if (home.next() == HomeScreen::NextDay) {
        night.NextDay();
    }
}
