#pragma once

#include "manager_screen.h"
#include "sponsor_deal.h"

/// Three offers for a free place on the jersey, one of which may bring tokens.
class SponsorOfferList : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<SponsorDeal> offers MEMBER offers_ NOTIFY filled)
    Q_PROPERTY(int price READ price CONSTANT)
    Q_PROPERTY(bool hasRiders READ hasRiders NOTIFY filled)
public:
    void OpenContractSponsor(int type);  ///< the place, 1 to 5
    void FillSponsorsToContract(int type);
    void showAgain() override { FillSponsorsToContract(place_); }
    Q_INVOKABLE virtual void SignSponsorContract(int sponsorCode) = 0;
    void CloseContractSponsor();

    const QList<SponsorDeal>& offers() const { return offers_; }
    virtual int price() const = 0;                                  ///< of a signature, in tokens
    bool hasRiders() const { return manager->clubItem.Level > 0; }  ///< sponsors pay by how good they are

signals:
    void filled();

protected:
    /// `sponsors_` have been read: those on offer for the first time still have no place.
    virtual void describeOffers(int type) = 0;
    void describeOffer(const SponsorItem& sponsor, int tokens);

    /// Null for one that can't be signed, as after the first of two taps.
    const SponsorItem* offer(int sponsorCode) const;
    /// Signs for so many tokens. `money` and the gift in tokens are what the offer promised. False if nothing
    /// was stored.
    bool sign(int sponsorCode, int money, int tokens, int gift);

    int place_ = 0;
    QList<SponsorItem> sponsors_;
    QList<SponsorDeal> offers_;
};
