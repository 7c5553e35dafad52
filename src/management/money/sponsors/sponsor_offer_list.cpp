#include "sponsor_offer_list.h"

#include "club_deals.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"

#include <algorithm>

void SponsorOfferList::OpenContractSponsor(int type) {
    manager->ChangeWindow(window());
    FillSponsorsToContract(type);
}

void SponsorOfferList::FillSponsorsToContract(int type) {
    place_ = type;
    sponsors_.clear();
    if (hasRiders()) sponsors_ = manager->sqLite->GetSponsors(manager->db(), type);
    if (sponsors_.isEmpty() && hasRiders()) manager->tellFailure();
    // Each offer on the same card at every visit
    std::sort(sponsors_.begin(), sponsors_.end(),
              [](const SponsorItem& a, const SponsorItem& b) { return a.CodigoSponsor < b.CodigoSponsor; });
    offers_.clear();
    describeOffers(type);
    emit filled();
}

void SponsorOfferList::describeOffer(const SponsorItem& sponsor, int tokens) {
    offers_.append(SponsorDeal::of(sponsor, manager->clubItem.Level, manager->salaries));
    offers_.last().gift = tokens;
}

const SponsorItem* SponsorOfferList::offer(int sponsorCode) const {
    if (manager->currentWindow != window()) return nullptr;
    const auto hasCode = [&](const SponsorItem& sponsor) { return sponsor.CodigoSponsor == sponsorCode; };
    const auto found = std::find_if(sponsors_.begin(), sponsors_.end(), hasCode);
    return found == sponsors_.end() ? nullptr : &*found;
}

bool SponsorOfferList::sign(int sponsorCode, int money, int tokens, int gift) {
    const auto contract = [=, level = manager->clubItem.Level](Connection& connection) {
        signSponsor(connection, sponsorCode, level);
        addTokens(connection, gift);
    };
    return manager->spend({.money = -money, .account = Account::sponsors, .tokens = tokens}, contract,
                          [this] {
                              manager->screen<SponsorsScreen>().FillSponsors();
                              manager->refreshHome();
                              CloseContractSponsor();
                          });
}

void SponsorOfferList::CloseContractSponsor() {
    if (manager->currentWindow == window()) Close(window());
}

#include "moc_sponsor_offer_list.cpp"
