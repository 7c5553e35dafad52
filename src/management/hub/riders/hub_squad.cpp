#include "hub_squad.h"

#include "hub_other_rider.h"

void Squad::OpenNextSeason() {
    LoadSquad(NextSeason, 0, false, false);
    manager->ChangeWindow(window(1));
    emit openedAnew();
}

void Squad::SwitchSquadTab(int tab) { tab == NextSeason ? OpenNextSeason() : OpenSquad(); }

/// Whoever joins next season trains with his team until then.
void Squad::openCard(int riderCode) { manager->screen<OtherRider>().OpenOtherRider(riderCode); }

#include "moc_hub_squad.cpp"
