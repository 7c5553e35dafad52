/*
 * Keeps the rows of the page, the order of the squad and the chosen line-up in step. Each change
 * ends in show(), which sorts the race's squad itself, then rebuilds both the line-up and the rows
 * from it. Choices live in the shared plan and not in the rows, so a row only pictures the plan as
 * of the last show().
 */
#include "line_up_screen.h"

#include "race_day.h"
#include "skills.h"

void LineUpScreen::OpenPreRider() {
    FillPreRaceSquad();
    manager->ChangeWindow(RaceEntryScreen::riderWindow);
    emit openedAnew();
}

void LineUpScreen::FillPreRaceSquad() { show(); }

/// Shows the riders in the chosen order, which is that of the line-up as well.
void LineUpScreen::show() {
    sort();
    QList<int>& lineUp = plan().riderList;
    // The line-up is emptied and refilled in the order of the sorted squad; a code that is no
    // longer in the squad drops out here.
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

void LineUpScreen::sort() {
    QList<RiderItem>& riders = race()->preSquadList;
    const int block = manager->currentBlock;
    // Numbers below Today are keys of RiderSort; the columns from Today on need a value worked out
    // for each rider.
    if (order_ < Today) return sortRiders(riders, RiderSort::Key(order_), descending_, block);
    const auto skill = decisiveSkill(race()->shownType()).value;
    const auto valueOf = [&](const RiderItem& rider) -> double {
        if (order_ == StageSkill) return rider.Stats.*skill;
        return order_ == Today ? raceDayAverage(rider, block) : EntryRider(*manager, rider).tiredness;
    };
    sortRiders(riders, valueOf, descending_);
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
    constexpr std::array<int, 9> columns = {RiderSort::Surname,
                                            RiderSort::Age,
                                            RiderSort::Morale,
                                            RiderSort::Condition,
                                            RiderSort::Form,
                                            RiderSort::Average,
                                            Today,
                                            StageSkill,
                                            Tiredness};
    if (std::find(columns.begin(), columns.end(), type) == columns.end()) return;
    descending_ = type == order_ && !descending_;
    order_ = type;
    show();
}

void LineUpScreen::Suggest() {
    QList<RiderItem> free = race()->preSquadList;
    for (const FullRaceItem& later : race()->laterRaces()) {
        // Leaves at least minRiders for this race. With 20 free, a minimum of 6 and a maximum of
        // 8, the first later race may keep 8 and the next min(8, 12 - 6) = 6, which leaves 6.
        const int most = std::min(maxRiders, static_cast<int>(free.size()) - minRiders);
        if (most < minRiders) break;  // there aren't enough for both
        const QList<int> kept = suggestLineUp(free, later, manager->currentBlock, most);
        free.removeIf([&](const RiderItem& rider) { return kept.contains(rider.RiderCode); });
    }
    plan().riderList = suggestLineUp(free, plan().race, manager->currentBlock, maxRiders);
    show();
}

#include "moc_line_up_screen.cpp"
