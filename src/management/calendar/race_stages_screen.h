#pragma once

#include "manager_screen.h"
#include "profile_graph.h"

/// A stage among the others of its race. Their profiles have one scale.
struct StageOutline {
    Q_GADGET
    QML_VALUE_TYPE(stageOutline)
    Q_PROPERTY(int type MEMBER type)
    Q_PROPERTY(QList<QPointF> points MEMBER points)
public:
    int type = 0;
    QList<QPointF> points;  ///< as parts of width and height

    bool operator==(const StageOutline&) const = default;
};

/// A screen that shows a race and leafs through its stages.
class RaceStagesScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QString name READ name NOTIFY opened)
    Q_PROPERTY(int country READ country NOTIFY opened)
    Q_PROPERTY(int category READ category NOTIFY opened)
    Q_PROPERTY(int speciality READ speciality NOTIFY opened)
    Q_PROPERTY(QString days READ days NOTIFY opened)
    Q_PROPERTY(int stages READ stages NOTIFY opened)
    Q_PROPERTY(int rankedPlaces READ rankedPlaces NOTIFY opened)
    Q_PROPERTY(QList<int> stageTypes MEMBER stageArray NOTIFY opened)
    Q_PROPERTY(QList<StageOutline> outlines MEMBER outlines_ NOTIFY opened)
    Q_PROPERTY(int shownStage MEMBER preShowStage NOTIFY stageShown)
    Q_PROPERTY(int shownDay READ shownDay NOTIFY stageShown)
    Q_PROPERTY(int type READ shownType NOTIFY stageShown)
    Q_PROPERTY(QString length MEMBER length_ NOTIFY stageShown)
    Q_PROPERTY(QString start MEMBER start_ NOTIFY stageShown)
    Q_PROPERTY(QString finish MEMBER finish_ NOTIFY stageShown)
    Q_PROPERTY(ProfileGraph* graph READ graph CONSTANT)
public:
    int preShowStage = 0;   ///< the one that the player looks at
    QList<int> stageArray;  ///< how many stages of each type the race has

    virtual const FullRaceItem& shownRace() const = 0;

    /// Does nothing if the race has no such stage.
    Q_INVOKABLE void ShowStage(int stage);
    Q_INVOKABLE void PrevStage() { ShowStage(preShowStage - 1); }
    Q_INVOKABLE void NextStage() { ShowStage(preShowStage + 1); }

    const QString& name() const { return shownRace().Name; }
    int country() const { return shownRace().Country; }
    int category() const { return shownRace().Category; }
    int speciality() const;  ///< of the riders whom the race suits, 0 for none
    QString days() const;
    int stages() const { return shownRace().Stages; }
    int rankedPlaces() const;  ///< that bring ranking points at the end of the race
    int shownDay() const { return shownRace().StartDate + preShowStage - 1; }
    int shownType() const { return StageType::of(shownRace().StageProfiles, preShowStage); }
    ProfileGraph* graph() { return &graph_; }

signals:
    void opened();
    void stageShown();

protected:
    /// Once there is another race to show.
    void showRace(int stage);

private:
    void outlineStages();

    QList<StageOutline> outlines_;
    QString length_;
    QString start_;
    QString finish_;
    ProfileGraph graph_;
};
