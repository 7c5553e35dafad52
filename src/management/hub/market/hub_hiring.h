#pragma once

#include "hiring_screen.h"

/// Talks about joining the player's team, from headquarters. Nobody signs for more than the club has, nobody
/// at all while it is in the red, and a rider of a higher division wants more than his worth.
class HubHiring : public HiringScreen {
    Q_OBJECT
public:
    HubHiring() : HiringScreen(hubTransfers) {}

    QString lock() const override;
    QString moneyNotice() const override;
    QString missing() const override { return {}; }  // there is no debt to pay back

protected:
    int wish() const override;
    int clause(int type) const override;
    QString absence() const override;
    void store(Connection& connection, int riderCode) override;

private:
    int divisionOf(int team) const;

    // He asks for more if he comes from a higher division
    mutable int askedRider_ = 0;
    mutable double premium_ = 1;
};
