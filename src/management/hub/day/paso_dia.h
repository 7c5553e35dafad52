#pragma once

#include "day_change.h"
#include "next_stage.h"
#include "repairable_scene.h"

/// The next step of headquarters' day: its races, one category after the other, then the night.
///
/// A race that the club rides leads through the way to the start, a scene of its own; the others are
/// simulated. What keeps the club from the first stage of a race is told, with the choice to withdraw.
class PasoDia : public DayChange, public RepairableScene {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of the next step")
    Q_PROPERTY(int next MEMBER next_ NOTIFY nextChanged)
    Q_PROPERTY(bool isRaceRunning MEMBER isRaceRunning_ NOTIFY nextChanged)
    Q_PROPERTY(NextStage* stage READ stage CONSTANT)
    Q_PROPERTY(bool ridesToday MEMBER ridesToday_ NOTIFY nextChanged)
    Q_PROPERTY(int otherRaces READ otherRaces NOTIFY nextChanged)

    Q_PROPERTY(Panel* raceBlock READ raceBlockPanel CONSTANT)
    Q_PROPERTY(int hiredFleets MEMBER hiredFleets_ NOTIFY blocked)
    Q_PROPERTY(int freeRiders MEMBER freeRiders_ NOTIFY blocked)
    Q_PROPERTY(int ridersNeeded READ ridersNeeded NOTIFY blocked)
    Q_PROPERTY(bool lacksBikes MEMBER lacksBikes_ NOTIFY blocked)
    Q_PROPERTY(Panel* negativeBlock READ negativeBlockPanel CONSTANT)
    Q_PROPERTY(bool isLongInTheRed READ isLongInTheRed NOTIFY blocked)
public:
    /// Shows what comes next; the scene calls it whenever it has read the day. A race that was interrupted is
    /// simulated first.
    void StartMio();
    /// The next button, unless it leads into the night: that is `NextDay` or `SeasonChange`.
    Q_INVOKABLE void siguienteEstado();
    Q_INVOKABLE void PlayNext() { siguienteEstado(); }  ///< the same, by the name that it has at the desk
    /// Simulates all that is left of today's races but those which the club rides.
    Q_INVOKABLE void SimularCarrerasNoDisputadas();

    /// Whether the club can ride the race; if not, the panel says what it lacks.
    bool CumpleRequisitos();
    /// Leaves the race to the others, who ride it at once.
    Q_INVOKABLE void Renunciar();
    Q_INVOKABLE void CloseRaceBlockPanel() { raceBlock_.close(); }
    Q_INVOKABLE void CloseNegativoBlockPanel() { negativeBlock_.close(); }

    /// How high the debts are, and the ways out.
    Q_INVOKABLE void ShowDebts();
    bool isLongInTheRed() const;  ///< so that the next day can't begin
    bool isHeldUp() override;

    // Repairs from outside

    int gameID() const override { return manager->UserData.gameID; }
    Panel* transitionPanel() override;
    void ReloadThisSameStatus() override { manager->ReloadManager(); }
    void RemoteRecoverActualizacionesTemporada(int step) override;

    int next() const { return next_; }  ///< as HomeScreen::Next
    /// What the next button does, as logs and developers read it: "45-3" for a race and its stage.
    QString ProximoEstado() const;
    NextStage* stage() { return &coming_; }
    int otherRaces() const { return otherRaces_; }  ///< to be simulated today
    Panel* raceBlockPanel() { return &raceBlock_; }
    Panel* negativeBlockPanel() { return &negativeBlock_; }

signals:
    void nextChanged();
    void blocked();

private:
    void noteProgress(int steps) override;
    void noteEnd() override { noteProgress(0); }
    void noteFailure(const QString& failure) override;

    void CargarActual();
    void GetNextRaceData(int race, int stage);
    /// Today's races that wait to be simulated, each with its stage.
    QList<std::array<int, 2>> findOtherRaces() const;
    int ridersNeeded() const;
    /// False if it can't be stored; the player is told.
    bool endPhase();
    void simulate(int simulationType, int race, int stage);
    void StartSelectedGameDelayed();

    int next_ = 0;  // as HomeScreen::Next
    bool isRaceRunning_ = false;
    bool ridesToday_ = false;
    NextStage coming_;
    int otherRaces_ = 0;
    std::array<int, 3> opened_ = {};  // the day when the scene began, as reports of faults have it

    int hiredFleets_ = -1;  // −1: a fleet is ready
    int freeRiders_ = -1;   // −1: there are enough
    bool lacksBikes_ = false;
    Panel raceBlock_{*this};
    Panel negativeBlock_{*this};
};
