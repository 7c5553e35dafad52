/*
 * Leads the talks about signing a rider, from his card to a stored contract. Opening fills two
 * lock words, one for joining now and one for next season, where empty means open. They decide the
 * transfer type, which in turn sets the clause and the range of seasons. Signing hands the clause
 * and the storing of the contract to one spend() call, and closing returns to the card remembered
 * at the start.
 */
#include "hiring_screen.h"

#include "log.h"
#include "other_rider_screen.h"
#include "rider_contracts.h"
#include "sqlite_control.h"
#include "squad_screen.h"

// missing() and moneyNotice() depend on the club's money, so they must be read again when it
// changes.
void HiringScreen::start() { connect(manager, &Desk::financesChanged, this, &HiringScreen::offerChanged); }

void HiringScreen::OpenHireRider() {
    if (manager->shows(*this) || !manager->screen<OtherRiderScreen>().canTalk()) return;
    cardWindow_ = manager->currentWindow;
    FillRiderToHire();
    const QList<int>& talks = manager->windowsOf(*this);
    // Looks for the talks that lead back to this card, such as 35 for card 34; without a match,
    // window() serves.
    const auto found = std::find_if(talks.begin(), talks.end(),
                                    [&](int talk) { return manager->windowBehind(talk) == cardWindow_; });
    manager->ChangeWindow(found == talks.end() ? window() : *found);
}

void HiringScreen::FillRiderToHire() {
    manager->CheckSquadLockedOperations();
    nowLock_ = manager->squadFull ? "txtSquadFull" : absence();
    nextLock_ = manager->nextSquadFull ? "txtNextSquadFull" : manager->farewell();
    if (manager->isLastDay() && nowLock_.isEmpty())
        nowLock_ = nextLock_;  // he would be gone in the morning
    transferType_ = Unsettled;
    clause_ = 0;
    lay(1);
    UpdateSalary();
    // Joining now is preferred and next season is the fallback. If both are locked, the type stays
    // Unsettled and the clause 0.
    if (HiringScreen::lock().isEmpty()) ChangeTransferType(nowLock_.isEmpty() ? JoinNow : JoinNextSeason);
    Log::write(manager->squadFull   ? "This Years squad Full"
               : nowLock_.isEmpty() ? "This Years squad NOT Full"
                                    : "He is in race");
    Log::write(QString("TransferType %1").arg(transferType_));
    Log::write(QString("SquadFull: %1 , NextSquadFull: %2 , Rider Status: %3")
                   .arg(manager->squadFull)
                   .arg(manager->nextSquadFull)
                   .arg(manager->selectedRider.Status.Status));
}

QString HiringScreen::absence() const {
    const int status = manager->selectedRider.Status.Status;
    return status ? QString("txtStatus%1").arg(status) : QString();
}

QString HiringScreen::lock() const {
    // One open way is enough to talk, so a single lock word doesn't count here.
    if (!nowLock_.isEmpty() && !nextLock_.isEmpty()) return nowLock_;
    const QString lock = ContractTalk::lock();
    return lock.isEmpty() && !missing().isEmpty() ? "txtNotEnoughMoney" : lock;
}

// The offer

void HiringScreen::ChangeTransferType(int type) {
    if (!(type == JoinNow ? nowLock_ : nextLock_).isEmpty()) return;
    transferType_ = type;
    clause_ = clause(type);
    // Must follow the new type, because both bounds depend on it.
    setSeasons(std::clamp(seasons(), leastSeasons(), mostSeasons()));
}

int HiringScreen::leastSeasons() const {
    // Capped so that the lower bound can't pass the upper: a shortest contract of 2 with at most 1
    // season gives 1.
    return transferType_ == JoinNow ? std::min(manager->shortestContract(), mostSeasons()) : 1;
}

int HiringScreen::mostSeasons() const {
    // Without a place next season he can stay only for this one.
    if (!nextLock_.isEmpty()) return 1;
    return std::min(3, manager->seasonsLeft() - (transferType_ == JoinNextSeason ? 1 : 0));
}

// Adds the salary for the days left of this season to that of the later seasons; joining next
// season drops the first part. With salary 1000, 3 seasons and day 40 of 100, that is 10 * 60 +
// 2000 = 2600 now, or 2000 later.
int HiringScreen::clause(int type) const {
    const int days = manager->lastDay();
    const RiderItem& rider = manager->selectedRider;
    if (rider.TeamCode > TeamCodes::lastTeam) return 0;
    const ContractItem& contract = rider.Contract;
    const int later = contract.Salary * (contract.Seasons - 1);
    return type == JoinNextSeason ? later : contract.Salary / days * (days - manager->day[0]) + later;
}

void HiringScreen::ChangeHireSeasons(int index) {
    if (index + 1 >= leastSeasons() && index < mostSeasons()) setSeasons(index + 1);
}

void HiringScreen::ChangeRole(int index) {
    ContractTalk::ChangeRole(index);
    UpdateSalary();
}

// The answer

bool HiringScreen::sign() {
    constexpr float content = 100;
    const int rider = manager->selectedRider.RiderCode;
    newOffer.StartSeason = firstSeason();
    Log::write(QString("NewOffer %1 %2 %3 %4")
                   .arg(newOffer.Salary)
                   .arg(newOffer.Seasons)
                   .arg(newOffer.StartSeason)
                   .arg(newOffer.Bonus));
    // Captures locals by reference, so it must not be kept beyond this call.
    const auto hire = [&](Connection& connection) {
        store(connection, rider);
        setSatisfaction(connection, rider, content);
    };
    // He was asked before the talk.
    if (!manager->spend({.money = clause_, .account = Account::transferClauses, .isTold = true}, hire))
        return false;
    clause_ = 0;  // is paid
    manager->selectedRider = manager->sqLite->GetOneRiderData(manager->db(), rider, false);
    manager->screen<SquadScreen>().RefreshSquad();
    return true;
}

void HiringScreen::store(Connection& connection, int riderCode) {
    transferType_ == JoinNow ? hireNow(connection, newOffer, riderCode)
                             : hireNext(connection, newOffer, riderCode);
}

void HiringScreen::CloseHirePopUp(bool accepted) {
    if (!answerPanel()->isOpen()) return;
    answerPanel()->close();
    if (!accepted) return;
    Close(manager->currentWindow);
    manager->Back();
    // Comes after the way back, because a list refills on this signal only while it is shown.
    emit manager->screen<OtherRiderScreen>().marked();
}

void HiringScreen::Close(int) {
    manager->ChangeWindow(cardWindow_);
    manager->screen<OtherRiderScreen>().FillOtherRider(
        manager->selectedRider.RiderCode);  // talks may be over
}

#include "moc_hiring_screen.cpp"
