// The minutes before the start: who serves whom, what each team is out for, and the start grid.

#include "random.h"
#include "road_field.h"
#include "stage_plan.h"

#include <algorithm>

namespace {

enum Speciality { climber = 4, sprinter = 5, cobbles = 6, classics = 7 };

/// The team mate with this role. If there are several, the last one has it.
RoadRiderItem* mateOf(RoadStage& stage, const RoadRiderItem& rider, StageRole role) {
    const auto mate = std::find_if(stage.riders.rbegin(), stage.riders.rend(), [&](const auto& other) {
        return other.teamID == rider.teamID && other.Role == static_cast<int>(role);
    });
    return mate == stage.riders.rend() ? nullptr : &*mate;
}

/// Whether such stages are won by his kind. On cobbles the strong ones sprint with the sprinters, also where
/// none of them is nearly as fast as the best.
bool isMadeForFinish(const RoadStage& stage, const RoadRiderItem& rider) {
    return rider.Spec == sprinter || (stage.isPAVOS() && (rider.Spec == cobbles || rider.Spec == classics));
}

/// What a leader or a free rider wants today, by how far he is behind in the race.
std::pair<RoadTactics::Objective, RoadTactics::Aggressiveness> objectiveOf(const RoadStage& stage,
                                                                           int secondsBehind) {
    using Tactics = RoadTactics;
    const int stagesLeft = stage.fullRace.Stages - stage.stage;
    const float minutes = static_cast<float>(secondsBehind) / 60;
    if (stage.fullRace.Stages == 1) return {Tactics::WinStage, Tactics::VeryAggresive};
    if (stagesLeft == 0) {
        if (minutes < 20) return {Tactics::WinStage, Tactics::VeryAggresive};
        return {Tactics::MaintainTime, Tactics::Normal};
    }
    if (stage.stage == 1) return {Tactics::WinStage, Tactics::Aggresive};
    const float toGain = minutes / static_cast<float>(stagesLeft);  // in each of the stages to come
    if (toGain < 10) return {Tactics::MaintainTime, Tactics::Aggresive};
    if (toGain < 20) return {Tactics::WinStage, Tactics::VeryAggresive};
    return {Tactics::CutTime, toGain < 30 ? Tactics::Normal : Tactics::Economy};
}

}  // namespace

void linkRoles(RoadField& race) {
    for (RoadRiderItem& rider : race.stage.riders) {
        const auto role = static_cast<StageRole>(rider.Role);
        if (role == StageRole::domestique) {
            rider.roleTarget = mateOf(race.stage, rider, StageRole::leader);
            if (rider.roleTarget) rider.roleTarget->protectors.append(&rider);
        } else if (role == StageRole::launcher) {
            rider.roleTarget = mateOf(race.stage, rider, StageRole::sprinter);
        }
    }
}

void setAims(RoadField& race) {
    auto& riders = race.stage.riders;
    const float bestSprint = std::ranges::max(riders, {}, &RoadRiderItem::SprintMult).SprintMult;
    const float bestClimb = std::ranges::max(riders, {}, &RoadRiderItem::MountMult).MountMult;
    // Once the player has named riders for an aim, his others leave it to them.
    const auto isNamed = [&](bool RoadRiderItem::*aim) {
        return std::ranges::any_of(riders,
                                   [&](const RoadRiderItem& rider) { return rider.isPlayer && rider.*aim; });
    };
    const bool isMountainNamed = isNamed(&RoadRiderItem::stratMountain);
    const bool arePointsNamed = isNamed(&RoadRiderItem::stratPoints);
    for (RoadRiderItem& rider : riders) {
        // The computer's leaders, free riders and sprinters find to the front by their tactics.
        const auto hasRole = [&](StageRole role) {
            return rider.isPlayer && rider.Role == static_cast<int>(role);
        };
        const bool isForStage = hasRole(StageRole::leader) || hasRole(StageRole::freeRider);
        const bool likesClimbs =
            isForStage || rider.Spec == climber || rider.isMountain || rider.MountMult > 0.9F * bestClimb;
        const bool likesSprints = isForStage || hasRole(StageRole::sprinter) ||
                                  isMadeForFinish(race.stage, rider) || rider.isPoints ||
                                  rider.SprintMult > 0.9F * bestSprint;
        rider.forMountain = rider.isPlayer && isMountainNamed ? rider.stratMountain : likesClimbs;
        rider.forPoints = rider.isPlayer && arePointsNamed ? rider.stratPoints : likesSprints;
    }
}

void setObjectives(RoadField& race) {
    const RoadStage& stage = race.stage;
    int leaderTime = 0;
    if (!stage.globalClas.isEmpty())
        leaderTime = std::ranges::min(stage.globalClas, {}, &RoadClasItem::time).time;

    for (RoadRiderItem& rider : race.stage.riders) {
        if (rider.isPlayer) continue;
        RoadTactics& tactics = race.tacticsOf(rider);
        tactics.pavo = rider.Spec == cobbles && stage.isPAVOS();
        tactics.escalator = rider.Spec == climber && stage.isHM();
        switch (static_cast<StageRole>(rider.Role)) {
            case StageRole::leader:
            case StageRole::freeRider:
                std::tie(tactics.stageObjective, tactics.currentOrder) =
                    objectiveOf(stage, rider.clasTime - leaderTime);
                break;
            case StageRole::sprinter: {
                const bool isOneDay = stage.fullRace.Stages == 1;
                tactics.stageObjective = isOneDay ? RoadTactics::WinStage : RoadTactics::MaintainTime;
                tactics.currentOrder = isOneDay ? RoadTactics::Aggresive : RoadTactics::Normal;
                break;
            }
            case StageRole::domestique:
            case StageRole::launcher:
                tactics.stageObjective = RoadTactics::Sacrifice;
                tactics.currentOrder = RoadTactics::Normal;
                break;
            case StageRole::none:
                break;
        }
    }
}

void placeAtStart(RoadField& race) {
    constexpr int lanes = 5;  // to either side of the middle; a row has eleven places
    const std::vector<CourseWaypoint>& way = race.course.startWay();
    int lane = lanes;
    auto row = static_cast<int>(way.size()) - 1;
    for (RoadRiderItem& rider : race.stage.riders) {
        if (lane < -lanes) {
            lane = lanes;
            row = std::max(row - 1, 0);
        }
        const CourseWaypoint& place = way[row];
        const float sine = std::sin(place.heading), cosine = std::cos(place.heading);
        const float right = -static_cast<float>(lane * race.chance.real(0.95, 1.05));
        const auto back =
            static_cast<float>(race.chance.real(0.9, 1.1) * static_cast<double>(std::ssize(way) - row));
        rider.road = {.x = place.x + cosine * right - sine * back,
                      .z = place.z + sine * right + cosine * back,
                      .heading = place.heading,
                      .lane = static_cast<float>(lane)};
        rider.nextOffset = static_cast<float>(lane--);
    }
}
