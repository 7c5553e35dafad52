/*
 * Lists the youth riders, opens a card for one of them, and promotes or releases him. FillSubSquad
 * reads and sorts the list, and the card works on `manager->selectedRider`, taken from the row
 * that was pressed. Both ways out need their panel to be open; they store the change and then go
 * through leave, which returns to the list and reads it again. Promotion can be paid with tokens
 * or with a video, and both end in promote.
 */
#include "youth_squad_screen.h"

#include "ads.h"
#include "individual_training.h"
#include "sqlite_control.h"
#include "squad_screen.h"

#include <algorithm>

void YouthSquadScreen::OpenSubSquad() {
    lastOrder_ = firstOrder();
    manager->ChangeWindow(window());
    // Surnames start with the smallest, other orders with the largest.
    FillSubSquad(lastOrder_ != RiderSort::Surname);
    emit openedAnew();
}

void YouthSquadScreen::FillSubSquad(bool asc) {
    lastAsc_ = asc;
    manager->subSquadList =
        manager->sqLite->GetSubSquadData(manager->db(), manager->UserData.TeamCode, false);
    youths_ = manager->subSquadList;
    // The wage follows from his age and is set only in this copy, before sorting, so that an order
    // by salary agrees with the rows.
    for (RiderItem& youth : youths_) youth.Contract.Salary = youthWage(youth.Age);
    sortRiders(youths_, lastOrder_, asc, manager->currentBlock);
    QList<RiderRow> rows;
    for (const RiderItem& youth : youths_) rows.append(RiderRow::of(*manager, youth));
    rows_.set(rows);
    emit filled();
}

void YouthSquadScreen::ReorderOtherSquad(int type) {
    const auto order = RiderSort::Key(type);
    const bool asc = order != lastOrder_ || !lastAsc_;
    lastOrder_ = order;
    FillSubSquad(asc);
}

// The card

void YouthSquadScreen::OpenSubOther(int index) {
    // The index must be a row of the list as it is now sorted, because `youths_` and the rows
    // share one order.
    manager->selectedRider = youths_.at(index);
    manager->ChangeWindow(cardWindow());
    // Sent after the window has changed, since chosen gives −1 while the card isn't the current
    // window.
    emit filled();
}

void YouthSquadScreen::Close(int window) {
    ManagerScreen::Close(window);
    // Closing can change the current window, on which chosen depends, so the page has to ask
    // again.
    emit filled();
}

int YouthSquadScreen::chosen() const {
    if (manager->currentWindow != cardWindow()) return -1;
    const auto isChosen = [&](const RiderItem& youth) {
        return youth.RiderCode == manager->selectedRider.RiderCode;
    };
    const auto found = std::find_if(youths_.begin(), youths_.end(), isChosen);
    return found == youths_.end() ? -1 : static_cast<int>(found - youths_.begin());
}

RiderRow YouthSquadScreen::rider() const { return RiderRow::of(*manager, manager->selectedRider); }
QList<RiderSkill> YouthSquadScreen::skills() const { return skillsOf(manager->selectedRider.Stats); }
bool YouthSquadScreen::isLastSeason() const { return manager->selectedRider.Age >= lastYouthAge; }
bool YouthSquadScreen::hasRoom() const {
    // Once the season is over, a free place in next season's squad is enough, even if the present
    // squad is full.
    const bool waitsOneNight = manager->isSeasonOver() && manager->nextSeasonSquadList.size() < squadLimit;
    return waitsOneNight || manager->squadList.size() < squadLimit;
}
QString YouthSquadScreen::promotionLock() const {
    if (!hasRoom()) return "txtSquadFull";
    // A full squad for next season is no obstacle to a club that has "OpenReserve".
    return fillsReserve() && !manager->has("OpenReserve") ? "txtNextSquadFull" : "";
}
bool YouthSquadScreen::fillsReserve() const {
    // A first contract of 1 season ends before next season and takes no place there; one of 2
    // does.
    return firstContract() > 1 && manager->nextSeasonSquadList.size() >= squadLimit;
}
int YouthSquadScreen::firstContract() const { return manager->shortestContract(); }
QString YouthSquadScreen::seniorSalary() const { return manager->salaries.ParseMoney(promotedSalary); }

// Up or out

void YouthSquadScreen::OpenPromoteFireSub(int type) {
    constexpr int promotion = 1;
    if (chosen() < 0) return;
    // The locks are brought up to date before promotionLock is asked below, and the page is told
    // to read them too.
    manager->CheckSquadLockedOperations();
    emit filled();
    if (type != promotion) {
        releaseTween_.open();
    } else if (promotionLock().isEmpty()) {
        promoteTween_.open();
    }
}

void YouthSquadScreen::ClosePromoteFireSub() {
    promoteTween_.close();
    releaseTween_.close();
}

void YouthSquadScreen::PromoteSubToken() {
    if (promoteTween_.isOpen()) promote(manager->selectedRider.RiderCode, promotionPrice());
}

void YouthSquadScreen::PromoteSubAd() {
    if (!promoteTween_.isOpen()) return;
    manager->SuperLock();
    // The rider's code is kept from the start of the video, so its callback promotes him whoever
    // is selected by then. The price is 0 tokens.
    manager->uAds->PromoteSubAd([this, code = manager->selectedRider.RiderCode] { promote(code, 0); });
}

void YouthSquadScreen::promote(int riderCode, int tokens) {
    // Asked again here, because the squad may have filled up since the panel opened, for instance
    // during a video.
    if (!promotionLock().isEmpty()) return;
    manager->SuperLock();
    const auto move = [=, this](Connection& connection) {
        collectIfOver(connection, 2, manager->sqLite->deviceTime(), riderCode);
        promoteYouth(connection, riderCode, manager->day[2], firstContract());
    };
    // The move is handed to the spending together with the price, and the screens are refreshed in
    // the callback.
    manager->spend({.tokens = tokens}, move, [this] {
        leave();
        manager->screen<SquadScreen>().RefreshSquad();
    });
}

void YouthSquadScreen::FireSub() {
    if (!releaseTween_.isOpen()) return;
    manager->SuperLock();
    const auto part = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            releaseYouth(connection, manager->selectedRider.RiderCode);
        });
    };
    // After a failure the player is told and the card stays as it is; leaving and refreshing are
    // only for a stored release.
    if (!succeeded(failureOf(part))) return manager->tellFailure();
    leave();
    manager->ActualizarBarraSuperior();
    manager->refreshHome();
}

void YouthSquadScreen::leave() {
    ClosePromoteFireSub();
    // The window changes before the refill, so that chosen already gives −1 when `filled` is sent.
    manager->ChangeWindow(window());
    refill();
}

#include "moc_youth_squad_screen.cpp"
