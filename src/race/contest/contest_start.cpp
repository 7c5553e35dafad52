// Before the start: where the computer's riders will act, and how strong their teams are.

#include "contest_field.h"
#include "random.h"
#include "stage_plan.h"

#include <algorithm>

namespace {

void drawBotZones(ContestField& race) {
    const int length = race.length() / 1000;
    constexpr std::array beforeFinish = {60, 40, 20, 5};  // km
    const auto around = [&](int km) { return static_cast<int>(km * race.chance.real(0.9, 1.1)); };
    race.botZones[0] = around(30);
    for (int i = 0; i < 3; ++i) race.botZones[i + 1] = around(length - beforeFinish[i]);
    race.botZones[4] = length - beforeFinish[3];
}

/// A team is as strong as its best leader or sprinter is among all of them.
void setTeamLevels(ContestField& race) {
    constexpr std::array lastRanks = {3, 5, 10};  // of each level but the last
    QHash<int, int> levels;
    for (const RoadRiderItem& rider : race.stage.riders) {
        const int rank = std::max(rider.LeaderPos, rider.SprinterPos);
        if (rank == 0) continue;
        const auto* row = std::ranges::lower_bound(lastRanks, rank);
        int& level = levels[rider.teamID];
        const int own = 1 + static_cast<int>(row - lastRanks.begin());
        level = level == 0 ? own : std::min(level, own);
    }
    for (const RoadRiderItem& rider : race.stage.riders) race.of(rider).level = levels.value(rider.teamID, 4);
}

}  // namespace

ContestField::ContestField(RoadStage stageToRide, const Course& road, Random& random,
                           const ContestRules& differences)
    : RoadState(std::move(stageToRide), road, random), rules(differences), own(stage.riders.size()) {
    for (ContestRider& rider : own) {
        rider.Position = rider.OldPosition = static_cast<float>(chance.real(0, 4));
    }
    drawBotZones(*this);
    setTeamLevels(*this);
}

std::vector<RoadRiderItem*> ContestField::racersOf(int group) const {
    std::vector<RoadRiderItem*> riders;
    std::ranges::copy_if(order, std::back_inserter(riders), [&](const RoadRiderItem* rider) {
        return rider->currentGroup == group && isRacing(*rider);
    });
    return riders;
}
