/*
 * Shows the card of `manager->selectedRider` and carries out what can be done for him there. The
 * getters work out their answers anew at each read, so a change reaches the page once `filled` is
 * emitted. Choosing a training and buying a boost both go through the functions of rider_boosts.h,
 * which store the change and update the selected rider. The squad screen is reloaded after either,
 * because its list holds riders of its own.
 */
#include "hub_rider.h"

#include "hub_squad.h"
#include "rider_boosts.h"
#include "sqlite_control.h"

QList<RiderState> Rider::state() const {
    QList<RiderState> state = RiderCardScreen::state();
    // While he is out, the entry for his condition is dropped; the other ones keep their order.
    if (daysOut()) state.removeIf([](const RiderState& each) { return each.word == "txtCondition"; });
    return state;
}

int Rider::daysOut() const {
    constexpr int injured = 3;
    const StatusItem& status = manager->selectedRider.Status;
    // Days left over under another status don't count: anything but 3 gives 0.
    return status.Status == injured ? status.StatusDays : 0;
}

/// Half of what he would still earn this season.
int Rider::compensation() const {
    // On day 13 with a salary of 7000 that is 60 * 100 / 2 = 3000; on day 73 nothing is left to
    // pay.
    return (73 - manager->day[0]) * (manager->selectedRider.Contract.Salary / 70) / 2;
}

QList<SeasonRecord> Rider::seasons() const {
    const RiderItem& rider = manager->selectedRider;
    SQLiteControl& data = *manager->sqLite;
    return seasonRecords(manager->season(), data.ObtenerAbrEquipo(manager->db(), rider.TeamCode),
                         rider.Results, data.ObtenerHistoricoRider(manager->db(), rider.RiderCode));
}

void Rider::ChangeTraining(int elemento) {
    // On failure the card and the squad stay as they are.
    if (!chooseTraining(*manager, false, elemento)) return;
    emit filled();
    manager->screen<SquadScreen>().reload();
}

// For tokens

QList<BoostOption> Rider::boosts() const {
    QList<PsychoItem> psychologists;
    attempt([&] { psychologists = manager->sqLite->GetPsychos(manager->db()); });
    // `value(0)` gives a default item if the list is empty, so a club without a psychologist needs
    // no branch of its own.
    QList<BoostOption> options =
        boostsFor(manager->selectedRider, false, static_cast<int>(psychologists.value(0).Media));
    if (manager->isSeasonOver()) {
        // Tonight a reward helps only whoever would talk about a new contract again.
        if (renewLock() != "txtTooUnhappyToTalk") lockForSeason(options, RiderBoost::satisfaction);
        lockForSeason(options, RiderBoost::morale);
        // A trained skill lasts beyond the season, so this one is locked just for riders who leave
        // tonight.
        if (manager->leavesTonight(manager->selectedRider.RiderCode))
            lockForSeason(options, RiderBoost::training);
    }
    return options;
}

void Rider::OpenInteract() {
    emit filled();  // the club may have another psychologist
    interactPanel_.open();
}

void Rider::interact(int Code) {
    // A call that comes after the panel has closed must not spend tokens.
    if (!interactPanel_.isOpen()) return;
    // The options are built anew here, so price and locks are those of this moment and not those
    // the page last showed.
    buyBoost(*manager, false, Code, boosts(), [this] {
        interactPanel_.close();
        FillRiderData();
        manager->screen<SquadScreen>().reload();
    });
}

#include "moc_hub_rider.cpp"
