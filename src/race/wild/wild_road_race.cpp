#include "wild_road_race.h"

#include "contest_abilities.h"
#include "random.h"
#include "slopes.h"
#include "stage_plan.h"
#include "stage_points.h"

#include <algorithm>

namespace {

/// The bunch comes to a sprint at full speed: with less for the ability to sprint, strong riders on flat
/// roads would leave the sprinters behind.
float contestSpeed(const RoadRiderItem& rider, int slope, bool forSprinters) {
    const float own = rider.SpeedsMS[slope];
    return forSprinters ? 0.7F * own + classSpeed(0.5F * rider.SprintMult / 100, slope)
                        : own + classSpeed(0.1F * rider.MountMult / 100, slope);
}

constexpr ContestRules rules = {
    .newGroupDistance = 150,
    .pullersMoveUpAtOnce = true,
    .relaysShrink = false,
    .attacksWearOff = false,
    .attackersInsist = true,
    .wakeRelief = 0,
    .attackChance = 2,
    .lastAttack = 0,
    .bikesCount = false,
    .boost = [](const ContestField&, const RoadGroupItem&, bool) { return 0.F; },
    .contestSpeed = contestSpeed,
};

/// The computer's teams draw their roles, and are tired on later stages.
RoadStage drawnRoles(RoadStage stage, Random& chance) {
    for (RoadRiderItem& rider : stage.riders) {
        if (rider.isPlayer) continue;
        rider.Role = chance.between(1, stageRoles);
        if (stage.stage > 1) {
            const float perStage = 1.5F;
            rider.Condition =
                static_cast<float>(chance.real(90, 99)) - perStage * static_cast<float>(stage.stage);
        }
    }
    rankRoles(stage.riders);
    return stage;
}

/// Neither bikes nor mechanics make a difference.
void abilitiesOnAnyBike(RoadRiderItem& rider, const RiderDay& day, const RoadStage& /*stage*/) {
    setOlderAbilities(rider, {.skills = day.skills, .shape = day.shape}, false);
}

}  // namespace

WildRoadRace::WildRoadRace(RoadStage stage, const Course& course, Random& chance)
    : ContestRoadRace(drawnRoles(std::move(stage), chance), course, chance, rules) {}

RoadStage WildRoadRace::stageOf(const StageMorning& morning) {
    return roadStage(morning, abilitiesOnAnyBike, RivalsMorale::stored);
}

// Points: groups without the player's riders pass them at once.

bool WildRoadRace::isReached(const RoadGroupItem& group, int point) const {
    constexpr int beforeFinish = 500;  // m
    const int line = 500 * field_.points[point].pointInDB;
    return group.LeaderPos >= (field_.isFinish(point) ? line - beforeFinish : line);
}

void WildRoadRace::reachPoints() {
    const std::vector<RoadGroupItem> groups = field_.groups;
    for (const RoadGroupItem& group : groups) {
        if (group.Finished) continue;
        std::vector<RoadRiderItem*> riders = field_.racersOf(group.Group);
        const int point = (*std::ranges::min_element(riders, {}, &RoadRiderItem::nextGate))->nextGate;
        if (!isReached(group, point)) continue;
        const bool isFinish = field_.isFinish(point);
        std::erase_if(riders, [&](RoadRiderItem* rider) {
            const bool isUnscored = rider->nextGate > point || (!isFinish && isAttacking(*rider));
            if (isUnscored) rider->nextGate = std::max(rider->nextGate, point + 1);
            return isUnscored;
        });
        if (riders.empty()) continue;
        const bool hasOwn = std::ranges::any_of(riders, &RoadRiderItem::isPlayer);
        if (hasOwn && riders.size() > 1 && !isTaken(field_.points[point])) {
            return ask(contestOf(field_, group.Group, std::move(riders), point));
        }
        SimulateFakeSprint(std::move(riders), point);
    }
}

/// The strongest riders for it come first.
void WildRoadRace::SimulateFakeSprint(std::vector<RoadRiderItem*> riders, int point) {
    const bool forSprinters = PointType::isForSprinters(field_.points[point].type);
    std::ranges::stable_sort(riders, std::greater(), [&](const RoadRiderItem* rider) {
        const float level = rider->SpeedsMS[rider->ZoneMult] / classSpeed(1, rider->ZoneMult);
        return level + 0.2F * (forSprinters ? rider->SprintMult : rider->MountMult);
    });
    for (RoadRiderItem* rider : riders) cross(*rider, point);
}

// A sprint for which the race stands still

/// Squads come in trains, the fastest one in front, and the bunch behind them.
void WildRoadRace::launch(PointContest& contest) {
    constexpr float start = 1450, row = 10, inTrain = 3;  // m
    constexpr int lanes = 9;
    std::vector<Contestant*> contesters;
    for (Contestant& one : contest.riders) {
        if (one.part == ContestPart::goesForIt) contesters.push_back(&one);
    }
    std::ranges::stable_sort(contesters, std::greater(),
                             [&](const Contestant* one) { return speedOf(contest, *one); });
    int placed = 0;
    const auto place = [&](RoadRiderItem& rider, ContestPart part, float speed, float behind) {
        ContestRider& own = field_.of(rider);
        own.part = part;
        own.sprintSpeed = speed * static_cast<float>(field_.chance.real(0.99, 1.01));
        own.sprintsAt = contest.line - start - row * static_cast<float>(placed / lanes) - behind;
        own.seen = own.sprintsAt;
        rider.road.lane = rider.nextOffset = static_cast<float>(placed % lanes - lanes / 2);
        rider.sprinting = true;
        contest.runners.push_back(&rider);
    };
    for (const Contestant* leader : contesters) {
        float behind = 0;
        for (const Contestant& one : contest.riders) {
            if (one.part != ContestPart::leadsOut || one.rider->teamID != leader->rider->teamID) continue;
            place(*one.rider, one.part, leader->speed, behind);
            behind += inTrain;
        }
        place(*leader->rider, leader->part, speedOf(contest, *leader), behind);
        ++placed;
    }
    for (const Contestant& one : contest.riders) {
        if (one.part != ContestPart::inBunch) continue;
        place(*one.rider, one.part, one.rider->SpeedsMS[slopeClass(contest.slope)], 0);
        ++placed;
    }
}

/// He lets all others pass.
void WildRoadRace::swingOff(const PointContest& contest, RoadRiderItem& rider) {
    float last = 0;  // s until everybody else is over the line
    for (const RoadRiderItem* other : contest.runners) {
        const ContestRider& own = field_.of(*other);
        if (other != &rider) last = std::max(last, (contest.line - own.sprintsAt) / own.sprintSpeed);
    }
    ContestRider& own = field_.of(rider);
    own.sprintSpeed = (contest.line - own.sprintsAt) / (last + 1);
}

bool WildRoadRace::standsStill() {
    if (pointState_ == Riding) return false;
    if (pointState_ == Contesting && !advance(watched_, stepTime)) pointState_ = Decided;
    if (pointState_ == Choosing) return true;
    for (const Contestant& one : watched_.riders) {
        isRacing(*one.rider) ? glide(*one.rider, stepTime) : rollOut(*one.rider, stepTime);
    }
    return true;
}

void WildRoadRace::BackToRace() {
    if (pointState_ == Decided) pointState_ = Riding;
}

/// While a sprint is ridden, nobody else is to be seen.
CoursePlace WildRoadRace::placeOf(const RoadRiderItem& rider) const {
    const bool isSprint = pointState_ == Contesting || pointState_ == Decided;
    if (isSprint && !watched_.find(rider.riderID)) return {.along = -Course::unitsPerKm};
    return ContestRoadRace::placeOf(rider);
}
