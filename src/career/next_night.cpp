/*
 * Works out what the coming night will cost and bring and stores it as the day's figures, without
 * moving money. `foreseeNight` picks one of three ways: outside the hub the figures come from the
 * club costs, the hub counts staff, bikes and vehicles by its own rules, and the hub's last night
 * looks at next season's people instead.
 */
#include "next_night.h"

#include "bike_material.h"
#include "club_costs.h"
#include "daily_upkeep.h"
#include "day_phase.h"
#include "finance_ledger.h"
#include "rider_readers.h"
#include "salary_rules.h"
#include "save_slots.h"
#include "staff_contracts.h"
#include "team_store.h"
#include "vehicle_fleet.h"

#include <numeric>

namespace {

void foreseeLastNight(Connection& connection) {
    const QList<RiderItem> nextSquad = nextSeasonSquad(connection, playerTeam(connection));
    // The salary is divided rider by rider and then added, in the same order as in
    // `RecalculateSquadSalary`.
    const int riders = std::accumulate(
        nextSquad.begin(), nextSquad.end(), 0,
        [](int sum, const RiderItem& rider) { return sum + rider.Contract.Salary / wageDays; });
    setDayFigure(connection, Account::riderWages, -riders);
    setDayFigure(connection, Account::youthWages, -dailyYouthWages(connection, 1));
    setDayFigure(connection, Account::staff, -dailyStaffPay(connection, 1));
    setDayFigure(connection, Account::fleetAndMaterial, 0);
}

}  // namespace

void foreseeNight(Connection& connection, int day) {
    const bool isHub = frontEnd(connection) == FrontEnd::hub;
    UpdateSponsorShare(connection);
    // The sponsors' share is stored before this branch, because the last night needs it too.
    if (isHub && day >= daysOfSeason) return foreseeLastNight(connection);
    UpdateSquadSalary(connection);
    UpdateSubSalary(connection);
    if (!isHub) return UpdateMaterialAndFleetCost(connection);
    setDayFigure(connection, Account::staff, -dailyStaffPay(connection));
    setDayFigure(connection, Account::fleetAndMaterial,
                 -dailyBikeCost(connection) - dailyFleetCost(connection));
}
