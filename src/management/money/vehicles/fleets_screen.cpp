#include "fleets_screen.h"

#include "ads.h"
#include "club_costs.h"
#include "club_deals.h"
#include "sqlite_control.h"

namespace {

constexpr int fleetsWindow = 23;

struct LevelRules {
    int car, van, caravan, bus, truck, bigTruck;
    int recovery;               ///< out of 10
    int fatigue, satisfaction;  ///< percent
};
constexpr std::array levels = {
    // clang-format off
    LevelRules{2, 1, 2, 0, 1, 0,   1,  0,  0},
    LevelRules{2, 2, 2, 0, 1, 0,   2,  5,  0},
    LevelRules{3, 2, 2, 0, 1, 0,   3,  5,  5},
    LevelRules{3, 3, 2, 0, 1, 0,   4, 10,  5},
    LevelRules{3, 3, 2, 0, 2, 0,   5, 10, 10},
    LevelRules{3, 3, 0, 1, 2, 0,   6, 15, 10},
    LevelRules{3, 3, 0, 1, 0, 1,   7, 15, 15},
    LevelRules{4, 3, 0, 1, 0, 1,   8, 20, 15},
    LevelRules{4, 4, 0, 1, 0, 1,   9, 20, 20},
    LevelRules{4, 4, 0, 1, 0, 2,  10, 25, 25},
    // clang-format on
};
constexpr int highestLevel = levels.size();

}  // namespace

FleetLevel FleetsScreen::describe(int level) const {
    if (level < 1 || level > highestLevel) return {};
    const LevelRules& rules = levels[level - 1];
    return {level,
            manager->salaries.ParseMoney(fleetCost(level)),
            {rules.car, rules.van, rules.caravan, rules.bus, rules.truck, rules.bigTruck},
            rules.recovery,
            rules.fatigue,
            rules.satisfaction};
}

QList<FleetLevel> FleetsScreen::fleets() const { return {describe(levelOf(0)), describe(levelOf(1))}; }

QList<FleetLevel> FleetsScreen::nextLevels() const {
    return {describe(levelOf(0) + 1), describe(levelOf(1) + 1)};
}

void FleetsScreen::OpenFleets() {
    manager->ChangeWindow(fleetsWindow);
    FillFleets();
}

// Improvements

void FleetsScreen::ImproveFleet(int index) {
    if (levelOf(index) >= highestLevel) return;
    improving_ = index;
    improvement_ = describe(levelOf(index) + 1);
    emit asked();
    improveFleetTween_.open();
}

void FleetsScreen::ImproveFleetToken() {
    constexpr int price = 1;
    if (improveFleetTween_.isOpen() && manager->hasTokens(price)) improve(improving_ + 1, price);
}

void FleetsScreen::ImproveFleetAd() {
    if (!improveFleetTween_.isOpen()) return;
    manager->SuperLock();
    manager->uAds->ImproveFleetAd([this, fleet = improving_ + 1] { ReturnFromImproveFleetAd(fleet); });
}

void FleetsScreen::improve(int fleet, int tokens) {
    manager->SuperLock();
    const auto work = [&] {
        inTransaction(manager->db(), [&](Connection& connection) {
            improveFleet(connection, fleet, fleetCost(levelOf(fleet - 1) + 1));
            addTokens(connection, -tokens);
            UpdateMaterialAndFleetCost(connection);
        });
    };
    if (!succeeded(failureOf(work), "ImproveFleet: ")) return manager->tellFailure();
    manager->fleets = manager->sqLite->FleetBasicData(manager->db());
    FillFleets();
    manager->LoadFinancesHome(true);
    manager->refreshHome();
    CloseImproveFleet();
}

#include "moc_fleets_screen.cpp"
