/*
 * Works out what the player's team adds to its riders, and what a rider's state on the day makes
 * of him. supportOf finds the player's team and reads its bike, mechanic and bonuses; startDay
 * then applies the bonuses to a rider. The two functions at the end turn stored morale, form and
 * tiredness into factors.
 */
#include "team_support.h"

#include "race_bike.h"
#include "random.h"
#include "sqlite_control.h"
#include "staff_at_race.h"
#include "stage_bonus.h"

#include <algorithm>

namespace {

constexpr int standardBike = 1;

TeamSupport supportOf(SQLiteControl& sqLite, const RaceTeamItem& team, const QList<StrategyItem>& orders) {
    const QString& db = sqLite.paths[0];
    TeamSupport support;
    // Bonuses and bike are taken from the first row of the team, whichever rider it belongs to.
    const auto own = std::find_if(orders.begin(), orders.end(),
                                  [&](const StrategyItem& row) { return row.TeamCode == team.TeamCode; });
    int bike = standardBike;
    if (own != orders.end()) {
        support.bonuses = {storedBonus(own->Bonus1), storedBonus(own->Bonus2)};
        // 0 means that no bike was chosen.
        if (own->Bike != 0) bike = own->Bike;
    }
    SelectedBike stored = sqLite.GetSelectedBike(db, bike);
    if (stored.Code == 0) stored.Code = standardBike;  // a club without a maker rides plain bikes
    support.bike = raceBike(stored);

    const RaceMechanicItem mechanic =
        team.Mechanic == 0 ? RaceMechanicItem() : sqLite.GetRaceMechanics(team.Mechanic, db);
    if (mechanic.MechanicCode != 0) {
        // The mechanic's value is a percentage: 4 gives a factor of 1.04. Without a mechanic the
        // factor stays 1.
        support.mechanic = 1 + mechanicAtRace(mechanic.Media, mechanic.Spec, mechanic.SpecAbility) / 100;
    }
    return support;
}

}  // namespace

TeamSupport supportOf(SQLiteControl& sqLite, QList<RaceTeamItem>& teams, int playerTeam,
                      const QList<StrategyItem>& orders) {
    TeamSupport support;
    for (RaceTeamItem& team : teams) {
        // Set for every team, so a mark from before is cleared as well.
        team.isPlayer = team.TeamCode == playerTeam;
        if (team.isPlayer) support = supportOf(sqLite, team, orders);
    }
    return support;
}

void startDay(RiderItem& rider, bool isPlayer, const TeamSupport& support, RivalsMorale rivals) {
    float& morale = rider.Status.Morale;
    if (isPlayer) {
        // Each call raises the rider again, so he must go through this once per stage.
        for (const int bonus : support.bonuses) applyBonus(bonus, rider);
    } else if (rivals == RivalsMorale::good) {
        morale = static_cast<float>(Random::source().real(95, 100));
    }
    morale = std::min(100.F, morale);
}

float tirednessFactor(const StatusItem& status, int block) {
    return 1 - 0.002F * static_cast<float>(std::max(0, status.TirednessArray[block] - 50));
}

float shapeOf(const StatusItem& status, int block) {
    // Morale 100, form 80 and tiredness 50 give exactly 1. Morale 50 and tiredness 70 give 0.9 * 1
    // * 0.98 = 0.882. Tiredness isn't cut off at 50 here: 0 gives 1.05 for the last factor.
    return (80 + status.Morale * 0.2F) / 100 * (80 + static_cast<float>(status.FormArray[block]) * 0.25F) /
           100 * (100 - 0.1F * static_cast<float>(status.TirednessArray[block] - 50)) / 100;
}
