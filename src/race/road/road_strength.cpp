// What riding costs, in all road races.

#include "road_state.h"
#include "stage_plan.h"
#include "stamina.h"

#include <algorithm>

namespace {

/// Helpers of a leader or sprinter tire a little sooner, those whom they guard later.
float protectionFactor(const RoadRiderItem& rider) {
    // rideBeside sets protection on both riders of a pair, so one flag serves both: the guarded
    // rider pays 0.9 or 0.95 of the effort while his helper pays 1.1 or 1.05.
    if (!rider.protection) return 1;
    switch (static_cast<StageRole>(rider.Role)) {
        case StageRole::leader:
            return 0.9F;
        case StageRole::sprinter:
            return 0.95F;
        case StageRole::domestique:
            return 1.1F;
        case StageRole::launcher:
            return 1.05F;
        default:
            return 1;
    }
}

}  // namespace

void spendCondition(RoadRiderItem& rider, float km, float fatigueBonus, bool isSprint) {
    if (km <= 0 || rider.currentOrder == RoadOrder::exhausted) return;
    if (rider.currentEffort > easyEffort) {
        const float effort = km * fatigueBonus * protectionFactor(rider) *
                             (rider.currentEffort - easyEffort) * rider.Tirednessmult;
        rider.Condition -= effort * staminaPerKm(rider.Slope);
        // A sprint is charged on top of the cost by slope, at the same rate on every road.
        if (isSprint) rider.Condition -= effort * 2.5F;
    }
    // Only asks for the order. Push, EscapeNow and CancelAllShit test incomingOrder so that they
    // don't overwrite it.
    if (rider.Condition < 0) rider.incomingOrder = RoadOrder::exhausted;
}

float recoveryAt(float effort) {
    struct Row {
        float effort, change;  // up to this effort
    };
    static constexpr Row rows[] = {{0.5F, 25}, {0.6F, 20}, {0.7F, 10}, {0.8F, 5}, {0.9F, 2}, {1, -2}};
    // Takes the first row that reaches the effort, so the rows must stay in rising order: 0.65
    // falls in the row of 0.7 and gives 10. Above 1 no row fits and nothing changes.
    const auto* row = std::ranges::find_if(rows, [&](const Row& one) { return effort <= one.effort; });
    return row == std::end(rows) ? 0 : row->change;
}
