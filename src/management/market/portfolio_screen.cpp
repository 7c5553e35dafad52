/*
 * Reads, orders and shortens the shortlist, and takes riders off it.
 */
#include "portfolio_screen.h"

#include "sqlite_control.h"

void PortfolioScreen::FillPortFolio() {
    constexpr int mostShown = 100;
    QList<RiderItem> riders = ridersOf(manager->sqLite->GetPortfolio(manager->db()));
    // Sorted before the cut, so the 100 shown lead the chosen order.
    sort(riders);
    show(riders.mid(0, mostShown));
}

void PortfolioScreen::RemoveRiderFromPortfolio(int RiderCode) {
    if (!manager->sqLite->ScoutRider(manager->db(), RiderCode)) return manager->tellFailure();
    if (card()->code() == RiderCode) card()->FillOtherRider(RiderCode);
    FillPortFolio();
}

#include "moc_portfolio_screen.cpp"
