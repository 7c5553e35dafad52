#pragma once

#include "race_calendar.h"
#include "race_stages_screen.h"
#include "stage_bonus.h"
#include "stage_plan.h"

/// What differs between the two ways to lead a club.
struct EntryRules {
    /// Vehicle, bike and roles are proposed. Otherwise the player chooses each of them before he can go on,
    /// and takes an order from one rider before he gives it to another.
    bool isGuided = true;
    int tokensForBoth = doubleBonusPrice;  ///< that he must have to choose both bonuses
    int priceOfBoth = doubleBonusPrice;
    bool hasSpecialists = false;  ///< among the staff, whose contracts are for seasons
    int leastRiders = 5;          ///< who start together
    int leastInGrandTours = 6;

    int leastFor(int raceCode) const { return hasGrandTourCode(raceCode) ? leastInGrandTours : leastRiders; }
};
constexpr EntryRules deskEntryRules;
constexpr EntryRules hubEntryRules = {
    .isGuided = false, .tokensForBoth = 10, .priceOfBoth = 0, .hasSpecialists = true, .leastRiders = 6};

/// The way to the start of a stage that the player's team rides: the race and its stages, and after that a
/// page for each thing to decide. At a race's first stage these are the riders, staff and vehicles, bikes,
/// roles and a bonus; later the first two are fixed.
class RaceEntryScreen : public RaceStagesScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(bool isFirstStage READ isFirstStage NOTIFY opened)
    Q_PROPERTY(QString skill READ skill NOTIFY stageShown)
    Q_PROPERTY(QString laterRace READ laterRace NOTIFY stageShown)
    Q_PROPERTY(bool isGuided READ isGuided CONSTANT)
    Q_PROPERTY(Panel* unsaved READ unsavedPanel CONSTANT)
public:
    enum Window { stageWindow = 38, riderWindow, staffWindow, bikeWindow, strategyWindow, bonusWindow };

    EntryRules rules = deskEntryRules;
    StagePlan plan;
    QList<RiderItem> preSquadList;  ///< who can ride; after the first stage, who does

    /// Whichever stage the player has looked at on one page, the next one shows today's.
    void wake() override;

    void OpenPreRace(int race, int stage);
    /// Goes on to the next page, unless something is still to decide on this one.
    Q_INVOKABLE void Next();

    /// The riders of the line-up, in its order.
    QList<RiderItem> lineUp() const;

    /// Back from the first page: out of it all, but asks first if the player has already chosen something.
    void Close(int window) override;
    Q_INVOKABLE void leave();

    Panel* unsavedPanel() { return &unsaved_; }
    const FullRaceItem& shownRace() const override { return plan.race; }
    bool isGuided() const { return rules.isGuided; }
    bool isFirstStage() const { return plan.stage == 1; }
    QString skill() const;  ///< the word for the one that decides the shown stage

    /// Greater races that the team starts later today, the greatest first. A day begins with the smaller
    /// ones.
    QList<FullRaceItem> laterRaces() const;
    QString laterRace() const { return laterRaces().value(0).Name; }  ///< empty without one

private:
    Panel unsaved_{*this};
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
