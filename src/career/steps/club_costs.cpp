/*
 * Works out from the tables what the player's club pays and earns in a day. The same calculations
 * serve two ends: the `Update` functions store them as today's figure, the `Pay` functions book
 * them as money. Costs are calculated as positive amounts and get their minus sign only when they
 * are handed on.
 */
#include "club_costs.h"

#include "daily_upkeep.h"
#include "finance_ledger.h"
#include "salary_rules.h"
#include "save_slots.h"
#include "sponsor_contracts.h"
#include "team_store.h"
#include "vehicle_effects.h"
#include "youth_squad.h"

namespace {

constexpr std::array<int, vehicleLevels> fleetCosts = {10000, 11000, 12000, 14000, 16000,
                                                       18000, 21000, 24000, 27000, 30000};
constexpr int materialCost = 10000;

}  // namespace

// Each salary is divided by itself and then added; with whole numbers, dividing the sum could give
// another amount. Without riders the sum is null, which `coalesce` turns into 0.
int RecalculateSquadSalary(Connection& connection) {
    return connection
        .value(
            "SELECT coalesce(sum(Salary / ?), 0) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
            " WHERE TeamCode = ?",
            wageDays, playerTeam(connection))
        .toInt();
}

int RecalculateSubSalary(Connection& connection) {
    if (frontEnd(connection) == FrontEnd::hub) return dailyYouthWages(connection);
    // Youths under 19 get the wage for 18, all others the one for 19, however old they are.
    return connection
        .value("SELECT coalesce(sum(iif(Age < 19, ?, ?)), 0) FROM Juvenil WHERE TeamCode = ?",
               youthWage(18) / wageDays, youthWage(19) / wageDays, playerTeam(connection))
        .toInt();
}

int fleetCost(int level) {
    if (level < 1 || level > static_cast<int>(fleetCosts.size())) {
        throw Failure(QString("There are no vehicles of level %1").arg(level));
    }
    // Levels begin at 1 and the array at 0: level 3 reads index 2, which is 12000.
    return fleetCosts[level - 1];
}

// `Contract` holds the level that is paid for. One level above 10 makes the whole calculation
// throw.
int CalculateFleetCost(Connection& connection) {
    int cost = 0;
    Statement fleets = connection.query("SELECT Contract FROM Fleet WHERE Contract > 0");
    while (fleets.next()) cost += fleetCost(fleets.integer(0));
    return cost;
}

// The base cost is due even without a bike under contract. Bikes of grade 1, 3 and 4 add 0, 2 and
// 3 grades: 10000 + 5 * 500 = 12500.
int CalculateMaterialCost(Connection& connection) {
    return connection
        .value("SELECT ?1 + coalesce(sum(Gama - 1), 0) * ?2 FROM Bike WHERE Contract > 0", materialCost,
               improvedBikeCost)
        .toInt();
}

void UpdateSquadSalary(Connection& connection) {
    setDayFigure(connection, Account::riderWages, -RecalculateSquadSalary(connection));
}

void UpdateSubSalary(Connection& connection) {
    setDayFigure(connection, Account::youthWages, -RecalculateSubSalary(connection));
}

void UpdateSponsorShare(Connection& connection) {
    setDayFigure(connection, Account::sponsors, dailySponsorMoney(connection));
}

void UpdateMaterialAndFleetCost(Connection& connection) {
    setDayFigure(connection, Account::fleetAndMaterial,
                 -CalculateFleetCost(connection) - CalculateMaterialCost(connection));
}

// Calculates anew instead of booking the stored figures, so a figure that is out of date doesn't
// change what is paid.
void PaySquads(Connection& connection) {
    bookMoney(connection, Account::riderWages, -RecalculateSquadSalary(connection));
    bookMoney(connection, Account::youthWages, -RecalculateSubSalary(connection));
}

void PayMaterialAndFleets(Connection& connection) {
    bookMoney(connection, Account::fleetAndMaterial,
              -CalculateFleetCost(connection) - CalculateMaterialCost(connection));
}
