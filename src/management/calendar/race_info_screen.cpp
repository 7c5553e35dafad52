/*
 * Reads one calendar race into `fullRaceInfo`, from which the base class draws the stages, and
 * sends the team's request for a place in it.
 */
#include "race_info_screen.h"

#include "entry_decisions.h"
#include "sqlite_control.h"

void RaceInfoScreen::OpenRaceInfo(int race, int stage) {
    FillRaceInfo(race, stage);
    if (manager->currentWindow != window()) manager->ChangeWindow(window());
}

void RaceInfoScreen::FillRaceInfo(int race, int stage) {
    fullRaceInfo = manager->sqLite->GetRace(manager->db(), race);
    // The base class reads the race through `shownRace()`, so `fullRaceInfo` has to be replaced
    // first.
    showRace(stage);
    emit entryChanged();
}

int RaceInfoScreen::entry() const {
    return entryOf(fullRaceInfo, manager->clubItem.Category,
                   isRaceOver(fullRaceInfo, manager->day[0], manager->day[1]));
}

void RaceInfoScreen::JoinRace() {
    constexpr int open = 0;
    constexpr int requested = 1;
    if (entry() != open) return;
    if (!manager->sqLite->solicitarCarrera(manager->db(), code())) return manager->tellFailure();
    // The database took the request, so the copy in memory is set to match without reading the
    // race again.
    fullRaceInfo.Estado = requested;
    manager->refreshHome();
    emit entryChanged();
}

QString RaceInfoScreen::stay() const {
    return "≈ " + manager->salaries.ParseMoney(averageStay(fullRaceInfo.Stages));
}

#include "moc_race_info_screen.cpp"
