/*
 * Opens the card of a rider outside the player's team, and lets the player have him scouted or
 * shortlisted from it. The methods work on the rider whose card is filled, through code() and the
 * manager's selectedRider, so the card has to be filled first. Scouting fills it again, while
 * shortlisting only sends signals.
 */
#include "hub_other_rider.h"

#include "home_control.h"
#include "hub_rider.h"
#include "rider_contracts.h"
#include "sqlite_control.h"

void OtherRider::OpenOtherRider(int Code) {
    if (manager->sqLite->GetRiderTeam(manager->db(), Code) == manager->UserData.TeamCode) {
        return manager->screen<Rider>().OpenRider(Code);
    }
    manager->ChangeWindow(window());
    // Comes before opened(), which passes the card's code() on to the home page.
    FillOtherRider(Code);
    opened();
}

void OtherRider::opened() { manager->screen<HomeControl>().QuitarAvisoScout(code()); }

QString OtherRider::findNotice() const {
    return manager->sqLite->tieneContratoFuturo(manager->db(), code()) ? "txtFutureSettled" : "";
}

int OtherRider::contractDays() const {
    // In a season of 100 days, two seasons on day 30 leave 2 * 100 - 30 = 170 days. Without a
    // contract the sum would be negative, hence the 0.
    return std::max(0, manager->selectedRider.Contract.Seasons * manager->lastDay() - manager->day[0]);
}

// Scouting

ScoutingTerms OtherRider::scouting() const {
    // Starts as false, so that scouting stays locked unless the reading really finds a scout.
    bool hasScout = false;
    attempt([&] { hasScout = !manager->sqLite->GetScouts(manager->db()).isEmpty(); });
    return {.price = 5, .byVideo = false, .isNeeded = false, .lock = hasScout ? "" : "txtNoScout"};
}

void OtherRider::ScoutWithToken() {
    const ScoutingTerms terms = scouting();
    if (code() == 0 || isKnown() || !terms.lock.isEmpty()) return;
    scout(code(), terms.price);
    FillOtherRider(code());
}

// The shortlist

bool OtherRider::isShortlisted() const { return manager->sqLite->EstaEnCartera(manager->db(), code()); }

bool OtherRider::canShortlist() const {
    const int team = manager->selectedRider.TeamCode;
    return team != manager->UserData.TeamCode && team != TeamCodes::none;  // the reserve is the club's own
}

void OtherRider::AddToPortfolio() {
    // Whoever is already listed ends here, so a second click doesn't add him twice.
    if (!canShortlist() || isShortlisted()) return;
    if (!manager->sqLite->AnadirACartera(manager->db(), code())) return manager->tellFailure();
    emit filled();
    emit marked();
}

#include "moc_hub_other_rider.cpp"
