/*
 * Switches between this season's squad and the next one's, each in its own window, and sets what a
 * rider trains straight from the list. A training takes the way over `manager->selectedRider`,
 * since chooseTraining works on that; the result is then copied back into the list.
 */
#include "hub_squad.h"

#include "hub_other_rider.h"
#include "rider_boosts.h"

#include <algorithm>

void Squad::OpenNextSeason() {
    LoadSquad(NextSeason, 0, false, false);
    manager->ChangeWindow(window(1));
    emit openedAnew();
}

void Squad::OpenTrainingPlans() { openFor(Purpose::train); }

void Squad::TrainRider(int riderCode, int skill) {
    RiderItem* const rider = findRider(riderCode);
    // chooseTraining would switch off a skill that is chosen twice, so the same choice ends here.
    // `skill` counts from 0 and CurrentTraining from 1.
    if (!rider || rider->Status.CurrentTraining == skill + 1) return;
    manager->selectedRider = *rider;
    if (!chooseTraining(*manager, false, skill)) return;
    *rider = manager->selectedRider;
    // Only this rider's row is rebuilt, and only if he has one among those shown.
    const auto row = std::ranges::find(rows_.list(), riderCode, &RiderRow::code);
    if (row != rows_.list().end()) {
        rows_.put(static_cast<int>(row - rows_.list().begin()), RiderRow::of(*manager, *rider));
    }
}

void Squad::SwitchSquadTab(int tab) {
    SquadScreen::SwitchSquadTab(tab);
    manager->ChangeWindow(window(tab == NextSeason ? 1 : 0));
}

/// Whoever joins next season trains with his team until then.
void Squad::openCard(int riderCode) { manager->screen<OtherRider>().OpenOtherRider(riderCode); }

#include "moc_hub_squad.cpp"
