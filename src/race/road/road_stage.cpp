/*
 * Turns the morning of a stage into a field of riders ready to race. It copies the morning,
 * shuffles the riders and fills one starter for each: identity first, then abilities through the
 * function passed in, then orders. Roles are ranked last, since that compares the whole field.
 */
#include "road_stage.h"

#include "random.h"
#include "slopes.h"
#include "stage_plan.h"

#include <algorithm>

namespace {

// Turns percentages into factors: a quality of 104 becomes 1.04. The mountain quality fills the
// first two shares.
BikeShares sharesOf(const SelectedBike& bike) {
    const auto share = [](int quality) { return static_cast<float>(quality) / 100; };
    const float mountain = share(bike.Montana);
    return {mountain, mountain, share(bike.Llano), share(bike.Paves), share(bike.Sprint)};
}

// Every rider gets his role, but the four aims are copied for the player's riders only; for the
// others they stay false.
void take(const StrategyItem& orders, RoadRiderItem& rider) {
    rider.Role = orders.Role;
    if (!rider.isPlayer) return;
    rider.stratMountain = orders.Mountain == 1;
    rider.stratPoints = orders.Points == 1;
    rider.stratEscape = orders.Escapes == 1;
    rider.stratAttack = orders.Attacks == 1;
}

}  // namespace

// Sorts pointers, so the riders keep their grid order. Equal averages rank in that order too, and
// a rank of 0 means that he hasn't this role.
void rankRoles(std::deque<RoadRiderItem>& riders) {
    std::vector<RoadRiderItem*> byAverage;
    for (RoadRiderItem& rider : riders) byAverage.push_back(&rider);
    std::ranges::stable_sort(byAverage, std::greater(), &RoadRiderItem::Average);
    int leaders = 0, sprinters = 0, freeRiders = 0;
    for (RoadRiderItem* rider : byAverage) {
        const auto role = static_cast<StageRole>(rider->Role);
        if (role == StageRole::leader) rider->LeaderPos = ++leaders;
        if (role == StageRole::sprinter) rider->SprinterPos = ++sprinters;
        if (role == StageRole::freeRider) rider->FreePos = ++freeRiders;
    }
}

void setAbilities(RoadRiderItem& rider, const RiderDay& day, const RoadStage& stage) {
    const auto& [skills, bike, mechanic, shape] = day;
    const SlopeSkills own{skills, bike};
    // The place in this list is the slope class, from steeply down to steeply up, so the order
    // matters.
    const std::array levels = {
        own.steeplyDown(),
        own.down(),
        own.level(),
        40 + 0.2F * own.flat + 0.2F * own.hills + 0.2F * own.mountain + 0.1F * skills.Resistencia,
        own.up(stage.isHM()),
        own.steeplyUp(stage.isHM()),
    };
    for (int slope = 0; slope < std::ssize(levels); ++slope) {
        // A level of 80 with mechanic 1.02 and shape 0.95 goes in as 0.8 * 1.02 * 0.95 = 0.775.
        rider.SpeedsMS[slope] = classSpeed(levels[slope] / 100 * mechanic * shape, slope);
    }
    // Six levels serve seven classes: the last class rides at the speed of the one before.
    rider.SpeedsMS.back() = rider.SpeedsMS[levels.size() - 1];

    rider.ExploStat = skills.Explosividad;
    rider.MountMult =
        (0.2F * own.mountain + 0.3F * own.hills * mechanic + 0.2F * own.sprint + 0.3F * skills.Explosividad) *
        shape;
    rider.SprintMult = (0.8F * own.sprint + 0.1F * own.flat * mechanic + 0.1F * skills.Explosividad) * shape;
}

RoadStage roadStage(const StageMorning& morning, SetAbilities& abilities, RivalsMorale rivals) {
    RoadStage stage{morning};
    // Changes only the copy, and before anything asks for the type.
    if (stage.isTimeTrial()) stage.type = StageType::flat;
    Random::source().shuffle(stage.riderList);
    for (RiderItem& rider : stage.riderList) {
        const bool isPlayer = rider.TeamCode == stage.playerTeam;
        startDay(rider, isPlayer, stage.support, rivals);
        // A deque keeps this reference valid while it grows.
        RoadRiderItem& starter = stage.riders.emplace_back();
        starter.riderID = rider.RiderCode;
        starter.teamID = rider.TeamCode;
        starter.introduce(rider, stage);
        starter.Age = rider.Age;
        starter.Average = static_cast<int>(rider.Average);
        starter.isPlayer = isPlayer;
        starter.isKnown = stage.knownRiders.contains(rider.RiderCode);
        abilities(starter,
                  {.skills = rider.Stats,
                   .bike = isPlayer ? sharesOf(stage.support.bike) : BikeShares(),
                   .mechanic = isPlayer ? stage.support.mechanic : 1,
                   .shape = shapeOf(rider.Status, stage.block)},
                  stage);
        take(stage.ordersOf(rider.RiderCode), starter);
    }
    rankRoles(stage.riders);
    return stage;
}
