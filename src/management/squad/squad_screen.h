#pragma once

#include "manager_screen.h"
#include "rider_row.h"
#include "rider_sort.h"
#include "rows.h"

/// The player's riders: how they are, what their contracts say, and who rides for the team next season.
class SquadScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QAbstractListModel* riders READ riders CONSTANT)
    Q_PROPERTY(int currentTab MEMBER currentTab NOTIFY loaded)
    Q_PROPERTY(QList<int> tabs READ tabs CONSTANT)
    Q_PROPERTY(QString firstTab READ firstTab NOTIFY loaded)
    Q_PROPERTY(int lastOrder MEMBER lastOrder NOTIFY loaded)
    Q_PROPERTY(bool lastAsc MEMBER lastAsc NOTIFY loaded)
    Q_PROPERTY(bool isPlanning READ isPlanning NOTIFY loaded)
    Q_PROPERTY(bool isSigning READ isSigning NOTIFY loaded)
    Q_PROPERTY(bool isTraining READ isTraining NOTIFY loaded)
public:
    enum Tab { Form, Contracts, NextSeason };
    Q_ENUM(Tab)

    int currentTab = Form;
    int lastOrder = 0;     ///< a RiderSort::Key
    bool lastAsc = false;  ///< from the largest to the smallest

    Q_INVOKABLE void OpenSquad();
    /// Opens it to fill next season's squad, with those first whose contracts end soonest.
    Q_INVOKABLE void OpenEndingContracts();
    /// Opens it to choose whose form is planned: a rider's card then comes with the planner.
    Q_INVOKABLE void OpenFormPlans();
    /// Sorts the squad and shows a tab. An unknown order leaves the squad as it is. `reload` reads it again.
    void LoadSquad(int tab, int order, bool asc, bool reload);
    void reload() { LoadSquad(currentTab, lastOrder, lastAsc, true); }
    /// Shows everywhere what has been stored about riders, their contracts and the money for them.
    void RefreshSquad();
    Q_INVOKABLE virtual void SwitchSquadTab(int tab);
    /// A column's first press brings the largest to the top, the next one the smallest.
    Q_INVOKABLE void ReorderSquad(int type);

    Q_INVOKABLE QList<RiderSkill> skillsOfRider(int riderCode) const;
    /// The rider trains a skill from now on, 0 to 9; where riders train day by day.
    Q_INVOKABLE virtual void TrainRider(int /*riderCode*/, int /*skill*/) {}

    /// Shows the card of the rider in this row.
    Q_INVOKABLE void OpenRow(int index);

    QAbstractListModel* riders() { return &rows_; }
    bool isPlanning() const { return purpose_ == Purpose::plan && currentTab == Form; }
    bool isSigning() const { return purpose_ == Purpose::sign && currentTab == signingTab(); }
    /// Each rider's row comes with the choice of what he trains.
    bool isTraining() const { return purpose_ == Purpose::train && currentTab == Form; }
    virtual QList<int> tabs() const { return {Form, Contracts, NextSeason}; }
    QString firstTab() const;  ///< its name: what the player has come for

signals:
    void loaded();
    void openedAnew();

protected:
    /// What the player has come for.
    enum class Purpose { look, plan, sign, train };

    void openFor(Purpose purpose);
    RiderItem* findRider(int code) const;  ///< null for who joins next season
    virtual void openCard(int riderCode);

    Rows<RiderRow> rows_;

private:
    QList<RiderRow> nextSeason() const;
    int signingTab() const { return tabs().contains(Contracts) ? Contracts : Form; }

    Purpose purpose_ = Purpose::look;
    int squadOrder_ = 0;  // of this season's squad, while the next one's is shown
};
