#include "race_entry_screen.h"

#include "line_up_screen.h"
#include "log.h"
#include "numbers.h"
#include "race_bikes_screen.h"
#include "race_day.h"
#include "race_staff_screen.h"
#include "skills.h"
#include "sqlite_control.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

void RaceEntryScreen::OpenPreRace(int race, int stage) {
    SQLiteControl& data = *manager->sqLite;
    const int team = manager->UserData.TeamCode;
    plan = {.race = data.GetRace(manager->db(), race), .stage = stage};
    if (isFirstStage()) {
        preSquadList = data.GetRiderData(manager->db(), team, true);
        manager->screen<RaceStaffScreen>().FillPreRaceFleets();
        manager->screen<RaceStaffScreen>().FillPreRaceStaff();
    } else {
        preSquadList = data.GetRaceRiders(manager->db(), team, race, false);
        if (preSquadList.isEmpty()) {
            Log::write("Something went wrong with squad");
            data.IncreaseStatus(manager->UserData.gameID);
            data.IncreaseStatus(manager->UserData.gameID);
            manager->readDay();
            return manager->OpenDataTween();
        }
        for (const RiderItem& rider : preSquadList) plan.riderList.append(rider.RiderCode);
    }
    stageArray = QList<int>(::stageTypes);
    for (const QChar type : plan.race.StageProfiles) {
        if (type >= '1' && type <= '5') ++stageArray[type.digitValue() - 1];
    }
    manager->screen<RaceBikesScreen>().FillPreBikes();
    manager->screen<StageBonusScreen>().LoadBonus();
    emit opened();
    showStage(stage);
    manager->ChangeWindow(stageWindow);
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
            return manager->ChangeWindow(bikeWindow);
        case bikeWindow:
            return manager->screen<StageStrategyScreen>().OpenStrategy();
        case strategyWindow:
            if (manager->screen<StageStrategyScreen>().stratOK()) manager->ChangeWindow(bonusWindow);
            return;
        default:
            return;
    }
}

void RaceEntryScreen::showStage(int stage) {
    if (stage < 1 || stage > stages()) return;
    SQLiteControl& data = *manager->sqLite;
    const QString& db = manager->db();
    const int race = plan.race.RaceCode;
    const StageBasicItem road = data.GetStageBasicData(db, race, stage);
    const QList<SpecialPoint> points = data.GetStageSpecialPoints(db, race, stage);
    preShowStage = stage;
    graph_.DrawProfile(data.GetStageProfile(db, race, stage), 0, road.MaxHeight + road.MaxHeight / 10);
    length_ = Numbers::fixed(road.Length, 0) + " Km";
    start_ = points.isEmpty() ? QString() : points.first().Name;
    finish_ = points.isEmpty() ? QString() : points.last().Name;
    emit stageShown();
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

QString RaceEntryScreen::days() const {
    const auto [first, last] = std::pair(plan.race.StartDate, plan.race.EndDate);
    return first == last ? QString::number(first) : QString("%1-%2").arg(first).arg(last);
}

QString RaceEntryScreen::skill() const { return decisiveSkill(shownType()).word; }

#include "moc_race_entry_screen.cpp"
