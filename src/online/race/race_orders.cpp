/*
 * Picks one of the player's riders and turns button presses into commands for him. An order is
 * first checked against connection, race status and rules, then sent through myPlayer and noted in
 * sent_, which the effort and limit buttons read back so that pressing the same value again sends
 * nothing. Orders go to selectedRider_, so the selection has to be made first.
 */
#include "log.h"
#include "race_client.h"

// The player's orders

using Order = SentOrders::Order;

void RaceClient::OnRiderSelected(int index) {
    if (index < 1 || index > myTeamRiders_.size()) return;
    selectedRider_ = myTeamRiders_[index - 1];
    refresh();
}

void RaceClient::SelectRider(int riderCode) {
    const auto index = myTeamRiders_.indexOf(riderCode);
    if (index < 0) return;
    if (!race_.isTrial) {
        // Another rider opens the orders; the same one again closes or reopens them. This must be
        // decided before OnRiderSelected overwrites selectedRider_.
        ordersShown_ = riderCode != selectedRider_ || !ordersShown_;
    } else if (riderCode == selectedRider_) {
        showSide(Stats);
    }
    OnRiderSelected(static_cast<int>(index) + 1);
}

void RaceClient::CloseOrders() {
    ordersShown_ = false;
    if (side_ == Stats) showSide(Stats);
    emit redrawn();
}

// True also means that chosen() isn't null, which TryAb and PullButtonControl rely on. Orders that
// the rules refuse are still logged.
bool RaceClient::mayOrder(OnlineCommand command, const char* log) const {
    const RaceRider* rider = chosen();
    if (!rider || !isConnected_ || raceStatus != PublishedRace::running) return false;
    Log::write(QString("%1 for Player %2 Rider: %3").arg(log).arg(race_.user).arg(selectedRider_));
    const QString lock = OrderRules::lockOf(command, *rider, speedData, attacksLeft());
    if (lock == "txtNoAttacksLeft") Log::write("No attacks");
    return lock.isEmpty();
}

void RaceClient::sent(const Order& order) {
    sent_.add(order);
    refresh();
}

void RaceClient::TryAttack() {
    if (!mayOrder(OnlineCommand::attack, "Trying attack")) return;
    myPlayer->CmdAskAttack(race_.user, selectedRider_);
    sent({Order::attack, selectedRider_});
}

void RaceClient::TryAnswer() {
    if (!mayOrder(OnlineCommand::answer, "Trying Answer")) return;
    myPlayer->CmdAskAnswer(race_.user, selectedRider_);
    sent({Order::answer, selectedRider_});
}

void RaceClient::TryFastAnswer(int riderCode) {
    if (!myTeamRiders_.contains(riderCode)) return;
    // He stays selected even if the answer is then refused.
    selectedRider_ = riderCode;
    TryAnswer();
}

void RaceClient::TryAb() {
    if (!mayOrder(OnlineCommand::echelon, "Trying locomia")) return;
    // A second press takes the order back, but only if mayOrder lets it through.
    if (OrderRules::isCarriedOut(OnlineCommand::echelon, *chosen())) return stop();
    myPlayer->CmdAskAb(race_.user, selectedRider_);
    sent({Order::echelon, selectedRider_});
}

void RaceClient::PullButtonControl() {
    if (!mayOrder(OnlineCommand::pull, "Trying Pull")) return;
    if (OrderRules::isCarriedOut(OnlineCommand::pull, *chosen())) return stop();
    constexpr int first = 70;  // percent
    myPlayer->CmdAskPull(race_.user, selectedRider_, first);
    sent({Order::pull, selectedRider_});
}

void RaceClient::stop() {
    // Ends an echelon as well as a pull, as both buttons come here.
    myPlayer->CmdCancelPull(race_.user, selectedRider_);
    sent({Order::stop, selectedRider_});
}

void RaceClient::ChangePullEffortButton(int asked) {
    // mayChangeEffort has to come before chosen() is dereferenced.
    if (!isEffort(asked) || !mayChangeEffort() || sent_.effortOf(*chosen()) == asked) return;
    myPlayer->CmdAskPull(race_.user, selectedRider_, asked);
    sent({Order::effort, selectedRider_, asked});
}

void RaceClient::ChangeMaxEffortButton(int asked) {
    if (!isEffort(asked) || !mayChangeEffort() || sent_.limitOf(*chosen()) == asked) return;
    // With 90 ordered, a limit of 80 is dropped, while 90 or 100 may pass.
    if (asked < OrderRules::effortOrdered(*chosen())) return;
    myPlayer->CmdChangeMax(race_.user, selectedRider_, asked);
    sent({Order::limit, selectedRider_, asked});
}

// 70, 80, 90 and 100 pass; 75 and 110 don't.
bool RaceClient::isEffort(int percent) { return percent >= 70 && percent <= 100 && percent % 10 == 0; }

bool RaceClient::mayChangeEffort() const {
    const RaceRider* rider = chosen();
    return rider && isConnected_ && raceStatus == PublishedRace::running && OrderRules::takesOrders(*rider);
}
