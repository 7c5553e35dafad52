#pragma once

#include "course.h"
#include "live_records.h"
#include "loading_canvas.h"
#include "panel.h"
#include "player_presence.h"
#include "profile_graph.h"
#include "random.h"
#include "save_records.h"
#include "stage_classifications.h"
#include "stage_morning.h"

#include <optional>

class Connection;
class SQLiteControl;

/// What all races have in common that the player watches in 3D: their start page while the road and the
/// riders are made ready, the standings of the morning, the result, and the ways back to the career.
///
/// A race says how it gets ready, and at its end what is to be stored:
///
///     class MyRace : public LiveRace {
///         void LoadAndPrepareRaceData() override;  the riders, from `morning`
///         void startStage() override;              the player has pressed "Start the stage"
///         FinishedStage finishedStage() const override;
///     };
///     … once the last rider is in: WriteClas();
class LiveRace : public Component {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of a race")
    Q_PROPERTY(LiveStage race MEMBER race_ NOTIFY stageRead)
    Q_PROPERTY(QList<LiveTeam> teams MEMBER teams_ NOTIFY stageRead)
    Q_PROPERTY(int watchedSpeed READ watchedSpeed CONSTANT)
    Q_PROPERTY(int minutesToWatch READ minutesToWatch NOTIFY stageRead)
    Q_PROPERTY(ProfileGraph* graph READ graph CONSTANT)
    Q_PROPERTY(LoadingCanvas* loadingCanvas MEMBER loadingCanvas_ NOTIFY stageRead)
    Q_PROPERTY(Preparation preparation MEMBER preparation_ NOTIFY prepared)
    Q_PROPERTY(Panel* raceInfo READ raceInfoPanel CONSTANT)
    Q_PROPERTY(bool isCovered READ isCovered NOTIFY covered)
    Q_PROPERTY(Side side MEMBER side_ NOTIFY sideChanged)
    Q_PROPERTY(bool hasStandings READ hasStandings NOTIFY prepared)
    Q_PROPERTY(int standing MEMBER currentGlobalClas_ NOTIFY standingsChanged)
    Q_PROPERTY(QAbstractListModel* standings READ standingRows CONSTANT)
    Q_PROPERTY(LiveStats stats MEMBER stats_ NOTIFY statsChanged)
    Q_PROPERTY(bool atribs MEMBER atribs_ NOTIFY statsChanged)
    Q_PROPERTY(Panel* clasPanel READ finishPanel CONSTANT)
    Q_PROPERTY(int finished MEMBER finished_ NOTIFY resultChanged)
    Q_PROPERTY(int starters MEMBER starters_ NOTIFY resultChanged)
    Q_PROPERTY(bool isWritten MEMBER isWritten_ NOTIFY resultChanged)
    Q_PROPERTY(bool hasFailed MEMBER hasFailed_ NOTIFY resultChanged)
    Q_PROPERTY(StageClassifications* result READ result CONSTANT)
    Q_PROPERTY(QList<PodiumPlace> winners MEMBER winners_ NOTIFY resultChanged)
    Q_PROPERTY(Panel* helpPanel READ helpDialog CONSTANT)
    Q_PROPERTY(Panel* exitPanel READ exitDialog CONSTANT)
public:
    /// How far the stage is prepared. If that fails, it can only be left.
    enum Preparation { BuildingRoad, LiningUp, Ready, Unready };
    Q_ENUM(Preparation)
    /// The panel at the left: there is room for one.
    enum Side { NoSide, Standings, Stats, Strategy, SpecialPoints, Group };
    Q_ENUM(Side)

    void start() override;

    /// Closes the start page and starts the stage.
    Q_INVOKABLE void CloseRaceInfoPanel();

    Q_INVOKABLE void ShowClas();                  ///< opens and closes the standings
    Q_INVOKABLE void SwitchGlobalClas(int type);  ///< a RaceList, but not the stage's
    Q_INVOKABLE void OpenStats();                 ///< opens and closes what the chosen rider can do
    Q_INVOKABLE void SwitchAtribStats();          ///< from the road to all abilities, and back
    Q_INVOKABLE void OpenHelp() { helpPanel_.open(); }
    Q_INVOKABLE void CloseHelp() { helpPanel_.close(); }

    /// Shows the stage's result, which it stores if that isn't done yet; once more if that has failed.
    Q_INVOKABLE void WriteClas();
    Q_INVOKABLE void LeaveWinners();  ///< from the podium to the whole result
    /// Shows a classification after the stage, a RaceList.
    Q_INVOKABLE void RellenarDatos(int tipo);

    Q_INVOKABLE virtual void PopUpExit();  ///< asks whether to leave, before the end
    Q_INVOKABLE virtual void CancelPopUp();
    Q_INVOKABLE virtual void ForceExitSim();  ///< leaves before the end: the career simulates the stage
    Q_INVOKABLE void ExitSim();               ///< leaves a stage that is stored: the day goes on

    ProfileGraph* graph() { return &stageGraph_; }
    Rows<LiveStanding>* standingRows() { return &standings_; }
    StageClassifications* result() { return &result_; }
    bool isCovered() const;  ///< a page or a question lies over the road, where nothing moves meanwhile
    bool hasStandings() const { return !morning.globalClas.isEmpty(); }

signals:
    void stageRead();
    void prepared();
    void covered();
    void sideChanged();
    void standingsChanged();
    void statsChanged();
    void resultChanged();

protected:
    virtual void LoadAndPrepareRaceData() = 0;
    virtual void startStage() = 0;
    virtual void PopulateStats() = 0;  ///< sets `stats_` to the chosen rider
    virtual FinishedStage finishedStage() const = 0;
    /// Whether a game that ends on the way comes back to the stage; otherwise it is simulated.
    virtual bool goesOnLater() const { return false; }
    /// Whether a finish on a summit gives points for the mountains, too.
    virtual bool climbCountsAtFinish() const { return true; }
    virtual RaceClock clock() const { return ReturnTime; }
    /// Whether the morning's general standings, too, mark the leader in the mountains.
    virtual bool marksClimber() const { return false; }
    virtual bool showsWholeTimes() const { return false; }  ///< there, in place of gaps
    virtual int fastest() const { return 0; }  ///< times the usual speed; 0: it takes as long as the player
    virtual int watchedSpeed() const { return fastest(); }  ///< what the announced minutes count with
    virtual void MineFinished() { clasPanel_.open(); }      ///< there is nobody left to direct
    virtual void pause() {}                                 ///< until the player says that it goes on
    /// Else the race stands: the player reads, or is elsewhere.
    bool isWatched() const { return !helpPanel_.isOpen() && !PlayerPresence::shared().isAway(); }

    const QString& db() const;
    /// Keeps in the career how far the stage is, or reads it there. The stage goes on even if that fails: a
    /// game that ends then has it simulated.
    void withCareer(const std::function<void(Connection&)>& work) const;
    /// Of one of the player's riders, in the club's kit.
    QString portrait(const QString& face, int age) const;
    void showSide(Side side);
    /// Once none of the player's riders has still to come in: a game that ends after that has nothing to make
    /// up.
    bool storeStage();

    SQLiteControl* sqLite = nullptr;
    UserTeam UserData;
    StageMorning morning;
    std::optional<SeededRandom> chance_;  ///< the stage's own
    std::unique_ptr<Course> course_;

    Panel raceInfo_{*this};
    Panel helpPanel_{*this};
    Panel exitPanel_{*this};
    Panel clasPanel_{*this};  ///< arrivals, then the classifications
    Preparation preparation_ = BuildingRoad;
    Side side_ = NoSide;
    LiveStats stats_;
    int finished_ = 0;
    int starters_ = 0;
    bool isWritten_ = false;

private:
    void readStage();
    void GenerateCircuit();
    bool isStored() const;
    int minutesToWatch() const;
    void SceneLoaded();
    void DelayedStart();
    void DelayedLineUp();
    void prepare(Preparation next, const std::function<void()>& work);
    void leave();
    void ReallyExitSim();

    Panel* raceInfoPanel() { return &raceInfo_; }
    Panel* helpDialog() { return &helpPanel_; }
    Panel* exitDialog() { return &exitPanel_; }
    Panel* finishPanel() { return &clasPanel_; }

    LoadingCanvas* loadingCanvas_ = nullptr;
    LiveStage race_;
    QList<LiveTeam> teams_;
    ProfileGraph stageGraph_;
    int currentGlobalClas_ = 0;
    Rows<LiveStanding> standings_;
    bool atribs_ = false;
    StageClassifications result_;
    QList<PodiumPlace> winners_;  // until the player has seen them: of the stage, or at last of the race
    bool hasFailed_ = false;
    bool isLeaving_ = false;
};
