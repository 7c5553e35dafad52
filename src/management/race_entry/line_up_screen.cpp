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
    plan().riderList = suggestLineUp(race()->preSquadList, plan().race, manager->currentBlock, maxRiders);
    show();
}

#include "moc_line_up_screen.cpp"
