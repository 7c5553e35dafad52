/*
 * Runs the talk about a new contract from the rider's card: it lays out an offer, stores it once
 * signed, and goes back to the card or on to another offer.
 */
#include "renewal_screen.h"

#include "rider_card_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"

void RenewalScreen::OpenRenew() {
    if (!manager->screen<RiderCardScreen>().canRenew()) return;
    FillRiderToRenew();
    manager->ChangeWindow(window());
}

void RenewalScreen::ChangeRenewSeasons(int index) {
    // An index outside the list gives 0, which leaves the offer as it was.
    if (const int seasons = lengths().value(index)) setSeasons(seasons);
}

bool RenewalScreen::sign() {
    constexpr float content = 100;
    RiderItem& rider = manager->selectedRider;
    const auto renew = [&](Connection& connection) {
        renewContract(connection, newOffer, rider.RiderCode);
        setSatisfaction(connection, rider.RiderCode, content);
        // Compares with his satisfaction before the signing, as `rider` is read again only after
        // the spending.
        if (rider.Status.Satisfaction < content) countMilestone(connection, Milestone::riderMadeHappier, 1);
    };
    if (!manager->spend({}, renew)) return false;
    rider = manager->sqLite->GetOneRiderData(manager->db(), rider.RiderCode, false);
    manager->screen<SquadScreen>().RefreshSquad();
    return true;
}

void RenewalScreen::CloseRenewPopUp(bool accepted) {
    answerPanel()->close();
    manager->screen<RiderCardScreen>().FillRiderData();
    accepted ? Close(window()) : thinkAgain();
}

#include "moc_renewal_screen.cpp"
