/*
 * Shows another team's squad as a list, remembering the team's code so that its club page can be
 * opened from there.
 */
#include "team_squad_screen.h"

#include "log.h"
#include "sqlite_control.h"

void TeamSquadScreen::OpenOtherSquad(int TeamCode) {
    lastSquad_ = TeamCode;
    team_ = manager->sqLite->GetClubData(manager->db(), TeamCode).Name;
    sortAtFirst();
    open(window());
}

void TeamSquadScreen::OpenTeamClub() {
    if (!leadsToClub()) return;
    QMetaObject::invokeMethod(manager->screenWith("OpenOtherClub"), "OpenOtherClub", Q_ARG(int, lastSquad_));
}

void TeamSquadScreen::FillOtherSquad(int TeamCode) {
    manager->otherSquadList = manager->sqLite->GetRiderData(manager->db(), TeamCode, false);
    // Sorted in place, so the manager's otherSquadList has the same order as the rows shown.
    sort(manager->otherSquadList);
    for (const RiderItem& rider : manager->otherSquadList) {
        Log::write((rider.Scouted > 0 ? "Scouted " : "NOT Scouted ") + rider.Surname);
    }
    show(manager->otherSquadList);
}

#include "moc_team_squad_screen.cpp"
