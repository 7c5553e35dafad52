/*
 * Keeps what each rider is to do on the stage and shows it as rows. The orders in the plan are
 * what counts: every change is written there first, and showOrders then copies them into the rows.
 * LoadStrategyData must run before the rest, since it puts orders and rows into the same sequence,
 * so that one row number fits both. A role is chosen in two steps, with OpenRolePopUp fixing the
 * rider and SelectRole writing to him.
 */
#include "stage_strategy_screen.h"

#include "stage_roles.h"

#include <algorithm>

void StageStrategyScreen::OpenStrategy() {
    LoadStrategyData();
    manager->ChangeWindow(RaceEntryScreen::strategyWindow);
}

void StageStrategyScreen::LoadStrategyData() {
    const QList<RiderItem> lineUp = race()->lineUp();
    plan().orders = ordersFor(lineUp);
    QList<StrategyRider> rows;
    for (const RiderItem& rider : lineUp) rows.append({*manager, rider});
    rows_.set(rows);
    showOrders();
}

QList<RiderOrders> StageStrategyScreen::ordersFor(const QList<RiderItem>& lineUp) const {
    const QList<RiderOrders>& given = plan().orders;
    QList<RiderOrders> kept;  // the line-up may have been sorted meanwhile
    for (const RiderItem& rider : lineUp) {
        const auto order = std::ranges::find(given, rider.RiderCode, &RiderOrders::riderCode);
        if (order != given.end()) kept.append(*order);
    }
    // Old orders survive only if they cover exactly the same riders. One swapped rider among eight
    // leaves seven kept, which is too few; a line-up cut from eight to seven matches its own size
    // but not the eight given.
    return kept.size() == lineUp.size() && kept.size() == given.size() ? kept : firstOrders(lineUp);
}

QList<RiderOrders> StageStrategyScreen::firstOrders(const QList<RiderItem>& lineUp) const {
    QList<RiderOrders> orders = proposeRoles(lineUp);
    // Only the role is cleared here; whatever else was proposed stays.
    if (isTimeTrial() || !race()->isGuided()) {
        for (RiderOrders& rider : orders) rider.role = StageRole::none;
    }
    return orders;
}

void StageStrategyScreen::showOrders() {
    for (int i = 0; i < rows_.size(); ++i) {
        StrategyRider row = rows_.at(i);
        row.orders = plan().orders[i];
        row.mood = moodOf(row, row.orders.role);
        row.mountainHolder = holderFor(row.code, &RiderOrders::mountain);
        row.pointsHolder = holderFor(row.code, &RiderOrders::points);
        rows_.put(i, row);
    }
    emit changed();
}

float StageStrategyScreen::moodOf(const StrategyRider& rider, StageRole role) const {
    return satisfactionWith(role, rider.contractRole, plan().race.Stages);
}

bool StageStrategyScreen::stratOK() const {
    const QList<RiderOrders>& orders = plan().orders;
    // The size is compared as well because none_of is true for an empty list.
    return orders.size() == plan().riderList.size() &&
           (isTimeTrial() || std::none_of(orders.begin(), orders.end(), [](const RiderOrders& rider) {
                return rider.role == StageRole::none;
            }));
}

// Roles

void StageStrategyScreen::Suggest() {
    plan().orders = suggestRoles(race()->lineUp(), plan().race.Stages);
    showOrders();
}

void StageStrategyScreen::OpenRolePopUp(int row) {
    chosen_ = rows_.at(row);
    roles_.clear();
    for (int number = 1; number <= stageRoles; ++number) {
        const auto role = static_cast<StageRole>(number);
        const RoleLock lock = lockOf(role, chosen_.code, plan().orders);
        roles_.append({number, lock.isLocked, nameOf(lock.holder), moodOf(chosen_, role)});
    }
    emit changed();
    rolePopUp_.open();
}

QString StageStrategyScreen::nameOf(int rider) const {
    for (const StrategyRider& row : rows_.list()) {
        if (row.code == rider) return row.firstName + ' ' + row.surname;
    }
    return {};
}

void StageStrategyScreen::SelectRole(int role) {
    // Roles count from 1, their offers from 0.
    if (!rolePopUp_.isOpen() || roles_.value(role - 1).isLocked) return;
    for (RiderOrders& rider : plan().orders) {
        if (rider.riderCode == chosen_.code) rider.role = static_cast<StageRole>(role);
    }
    showOrders();
    CloseRolePopUp();
}

// Orders

QString StageStrategyScreen::holderFor(int rider, Order order) const {
    // With guidance no holder is reported, which is what lets giveToOne move the order straight to
    // another rider.
    if (race()->isGuided()) return {};
    const auto holder = std::ranges::find(plan().orders, true, order);
    return holder == plan().orders.end() || holder->riderCode == rider ? QString()
                                                                       : nameOf(holder->riderCode);
}

void StageStrategyScreen::giveToOne(int row, Order order) {
    // Read before the loop clears the order for everybody. A press on the rider who has it gives
    // false, so afterwards nobody has it.
    const bool on = !(plan().orders[row].*order);
    if (!holderFor(plan().orders[row].riderCode, order).isEmpty()) return;
    for (RiderOrders& rider : plan().orders) rider.*order = false;
    plan().orders[row].*order = on;
    showOrders();
}

void StageStrategyScreen::flip(int row, Order order) {
    plan().orders[row].*order = !(plan().orders[row].*order);
    showOrders();
}

#include "moc_stage_strategy_screen.cpp"
