#pragma once

#include "component.h"
#include "panel.h"
#include "profile_graph.h"
#include "stage_classifications.h"
#include "stage_morning.h"

class CareerDesk;
class SQLiteControl;

/// The quick simulator: rides a whole stage at once, stores its result, moves the day's phase on, and shows
/// the race's classifications. A stage that is stored already is only shown. Runs that are asked for together
/// follow one another.
class MegaSimulator : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("it is the career's")
    Q_PROPERTY(Panel* panel READ panel CONSTANT)
    Q_PROPERTY(bool isCalculating MEMBER isCalculating_ NOTIFY changed)
    Q_PROPERTY(bool isLocked MEMBER isLocked_ NOTIFY changed)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed_ NOTIFY changed)
    Q_PROPERTY(bool wasCutOff READ wasCutOff NOTIFY changed)
    Q_PROPERTY(QString nextStep MEMBER nextStep_ NOTIFY changed)
    Q_PROPERTY(StageClassifications* result READ result CONSTANT)
    Q_PROPERTY(QList<PodiumPlace> podium MEMBER podium_ NOTIFY changed)
    Q_PROPERTY(QString name READ raceName NOTIFY changed)
    Q_PROPERTY(int country READ country NOTIFY changed)
    Q_PROPERTY(int stage READ stage NOTIFY changed)
    Q_PROPERTY(int stages READ stages NOTIFY changed)
    Q_PROPERTY(int type READ stageType NOTIFY changed)
    Q_PROPERTY(QString length MEMBER length_ NOTIFY changed)
    Q_PROPERTY(QString start MEMBER start_ NOTIFY changed)
    Q_PROPERTY(QString finish MEMBER finish_ NOTIFY changed)
    Q_PROPERTY(ProfileGraph* graph READ graph CONSTANT)
public:
    enum SimulationType {
        recovery = 0,     ///< a stage that was interrupted, or its result
        othersRace = 1,   ///< one that the player's team doesn't ride
        playersRace = 2,  ///< the player's own
        othersRaces = 3,  ///< one of several that others ride; the day's phase, which may wait for an earlier
                          ///< race, stays
    };

    CareerDesk* manager = nullptr;  ///< may be missing
    int simulationType = recovery;
    int raceToSim = 0;
    int stageToSim = 0;  ///< from 1
    int code = 0;        ///< of the save slot
    int myTeam = 0;

    void PrepareSimulation() { prepare(false); }  ///< a road stage
    void PrepareTimeTrial() { prepare(true); }

    Q_INVOKABLE void RellenarDatos(int tipo) { result_.show(tipo); }  ///< a classification, by its RaceList
    /// Goes back to the career, or rides the stage again if its result could not be stored.
    Q_INVOKABLE void Leave();
    /// Goes back to the career and on to what comes next there.
    Q_INVOKABLE void LeaveToNext();
    void lock(bool isLocked);  ///< the way to leave

    Panel* panel() { return &simulatorPanel_; }
    /// The player had begun to ride the stage.
    bool wasCutOff() const { return shown_.type == recovery && !wasStored_; }
    StageClassifications* result() { return &result_; }
    const QString& raceName() const { return morning_.fullRace.Name; }
    int country() const { return morning_.fullRace.Country; }
    int stage() const { return shown_.stage; }
    int stages() const { return morning_.fullRace.Stages; }
    int stageType() const { return StageType::of(morning_.fullRace.StageProfiles, shown_.stage); }
    ProfileGraph* graph() { return &miniGraph_; }

signals:
    void changed();

private:
    struct Run {
        int type = recovery;
        int race = 0;
        int stage = 0;
        int slot = 0;
        int team = 0;
        bool isTimeTrial = false;
    };

    void prepare(bool isTimeTrial);
    void enqueue(const Run& run);
    void showStage(const Run& run);
    void runNext();
    void ride(const Run& run);
    bool simulate(const Run& run);  ///< says whether it is stored
    bool giveUp(const Run& run, const QString& reason);
    void CloseSim();
    void CloseMegaSim();

    SQLiteControl* sqLite_ = nullptr;
    QList<Run> waiting_;
    Run shown_;

    StageMorning morning_;                   // of the stage that is shown
    std::optional<QString> readingFailure_;  // why it has none
    bool wasStored_ = false;
    ProfileGraph miniGraph_;
    QString length_;
    QString start_;
    QString finish_;

    StageClassifications result_;
    QList<PodiumPlace> podium_;  // of the stage, or of the race that it ended
    QString nextStep_;           // a word key
    bool isCalculating_ = false;
    bool hasFailed_ = false;
    bool isLocked_ = false;
    Panel simulatorPanel_{*this};
};
