/*
 * Draws three races for a rider who has no draw yet and returns the remembered draw afterwards.
 * The codes are taken from the races given at the first draw; later lists are not looked at.
 */
#include "objective_races.h"

#include "random.h"

#include <algorithm>

std::array<int, 3> ObjectiveRaces::drawnFor(const RiderItem& rider, const QList<FullRaceItem>& races) {
    auto draw = std::find_if(renewRaces.begin(), renewRaces.end(),
                             [&](const RiderRace& each) { return each.riderCode == rider.RiderCode; });
    if (draw == renewRaces.end()) {
        if (raceCodes.isEmpty()) {
            for (const FullRaceItem& race : races) raceCodes.append(race.RaceCode);
        }
        Random::source().shuffle(raceCodes);
        QList<int> others = raceCodes;
        const ContractItem& contract = rider.Contract;
        // With order 4, 7, 9, 2 and objective 7 the draw is 4, 9, 2; places left empty become 0.
        for (const int code : {contract.Objetivo1, contract.Objetivo2, contract.Objetivo3}) {
            others.removeOne(code);
        }
        renewRaces.append({rider.RiderCode, others.value(0), others.value(1), others.value(2)});
        draw = renewRaces.end() - 1;
    }
    return {draw->obj1, draw->obj2, draw->obj3};
}
