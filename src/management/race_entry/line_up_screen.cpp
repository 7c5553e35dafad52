#include "line_up_screen.h"

#include "race_day.h"

void LineUpScreen::OpenPreRider() {
    FillPreRaceSquad();
    manager->ChangeWindow(RaceEntryScreen::riderWindow);
    emit openedAnew();
}

void LineUpScreen::FillPreRaceSquad() { show(); }

/// Shows the riders in the chosen order, which is that of the line-up as well.
void LineUpScreen::show() {
    sortRiders(race()->preSquadList, order_, descending_, manager->currentBlock);
    QList<int>& lineUp = plan().riderList;
    const QList<int> chosen = std::exchange(lineUp, {});
    QList<LineUpRider> rows;
    for (const RiderItem& rider : race()->preSquadList) {
        LineUpRider row(*manager, rider);
        row.rides = chosen.contains(rider.RiderCode);
        if (row.rides) lineUp.append(rider.RiderCode);
        rows.append(row);
    }
    rows_.set(rows);
    emit changed();
}

void LineUpScreen::SelectRider(int row) {
    QList<int>& lineUp = plan().riderList;
    const auto& [rider, rides] = std::pair(rows_.at(row).code, rows_.at(row).rides);
    if (rides) {
        lineUp.removeOne(rider);
    } else if (lineUp.size() < maxRiders) {
        lineUp.append(rider);
    }
    show();
}

void LineUpScreen::ReorderSquad(int type) {
    constexpr std::array columns = {RiderSort::Surname, RiderSort::Age, RiderSort::Morale,
                                    RiderSort::Condition, RiderSort::Average};
    const auto order = static_cast<RiderSort::Key>(type);
    if (std::find(columns.begin(), columns.end(), order) == columns.end()) return;
    descending_ = order == order_ && !descending_;
    order_ = order;
    show();
}

void LineUpScreen::Suggest() {
    QList<RiderItem> free = race()->preSquadList;
    for (const FullRaceItem& later : race()->laterRaces()) {
        const int most = std::min(maxRiders, static_cast<int>(free.size()) - minRiders);
        if (most < minRiders) break;  // there aren't enough for both
        const QList<int> kept = suggestLineUp(free, later, manager->currentBlock, most);
        free.removeIf([&](const RiderItem& rider) { return kept.contains(rider.RiderCode); });
    }
    plan().riderList = suggestLineUp(free, plan().race, manager->currentBlock, maxRiders);
    show();
}

#include "moc_line_up_screen.cpp"
