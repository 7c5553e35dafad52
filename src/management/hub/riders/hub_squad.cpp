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

RiderItem* Squad::riderIn(int row) const {
    const auto found = std::ranges::find(manager->squadList, rows_.at(row).code, &RiderItem::RiderCode);
    return found == manager->squadList.end() ? nullptr : &*found;
}

QList<RiderSkill> Squad::skillsIn(int row) const {
    const RiderItem* const rider = riderIn(row);
    return rider ? skillsOf(rider->Stats) : QList<RiderSkill>();
}

void Squad::TrainRider(int row, int skill) {
    RiderItem* const rider = riderIn(row);
    if (!rider || rider->Status.CurrentTraining == skill + 1) return;
    manager->selectedRider = *rider;
    if (!chooseTraining(*manager, false, skill)) return;
    *rider = manager->selectedRider;
    rows_.put(row, RiderRow::of(*manager, *rider));
}

void Squad::SwitchSquadTab(int tab) { tab == NextSeason ? OpenNextSeason() : OpenSquad(); }

/// Whoever joins next season trains with his team until then.
void Squad::openCard(int riderCode) { manager->screen<OtherRider>().OpenOtherRider(riderCode); }

#include "moc_hub_squad.cpp"
