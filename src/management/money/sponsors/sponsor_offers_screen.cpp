#include "sponsor_offers_screen.h"

#include "ads.h"
#include "log.h"
#include "random.h"

void SponsorOffersScreen::describeOffers(int type) {
    if ((type == 2 || type == 3) && tokenedSponsorCode_ == undrawn && !sponsors_.isEmpty()) drawGift();
    for (SponsorItem& sponsor : sponsors_) {
        sponsor.TipoPatrocinador = type;
        const bool hasTokens = sponsor.CodigoSponsor == tokenedSponsorCode_;
        if (hasTokens) Log::write("This Sponsor has tokens");
        describeOffer(sponsor, hasTokens ? tokensForSponsor_ : 0);
    }
}

void SponsorOffersScreen::drawGift() {
    constexpr int chance = 25;  // percent
    tokenedSponsorCode_ = tokensForSponsor_ = 0;
    if (Random::source().below(100) >= chance) return;
    tokensForSponsor_ = Random::source().between(5, 9);
    tokenedSponsorCode_ = Random::source().oneOf(sponsors_).CodigoSponsor;
}

void SponsorOffersScreen::ContractSponsorToken(int sponsorCode) {
    if (const SponsorItem* sponsor = offer(sponsorCode))
        signFor(price(), sponsorCode, signingMoney(*sponsor, manager->clubItem.Level));
}

void SponsorOffersScreen::ContractSponsorAd(int sponsorCode) {
    const SponsorItem* sponsor = offer(sponsorCode);
    if (!sponsor) return;
    manager->uAds->ShowContractSponsorAd([=, this, money = signingMoney(*sponsor, manager->clubItem.Level)] {
        signFor(0, sponsorCode, money);
    });
}

void SponsorOffersScreen::signFor(int tokens, int sponsorCode, int money) {
    const int gift = sponsorCode == tokenedSponsorCode_ ? tokensForSponsor_ : 0;
    if (sign(sponsorCode, money, tokens, gift)) tokenedSponsorCode_ = tokensForSponsor_ = undrawn;
}

#include "moc_sponsor_offers_screen.cpp"
