#pragma once

#include "manager_screen.h"
#include "maniqui.h"
#include "sp_data.h"
#include "sponsor_deal.h"

/// The sponsors on the club's jersey, and the contract of one of them.
class SponsorsScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<SpData> places READ places NOTIFY filled)
    Q_PROPERTY(QList<int> daysLeft READ daysLeft NOTIFY filled)
    Q_PROPERTY(int chosen READ chosen NOTIFY filled)
    Q_PROPERTY(SponsorDeal contract READ contract NOTIFY filled)
    Q_PROPERTY(Maniqui* mannequin READ mannequin CONSTANT)
    Q_PROPERTY(QString wearer READ wearer NOTIFY filled)
public:
    Q_INVOKABLE void OpenSponsors();
    void FillSponsors();
    void LoadSelectedSponsor(int sponsorCode);
    /// `type` is the place on the jersey, 1 to 5. A free one leads to its offers.
    Q_INVOKABLE void SwitchSponsor(int type);

    QList<SpData> places() const;
    QList<int> codes() const;  ///< of each place's sponsor, 0 for a free one
    QList<int> daysLeft() const;
    int chosen() const { return selectedSponsor_.TipoPatrocinador - 1; }  ///< −1 without any sponsor
    SponsorDeal contract() const;
    Maniqui* mannequin() { return &mannequin_; }  ///< in the club's kit, with its sponsors
    QString wearer() const;                       ///< the best rider, "FACE/SEX/AGE"; empty without riders

signals:
    void filled();

private:
    std::array<SponsorItem, 5> places_;
    SponsorItem selectedSponsor_;
    Guarded<Maniqui> mannequin_;
};
