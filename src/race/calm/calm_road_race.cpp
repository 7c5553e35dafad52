#include "calm_road_race.h"

#include "chase.h"
#include "contest_abilities.h"
#include "random.h"
#include "slopes.h"

#include <algorithm>

namespace {

/// The main group chases.
float boost(const ContestField& race, const RoadGroupItem& group, bool isPulled) {
    const int gap = group.TimeFromFirst;
    const bool isInFront = group.Group == std::ssize(race.finishedGroups) + 1;
    if (!group.MainGroup || isInFront) return 0;
    constexpr int flat = 2, farBehind = 600;  // slope class; s
    const bool isHigh = race.stage.type == StageType::highMountains;
    const bool isHalved = isPulled && group.ZoneMult == flat && gap > farBehind;
    return chaseShare(gap, group.ZoneMult) * (isHalved ? 0.5F : 1) * (isHigh ? 0.6F : 0.9F);
}

float contestSpeed(const RoadRiderItem& rider, int slope, bool forSprinters) {
    const float ability = forSprinters ? rider.SprintMult : rider.MountMult;
    return classSpeed(0.3F * ability / 100, slope) + (forSprinters ? 0.7F : 0.8F) * rider.SpeedsMS[slope];
}

void abilities(RoadRiderItem& rider, const RiderDay& day, const RoadStage& stage) {
    setOlderAbilities(rider, day, stage.type == StageType::highMountains);
}

constexpr ContestRules rules = {
    .newGroupDistance = 100,
    .pullersMoveUpAtOnce = false,
    .relaysShrink = true,
    .attacksWearOff = true,
    .attackersInsist = false,
    .wakeRelief = 0.1F,
    .attackChance = 1,
    .lastAttack = 5000,
    .bikesCount = true,
    .boost = boost,
    .contestSpeed = contestSpeed,
};

}  // namespace

CalmRoadRace::CalmRoadRace(RoadStage stage, const Course& course, Random& chance)
    : ContestRoadRace(std::move(stage), course, chance, rules) {
    field_.points.last().climbPoints = {};  // a finish on a summit is no climb besides
}

RoadStage CalmRoadRace::stageOf(const StageMorning& morning) {
    return roadStage(morning, abilities, RivalsMorale::stored);
}

void CalmRoadRace::step() {
    ContestRoadRace::step();
    std::erase_if(contests_, [this](PointContest& contest) { return !advance(contest, stepTime); });
    watch();
    const std::vector<RoadRiderItem*> riders = field_.order;
    for (RoadRiderItem* rider : riders) {
        if (!rider->sprinting && field_.of(*rider).Position >= field_.lineOf(rider->nextGate))
            cross(*rider, rider->nextGate);
    }
}

/// A kilometre before a point, a group sends its riders for it.
void CalmRoadRace::reachPoints() {
    constexpr int lookAhead = 2;  // points of the route
    constexpr int placesAtFinish = 15;
    for (const RoadGroupItem& group : field_.groups) {
        if (group.Finished) continue;
        std::vector<RoadRiderItem*> riders = field_.racersOf(group.Group);
        if (riders.empty()) continue;
        const int point = (*std::ranges::min_element(riders, {}, &RoadRiderItem::nextApproach))->nextApproach;
        if (point >= std::ssize(field_.points)) continue;
        if (group.LeaderPos / 500 + lookAhead < field_.points[point].pointInDB) continue;
        std::erase_if(riders, [&](const RoadRiderItem* rider) { return rider->nextApproach > point; });
        for (RoadRiderItem* rider : riders) rider->nextApproach = point + 1;
        const bool isOver = field_.isFinish(point) && std::ssize(field_.finished) >= placesAtFinish;
        const bool hasGone = 2 * std::ssize(riders) < group.Riders;  // before these few came
        if (isTaken(field_.points[point]) || isOver || hasGone) continue;
        const bool isAlone = riders.size() == 1;
        const bool hasOwn = std::ranges::any_of(riders, &RoadRiderItem::isPlayer);
        if (isAlone && !hasOwn) continue;
        if (hasOwn && !isAlone && isLost(group, point)) continue;
        PointContest contest = contestOf(field_, group.Group, std::move(riders), point);
        if (hasOwn && !isAlone) return ask(std::move(contest));
        launch(contest);
    }
    CocheEscoba();
}

/// Whether the riders ahead of a group will have taken all places.
bool CalmRoadRace::isLost(const RoadGroupItem& group, int point) const {
    const auto ahead = std::ranges::count_if(field_.order, [&](const RoadRiderItem* rider) {
        return isRacing(*rider) && rider->currentGroup < group.Group && rider->nextGate <= point;
    });
    const RoadPointItem& place = field_.points[point];
    return place.passedPeople.size() + ahead >= std::ssize(place.points);
}

/// Those who go for it leave from the head of their group; the others ride on.
void CalmRoadRace::launch(PointContest& contest) {
    float head = 0;  // m
    for (const Contestant& one : contest.riders) head = std::max(head, field_.of(*one.rider).Position);
    for (const Contestant& one : contest.riders) {
        if (one.part == ContestPart::inBunch) continue;
        const auto leader = std::ranges::find_if(contest.riders, [&](const Contestant& other) {
            return other.part == ContestPart::goesForIt && other.rider->teamID == one.rider->teamID;
        });
        if (leader == contest.riders.end()) continue;
        ContestRider& own = field_.of(*one.rider);
        own.part = one.part;
        own.sprintsAt = head;
        own.sprintSpeed = (one.part == ContestPart::goesForIt ? speedOf(contest, one) : leader->speed) *
                          static_cast<float>(field_.chance.real(0.99, 1.01));
        const bool isAlone = contest.riders.size() == 1;
        if (isAlone) own.sprintSpeed = std::max(own.sprintSpeed, one.rider->nextSpeed);  // he may attack
        one.rider->sprinting = true;
        contest.runners.push_back(one.rider);
    }
    contests_.push_back(contest);
    watch();
}

/// A sprint further back has to wait until the one before it is decided. Nobody watches who is alone.
void CalmRoadRace::watch() {
    if (pointState_ != Contesting) return;
    const auto own = std::ranges::find_if(contests_, [](const PointContest& contest) {
        return contest.riders.size() > 1 && contest.isChosen();
    });
    if (own == contests_.end()) {
        pointState_ = Riding;
    } else if (own->point != watched_.point || own->group != watched_.group) {
        watched_ = *own;
    }
}

/// He has given all he had, and finds himself at the tail of his group.
void CalmRoadRace::swingOff(const PointContest& contest, RoadRiderItem& rider) {
    rider.sprinting = false;
    ContestRider& own = field_.of(rider);
    for (const Contestant& other : contest.riders) {
        if (other.rider->currentGroup == rider.currentGroup && isRacing(*other.rider))
            own.Position = std::min(own.Position, field_.of(*other.rider).Position - 1);
    }
}

void CalmRoadRace::CocheEscoba() {
    constexpr int behindLast = 5000;  // m
    if (field_.order.empty() || !isRacing(*field_.order.back())) return;
    while (field_.order.back()->lastVirtualPos > broomWagon() + behindLast) cocheEscobizator_ += 10;
}
