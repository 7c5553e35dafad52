#pragma once

#include "race_records.h"
#include "rider_records.h"

#include <array>

/// The races that riders name as their objectives in talks. Who lacks some in his contract draws three
/// others, once: in all talks with him they are the same until the management scene is loaded again.
class ObjectiveRaces {
public:
    struct RiderRace {
        int riderCode = 0;
        int obj1 = 0;
        int obj2 = 0;
        int obj3 = 0;
    };

    QList<int> raceCodes;  ///< in a new order after each draw
    QList<RiderRace> renewRaces;

    std::array<int, 3> drawnFor(const RiderItem& rider, const QList<FullRaceItem>& races);
};
