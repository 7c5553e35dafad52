#pragma once

#include "manager_screen.h"
#include "sponsor_deal.h"

/// Three offers for a free place on the jersey. Signing costs a token or a video; now and then an offer
/// brings tokens of its own.
class SponsorOffersScreen : public ManagerScreen {
    Q_OBJECT
    Q_PROPERTY(QList<SponsorDeal> offers READ offers NOTIFY filled)
public:
    void OpenContractSponsor(int type);  ///< the place, 1 to 5
    void FillSponsorsToContract(int type);
    Q_INVOKABLE void ContractSponsorToken(int sponsorCode);
    Q_INVOKABLE void ContractSponsorAd(int sponsorCode);
    void CloseContractSponsor();

    QList<SponsorDeal> offers() const;

signals:
    void filled();

private:
    static constexpr int undrawn = -1;

    void drawGift();
    const SponsorItem* offer(int sponsorCode) const;
    /// `money` is what the card promised for the signature.
    void SignSponsorContract(int sponsorCode, int money, int tokens);

    QList<SponsorItem> sponsors_;
    // The draw lasts until a contract is signed, or the day ends.
    int tokenedSponsorCode_ = undrawn;  // 0: no offer brings tokens
    int tokensForSponsor_ = undrawn;
};
