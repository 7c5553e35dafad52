/*
 * Shows the squad in tabs, sorted by a column, and opens the card of a chosen rider. Nearly
 * everything passes through LoadSquad, which records the tab and order, reads the lists where
 * needed, sorts them and replaces the rows. The purpose set on opening changes what the first tab
 * offers: planning form, signing or training. The lists belong to the manager and are shared with
 * other screens.
 */
#include "squad_screen.h"

#include "form_planner_screen.h"
#include "rider_card_screen.h"
#include "sqlite_control.h"

#include <algorithm>

void SquadScreen::OpenSquad() { openFor(Purpose::look); }

void SquadScreen::openFor(Purpose purpose) {
    // Set before loading, because LoadSquad asks isTraining, which depends on it.
    purpose_ = purpose;
    LoadSquad(Form, 0, false, false);
    manager->ChangeWindow(window());
    emit openedAnew();
}

void SquadScreen::OpenEndingContracts() {
    openFor(Purpose::sign);
    // The second load replaces the default order of openFor. With `asc` false the smallest number
    // of seasons comes first.
    LoadSquad(signingTab(), RiderSort::Seasons, false, false);
}

void SquadScreen::OpenFormPlans() { openFor(Purpose::plan); }

void SquadScreen::LoadSquad(int tab, int order, bool asc, bool reload) {
    currentTab = tab;
    lastOrder = order;
    // Remembers the order of this season's squad, so that a visit to next season's tab, which
    // starts by surname, doesn't lose it.
    if (tab != NextSeason) squadOrder_ = order;
    lastAsc = asc;
    SQLiteControl& data = *manager->sqLite;
    const int team = manager->UserData.TeamCode;
    if (reload) manager->squadList = data.GetRiderData(manager->db(), team, false);
    // Next season's riders are read at each showing of their tab, this season's only on `reload`.
    if (reload || tab == NextSeason) {
        manager->nextSeasonSquadList = data.GetNextSeasonRiderData(manager->db(), team);
    }
    if (RiderSort::isKey(order))
        sortRiders(manager->squadList, RiderSort::Key(order), asc, manager->currentBlock);
    if (isTraining()) {  // who does nothing comes first
        // A stable partition keeps the chosen order within both groups.
        std::ranges::stable_partition(
            manager->squadList, [](const RiderItem& rider) { return rider.Status.CurrentTraining == 0; });
    }

    QList<RiderRow> rows;
    if (tab == NextSeason) {
        rows = nextSeason();
    } else if (tab == Form || tab == Contracts) {
        for (const RiderItem& rider : manager->squadList) rows.append(RiderRow::of(*manager, rider));
    }
    emit loaded();  // the columns change first: rows on their way out have nothing to show in new ones
    rows_.set(rows);
}

void SquadScreen::RefreshSquad() {
    reload();
    manager->rateClub();
    manager->ActualizarBarraSuperior();
    manager->refreshHome();
}

QList<RiderRow> SquadScreen::nextSeason() const {
    // Works on a copy, so the shortened contracts never reach the manager's list.
    QList<RiderItem> squad = manager->nextSeasonSquadList;
    const auto isNew = [&](const RiderItem& rider) { return rider.TeamCode != manager->UserData.TeamCode; };
    for (RiderItem& rider : squad) {
        // For those who stay, one season will have passed: 3 seasons are shown as 2. Newcomers
        // keep the full length. This is done before sorting, so the order matches the numbers
        // shown.
        if (!isNew(rider)) --rider.Contract.Seasons;
        rider.TeamAbb = manager->sqLite->ObtenerAbrEquipo(manager->db(), rider.TeamCode);
    }
    sortRiders(squad, RiderSort::Key(lastOrder), lastAsc, manager->currentBlock);
    QList<RiderRow> rows;
    for (const RiderItem& rider : squad) {
        RiderRow& row = rows.emplaceBack(RiderRow::of(*manager, rider));
        row.isNew = isNew(rider);
    }
    return rows;
}

QString SquadScreen::firstTab() const {
    if (purpose_ == Purpose::train) return "txtTraining";
    return purpose_ == Purpose::sign && signingTab() == Form ? "txtContracts" : "txtForm";
}

void SquadScreen::SwitchSquadTab(int tab) {
    LoadSquad(tab, tab == NextSeason ? RiderSort::Surname : squadOrder_, false, false);
}

void SquadScreen::ReorderSquad(int type) {
    // A new column starts with true, the largest first; the same column flips, so true becomes
    // false.
    LoadSquad(currentTab, type, type != lastOrder || !lastAsc, false);
}

// Points into `manager->squadList`, so the result is no longer valid once that list is read again.
RiderItem* SquadScreen::findRider(int code) const {
    const auto found = std::ranges::find(manager->squadList, code, &RiderItem::RiderCode);
    return found == manager->squadList.end() ? nullptr : &*found;
}

QList<RiderSkill> SquadScreen::skillsOfRider(int riderCode) const {
    const RiderItem* const rider = findRider(riderCode);
    return rider ? skillsOf(rider->Stats) : QList<RiderSkill>();
}

void SquadScreen::OpenRow(int index) {
    openCard(rows_.at(index).code);
    // The card comes first, as opening it selects the rider whose form is planned.
    if (isPlanning()) manager->screen<FormPlannerScreen>().EditForm();
}

void SquadScreen::openCard(int riderCode) { manager->screen<RiderCardScreen>().OpenRider(riderCode); }

#include "moc_squad_screen.cpp"
