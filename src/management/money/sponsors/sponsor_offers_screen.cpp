#include "sponsor_offers_screen.h"

#include "ads.h"
#include "club_costs.h"
#include "club_deals.h"
#include "home_screen.h"
#include "random.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"

#include <algorithm>

namespace {

constexpr int sponsorsWindow = 11;
constexpr int offersWindow = 12;

}  // namespace

void SponsorOffersScreen::OpenContractSponsor(int type) {
    manager->ChangeWindow(offersWindow);
    FillSponsorsToContract(type);
}

void SponsorOffersScreen::FillSponsorsToContract(int type) {
    sponsors_ = manager->sqLite->GetSponsors(manager->db(), type);
    for (SponsorItem& sponsor : sponsors_) sponsor.TipoPatrocinador = type;  // free ones are read without it
    // Each offer on the same card at every visit
    std::sort(sponsors_.begin(), sponsors_.end(),
              [](const SponsorItem& a, const SponsorItem& b) { return a.CodigoSponsor < b.CodigoSponsor; });
    if ((type == 2 || type == 3) && tokenedSponsorCode_ == undrawn && !sponsors_.isEmpty()) drawGift();
    emit filled();
}

void SponsorOffersScreen::drawGift() {
    constexpr int chance = 25;  // percent
    tokenedSponsorCode_ = tokensForSponsor_ = 0;
    if (Random::source().below(100) >= chance) return;
    tokensForSponsor_ = Random::source().between(5, 9);
    tokenedSponsorCode_ = Random::source().oneOf(sponsors_).CodigoSponsor;
}

QList<SponsorDeal> SponsorOffersScreen::offers() const {
    QList<SponsorDeal> deals;
    for (const SponsorItem& sponsor : sponsors_) {
        SponsorDeal& deal =
            deals.emplaceBack(SponsorDeal::of(sponsor, manager->clubItem.Level, manager->salaries));
        if (deal.code == tokenedSponsorCode_) deal.gift = tokensForSponsor_;
    }
    return deals;
}

const SponsorItem* SponsorOffersScreen::offer(int sponsorCode) const {
    if (manager->currentWindow != offersWindow) return nullptr;  // the second tap of two
    const auto hasCode = [&](const SponsorItem& sponsor) { return sponsor.CodigoSponsor == sponsorCode; };
    const auto found = std::find_if(sponsors_.begin(), sponsors_.end(), hasCode);
    return found == sponsors_.end() ? nullptr : &*found;
}

void SponsorOffersScreen::ContractSponsorToken(int sponsorCode) {
    constexpr int price = 1;
    const SponsorItem* sponsor = offer(sponsorCode);
    if (!sponsor || !manager->hasTokens(price)) return;
    SignSponsorContract(sponsorCode, signingMoney(*sponsor, manager->clubItem.Level), price);
}

void SponsorOffersScreen::ContractSponsorAd(int sponsorCode) {
    const SponsorItem* sponsor = offer(sponsorCode);
    if (!sponsor) return;
    manager->uAds->ShowContractSponsorAd([=, this, money = signingMoney(*sponsor, manager->clubItem.Level)] {
        SignSponsorContract(sponsorCode, money, 0);
    });
}

void SponsorOffersScreen::SignSponsorContract(int sponsorCode, int money, int tokens) {
    const int gift = sponsorCode == tokenedSponsorCode_ ? tokensForSponsor_ : 0;
    const auto work = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            signSponsor(connection, sponsorCode, manager->clubItem.Level, money);
            addTokens(connection, gift - tokens);
            UpdateSponsorShare(connection);
        });
    };
    if (!succeeded(failureOf(work), "SignSponsorContract: ")) return manager->tellFailure();
    tokenedSponsorCode_ = tokensForSponsor_ = undrawn;
    manager->screen<HomeScreen>().LoadSponsorCount();
    manager->screen<SponsorsScreen>().FillSponsors();
    manager->LoadFinancesHome(true);
    CloseContractSponsor();
}

void SponsorOffersScreen::CloseContractSponsor() {
    if (manager->currentWindow == offersWindow) manager->ChangeWindow(sponsorsWindow);
}

#include "moc_sponsor_offers_screen.cpp"
