#include "team_support.h"

#include "race_bike.h"
#include "sqlite_control.h"

#include <algorithm>

namespace {

constexpr int standardBike = 1;
constexpr int bikeMechanic = 2;  // a mechanic's speciality

/// "3-5" is bonus 3; what it cost follows.
int bonusOf(const QString& text) { return text.section('-', 0, 0).toInt(); }

}  // namespace

TeamSupport supportOf(SQLiteControl& sqLite, const RaceTeamItem& team, const QList<StrategyItem>& orders) {
    const QString& db = sqLite.paths[0];
    TeamSupport support;
    const auto own = std::find_if(orders.begin(), orders.end(),
                                  [&](const StrategyItem& row) { return row.TeamCode == team.TeamCode; });
    int bike = standardBike;
    if (own != orders.end()) {
        support.bonuses = {bonusOf(own->Bonus1), bonusOf(own->Bonus2)};
        if (own->Bike != 0) bike = own->Bike;
    }
    SelectedBike stored = sqLite.GetSelectedBike(db, bike);
    if (stored.Code == 0) stored.Code = standardBike;  // a club without a maker rides plain bikes
    support.bike = raceBike(stored);

    const RaceMechanicItem mechanic =
        team.Mechanic == 0 ? RaceMechanicItem() : sqLite.GetRaceMechanics(team.Mechanic, db);
    if (mechanic.MechanicCode != 0) {
        const float quality =
            mechanic.Media +
            (mechanic.Spec == bikeMechanic ? 10 * static_cast<float>(mechanic.SpecAbility) : 0);
        support.mechanic = (quality - 50) / 2000 + 1;
    }
    return support;
}

void applyBonus(int bonus, RiderItem& rider) {
    const auto raise = [](float& skill) { skill = std::min(100.0F, skill * 1.03F); };
    switch (bonus) {
        case 1:
            return raise(rider.Stats.AltaMontana);
        case 2:
            return raise(rider.Stats.Llano);
        case 3:
            return raise(rider.Stats.Contra);
        case 4:
            return raise(rider.Stats.Paves);
        case 5:
            return raise(rider.Stats.Descenso);
        case 6:
            return raise(rider.Stats.Sprint);
        case 7:
            rider.Status.Condition = std::min(100.0F, rider.Status.Condition + 10);
            return;
        default:
            return;
    }
}

float shapeOf(const StatusItem& status, int block) {
    return (80 + status.Morale * 0.2F) / 100 * (80 + static_cast<float>(status.FormArray[block]) * 0.25F) /
           100 * (100 - 0.1F * static_cast<float>(status.TirednessArray[block] - 50)) / 100;
}
