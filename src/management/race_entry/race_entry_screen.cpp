/*
 * Leads through the pages before a stage and owns the plan that they fill in. OpenPreRace() starts
 * a new plan, loads the squad and lets the other pages prepare themselves; Next() then checks the
 * current page's choice and opens the following one. The pages reach the plan through EntryStep,
 * so it has to be set before they fill their lists.
 */
#include "race_entry_screen.h"

#include "line_up_screen.h"
#include "log.h"
#include "mega_simulator.h"
#include "race_bikes_screen.h"
#include "race_day.h"
#include "race_registration.h"
#include "race_staff_screen.h"
#include "skills.h"
#include "sqlite_control.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

#include <algorithm>

void RaceEntryScreen::wake() {
    connect(manager, &Desk::windowChanged, this, [this] {
        // Relies on the pages' numbers running without a gap from stageWindow to bonusWindow, 38
        // to 43.
        const bool isOnTheWay =
            manager->currentWindow >= stageWindow && manager->currentWindow <= bonusWindow;
        if (isOnTheWay && preShowStage != plan.stage) ShowStage(plan.stage);
    });
}

void RaceEntryScreen::OpenPreRace(int race, int stage) {
    SQLiteControl& data = *manager->sqLite;
    const int team = manager->UserData.TeamCode;
    manager->screen<LineUpScreen>().minRiders = rules.leastFor(race);
    // A new plan drops what was chosen before. The calls below depend on it: the staff page
    // compares contracts with the race's stages, and the bikes page reads the stage's type.
    plan = {.race = data.GetRace(manager->db(), race), .stage = stage};
    if (isFirstStage()) {
        manager->registerOtherTeams(race);
        preSquadList = data.GetRiderData(manager->db(), team, true);
        manager->screen<RaceStaffScreen>().FillPreRaceFleets();
        manager->screen<RaceStaffScreen>().FillPreRaceStaff();
    } else {
        preSquadList = data.GetRaceRiders(manager->db(), team, race, false);
        // Without riders there is nothing to decide, so the stage is simulated and no page opens.
        if (preSquadList.isEmpty()) {
            Log::write("Something went wrong with squad");
            return manager->SimulateStage(MegaSimulator::othersRace, race, stage);
        }
        for (const RiderItem& rider : preSquadList) plan.riderList.append(rider.RiderCode);
    }
    manager->screen<RaceBikesScreen>().FillPreBikes();
    manager->screen<StageBonusScreen>().LoadBonus();
    showRace(stage);
    manager->ChangeWindow(stageWindow);
}

void RaceEntryScreen::Close(int) {
    // After the first stage the riders are filled in by OpenPreRace(), so only orders show that
    // the player has done something.
    const bool hasChosen = isFirstStage() ? !plan.riderList.isEmpty() : !plan.orders.isEmpty();
    hasChosen ? unsaved_.open() : leave();
}

void RaceEntryScreen::leave() {
    unsaved_.close();
    manager->CloseAllPre();
}

void RaceEntryScreen::Next() {
    switch (manager->currentWindow) {
        case stageWindow:
            return isFirstStage() ? manager->screen<LineUpScreen>().OpenPreRider()
                                  : manager->ChangeWindow(bikeWindow);
        case riderWindow:
            if (manager->screen<LineUpScreen>().ridersOK()) manager->ChangeWindow(staffWindow);
            return;
        case staffWindow:
            // 0 is no vehicle yet; a guided race lets the player pass all the same.
            if (!rules.isGuided && plan.frontToRace == 0) return;
            return manager->ChangeWindow(bikeWindow);
        case bikeWindow:
            if (!rules.isGuided && plan.bikeToRace == 0) return;
            return manager->screen<StageStrategyScreen>().OpenStrategy();
        case strategyWindow:
            if (manager->screen<StageStrategyScreen>().stratOK())
                manager->screen<StageBonusScreen>().OpenBonus();
            return;
        default:
            return;
    }
}

QList<RiderItem> RaceEntryScreen::lineUp() const {
    QList<RiderItem> riders;
    for (const int code : plan.riderList) {
        const auto rider = std::find_if(preSquadList.begin(), preSquadList.end(),
                                        [&](const RiderItem& each) { return each.RiderCode == code; });
        if (rider != preSquadList.end()) riders.append(*rider);
    }
    return riders;
}

QList<FullRaceItem> RaceEntryScreen::laterRaces() const {
    QList<FullRaceItem> later;
    for (const FullRaceItem& other : manager->races) {
        // The smaller the category's number, the greater the race. For a race of category 3, those
        // of 1 and 2 on the same date count, and another 3 doesn't.
        if (isEntered(other.Estado) && other.StartDate == plan.race.StartDate &&
            other.Category < plan.race.Category)
            later.append(other);
    }
    std::ranges::stable_sort(later, {}, &FullRaceItem::Category);
    return later;
}

QString RaceEntryScreen::skill() const { return decisiveSkill(shownType()).word; }

#include "moc_race_entry_screen.cpp"
