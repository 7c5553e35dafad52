/*
 * Draws three objective races for a rider and remembers them, so that asking again gives the same
 * ones.
 */
#include "objective_races.h"

#include "random.h"

#include <algorithm>

std::array<int, 3> ObjectiveRaces::drawnFor(int riderCode, const QList<FullRaceItem>& races) {
    auto draw = std::find_if(renewRaces.begin(), renewRaces.end(),
                             [&](const RiderRace& each) { return each.riderCode == riderCode; });
    if (draw == renewRaces.end()) {
        if (raceCodes.isEmpty()) {
            for (const FullRaceItem& race : races) raceCodes.append(race.RaceCode);
        }
        Random::source().shuffle(raceCodes);
        // With fewer than three races, value fills the missing places with 0.
        renewRaces.append({riderCode, raceCodes.value(0), raceCodes.value(1), raceCodes.value(2)});
        draw = renewRaces.end() - 1;
    }
    return {draw->obj1, draw->obj2, draw->obj3};
}
