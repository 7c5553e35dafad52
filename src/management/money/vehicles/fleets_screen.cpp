#include "fleets_screen.h"

#include "ads.h"
#include "club_costs.h"
#include "club_deals.h"
#include "sqlite_control.h"
#include "vehicle_effects.h"

namespace {

constexpr int fleetsWindow = 23;

/// By level: cars, vans, motorhomes, buses, trucks and large trucks.
constexpr std::array<std::array<int, 6>, vehicleLevels> vehicles = {{
    {2, 1, 2, 0, 1, 0},
    {2, 2, 2, 0, 1, 0},
    {3, 2, 2, 0, 1, 0},
    {3, 3, 2, 0, 1, 0},
    {3, 3, 2, 0, 2, 0},
    {3, 3, 0, 1, 2, 0},
    {3, 3, 0, 1, 0, 1},
    {4, 3, 0, 1, 0, 1},
    {4, 4, 0, 1, 0, 1},
    {4, 4, 0, 1, 0, 2},
}};

}  // namespace

int ridersVehicle(int level) {
    constexpr int motorhome = 2, bus = 3;
    return level >= 1 && level <= vehicleLevels && vehicles[level - 1][bus] > 0 ? bus : motorhome;
}

int vehicleOfRange(int range) {
    constexpr int car = 0, van = 1, bus = 3;
    return range == 3 ? bus : range == 2 ? van : car;
}

FleetLevel FleetsScreen::describe(int level) const {
    if (level < 1 || level > vehicleLevels) return {};
    const auto& fleet = vehicles[level - 1];
    const VehicleEffects effects = vehicleEffects(level);
    return {level,
            manager->salaries.ParseMoney(fleetCost(level)),
            manager->salaries.ParseMoney(fleetCost(level) - (level > 1 ? fleetCost(level - 1) : 0)),
            {fleet.begin(), fleet.end()},
            effects.recovery,
            effects.fatigue,
            effects.satisfaction};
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
    if (levelOf(index) >= vehicleLevels) return;
    improving_ = index;
    improvement_ = describe(levelOf(index) + 1);
    emit asked();
    improveFleetTween_.open();
}

bool FleetsScreen::isTooLate() const { return manager->isSeasonOver(); }

void FleetsScreen::ImproveFleetToken() {
    if (improveFleetTween_.isOpen() && !isTooLate()) improve(improving_ + 1, 1);
}

void FleetsScreen::ImproveFleetAd() {
    if (!improveFleetTween_.isOpen() || isTooLate()) return;
    manager->SuperLock();
    manager->uAds->ImproveFleetAd([this, fleet = improving_ + 1] { ReturnFromImproveFleetAd(fleet); });
}

void FleetsScreen::improve(int fleet, int tokens) {
    manager->SuperLock();
    const auto improvement = [=, cost = fleetCost(levelOf(fleet - 1) + 1)](Connection& connection) {
        improveFleet(connection, fleet, cost);
    };
    manager->spend({.tokens = tokens}, improvement, [this] {
        manager->fleets = manager->sqLite->FleetBasicData(manager->db());
        FillFleets();
        manager->refreshHome();
        CloseImproveFleet();
    });
}

#include "moc_fleets_screen.cpp"
