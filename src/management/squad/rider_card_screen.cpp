/*
 * Fills the card of one rider and decides what may be done with him. Its subject is
 * `manager->selectedRider`: OpenRider sets it, FillRiderData derives the contract, races and
 * tiredness graph from it, and the remaining values are worked out when the page asks for them
 * after `filled`. The lock methods return the word for the first reason against an action, or an
 * empty string, and the actions check them again before they start. A release goes through the
 * open panel, then the spending, and ends with the card closed and the squad reloaded.
 */
#include "rider_card_screen.h"

#include "log.h"
#include "renewal_screen.h"
#include "season_blocks.h"
#include "sqlite_control.h"
#include "squad_screen.h"

#include <algorithm>

namespace {

/// What he can do today: tiredness costs up to 10 %, twice, and form brings from −7.5 to +5 %.
float performance(float average, int form, int tiredness) {
    // Tiredness below 0 counts as none. With an average of 80, form 80 and tiredness 50, freshness
    // is 0.95 and shape 1, so the result is 80 × 0.95 × 0.95 = 72.2.
    const float freshness = (100 - 0.1F * static_cast<float>(std::max(tiredness, 0))) / 100;
    const float shape = (80 + 0.25F * static_cast<float>(form)) / 100;
    return average * freshness * shape * freshness;
}

}  // namespace

void RiderCardScreen::OpenRider(int riderCode) {
    const RiderItem rider = manager->sqLite->GetOneRiderData(manager->db(), riderCode, false);
    const int team = manager->UserData.TeamCode;
    const bool isOurs = rider.TeamCode == team;
    // A rider of another team needs a contract of at least one season with this team. The check
    // comes before `selectedRider` is set, so a refused call leaves the current card untouched.
    if (!isOurs && manager->sqLite->GetRiderFutureContract(manager->db(), riderCode, team).Seasons < 1)
        return;
    manager->selectedRider = rider;
    FillRiderData();
    manager->ChangeWindow(window());
}

void RiderCardScreen::FillRiderData() {
    // Has to run before `filled`, because both locks read `contract_.isAgreed` when the page asks
    // for them again.
    fillContract();
    Log::write("Fill form");
    ColocarCarreras();
    tiredness_.DrawTiredness(manager->selectedRider.Status.TirednessArray);
    emit filled();
}

RiderRow RiderCardScreen::rider() const { return RiderRow::of(*manager, manager->selectedRider); }
int RiderCardScreen::points() const { return manager->selectedRider.Results.Points; }
QList<RiderSkill> RiderCardScreen::skills() const { return skillsOf(manager->selectedRider.Stats); }

bool RiderCardScreen::isJoining() const {
    return manager->selectedRider.TeamCode != manager->UserData.TeamCode;
}

QList<RiderState> RiderCardScreen::state() const {
    const RiderItem& rider = manager->selectedRider;
    const int form = rider.Status.FormArray.value(manager->currentBlock);
    // Takes off the graph's lower bound, so that the page and the performance count tiredness from
    // 0.
    const int tiredness = rider.Status.TirednessArray.value(manager->currentBlock) - DataGraph::least;
    return {{"txtForm", static_cast<float>(form)},
            {"txtTiredness", static_cast<float>(tiredness), true},
            {"txtCondition", rider.Status.Condition},
            {"txtMorale", rider.Status.Morale},
            {"txtSatisfaction", rider.Status.Satisfaction},
            {"txtPerformance", performance(rider.Average, form, tiredness)}};
}

// Contract

void RiderCardScreen::fillContract() {
    SQLiteControl& data = *manager->sqLite;
    const RiderItem& rider = manager->selectedRider;
    const ContractItem& now = rider.Contract;
    const ContractBrief next =
        data.GetRiderFutureContract(manager->db(), rider.RiderCode, manager->UserData.TeamCode);
    // Once a contract for next season is agreed, the card shows its terms in place of the running
    // ones, with the length written as "+ 2" rather than "2".
    const bool isAgreed = next.Seasons >= 1;

    QStringList races;
    for (const int code : isAgreed ? QList{next.Objetivo1, next.Objetivo2, next.Objetivo3}
                                   : QList{now.Objetivo1, now.Objetivo2, now.Objetivo3}) {
        // Objectives that are 0 or less stand for no race.
        if (code > 0) races.append(data.GetRaceName(manager->db(), code));
    }
    contract_ = {.role = isAgreed ? next.Role : now.Role,
                 .seasons = isAgreed ? QString("+ %1").arg(next.Seasons) : QString::number(now.Seasons),
                 .salary = manager->salaries.ParseMoney(isAgreed ? next.Salary : now.Salary),
                 .bonus = manager->salaries.ParseMoney(isAgreed ? next.Bonus : now.Bonus),
                 .races = races,
                 .isAgreed = isAgreed};
}

// The order decides which word the player sees when several reasons apply. It relies on
// `contract_`, so FillRiderData must have run for the selected rider.
QString RiderCardScreen::renewLock() const {
    if (contract_.isAgreed) return "txtSignedForNextSeason";
    if (const QString word = manager->farewell(); !word.isEmpty()) return word;
    // Talks open only in the last season of a contract: with 2 seasons left he has to wait, with 1
    // he can renew.
    if (manager->selectedRider.Contract.Seasons >= 2) return "txtRenewInLastSeason";
    if (manager->nextSeasonSquadList.size() >= squadLimit) return "txtNextSquadFull";
    return manager->screen<RenewalScreen>().isOver() ? "txtTooUnhappyToTalk" : "";
}

QString RiderCardScreen::fireLock() const {
    const RiderItem& rider = manager->selectedRider;
    if (contract_.isAgreed) return "txtSignedForNextSeason";
    // Any status but 0 blocks the release, and its number picks the word: 2 gives "txtStatus2".
    if (rider.Status.Status != 0) return QString("txtStatus%1").arg(rider.Status.Status);
    return manager->leavesTonight(rider.RiderCode) ? "txtSeasonEndsBefore" : "";
}

// The season

bool RiderCardScreen::canPlan() const { return manager->currentBlock < seasonBlocks - 1; }
bool RiderCardScreen::canAssign() const { return manager->day[0] <= 2; }

// Uses the objectives of the running contract even when a new one is agreed, since the races are
// set against this season's form. Objectives missing from the season's races are left out, and
// races in the same block keep the order of the contract.
void RiderCardScreen::ColocarCarreras() {
    races_.clear();
    const ContractItem& contract = manager->selectedRider.Contract;
    for (const int code : {contract.Objetivo1, contract.Objetivo2, contract.Objetivo3}) {
        const auto race = std::find_if(manager->races.begin(), manager->races.end(),
                                       [&](const FullRaceItem& each) { return each.RaceCode == code; });
        if (race != manager->races.end()) races_.append({race->Name, blockOfDay(race->StartDate)});
    }
    std::stable_sort(races_.begin(), races_.end(),
                     [](const RaceInSeason& a, const RaceInSeason& b) { return a.block < b.block; });
}

// The end

QString RiderCardScreen::fireCost() const { return manager->salaries.ParseMoney(compensation()); }

void RiderCardScreen::OpenFireRider() {
    if (!canFire()) return;
    Log::write(" Firing costs : " + QString::number(compensation()));
    emit filled();  // the club's money may have changed since
    fireTween_.open();
}

void RiderCardScreen::FireNow() {
    // Payment needs the panel to be open. It is closed before the spending starts, so a second
    // press stops here.
    if (!fireTween_.isOpen()) return;
    CloseFireRider();
    // The code is copied, so the release concerns this rider even if another one is selected by
    // the time it runs.
    const auto parting = [this, rider = manager->selectedRider.RiderCode](Connection& connection) {
        release(connection, rider);
    };
    // Closing the card and reloading the squad are handed over as a callback instead of following
    // the call, so they belong to a completed payment.
    manager->spend({.money = compensation(), .account = Account::dismissals, .isTold = true}, parting,
                   [this] {
                       CloseRider();
                       manager->screen<SquadScreen>().RefreshSquad();
                   });
}

#include "moc_rider_card_screen.cpp"
