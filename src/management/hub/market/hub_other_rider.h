#pragma once

#include "other_rider_screen.h"
#include "rider_scouting.h"

/// The card of a rider of another team, or of none, at headquarters: the club's scout reports on him at once,
/// and the player can talk to him before that.
class OtherRider : public OtherRiderScreen {
    Q_OBJECT
public:
    /// From the home page and the rankings. The player's own riders have a card of their own.
    Q_INVOKABLE void OpenOtherRider(int Code);
    using OtherRiderScreen::OpenOtherRider;

    void ScoutWithToken() override;
    void AddToPortfolio() override;

    bool isShortlisted() const override;
    bool canShortlist() const override;
    bool canUnlist() const override { return false; }
    ScoutingTerms scouting() const override;
    bool tellsTraits() const override { return true; }
    int contractDays() const override;

protected:
    FrontEnd lead() const override { return FrontEnd::hub; }
    int reportMark() const override { return untoldReport; }  // the home page leads back to it
    void opened() override;
    QString findNotice() const override;
};
