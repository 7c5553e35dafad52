#include "hub_other_rider.h"

#include "hub_rider.h"
#include "rider_contracts.h"
#include "sqlite_control.h"

#include <utility>

void OtherRider::start() {
    connect(manager, &Desk::windowChanged, this, [this] {
        const bool wasShown = std::exchange(isShown_, manager->shows(*this));  // also below the money panel
        if (!isShown_ || wasShown) return;
        const bool isFromTalks = manager->windowBehind(manager->from) == window();
        if (!isFromTalks) opener_ = manager->from;
    });
}

void OtherRider::OpenOtherRider(int Code) {
    if (manager->sqLite->GetRiderTeam(manager->db(), Code) == manager->UserData.TeamCode) {
        return manager->screen<Rider>().OpenRider(Code);
    }
    manager->ChangeWindow(window());
    FillOtherRider(Code);
}

void OtherRider::Close(int) {
    leave();
    manager->ChangeWindow(opener_);
}

QString OtherRider::findNotice() const {
    const RiderItem& rider = manager->selectedRider;
    const int ownTeam = manager->UserData.TeamCode;
    SQLiteControl& data = *manager->sqLite;
    if (rider.TeamCode == ownTeam) return "txtInYourTeam";
    if (!data.tieneContratoFuturo(manager->db(), rider.RiderCode)) return {};
    const bool isOurs = data.GetRiderFutureContract(manager->db(), rider.RiderCode, ownTeam).Seasons >= 1;
    return isOurs ? "txtJoinsNextSeason" : "txtFutureSettled";
}

int OtherRider::contractDays() const {
    return std::max(0, manager->selectedRider.Contract.Seasons * manager->lastDay() - manager->day[0]);
}

// Scouting

bool OtherRider::isKnown() const {
    constexpr int underWay = 2;
    return OtherRiderScreen::isKnown() && manager->selectedRider.Scouted != underWay;
}

ScoutingTerms OtherRider::scouting() const {
    bool hasScout = false;
    attempt([&] { hasScout = !manager->sqLite->GetScouts(manager->db()).isEmpty(); });
    return {.price = 5, .byVideo = false, .isNeeded = false, .lock = hasScout ? "" : "txtNoScout"};
}

void OtherRider::ScoutWithToken() {
    const ScoutingTerms terms = scouting();
    if (code() == 0 || isKnown() || !terms.lock.isEmpty() || !manager->hasTokens(terms.price)) return;
    scout(code(), terms.price);
    FillOtherRider(code());
}

// The shortlist

bool OtherRider::isShortlisted() const { return manager->sqLite->EstaEnCartera(manager->db(), code()); }

bool OtherRider::canShortlist() const {
    return manager->selectedRider.TeamCode != manager->UserData.TeamCode;
}

void OtherRider::AddToPortfolio() {
    if (!canShortlist() || isShortlisted()) return;
    if (!manager->sqLite->AnadirACartera(manager->db(), code())) return manager->tellFailure();
    emit filled();
    emit marked();
}

#include "moc_hub_other_rider.cpp"
