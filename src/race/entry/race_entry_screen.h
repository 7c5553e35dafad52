#pragma once

#include "manager_screen.h"
#include "profile_graph.h"
#include "stage_plan.h"

/// The way to the start of a stage that the player's team rides: the race and its stages, and after that a
/// page for each thing to decide. At a race's first stage these are the riders, staff and vehicles, bikes,
/// roles and a bonus; later the first two are fixed.
class RaceEntryScreen : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(QString name READ name NOTIFY opened)
    Q_PROPERTY(int country READ country NOTIFY opened)
    Q_PROPERTY(int category READ category NOTIFY opened)
    Q_PROPERTY(QString days READ days NOTIFY opened)
    Q_PROPERTY(int stages READ stages NOTIFY opened)
    Q_PROPERTY(QList<int> stageTypes MEMBER stageArray NOTIFY opened)
    Q_PROPERTY(bool isFirstStage READ isFirstStage NOTIFY opened)
    Q_PROPERTY(int shownStage MEMBER preShowStage NOTIFY stageShown)
    Q_PROPERTY(int shownDay READ shownDay NOTIFY stageShown)
    Q_PROPERTY(int type READ shownType NOTIFY stageShown)
    Q_PROPERTY(QString skill READ skill NOTIFY stageShown)
    Q_PROPERTY(QString length MEMBER length_ NOTIFY stageShown)
    Q_PROPERTY(QString start MEMBER start_ NOTIFY stageShown)
    Q_PROPERTY(QString finish MEMBER finish_ NOTIFY stageShown)
    Q_PROPERTY(ProfileGraph* graph READ graph CONSTANT)
public:
    enum Window { stageWindow = 38, riderWindow, staffWindow, bikeWindow, strategyWindow, bonusWindow };

    StagePlan plan;
    QList<RiderItem> preSquadList;  ///< who can ride; after the first stage, who does
    int preShowStage = 0;           ///< the one that the player looks at
    QList<int> stageArray;          ///< how many stages of each type the race has

    void OpenPreRace(int race, int stage);
    /// Goes on to the next page, unless something is still to decide on this one.
    Q_INVOKABLE void Next();

    // Leafs through the race's stages
    Q_INVOKABLE void PrevStage() { showStage(preShowStage - 1); }
    Q_INVOKABLE void NextStage() { showStage(preShowStage + 1); }

    /// The riders of the line-up, in its order.
    QList<RiderItem> lineUp() const;

    const QString& name() const { return plan.race.Name; }
    int country() const { return plan.race.Country; }
    int category() const { return plan.race.Category; }
    QString days() const;
    int stages() const { return plan.race.Stages; }
    bool isFirstStage() const { return plan.stage == 1; }
    int shownDay() const { return manager->day[0] + preShowStage - plan.stage; }
    int shownType() const { return plan.race.StageProfiles.mid(preShowStage - 1, 1).toInt(); }
    QString skill() const;  ///< the word for the one that decides the shown stage
    ProfileGraph* graph() { return &graph_; }

signals:
    void opened();
    void stageShown();

private:
    void showStage(int stage);

    QString length_;
    QString start_;
    QString finish_;
    ProfileGraph graph_;
};

/// A page on the way to the start.
class EntryStep : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(RaceEntryScreen* race READ race CONSTANT)
public:
    RaceEntryScreen* race() const { return &manager->screen<RaceEntryScreen>(); }

protected:
    StagePlan& plan() const { return race()->plan; }
};
