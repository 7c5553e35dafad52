/*
 * Holds the rows of a list of riders and links them with the card beside it. Opening a list clears
 * the card, changes the window and calls the subclass's Fill(), which reads, sorts and passes the
 * riders to show(). The card's signals flow back: filled() updates the chosen row, and marked()
 * fills a visible list again.
 */
#include "other_riders_list.h"

#include "transfer_market_screen.h"

#include <algorithm>

namespace {

RiderItem riderOf(const RiderPortfolioItem& line) {
    RiderItem rider;
    rider.RiderCode = line.RiderCode;
    rider.Name = line.Name;
    rider.Surname = line.Surname;
    rider.Age = line.Age;
    rider.Country = static_cast<int>(line.Country);
    rider.Spec = line.Spec;
    rider.Average = static_cast<float>(line.Average);
    rider.TeamAbb = line.Abb.isEmpty() ? "---" : line.Abb;
    rider.Scouted = line.Scouted;
    rider.Contract.Salary = line.Salary;
    rider.Contract.Seasons = line.Seasons;
    return rider;
}

}  // namespace

void OtherRidersList::start() {
    connect(card(), &OtherRiderScreen::filled, this, &OtherRidersList::filled);
    connect(card(), &OtherRiderScreen::marked, this, [this] {
        if (manager->shows(*this)) Fill();
    });
}

void OtherRidersList::show(const QList<RiderItem>& riders) {
    QList<RiderRow> rows;
    for (const RiderItem& rider : riders) rows.append(RiderRow::of(*manager, rider));
    rows_.set(rows);
    emit filled();
}

QList<RiderItem> OtherRidersList::ridersOf(const QList<RiderPortfolioItem>& lines) {
    QList<RiderItem> riders;
    for (const RiderPortfolioItem& line : lines) riders.append(riderOf(line));
    return riders;
}

int OtherRidersList::chosen() const {
    const auto& rows = rows_.list();
    const int code = card()->code();
    // Found by code and not by position, so the choice survives a new order.
    const auto found =
        std::find_if(rows.begin(), rows.end(), [&](const RiderRow& row) { return row.code == code; });
    return found == rows.end() ? -1 : static_cast<int>(found - rows.begin());
}

// Only sets the order; the rows stay as they are until the next Fill().
void OtherRidersList::sortBy(RiderSort::Key order, bool largestFirst) {
    lastOrder_ = order;
    lastAsc_ = largestFirst;
    emit openedAnew();
}

void OtherRidersList::open(int window) {
    card()->leave();
    manager->ChangeWindow(window);
    Fill();
}

void OtherRidersList::reorder(int type) {
    const auto order = RiderSort::Key(type);
    // Pressing Average while it already sorts largest first turns it to smallest first; pressing
    // another column starts with the largest.
    lastAsc_ = order != lastOrder_ || !lastAsc_;
    lastOrder_ = order;
    Fill();
}

void OtherRidersList::openRow(int index) {
    const RiderRow row = rows_.at(index);
    if (manager->currentWindow == cardWindow()) {
        // Back to the list first: an unknown rider only opens the scouting panel, which would
        // otherwise stand beside the old card.
        manager->ChangeWindow(listWindow(manager->currentWindow));
    }
    card()->OpenOtherRider(row.code, row.scouted);
}

void OtherRidersList::Close(int window) {
    // Read before leave(), which closes the panel. If only the offer was open, the list stays.
    const bool hidesOffer = card()->scoutPanel()->isOpen();
    card()->leave();
    if (window == cardWindow()) {
        manager->ChangeWindow(listWindow(window));
    } else if (!hidesOffer) {
        manager->ChangeWindow(windowBehindAll(window));
    }
}

int OtherRidersList::windowBehindAll(int window) const {
    const QList<int>& market = manager->windowsOf(manager->screen<TransferMarketScreen>());
    const auto isInMarket = [&](int each) {
        return market.contains(each) || manager->windowBehind(each) == market.first();
    };
    int way = manager->wayBack(window);
    const bool isSearch = market.contains(way) && way != market.first();
    // A single step is enough outside the market, or between two of its windows when the way back
    // isn't its first. Otherwise the loop goes on: if 28 is the first, portfolio 29 with 28 and
    // then 0 on its way back ends at 0.
    if (!isInMarket(window) || (isSearch && market.contains(window))) return way;
    while (isInMarket(way)) way = manager->wayBack(way);
    return way;
}

#include "moc_other_riders_list.cpp"
