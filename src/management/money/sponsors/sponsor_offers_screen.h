#pragma once

#include "sponsor_offer_list.h"

/// Signing costs a token or a video here; now and then an offer for the second or the third place brings
/// tokens of its own.
class SponsorOffersScreen : public SponsorOfferList {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
public:
    Q_INVOKABLE void ContractSponsorToken(int sponsorCode);
    Q_INVOKABLE void ContractSponsorAd(int sponsorCode);
    void SignSponsorContract(int sponsorCode) override { ContractSponsorToken(sponsorCode); }
    int price() const override { return 1; }

private:
    static constexpr int undrawn = -1;

    void describeOffers(int type) override;
    void drawGift();
    /// `money` is what the card promised for the signature.
    void signFor(int tokens, int sponsorCode, int money);

    // The draw lasts until a contract is signed, or the day ends.
    int tokenedSponsorCode_ = undrawn;  // 0: no offer brings tokens
    int tokensForSponsor_ = undrawn;
};
