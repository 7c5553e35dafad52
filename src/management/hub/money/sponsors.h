#pragma once

#include "sponsor_offer_list.h"
#include "sponsors_screen.h"

/// The sponsors on the jersey, as headquarters open them.
class Sponsors : public SponsorsScreen {
    Q_OBJECT
public:
    Q_INVOKABLE void OpenSponsor() { OpenSponsors(); }
};

/// Three offers for a free place. Signing is free; the first time that offers are shown, one of them may give
/// tokens with each of its prizes, which are smaller for that.
class HubSponsorOffers : public SponsorOfferList {
    Q_OBJECT
public:
    void SignSponsorContract(int sponsorCode) override;
    int price() const override { return 0; }

private:
    void describeOffers(int type) override;
    bool promiseTokens(SponsorItem& sponsor);
    bool store(SponsorItem& sponsor, int tokens, int prize);
};
