#include "hub_squad.h"

void Squad::OpenNextSeason() {
    LoadSquad(NextSeason, 0, true, false);
    manager->ChangeWindow(window(1));
    emit openedAnew();
}

void Squad::SwitchSquadTab(int tab) { tab == NextSeason ? OpenNextSeason() : OpenSquad(); }

#include "moc_hub_squad.cpp"
